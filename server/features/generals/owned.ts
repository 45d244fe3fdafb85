import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { generalCalls, type GeneralRecord } from "#generals/schema";
import { starCost } from "#generals/stars/star_rules";
import { ItemCategory } from "#items/item_const";
import { feature, type Player, wholeNumber } from "#server/feature";
import { countOf, give, take } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { sendHeads } from "#server/features/player/player";
import { serverTable } from "#server/tables";
import { matchFrames } from "./frames";
import { sendPower } from "./lineup";

type Start = readonly (readonly [gTmpId: number, star: number])[];

/** The first four are the line-up: 典韦, 关羽, 孙尚香 and 貂蝉. */
const VETERAN: Start = [
  [201008, 12],
  [202012, 17],
  [203006, 9],
  [204010, 14],
  [201009, 7],
  [202011, 5],
  [203008, 3],
  [204008, 10],
  [202008, 2],
  [202009, 0],
  [203010, 0],
  [204012, 1],
  [201003, 8],
  [201004, 4],
  [202003, 11],
  [203003, 6],
  [204004, 2],
  [201001, 6],
  [202001, 3],
  [202002, 0],
  [203001, 5],
  [203002, 1],
  [204001, 4],
];
const NEWCOMER: Start = [
  [201001, 0],
  [202001, 0],
  [203001, 0],
  [204001, 0],
];

const misc = () => serverTable("info_general_misc")[1]!;
const rowOf = ({ gTmpId }: GeneralRecord) => serverTable("info_generals")[gTmpId]!;
const costAt = (gTmpId: number, star: number): number =>
  starCost(serverTable("info_general_star")[star], serverTable("info_generals")[gTmpId]!.quality);

/** The general who joins as the player's nth, as if its stars had been paid with its own fragments. */
function recordOf(nth: number, gTmpId: number, star: number): GeneralRecord {
  const resetFragNum = Array.from({ length: star }, (_, below) => costAt(gTmpId, below)).reduce((sum, cost) => sum + cost, 0);
  return { gid: `g${nth}`, gTmpId, star, resetFragNum, resetSuperFragNum: 0 };
}

/** Pays for one star; universal fragments make up what is missing, where they may. */
function raise(owner: Player, general: GeneralRecord, withUniversal: boolean): boolean {
  const { fragment, quality } = rowOf(general);
  const cost = costAt(general.gTmpId, general.star);
  const own = Math.min(cost, countOf(owner, fragment!));
  const missing = cost - own;
  if (missing && !(withUniversal && misc().fragmentConvert.includes(quality))) return false;
  if (!take(owner, { [fragment!]: own, ...(missing && { [misc().superFragmentId]: missing }) })) return false;
  general.star++;
  general.resetFragNum += own;
  general.resetSuperFragNum += missing;
  return true;
}

/** Tells of generals whose stars have changed. */
function announce(owner: Player, changed: readonly GeneralRecord[]): void {
  for (const general of changed) {
    owner.push(generalCalls, "rpc_client_general_update", general);
    matchFrames(owner, general);
  }
  sendPower(owner);
}

