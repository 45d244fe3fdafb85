/*
 * Fills one cell of the editor's list with a building's level, name, count and picture. The texts
 * come from the building's row and the numbers passed in, the picture from the resource table and
 * the grade's tier. Walls take their own path for the count, the atlas and the scale.
 */
import { WALL_ID, WallType } from "#battle/game_obj_const";
import { tierOf } from "#battle/objects/buildings/building";
import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { StringUtils } from "#core/text/string_utils";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { buildingRow } from "../city/building_pto";
import type { BuildingInfo } from "../city/schema";

/** The shrine and the cannon stand on a base. */
const LIFTS: Record<number, number> = { 1007: 32, 1003: 25 };
/**
 * The same height as the sprites have in the cell's prefab.
 */
const USUAL_LIFT = 12;

/** A kind of building in the editor's panel. */
@component("PlaceBuilidingItem")
export class PlaceBuilidingItem extends ListItem {
  /**
   * The fields are named like the nodes of the cell in the view's prefab; rename both together.
   */
  @BindView(SpriteExtends) spBasic!: SpriteExtends;
  @BindView(SpriteExtends) spBuilding!: SpriteExtends;
  @BindView(Label) lblLv!: Label;
  @BindView(Label) lblCounts!: Label;
  @BindView(Label) lblName!: Label;
  @BindView() imgSelect!: Node;

  onItemRender({ tmpId, grade }: BuildingInfo, placed: number | undefined, walls: number, maxWalls: number): void {
    const row = buildingRow(tmpId);
    const look = TableManager.Instance.getTable(TableConfig.INFO_BUILDING_RES, tmpId);
    const isWall = tmpId === WALL_ID;
    const tier = tierOf(grade);
    this.lblLv.text = `Lv.${grade}`;
    this.lblName.text = row?.name ?? "";
    // Walls show the shared totals, such as 28/54. A tower shows its own kind's count, and
    // undefined reads as 0.
    this.lblCounts.text = isWall ? `已设置${walls}/${maxWalls}` : `已设置${placed ?? 0}/${row?.maxAmount}`;
    this.spBasic.raw = this.spBuilding.raw = true;
    this.spBasic.loadSpriteFrame(look?.isShowBase ? StringUtils.format(look.basic, tier) : "", UrlConfig.BUILDING_ATLAS);
    // A wall's picture also depends on its neighbours; the cell shows the one that stands alone.
    if (isWall) this.spBuilding.loadSpriteFrame(StringUtils.format(look?.res, tier, WallType.Single), UrlConfig.WALL_ATLAS);
    else this.spBuilding.loadSpriteFrame(StringUtils.format(look?.res, tier), UrlConfig.BUILDING_ATLAS);
    this.spBuilding.node.y = LIFTS[tmpId] ?? USUAL_LIFT;
    // The cell's picture node is scaled by 0.9 already, so a wall ends up at 1.62.
    this.spBuilding.node.scale = isWall ? 1.8 : 1;
  }

  setSelect(on: boolean): void {
    this.imgSelect.active = on;
  }
}
