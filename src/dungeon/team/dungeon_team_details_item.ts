import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { GeneralInfoType } from "#generals/general_const";
import { BoxItem, BoxItemType } from "#growth/slots/box_item";
import type { PlayerViewInfo } from "#player/cards/view_pto";
import type { Seat } from "./seats";

/** A seat of the team details: a member with the generals of the lineup, or nobody. */
@component("DungeonTeamDetailsItem")
export class DungeonTeamDetailsItem extends ListItem {
  @BindView() nodeContent!: Node;
  @BindView(Label) lblEmpty!: Label;
  @BindView() imgLeader!: Node;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblForce!: Label;
  @BindView(Label) lblServe!: Label;
  @BindView(List) listHero!: List;

  data?: Seat;

  updateData(seat: Seat | undefined): void {
    this.data = seat;
    this.nodeContent.active = !!seat;
    this.lblEmpty.node.active = !seat;
    if (!seat) return;
    this.imgLeader.active = seat.isLeader;
    this.lblName.text = seat.name ?? "";
    this.lblForce.text = seat.force ? Tools.getNumberSimplify(seat.force) : "";
    this.lblServe.text = seat.serverName ? `【${seat.serverName}】` : "";
    this.showGenerals(seat);
  }

  /** Completes the seat from its member's card. */
  updateViewInfo({ vinfo, gis, pis }: PlayerViewInfo): void {
    const seat = this.data;
    if (!seat) return;
    seat.name ||= vinfo.name;
    seat.force ||= Tools.getInt64(vinfo.force);
    this.updateData(Object.assign(seat, { serverName: vinfo.serverName, heros: gis, attributes: pis }));
  }

  private showGenerals({ heros = [], attributes = [] }: Seat): void {
    const generals = heros.map((gen, i) => ({ gen, arrt: attributes[i] })).filter(({ gen }) => gen.gid && gen.gid !== "0");
    this.listHero.onRender = (cell, index) => cell.getComponent(BoxItem)!.updateData(generals[index]!.gen, BoxItemType.GEN);
    this.listHero.onSelect = (_cell, index) => {
      playClick();
      void ViewManager.Instance.showView(ViewConfig.GENERAL_DESC, { type: GeneralInfoType.WJ, ...generals[index] });
    };
    this.listHero.count = generals.length;
  }
}
