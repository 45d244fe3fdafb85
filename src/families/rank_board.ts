/** What rank boards do alike; their layouts are in pieces/rank_board.tsx. `RankView` shows how they go together. */
import { UrlConfig } from "#core/catalogues/url_config";
import type { SpriteExtends } from "#core/resources/sprite_extends";
import type { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import type { Label } from "#engine/text/label";

/** A place as it is written; servers send -1 or 0 for none. */
export const placeText = (rank: number): string => (rank > 0 ? `${rank}` : "未上榜");

/** The parts of a `RankRow` with `medals`; a cell that binds them passes itself. */
interface Medals {
  bgRank1: SpriteExtends;
  bgRank2: Node;
  lblRank: Label;
}

/** A medal for the first three, else the number on a plate. */
export function showPlace({ bgRank1, bgRank2, lblRank }: Medals, rank: number): void {
  const medal = rank >= 1 && rank <= 3;
  bgRank1.node.active = medal;
  bgRank2.active = lblRank.node.active = !medal;
  lblRank.text = placeText(rank);
  if (medal) bgRank1.loadSpriteFrame(UrlConfig.getRankBg(rank), UrlConfig.COMMON_ATLAS);
}

/** Paints a row's background as the player's own, or as anybody's. */
export function markOwnRow(background: SpriteExtends, own: boolean): void {
  background.loadSpriteFrame(own ? "bg_adventure_02" : "bg_adventure_01", UrlConfig.ADVENTURE_RANK);
}

interface BoardParts<Entry> {
  list: List;
  /** Shows in the list's place when no entry is left for it. */
  nodeEmpty?: Node;
  /** Fill one place each, from the first on; a place that nobody holds gets nothing. */
  podium?: readonly ((entry: Entry | undefined) => void)[];
  render(cell: Node, entry: Entry): void;
  /** News of the board that is shown: whoever reads further down stays there. */
  stays?: boolean;
}

/** Puts the leaders on the podium and the others in the list, from its top. Answers with those of the list. */
export function showBoard<Entry>(entries: readonly Entry[], { list, nodeEmpty, podium = [], render, stays }: BoardParts<Entry>): Entry[] {
  for (const [i, show] of podium.entries()) show(entries[i]);
  const rows = entries.slice(podium.length);
  list.onRender = (cell, index) => render(cell, rows[index]!);
  list.count = rows.length;
  list.node.active = rows.length > 0;
  if (nodeEmpty) nodeEmpty.active = !rows.length;
  if (!stays) list.rewind();
  return rows;
}
