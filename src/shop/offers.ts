/** What the screens of paid offers share. */
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry, RewardMap } from "#core/data/records";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import type { List } from "#engine/lists/list";
import { productOf } from "#families/price";
import { ItemPto } from "#items/item_pto";
import { UserCmdPto } from "#login/game/user_cmd_pto";

/** Puts out the dot of something new, if it is lit, and tells the server that the player has looked. */
export function markSeen(dot: string, tip: string): void {
  if (!RedDotManager.Instance.isRedDot(dot)) return;
  UserCmdPto.setCommonTips(tip);
  setDot(dot, false);
}

/** "￥30" */
export const priceText = (productId: string): string => `￥${productOf(productId)?.CNY ?? "--"}`;

/** Fills a row of cells, which stand in its middle while they are few. */
export function centre(list: List, count = list.count): void {
  list.padLeft = Math.max(0, (list.node.width - count * (list.cellWidth + list.gapX) + list.gapX) / 2);
  list.count = count;
}

/** The colour of "3/5" on paper. */
export const progressColor = (reached: boolean): string => (reached ? "#548d58" : "#bd4727");

const qualityOf = ({ id }: RewardEntry): number => ItemPto.getTable(id)?.quality ?? 0;

/** By falling quality, then by id. */
export const bestFirst = (reward: RewardMap | undefined): RewardEntry[] =>
  rewardsToArray(reward).sort((a, b) => qualityOf(b) - qualityOf(a) || a.id - b.id);
