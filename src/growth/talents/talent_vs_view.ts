import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { getInt64, getNumberSimplify } from "#core/text/number_text";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { setType } from "#player/player_settings";
import { TalentDrawResult } from "./schema";
import type { TalentRow } from "./tables/talents";
import { TalentItem } from "./talent_item";
import { showTalentLines } from "./talent_labal_item";
import { showTalentName } from "./talent_look";
import { OpenTalentState, TalentPto } from "./talent_pto";

/** A new talent beside the one in its slot; works through the waiting results and closes after the last. */
@component("TalentVsView")
export class TalentVsView extends BaseView {
  @BindView() selfNode!: Node;
  @BindView() otherNode!: Node;
  @BindView(TalentItem) selfItem!: TalentItem;
  @BindView(TalentItem) otherItem!: TalentItem;
  @BindView(Label) boxName0!: Label;
  @BindView(Label) boxName1!: Label;
  @BindView() attList0!: Node;
  @BindView() attList1!: Node;
  @BindView() new!: Node;
  @BindView(Label) addLabel!: Label;
  @BindView() forceLabel!: Node;
  @BindView(Button) btnChange!: Button;
  @BindView(Label) changeLabel!: Label;
  @BindView(Button) btnOut!: Button;
  @BindView(Button) btnTick!: Button;
  @BindView() tick!: Node;

  private result?: TalentDrawResult;
  private row?: TalentRow;
  private worn = 0;
  private offered = 0;
  /** The power that the offered talent has more than the worn one. */
  private gain = 0;
  private changed = false;
  /** The answer to a swap has come, and the slot holds what it held. */
  private awaitsSlot = false;

  /** It follows the answers also while it hides behind its question. */
  override onLoad(): void {
    super.onLoad();
    EventManager.Instance.on(EventConfig.TALENT_CHANGE, this.afterSwap, this);
    EventManager.Instance.on(EventConfig.TALENT_ITEM_SHOW, this.afterSale, this);
    EventManager.Instance.on(EventConfig.TALENT_UPDATE, this.onSlots, this);
  }

  override onDisable(): void {
    if (this.viewInfo) EventManager.Instance.emit(EventConfig.ON_VIEW_CLOSE, this.viewInfo, this.node.name);
  }

  override onDestroy(): void {
    super.onDestroy();
    EventManager.Instance.removeAll(this);
  }

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.tick.active = BasicPto.isTalentTick;
    setDot(RedDotConfig.TALENT_RED, false);
    this.showNext();
  }

  override closeView(): void {
    this.result = undefined;
    super.closeView();
    if (this.changed && this.row) EventManager.Instance.emit(EventConfig.TALENT_EQUIP_CHANGE, this.row.fightType, this.row.index);
  }

  private showNext(): void {
    this.changed = this.awaitsSlot = false;
    this.refresh();
  }

  /** The same buttons may now put back or sell what the last tap has put on. */
  private refresh(): void {
    const before = this.offered;
    const result = TalentPto.retInfo.toSorted((a, b) => a.index - b.index).find(({ openId }) => TalentPto.getTalentInfo(openId));
    this.result = result;
    this.row = result && TalentPto.getTalentTable(TalentPto.getTalentInfo(result.openId)!.tfTmpId);
    this.worn = (this.row && TalentPto.getEquipTalents(this.row.fightType)[this.row.index - 1]) || 0;
    this.offered = result ? result.swapId || result.openId : 0;
    this.gain = result && this.worn ? getInt64(result.swapForce) - getInt64(result.fmtForce) : 0;

    const { worn, offered } = this;
    if (offered !== before) tapGuard.targetChanged();
    // It is still the former one, whose sale was refused.
    else if (result?.swapId) this.btnChange.awaitPause();
    this.selfNode.active = this.btnOut.node.active = !!worn;
    this.otherNode.active = !!result;
    this.otherNode.x = worn ? -this.selfNode.x : 0;
    this.btnChange.node.x = worn ? -this.btnOut.node.x : 0;
    this.new.active = !result?.swapId;
    this.changeLabel.text = worn ? "替 换" : "装 备";
    this.showGain(worn || !result ? this.gain : getInt64(result.fmtForce));
    this.selfItem.updateData(worn, false, true);
    this.otherItem.updateData(offered, false, true);
    showTalentName(this.boxName0, worn, true);
    showTalentName(this.boxName1, offered, true);
    showTalentLines(this.attList0, worn);
    showTalentLines(this.attList1, offered, worn);
  }

  private showGain(gain: number): void {
    this.addLabel.node.active = this.forceLabel.active = gain !== 0;
    this.addLabel.text = `${gain > 0 ? "+" : ""}${getNumberSimplify(gain)}`;
    this.addLabel.color = gain > 0 ? "#19980B" : "#e54121";
  }

  private afterSwap(): void {
    const { row, offered, gain } = this;
    if (!this.result || !row) return;
    if (!TalentPto.getDrawTalentId()) return this.closeView();
    // Either it was refused, and nothing must be sold, or the server tells only next what the slot holds.
    this.changed = TalentPto.getEquipTalents(row.fightType)[row.index - 1] === offered;
    this.awaitsSlot = !this.changed;
    if (this.awaitsSlot) return;
    if (!this.worn) this.showNext();
    else {
      this.refresh();
      if (this.tick.active) this.sell(gain <= 0 && this.gain > 0);
    }
    // The finger may still be tapping for what has just been put on, and would put the former one back.
    if (this.result?.swapId && !this.isDecided) this.btnChange.awaitPause();
  }

  private onSlots(): void {
    if (this.awaitsSlot) this.afterSwap();
    else if (this.result && !this.isDecided) {
      this.refresh();
      // A very late sale: the talent has gone before the results.
      if (!this.result) this.closeView();
    }
  }

  /** What is to become of the talent on offer is on its way to the server. */
  private get isDecided(): boolean {
    return TalentPto.state === OpenTalentState.SELL || TalentPto.state === OpenTalentState.CHANGE;
  }

  private afterSale(reason?: "sell" | "late"): void {
    if (!reason || !this.result) return;
    if (TalentPto.getDrawTalentId()) this.showNext();
    else this.closeView();
  }

  private sell(ask: boolean): void {
    if (!this.result) return this.closeView();
    const { index } = this.result;
    if (!ask) {
      awaitAnswer(this.btnOut, "rpc_client_talent_draw_info");
      return TalentPto.sellTalent([index]);
    }
    this.node.active = false;
    SureTipView.openSureTip({
      text: "当前出售的天赋战力较高，是否确定出售？",
      sureFun: () => TalentPto.sellTalent([index]),
      closeFun: () => void (this.isValid && (this.node.active = true)),
    });
  }

  private equip(): void {
    if (!this.result) return this.closeView();
    this.awaitsSlot = false;
    awaitAnswer(this.btnChange, "rpc_client_talent_draw_info");
    this.changed = true;
    TalentPto.changeTalent(this.result);
    AudioManager.ins.playSound(AudioConfig.BTN_EQUIP);
  }

  override onClickHandler(button: Button): void {
    if (button === this.btnTick) {
      this.tick.active = !this.tick.active;
      BasicPto.setUp(setType.TALENT_VS_TICK, `${this.tick.active}`);
    } else if (this.isDecided) return;
    else if (button === this.btnChange) return this.equip();
    else this.sell(this.gain > 0);
    playClick();
  }
}
