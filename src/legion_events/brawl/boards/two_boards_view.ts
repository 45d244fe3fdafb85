import { LegionBrawlRankItem } from "#arenas/rank/legion_brawl_rank_item";
import { podiumOf, RankPlayerActor } from "#arenas/rank/rank_player_actor";
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RankBoard } from "#arenas/rank/schema";
import type { RankEntry } from "#arenas/rank/schema";
import { BindView } from "#core/views/bind_view";
import type { PrefabAsset } from "#engine/assets/assets";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { placeText, showBoard } from "#families/rank_board";
import { type DialogTab, TabbedDialog } from "../../tabbed_dialog";
import { LegionBrawlRankLegionItem } from "./legion_brawl_rank_legion_item";

export const boardTabs = (players: Rank_Type, legions: Rank_Type): DialogTab<Rank_Type>[] => [
  { type: players, name: "个人排名", title: "个人排名" },
  { type: legions, name: "军团排名", title: "军团排名" },
];

/**
 * Base of the rank screens of the brawl and the alliance, laid out by `TwoBoards`: a board of players and one of legions.
 * Each is asked for until it has come, and is kept as it came while the screen is open.
 */
export abstract class TwoBoardsView extends TabbedDialog<Rank_Type> {
  @BindView() nodeEmpty!: Node;
  @BindView(RankPlayerActor) actor1!: RankPlayerActor;
  @BindView(RankPlayerActor) actor2!: RankPlayerActor;
  @BindView(RankPlayerActor) actor3!: RankPlayerActor;
  @BindView(Label) lbl2!: Label;
  @BindView(Label) lbl3!: Label;
  @BindView(Label) lblRankDesc!: Label;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblProgress!: Label;
  rankItem!: PrefabAsset;
  legionRankItem!: PrefabAsset;

  private readonly boards = new Map<Rank_Type, RankBoard>();

  protected abstract ask(kind: Rank_Type): void;
  protected abstract boardOf(kind: Rank_Type): RankBoard | null | undefined;
  protected abstract scoreText(mine: RankEntry): string;

  private get ofPlayers(): boolean {
    return this.type === this.tabs[0]!.type;
  }

  protected showTab(): void {
    this.lbl2.text = this.ofPlayers ? "玩家" : "军团";
    this.lbl3.text = this.ofPlayers ? "个人积分" : "总积分";
    const board = this.boards.get(this.type);
    if (board) this.draw(board);
    else this.ask(this.type);
  }

  /** The listener of the event that says which board has come. */
  protected onBoard(kind: Rank_Type): void {
    const board = kind === this.type && (this.boards.get(kind) ?? this.boardOf(kind));
    if (!board) return;
    this.boards.set(kind, board);
    this.draw(board);
  }

  private draw({ board, mine }: RankBoard): void {
    const { list, nodeEmpty, ofPlayers } = this;
    list.count = 0;
    list.template = ofPlayers ? this.rankItem : this.legionRankItem;
    showBoard(board, {
      list,
      nodeEmpty,
      podium: podiumOf(this, this.type),
      render: (cell, entry) => (cell.getComponent(LegionBrawlRankItem) ?? cell.getComponent(LegionBrawlRankLegionItem))!.updateData(entry),
    });
    this.lblRankDesc.text = ofPlayers ? "我的排名：" : "我的军团：";
    this.lblRank.text = placeText(mine.rankOrder);
    this.lblProgress.text = this.scoreText(mine);
  }
}
