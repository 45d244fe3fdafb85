/** What the room's screens share. */
import { atlas } from "#content/art/api";
import { lacquerPlate } from "#content/art/kit";

export default [atlas("ui/social/atlas/social", { tab_chosen: lacquerPlate(72, 64, 12) })];
