/** How a general looks: what the drawing functions choose from. */
import type { Crest } from "./crests";
import type { Frontier } from "./frontier";

export type Camp = 1 | 2 | 3 | 4;

export type Hat =
  | "helmet"
  | Crest
  | Frontier
  | "wings"
  | "fur"
  | "crown"
  | "pheasant"
  | "scarf"
  | "scholar"
  | "minister"
  | "emperor"
  | "band"
  | "topknot"
  | "mane"
  | "tail"
  | "buns"
  | "phoenix"
  | "flower"
  | "straw"
  | "none";

export type Beard = "none" | "moustache" | "walrus" | "goatee" | "scholar" | "long" | "full" | "forked" | "bristle";

export type Weapon =
  | "spear"
  | "glaive"
  | "halberd"
  | "snake"
  | "trident"
  | "axe"
  | "short_halberd"
  | "mace"
  | "sabre"
  | "sword"
  | "bow"
  | "crossbow"
  | "feather"
  | "round_fan"
  | "staff"
  | "scroll"
  | "club"
  | "lantern"
  | "hammer"
  | "spade"
  | "pennant";

/** The shape of the body; women of the court and of the field have their own. */
export type Build = "slim" | "strong" | "broad" | "stout";

/** What covers the chest of an armoured general. */
export type Plate = "mirrors" | "scales" | "laces" | "beast" | "leather" | "bare";

/** One with a beast's face, one as tall as a door, a round one with a spike, one woven of rattan. */
export type Shield = "shield" | "wall" | "targe" | "rattan";

export type Pose =
  | "planted"
  | "across"
  | "carried"
  | "raised"
  | "archer"
  | "drawing"
  | "resting"
  | "counsel"
  | "court"
  | "beard"
  | "grace"
  | "dance";

export interface Look {
  camp: Camp;
  weapon: Weapon;
  /** What the other hand has; on the hip when absent. */
  other?: Shield | "sword" | "halberd" | "scroll" | "ox" | "pill" | "arrow" | "mace" | "bells" | "cup";
  dress: "armour" | "robe" | "gown" | "hide" | "war_gown";
  /** By default what suits the weapon. */
  pose?: Pose;
  build?: Build;
  /** By default the camp's own. */
  plate?: Plate;
  /** A robe over one shoulder of the armour. */
  draped?: string;
  /** What shows of the clothes below the armour; by default the camp's colour. */
  under?: string;
  /** The colour of the cloak; by default the camp's. */
  cloak?: string;
  hat: Hat;
  beard?: Beard;
  hair?: string;
  skin?: string;
  /** Own colour: plume, sash, trimmings. */
  accent: string;
  /** Armour or robe; the camp's colour when absent. */
  cloth?: string;
  mood?: "calm" | "fierce" | "roar" | "proud" | "sly" | "kind";
  /** Opera paint or a mark of the face. */
  mark?: "eyepatch" | "stripe" | "flames" | "scar" | "tattoo" | "blush" | "veil";
  /** Eyes without life glow in this colour. */
  glow?: string;
  /** Broader for giants. */
  bulk?: number;
}

export const campCloth: Record<Camp, string> = { 1: "#3d63a6", 2: "#3d8250", 3: "#b23c27", 4: "#775591" };
export const underOf = ({ under, camp }: Look): string => under ?? campCloth[camp];
export const ink = "#2b1512";
export const isWoman = ({ dress }: Look): boolean => dress === "gown" || dress === "war_gown";
export const isOld = ({ hair = "" }: Look): boolean => /^#[a-f9]/.test(hair);
export const hasBareArms = ({ dress, plate }: Look): boolean => dress === "hide" || plate === "bare";
export const skinOf = (look: Look): string => look.skin ?? (isWoman(look) ? "#f8dcbc" : "#f0c79a");
export const buildOf = (look: Look): Build => look.build ?? (look.dress === "robe" ? "slim" : "strong");
