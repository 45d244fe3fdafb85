import { BattleCmd } from "#battle/battle_const";
import type { CommandOf, Commands } from "#battle/commands";
import { MAP_COL, MAP_ROW, type Tile, type TilePair } from "#battle/grid";
import { dice } from "../world/dice";
import { type Body, distanceTo } from "./body";

export const pairOf = ({ col, row }: Tile): TilePair => [Math.round(col), Math.round(row)];

export const isOnMap = (col: number, row: number): boolean => col >= 0 && col < MAP_COL && row >= 0 && row < MAP_ROW;

/** What the rules of one fight share: who stands where, the frame with its commands, and chance. */
export class Field {
  frame = 0;
  /** By id, the dead included. */
  readonly bodies: Body[] = [];
  /** What the defending generals have taken. */
  damage = 0;
  /** A city's defenders keep their posts until the enemy is inside and near, hurts one of them or fells a tower. */
  isCalm = false;
  /** A whole number from 0 to just below `sides`. */
  readonly roll: (sides: number) => number;

  private lastId = 0;
  private commands: Commands = {};
  private readonly due = new Map<number, (() => void)[]>();
  private readonly ground = Array.from<Body | undefined>({ length: MAP_COL * MAP_ROW });

  constructor(seed: number) {
    this.roll = dice("fight", seed);
  }

  /** Objects, skills and statuses count together. */
  newId(): number {
    return ++this.lastId;
  }

  add(body: Body): Body {
    body.id = this.newId();
    this.bodies.push(body);
    if (body.isUnit) return body;
    for (let row = body.row; row < body.row + body.height; row++) {
      for (let col = body.col; col < body.col + body.width; col++) if (isOnMap(col, row)) this.ground[row * MAP_COL + col] = body;
    }
    return body;
  }

  /** Ruins are in nobody's way. */
  buildingAt(col: number, row: number): Body | undefined {
    const building = this.ground[row * MAP_COL + col];
    return building?.dead ? undefined : building;
  }

  /** The living of the other side; walls are nobody's enemies. */
  enemiesOf({ side }: Body): Body[] {
    return this.bodies.filter((other) => !other.dead && other.side !== side && other.kind !== "wall");
  }

  enemiesAround(body: Body, { col, row }: Tile, radius: number): Body[] {
    return this.enemiesOf(body).filter((enemy) => distanceTo(col, row, enemy) <= radius);
  }

  /** The living generals of a body's side, itself included. */
  generalsWith({ side }: Body): Body[] {
    return this.bodies.filter((other) => !other.dead && other.side === side && other.kind === "general");
  }

  emit<K extends BattleCmd>(kind: K, command: CommandOf[K]): void {
    ((this.commands[kind] ??= []) as CommandOf[K][]).push(command);
  }

  /** Has the client show something that belongs to one body. */
  show({ id }: Body, key: string, args: unknown): void {
    this.emit(BattleCmd.SpecAction, { id, key, args: JSON.stringify(args) });
  }

  /** Hands over what has been said since the last time. */
  takeCommands(): Commands {
    const { commands } = this;
    this.commands = {};
    return commands;
  }

  /** Runs something at the beginning of a later frame, or with 0 at once. */
  after(frames: number, run: () => void): void {
    if (frames <= 0) return run();
    const frame = this.frame + frames;
    this.due.set(frame, [...(this.due.get(frame) ?? []), run]);
  }

  runDue(): void {
    for (const run of this.due.get(this.frame) ?? []) run();
    this.due.delete(this.frame);
  }

  aim(body: Body, target: Body | undefined): void {
    if (body.target === target) return;
    body.target = target;
    body.blowsAtTarget = 0;
    this.emit(BattleCmd.TargetChange, { id: body.id, tid: target?.id ?? 0 });
  }

  endSkill(body: Body, interrupted: boolean): void {
    if (body.casting) this.emit(BattleCmd.InterruptSkill, { id: body.casting, intr: interrupted ? 1 : 0 });
    body.casting = 0;
  }

  setEnergy(body: Body, energy: number): void {
    const anger = Math.max(0, Math.min(100, energy));
    if (body.kind !== "general" || body.dead || anger === body.energy) return;
    body.energy = anger;
    this.emit(BattleCmd.EnergyUpdate, { id: body.id, anger });
  }
}
