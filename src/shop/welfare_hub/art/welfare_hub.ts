import { image } from "#content/art/api";
import { behindWindow } from "#content/art/places/place";

export default image("ui/welfare/bg_welfare", behindWindow("market"));
