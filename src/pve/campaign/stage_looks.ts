import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { PvePto } from "./pve_pto";

/** Holds "1" while all troops are dropped by themselves in the campaign's fights. */
export const AUTO_DROP_KEY = "unity_auto_drop_soldier";

const HOUSES = ["img_pve_scenery_101", "img_pve_scenery_102", "img_pve_scenery_103", "img_pve_scenery_201", "img_pve_scenery_202"];

/** Shows one of the five houses, which take turns. */
export function showHouse(sprite: SpriteExtends, turn: number): void {
  sprite.loadSpriteFrame(HOUSES[turn % HOUSES.length], UrlConfig.PASS_ATLAS);
}

/** Chapter and number of a stage, joined; "-" for one that doesn't exist. */
export function stageText(id: number | undefined, between: string): string {
  const stage = PvePto.getPassTable(id ?? 0);
  return stage ? `${stage.cid}${between}${stage.lid}` : "-";
}

/** "第二章 - 广宗", of the stage to fight next. */
export function chapterTitle(between: string): string {
  const { stage, chapter } = PvePto.current;
  return `第${Tools.numberToChinese(stage.cid)}章${between}${chapter.name}`;
}
