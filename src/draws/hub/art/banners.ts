/** A banner for each timed challenge: its land, and its emblem at the right. */
import { tent } from "#battle/objects/art/kit/props";
import { images } from "#content/art/api";
import { banner, gate, pagoda } from "#content/art/scenery";
import { emblem, poster, type Tones, tones } from "#shop/art/poster";

const scene = (colors: Tones, ground: string, symbol: string) => poster(690, 274, 250, colors, ground + emblem(symbol, 574, 96, 124));
const flag = (x: number, cloth: string, wind = 1): string => banner(x, 268, 116, cloth, "#2a1408", wind);

export default images("ui/limit_challenge", {
  pic_challenge_banner08: scene(tones.crimson, tent(410, 258, 1.3, "#8c2f24"), "barbarian"),
  pic_challenge_banner09: scene(tones.night, gate(410, 268, 150, "#171c36"), "crossed-swords"),
  pic_challenge_banner10: scene(tones.dusk, flag(392, "#3f6fb6", -1) + flag(412, "#c8351f"), "swords-emblem"),
  pic_challenge_banner11: scene(tones.violet, pagoda(420, 268, 84, 4, "#28142e"), "open-treasure-chest"),
});
