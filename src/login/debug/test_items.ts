import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";

/** A plain row for trying out lists: a text. */
@component("TestItem")
export class TestItem extends ListItem {
  @BindView(Label) lblDesc!: Label;

  updateData(record: { str: string }): void {
    this.lblDesc.text = record.str;
  }
}

/** The same with the row's number. */
@component("TestItem1")
export class TestItem1 extends ListItem {
  @BindView(Label) lblDesc!: Label;

  updateData(index: number): void {
    this.lblDesc.text = index;
  }
}
