import { BattleType } from "#battle/battle_const";
import { SkipfightPto } from "#battle/flow/skipfight_pto";
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { ScrollView } from "#engine/lists/scroll_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { askToSpend } from "#families/ask_to_spend";
import { ResItem } from "#items/icons/res_item";
import { ItemId } from "#items/item_const";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { ArenaPage } from "../arena_page";
import { Rank_Type } from "../rank/rank_type";
import { offerStamina } from "./match_fight";
import { isOwnFighter, MatchPto } from "./match_pto";
import { PvpMatchRoleItem } from "./pvp_match_role_item";

const tinted = (color: string, text: string | number): string => `<color=${color}>${text}</color>`;

/** The ladder: a mountain of nine terraces, with stamina, new opponents and the ways to ranks, rewards and reports. */
@component("PvpMatchView")
export class PvpMatchView extends ArenaPage {
  @BindView(CommonPopupBg1) bg1!: CommonPopupBg1;
  @BindView(ResItem) res!: ResItem;
  @BindView(Button) btnRefresh!: Button;
  @BindView() nodeCost!: Node;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView(Label) lblFree!: Label;
  @BindView(Button) btnTick!: Button;
  @BindView() tick!: Node;
  @BindView() lblTick!: Node;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnRank!: Button;
  @BindView(Button) btnReward!: Button;
  @BindView(Button) btnReport!: Button;
  @BindView() red!: Node;
  @BindView(Button) btnChest!: Button;
  @BindView() chestRed!: Node;
  @BindView(RichText) rtChestTips!: RichText;
  @BindView(Label) lblChestCurRank!: Label;
  @BindView(Button) btnBack!: Button;
  @BindView(ScrollView) svContent!: ScrollView;
  @BindView() placeContent!: Node;

  /** The terraces and the stairs between them, by name. */
  private readonly places = new Map<string, Node>();
  private isFirstList = true;
  private shownRank?: number;

