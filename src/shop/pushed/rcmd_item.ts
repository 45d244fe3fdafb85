import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";

/** The dot of one pushed gift; the list marks the one that shows. */
@component("RcmdItem")
export class RcmdItem extends ListItem {}
