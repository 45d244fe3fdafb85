import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { generalCalls } from "#generals/schema";
import { ItemCategory } from "#items/item_const";
import type { Player } from "#server/feature";
import { advance } from "#server/features/missions/missions";
import { sendHeads } from "#server/features/player/avatars";
import { serverTable } from "#server/tables";
import { matchFrames } from "./frames";
import { generalOf, generalsOf, recordOf } from "./owned";

/** A general joins the player; false, and nothing happens, for one who is there already. */
export function grantGeneral(owner: Player, gTmpId: number, star = 0): boolean {
  if (generalOf(owner, gTmpId)) return false;
  const general = recordOf(generalsOf(owner).length + 1, gTmpId, star);
  generalsOf(owner).push(general);
  owner.push(generalCalls, "rpc_client_general_add", [general]);
  sendHeads(owner);
  matchFrames(owner, general);
  advance(owner, "GeneralAddTemplate");
  return true;
}

/** Lets the generals among rewards join; those who are there already become fragments. Answers with what goes into the bag, and what to show. */
export function admitGenerals(owner: Player, rewards: RewardMap): { items: RewardMap; shown: RewardMap } {
  const items: RewardMap = {};
  const joined: RewardMap = {};
  for (const { id, amount } of rewardsToArray(rewards)) {
    const row = serverTable("info_items")[id];
    if (row?.category !== ItemCategory.general) {
      items[id] = (items[id] ?? 0) + amount;
      continue;
    }
    const { generalId, star } = row.extraData as { generalId: number; star: number };
    if (amount > 0 && grantGeneral(owner, generalId, star)) joined[id] = 1;
    const spare = amount - (joined[id] ?? 0);
    const fragment = serverTable("info_generals")[generalId]!.fragment!;
    if (spare > 0) items[fragment] = (items[fragment] ?? 0) + spare * serverTable("info_general_misc")[1]!.fragmentNum;
  }
  return { items, shown: { ...joined, ...items } };
}
