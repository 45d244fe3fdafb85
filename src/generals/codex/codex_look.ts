import { AtlasType } from "../general_const";
import { GeneralPto } from "../general_pto";

/** Frames of the generals' atlas. */
export const EMBLEMS = {
  [AtlasType.GENERAL]: "img_handbook_hero",
  [AtlasType.TREASURE]: "img_handbook_treasure",
  [AtlasType.SEAL]: "img_handbook_print",
  [AtlasType.HORSE]: "img_handbook_mount",
};

/** What has not been collected is a silhouette. */
export const tintOf = (owned: boolean): string => (owned ? "#ffffff" : "#494949");

/** A bonus as names and amounts. */
export const bonusRows = (bonus: Readonly<Record<string, number>>): [name: string, num: string][] =>
  Object.entries(bonus).map(([key, amount]) => {
    const row = GeneralPto.getBuffDescTabel(key);
    return [row?.name ?? "", row?.descTag[0] ? `${amount / 100}%` : `${amount}`];
  });
