import { component } from "#engine/scene/component";
import { ListItem } from "./list_item";

/** A cell that only shows its layout. */
@component("MountItem")
export class MountItem extends ListItem {
  /** There is nothing to fill in. */
  updateData(_data?: unknown): void {}
}
