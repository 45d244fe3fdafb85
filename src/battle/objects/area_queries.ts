import { Graphics } from "#engine/drawing/graphics";
import { Widget } from "#engine/layout/widget";
import type { Vec2 } from "#engine/scene/geometry";
import { Node } from "#engine/scene/node";
import { FightSide } from "../game_obj_const";
import { GRID_WIDTH } from "../grid";
import { MapUtil } from "../map_util";
import type { Building } from "./buildings/building";
import type { FightObject } from "./fight_object";
import { ObjectRegistry } from "./object_registry";
import type { General } from "./units/general";
import type { Soldier } from "./units/soldier";

/** Whether a body of that radius, in pixels, meets the area. */
type Area = (at: Vec2, radius: number) => boolean;

const NO_LIMIT = 999;
const limitOf = (limit = 0): number => (limit > 0 ? limit : NO_LIMIT);

function circle(centre: Vec2, reach: number): Area {
  return (at, radius) => MapUtil.is2CircleCross(centre, reach, at, radius);
}

function frontRect(start: Vec2, target: Vec2, offset: number, width: number, length: number): Area {
  const [corner, , opposite] = MapUtil.getRectArea(start, target, offset, width, length);
  return (at, radius) => MapUtil.isCircleRectCross(at, radius, corner, opposite);
}

function sector(start: Vec2, toward: Vec2, offset: number, degrees: number, reach: number): Area {
  const aim = MapUtil.getRadian2(start.x, start.y, toward.x, toward.y);
  const apex = { ...MapUtil.getForwardPos2(start, aim, Math.max(0, offset)) };
  const tip = { ...MapUtil.getForwardPos2(apex, aim, reach) };
  return (at, radius) => MapUtil.isCircleSectorCross(at, radius, apex, tip, reach, MapUtil.angle2Radian(degrees));
}

function living<T extends FightObject>(objects: Map<number, T>, area: Area): T[] {
  const found: T[] = [];
  for (const object of objects.values()) if (!object.isDie && area(object.node, object.objRadius * GRID_WIDTH)) found.push(object);
  return found;
}

/** Of too many, those with the lowest ids. */
function pick<T extends FightObject>(objects: Map<number, T>, area: Area, limit?: number): T[] {
  const found = living(objects, area);
  return found.length > limitOf(limit) ? found.sort((a, b) => a.fid - b.fid).slice(0, limitOf(limit)) : found;
}

/**
 * Tells skills and towers who stands in the area of an effect, and so shows its hit; what it costs is the server's word.
 * Lengths are pixels, angles degrees; a limit that isn't above 0 is none.
 */
export class AreaQueries extends ObjectRegistry {
  private drawing?: Graphics;

  getObjsInCircle(centre: Vec2, radius: number, side: FightSide, limit?: number, noWall?: boolean): FightObject[] {
    return this.objectsIn(circle(centre, radius), side, limit, noWall);
  }

  getGeneralsInCircle(centre: Vec2, radius: number, side: FightSide, limit?: number): General[] {
    return this.generalsIn(circle(centre, radius), side, limit);
  }

  getSoldiersInCircle(centre: Vec2, radius: number, limit?: number): Soldier[] {
    return pick(this.atkSoldiers, circle(centre, radius), limit);
  }

  getBuildingsInCircle(centre: Vec2, radius: number, limit?: number, noWall?: boolean): Building[] {
    return this.buildingsIn(circle(centre, radius), limit, noWall);
  }

  getObjInFrontRect(
    start: Vec2,
    target: Vec2,
    offset: number,
    width: number,
    length: number,
    side: FightSide,
    limit?: number,
    noWall?: boolean,
  ): FightObject[] {
    return this.objectsIn(frontRect(start, target, offset, width, length), side, limit, noWall);
  }

  getGeneralInFrontRect(
    start: Vec2,
    target: Vec2,
    offset: number,
    width: number,
    length: number,
    side: FightSide,
    limit?: number,
  ): General[] {
    return this.generalsIn(frontRect(start, target, offset, width, length), side, limit);
  }

