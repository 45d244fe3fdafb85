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

/** The same on a narrow card: with a larger head, and moved so that the weapon fits. */
export function showOnCard(still: SpriteExtends, moving: SpineExtends, gTmpId: number): void {
  const { anima, onCard, middle = 0 } = GeneralPto.getGenResTable(gTmpId) ?? {};
  moving.node.active = !!anima;
  still.loadSpriteFrame(onCard && !anima ? `${UrlConfig.GENERAL_BIG_IMG}/${onCard}` : "");
  if (anima) moving.loadSpine(`${UrlConfig.GENERAL_SPINE}/${anima}/${anima}`, "card");
  moving.node.x = -middle * moving.node.scaleX;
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
