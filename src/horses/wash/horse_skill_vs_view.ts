import { playClick } from "#core/audio/click_sound";
import { GeneralQuality } from "#core/data/tool_const";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { coverUntilPassed } from "#net/await_answer";
import { WashChoice } from "../horse_const";
import { fitRows } from "../horse_lists";
import { HorsePto } from "../horse_pto";
import { inUidOrder } from "../horse_rules";
import type { HorsePassiveSkill } from "../schema";
import { showEffects } from "../widgets/horse_skill_item";

/** The effects that a horse has, without its empty slots. */
export const filledEffects = (hid: string): HorsePassiveSkill[] => HorsePto.getHorseItem(hid)?.passiveSkills.filter(({ id }) => id) ?? [];

/** The wash screen's second panel: the present effects beside those that were rolled. */
@component("HorseSkillVsView")
export class HorseSkillVsView extends BaseComponent {
  @BindView(List) listOld!: List;
  @BindView(List) listNew!: List;
  @BindView(Button) btnNo!: Button;
  @BindView(Button) btnSure!: Button;

  private hid = "";
  private present: HorsePassiveSkill[] = [];
  private rolled: HorsePassiveSkill[] = [];

  updateData(hid: string, washed: readonly HorsePassiveSkill[]): void {
    this.hid = hid;
    this.present = filledEffects(hid);
    this.rolled = inUidOrder(washed);
    showEffects(this.listOld, this.present);
    showEffects(this.listNew, this.rolled);
    fitRows(this.listOld);
    fitRows(this.listNew);
    this.listOld.node.parent!.height = Math.max(this.listOld.node.height, this.listNew.node.height);
  }

  override onClickHandler(button: Button): void {
    playClick();
    const { present, rolled } = this;
    if (button === this.btnNo) {
      const losesPeerless = rolled.some(
        ({ id, qua }, i) => qua === GeneralQuality.RED && (present[i]?.id !== id || present[i].qua !== qua),
      );
      this.decide(WashChoice.KEEP_OLD, losesPeerless && "本次洗炼出无双品质的效果，是否确认取消？");
    } else {
      const getsWorse = rolled.some(({ qua }, i) => (present[i]?.qua ?? 0) > qua);
      this.decide(WashChoice.KEEP_NEW, getsWorse && "原被动效果品质更高，是否确认保留新的洗炼结果？");
    }
  }

  private decide(choice: WashChoice, warning: string | false): void {
    const sureFun = (): void => {
      HorsePto.rpc_server_horse_wash_apply(this.hid, choice);
      // Until the horse has them, the former effects stand where the chosen ones are expected.
      coverUntilPassed();
      EventManager.Instance.emit(EventConfig.HORSE_SKILL_VS_UPDATE, 0);
    };
    if (warning) SureTipView.openSureTip({ text: warning, sureFun });
    else sureFun();
  }
}
