import { SpriteExtends } from "#core/resources/sprite_extends";
import { Tools } from "#core/data/tools";
import { UrlConfig } from "#core/catalogues/url_config";
import type { Node } from "#engine/scene/node";

const STARS = 5;
/** The last five stars have a picture of their own. */
const LAST_TIER = 10;

/**
 * Draws a general's stars on the five sprites "0" to "4" below a node. Every five stars a new colour begins, and those
 * that are still to come keep the former one, or with `litOnly` stay empty.
 * More than the last colour holds look like all of it.
 */
export function drawStars(row: Node, stars: number, litOnly = false): void {
  const shown = Math.min(Math.max(0, stars), LAST_TIER * STARS);
  const tier = Math.ceil(shown / STARS);
  const lit = shown - (tier - 1) * STARS;
  for (let i = 0; i < STARS; i++) {
    const star = row.childByName(`${i}`)!.getComponent(SpriteExtends)!;
    const colorTier = i < lit ? tier : litOnly ? 0 : tier - 1;
    const frame = colorTier === LAST_TIER ? "icon_common_star04" : "icon_common_star02";
    star.loadSpriteFrame(colorTier ? frame : "", UrlConfig.COMMON_ATLAS);
    if (colorTier) star.color = Tools.getStarColor(colorTier)!;
  }
}
