/*
 * Looks up how a tactic is shown, from its effect text to its icon, class sign and quality, by way
 * of ZhanfaPto's table. An id without a row is tolerated: the quality is then 0.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { GeneralPto } from "#generals/general_pto";
import { fillDesc } from "#generals/skills/skills";
import { ZhanfaPto } from "./zhanfa_pto";

/** A tactic's battle effect at a grade. */
export function effectOfTactic(id: number, grade: number): { name: string; text: string } {
  // Takes the first entry of the grade's skillArgs, which holds one effect per grade, such as
  // ZFBUFF_DUN01 with [500]. Grades start at 1, so grade 0 finds no entry and falls back to the
  // defaults.
  const [buffId = "", args = []] = Object.entries(ZhanfaPto.getZhanfaTable(id)?.skillArgs[grade] ?? {})[0] ?? [];
  const buff = GeneralPto.getBuffDescTabel(buffId);
  return { name: buff?.name ?? "", text: buff ? fillDesc(buff, args) : "" };
}

export const showTacticIcon = (sprite: SpriteExtends, id: number): void =>
  sprite.loadSpriteFrame(ZhanfaPto.getZhanfaTable(id)?.icon, UrlConfig.ZHANFA_ATLAS);

export const showClassSign = (sprite: SpriteExtends, fightType: number): void =>
  sprite.loadSpriteFrame(`icon_zhanfa_sign0${fightType}`, UrlConfig.ZHANFA_ATLAS);

export const qualityOfTactic = (id: number): number => ZhanfaPto.getZhanfaTable(id)?.quality ?? 0;
