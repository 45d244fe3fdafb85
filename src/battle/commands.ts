/*
 * What the battle server says happened, as it stands in the JSON texts of snapshots and frames. The local server writes
 * the same records. Objects, skills and statuses have ids of their own.
 */
import type { BattleCmd, HurtFromType, HurtType } from "./battle_const";
import type { FightSide, FightType } from "./game_obj_const";
import type { TilePair } from "./grid";

/** Set when it is there and true or not 0. */
export type Marker = boolean | number;

/** A new object, or the server's id for a unit that the player dropped. */
export interface CreateCmd {
  id: number;
  side: FightSide;
  type: FightType;
  /** The centre of a unit, the lower left tile of a building. */
  pos: TilePair;
  /** A general's template. */
  gid?: number;
  /** A soldier's kind. */
  sid?: number;
  /** A building's id in its layout, and its template. */
  bid?: number;
  tmpId?: number;
  /** Of soldiers and buildings. */
  grade?: number;
  /** Of outer buildings: an `OuterBuildingExtra` as JSON. */
  extra?: string;
}

export interface OuterBuildingExtra {
  visible?: Marker;
  res?: string;
  offset?: [dx: number, dy: number];
}

export interface PosUpdateCmd {
  id: number;
  pos: TilePair;
}

/** The unit runs towards `npos`. */
export interface PosMoveDistanceCmd {
  id: number;
  /** How far it has come in all. */
  mdst: number;
  npos: TilePair;
}

export interface EnergyUpdateCmd {
  id: number;
  /** 0 to 100. */
  anger: number;
}

export interface SkillInfo {
  tids: number[];
  pos: TilePair;
  /** The caster's breakthroughs. */
  tp1?: Marker;
  tp2?: Marker;
  tp3?: Marker;
}

export interface PerformSkillCmd {
  caster: number;
  /** Of this one casting. */
  id: number;
  /** The skill's row. */
  type: string;
  skillInfo: SkillInfo;
}

export interface InterruptSkillCmd {
  id: number;
  /** 0 when it ended, more when it was interrupted. */
  intr: number;
}

export interface FightProps {
  /** The most it can have. */
  hp: number;
  atkSpeed: number;
  atkRange: number;
  /** Tiles a second. */
  moveSpeed: number;
}

export interface AttrChangeCmd {
  id: number;
  prop: FightProps;
}

export interface TargetChangeCmd {
  id: number;
  /** 0 for none. */
  tid: number;
}

export interface AttackExtra {
  /** Counts the blows at one target, from 1. */
  atkCnt?: number;
  times?: number;
  pos?: TilePair;
  jn202011_tp3?: Marker;
  jn202012_tp2?: Marker;
  jn203005_tp3?: Marker;
  jn203010_tp2?: Marker;
}

export interface AttackCmd {
  id: number;
  tid: number;
  extra?: AttackExtra;
}

export interface HurtExtra {
  tp900001_2?: Marker;
  tp900001_3?: Marker;
  tp900003_3?: Marker;
  tp900005_2?: Marker;
}

export interface HurtCmd {
  /** The victim. */
  id: number;
  /** A status, a skill or else an object, as `dfrom` says. */
  from: number;
  dfrom: HurtFromType;
  dtype: HurtType;
  /** The amount that floats, and the one that the statistics count; both without `shieldVal`. */
  val: number;
  hurt: number;
  shieldVal?: number;
  /** Bits of `MechanismType`. */
  mecha?: number;
  /** The victim is immune. */
  invin?: Marker;
  cExt?: HurtExtra;
}

export interface RecoverCmd {
  id: number;
  val: number;
}

export interface HpUpdateCmd {
  id: number;
  hp: number;
}

export interface AddStatusCmd {
  /** Of this one status. */
  id: number;
  /** Its owner, and the object that put it on. */
  to: number;
  from: number;
  /** The status's row. */
  type: string;
  /** The sign of the first says whether it raises or lowers; of a shield it is the amount. */
  args?: number[];
  secs: number;
}

export interface RemoveStatusCmd {
  id: number;
}

export interface SpecActionCmd {
  id: number;
  /** "bossHpLayer", "shield_trans", "purify", or the show of one general. */
  key: string;
  /** JSON text. */
  args: string;
}

export interface DieCmd {
  id: number;
  from: number;
  dfrom: HurtFromType;
}

/** The record of each kind of command. */
export interface CommandOf {
  [BattleCmd.FrameUpdate]: object;
  [BattleCmd.BattleStart]: object;
  [BattleCmd.BattleEnd]: object;
  [BattleCmd.Create]: CreateCmd;
  [BattleCmd.MovePath]: object;
  [BattleCmd.PosUpdate]: PosUpdateCmd;
  [BattleCmd.PosMoveDistance]: PosMoveDistanceCmd;
  [BattleCmd.EnergyUpdate]: EnergyUpdateCmd;
  [BattleCmd.PerformSkill]: PerformSkillCmd;
  [BattleCmd.InterruptSkill]: InterruptSkillCmd;
  [BattleCmd.AttrChange]: AttrChangeCmd;
  [BattleCmd.TargetChange]: TargetChangeCmd;
  [BattleCmd.Attack]: AttackCmd;
  [BattleCmd.Hurt]: HurtCmd;
  [BattleCmd.Recover]: RecoverCmd;
  [BattleCmd.HpUpdate]: HpUpdateCmd;
  [BattleCmd.AddStatus]: AddStatusCmd;
  [BattleCmd.RemoveStatus]: RemoveStatusCmd;
  [BattleCmd.SpecAction]: SpecActionCmd;
  [BattleCmd.Die]: DieCmd;
}

/** A frame or a snapshot: `{ [BattleCmd.Die]: [{ id: 4, from: 2, dfrom: 0 }] }`. */
export type Commands = { [K in BattleCmd]?: CommandOf[K][] };

/** The commands of one kind in one frame. */
export interface FrameEntry {
  frame: number;
  key: BattleCmd;
  cmds: object[];
}
