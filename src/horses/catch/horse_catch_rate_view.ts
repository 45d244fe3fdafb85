import type { ViewEntry } from "#core/catalogues/view_config";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { OddsFace } from "#families/odds_face";
import { HorseDialog } from "../horse_dialog";
import { horseQualities, qualityRow } from "../horse_rules";

/** A quality's chance in the common and in the advanced refresh. */
@component("HorseCatchRateItem")
export class HorseCatchRateItem extends ListItem {
  updateData(quality: number): void {
    const { name, normalPickWeight, premiumPickWeight } = qualityRow(quality)!;
    this.getComponent(OddsFace)!.show({ quality, name, chances: [normalPickWeight, premiumPickWeight] });
  }
}

@component("HorseCatchRateView")
export class HorseCatchRateView extends HorseDialog {
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const qualities = horseQualities();
    this.list.onRender = (cell, i) => cell.getComponent(HorseCatchRateItem)!.updateData(qualities[i]!);
    this.list.count = qualities.length;
  }
}
