/** A banner for each timed challenge: its land, and at the right those whom a player meets there. */
import { tent } from "#battle/objects/art/kit/props";
import { images } from "#content/art/api";
import { radial } from "#content/art/paint";
import { banner, gate, pagoda } from "#content/art/scenery";
import { size, standing } from "#generals/art/figure/figure";
import { everyone } from "#generals/art/generals";
import { poster, type Tones, tones } from "#shop/art/poster";

/** Down to the belt; the button hides the rest. */
const bust = (who: string, x: number, scale = 0.62): string =>
  `<g transform="translate(${x - (size.width / 2) * scale} ${8 - 30 * scale}) scale(${scale})">${standing(everyone[who]!).svg}</g>`;
const scene = (colors: Tones, ground: string, ...people: string[]) =>
  poster(
    690,
    274,
    250,
    colors,
    `${ground}<circle cx="574" cy="110" r="130" fill="${radial(["#fff1c6", 0, 0.7], ["#fff1c6", 1, 0])}"/>${people.join("")}`,
  );
const flag = (x: number, cloth: string, wind = 1): string => banner(x, 268, 116, cloth, "#2a1408", wind);

export default images("ui/limit_challenge", {
  pic_challenge_banner08: scene(tones.crimson, tent(410, 258, 1.3, "#8c2f24"), bust("maogan", 574)),
  pic_challenge_banner09: scene(tones.night, gate(410, 268, 150, "#171c36"), bust("zhangliao", 628, 0.54), bust("zhaoyun", 524, 0.54)),
  pic_challenge_banner10: scene(
    tones.dusk,
    flag(392, "#3f6fb6", -1) + flag(412, "#c8351f"),
    bust("taishici", 628, 0.54),
    bust("sunce", 524, 0.54),
  ),
  pic_challenge_banner11: scene(tones.violet, pagoda(420, 268, 84, 4, "#28142e"), bust("zhugeliang", 574)),
});
