import { EffectManager, EffectType } from "#core/effects/effect_manager";
import type { SpriteExtends } from "#core/resources/sprite_extends";
import type { Node } from "#engine/scene/node";

/** From this quality on a light runs round the slot. */
const SHINING = 5;
/** The highest quality without stars; the light has no further kinds either. */
const COLOURFUL = 10;

/** Lights a slot as its quality asks for; a quality of 0 takes the light away. `kind` is the effect's name without its number. */
export function shine(holder: Node, kind: string, quality: number): void {
  EffectManager.Instance.checkAndDelete(holder);
  holder.destroyAllChildren();
  if (quality < SHINING) return;
  const number = String(Math.min(quality, COLOURFUL)).padStart(2, "0");
  EffectManager.Instance.showEft(`${kind}${number}`, 0, null, EffectType.ACTION, holder);
}

/** Shows the stars of the highest qualities, of the three that the row holds. */
export function showStars(row: Node, quality: number): void {
  row.active = quality > COLOURFUL;
  for (const [i, star] of row.children.entries()) star.active = i < quality - COLOURFUL;
}

/** A slot that is used again must not show its former content while the new picture loads. */
export function replacePicture(sprite: SpriteExtends, frame: string | null | undefined, atlas: string): void {
  if (sprite.src !== frame) sprite.frame = null;
  sprite.loadSpriteFrame(frame, atlas);
}
