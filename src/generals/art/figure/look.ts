/** How a general looks: what the drawing functions choose from. */
export type Camp = 1 | 2 | 3 | 4;

export type Hat =
  | "helmet"
  | "lion"
  | "wings"
  | "crown"
  | "pheasant"
  | "scarf"
  | "scholar"
  | "minister"
  | "emperor"
  | "band"
  | "feathers"
  | "skull"
  | "topknot"
  | "buns"
  | "phoenix"
  | "flower"
  | "none";

export type Beard = "none" | "moustache" | "goatee" | "scholar" | "long" | "full" | "bristle";

export type Weapon =
  | "spear"
  | "glaive"
  | "halberd"
  | "snake"
  | "trident"
  | "axe"
  | "mace"
  | "sabre"
  | "sword"
  | "bow"
  | "feather"
  | "round_fan"
  | "staff"
  | "scroll"
  | "club";

export interface Look {
  /** One character on the banner. */
  sign: string;
  camp: Camp;
  weapon: Weapon;
  /** What the other hand has; on the hip when absent. */
  other?: "shield" | "sword" | "axe" | "scroll" | "lamp" | "pill" | "arrow" | "mace";
  dress: "armour" | "robe" | "gown" | "hide" | "war_gown";
  hat: Hat;
  beard?: Beard;
  hair?: string;
  skin?: string;
  /** Own colour: plume, sash, trimmings. */
  accent: string;
  /** Armour or robe; the camp's colour when absent. */
  cloth?: string;
  mood?: "calm" | "fierce" | "sly" | "kind";
  /** Opera paint or a mark of the face. */
  mark?: "eyepatch" | "stripe" | "flames" | "scar" | "tattoo" | "blush";
  /** Broader for giants. */
  bulk?: number;
}

export const campCloth: Record<Camp, string> = { 1: "#3d63a6", 2: "#3d8250", 3: "#b23c27", 4: "#775591" };
export const ink = "#2b1512";
