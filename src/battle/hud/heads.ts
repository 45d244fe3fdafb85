import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import type { SpriteExtends } from "#core/resources/sprite_extends";

/** A general's `GeneralFightType`; 0 for one whom the tables don't know. */
export const classOf = (gid: number): number => TableManager.Instance.getTable(TableConfig.INFO_GENERALS, gid)?.fightType ?? 0;

export const nameOf = ({ gid, name }: { gid: number; name: string }): string =>
  name || (TableManager.Instance.getTable(TableConfig.INFO_GENERALS, gid)?.name ?? "");

/** The ground and the rim of a square card. */
export function showQuality(ground: SpriteExtends, rim: SpriteExtends, quality: number): void {
  ground.loadSpriteFrame(Tools.getQualityBg(quality), UrlConfig.ARRAY_ATLAS);
  rim.loadSpriteFrame(Tools.getQualityFrame(quality), UrlConfig.ARRAY_ATLAS);
}

/** The square portrait: the heads of the map are cut round. */
export function showGeneralHead(head: SpriteExtends, gid: number): void {
  head.loadSpriteFrame(TableManager.Instance.getTable(TableConfig.INFO_GENERALS_RES, gid)?.head, UrlConfig.GENERAL_HEAD_ATLAS);
}

export function showPlayerHead(head: SpriteExtends, frame: SpriteExtends, player?: { avatar: string; avaFrame: string | number }): void {
  if (player) head.loadHeadSpriteFrame(player.avatar);
  else head.loadSpriteFrame("");
  if (player?.avaFrame) frame.loadAvatarFrame(player.avaFrame);
  else frame.loadSpriteFrame("");
}
