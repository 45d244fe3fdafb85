/*
 * Shows the contest's board in two steps. Opening the view clears it, asks the server for the
 * ranks and starts the countdown; the board is then announced by an event, on which onBoard fills
 * podium, list and the player's own line. Events for other boards are passed over. Rewards come
 * from a table, so their tab does not wait for the board. rankDatas keeps the last board for
 * touches on the podium.
 */
import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RankEntry } from "#arenas/rank/schema";
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpineExtends } from "#core/resources/spine_extends";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TimeUtils } from "#core/time/time_utils";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { showBoard } from "#families/rank_board";
import { BasicPto } from "#player/basic_pto";
import { openPlayerCard } from "#arenas/rank/player_row";
import { lordTitle } from "#arenas/rank/rank_texts";
import { stageText } from "../campaign/stage_looks";
import { AdventureRankItem } from "./adventure_rank_item";
import { AdventureRankRewardItem } from "./adventure_rank_reward_item";
import { PveAdventureRankPto } from "./pve_adventure_rank_pto";

const KIND = Rank_Type.PVE_ADVENTURE;

function dateText(seconds: number): string {
  // Date takes milliseconds, hence the factor, and counts months from 0, hence the + 1 below. The
  // day is that of the device's time zone.
  const date = new Date(seconds * 1000);
  return `${date.getMonth() + 1}月${date.getDate()}日`;
}

/** The board of the contest for campaign progress, and its rewards. */
@component("AdventureRankView")
export class AdventureRankView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnRank!: Button;
  @BindView(Button) btnReward!: Button;
  @BindView() pnlRank!: Node;
  @BindView() pnlReward!: Node;
  @BindView() nodeEmpty!: Node;
  @BindView() nodeNoMore!: Node;
  @BindView() No1!: Node;
  @BindView() No2!: Node;
  @BindView() No3!: Node;
  @BindView(List) rankList!: List;
  @BindView(List) rewardList!: List;
  @BindView(Label) lblMyRank!: Label;
  @BindView(Label) lblMyProgress!: Label;
  @BindView(Label) lblRemainTime!: Label;
  @BindView(Label) lblPeriod!: Label;

  /**
   * True once this opening's board is shown. Later events are then ignored, which keeps them from
   * throwing the player back from the reward tab.
   */
  private isLoadData = false;
  private rankDatas: RankEntry[] = [];
  private rewardKeys: number[] = [];

  /**
   * Index i is place i + 1, and the parts inside a place carry that same number, as imgAvatar1 in
   * No1.
   */
  private get places(): Node[] {
    return [this.No1, this.No2, this.No3];
  }

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    // Keys are texts, while the cells look up their row by number. Whole-number keys come in
    // ascending order, which sets the order of the rows.
    this.rewardKeys = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_PVE_ADVENTURE_REWARD) ?? {}).map(Number);
    this.rewardList.onRender = (cell, i) => cell.getComponent(AdventureRankRewardItem)!.updateData(this.rewardKeys[i]!);
    for (const [i, place] of this.places.entries()) {
      // Added once and reading rankDatas only when touched, the listener follows each new board. A
      // place without an entry does nothing.
      place.find(`imgAvatar${i + 1}`)!.on(TouchEvent.END, () => this.rankDatas[i] && openPlayerCard(this.rankDatas[i]));
    }
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.UPDATE_RANK_INFO, this.onBoard, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.isLoadData = false;
    for (const node of [this.pnlRank, this.pnlReward, ...this.places]) node.active = false;
    // Stands in until a tab is chosen, which the board's arrival does by itself.
    this.nodeEmpty.active = true;
    RankPto.rpc_server_fetch_rank_info(KIND);
    const { info, endTime } = PveAdventureRankPto;
    // Without the contest's info the period stays blank.
    this.lblPeriod.text = info ? `${dateText(info.beginTime)}-${dateText(endTime)}` : "";
    countDown(this.lblRemainTime, endTime, { text: (left) => `${TimeUtils.CD2StrNum(left)}后结束`, over: "已结束" });
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnTips) void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.PVE_ADVENTURE_RANK);
    else this.chooseTab(button);
  }

  /**
   * Every button but btnTips ends here, so a new one needs its own branch in onClickHandler;
   * otherwise it would hide both panels.
   */
  private chooseTab(chosen: Button): void {
    this.nodeEmpty.active = false;
    this.pnlRank.active = chosen === this.btnRank;
    this.pnlReward.active = chosen === this.btnReward;
    if (this.pnlReward.active) this.rewardList.count = this.rewardKeys.length;
    for (const tab of [this.btnRank, this.btnReward]) {
      tab.getComponent(SpriteExtends)!.loadSpriteFrame(tab === chosen ? "btn_value_tab02" : "btn_value_tab01", UrlConfig.ACTIVITY_ATLAS);
    }
  }

  private onBoard(kind: Rank_Type): void {
    if (kind !== KIND || this.isLoadData) return;
    this.isLoadData = true;
    this.chooseTab(this.btnRank);
    const { board, mine } = RankPto.getRank(KIND)!;
    this.rankDatas = board;
    // The sign for an empty list is nodeNoMore; nodeEmpty belongs to the wait before, and
    // chooseTab has already hidden it.
    showBoard(board, {
      list: this.rankList,
      nodeEmpty: this.nodeNoMore,
      podium: this.places.map((place, i) => (entry) => showLeader(place, i + 1, entry)),
      render: (cell, entry) => cell.getComponent(AdventureRankItem)!.updateData(entry),
    });
    // A place of 0 or below means not ranked, and then the stage is not read either.
    const isPlaced = mine.rankOrder > 0;
    this.lblMyRank.text = isPlaced ? `我的排名：${mine.rankOrder}` : "未上榜";
    this.lblMyProgress.text = isPlaced ? stageText(mine.levelId, "~") : "-";
  }
}

/** The parts of a place on the podium end in its number. */
function showLeader(place: Node, number: number, entry?: RankEntry): void {
  // With fewer than three players ranked, the places left over are hidden and nothing more is done
  // for them.
  place.active = !!entry;
  if (!entry) return;
  const part = (name: string): Node => place.find(`${name}${number}`)!;
  const texts = { lblName: entry.name ?? "", lblTitle: lordTitle(entry), lblProgress: stageText(entry.levelId, "~") };
  for (const [name, text] of Object.entries(texts)) part(name).getComponent(Label)!.text = text;
  const figure = BasicPto.getPlayerSpine(entry.avatar ?? "");
  // A spine figure goes before the still picture: when there is one, body stays empty and no
  // picture path is built.
  const body = figure ? "" : BasicPto.getPlayerBody(entry.avatar ?? "");
  part("imgAvatar")
    .getComponent(SpriteExtends)!
    .loadSpriteFrame(body && `${UrlConfig.GENERAL_BIG_IMG}/${body}`);
  // Set both ways, since the place may still show the figure of an earlier leader.
  part("spineAvatar").active = !!figure;
  if (figure) part("spineAvatar").getComponent(SpineExtends)!.loadSpine(`${UrlConfig.GENERAL_SPINE}/${figure}/${figure}`);
}
