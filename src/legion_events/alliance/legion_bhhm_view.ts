/*
 * Shows the tent in one of two pages: building, with progress, prices and the countdown, or the
 * aura that the finished tent gives. Opening asks the server for the tent, and the events that
 * follow lead to `change`, which picks the page and draws it from the state in `LegionAllyPto`.
 * Builds go out through the two buttons of `offer`; the other buttons open dialogs. During the
 * event the aura can be previewed, and closing then steps back to building.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getTimeDesc, TimeType } from "#core/time/time_texts";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { firstServers, periodText, serversText } from "#dungeon/entry/period_text";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { countDown } from "#families/countdown";
import { showRewards } from "#families/rewards";
import { WarDrawBtn } from "#growth/tactics/war_draw_btn";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { LegionAllyPto } from "../legion_ally_pto";
import { LegionAllyInfo } from "./schema";
import type { AllyLevelRow } from "./tables/bhhm";

/** The row of the rules' text. */
const RULES = 56;

/**
 * The hosts may arrive later than the tent; until then the list is empty and the page is still
 * drawn.
 */
const hostNames = (): string[] => LegionAllyPto.hostInfos?.map(({ hostName }) => hostName) ?? [];
const marked = (value: string | number): string => `<color=#b8f08a>${value}</color>`;

