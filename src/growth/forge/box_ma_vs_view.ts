import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto, setType } from "#player/basic_pto";
import { GrowthDialog } from "../growth_dialog";
import type { MagicalRecord } from "../schema";
import { carriedId, forceOf, offeredBy } from "../weapons/carried";
import { MagicalPto } from "../weapons/magical_pto";
import { MagicBoxPto, OpenBoxState } from "./magic_box_pto";
import { ComparedCard } from "./compared_card";

/** Where cards and buttons stand when there are two. */
const BESIDE = 156;

/** A result beside what its slot holds. */
interface Comparison {
  index: number;
  fightType: number;
  kind: number;
  candidate: MagicalRecord;
  equipped: MagicalRecord | null;
  /** The candidate has just been forged; otherwise it is what that has replaced. */
  isNew: boolean;
  /** How much stronger the candidate is; 0 for an empty slot. */
  gain: number;
}

function firstComparison(): Comparison | undefined {
  const [result] = MagicBoxPto.mInfo.toSorted((a, b) => a.index - b.index);
  const forged = result && MagicalPto.getMagicalById(result.openId);
  const row = forged && MagicalPto.getMagicalTabel(forged.sbTmpId);
  if (!result || !row) return undefined;
  const { fightType, kind } = row;
  const equipped = MagicalPto.getMagicalById(carriedId(fightType, kind));
  const candidate = offeredBy(result);
  if (!candidate) return undefined;
  return {
    index: result.index,
    fightType,
    kind,
    candidate,
    equipped,
    isNew: candidate === forged,
    gain: equipped ? forceOf(candidate) - forceOf(equipped) : 0,
  };
}

/** Lets the player put to use or sell what has been forged, one result after the other. */
@component("BoxMaVsView")
export class BoxMaVsView extends GrowthDialog {
  @BindView() panel!: Node;
  @BindView(ComparedCard) left!: ComparedCard;
  @BindView(ComparedCard) right!: ComparedCard;
  @BindView() newMark!: Node;
  @BindView() nodeForce!: Node;
  @BindView(Label) lblForce!: Label;
  @BindView(Button) btnChange!: Button;
  @BindView(Label) lblChange!: Label;
  @BindView(Button) btnOut!: Button;
  @BindView(Button) btnTick!: Button;
  @BindView() tick!: Node;

  private shown?: Comparison;
  /** The answer to a swap has come, and the slot holds what it held. */
  private awaitsSlot = false;
  /** The slot that has changed during this showing. */
  private swapped?: Comparison;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.BOX_CHANGE, this.afterSwap, this);
    EventManager.Instance.on(EventConfig.BOX_UPDATE, this.next, this);
    EventManager.Instance.on(EventConfig.MAGICAL_UPDATE, this.onSlots, this);
    EventManager.Instance.on(EventConfig.GAME_NETWORK_DISCONN, this.closeView, this);
  }

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // The finger may still be leaving a battle.
    this.btnOut.awaitPause();
    this.panel.active = true;
    this.tick.active = BasicPto.isTick;
    // The result may have gone while the window was loading.
    if (!this.fill()) this.scheduleOnce(() => this.next());
  }

  override onDisable(): void {
    super.onDisable();
    const { swapped } = this;
    this.swapped = this.shown = undefined;
    this.awaitsSlot = false;
    if (swapped) EventManager.Instance.emit(EventConfig.BOX_EQUIP_CHANGE, swapped.fightType, swapped.kind);
  }

  private next(): void {
    const before = this.shown?.candidate;
    if (!this.fill()) this.closeView();
    // The same buttons would now put back what was replaced, or sell the next one unseen.
    else if (this.shown?.candidate.sbid !== before?.sbid) tapGuard.targetChanged();
    // It is still the former one, whose sale was refused.
    else if (this.shown?.isNew === false) this.btnChange.awaitPause();
  }

  private fill(): Comparison | undefined {
    this.shown = firstComparison();
    if (!this.shown) return undefined;
    const { candidate, equipped, isNew, gain } = this.shown;
    this.left.node.active = this.btnOut.node.active = !!equipped;
    this.right.node.x = this.btnChange.node.x = equipped ? BESIDE : 0;
    if (equipped) this.left.show(equipped);
    this.right.show(candidate, equipped);
    this.newMark.active = isNew;
    this.lblChange.text = equipped ? "替 换" : "装 备";
    const power = equipped ? gain : forceOf(candidate);
    this.nodeForce.active = power !== 0;
    this.lblForce.text = `${power > 0 ? "+" : "-"}${Tools.getNumberSimplify(Math.abs(power))}`;
    this.lblForce.color = power > 0 ? "#19980B" : "#e54121";
    return this.shown;
  }

  private afterSwap(): void {
    const before = this.shown;
    if (!before) return;
    // Either it was refused, and nothing must be sold, or the server tells only next what the slot holds.
    const isTaken = carriedId(before.fightType, before.kind) === before.candidate.sbid;
    this.awaitsSlot = !isTaken && MagicBoxPto.mInfo.length > 0;
    if (this.awaitsSlot) return;
    this.swapped = before;
    this.next();
    if (this.tick.active && this.shown?.index === before.index) this.sell(this.shown);
    // The finger may still be tapping for what has just been put to use, and would put the former one back.
    if (this.shown?.isNew === false && !this.isDecided) this.btnChange.awaitPause();
  }

  private onSlots(): void {
    if (this.awaitsSlot) this.afterSwap();
    else if (this.shown && !this.isDecided) this.next();
  }

  /** What is to become of the weapon on offer is on its way to the server. */
  private get isDecided(): boolean {
    return MagicBoxPto.state === OpenBoxState.SELL || MagicBoxPto.state === OpenBoxState.CHANGE;
  }

  override onClickHandler(button: Button): void {
    if (button === this.btnTick) {
      this.tick.active = !this.tick.active;
      BasicPto.setUp(setType.VS_TICK, `${this.tick.active}`);
      return playClick();
    }
    if (!this.shown || this.isDecided) return;
    if (button === this.btnOut) return this.sell(this.shown);
    this.awaitsSlot = false;
    awaitAnswer(button, "rpc_client_mbox_info");
    MagicBoxPto.changeItem(this.shown.index);
    AudioManager.ins.playSound(AudioConfig.BTN_EQUIP);
  }

  private sell({ index, gain }: Comparison): void {
    if (gain <= 0) {
      awaitAnswer(this.btnOut, "rpc_client_mbox_info");
      return MagicBoxPto.sellBox([index]);
    }
    this.panel.active = false;
    SureTipView.openSureTip({
      text: "当前出售的神兵战力较高，是否确定出售？",
      sureFun: () => {
        if (this.shown?.index === index) MagicBoxPto.sellBox([index]);
      },
      closeFun: () => {
        if (this.isValid) this.panel.active = true;
      },
    });
  }
}
