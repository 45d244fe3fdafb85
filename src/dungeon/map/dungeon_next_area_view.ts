import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { FramedView } from "#core/menus/framed_view";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { DungeonPto } from "../dungeon_pto";
import { layerRow } from "../dungeon_rules";
import { DungeonNextAreaItem, type WayUp } from "./dungeon_next_area_item";

/** The area above the player's, and the two ways there. */
@component("DungeonNextAreaView")
export class DungeonNextAreaView extends FramedView {
  @BindView(List) list!: List;
  @BindView(SpriteExtends) imgMap!: SpriteExtends;
  @BindView(Label) lblMap!: Label;
  @BindView(Label) lblAtk!: Label;

  override initView(viewInfo: ViewEntry, area?: number): void {
    super.initView(viewInfo, area);
    const layer = DungeonPto.sceneInfo?.layer ?? 1;
    const [here, next] = [layerRow(layer), layerRow(layer + 1)];
    if (!here || !next) return;
    this.lblMap.text = next.layerName;
    this.lblAtk.text = Tools.getNumberSimplify(next.suggestPower);
    this.imgMap.loadSpriteFrame(UrlConfig.getDungeonImg(next.mapPath));
    const ways: WayUp[] = [{ item: here.upLayerItem }, { event: here.upLayerEvent }];
    this.list.onRender = (cell, index) => cell.getComponent(DungeonNextAreaItem)!.updateData(ways[index]!);
    this.list.count = ways.length;
  }
}
