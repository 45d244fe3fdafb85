import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { BattleCmd } from "../battle_const";
import { battlePace } from "../battle_pace";
import type { FrameEntry } from "../commands";
import { SfightUserPto } from "./sfight_user_pto";

const EVENTS: Partial<Record<BattleCmd, string>> = {
  [BattleCmd.BattleEnd]: EventConfig.BATTLE_CMD_BATTLE_END,
  [BattleCmd.Create]: EventConfig.BATTLE_CMD_CREATE_OBJ,
  [BattleCmd.MovePath]: EventConfig.BATTLE_CMD_MOVE_PATH,
  [BattleCmd.PosUpdate]: EventConfig.BATTLE_CMD_POS_UPDATE,
  [BattleCmd.PosMoveDistance]: EventConfig.BATTLE_CMD_MOVE_DISTANCE,
  [BattleCmd.EnergyUpdate]: EventConfig.BATTLE_CMD_ENERGY_UPDATE,
  [BattleCmd.PerformSkill]: EventConfig.BATTLE_CMD_ADD_SKILL,
  [BattleCmd.InterruptSkill]: EventConfig.BATTLE_CMD_REMOVE_SKILL,
  [BattleCmd.AttrChange]: EventConfig.BATTLE_CMD_ATTR_CHANGE,
  [BattleCmd.TargetChange]: EventConfig.BATTLE_CMD_TARGET_CHANGE,
  [BattleCmd.Attack]: EventConfig.BATTLE_CMD_ATTACK,
  [BattleCmd.Hurt]: EventConfig.BATTLE_CMD_OBJ_HURT,
  [BattleCmd.Recover]: EventConfig.BATTLE_CMD_OBJ_RECOVER,
  [BattleCmd.HpUpdate]: EventConfig.BATTLE_CMD_HP_UPDATE,
  [BattleCmd.AddStatus]: EventConfig.BATTLE_CMD_ADD_STATUS,
  [BattleCmd.RemoveStatus]: EventConfig.BATTLE_CMD_REMOVE_STATUS,
  [BattleCmd.SpecAction]: EventConfig.BATTLE_CMD_SPEC_ACTION,
  [BattleCmd.Die]: EventConfig.BATTLE_CMD_DIE,
};

/** Seconds of waiting frames: above these the pace doubles, or the replay jumps ahead; below `RELAX` a chosen speed-up rests. */
const HURRY = 2;
const CHASE = 5;
const RELAX = 1.5;
/** The same for the jump after a return from the background. */
const CHASE_ON_RETURN = 3;

/** What a replay asks of the battle, and tells it. */
export interface ReplayHost {
  isLineOpen(): boolean;
  hasSpeedUp(): boolean;
  /** While it jumps ahead nothing is animated. */
  onChase(running: boolean): void;
  onStart(): void;
  /** The server has ended, and all its frames are played. */
  onRunOut(): void;
}

/** Plays the frames of one fight a second behind the server: faster when they pile up, and at once when it is far behind. */
export class Replay {
  /** The fight runs: after the server's start and before the end. */
  battleStart = false;
  battleEnd = false;
  /** The result has come. */
  serverEnded = false;
  chaseFrame = false;
  private serverFrameRate = 1;
  /** Counts the ticks in which the replay went on. */
  private curCmdFrame = 0;
  /** Ticks for each frame: at the server's pace, and now. */
  private cmdExecuteBaseRate = 1;
  private cmdExecuteRate = 1;

  constructor(private readonly host: ReplayHost) {}

  /** The snapshot has said how many frames come in a second. */
  begin(serverFrameRate: number): void {
    this.serverFrameRate = serverFrameRate;
    this.cmdExecuteBaseRate = GameConst.GAME_FAME_RATE / serverFrameRate;
    this.curCmdFrame = battlePace.curBattleFrame = 0;
    this.setTimeScale(1);
  }

  /** Sixty times a second, on any display. */
  tick(): void {
    if (this.battleEnd || this.chaseFrame) return;
    if (!this.serverEnded && this.secondsWaiting < 1 && this.host.isLineOpen()) return;
    // A step may be a fraction, and no binary one: 60 / 7.
    const steps = ++this.curCmdFrame / this.cmdExecuteRate;
    if (Math.abs(steps - Math.round(steps)) < 1e-6) this.step();
  }

  onReturnFromBackground(): void {
    if (!this.battleEnd && this.secondsWaiting >= CHASE_ON_RETURN) this.chase();
  }

  /** Hands the commands of one frame to the battle, kind by kind. */
  play(entries: readonly FrameEntry[] = []): void {
    const frame = entries[0]?.frame;
    if (frame === undefined) return;
    if (!this.chaseFrame) battlePace.curBattleFrame = frame;
    emit(EventConfig.BATTLE_FRAME_UPDATE, frame);
    for (const { key, cmds } of entries) {
      if (key === BattleCmd.BattleStart) this.host.onStart();
      const event = EVENTS[key];
      const skipped = this.chaseFrame ? key === BattleCmd.Attack || key === BattleCmd.PosMoveDistance : key === BattleCmd.BattleEnd;
      if (event && !skipped) for (const cmd of cmds) emit(event, cmd);
    }
  }

  private get secondsWaiting(): number {
    return SfightUserPto.getCmdQueueSize() / this.serverFrameRate;
  }

  private step(): void {
    const waiting = this.secondsWaiting;
    if (this.serverEnded && !waiting) return this.host.onRunOut();
    if (this.battleStart && !this.serverEnded) {
      if (waiting > CHASE) this.chase();
      else if (waiting > HURRY) this.setTimeScale(0.5);
      else if (waiting < RELAX || !this.host.hasSpeedUp()) this.setTimeScale(1);
    }
    this.play(SfightUserPto.getServerCmd());
  }

  private chase(): void {
    this.host.onChase((this.chaseFrame = true));
    try {
      do {
        this.curCmdFrame++;
        this.play(SfightUserPto.getServerCmd());
      } while (this.secondsWaiting > 1);
    } finally {
      this.host.onChase((this.chaseFrame = false));
    }
  }

  private setTimeScale(scale: number): void {
    this.cmdExecuteRate = this.cmdExecuteBaseRate * scale;
    battlePace.timeScale = scale;
  }
}

/** One command that can't be shown must not cost the rest of its frame, where a death may stand. */
function emit(event: string, value: unknown): void {
  try {
    EventManager.Instance.emit(event, value);
  } catch (error) {
    console.error(`The battle could not show "${event}":`, error);
  }
}
