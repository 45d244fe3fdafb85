import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { GeneralPto } from "#generals/general_pto";
import { LegionPto } from "#legion/legion_pto";
import { LegionBossPto } from "../legion_boss_pto";

/** A dialog of the boss; it closes when a day begins on which the boss rests, and when the player leaves the legion. */
export class BossDialog extends FramedView {
  override onEnable(): void {
    EventManager.Instance.on(EventConfig.CROSS_DAY, () => LegionBossPto.isOpen || this.closeView(), this);
    EventManager.Instance.on(EventConfig.LEGION_STATUS_UPDATE, () => LegionPto.inLegion() || this.closeView(), this);
  }
}

/** What so many layers of cheers give: "攻血提升15%". */
export function cheerText(layers: number): string {
  const [buff, perLayer] = Object.entries(LegionBossPto.legionBossMisc.cheerBuff)[0]!;
  return GeneralPto.getBuffDescTabel(buff)?.desc.replace("%s", `${(perLayer * layers) / 100}`) ?? "";
}
