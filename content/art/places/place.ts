/** Paints a place of the period into any frame: `place("river", { width: 600, height: 150 })`. gallery.ts shows them all. */
import type { Picture } from "../api";
import { picture, vertical } from "../paint";
import { weather } from "./land";
import { type Light, type LightName, lights, n, sceneIn } from "./light";
import { country } from "./scenes/country";
import { heights } from "./scenes/heights";
import { towns } from "./scenes/towns";
import { waters } from "./scenes/waters";

export const places = { ...towns, ...country, ...heights, ...waters };
export type PlaceName = keyof typeof places;

interface Frame {
  width: number;
  height: number;
  /** Where its middle stands and its ground begins, as shares of the frame. */
  focus?: number;
  horizon?: number;
  /** 1 suits a banner 170 high. */
  size?: number;
  /** Another hour or weather than its own. */
  light?: LightName | undefined;
  /** Without sun or moon, because a picture before it has its own. */
  dim?: boolean;
  /**
   * Without people and what they have set up, because what stands before them would leave only scraps. Only what a place
   * paints as `life` goes.
   */
  bare?: boolean;
}

export const lightOf = (name: PlaceName, light: LightName = places[name].light): Light => lights[light];

export function place(
  name: PlaceName,
  { width, height, focus = 0.5, horizon = 0.68, size = height / 170, light, dim, bare }: Frame,
): string {
  const air = lightOf(name, light);
  const ground = height * horizon;
  const [top, foot] = [Math.floor(-ground / size), Math.ceil((height - ground) / size)];
  const scene = sceneIn(air, top, (width * (1 - focus)) / size);
  if (dim) scene.orb = () => "";
  if (bare) scene.life = () => "";
  return (
    `<rect width="${width}" height="${height}" fill="${air.air}"/><rect width="${width}" height="${n(ground + 1)}" fill="${vertical(...air.sky)}"/>` +
    `<g transform="translate(${n(width * focus)} ${n(ground)}) scale(${size.toFixed(3)})">${places[name].paint(scene)}${air.fall ? weather[air.fall](top, foot) : ""}</g>`
  );
}

/** A whole screen behind a window: the place looks over its upper edge, and darkness lies below. */
export function behindWindow(name: PlaceName, front = "", light?: LightName): Picture {
  const [width, height] = [750, 1624];
  const { dark } = lightOf(name, light);
  const shade = vertical([dark, 0.12, 0.15], [dark, 0.3, 0.7], [dark, 1, 0.94]);
  const scene = place(name, { width, height, horizon: 0.21, size: 0.88, light, dim: true });
  return picture(width, height, `${scene}<rect width="${width}" height="${height}" fill="${shade}"/>${front}`);
}