/** The alliance's tent: building it while the event runs, and its aura afterwards or as a preview. */
@component("LegionBhhmView")
export class LegionBhhmView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView() main!: Node;
  @BindView() buffView!: Node;
  /** Until the tent is known. */
  @BindView() nodeEmpty!: Node;
  @BindView(Label) lblServe!: Label;
  @BindView(Label) lblTime1!: Label;
  @BindView(Label) lblTime!: Label;
  @BindView(Label) lvLabel!: Label;
  @BindView(Label) proLabel!: Label;
  @BindView(ProgressBar) pro!: ProgressBar;
  @BindView(List) list!: List;
  @BindView(WarDrawBtn) one!: WarDrawBtn;
  @BindView(WarDrawBtn) five!: WarDrawBtn;
  @BindView(Label) buildLv!: Label;
  @BindView(RichText) buffDesc!: RichText;
  @BindView(Label) awardPro!: Label;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnServer!: Button;
  @BindView(Button) btnRank!: Button;
  @BindView(Button) btnAward!: Button;
  @BindView(Button) btnGift!: Button;
  @BindView(Button) btnCj!: Button;
  @BindView(Button) btnMission!: Button;
  @BindView(Button) btnExchange!: Button;
  /** Disabled while the aura is previewed. */
  @BindView(Button) btnClick!: Button;
  @BindView() cjRed!: Node;
  @BindView() giftRed!: Node;
  @BindView() missionRed!: Node;
  @BindView() exchangeRed!: Node;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.goBack, this);
    const marks = {
      [RedDotConfig.LEGION_BHHM_CJ]: this.cjRed,
      [RedDotConfig.LEGION_BHHM_GIFT]: this.giftRed,
      [RedDotConfig.LEGION_BHHM_MISSION]: this.missionRed,
      [RedDotConfig.LEGION_BHHM_EXCHANGE]: this.exchangeRed,
    };
    // Ties each mark on a button to its dot's path, so the mark follows the dot while the view
    // lives.
    for (const [path, mark] of Object.entries(marks))
      this.setRedCb(path, "LegionBhhmView", () => (mark.active = RedDotManager.Instance.isRedDot(path)));
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    // An event redraws the page that fits the phase, whatever page is showing. The end therefore
    // turns building into the aura, and an update during a preview ends the preview.
    for (const event of [EventConfig.BHHM_UPDATE, EventConfig.BHHM_HOST_UPDATE, EventConfig.BHHM_CLOSE])
      events.on(event, () => this.change(LegionAllyPto.isOpen), this);
    events.on(EventConfig.ITEM_COUNTS_UPDATE, this.offerMany, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    // Nothing is drawn at this point. The page appears with the first event that finds the tent
    // known.
    LegionAllyPto.rpc_server_legion_ally_info();
  }

  private change(building: boolean): void {
    const { allyInfo: tent, misc } = LegionAllyPto;
    const level = tent && TableManager.Instance.getTable(TableConfig.INFO_BHHM_LV, tent.lv);
    // Without a tent, or a row for its level, the view is left as it is, and `nodeEmpty` stays
    // until a later event brings the data.
    if (!level) return;
    // The number of thresholds reached picks the picture. If they were 1, 5 and 8, a tent at level
    // 6 would pass two of them and load `img_bftm_zp02`.
    this.bg.loadSpriteFrame(`${UrlConfig.LEGION_PATH}/img_bftm_zp0${misc.imgLvArr.filter((lv) => tent.lv >= lv).length}`);
    this.bgCommon.setTitle(building ? "八荒会盟" : "联盟大帐");
    // The button's enabled state also serves as the memory of which page is showing: `goBack`
    // reads it to tell a preview from building.
    this.main.active = this.btnClick.enabled = building;
    this.buffView.active = !building;
    this.nodeEmpty.active = false;
    if (building) this.drawBuilding(tent, level);
    else this.drawAura(tent, level);
  }

  /**
   * Needs `LegionAllyPto.info` for the times, so it may only be called while the event's data is
   * there.
   */
  private drawBuilding({ lv, exp }: LegionAllyInfo, { levelUpNeedExp = 0 }: AllyLevelRow): void {
    const { startTs, endTs } = LegionAllyPto.info!;
    const { maxLevel, buildReward } = LegionAllyPto.misc;
    this.lblServe.text = serversText(hostNames());
    this.lblTime1.text = periodText(startTs, endTs);
    this.lvLabel.text = `Lv.${lv}`;
    this.proLabel.text = lv === maxLevel ? "已达到最高层（可继续建设）" : `${exp}/${levelUpNeedExp}`;
    // At the highest level there may be no experience to reach, and the default of 0 would be the
    // divisor; a full bar is set there instead.
    this.pro.progress = lv === maxLevel ? 1 : exp / levelUpNeedExp;
    showRewards(this.list, buildReward);
    this.offer(this.one, 0, 1);
    this.offerMany();
    countDown(this.lblTime, endTs, { text: (left) => `${getTimeDesc(left, TimeType.TIME_5)}后结束` });
  }

  private drawAura({ lv, usedCnt }: LegionAllyInfo, { upPercent, maxCnt }: AllyLevelRow): void {
    this.lblTime1.text = "联盟列表";
    this.lblServe.text = firstServers(hostNames());
    this.buildLv.text = `联盟光环Lv.${lv}`;
    this.buffDesc.text = `锻造额外获取战功${marked(`${upPercent}%`)}\n每日额外获得次数${marked(maxCnt)}`;
    // While the event is open this page is only a preview, so it says when the aura takes effect
    // in place of the day's count.
    this.awardPro.text = LegionAllyPto.isOpen ? "八荒会盟活动结束后生效" : `今日已获得 ${usedCnt}/${maxCnt}`;
  }

  /** All planks up to the most; without any it asks for the most. */
  private offerMany(): void {
    const { buildCostItemId, drawMax } = LegionAllyPto.misc;
    // Planks can change while the aura is showing, and then there is no price to draw. With a most
    // of 10, owning 0 falls through to 10, 7 gives 7 and 25 gives 10.
    if (this.main.active) this.offer(this.five, drawMax, Math.min(drawMax, ItemPto.getItemCounts(buildCostItemId) || drawMax));
  }

  /**
   * `builds` is both the price in planks and the number sent, and it is fixed when the button is
   * drawn; `offerMany` must therefore run again when the item counts change.
   */
  private offer(button: WarDrawBtn, count: number, builds: number): void {
    button.updateData(count, LegionAllyPto.misc.buildCostItemId, builds, () => {
      // Both buttons wait for the answer whichever was pressed, since a build changes the planks
      // that the other one counts on.
      for (const { btnRecurit } of [this.one, this.five]) awaitAnswer(btnRecurit, "rpc_client_legion_ally_build");
      LegionAllyPto.rpc_server_legion_ally_build(builds);
    });
  }

  private goBack(): void {
    // A preview is the one case with the button disabled and the event open, and it goes back to
    // building. After the end the button is disabled too, but there is no page to return to, so
    // the view closes.
    if (this.btnClick.enabled || !LegionAllyPto.isOpen) this.closeView();
    else this.change(true);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClick) return this.change(false);
    const { startTs: startTime = 0, endTs: endTime = 0 } = LegionAllyPto.info ?? {};
    // Built at each press, so the server preview gets the hosts and times known at that moment. A
    // button that reaches this handler needs an entry here, because the lookup below takes one for
    // granted.
    const screens = new Map<Button, [ViewEntry, unknown?]>([
      [this.btnTips, [ViewConfig.TIPS_TEXT_VIEW, RULES]],
      [this.btnServer, [ViewConfig.SERVER_PREVIEW, { serverNames: hostNames(), startTime, endTime }]],
      [this.btnAward, [ViewConfig.LEGION_BHHM_AWARD]],
      [this.btnRank, [ViewConfig.LEGION_BHHM_RANK]],
      [this.btnExchange, [ViewConfig.LEGION_BHHM_EXCHANGE]],
      [this.btnGift, [ViewConfig.LEGION_BHHM_GIFT]],
      [this.btnCj, [ViewConfig.LEGION_BHHM_CJ]],
      [this.btnMission, [ViewConfig.LEGION_BHHM_MISSION]],
    ]);
    void ViewManager.Instance.showView(...screens.get(button)!);
  }
}
