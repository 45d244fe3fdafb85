import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { SpineExtends } from "#core/resources/spine_extends";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { DungeonPto } from "#dungeon/dungeon_pto";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { BasicPto } from "#player/basic_pto";
import { figureScale } from "./figure_scale";
import { openPlayerCard } from "./player_row";
import { lordTitle, progressText, serverText } from "./rank_texts";
import { Rank_Type } from "./rank_type";
import type { RankEntry } from "./schema";

/** How the dungeon's team details know that they were opened from a board. */
const TEAM_OF_A_BOARD = 3;

const isLegionKind = (kind?: Rank_Type): boolean => kind === Rank_Type.LEGION_BRAWL_LEGION || kind === Rank_Type.BHHM_LEGION;

function scoreText(entry: RankEntry, kind: Rank_Type): string {
  const { score = 0 } = entry;
  switch (kind) {
    case Rank_Type.LEGION_BRAWL_PERSON:
    case Rank_Type.LEGION_BRAWL_LEGION:
      return `积分：${typeof score === "number" ? score : Tools.getInt64(score)}`;
    case Rank_Type.DUNGEON_PLAYER:
    case Rank_Type.BHHM_PLAYER:
    case Rank_Type.BHHM_LEGION:
      return `积分：${Tools.getNumberSimplify(score)}`;
    case Rank_Type.DUNGEON_TEAM:
      return `${ItemPto.getTable(DungeonPto.misc.teamScoreItemId)?.name ?? ""}：${Tools.getNumberSimplify(score)}`;
    default:
      return progressText(entry, kind);
  }
}

/** One of the three places of a `Podium`: a player's general, a legion's emblem or a team's leader. */
@component("RankPlayerActor")
export class RankPlayerActor extends BaseComponent {
  @BindView() nodeGeneral!: Node;
  @BindView() imgNo!: Node;
  @BindView(SpriteExtends) imgRank!: SpriteExtends;
  @BindView(SpineExtends) spineGen!: SpineExtends;
  @BindView(SpriteExtends) imgGeneral!: SpriteExtends;
  @BindView() nodeLegion!: Node;
  @BindView(SpriteExtends) legionHead!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblTitle!: Label;
  @BindView(Label) lblProgress!: Label;
  @BindView(SpriteExtends) imgProgress!: SpriteExtends;
  @BindView(Label) lblProgress1!: Label;
  @BindView() nodeClick!: Node;

  private _data?: RankEntry | null;
  private _rankType?: Rank_Type;

  override onLoad(): void {
    this.nodeClick.on(TouchEvent.END, this.onClickHead, this);
  }

  /** Without an entry the place is empty, and takes no tap. */
  updateData(entry: RankEntry | null | undefined, kind: Rank_Type): void {
    this._data = entry;
    this._rankType = kind;
    this.nodeGeneral.active = !!entry;
    this.imgNo.active = !entry;
    if (!entry) return;
    const legion = isLegionKind(kind);
    this.imgRank.loadSpriteFrame(`bg_fuben_NO0${entry.rankOrder}`, UrlConfig.ADVENTURE_RANK);
    this.nodeLegion.active = legion;
    if (legion) this.showLegion(entry);
    else this.showPlayer(entry, kind === Rank_Type.DUNGEON_TEAM);
    this.lblProgress.node.parent!.y = legion ? -180 : -210;
    this.lblProgress1.node.y = legion ? -210 : -235;
    this.lblProgress.text = scoreText(entry, kind);
    this.lblProgress1.text = serverText(entry);
    this.imgProgress.node.active = kind === Rank_Type.DUNGEON_TEAM;
    if (!this.imgProgress.node.active) return;
    this.imgProgress.loadSmallIcon(DungeonPto.misc.teamScoreItemId);
  }

  private showLegion({ icon = "", name = "" }: RankEntry): void {
    this.spineGen.node.active = this.imgGeneral.node.active = false;
    this.legionHead.loadSpriteFrame(UrlConfig.getLegionIcon(icon));
    this.lblName.text = "";
    this.lblTitle.text = name;
  }

  private showPlayer(entry: RankEntry, team: boolean): void {
    const { name = "", avatar = "", rankOrder } = entry;
    this.lblName.text = team ? `队长：${name}` : name;
    this.lblTitle.text = team ? `队伍ID：${entry.teamId}` : lordTitle(entry);
    const figure = BasicPto.getPlayerSpine(avatar);
    this.spineGen.node.active = !!figure;
    this.imgGeneral.node.active = !figure;
    const { moving, still } = figureScale(rankOrder);
    if (figure) {
      this.spineGen.node.scale = moving;
      this.spineGen.loadSpine(`${UrlConfig.GENERAL_SPINE}/${figure}/${figure}`, "stand", true);
    } else {
      // An avatar that is newer than the tables has no picture either.
      const body = BasicPto.getPlayerBody(avatar);
      this.imgGeneral.node.scale = still;
      this.imgGeneral.loadSpriteFrame(body && `${UrlConfig.GENERAL_BIG_IMG}/${body}`);
    }
  }

  onClickHead(): void {
    const entry = this._data;
    if (!entry) return;
    if (isLegionKind(this._rankType)) this.onClickLegin();
    else if (this._rankType === Rank_Type.DUNGEON_TEAM) {
      void ViewManager.Instance.showView(ViewConfig.DUNGEON_TEAM_DETAILS, { type: TEAM_OF_A_BOARD, info: entry });
    } else openPlayerCard(entry);
  }

  onClickLegin(): void {
    if (!this._data) return;
    playClick();
    void ViewManager.Instance.showView(ViewConfig.LEGION_OTHER, { legionId: this._data.legionId || this._data.id });
  }
}

/** The three figures of a view as the `podium` of `showBoard`. */
export const podiumOf = (view: Record<"actor1" | "actor2" | "actor3", RankPlayerActor>, kind: Rank_Type) =>
  [view.actor1, view.actor2, view.actor3].map((actor) => (entry?: RankEntry) => actor.updateData(entry, kind));
