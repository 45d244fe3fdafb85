/** What the lists of rewards by rank do alike; their layouts are in pieces/rank_rewards.tsx. */
import { UrlConfig } from "#core/catalogues/url_config";
import type { RewardEntry, RewardMap } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Mask } from "#engine/drawing/mask";
import type { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import type { Label } from "#engine/text/label";
import { showRewards } from "./rewards";

/** The places from `id` up to the one before `nextId`; the last band has -1 there, and no end. */
export interface RankBand {
  id: number;
  nextId: number;
}

/** The bands of a table whose rows each name their first place: `bandsFrom(Object.keys(table))`. */
export function bandsFrom(firstPlaces: readonly (string | number)[]): RankBand[] {
  const ids = firstPlaces.map(Number).sort((a, b) => a - b);
  return ids.map((id, i) => ({ id, nextId: ids[i + 1] ?? -1 }));
}

/** The band of a row that names its first and its last place. */
export const bandOf = ([first, last]: readonly [number, number]): RankBand => ({ id: first, nextId: last + 1 });

export const bandHolds = ({ id, nextId }: RankBand, rank: number): boolean => rank >= id && (nextId < 0 || rank < nextId);

/** "3", "4-10" or "100+". */
export function bandText({ id, nextId }: RankBand, between = "-"): string {
  if (nextId < 0) return `${id - 1}+`;
  return nextId - id === 1 ? `${id}` : `${id}${between}${nextId - 1}`;
}

/** "第 3 名", "第4~10名" or "第 100+ 名". */
export function bandTitle(band: RankBand): string {
  const text = bandText(band, "~");
  return text.includes("~") ? `第${text}名` : `第 ${text} 名`;
}

/** Tables hold a map of items, or a list of maps with one item each. */
type Rewards = RewardMap | readonly RewardMap[];

function fill(list: List, rewards: Rewards, fit: (count: number) => void): void {
  const items: RewardEntry[] = [rewards].flat().flatMap((map) => Tools.rewardsToArray(map));
  list.count = 0;
  fit(items.length);
  showRewards(list, items);
  list.rewind();
}

const span = (count: number, size: number, gap: number): number => Math.max(0, count * (size + gap) - gap);

const WIDEST_STRIP = 475;
const STRIP_MARGIN = 35;

/** Writes the places of a `RankRewardRow`. As on the boards, each of the first three has its medal. */
export function showPlaces(label: Label, text: string): void {
  label.text = text;
  const rank = Number(text);
  const medal = label.node.parent!.find("imgMedal")!;
  medal.active = rank >= 1 && rank <= 3;
  if (medal.active) medal.getComponent(SpriteExtends)!.loadSpriteFrame(UrlConfig.getRankBg(rank), UrlConfig.COMMON_ATLAS);
}

/** Fills the list of a `RankRewardRow`: the items end at the row's right, and scroll when there are many. */
export function showRewardStrip(row: Node, list: List, rewards: Rewards): void {
  fill(list, rewards, (count) => {
    const { node } = list;
    node.width = Math.min(span(count, list.cellWidth, list.gapX) + 1, WIDEST_STRIP) + list.padLeft + list.padRight;
    node.x = row.width / 2 - STRIP_MARGIN - (node.width / 2 - list.padRight) * node.scaleX;
  });
}

const COLUMNS = 5;
/** A card's heading, and the room below its items. */
const CARD_TOP = 68;
const CARD_FOOT = 24;

/** Fills the list of a `RankRewardCard`: five items to a line, and the card as high as they need. */
export function showRewardGrid(card: Node, list: List, rewards: Rewards): void {
  fill(list, rewards, (count) => {
    // Nothing scrolls here, and the items' glow reaches beyond the grid.
    list.node.find("view")!.getComponent(Mask)!.enabled = false;
    list.columns = Math.min(count || COLUMNS, COLUMNS);
    const width = span(list.columns, list.cellWidth, list.gapX);
    const height = span(Math.ceil(count / COLUMNS), list.cellHeight, list.gapY) + 1;
    list.node.setSize(width, height);
    card.height = CARD_TOP + height + CARD_FOOT;
    list.node.y = (CARD_FOOT - CARD_TOP) / 2;
  });
}