  override onLoad(): void {
    super.onLoad();
    this.useFrame(this.bg1);
    this.iconCost.loadSmallIcon(ItemId.yuanbao);
    this.res.setIcon(ItemId.PVPZL);
    this.res.bindCallBack(() => offerStamina("已达到累积次数上限，无法继续购买"));
    for (const path of [RedDotConfig.MATCH_LOG, RedDotConfig.MATCH_CHEST]) this.setRedCb(path, "PvpMatchView", this.showDots);
    for (const place of this.placeContent.children) {
      place.active = false;
      this.places.set(place.name, place);
    }
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.UPATE_MATCH_USER_INFO, this.showOwn, this);
    events.on(EventConfig.UPATE_MATCH_FIGHT_LIST, this.showLadder, this);
    events.on(EventConfig.SKIP_FIGHT_UPDATE, this.showSkip, this);
  }

  /** The hub has just asked for the records. */
  override initView(viewInfo: ViewEntry, params?: { fromCopy?: boolean }): void {
    super.initView(viewInfo, params);
    if (params?.fromCopy) this.showOwn();
    else MatchPto.rpc_server_match_info();
    MatchPto.rpc_server_match_fight_list();
    this.showDots();
    this.awaitTurn();
    this.showSkip();
  }

  override onDisable(): void {
    super.onDisable();
    GlobalSchedule.Instance.unscheduleByRealTime(MatchPto.reqMatchInfo, this);
  }

  override onClickHandler(button: Button): void {
    const views = ViewManager.Instance;
    if (button === this.btnRefresh) return this.offerRefresh();
    if (button === this.btnTick) SkipfightPto.flip(BattleType.PvPMatch);
    else if (button === this.btnTips) void views.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.MATCH);
    else if (button === this.btnRank) JumpViewUtils.gotoRank(Rank_Type.MATCH);
    else if (button === this.btnReward) void views.showView(ViewConfig.PVP_MATCH_REWARD);
    else if (button === this.btnReport) void views.showView(ViewConfig.PVP_MATCH_REPORT);
    else if (button === this.btnChest) void views.showView(ViewConfig.PVP_MATCH_RANK_REWARD);
    else this.closeView();
    playClick();
  }

  private offerRefresh(): void {
    const price = MatchPto.getRefreshCost();
    if (price < 0) return TipsManager.Instance.showTips("数据有问题");
    const refresh = (): void => {
      if (this.isValid) awaitAnswer(this.btnRefresh, "rpc_client_match_refresh");
      MatchPto.rpc_server_match_refresh();
    };
    if (price) askToSpend({ id: ItemId.yuanbao, amount: price }, "刷新挑战列表?", refresh);
    else refresh();
    playClick();
  }

  private showOwn(): void {
    const own = MatchPto.userInfo;
    if (!own) return;
    this.res.setCounts(own.tili);
    const price = MatchPto.getRefreshCost();
    this.nodeCost.active = price > 0;
    this.lblCost.text = price;
    this.lblFree.node.active = !price;
    this.lblFree.text = `${own.refrechCnt}/${MatchPto.misc.freeRefreshCnt}`;
    const next = MatchPto.getNearestAchievementRewardInfo();
    this.rtChestTips.node.active = !!next;
    if (next) this.rtChestTips.text = tinted("#e2d5b8", "达到第") + tinted("#45a953", next.condition[1]) + tinted("#e2d5b8", "名可领取");
  }

  private showLadder(): void {
    // Whoever has just been beaten sees others on the same terraces.
    if (!this.isFirstList && MatchPto.rankNo !== this.shownRank) tapGuard.changesByItself();
    this.shownRank = MatchPto.rankNo;
    for (const place of this.places.values()) place.active = false;
    let ownDepth = 0;
    let depth = 0;
    for (const [i, fighter] of MatchPto.fighterList.entries()) {
      if (isOwnFighter(fighter)) this.lblChestCurRank.text = `（当前排名：${fighter.rank}）`;
      const place = this.places.get(`place${i + 1}`);
      if (!place) continue;
      place.active = true;
      place.getComponent(PvpMatchRoleItem)!.setData(fighter);
      const line = this.places.get(`line${i + 1}`);
      if (line) line.active = true;
      depth = Math.abs(place.y);
      if (isOwnFighter(fighter) && fighter.rank > 3) ownDepth = depth;
    }
    if (depth) this.placeContent.height = this.svContent.content!.height = depth;
    if (this.isFirstList && ownDepth)
      this.scheduleOnce(() => this.svContent.scrollToOffset({ y: (ownDepth / depth) * this.svContent.maxScrollY }, 0.5), 1);
    this.isFirstList = false;
  }

  private showSkip(): void {
    const least = TableManager.Instance.getTable(TableConfig.INFO_BATTLE_TYPE, BattleType.PvPMatch)?.skipLevel ?? 0;
    this.btnTick.node.active = this.lblTick.active = (BasicPto.playerInfo?.grade ?? 0) >= least;
    this.tick.active = SkipfightPto.getSkipFight(BattleType.PvPMatch) === 1;
  }

  private showDots(): void {
    this.red.active = RedDotManager.Instance.isRedDot(RedDotConfig.MATCH_LOG);
    this.chestRed.active = RedDotManager.Instance.isRedDot(RedDotConfig.MATCH_CHEST);
  }

  /** Asks again just after the next day's fights have begun. */
  private awaitTurn(): void {
    const [hour = 0, minute, second] = MatchPto.misc.turnTimeline.start.split(":").map(Number);
    const left = Math.floor(Tools.getTodayTime(hour, minute, second) / 1000) - ServerClock.serverTime;
    GlobalSchedule.Instance.scheduleOnceByRealTime(MatchPto.reqMatchInfo, left + (left < 0 ? TimeUtils.ONE_DAY_SEC : 0) + 2, this);
  }
}
