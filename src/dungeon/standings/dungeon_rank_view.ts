/*
 * Shows two rank boards under tabs. Choosing a tab sets the heads, draws what is already held and
 * asks the server if nothing is. The answer is not handled here: `RankPto` holds the board, and
 * `UPDATE_RANK_INFO` tells this view which kind to take from it. Both paths end in `draw`, which
 * reads the current kind and the boards kept for this opening.
 */
import { podiumOf, RankPlayerActor } from "#arenas/rank/rank_player_actor";
import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RankBoard } from "#arenas/rank/schema";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { placeText, showBoard } from "#families/rank_board";
import { DungeonPto } from "../dungeon_pto";
import { showTabs } from "../tabs";
import { showTeamScoreIcon, teamScoreName } from "../team_score";
import { DungeonRankItem } from "./dungeon_rank_item";

const TABS = [
  { kind: Rank_Type.DUNGEON_PLAYER, name: "个人排名" },
  { kind: Rank_Type.DUNGEON_TEAM, name: "队伍排名" },
];

/** The boards of players and of teams across the servers; each is fetched once for an opening. */
@component("DungeonRankView")
export class DungeonRankView extends FramedView {
  @BindView(List) itemTap!: List;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(RankPlayerActor) actor1!: RankPlayerActor;
  @BindView(RankPlayerActor) actor2!: RankPlayerActor;
  @BindView(RankPlayerActor) actor3!: RankPlayerActor;
  @BindView(Label) lbl2!: Label;
  @BindView(Label) lbl3!: Label;
  @BindView(SpriteExtends) imgHead!: SpriteExtends;
  @BindView(Label) lblRankDesc!: Label;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblProgress!: Label;

  private kind = Rank_Type.DUNGEON_PLAYER;
  /**
   * A kind that is missing and one that holds null are treated alike: the tab is drawn empty and
   * the board is asked for on the next choice.
   */
  private readonly boards = new Map<Rank_Type, RankBoard | null>();

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.UPDATE_RANK_INFO, this.onBoard, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    // Emptied before the tabs are set up, so that a choice finds no board of an earlier opening
    // and asks anew.
    this.boards.clear();
    showTeamScoreIcon(this.imgHead);
    showTabs(this.itemTap, TABS, (tab) => this.choose(tab));
  }

  private choose({ kind, name }: (typeof TABS)[number]): void {
    const ofTeams = kind === Rank_Type.DUNGEON_TEAM;
    this.kind = kind;
    this.bgCommon.setTitle(name);
    this.lbl2.text = ofTeams ? "队伍ID" : "玩家";
    this.lbl3.text = ofTeams ? teamScoreName() : "个人积分";
    this.imgHead.node.active = ofTeams;
    this.lblRankDesc.text = ofTeams ? "队伍排名：" : "我的排名：";
    this.draw();
    if (this.boards.get(kind)) return;
    if (ofTeams) DungeonPto.rpc_server_dungeon_team_rank();
    else DungeonPto.rpc_server_dungeon_player_rank();
  }

  private onBoard(kind: Rank_Type): void {
    // A board for the tab not on show is passed over, so it can't be drawn under the wrong heads.
    // It isn't kept either; choosing its tab sends the request.
    if (kind !== this.kind) return;
    // The first board kept stays until the next opening, so the rows don't change under the
    // reader.
    if (!this.boards.get(kind)) this.boards.set(kind, RankPto.getRank(kind));
    this.draw();
  }

  /** Until its board has come, a tab is empty. */
  private draw(): void {
    const { kind, list, nodeEmpty } = this;
    // The empty object covers both a missing board and null. Without `mine` the own line is blank,
    // while a score of 0 still shows as 0, because `??` replaces only null and undefined.
    const { board = [], mine } = this.boards.get(kind) ?? {};
    showBoard(board, {
      list,
      nodeEmpty,
      podium: podiumOf(this, kind),
      render: (cell, entry) => cell.getComponent(DungeonRankItem)!.updateData(entry, kind),
    });
    this.lblRank.text = mine ? placeText(mine.rankOrder) : "";
    this.lblProgress.text = `${mine?.score ?? ""}`;
  }
}