/** The generals whom the player owns: stars, resets, converts and the exchange of fragments. */
const owned = feature({
  name: "generals",
  calls: generalCalls,
  order: 39,
  state: ({ isVeteran }) => ({
    generals: (isVeteran ? VETERAN : NEWCOMER).map(([gTmpId, star], i) => recordOf(i + 1, gTmpId, star)),
    nextConvertTime: 0,
    resets: 0,
  }),
  handlers: {
    rpc_server_general_up_star({ player, send }, gid) {
      const general = generalOf(player, gid);
      if (!general || !raise(player, general, true)) return send.rpc_client_general_up_star(0, 0, 0);
      announce(player, [general]);
      send.rpc_client_general_up_star(1, general.star - 1, general.star);
    },
    rpc_server_general_all_up_star({ player, send, state }) {
      const risen = new Set<GeneralRecord>();
      for (const general of state.generals) while (raise(player, general, false)) risen.add(general);
      if (risen.size) announce(player, [...risen]);
      send.rpc_client_general_all_up_star(risen.size ? 1 : 0);
    },
    rpc_server_general_reset({ player, send, state }, gid) {
      const general = generalOf(player, gid);
      if (!general?.star || !isConvertible(general) || !take(player, misc().resetCost)) return send.rpc_client_general_reset(0, gid);
      const refund = { [rowOf(general).fragment!]: general.resetFragNum, [misc().superFragmentId]: general.resetSuperFragNum };
      Object.assign(general, { star: 0, resetFragNum: 0, resetSuperFragNum: 0 });
      announce(player, [general]);
      give(player, "general.reset", Object.fromEntries(Object.entries(refund).filter(([, amount]) => amount)));
      send.rpc_client_general_reset_info(++state.resets);
      send.rpc_client_general_reset(1, gid);
    },
    /** The two swap their stars, with what those have cost. */
    rpc_server_general_convert({ player, send, state, server }, gid, target) {
      const [a, b] = [generalOf(player, gid), generalOf(player, target)];
      const fit =
        a && b && a !== b && isConvertible(a) && isConvertible(b) && rowOf(a).fightType === rowOf(b).fightType && a.star + b.star > 0;
      const free = server.now() >= state.nextConvertTime;
      if (!fit || !(free || take(player, misc().convertCost))) return send.rpc_client_general_convert(0);
      if (free) state.nextConvertTime = server.now() + misc().convertCd;
      for (const key of ["star", "resetFragNum", "resetSuperFragNum"] as const) [a[key], b[key]] = [b[key], a[key]];
      announce(player, [a, b]);
      send.rpc_client_general_user_info(state);
      send.rpc_client_general_convert(1);
    },
    rpc_server_general_change_fragment({ player, send, state }, fragment, count) {
      const row = state.generals.map(rowOf).find((one) => one.fragment === fragment);
      const allowed =
        !!row && count > 0 && misc().fragmentConvert.includes(row.quality) && take(player, { [misc().superFragmentId]: count });
      if (allowed) give(player, "general.changeFragment", { [fragment]: count });
      send.rpc_client_general_change_fragment(allowed ? 1 : 0);
    },
  },
  commands: {
    general: {
      list: { 获得马超: "202006 0", 关羽升至满星: "202012 50" },
      run(player, id = "", word = "0"): string | void {
        const star = wholeNumber(word, 0, misc().maxStar);
        if (!serverTable("info_generals")[id]?.isAtlas || star === undefined)
          return `name a general's id, and 0 to ${misc().maxStar} stars`;
        if (grantGeneral(player, Number(id), star)) return;
        const at = generalsOf(player).findIndex(({ gTmpId }) => gTmpId === Number(id));
        announce(player, [(generalsOf(player)[at] = recordOf(at + 1, Number(id), star))]);
      },
    },
  },
  onEnter({ send, state }) {
    send.rpc_client_general_list(state.generals);
    send.rpc_client_general_user_info(state);
    send.rpc_client_general_reset_info(state.resets);
  },
});
export default owned;

const isConvertible = ({ gTmpId }: GeneralRecord): boolean => Object.values(serverTable("info_card_3")).some(({ gid }) => gid === gTmpId);

export const generalsOf = (owner: Player): GeneralRecord[] => owner.of(owned).generals;

/** An owned general, by its gid or by its template's id. */
export const generalOf = (owner: Player, key: string | number): GeneralRecord | undefined =>
  generalsOf(owner).find(({ gid, gTmpId }) => gid === key || gTmpId === key);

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
    if (spare > 0) items[fragment] = (items[fragment] ?? 0) + spare * misc().fragmentNum;
  }
  return { items, shown: { ...joined, ...items } };
}
