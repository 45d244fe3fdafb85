import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { ViewManager } from "#core/views/view_manager";
import type { Button } from "#engine/input/button";
import { Label } from "#engine/text/label";
import { ResItem } from "#items/icons/res_item";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer, coverUntilPassed } from "#net/await_answer";
import { ManeuverPto } from "./maneuver_pto";

/** Lets a counter show the tickets and their cap, for as long as its view is enabled. */
export function countTickets(view: BaseView, res: ResItem): void {
  const { itemId } = ManeuverPto.misc;
  const show = (): void => res.setResType(itemId, ManeuverPto.getChallengeMax());
  res.bindCallBack(() => void ViewManager.Instance.showView(ViewConfig.GAIN_VIEW, itemId));
  EventManager.Instance.on(EventConfig.MONTH_CARD_UPDATE, show, view);
  show();
}

/** Spends a ticket on an opponent of the list, or with a report's id on its other side. */
export function startDrill(button: Button, uid: number, repId?: number): void {
  if (!ItemPto.checkItemEnough(ManeuverPto.misc.itemId, 1)) return;
  awaitAnswer(button, "rpc_client_maneuver_start_fight");
  ManeuverPto.rpc_server_maneuver_start_fight(uid, repId === undefined ? 0 : 1, repId ?? 0);
  coverUntilPassed();
}

/** Draws a cost's icon, and its label in red while the player lacks it. */
export function showCost({ iconCost, lblCost }: { iconCost: SpriteExtends; lblCost: Label }, { id, amount }: RewardEntry): void {
  iconCost.loadSmallIcon(id);
  lblCost.color = ItemPto.getItemCounts(id) < amount ? "#AD3825" : "#5A4C31";
}
