/*
 * Draws the banner of the merit dialog and the two backgrounds of its tiers, whose names
 * LevelExpUpItem loads: 02 for the first or a reached tier, 03 for one still ahead.
 */
import { images } from "#content/art/api";
import { rect } from "#content/art/kit";
import { picture } from "#content/art/paint";
import { poster, presenter, slogan } from "#shop/art/poster";

const row = (fill: string, edge: string) =>
  picture(510, 126, rect({ x: 2, y: 2, w: 506, h: 122, r: 10 }, `fill="${fill}" stroke="${edge}" stroke-width="3"`));

export default images("ui/min_act", {
  bg_cgyx_01: poster(
    606,
    220,
    230,
    "palace",
    presenter("sunquan", "传国玉玺", 490, 220) + slogan("受命于天", 200, 104, 72) + slogan("既寿永昌", 200, 174, 46),
  ),
  bg_cgyx_02: row("#fff3cf", "#d98f22"),
  bg_cgyx_03: row("#e6d8b8", "#b49c70"),
});
