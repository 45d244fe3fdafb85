import { AttackType } from "#battle/battle_const";
import { BuildingType, type FightSide } from "#battle/game_obj_const";
import type { Tile } from "#battle/grid";
import { serverTable } from "../tables";
import type { ArmyGeneral } from "./setup";

export type Kind = "general" | "soldier" | "tower" | "camp" | "wall";

export interface Status {
  readonly id: number;
  readonly type: string;
  readonly from: Body;
  /** The frames in which it came and will go. */
  readonly since: number;
  readonly until: number;
  /** What it hurts each second. */
  readonly sting: number;
  /** What it can still absorb. */
  shield: number;
}

/** Tiles a second. */
export const MOVE_SPEED = 2.4;
/** Ranges are gaps between bodies, in tiles. */
export const NEAR = 1;
const FAR = 6;
const SOLDIER_RADIUS = 0.7;

/** As attributes name whom they are against, by number. */
const CLASSES = ["dun", "jian", "gong", "shan"];
const KINGDOMS = ["wei", "shu", "wu", "qun"];

interface Factors {
  hp: number;
  blow: number;
  range: number;
}

/** Shield, sword, bow and fan. */
const classes: Record<number, Factors> = {
  1: { hp: 1.5, blow: 0.7, range: NEAR },
  2: { hp: 1, blow: 1, range: NEAR },
  3: { hp: 0.7, blow: 1.2, range: FAR },
  4: { hp: 0.7, blow: 1, range: FAR },
};
/** How much stronger a kind of soldiers is than the plainest, by its quality. The best fight from near, and are to match archers. */
const SOLDIERS: Record<number, number> = { 4: 1.05, 5: 1.3 };
const buildings = {
  tower: { hp: 0.3, blow: 0.15, range: 8 },
  camp: { hp: 1, blow: 0, range: 0 },
  wall: { hp: 0.1, blow: 0, range: 0 },
};

/** Whatever stands on the field. `col` and `row` are the tile that a unit has reached last, or a building's lower left one. */
export class Body implements Tile {
  id = 0;
  col: number;
  row: number;
  readonly maxHp: number;
  hp: number;
  /** Bars of hit points, the present one included. */
  layers = 1;
  readonly blow: number;
  readonly range: number;
  /** A unit is a circle, a building a block of tiles. */
  radius = 0;
  width = 1;
  height = 1;
  /** A general's breakthroughs follow from it. */
  star = 0;
  /** A general's class and kingdom, and what he has against those of others. */
  kinds: readonly string[] = [];
  attributes: Readonly<Record<string, number>> = {};

  dead = false;
  /** The frame of its next decision. */
  readyAt = 0;
  /** The tile that it is walking to. */
  next?: Tile;
  walked = 0;
  /** Steps taken within range of the target, in search of room. */
  shuffles = 0;
  target?: Body;
  blowsAtTarget = 0;
  /** Whom it must attack, and until which frame. */
  taunt?: { by: Body; until: number };
  energy = 0;
  /** The id of the skill that it is performing. */
  casting = 0;
  statuses: Status[] = [];
  private readonly counts = new Map<string, number>();

  constructor(
    readonly side: FightSide,
    readonly kind: Kind,
    /** Its row in the table of generals, soldiers or buildings. */
    readonly template: number,
    { col, row }: Tile,
    force: number,
    factors: Factors,
  ) {
    this.col = col;
    this.row = row;
    this.hp = this.maxHp = Math.max(1, Math.round((force / 10) * factors.hp));
    this.blow = (force / 150) * factors.blow;
    this.range = factors.range;
  }

  get isUnit(): boolean {
    return this.kind === "general" || this.kind === "soldier";
  }

  /** Counts something, and tells how often it has been now. */
  count(what: string): number {
    this.counts.set(what, (this.counts.get(what) ?? 0) + 1);
    return this.counts.get(what)!;
  }

  statusOf(type: string): Status | undefined {
    return this.statuses.find((status) => status.type === type);
  }
}

export function generalBody(side: FightSide, { gid, force, star, bodyRadius, attributes = {}, hpLeft = 1 }: ArmyGeneral, at: Tile): Body {
  const { fightType, home } = rowOf(gid);
  const body = new Body(side, "general", gid, at, force, classes[fightType]!);
  body.hp = Math.ceil(body.maxHp * Math.min(1, hpLeft));
  const kinds = [CLASSES[fightType - 1]!, KINGDOMS[home - 1]!];
  return Object.assign(body, { radius: bodyRadius / 10, star, kinds, attributes });
}

export function soldierBody(side: FightSide, sid: number, at: Tile, force: number): Body {
  const share = 0.15 * (SOLDIERS[soldierRow(sid).quality] ?? 1);
  const body = new Body(side, "soldier", sid, at, force, { hp: share, blow: share, range: isRanged(sid) ? FAR : NEAR });
  return Object.assign(body, { radius: SOLDIER_RADIUS });
}

export function buildingBody(side: FightSide, tmpId: number, at: Tile, force: number): Body {
  const { buildingType, size } = known(serverTable("info_building")[tmpId], `building ${tmpId}`);
  const kind = buildingType === BuildingType.BaseCamp ? "camp" : buildingType === BuildingType.Defence ? "tower" : "wall";
  const [width, height] = size;
  // A long piece of the outer wall holds as much as the short ones that it stands for.
  const body = new Body(side, kind, tmpId, at, kind === "wall" ? force * width : force, buildings[kind]);
  return Object.assign(body, { width, height });
}

const rowOf = (gid: number) => known(serverTable("info_generals")[gid], `general ${gid}`);

export const classOf = (gid: number): number => rowOf(gid).fightType;

const soldierRow = (sid: number) => known(serverTable("info_character")[sid], `soldier ${sid}`);

export const isRanged = (sid: number): boolean => soldierRow(sid).atkType !== AttackType.Near;

function known<Row>(row: Row | undefined, what: string): Row {
  if (!row) throw new Error(`No table has the ${what}`);
  return row;
}

/** The middle of a body, in tiles. */
export const centreOf = ({ col, row, width, height }: Body): Tile => ({ col: col + (width - 1) / 2, row: row + (height - 1) / 2 });

/** From a point to the edge of a body, in tiles. */
export function distanceTo(col: number, row: number, body: Body): number {
  const rim = body.isUnit ? 0 : 0.5;
  const dx = Math.max(0, body.col - rim - col, col - (body.col + body.width - 1 + rim));
  const dy = Math.max(0, body.row - rim - row, row - (body.row + body.height - 1 + rim));
  return Math.sqrt(dx * dx + dy * dy) - body.radius;
}

export function gapBetween(one: Body, other: Body): number {
  const { col, row } = centreOf(one);
  return distanceTo(col, row, other) - (one.isUnit ? one.radius : one.width / 2);
}

export const reaches = (one: Body, other: Body): boolean => gapBetween(one, other) <= one.range;

/** The first of those with the least value. */
export function least<T>(all: readonly T[], valueOf: (one: T) => number): T | undefined {
  let best: T | undefined;
  let lowest = Infinity;
  for (const one of all) {
    const value = valueOf(one);
    if (value < lowest) [best, lowest] = [one, value];
  }
  return best;
}

export const nearest = (body: Body, others: readonly Body[]): Body | undefined => least(others, (other) => gapBetween(body, other));

export const weakest = (bodies: readonly Body[]): Body | undefined => least(bodies, ({ hp, maxHp }) => hp / maxHp);
