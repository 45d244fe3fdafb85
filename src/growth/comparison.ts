import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { Tools } from "#core/data/tools";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { componentClass } from "#engine/scene/component";
import { MagicBoxPto, OpenBoxState } from "./magic_box_pto";
import { MagicalPto } from "./weapons/magical_pto";

const hasScreen = (): boolean => !!componentClass(ViewConfig.BOX_VS.tsScript);

/** Opens the comparison of what was forged with what is in use, unless that screen doesn't exist: then the result waits. */
export function offerComparison(): void {
  if (hasScreen()) void ViewManager.Instance.showView(ViewConfig.BOX_VS);
}

/** The player wants to decide on what was forged. Without that screen the stronger weapon is used and the other one sold. */
export function openComparison(): void {
  if (hasScreen()) return offerComparison();
  const result = MagicBoxPto.getBoxId();
  const forged = result && MagicalPto.getMagicalById(result.openId);
  const row = forged && MagicalPto.getMagicalTabel(forged.sbTmpId);
  if (!row || MagicBoxPto.state === OpenBoxState.SELL || MagicBoxPto.state === OpenBoxState.CHANGE) return;
  const { fightType, kind, name } = row;
  const used = [MagicalPto.atkSbs, MagicalPto.defSbs, MagicalPto.decSbs][kind - 1]![fightType - 1]!;
  const power = (id: string): number => Tools.getInt64(MagicalPto.getMagicalById(id)?.force ?? [0, 0]);
  const gain = power(result.openId) - power(used);
  // A result that is in use has been taken before; what it replaced is left to sell.
  if (used === result.openId || gain <= 0) return MagicBoxPto.sellBox([result.index]);
  MagicBoxPto.changeItem(result.index);
  TipsManager.Instance.showTips(`已换上${name}，战力+${Tools.getNumberSimplify(gain)}`);
  EventManager.Instance.emit(EventConfig.BOX_EQUIP_CHANGE, fightType, kind);
}
