import { BattleManager } from "#battle/battle_manager";
import { BASECAMP_ID } from "#battle/game_obj_const";
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { ChestBarFace } from "#families/score_chests";
import { ItemId } from "#items/item_const";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { DefenceObjectLayer } from "#pve/layout/defence_object_layer";
import { ArenaPage } from "../arena_page";
import { CaptureRewardBox } from "./capture_reward_box";
import { confirmDailyLimit } from "./daily_limit";
import { PvpPto } from "./pvp_pto";

/** The player's own city, with the siege score, the day's boxes and the search for another city. */
@component("CaptureView")
export class CaptureView extends ArenaPage {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Label) lblScore!: Label;
  @BindView(Label) lblVictory!: Label;
  @BindView(Label) lblCost!: Label;
  @BindView(Label) lblTime!: Label;
  @BindView() nodeTime!: Node;
  @BindView(SpriteExtends) resIcon!: SpriteExtends;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;
  @BindView(ChestBarFace) nodeChests!: ChestBarFace;
  @BindView() nodeCost!: Node;
  @BindView() nodeEft!: Node;
  @BindView(DefenceObjectLayer) formatLayer!: DefenceObjectLayer;
  @BindView(Button) btnSearch!: Button;
  @BindView(Button) btnRecord!: Button;
  @BindView(Button) btnExchange!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnClick!: Button;
  @BindView(Button) btnOfficial!: Button;

  override onLoad(): void {
    super.onLoad();
    this.useFrame(this.bgCommon);
    this.formatLayer.setLayerStatus(false);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.PVP_UPDATE_INFO, this.refresh, this);
    events.on(EventConfig.PVP_GET_DAILY_REWARD, this.refresh, this);
    events.on(EventConfig.DEFENSE_OBJECT_INIT, this.showProtection, this);
    events.on(EventConfig.DEFENSE_FORAMT_DATA_UPDATE, this.showProtection, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.formatLayer.onShowView();
    this.refresh();
  }

  override onDestroy(): void {
    super.onDestroy();
    EffectManager.Instance.checkAndDelete(this.nodeEft);
  }

  override onClickHandler(button: Button): void {
    const views = ViewManager.Instance;
    if (button === this.btnSearch) this.confirmSearch();
    else if (button === this.btnRecord) void views.showView(ViewConfig.CAPTURE_RECORD);
    else if (button === this.btnOfficial) void views.showView(ViewConfig.CAPTURE_OFFICIAL, PvpPto.getPvpInfo()?.score);
    else if (button === this.btnTips) void views.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.PVP);
    else if (button === this.btnExchange) {
      void views.showView(ViewConfig.DEFENCE_FORMAT_EDITOR);
      PvpPto.defenseRed = false;
    } else {
      const { worldPosition: pos, height, scaleY } = button.node;
      void views.showView(ViewConfig.ITEM_COMMON_TIPS, {
        id: ItemId.zhangong,
        counts: Number(this.lblScore.text),
        pos,
        itemH: height * scaleY,
      });
    }
    playClick();
  }

  private refresh(): void {
    this.resIcon.loadSmallIcon(ItemId.zhangong);
    const info = PvpPto.getPvpInfo();
    this.btnOfficial.node.active = !!info;
    if (!info) return;
    this.lblScore.text = info.score;
    this.lblVictory.text = `今日战斗次数：${info.atkCnt}`;
    const boxes = new Map(info.drs.map((box) => [box.id, box]));
    this.nodeChests.full = Math.max(0, ...Object.keys(PvpPto.boxRewards).map(Number));
    this.nodeChests.show(info.atkCnt, [...boxes.keys()], (box, id) => box.getComponent(CaptureRewardBox)!.updateData(boxes.get(id)!));
    this.showCost();
    this.btnExchange.node.active = !Tools.openLock(UnLockConfig.CF);
    this.showProtection();
  }

  private showCost(): void {
    const cost = PvpPto.getCost();
    this.nodeCost.active = !!cost;
    if (!cost) return;
    this.iconCost.loadSmallIcon(cost[0]);
    this.lblCost.text = cost[1];
  }

  private showProtection(): void {
    const end = PvpPto.getPvpInfo()?.shieldEndTime ?? 0;
    const camp = this.formatLayer.getBuildingNode(BASECAMP_ID);
    if (!camp || end <= ServerClock.serverTime) {
      this.nodeTime.active = false;
      return EffectManager.Instance.checkAndDelete(this.nodeEft);
    }
    this.nodeEft.worldPosition = camp.worldPosition;
    if (!this.nodeTime.active) EffectManager.Instance.showEft("tx_ui_mianzhan_hd", 0, null, EffectType.ACTION, this.nodeEft);
    this.nodeTime.active = true;
    countDown(this.lblTime, end, { text: (left) => `免战时间：${TimeUtils.CD2StrNum(left)}`, onEnd: () => this.showProtection() });
  }

  private confirmSearch(): void {
    const info = PvpPto.getPvpInfo();
    if (!info) return;
    const goOn = (): void => confirmDailyLimit(() => this.search());
    if (ServerClock.serverTime >= info.shieldEndTime) goOn();
    else SureTipView.openSureTip({ text: "当前处于保护状态，搜索目标会清空剩余保护时间，是否继续", sureFun: goOn });
  }

  private search(): void {
    const cost = PvpPto.getCost();
    if (this.isValid && (!cost || ItemPto.checkItemEnough(...cost, false))) awaitAnswer(this.btnSearch, "rpc_client_sfight_loading");
    BattleManager.Instance.gotoPvPSiege();
  }
}
