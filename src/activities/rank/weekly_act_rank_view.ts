import { RankItem } from "#arenas/rank/rank_item";
import { podiumOf, RankPlayerActor } from "#arenas/rank/rank_player_actor";
import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RankBoard } from "#arenas/rank/schema";
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { CommonTabItem } from "#core/menus/common_tab_item";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { placeText, showBoard } from "#families/rank_board";
import { ACT_Id } from "../act_id";
import type { ActParams } from "../weekly/act_records";
import { WeeklyActPto } from "../weekly_act_pto";

interface Tab {
  name: string;
  kind: Rank_Type;
}

function tabsOf(actId: number): Tab[] {
  if (actId !== ACT_Id.MILLION_FORGE) return [{ name: "排行榜", kind: WeeklyActPto.getRankType(actId) as Rank_Type }];
  return [
    { name: "本期排行", kind: Rank_Type.MILLION_FORGE },
    { name: "上期排行", kind: Rank_Type.MILLION_FORGE_LAST },
  ];
}

/** The boards of a weekly activity. Each is asked for once while the dialog is open. */
@component("WeeklyActRankView")
export class WeeklyActRankView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) itemTap!: List;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(RankPlayerActor) actor1!: RankPlayerActor;
  @BindView(RankPlayerActor) actor2!: RankPlayerActor;
  @BindView(RankPlayerActor) actor3!: RankPlayerActor;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblProgress!: Label;

  private actId = 0;
  private tabs: Tab[] = [];
  private kind?: Rank_Type;
  private readonly boards = new Map<Rank_Type, RankBoard>();

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.itemTap.onRender = (cell, index) => cell.getComponent(CommonTabItem)!.updateData(this.tabs[index]!.name, true);
    this.itemTap.onSelect = (_cell, index, _previous, byTouch) => {
      if (byTouch) playClick();
      this.choose(this.tabs[index]!);
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.UPDATE_RANK_INFO, this.onBoard, this);
    EventManager.Instance.on(EventConfig.ACT_END, (ended: number[]) => ended.includes(this.actId) && this.closeView(), this);
  }

  override initView(viewInfo: ViewEntry, params: ActParams): void {
    super.initView(viewInfo, params);
    this.actId = params.actId;
    this.boards.clear();
    this.tabs = tabsOf(this.actId);
    this.itemTap.selectSilently(-1);
    centre(this.itemTap, this.tabs.length);
    this.itemTap.selectedIndex = 0;
  }

  private choose({ name, kind }: Tab): void {
    this.kind = kind;
    this.bgCommon.setTitle(name);
    this.draw(kind);
    if (!this.boards.has(kind)) RankPto.rpc_server_fetch_rank_info(kind);
  }

  private onBoard(kind: Rank_Type): void {
    const board = this.boards.get(kind) ?? RankPto.getRank(kind);
    if (board) this.boards.set(kind, board);
    if (kind === this.kind) this.draw(kind);
  }

  /** Empty while the board is on its way: the other tab's must not pass for it. */
  private draw(kind: Rank_Type): void {
    const { board = [], mine } = this.boards.get(kind) ?? {};
    showBoard(board, {
      list: this.list,
      nodeEmpty: this.nodeEmpty,
      podium: podiumOf(this, kind),
      render: (cell, entry) => cell.getComponent(RankItem)!.updateData(entry, kind),
    });
    this.lblRank.text = mine ? placeText(mine.rankOrder) : "";
    this.lblProgress.text = mine ? `${mine.actVal ?? 0}` : "";
  }
}
