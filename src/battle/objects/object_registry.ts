import { BaseComponent } from "#core/views/base_component";
import { BASECAMP_ID, FightSide, WALL_ID } from "../game_obj_const";
import { DEFENSE_PLACE_BUILIDNG_MIN_ROW, MAP_COL, MAP_ROW, type Tile, tileKey } from "../grid";
import type { Size } from "./base_object";
import type { Building } from "./buildings/building";
import type { Wall } from "./buildings/wall";
import type { FightObject } from "./fight_object";
import type { General } from "./units/general";
import type { Soldier } from "./units/soldier";

const countDead = (objects: Map<number, FightObject>): number => [...objects.values()].filter(({ isDie }) => isDie).length;

/** The object layer's memory of what stands where, by the server's ids. The dead stay in it until the next battle. */
export class ObjectRegistry extends BaseComponent {
  readonly fightObjs = new Map<number, FightObject>();
  readonly atkGenerals = new Map<number, General>();
  readonly defGenerals = new Map<number, General>();
  /** Of both sides. */
  readonly atkSoldiers = new Map<number, Soldier>();
  readonly builidings = new Map<number, Building>();
  /** The camp and the towers. */
  readonly defBuildings = new Map<number, Building>();
  /** With the outer buildings. */
  readonly walls = new Map<number, Building>();
  /** By tile key: the building or general that covers it, and the wall that stands on it. */
  private readonly tileStatus = new Map<number, number>();
  private readonly wallMap = new Map<number, Wall>();

  /** Without walls and outer buildings. */
  get totalBuildingCount(): number {
    return this.defBuildings.size;
  }

  get destoryBuildingCount(): number {
    return countDead(this.defBuildings);
  }

  get totalDefenceGeneralCount(): number {
    return this.defGenerals.size;
  }

  get dieDefenceGeneralCount(): number {
    return countDead(this.defGenerals);
  }

  get hasDestroyBaseCamp(): boolean {
    return [...this.defBuildings.values()].some(({ tid, isDie }) => tid === BASECAMP_ID && isDie);
  }

  getObjByFid(id: number): FightObject | undefined {
    return this.fightObjs.get(id);
  }

  registerGeneral(general: General, { row, col }: Tile): void {
    this.fightObjs.set(general.fid, general);
    if (general.fightSide === FightSide.SideNeutral) return;
    (general.fightSide === FightSide.SideAttack ? this.atkGenerals : this.defGenerals).set(general.fid, general);
    this.markTiles(general.fid, { row: row - 1, col: col - 1 }, general.tileSize);
  }

  registerSoldier(soldier: Soldier): void {
    this.fightObjs.set(soldier.fid, soldier);
    this.atkSoldiers.set(soldier.fid, soldier);
  }

  protected registerBuilding(building: Building, tile: Tile): void {
    const { fid } = building;
    const isWall = building.tid === WALL_ID;
    this.fightObjs.set(fid, building);
    this.builidings.set(fid, building);
    (isWall || building.isOuter ? this.walls : this.defBuildings).set(fid, building);
    if (isWall) this.wallMap.set(tileKey(tile.row, tile.col), building as Wall);
    this.markTiles(fid, tile, building.tileSize);
  }

  /** Buildings go behind the units, the upper ones behind the lower ones. */
  protected updateSiblingIndex(): void {
    const placed = new Set<Building>();
    this.eachDefenceTile((row, col) => {
      const building = this.builidings.get(this.tileStatus.get(tileKey(row, col)) ?? 0);
      if (!building || placed.has(building)) return;
      building.node.siblingIndex = placed.size;
      placed.add(building);
    });
  }

  protected updateAllWallRes(): void {
    this.eachDefenceTile((row, col) => this.wallMap.get(tileKey(row, col))?.nearJoin(this.getWallNearStatus(row, col)));
  }

  protected forgetObjects(): void {
    const { fightObjs, atkGenerals, defGenerals, atkSoldiers, builidings, defBuildings, walls, tileStatus, wallMap } = this;
    for (const map of [fightObjs, atkGenerals, defGenerals, atkSoldiers, builidings, defBuildings, walls, tileStatus, wallMap]) map.clear();
  }

  private getWallNearStatus(row: number, col: number): number[] {
    return [tileKey(row + 1, col), tileKey(row - 1, col), tileKey(row, col - 1), tileKey(row, col + 1)].map((key) =>
      Number(this.wallMap.has(key)),
    );
  }

  /** A general's block is wider than his body: it never hides a building, which would then miss its place in the order. */
  private markTiles(fid: number, { row, col }: Tile, { width, height }: Size): void {
    for (let up = 0; up < height; up++) {
      for (let right = 0; right < width; right++) {
        const key = tileKey(row + up, col + right);
        if (this.builidings.has(fid) || !this.builidings.has(this.tileStatus.get(key) ?? 0)) this.tileStatus.set(key, fid);
      }
    }
  }

  private eachDefenceTile(visit: (row: number, col: number) => void): void {
    for (let row = MAP_ROW - 1; row >= DEFENSE_PLACE_BUILIDNG_MIN_ROW; row--) for (let col = 0; col < MAP_COL; col++) visit(row, col);
  }
}
