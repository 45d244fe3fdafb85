import { image } from "#content/art/api";
import { many } from "#content/art/placing";
import { banner, gate } from "#content/art/scenery";
import { poster, tones } from "#shop/art/poster";

const CLOTHS = ["#a8351f", "#3f6fb6", "#3f7a68", "#7a4a9a"];

/** The banners of all hosts before one gate. */
export default image(
  "ui/dungeon/bg_hosts",
  poster(
    606,
    190,
    180,
    tones.dusk,
    gate(303, 176, 210, "#6a3527") +
      `<path d="M0 176Q303 160 606 176V190H0Z" fill="#3a1a10"/>` +
      many(8, (i) => banner(i < 4 ? 40 + i * 44 : 434 + (i - 4) * 44, 186, 118 + (i % 3) * 16, CLOTHS[i % 4]!, "#2a1210", i < 4 ? 1 : -1)),
  ),
);
