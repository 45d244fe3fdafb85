/*
 * Replays a fight's commands against a small model of what the client knows, and throws at the
 * first that doesn't fit. `read` takes the snapshot and then the frames in order, and hands each
 * command to its rule in `rules`. The rules share the maps of objects, skills and statuses, so
 * what one command leaves behind decides whether a later one holds. One instance serves one fight,
 * as ids and the frame count run on from frame to frame.
 */
import { BattleCmd, HurtFromType } from "#battle/battle_const";
import type { CommandOf, Commands } from "#battle/commands";
import { FightSide, FightType } from "#battle/game_obj_const";
import { isDefenceTile, isDropTile, type TilePair } from "#battle/grid";
import { isOnMap } from "./field";
import { FRAME_RATE } from "./setup";

interface Seen {
  pos: TilePair;
  createdAt: number;
  maxHp: number;
  hp: number;
  speed: number;
  anger: number;
  target: number;
  /**
   * Blows struck since the last change of target.
   */
  blows: number;
  dead: boolean;
  /** The step that it is taking. */
  step?: { to: TilePair; until: number };
}

/** Reads a fight's commands in the order in which the client applies them, and throws at whatever its replay could not bear. */
export class Audit {
  /**
   * The dead stay in it with their flag set, so that the outcome can be compared with the server's
   * bodies.
   */
  readonly objects = new Map<number, Seen>();
  /** The casters of the skills that have not ended, and the owners of the statuses that last. */
  readonly skills = new Map<number, number>();
  readonly statuses = new Map<number, number>();
  /**
   * Nothing is taken out, so no id can be used twice, and a hurt may still name a skill or status
   * that has ended.
   */
  private readonly ids = new Map<number, "object" | "skill" | "status">();
  /**
   * The first `read` raises it to 0, which marks the snapshot.
   */
  private frame = -1;
  /**
   * The whole frame at hand, so that a rule can also ask for commands that are applied after its
   * own.
   */
  private commands: Commands = {};
  private isStarted = false;

  /** The snapshot first, then each frame. */
  read(commands: Commands): void {
    this.frame++;
    this.commands = commands;
    // Keys that are numbers come in ascending order.
    for (const [key, list] of Object.entries(commands)) {
      for (const command of list) {
        // A kind without a rule passes unchecked.
        const rule = this.rules[Number(key) as BattleCmd] as ((command: object) => void) | undefined;
        try {
          // The snapshot may hold commands before the start. In later frames anything fails until
          // BattleStart has been read, so in its own frame that must have the lowest key.
          need(this.isStarted || !this.frame || Number(key) === BattleCmd.BattleStart, "comes before the start");
          rule?.(command);
        } catch (error) {
          throw new Error(`Frame ${this.frame}: ${BattleCmd[Number(key)]} ${JSON.stringify(command)} ${(error as Error).message}`);
        }
      }
    }
  }

  private has(kind: BattleCmd, id: number): boolean {
    return !!(this.commands[kind] as { id: number }[] | undefined)?.some((command) => command.id === id);
  }

  private living(id: number): Seen {
    const object = this.objects.get(id);
    need(object && !object.dead, `names ${id}, which is not alive`);
    return object;
  }

  private claim(id: number, kind: "object" | "skill" | "status"): void {
    need(!this.ids.has(id), "takes an id that is in use");
    this.ids.set(id, kind);
  }

  /**
   * Any cause but a status or a skill must name an object, dead or alive.
   */
  private needSource(from: number, dfrom: HurtFromType): void {
    const kind = dfrom === HurtFromType.STATUS ? "status" : dfrom === HurtFromType.SKILL ? "skill" : "object";
    need(this.ids.get(from) === kind, `comes from no ${kind} that the client knows`);
  }

