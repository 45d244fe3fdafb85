/** Moving figures: one for each class of each camp, cut from the same parts as the standing pictures. */
import { atlas } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { skeleton } from "#content/data";
import type { Key } from "#engine/motion/keyframes";
import type { PartData, PartKeys } from "#engine/motion/skeleton_data";
import { moving } from "../tables/roster/moving";
import { cut } from "./figure/cut";
import { layers, parts } from "./figure/figure";
import { everyone } from "./generals";

const soles = 536;

/** The joint that each picture turns on, in the figure's own space (y grows downwards). */
const joints = {
  cape: [0, 214],
  mane: [0, 198],
  hips: [0, soles],
  body: [0, 330],
  left: [-56, 226],
  right: [56, 226],
  head: [0, 198],
} as const;
type Cut = keyof typeof joints;

const seconds = 2.4;
/** There and back once in a cycle; a delay lets parts follow the body. */
const wave = (size: number, delay = 0, rest = 0): Key[] =>
  Array.from({ length: 13 }, (_, i) => [
    (i * seconds) / 12,
    Number((rest + size * Math.sin((i / 12 - delay / seconds) * 2 * Math.PI)).toFixed(3)),
  ]);

const stand: Record<string, PartKeys> = {
  chest: { y: wave(2.2, 0, -2.2) },
  body: { sy: wave(0.006, 0, 0.994) },
  head: { angle: wave(1.1, 0.3) },
  mane: { angle: wave(1.5, 0.45) },
  left: { angle: wave(1.6, 0.35) },
  right: { angle: wave(-1.2, 0.35) },
  cape: { angle: wave(1.5, 0.5), sx: wave(0.02, 0.5, 1) },
};

function figure(key: string) {
  const look = everyone[key]!;
  const drawn = parts(look);
  const names = layers(look).filter((name) => drawn[name]);
  const frames: Record<string, Picture> = {};
  const hung: PartData[] = [{ name: "chest", x: 0, y: 0 }];
  for (const name of names) {
    const [jx, jy] = joints[name];
    const { frame, ...anchor } = cut(drawn[name], joints[name]);
    frames[name] = frame;
    hung.push({
      name,
      frame: name,
      parent: name === "hips" ? undefined : "chest",
      x: jx,
      y: soles - jy,
      ...anchor,
    });
  }
  const path = `char/generalSpine/${key}`;
  return [
    atlas(`${path}/parts`, frames, { figure: true }),
    skeleton(`${path}/${key}`, {
      atlas: { $asset: `atlas:${path}/parts` },
      parts: hung,
      animations: {
        stand: {
          duration: seconds,
          parts: Object.fromEntries(Object.entries(stand).filter(([name]) => name === "chest" || names.includes(name as Cut))),
        },
      },
    }),
  ];
}

export default moving.flatMap(figure);
