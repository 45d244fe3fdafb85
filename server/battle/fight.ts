/*
 * Runs one fight frame by frame and turns what happens into commands for the client. The
 * constructor fills the field with the defence and keeps the attackers in a reserve; a drop moves
 * one of them to the landing list, and the next step puts it on the field. Each step then lets due
 * actions, statuses and bodies do their work in that order and asks whether the fight is decided.
 * Shared state sits in the field, whose bodies keep their dead, so the decision and the score can
 * be read from them at any time.
 */
import { BattleCmd } from "#battle/battle_const";
import type { Commands, CreateCmd } from "#battle/commands";
import { FightSide, FightType } from "#battle/game_obj_const";
import { isDropTile, MAP_COL, MAP_ROW, type Tile } from "#battle/grid";
import { type Body, buildingBody, classOf, generalBody, least, MOVE_SPEED, soldierBody } from "./body";
import { Field, pairOf } from "./field";
import { type Drop, dropAll, guardPost, postOf, wave } from "./formations";
import { sufferStatuses } from "./hurts";
import { beBorn } from "./marks";
import { type Army, type ArmyGeneral, forceOf, FRAME_RATE, framesOf, GUARD, type Score, type Setup, standingGenerals } from "./setup";
import { defendersOf, starsOf } from "./stars";
import { actAsTower } from "./towers";
import { actAsUnit } from "./units";

const { SideAttack, SideDefence } = FightSide;

/** Frames that a dropped unit needs to land. */
const LANDING = 3;

/** Soldiers and buildings are as strong as their side's generals are on average. */
const meanForce = (army: Army): number => (army.generals.length ? forceOf(army) / army.generals.length : army.user.totalForce / 4);

/** One fight. It knows no clock and shares no chance: the same setup, seed and drops give the same commands. */
export class Fight {
  /** The defence as it stands before the first frame. */
  readonly snapshot: Commands;

  private readonly field: Field;
  /** The frames of the start and of the decision; 0 before them. */
  private startedAt = 0;
  private endedAt = 0;
  /** What has not been dropped yet, and what lands in the next frame. */
  private readonly reserve: Drop[];
  private readonly landing: Drop[] = [];

  constructor(
    private readonly setup: Setup,
    seed: number,
  ) {
    this.field = new Field(seed);
    // When the goal is "hold" the order of the reserve matters, since step takes from its front:
    // wave lists soldiers first, so the generals arrive last.
    this.reserve = setup.goal === "hold" ? wave(setup.attack) : dropAll(setup.attack);
    // Buildings go first, because the search for a defender's free tile has to see them.
    this.buildCity();
    this.postDefenders();
    if (!this.reserve.length || !defendersOf(this.bodies).length) throw new Error("A fight needs somebody on each side");
    this.snapshot = this.field.takeCommands();
  }

  get frame(): number {
    return this.field.frame;
  }

  get isOver(): boolean {
    return this.endedAt > 0;
  }

  get bodies(): readonly Body[] {
    return this.field.bodies;
  }

  /** The attacker drops a unit, which the next frame creates. False for one that he hasn't got, or a place that isn't his. */
  drop(drop: Drop): boolean {
    const { kind, template, col, row } = drop;
    // Only kind and template are matched; the place comes from the caller. Equal soldiers are
    // interchangeable, so any one of them leaves the reserve.
    const index = this.reserve.findIndex((left) => left.kind === kind && left.template === template);
    if (this.isOver || this.setup.goal === "hold" || index < 0) return false;
    // isDropTile takes the row first, unlike most calls here.
    if (!Number.isInteger(col) || !Number.isInteger(row) || !isDropTile(row, col)) return false;
    this.reserve.splice(index, 1);
    this.landing.push(drop);
    return true;
  }

  /** Drops all that is left, in formation. */
  dropAll(): void {
    // Walks a copy, because drop takes entries out of the reserve during the loop. With the goal
    // "hold" each drop is refused and the reserve stays for step to send.
    for (const drop of [...this.reserve]) this.drop(drop);
  }

