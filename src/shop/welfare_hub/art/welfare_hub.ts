import { image } from "#content/art/api";
import { poster, tones } from "../../art/poster";

export default image("ui/welfare/bg_welfare", poster(750, 1624, 900, tones.crimson));
