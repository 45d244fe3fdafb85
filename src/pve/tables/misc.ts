import { table } from "#content/table";

declare module "#core/data/table_manager" {
  interface TableRows {
    pve_misc: { max_buy_quick_hook: number };
    alien_invade_misc: { fightTimes: number };
    defence_war_misc: { maxLayerId: number; chapterLayerNum: number };
    defence_war_layer: { cid: number; layerIdx: number };
  }
}

const WAVES = 400;
const OF_A_CHAPTER = 10;

export default [
  table("pve_misc", { 1: { max_buy_quick_hook: 6 } }),
  table("alien_invade_misc", { 1: { fightTimes: 5 } }),
  table("defence_war_misc", { 1: { maxLayerId: WAVES, chapterLayerNum: OF_A_CHAPTER } }),
  table(
    "defence_war_layer",
    Object.fromEntries(
      Array.from({ length: WAVES }, (_, i) => [i + 1, { cid: Math.floor(i / OF_A_CHAPTER) + 1, layerIdx: (i % OF_A_CHAPTER) + 1 }]),
    ),
  ),
];
