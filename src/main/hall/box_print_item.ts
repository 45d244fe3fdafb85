import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UrlConfig } from "#core/catalogues/url_config";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { HorsePto } from "#horses/horse_pto";
import type { HorseRecord } from "#horses/schema";

const EMPTY_STALL = "frame_array_05";

/** The slot of one horse on the main screen. */
@component("BoxPrintItem")
export class BoxPrintItem extends ListItem {
  @BindView(SpriteExtends) bgImg!: SpriteExtends;
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView() red!: Node;

  updateData(horse: string | HorseRecord | null | undefined): void {
    const record = typeof horse === "string" ? HorsePto.getHorseItem(horse) : horse;
    const row = record && TableManager.Instance.getTable(TableConfig.INFO_HORSE, record.tmpId);
    this.img.loadSpriteFrame(row && UrlConfig.getItemIconById(row.itemId));
    this.bgImg.loadSpriteFrame(record ? Tools.getHorseQuaBg(record.qua) : EMPTY_STALL, UrlConfig.ARRAY_ATLAS);
  }

  setRed(on: boolean): void {
    this.red.active = on;
  }
}