  /** Plays one frame; after the deciding one they are empty. */
  step(): Commands {
    const { field, setup } = this;
    field.frame++;
    if (this.isOver) return {};
    // The first landing starts the fight early; otherwise it starts when the visiting time is up.
    // The frame is already at least 1 here, so 0 can stand for "not started".
    if (!this.startedAt && (this.landing.length || field.frame >= framesOf(setup.visitTs))) {
      this.startedAt = field.frame;
      field.emit(BattleCmd.BattleStart, {});
    }
    if (!this.startedAt) return {};

    // One attacker a frame: 40 soldiers and 3 generals take 43 frames to come on. An empty reserve
    // adds nothing.
    if (setup.goal === "hold") this.landing.push(...this.reserve.splice(0, 1));
    for (const drop of this.landing.splice(0)) this.land(drop);
    field.runDue();
    // Statuses run for all bodies before anyone acts, so one that dies of them no longer strikes
    // in this frame.
    for (const body of field.bodies) sufferStatuses(field, body);
    for (const body of field.bodies) {
      if (body.dead) continue;
      // A beam or a barrel doesn't wait for the next attack to let go.
      if (body.target?.dead) field.aim(body, undefined);
      // Still landing or busy with its last action.
      if (body.readyAt > field.frame) continue;
      if (body.isUnit) actAsUnit(field, body);
      else if (body.kind === "tower") actAsTower(field, body);
    }
    // Checked before the commands are taken, so that BattleEnd goes out with the frame that
    // decided the fight.
    if (this.isDecided()) this.end();
    return field.takeCommands();
  }

  /** Plays the whole fight without a player. */
  playOut(): Score {
    this.dropAll();
    while (!this.isOver) this.step();
    return this.score();
  }

  score(): Score {
    const { field, setup } = this;
    // The share of health left by gid: 300 of 1200 gives 0.25, a dead general 0. One who was not
    // dropped keeps the share he came with, or 1 if none was given. The side is compared too, as
    // both armies may bring the same general.
    const hpLeft = (side: FightSide, { generals }: Army): Record<number, number> =>
      Object.fromEntries(
        generals.map(({ gid, hpLeft: before = 1 }) => {
          const body = field.bodies.find((one) => one.side === side && one.kind === "general" && one.template === gid);
          return [gid, body ? body.hp / body.maxHp : before];
        }),
      );
    const boss = field.bodies.find(({ side, kind, dead }) => side === SideDefence && kind === "general" && !dead);
    return {
      ...starsOf(field.bodies, setup.goal, this.isOver),
      damage: field.damage,
      hpLeft: { attack: hpLeft(SideAttack, setup.attack), defence: hpLeft(SideDefence, setup.defence) },
      bossLayers: boss?.layers ?? 0,
      seconds: this.startedAt && Math.max(1, (this.endedAt || field.frame) - this.startedAt) / FRAME_RATE,
    };
  }

  private isDecided(): boolean {
    const { field, setup } = this;
    const defenders = defendersOf(field.bodies);
    // Four ways to end: all defenders dead, a camp lost when holding, no attacker alive or in
    // reserve, or time up. The landing list needs no look, since step has emptied it by now.
    // Started in frame 50 with 900 frames to fight, it ends in frame 950 at the latest.
    return (
      defenders.every(({ dead }) => dead) ||
      (setup.goal === "hold" && defenders.some(({ kind, dead }) => kind === "camp" && dead)) ||
      (!this.reserve.length && field.bodies.every(({ side, dead }) => side !== SideAttack || dead)) ||
      field.frame - this.startedAt >= framesOf(setup.fightTs)
    );
  }

  private end(): void {
    this.endedAt = this.field.frame;
    for (const body of this.field.bodies) this.field.endSkill(body, false);
    this.field.emit(BattleCmd.BattleEnd, {});
  }

  private buildCity(): void {
    const { layout, defence } = this.setup;
    // Only positive bids are buildings; negative ones mark the posts of generals.
    for (const { bid, tmpId, pos, extraInfo } of layout?.units.filter((unit) => unit.bid > 0) ?? []) {
      const grade = layout!.buildings.find((building) => building.tmpId === tmpId)?.grade ?? 1;
      const body = buildingBody(SideDefence, tmpId, { col: pos[0]!, row: pos[1]! }, meanForce(defence));
      this.create(body, { type: FightType.Building, bid, tmpId, grade, extra: extraInfo });
    }
  }

