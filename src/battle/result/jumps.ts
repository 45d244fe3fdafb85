/*
 * Looks up jumps in their table for the result panels, giving the lock that still bars one or
 * filling in its icon and words. An id without a row counts as open and gets an empty text.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import type { SpriteExtends } from "#core/resources/sprite_extends";
import type { Label } from "#engine/text/label";

const rowOf = (id: number) => TableManager.Instance.getTable(TableConfig.INFO_JUMP, id);

/** What the player still needs for a jump; empty when it is open. */
export function jumpLock(id: number): string {
  const code = rowOf(id)?.openId;
  return code ? Tools.openLock(code) : "";
}

export function showJump(id: number, icon: SpriteExtends, words: Label): void {
  icon.loadSpriteFrame(rowOf(id)?.Icon, UrlConfig.ARRAY_ATLAS);
  words.text = rowOf(id)?.desc ?? "";
}
