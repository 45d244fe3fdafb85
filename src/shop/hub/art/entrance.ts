import type { Picture } from "#content/art/api";
import { presenter, poster, slogan, type Tones } from "../../art/poster";

/** A button of the purchase hub; its lower right stays free for a time. */
export const entrance = (colors: Tones, who: string, symbol: string, title: string, line: string): Picture =>
  poster(660, 170, 210, colors, presenter(who, symbol, 110, 170) + slogan(title, 410, 72, 60) + slogan(line, 410, 114, 30));
