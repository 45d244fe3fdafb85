/** Whole-screen pictures. They are 1624 high; what matters lies in the middle 1340. */
import { image } from "#content/art/api";
import { picture, vertical } from "#content/art/paint";
import { place } from "#content/art/places/place";

const whole = { width: 750, height: 1624 };

/** Where friends meet. */
const orchard = picture(750, 1624, place("orchard", { ...whole, horizon: 0.45, size: 2.2 }));

/** A sleeping camp: full-screen windows and whatever needs calm behind it. */
const night = picture(
  750,
  1624,
  place("camp", { ...whole, horizon: 0.24, size: 1.8, light: "night" }) +
    `<rect width="750" height="1624" fill="${vertical(["#190c0a", 0, 0.5], ["#190c0a", 0.24, 0.45], ["#190c0a", 0.4, 0.9], "#190c0a")}"/>`,
);

export default [image("main_scene/ui/bg_sky", orchard), image("main_scene/ui/bg_dark", night)];
