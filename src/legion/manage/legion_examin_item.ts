import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";

/** One of the choices between two arrows: a legion's rule for joining, or the quality of horses to be released. */
@component("LegionExaminItem")
export class LegionExaminItem extends ListItem {
  @BindView(Label) lblName!: Label;

  updateData({ name }: { name: string }): void {
    this.lblName.text = name;
  }
}