  private postDefenders(): void {
    const { layout, defence, goal } = this.setup;
    const generals = standingGenerals(defence);
    for (const general of generals) {
      // A general's post is the unit whose bid is his class negated: class 3 looks for -3. Without
      // one, postOf decides.
      const [col, row] = layout?.units.find(({ bid }) => bid === -classOf(general.gid))?.pos ?? [];
      const post = col === undefined || row === undefined ? postOf(general.gid, generals.length === 1) : { col, row };
      // Each general is created before the next tile is sought, so that two with the same post
      // don't share it.
      const body = this.createGeneral(SideDefence, general, this.freeTileNear(post));
      if (typeof goal !== "object") continue;
      body.layers = goal.bossLayers;
      if (body.layers < Infinity) this.field.show(body, "bossHpLayer", { layer: body.layers });
    }
    for (const { cnt } of defence.soldiers.filter(({ sid }) => sid === GUARD)) {
      for (let i = 0; i < cnt; i++) this.createSoldier(SideDefence, GUARD, this.freeTileNear(guardPost(i)));
    }
    // Set once everybody stands. In hurt, a blow at a defending unit or the fall of a building
    // other than a wall ends the calm.
    this.field.isCalm = !!layout;
  }

  /** Where no building stands and no unit is in the way. */
  private freeTileNear(post: Tile): Tile {
    const tiles = Array.from({ length: MAP_COL * MAP_ROW }, (_, at) => ({ col: at % MAP_COL, row: Math.floor(at / MAP_COL) }));
    const units = this.field.bodies.filter(({ isUnit }) => isUnit);
    const isFree = ({ col, row }: Tile): boolean =>
      !this.field.buildingAt(col, row) && units.every((unit) => Math.hypot(unit.col - col, unit.row - row) > unit.radius);
    // A free post is its own nearest tile, at distance 0. If the whole map is taken, the post is
    // used all the same.
    return least(tiles.filter(isFree), ({ col, row }) => Math.hypot(post.col - col, post.row - row)) ?? post;
  }

  private land({ kind, template, ...at }: Drop): void {
    const general = kind === "general" && this.setup.attack.generals.find(({ gid }) => gid === template);
    // A general who lands also gets his marks; a soldier doesn't.
    const body = general ? this.createGeneral(SideAttack, general, at) : this.createSoldier(SideAttack, template, at);
    // Not all in step.
    body.readyAt = this.field.frame + LANDING + this.field.roll(3);
  }

  private createGeneral(side: FightSide, general: ArmyGeneral, at: Tile): Body {
    const body = this.create(generalBody(side, general, at), { type: FightType.General, gid: general.gid });
    // Comes after create, so that the client knows the body before it hears of its statuses.
    beBorn(this.field, body);
    return body;
  }

  private createSoldier(side: FightSide, sid: number, at: Tile): Body {
    const army = side === SideAttack ? this.setup.attack : this.setup.defence;
    // The sid must be among the army's soldiers. That holds for both callers, which take it from
    // that very list.
    const { grade } = army.soldiers.find((kind) => kind.sid === sid)!;
    return this.create(soldierBody(side, sid, at, meanForce(army)), { type: FightType.Solder, sid, grade });
  }

  private create(body: Body, what: Omit<CreateCmd, "id" | "side" | "pos">): Body {
    const { field } = this;
    const { id, side, hp, maxHp, range, isUnit } = field.add(body);
    field.emit(BattleCmd.Create, { id, side, pos: pairOf(body), ...what });
    // Announces full health first; a body that arrives wounded is corrected by the HpUpdate below.
    field.emit(BattleCmd.AttrChange, { id, prop: { hp: maxHp, atkSpeed: 1, atkRange: range, moveSpeed: isUnit ? MOVE_SPEED : 0 } });
    if (hp < maxHp) field.emit(BattleCmd.HpUpdate, { id, hp });
    return body;
  }
}
