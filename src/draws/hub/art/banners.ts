/** A banner for each timed challenge: its land, and at the right those whom a player meets there. */
import { images } from "#content/art/api";
import { radial } from "#content/art/paint";
import type { PlaceName } from "#content/art/places/place";
import { size, standing } from "#generals/art/figure/figure";
import { everyone } from "#generals/art/generals";
import { poster } from "#shop/art/poster";

/** Down to the belt; the button hides the rest. */
const bust = (who: string, x: number, scale = 0.62): string =>
  `<g transform="translate(${x - (size.width / 2) * scale} ${8 - 30 * scale}) scale(${scale})">${standing(everyone[who]!).svg}</g>`;
const scene = (where: PlaceName, ...people: string[]) =>
  poster(
    690,
    274,
    274,
    where,
    `<circle cx="574" cy="110" r="130" fill="${radial(["#fff1c6", 0, 0.5], ["#fff1c6", 1, 0])}"/>${people.join("")}`,
  );

export default images("ui/limit_challenge", {
  pic_challenge_banner08: scene("redcliffs", bust("maogan", 574)),
  pic_challenge_banner09: scene("camp", bust("zhangliao", 628, 0.54), bust("zhaoyun", 524, 0.54)),
  pic_challenge_banner10: scene("desert", bust("taishici", 628, 0.54), bust("sunce", 524, 0.54)),
  pic_challenge_banner11: scene("mine", bust("zhugeliang", 574)),
});
