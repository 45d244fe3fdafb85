import { UrlConfig } from "#core/catalogues/url_config";
import { SpineExtends } from "#core/resources/spine_extends";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Skeleton, SkeletonEvent } from "#engine/motion/skeleton";
import type { Node } from "#engine/scene/node";
import { GeneralPto } from "./general_pto";

/** Shows a general at full height: the moving figure where there is one, else the still picture. */
export function showPortrait(still: SpriteExtends, moving: SpineExtends, gTmpId: number): void {
  const { anima, card } = GeneralPto.getGenResTable(gTmpId) ?? {};
  moving.node.active = !!anima;
  still.loadSpriteFrame(card && !anima ? `${UrlConfig.GENERAL_BIG_IMG}/${card}` : "");
  if (anima) moving.loadSpine(`${UrlConfig.GENERAL_SPINE}/${anima}/${anima}`);
}

/** Moves a figure so that it fits into a narrow card with its weapon. */
export function centrePortrait({ node: still }: SpriteExtends, { node: moving }: SpineExtends, gTmpId: number): void {
  const { middle = 0 } = GeneralPto.getGenResTable(gTmpId) ?? {};
  moving.x = -middle * moving.scaleX;
  // Feet stand a little right of the picture's middle.
  still.x = -(middle + 6) * (still.width / 420);
}

export function showGeneralHead(sprite: SpriteExtends, gTmpId: number): void {
  sprite.loadSpriteFrame(GeneralPto.getGenResTable(gTmpId)?.head, UrlConfig.GENERAL_HEAD_ATLAS);
}

/** Plays the rising arrows once; `shown` is visible for so long. */
export function playRise(arrows: Skeleton, shown: Node = arrows.node): void {
  shown.active = true;
  arrows.events.on(SkeletonEvent.COMPLETE, () => (shown.active = false), undefined, true);
  arrows.play("up01");
}
