import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { placeText, showBoard } from "#families/rank_board";
import { BasicPto } from "#player/basic_pto";
import { MatchPto } from "../ladder/match_pto";
import { isOwnEntry } from "./player_row";
import { RankItem } from "./rank_item";
import { podiumOf, RankPlayerActor } from "./rank_player_actor";
import { RankPto } from "./rank_pto";
import { progressText } from "./rank_texts";
import { Rank_Type } from "./rank_type";
import type { RankBoard, RankEntry } from "./schema";

/** The board of one mode, opened with its `Rank_Type`. It asks anew at each opening and draws when the answer comes. */
@component("RankView")
export class RankView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(RankPlayerActor) actor1!: RankPlayerActor;
  @BindView(RankPlayerActor) actor2!: RankPlayerActor;
  @BindView(RankPlayerActor) actor3!: RankPlayerActor;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblProgress!: Label;
  @BindView(Label) lbl1!: Label;
  @BindView(Label) lbl2!: Label;
  @BindView(Label) lbl3!: Label;
  @BindView(SpriteExtends) img!: SpriteExtends;

  /** The entries below the podium. */
  curList: RankEntry[] = [];
  private _rankType!: Rank_Type;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("个人排行");
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.UPDATE_RANK_INFO, this.onBoard, this);
    EventManager.Instance.on(EventConfig.UPATE_MATCH_RANK_LIST, this.onLadder, this);
  }

  override initView(viewInfo: ViewEntry, kind: Rank_Type): void {
    this._rankType = kind;
    if (kind === Rank_Type.MATCH) MatchPto.rpc_server_match_rank();
    else RankPto.rpc_server_fetch_rank_info(kind);
    super.initView(viewInfo, kind);
    this.lbl1.text = "排名";
    this.lbl2.text = "玩家";
    this.lbl3.text = kind === Rank_Type.ALIEN_INVADE ? "伤害" : "积分";
    EventManager.Instance.emit(EventConfig.OPEN_RANK_MISSION);
  }

  private onBoard(kind: Rank_Type): void {
    const board = kind === this._rankType && RankPto.getRank(kind);
    if (board) this.draw(board);
  }

  private onLadder(): void {
    if (this._rankType !== Rank_Type.MATCH) return;
    const { uid, name, avatar, force, grade } = BasicPto.playerInfo ?? {};
    const board = MatchPto.rankList;
    this.draw({ board, mine: board.find(isOwnEntry) ?? { rankOrder: -1, rankChange: 0, uid, name, avatar, force, grade } });
  }

  private draw({ board, mine }: RankBoard): void {
    const kind = this._rankType;
    this.curList = showBoard(board, {
      list: this.list,
      nodeEmpty: this.nodeEmpty,
      podium: podiumOf(this, kind),
      render: (cell, entry) => cell.getComponent(RankItem)!.updateData(entry, kind),
    });
    this.lblRank.text = placeText(mine.rankOrder);
    this.lblProgress.text = progressText(mine, kind);
  }
}
