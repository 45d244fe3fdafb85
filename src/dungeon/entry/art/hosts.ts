/*
 * Draws a street 606 wide with eight banners in front, four from x 40 and four mirrored up to x
 * 566, cycling through cloths and three heights.
 */
import { image } from "#content/art/api";
import { many } from "#content/art/placing";
import { banner } from "#content/art/scenery";
import { scenic } from "#shop/art/poster";

const CLOTHS = ["#a8351f", "#3f6fb6", "#3f7a68", "#7a4a9a"];

/** The banners of all hosts before one palace. */
export default image(
  "ui/dungeon/bg_hosts",
  scenic(606, 190, "street", {
    focus: 0.5,
    front: many(8, (i) =>
      banner(i < 4 ? 40 + i * 44 : 434 + (i - 4) * 44, 186, 118 + (i % 3) * 16, CLOTHS[i % 4]!, "#2a1210", i < 4 ? 1 : -1),
    ),
  }),
);
