import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { SpriteExtends } from "#core/resources/sprite_extends";
import { ItemPto } from "#items/item_pto";
import { TreasureMainPto } from "../treasure_main_pto";

/** The name of a row of the attribute table. */
export function attrName(key: number | string): string | undefined {
  const row = TableManager.Instance.getTable(TableConfig.INFO_TREASURE_ATTR, key);
  return row ? TableManager.Instance.getTable(TableConfig.INFO_BUFF_DESC, row.attrId)?.name : undefined;
}

/** The row of a treasure that is an item too; nothing else can be shown. */
export function shownRow(tid: number) {
  if (ItemPto.getTable(tid)) return TreasureMainPto.getTable(tid);
  console.log("---宝物没有配物品表--id-", tid);
  return undefined;
}

/** The treasure's picture, dim until it is owned. */
export function showTreasure(sprite: SpriteExtends, tid: number): void {
  sprite.loadSpriteFrame(UrlConfig.getTreasureIcon(TreasureMainPto.getTable(tid)!.icon));
  sprite.color = TreasureMainPto.getTreasure(tid) ? "#ffffff" : "#666666";
}
