/** Time of day and weather, and what air does to colours: far things are pale, near ones have ink around them. */
import { between, mix, radial, type Stop } from "../paint";

/** Gives a colour as it is seen from here. */
export type Tint = (color: string) => string;

export interface Light {
  sky: readonly Stop[];
  /** Mist, and what everything far away turns into. */
  air: string;
  /** Falls in from the upper left. */
  bright: string;
  dark: string;
  /** How strongly it colours even what is near. */
  mood: number;
  /** Are windows and lanterns lit? */
  lamps?: boolean;
  /** What falls from the sky. */
  fall?: "rain" | "snow";
}

export const lights = {
  dawn: { sky: ["#7fa3c0", ["#c9c6c4", 0.45], ["#ffdcae", 0.95]], air: "#e6c8b2", bright: "#ffe8bd", dark: "#35405a", mood: 0.08 },
  day: { sky: ["#5fa9cc", ["#a9d6da", 0.55], ["#e6f0d8", 1]], air: "#cfe4d8", bright: "#fff6cf", dark: "#274a50", mood: 0.03 },
  spring: { sky: ["#8fc4cf", ["#d9e3d2", 0.55], ["#ffe3d4", 1]], air: "#f3d9d0", bright: "#fff4dc", dark: "#5a3a52", mood: 0.04 },
  gold: { sky: ["#7fb0b4", ["#e8d9a0", 0.5], ["#ffd98a", 1]], air: "#f0d69a", bright: "#fff0b8", dark: "#6a4420", mood: 0.06 },
  dusk: {
    sky: ["#3f3f6c", ["#a35a70", 0.42], ["#f08a58", 0.72], ["#ffcf7e", 1]],
    air: "#d98a6c",
    bright: "#ffd08a",
    dark: "#38203c",
    mood: 0.14,
    lamps: true,
  },
  night: {
    sky: ["#0e1736", ["#233a70", 0.6], ["#4a6aa2", 1]],
    air: "#3d5c94",
    bright: "#cfe0ff",
    dark: "#0b1028",
    mood: 0.3,
    lamps: true,
  },
  snow: {
    sky: ["#8fa9c0", ["#c6d4dd", 0.6], ["#eef1ee", 1]],
    air: "#dbe5ea",
    bright: "#ffffff",
    dark: "#33465c",
    mood: 0.08,
    lamps: true,
    fall: "snow",
  },
  rain: {
    sky: ["#4d6870", ["#84a2a4", 0.6], ["#bccfc6", 1]],
    air: "#a5bcb8",
    bright: "#e4f0e2",
    dark: "#1f3a44",
    mood: 0.16,
    lamps: true,
    fall: "rain",
  },
  fire: {
    sky: ["#170d22", ["#5a1a24", 0.45], ["#d2502a", 0.8], ["#ffb04a", 1]],
    air: "#b8452c",
    bright: "#ffc060",
    dark: "#1a0a14",
    mood: 0.2,
    lamps: true,
  },
} as const satisfies Record<string, Light>;

export type LightName = keyof typeof lights;

/** What a place is painted with. Its ground begins at y = 0, its middle is x = 0, a grown man is 40 high. */
export interface Scene {
  light: Light;
  /** The frame's upper edge. Nothing may reach far above it: the renderer fails at a filter beside such things. */
  top: number;
  /** The frame's right edge. */
  right: number;
  /** The colours of a plane: 0 is here, 1 is the horizon. */
  plane(distance: number): Tint;
  /** A band of mist that ends at `foot`. */
  mist(foot: number, height: number, opacity?: number): string;
  /** Sun or moon with its glow. */
  orb(x: number, y: number, r: number): string;
  /** People and what they have set up, unless the place is bare. */
  life(svg: string): string;
}

/** Places by name. Each has at least four planes, from the horizon to the grass at one's feet, and something alive. */
export type Places = Record<string, { light: LightName; paint: (scene: Scene) => string }>;

/** As far as any frame shows to either side. What reaches much further makes the renderer fail at a filter in the same group. */
export const REACH = 600;

export function sceneIn(light: Light, top = -420, right = REACH): Scene {
  return {
    light,
    top,
    right,
    plane: (distance) => (color) => mix(mix(color, light.dark, light.mood), light.air, distance * 0.92),
    mist: (foot, height, opacity = 0.7) =>
      `<rect x="${-REACH}" y="${foot - height}" width="${2 * REACH}" height="${height * 1.25}" fill="${between(foot - height, foot + height * 0.25, [light.air, 0, 0], [light.air, 0.7, opacity], [light.air, 1, 0])}"/>`,
    orb: (x, y, r) =>
      `<circle cx="${x}" cy="${y}" r="${r * 4}" fill="${radial([light.bright, 0, 0.75], [light.bright, 0.25, 0.4], [light.bright, 1, 0])}"/><circle cx="${x}" cy="${y}" r="${r}" fill="${mix(light.bright, "#ffffff", 0.35)}"/>`,
    life: (svg) => svg,
  };
}

/** The line around a thing: ink nearby, lost in the air far away. */
export const edge = (tint: Tint, width = 1.4): string =>
  `stroke="${tint("#2a1410")}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"`;

export const lighter = (tint: Tint, color: string, share = 0.22): string => tint(mix(color, "#fff0c8", share));
export const darker = (tint: Tint, color: string, share = 0.3): string => tint(mix(color, "#1a0c20", share));

/** Smooth numbers for paths. */
export const n = (value: number): string => String(Math.round(value * 10) / 10);
