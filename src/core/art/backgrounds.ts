/** Whole-screen pictures. They are 1624 high; what matters lies in the middle 1340. */
import { image } from "#content/art/api";
import { picture, vertical } from "#content/art/paint";
import { lights, sceneIn } from "#content/art/places/light";
import { place } from "#content/art/places/place";
import { lotus, reeds } from "#content/art/places/plants";
import { at, many, scatter } from "#content/art/placing";

const whole = { width: 750, height: 1624 };

/** The brook and its banks at the foot of the orchard, where windows leave them in sight. */
function banks(): string {
  const near = sceneIn(lights.spring).plane(0);
  /** How far down, from 0 at the trees to 1 at the lower edge; the brook widens on the way. */
  const spread = (i: number, seed: number): { far: number; y: number } => {
    const far = 0.12 + 0.88 * scatter(i, seed);
    return { far, y: 960 + far * 664 };
  };
  const [left, right] = [(far: number) => 250 - far * 244, (far: number) => 528 + far * 206];
  const grass = (i: number, x: number, { far, y }: { far: number; y: number }): string =>
    at(x, y, 0.8 + far * 1.3, reeds(near, i % 3 ? "#6f9a4c" : "#567f42", 24, i, i % 4 ? "" : "#f6a8b8"));
  return [
    `<path d="M0 761H384Q305 787 243 968L6 1624H0ZM750 770H529Q520 814 529 968L734 1624H750Z" fill="${vertical(["#86ac5c", 0.01, 0], ["#83aa5a", 0.1, 1], "#3f6a3c")}"/>`,
    `<path d="M243 967L6 1624H734L529 967Z" fill="${vertical("#7cc0cc", "#3f8898")}"/>`,
    many(46, (i) => {
      const { far, y } = spread(i, 1);
      const width = 16 + far * 44;
      const x = left(far) + 20 + scatter(i, 2) * (right(far) - left(far) - 40 - width);
      return `<path d="M${x.toFixed()} ${y.toFixed()}q${(width / 2).toFixed()} ${(3 + far * 5).toFixed()} ${width.toFixed()} 0" stroke="#e8fbff" stroke-width="${(1.5 + far * 2).toFixed(1)}" stroke-opacity=".5" fill="none" stroke-linecap="round"/>`;
    }),
    many(7, (i) => at([150, 560, 226, 486, 96, 624, 330][i]!, [1500, 1420, 1330, 1230, 1600, 1560, 1580][i]!, 1.5, lotus(near, i))),
    many(34, (i) => {
      const { far, y } = spread(i, 3);
      return `<ellipse cx="${(left(far) + scatter(i, 4) * (right(far) - left(far))).toFixed()}" cy="${y.toFixed()}" rx="${(3 + far * 4).toFixed(1)}" ry="${(1.5 + far * 2).toFixed(1)}" fill="${i % 3 ? "#f6a8b8" : "#fff2f4"}"/>`;
    }),
    many(44, (i) => {
      // The nearest come last.
      const far = 0.02 + (i / 44) * 0.98;
      const side = i % 2 ? left(far) - scatter(i, 5) ** 2 * 200 * (1 - far) : right(far) + scatter(i, 5) ** 2 * 200 * (1 - far);
      return grass(i, side, { far, y: 966 + far * 664 });
    }),
  ].join("");
}

/** Where friends meet. */
const orchard = picture(750, 1624, place("orchard", { ...whole, horizon: 0.42, size: 2.2 }) + banks());

/** A sleeping camp: full-screen windows and whatever needs calm behind it. */
const night = picture(
  750,
  1624,
  place("camp", { ...whole, horizon: 0.24, size: 1.8, light: "night" }) +
    `<rect width="750" height="1624" fill="${vertical(["#190c0a", 0, 0.5], ["#190c0a", 0.24, 0.45], ["#190c0a", 0.4, 0.9], "#190c0a")}"/>`,
);

export default [image("main_scene/ui/bg_sky", orchard), image("main_scene/ui/bg_dark", night)];
