/** Raising a horse's level, and taking the levels back. */
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import type { SpriteExtends } from "#core/resources/sprite_extends";
import { SureTipView } from "#core/tips/sure_tip_view";
import type { Button } from "#engine/input/button";
import type { Node } from "#engine/scene/node";
import { ItemPto } from "#items/item_pto";
import { HorsePto } from "./horse_pto";
import { gradeCost, kindQuality } from "./horse_rules";
import type { HorseRecord } from "./schema";

interface LevelParts {
  btnStrength: Button;
  nodeCost: Node;
  iconCoin: SpriteExtends;
  /** Takes their place at the highest level. */
  lblGradeMax: Node;
}

const feedId = (): number => HorsePto.getMisc().upGradeCostItemId;

export function showLevelUp(parts: LevelParts, { lv }: HorseRecord): void {
  const rises = lv < HorsePto.getMaxLv();
  parts.lblGradeMax.active = !rises;
  parts.nodeCost.active = parts.btnStrength.node.active = rises;
  parts.iconCoin.loadSmallIcon(feedId());
  if (rises) EventManager.Instance.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, parts.btnStrength.node);
}

/** The feed at hand, and what the next level takes; nothing at the highest. */
export function levelCost(horse: HorseRecord | undefined): { owned: number; cost: number } | undefined {
  const cost = horse && gradeCost(horse.lv, kindQuality(horse));
  return cost === undefined ? undefined : { owned: ItemPto.getItemCounts(feedId()), cost };
}

/** Asks for one level; false when there is none to be had, or too little feed. */
export function levelUp(horse: HorseRecord | undefined): boolean {
  const price = levelCost(horse);
  const paid = !!price && ItemPto.checkItemEnough(feedId(), price.cost);
  if (paid) HorsePto.rpc_server_horse_upgrade(horse!.hid);
  return paid;
}

export function askLevelReset({ hid }: HorseRecord): void {
  SureTipView.openSureTip({
    text: "重置后等级将变为1，并返还所有升级消耗的饲料，是否确定重置等级？",
    sureFun: () => HorsePto.rpc_server_horse_reset(hid),
  });
}
