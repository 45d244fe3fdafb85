/*
 * Draws the raid's two rankings on two tabs: camps on three fixed places, players as a podium with
 * a list. A tab switch redraws at once and asks the server as long as that ranking has not been
 * shown; the answer comes through UPDATE_RANK_INFO and redraws the tab if it is still the open
 * one. The set of shown kinds decides both whether to ask and whether a stored board may be drawn.
 */
import { isOwnEntry, PlayerRow } from "#arenas/rank/player_row";
import { podiumOf, RankPlayerActor } from "#arenas/rank/rank_player_actor";
import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RankEntry } from "#arenas/rank/schema";
import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { markOwnRow, placeText, showBoard } from "#families/rank_board";
import { FightAlienPto } from "./fight_alien_pto";
import { TabbedRaidDialog } from "./raid_dialog";
import { campOf } from "./raid_rules";

/** A camp on its place. */
@component("YizhuRankCamp")
export class YizhuRankCamp extends BaseComponent {
  @BindView(SpriteExtends) imgRank!: SpriteExtends;
  @BindView(SpriteExtends) imgCamp!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblScore!: Label;

  /** A place that no camp holds is not shown. */
  updateData(entry?: RankEntry): void {
    // Undefined both for an empty place and for a camp id that campOf doesn't know.
    const camp = entry && campOf(entry.campId);
    // Set in both directions, so a place hidden before its data came appears with a later draw.
    this.node.active = !!camp;
    if (!camp) return;
    // Place 1 loads bg_fuben_NO01; the 0 is written out, so the name has two digits for places
    // below 10.
    this.imgRank.loadSpriteFrame(`bg_fuben_NO0${entry.rankOrder}`, UrlConfig.ADVENTURE_RANK);
    this.imgCamp.loadSpriteFrame(camp.img, UrlConfig.YZ_ATLAS);
    this.lblName.text = camp.name;
    this.lblScore.text = `累计积分：${Tools.getNumberSimplify(entry.totalScore ?? 0)}`;
  }
}

/** A player below the podium. */
@component("YizhuRankItem")
export class YizhuRankItem extends PlayerRow {
  @BindView(Label) lblTitle!: Label;
  @BindView(Label) lblProgress!: Label;
  @BindView(Label) lblServer!: Label;

  updateData(entry: RankEntry): void {
    this.showPlayer(entry);
    markOwnRow(this.bgSp, isOwnEntry(entry));
    this.lblRank.text = `${entry.rankOrder}`;
    // A missing level is looked up as 0, and a level without a row leaves the title empty.
    this.lblTitle.text = TableManager.Instance.getTable(TableConfig.INFO_ZHUGONG_LV, entry.lordLv ?? 0)?.name ?? "";
    this.lblProgress.text = Tools.getNumberSimplify(entry.totalScore ?? 0);
    this.lblServer.text = entry.serverName ?? "";
  }
}

/** The raid's rankings, of the camps and of single players. Each is asked for until it has been shown once. */
@component("YizhuRankView")
export class YizhuRankView extends TabbedRaidDialog {
  @BindView() nodeCamps!: Node;
  @BindView(Label) lblCamp!: Label;
  @BindView(YizhuRankCamp) camp1!: YizhuRankCamp;
  @BindView(YizhuRankCamp) camp2!: YizhuRankCamp;
  @BindView(YizhuRankCamp) camp3!: YizhuRankCamp;
  @BindView() board!: Node;
  @BindView(RankPlayerActor) actor1!: RankPlayerActor;
  @BindView(RankPlayerActor) actor2!: RankPlayerActor;
  @BindView(RankPlayerActor) actor3!: RankPlayerActor;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblProgress!: Label;

  protected readonly titles = ["阵营排行", "个人排行"] as const;
  private kind = Rank_Type.YZ_ZY;
  /**
   * Kinds whose answer has arrived while their tab was open, counted since the view was last
   * enabled.
   */
  private readonly shown = new Set<Rank_Type>();

  override onEnable(): void {
    super.onEnable();
    // Makes each opening ask again, and keeps a board stored from an earlier one off the screen
    // until the answer is in.
    this.shown.clear();
    EventManager.Instance.on(EventConfig.UPDATE_RANK_INFO, this.onBoard, this);
  }

  protected showTab(ofCamps: boolean): void {
    this.kind = ofCamps ? Rank_Type.YZ_ZY : Rank_Type.YZ_PLAYER;
    this.nodeCamps.active = ofCamps;
    this.board.active = !ofCamps;
    // Drawn before asking: a ranking not yet shown comes out empty, so nothing of an earlier
    // opening lingers.
    this.draw();
    if (!this.shown.has(this.kind)) RankPto.rpc_server_fetch_rank_info(this.kind);
  }

  private onBoard(kind: Rank_Type): void {
    // An answer for the other tab isn't noted in the set either, so that tab asks again when it is
    // opened.
    if (kind !== this.kind) return;
    this.shown.add(kind);
    this.draw();
  }

  private draw(): void {
    // Before the answer, board is empty and mine undefined, which hides the three camps on one tab
    // and clears the player's own line on the other.
    const { board = [], mine } = (this.shown.has(this.kind) ? RankPto.getRank(this.kind) : undefined) ?? {};
    if (this.kind === Rank_Type.YZ_ZY) {
      this.lblCamp.text = `所属阵营：${campOf(FightAlienPto.yzInfo?.campId)?.name ?? ""}`;
      for (const [i, place] of [this.camp1, this.camp2, this.camp3].entries()) place.updateData(board[i]);
      return;
    }
    showBoard(board, {
      list: this.list,
      nodeEmpty: this.nodeEmpty,
      podium: podiumOf(this, this.kind),
      render: (cell, entry) => cell.getComponent(YizhuRankItem)!.updateData(entry),
    });
    this.lblRank.text = mine ? placeText(mine.rankOrder) : "";
    this.lblProgress.text = mine ? Tools.getNumberSimplify(mine.totalScore ?? 0) : "";
  }
}
