/*
 * Fills the activity atlas with two tab images, drawn by one helper with its flag off and on.
 */
import { atlas } from "#content/art/api";
import { tab } from "#content/art/kit";

export default atlas("ui/activity/atlas/activity", { btn_value_tab01: tab(false), btn_value_tab02: tab(true) });
