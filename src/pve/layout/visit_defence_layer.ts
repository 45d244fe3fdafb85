import { component } from "#engine/scene/component";
import { VisitPto } from "#player/visit/visit_pto";
import { CityLayer } from "./city_layer";

/** The visited player's defence as it was when the view opened; nothing can be moved. */
@component("VisitDefenceLayer")
export class VisitDefenceLayer extends CityLayer {
  override start(): void {
    this.buildings = new Map(VisitPto.getBuildings().map((building) => [building.tmpId, building]));
    this.showLayout(VisitPto.getDefenceUnits(), VisitPto.getGenerals());
  }
}
