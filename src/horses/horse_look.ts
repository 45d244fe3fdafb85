/** What all horse screens draw alike. */
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import type { SpriteExtends } from "#core/resources/sprite_extends";
import { Sprite } from "#engine/drawing/sprite";
import type { Node } from "#engine/scene/node";
import type { Label } from "#engine/text/label";
import { HorsePto } from "./horse_pto";
import type { HorseRecord } from "./schema";

const STARS = 5;

/** Five stars to a tier, each tier in its colour; those not reached yet keep the tier below, unless `litOnly`. */
export function drawHorseStars(row: Node, stars: number, litOnly = false): void {
  const tier = Math.max(1, Math.ceil(stars / STARS));
  const lit = stars - (tier - 1) * STARS;
  for (const [k, place] of row.children.entries()) {
    const star = place.children[1]!;
    star.active = k < lit || (tier > 1 && !litOnly);
    if (star.active) star.getComponent(Sprite)!.color = Tools.getStarColor(k < lit ? tier : tier - 1) ?? "#ffffff";
  }
}

/** The kind's name in the horse's colour, and after `joint` its stage of awakening; without a joint the name alone. */
export function showHorseName(label: Label, { tmpId, qua, awakenLv }: HorseRecord, joint = " "): void {
  label.text = `${HorsePto.getHorseTmp(tmpId)?.name ?? ""}${joint && awakenLv > 0 ? `${joint}+${awakenLv}` : ""}`;
  label.color = Tools.getColorByQuality(qua);
}

/** The whole figure. */
export function showHorseFigure(sprite: SpriteExtends, tmpId: number): void {
  const icon = HorsePto.getHorseTmp(tmpId)?.icon;
  sprite.loadSpriteFrame(icon && UrlConfig.getHorseIcon(icon));
}

/** The picture of its item, for cells. */
export function showHorseIcon(sprite: SpriteExtends, tmpId: number): void {
  sprite.loadSpriteFrame(UrlConfig.getItemIconById(HorsePto.getHorseTmp(tmpId)?.itemId ?? 0));
}

export function showQualityFrame(sprite: SpriteExtends, quality: number): void {
  sprite.loadSpriteFrame(...UrlConfig.getQualityFrame(quality));
}

/** The parts of a `HorseHead` layout. */
interface HeadParts {
  imgQuality: SpriteExtends;
  iconHorse: SpriteExtends;
  starNode: Node;
  lblName: Label;
  lblLv: Label;
}

export function showHorseHead(parts: HeadParts, horse: HorseRecord, joint?: string): void {
  showHorseIcon(parts.iconHorse, horse.tmpId);
  showQualityFrame(parts.imgQuality, horse.qua);
  showHorseName(parts.lblName, horse, joint);
  parts.lblLv.text = `${horse.lv}级`;
  drawHorseStars(parts.starNode, horse.stars);
}