  private readonly rules: { [K in BattleCmd]?: (command: CommandOf[K]) => void } = {
    [BattleCmd.BattleStart]: () => {
      need(!this.isStarted, "comes twice");
      this.isStarted = true;
    },
    [BattleCmd.Create]: ({ id, side, type, pos, gid, sid, tmpId }) => {
      this.claim(id, "object");
      // The object begins with zeros, which the attributes of the same frame must replace.
      need(this.has(BattleCmd.AttrChange, id), "comes without attributes");
      // Places are column first, but these two functions take the row first.
      need((side === FightSide.SideAttack ? isDropTile : isDefenceTile)(pos[1], pos[0]), "is not on its side's ground");
      need(type === FightType.General ? gid : type === FightType.Solder ? sid : tmpId, "has no template");
      this.objects.set(id, { pos, createdAt: this.frame, maxHp: 0, hp: 0, speed: 0, anger: 0, target: 0, blows: 0, dead: false });
    },
    [BattleCmd.PosUpdate]: ({ id, pos }) => {
      const object = this.living(id);
      // Only a caster may change its place without a step, and only in the frame of its cast.
      const rushes = this.commands[BattleCmd.PerformSkill]?.some(({ caster }) => caster === id);
      // Pairs are compared as text, since two arrays with equal numbers are not the same object.
      if (object.step) need(`${pos}` === `${object.step.to}` && this.frame === object.step.until, "doesn't end the step as it was begun");
      else need(rushes || `${pos}` === `${object.pos}`, "jumps");
      Object.assign(object, { pos, step: undefined });
    },
    [BattleCmd.PosMoveDistance]: ({ id, npos }) => {
      const object = this.living(id);
      const length = Math.hypot(npos[0] - object.pos[0], npos[1] - object.pos[1]);
      need(this.has(BattleCmd.PosUpdate, id) && object.createdAt < this.frame, "comes without its place, or before its speed");
      // A straight step has length 1 and a diagonal one about 1.41; two tiles are too far, and 0
      // would be no step.
      need(length > 0 && length < 2 && isOnMap(...npos), "leads to no neighbour");
      // At a speed of 2, a straight step takes half of FRAME_RATE in frames, rounded down. With a
      // speed still at 0 it would never end, hence the check of `createdAt` above.
      object.step = { to: npos, until: this.frame + Math.floor((FRAME_RATE * length) / object.speed) };
    },
    [BattleCmd.EnergyUpdate]: ({ id, anger }) => {
      // The bar begins at 0, so a first update to 0 fails as well.
      need(anger >= 0 && anger <= 100 && anger !== this.living(id).anger, "is no change within the bar");
      this.living(id).anger = anger;
    },
    [BattleCmd.PerformSkill]: ({ id, caster, skillInfo: { tids, pos } }) => {
      this.claim(id, "skill");
      need(!this.living(caster).step && ![...this.skills.values()].includes(caster), "is cast while walking or casting");
      need(tids.length && tids.every((tid) => this.living(tid)) && isOnMap(...pos), "lacks targets or a place");
      this.skills.set(id, caster);
    },
    // A skill that runs its course ends by this command too, so `skills` holds just those still
    // running.
    [BattleCmd.InterruptSkill]: ({ id }) => need(this.skills.delete(id), "ends no running skill"),
    [BattleCmd.AttrChange]: ({ id, prop }) => {
      // NaN and Infinity turn into null in JSON, and null fails both checks.
      need(prop.hp > 0 && [prop.atkSpeed, prop.atkRange, prop.moveSpeed].every(Number.isFinite), "lacks an attribute");
      // This fills the bar; a general who arrives wounded gets an HpUpdate in the frame of his
      // creation.
      Object.assign(this.living(id), { maxHp: prop.hp, hp: prop.hp, speed: prop.moveSpeed });
    },
    [BattleCmd.TargetChange]: ({ id, tid }) => {
      // 0 stands for no target, which needs nobody alive.
      need(tid !== this.living(id).target && (!tid || this.living(tid)), "changes nothing");
      Object.assign(this.living(id), { target: tid, blows: 0 });
    },
    [BattleCmd.Attack]: ({ id, tid, extra }) => {
      const object = this.living(id);
      need(!object.step && object.target === tid && this.living(tid), "is made while walking, or not at the target");
      // Counted before it is compared, so the first blow at a new target must carry 1.
      need(extra?.atkCnt === ++object.blows, "miscounts");
    },
    [BattleCmd.Hurt]: ({ id, from, dfrom, val, hurt }) => {
      this.needSource(from, dfrom);
      need(Number.isInteger(val) && hurt >= 0 && hurt <= val, "has an odd amount");
      need(this.living(id) && this.has(BattleCmd.HpUpdate, id), "moves no bar");
    },
    [BattleCmd.Recover]: ({ id, val }) => need(val > 0 && this.living(id) && this.has(BattleCmd.HpUpdate, id), "moves no bar"),
    [BattleCmd.HpUpdate]: ({ id, hp }) => {
      const object = this.living(id);
      need(this.has(BattleCmd.Hurt, id) || this.has(BattleCmd.Recover, id) || object.createdAt === this.frame, "has no cause");
      // An hp of 0 is accepted only if the same frame also tells of the death.
      need(Number.isInteger(hp) && hp >= 0 && hp <= object.maxHp && (hp || this.has(BattleCmd.Die, id)), "is outside the bar");
      object.hp = hp;
    },
    [BattleCmd.AddStatus]: ({ id, to, from, type }) => {
      this.claim(id, "status");
      // Whoever gave the status may be dead by now. A `tp_buff` must come in the frame in which
      // its bearer was created.
      need(
        this.objects.has(from) && (!type.startsWith("tp_buff") || this.living(to).createdAt === this.frame),
        "comes late or from nobody",
      );
      // For other types the condition above hasn't yet asked whether the bearer lives.
      this.living(to);
      this.statuses.set(id, to);
    },
    [BattleCmd.RemoveStatus]: ({ id }) => need(this.statuses.delete(id), "removes none that lasts"),
    // Broken JSON throws here by itself, and `read` adds the frame and the command to that message
    // too.
    [BattleCmd.SpecAction]: ({ id, args }) => need(this.living(id) && JSON.parse(args), "has no arguments"),
    [BattleCmd.Die]: ({ id, from, dfrom }) => {
      this.needSource(from, dfrom);
      need(this.living(id).hp === 0, "comes with hit points left");
      // Skills and statuses must have been ended by earlier commands, because the dead flag bars
      // later ones.
      need(![...this.skills.values(), ...this.statuses.values()].includes(id), "leaves a skill or a status behind");
      this.living(id).dead = true;
    },
  };
}

/**
 * Fails on whatever is falsy, so 0, null and an empty text count as missing. The `asserts` lets
 * callers use the value as present afterwards.
 */
function need(holds: unknown, complaint: string): asserts holds {
  if (!holds) throw new Error(complaint);
}
