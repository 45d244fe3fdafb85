import { UrlConfig } from "#core/catalogues/url_config";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import type { Node } from "#engine/scene/node";
import { GeneralPto } from "../general_pto";

const CAMPS = ["wei", "shu", "wu", "qun"];

/** Shows how many of the line-up belong to a camp; two of them shine, and four light up `crown` too. Answers with their number. */
export function drawCampMarks(drops: Node, crown: Node, camp: number): number {
  const count = GeneralPto.getBuffInfo()[camp - 1] ?? 0;
  const effect = `tx_ui_zr_duiwu_tips_${CAMPS[camp - 1]}`;
  for (const [i, drop] of drops.children.entries()) {
    drop.active = i < count;
    drop.getComponent(SpriteExtends)!.loadSpriteFrame(`img_camp_drop0${camp}`, UrlConfig.GENERAL_ATLAS);
    shine(drop, drop.active && count >= 2 ? effect : "");
  }
  shine(crown, count >= 4 ? `${effect}_2` : "");
  return count;
}

function shine(node: Node, effect: string): void {
  if (effect) EffectManager.Instance.showEft(effect, 0, null, EffectType.ACTION, node);
  else EffectManager.Instance.checkAndDelete(node);
}
