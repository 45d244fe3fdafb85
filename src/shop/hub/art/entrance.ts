import type { Picture } from "#content/art/api";
import type { LightName } from "#content/art/places/light";
import type { PlaceName } from "#content/art/places/place";
import { presenter, scenic, slogan } from "../../art/poster";

interface Entrance {
  where: PlaceName;
  who: string;
  item: string;
  title: string;
  line: string;
  light?: LightName;
}

/** A button of the purchase hub; its lower right stays free for a time. */
export const entrance = ({ where, who, item, title, line, light }: Entrance): Picture =>
  scenic(660, 170, where, {
    light,
    focus: 0.88,
    words: 410,
    front: presenter(who, item, 110, 170, false, false) + slogan(title, 410, 72, 60) + slogan(line, 410, 114, 30),
  });
