import { OuterBuildingMinTid } from "#battle/game_obj_const";
import { MapUtil } from "#battle/map_util";
import { Building } from "#battle/objects/buildings/building";
import { BuildingFactor } from "#battle/objects/buildings/building_factor";
import { Wall } from "#battle/objects/buildings/wall";
import { General } from "#battle/objects/units/general";
import type { PrefabAsset } from "#engine/assets/assets";
import { Component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import type { GeneralLookRecord } from "#generals/schema";
import { buildingRow } from "../city/building_pto";
import type { BuildingInfo, DefenceUnit } from "../city/schema";
import { GENERAL_POSTS, DefenceLayout, isGeneral, isWall, type Piece, tileOf } from "./defence_layout";
import { neighboursOf } from "./layout_grid";

/** As large as in a battle, and as the three tiles that a general needs. */
const GENERAL_SCALE = 0.75;

/** A piece with the battle's object that shows it. */
export interface Placed<T extends Building | General = Building | General> {
  piece: Piece;
  object: T;
}

/** Draws a layout with the battle's own buildings and generals. Its node's corner is that of the whole map. */
export class CityLayer extends Component {
  buildingPrefab!: PrefabAsset;
  generalPrefab!: PrefabAsset;

  readonly layout = new DefenceLayout();
  /** The records by template; what has none is not shown. */
  protected buildings = new Map<number, BuildingInfo>();
  /** By id, in the order of their making. */
  protected readonly buildingNodes = new Map<number, Placed<Building>>();
  /** By slot of the line-up. */
  protected generalNodes: (Placed<General> | null)[] = [];

  getBuildingNode(tmpId: number): Node | null {
    return [...this.buildingNodes.values()].find(({ piece }) => piece.tmpId === tmpId)?.object.node ?? null;
  }

  protected get allPlaced(): Placed[] {
    return [...this.buildingNodes.values(), ...this.generalNodes.filter((general) => !!general)];
  }

  /** Replaces all that is shown. Outer buildings look as `defenseFormat` says, where it has them. */
  protected showLayout(units: readonly DefenceUnit[], team: readonly GeneralLookRecord[], defenseFormat = units): void {
    this.clearAll();
    this.layout.load(units);
    for (const unit of this.layout.units) {
      const { bid, tmpId } = unit;
      const size = buildingRow(tmpId)?.size;
      if (isGeneral(unit) || !size || (tmpId < OuterBuildingMinTid && !this.buildings.has(tmpId))) continue;
      const piece = { bid, tmpId, width: size[0], height: size[1], tile: tileOf(unit) };
      this.createBuilding(piece, (defenseFormat.find((saved) => saved.bid === bid) ?? unit).extraInfo);
      this.layout.fix(piece);
    }
    for (const { piece, object } of this.buildingNodes.values())
      if (object instanceof Wall) object.nearJoin(this.layout.grid.getWallNearStatus(piece.tile));
    this.generalNodes = team
      .slice(0, GENERAL_POSTS.length)
      .map((general, slot) => (general.gTmpId ? this.createGeneral(slot, general) : null));
    for (const general of this.generalNodes) if (general) this.layout.fix(general.piece);
    this.sortBuildings();
  }

  protected createBuilding(piece: Piece, outerLook = ""): Placed<Building> {
    const { grade = 1, extra = outerLook } = this.buildings.get(piece.tmpId) ?? {};
    const object = instantiate(this.buildingPrefab).addComponent(BuildingFactor.getBuilidngClass(piece.tmpId));
    object.initBuilding(0, piece.bid, piece.tmpId, grade, piece.tile, extra);
    this.node.addChild(object.node);
    const placed = { piece, object };
    this.buildingNodes.set(piece.bid, placed);
    return placed;
  }

  protected createGeneral(slot: number, { gTmpId, name, grade, star, headSkinId }: GeneralLookRecord): Placed<General> {
    const piece = this.layout.general(slot, gTmpId);
    const object = instantiate(this.generalPrefab).addComponent(General);
    object.initGeneral(0, gTmpId, name, grade, star, headSkinId, piece.tile);
    object.node.scale = GENERAL_SCALE;
    this.node.addChild(object.node);
    return { piece, object };
  }

  protected destroyPlaced({ piece, object }: Placed): void {
    this.buildingNodes.delete(piece.bid);
    object.node.removeFromParent();
    object.node.destroy();
  }

  /** Brings the node to its piece's tile. */
  protected follow({ piece, object }: Placed): void {
    const { row, col } = piece.tile;
    const { x, y } = isGeneral(piece) ? MapUtil.rowCol2xy(row, col) : MapUtil.getObjectCenterPosByTile(row, col, piece.width, piece.height);
    object.node.setPosition(x, y);
  }

  /** A wall has come to its tile or left it: it and the walls around it take their new shapes. */
  protected notifyNearWallUpdate({ piece, object }: Placed): void {
    if (!isWall(piece)) return;
    const { grid } = this.layout;
    for (const [side, tile] of neighboursOf(piece.tile).entries()) {
      const near = this.buildingNodes.get(grid.wallAt(tile))?.object;
      if (near instanceof Wall) near.nearSingleUpdate(side ^ 1, Number(grid.wallAt(piece.tile) > 0));
    }
    if (object instanceof Wall) object.updateResWithSelect(grid.wallAt(piece.tile) !== piece.bid, grid.getWallNearStatus(piece.tile));
  }

  /** What stands further back is drawn first; generals stay above all. */
  protected sortBuildings(): void {
    const ordered = this.layout.grid.drawingOrder().flatMap((bid) => this.buildingNodes.get(bid) ?? []);
    for (const [index, { object }] of ordered.entries()) object.node.siblingIndex = index;
  }

  protected clearAll(): void {
    for (const placed of this.allPlaced) this.destroyPlaced(placed);
    this.generalNodes = [];
  }
}