  getSoldierInFrontRect(start: Vec2, target: Vec2, offset: number, width: number, length: number, limit?: number): Soldier[] {
    return pick(this.atkSoldiers, frontRect(start, target, offset, width, length), limit);
  }

  getBuildingInFrontRect(
    start: Vec2,
    target: Vec2,
    offset: number,
    width: number,
    length: number,
    limit?: number,
    noWall?: boolean,
  ): Building[] {
    return this.buildingsIn(frontRect(start, target, offset, width, length), limit, noWall);
  }

  getObjsInSector(
    start: Vec2,
    toward: Vec2,
    offset: number,
    angle: number,
    radius: number,
    side: FightSide,
    limit?: number,
    noWall?: boolean,
  ): FightObject[] {
    return this.objectsIn(sector(start, toward, offset, angle, radius), side, limit, noWall);
  }

  getGeneralsInSector(
    start: Vec2,
    toward: Vec2,
    offset: number,
    angle: number,
    radius: number,
    side: FightSide,
    limit?: number,
  ): General[] {
    return this.generalsIn(sector(start, toward, offset, angle, radius), side, limit);
  }

  getSoldiersInSector(start: Vec2, toward: Vec2, offset: number, angle: number, radius: number, limit?: number): Soldier[] {
    return pick(this.atkSoldiers, sector(start, toward, offset, angle, radius), limit);
  }

  getBuildingsInSector(
    start: Vec2,
    toward: Vec2,
    offset: number,
    angle: number,
    radius: number,
    limit?: number,
    noWall?: boolean,
  ): Building[] {
    return this.buildingsIn(sector(start, toward, offset, angle, radius), limit, noWall);
  }

  /** A sheet over the map, on which a developer can have areas drawn. */
  addDrawNode(): Graphics {
    if (this.drawing) return this.drawing;
    const node = new Node("draw");
    node.setAnchor(0, 0);
    Object.assign(node.addComponent(Widget), { top: 0, bottom: 0, left: 0, right: 0 });
    this.drawing = node.addComponent(Graphics);
    this.node.parent!.addChild(node);
    return this.drawing;
  }

  drawRect(...[first, ...others]: [Vec2, Vec2, Vec2, Vec2]): void {
    this.draw((pen) => others.reduce((line, { x, y }) => line.lineTo(x, y), pen.moveTo(first.x, first.y)).close());
  }

  drawCircle({ x, y }: Vec2, radius: number): void {
    this.draw((pen) => pen.circle(x, y, radius));
  }

  drawLine(from: Vec2, to: Vec2): void {
    this.draw((pen) => pen.moveTo(from.x, from.y).lineTo(to.x, to.y));
  }

  drawDot(point: Vec2): void {
    this.drawCircle(point, 5);
  }

  drawSector({ x, y }: Vec2, radius: number, startAngle: number, endAngle: number): void {
    this.draw((pen) => pen.sector(x, y, radius, startAngle, endAngle));
  }

  private draw(trace: (pen: Graphics) => Graphics): void {
    trace(this.addDrawNode()).stroke("#ff0000", 5);
  }

  private generalsIn(area: Area, side: FightSide, limit?: number): General[] {
    return pick(side === FightSide.SideAttack ? this.atkGenerals : this.defGenerals, area, limit);
  }

  private buildingsIn(area: Area, limit?: number, noWall?: boolean): Building[] {
    const found = pick(this.defBuildings, area, limit);
    return noWall ? found : [...found, ...living(this.walls, area)].slice(0, limitOf(limit));
  }

  /** Generals first; the others get the places that are left. */
  private objectsIn(area: Area, side: FightSide, limit?: number, noWall?: boolean): FightObject[] {
    const generals = this.generalsIn(area, side, limit);
    const left = limitOf(limit) - generals.length;
    if (!left) return generals;
    return [...generals, ...(side === FightSide.SideDefence ? this.buildingsIn(area, left, noWall) : pick(this.atkSoldiers, area, left))];
  }
}
