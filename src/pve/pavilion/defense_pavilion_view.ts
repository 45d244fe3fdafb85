import { Rank_Type } from "#arenas/rank/rank_type";
import { BattleType } from "#battle/battle_const";
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer, coverUntilPassed } from "#net/await_answer";
import { ViewPto } from "#player/cards/view_pto";
import { allowButton } from "../allow_button";
import { DefenceWarPto } from "./defence_war_pto";
import { PavilionAdditionItem } from "./pavilion_addition_item";
import { FightBtnStatus, FightBtnStatusLabel, MAX_PROP_COUNT } from "./pavilion_const";
import { PavilionLayerView } from "./pavilion_layer_view";

/** The tower defence: the wave before the pass, the additions held, and one button for whatever is due. */
@component("DefensePavilionView")
export class DefensePavilionView extends BaseView {
  @BindView(CommonPopupBg1) common!: CommonPopupBg1;
  @BindView() pnlContent!: Node;
  @BindView(PavilionLayerView) layerView!: PavilionLayerView;
  @BindView(Button) btnMenu!: Button;
  @BindView(Button) btnReward!: Button;
  @BindView(Button) btnRank!: Button;
  @BindView(Button) btnTipInfo!: Button;
  @BindView(Button) btnSetting!: Button;
  @BindView(List) listAddition!: List;
  @BindView() redDot!: Node;
  @BindView() openAct!: Node;

  private wave = 0;
  private chapter = 0;
  private status = FightBtnStatus.Fight;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DEFENSE_WAR_INFO, this.refresh, this);
    EventManager.Instance.on(EventConfig.DEFENSE_WAR_PROP_UPDATE, () => this.listAddition.refresh(), this);
    EventManager.Instance.on(EventConfig.DEFENCE_SETTING_UPDATE, this.showPresetMark, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const { common } = this;
    common.setTitle("守卫剑阁");
    common.setCustomBgImage("ui/defense_pavilion/bg_guard01");
    common.setContent(this.pnlContent);
    common.setCloseCallBack(this.closeView, this);
    common.changeBGCoverImg(false);
    common.changeTopLineCover(false);
    common.changeBottomLineCover(false);
    DefenceWarPto.rpc_server_defence_war_info();
    this.listAddition.onRender = (cell, index) => cell.getComponent(PavilionAdditionItem)!.showHeld(index, this.chapter);
    this.listAddition.count = MAX_PROP_COUNT;
    this.refresh();
    this.showPresetMark();
  }

  override onClickHandler(button: Button): void {
    playClick();
    const views = ViewManager.Instance;
    if (button === this.btnMenu) this.doWhatIsDue();
    else if (button === this.btnRank) void views.showView(ViewConfig.RANK, Rank_Type.DEFENSE_PAVILION);
    else if (button === this.btnTipInfo) void views.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.DEFENSE_PAVILION);
    else if (button === this.btnSetting) void views.showView(ViewConfig.PAVILION_SETTING);
    else {
      const passChapter = Math.floor((DefenceWarPto.getDefenseInfo()?.maxPassLayerId ?? 0) / DefenceWarPto.InfoMisc()!.chapterLayerNum);
      void views.showView(ViewConfig.PAVILION_FAST_REWARD_VIEW, { passChapter });
    }
  }

  private doWhatIsDue(): void {
    const { btnMenu, status } = this;
    if (status === FightBtnStatus.Fight) {
      awaitAnswer(btnMenu, "rpc_client_defence_war_fight");
      DefenceWarPto.rpc_server_defence_war_fight(DefenceWarPto.dayNo);
      coverUntilPassed();
    } else if (status === FightBtnStatus.FastFight) {
      awaitAnswer(btnMenu, "rpc_client_defence_war_fast_fight");
      DefenceWarPto.rpc_server_defence_war_fast_fight(DefenceWarPto.dayNo);
    } else if (status !== FightBtnStatus.SelProp) allowButton(btnMenu, false);
    else if (DefenceWarPto.enableSetting === 1) {
      awaitAnswer(btnMenu, "rpc_client_defence_war_select_prop");
      DefenceWarPto.rpc_server_defence_war_select_prop(0, DefenceWarPto.dayNo);
    } else {
      const leftSelctNum = DefenceWarPto.getDefenseInfo()!.selectPropCnt;
      void ViewManager.Instance.showView(ViewConfig.PAVILION_ADDITION_SEL_VIEW, { curChapter: this.chapter, leftSelctNum });
    }
  }

  private refresh(): void {
    const info = DefenceWarPto.getDefenseInfo();
    const wave = DefenceWarPto.curWave;
    const row = DefenceWarPto.InfoLayer(wave);
    if (!info || !row) return;
    if (wave !== this.wave) {
      this.wave = wave;
      this.layerView.setLayerInfo(wave, wave <= info.maxPassLayerId);
      ViewPto.getPlayerScInfo(row.robot_id, BattleType.PvEUnify, ({ gis, pis }) => {
        if (this.isValid && this.wave === wave) this.layerView.setLayerGenerals(gis, pis);
      });
      this.layerView.setLayerSoldier(row.soldierInfo.sid, row.soldierInfo.grade, row.soldierInfo.scnt);
    }
    if (row.cid !== this.chapter) {
      this.chapter = row.cid;
      this.listAddition.refresh();
    }
    this.showStatus(DefenceWarPto.fightStatus);
  }

  /** While its meaning stays, a button that waits for an answer goes on resting. */
  private showStatus(status: FightBtnStatus): void {
    if (status !== this.status) allowButton(this.btnMenu, status !== FightBtnStatus.PassAll);
    this.status = status;
    this.redDot.active = DefenceWarPto.isWaiting;
    this.btnMenu.node.getComponentInChildren(Label)!.text = FightBtnStatusLabel[status];
  }

  private showPresetMark(): void {
    this.openAct.active = DefenceWarPto.enableSetting === 1;
  }
}
