/*
 * What the battle must know of the modes that start it. Each mode says it in its own room, as its file loads:
 *
 *     registerBattleMode(BattleType.Mine, { reopen: () => [{ view: ViewConfig.MINE_VIEW }] });
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import type { BattleType } from "./battle_const";
import type { BattleResult, BattleResultExt } from "./schema";

/** A screen that opens again after a battle, with its parameters. */
export interface ExitFightOpenView {
  view: ViewEntry;
  param?: unknown;
}

export type Cost = readonly [itemId: number, amount: number];

/** How a fight ended, as the result panel sees it. */
export interface Verdict {
  won: boolean;
  result: BattleResult;
  ext: BattleResultExt;
}

/** The buttons of the result panel. */
export interface ResultButtons {
  /** Absent: there is no such button. */
  next?: {
    text: string;
    /** Seconds after which it presses itself. */
    countdown?: number;
    cost?: Cost;
  };
  /** The exit button's text instead of the usual one; false hides it. */
  exit?: string | false;
}

/** The steps of the rewards for damage to a boss, each by the damage dealt so far. */
export interface BossRewards {
  getCurReward(hurt: number): number;
  getNextReward(hurt: number): number;
  getCurVal(hurt: number): number;
  getCurMax(hurt: number): number;
}

/** One side of a fight about points. */
export interface ScoreSide {
  name: string;
  avatar: string;
  avaFrame: string | number;
  /** What it has now, and what this fight changed. */
  total: number;
  delta: number;
}

export interface BattleMode {
  /** The stage or wave, above the map. */
  caption?(): string;
  /** What it costs to look for another opponent before the first drop; nothing where that isn't offered. */
  searchCost?(): Cost | undefined;
  bossRewards?(): BossRewards;

  /** The stars that make a win; 1 by default, 0 where one can't lose. */
  starsToWin?(): number;
  /** By default there is only the exit button. */
  buttons?(verdict: Verdict): ResultButtons;
  /** The player's side and the opponent's, where the result shows their points. */
  scores?(): readonly ScoreSide[];
  /**
   * Stands between a press of the next button and the next fight: calls `go` at once, after a question, or not at all.
   * False when it refuses the press, which then makes no sound.
   */
  confirmNext?(go: () => void): boolean | void;

  /** Asks the server for a fight, with what the `goto…` of `BattleManager` was given. */
  start?(...args: any[]): void;
  /** Whether another fight can be had; tells the player if not. */
  canNext?(): boolean;
  /** Asks the server for the next fight. "leave": the next button leaves the battle. */
  next?: (() => void) | "leave";
  /** The screens that open again after the battle, in order. `goId` is the jump that the player chose instead, or 0. */
  reopen?(exit: { stars: number; goId: number }): ExitFightOpenView[];

  /** The server has decided a fight at once. True: the mode has shown the result itself. */
  onSkipped?(result: BattleResult): boolean | void;
  /** The short result of a skipped fight has opened. */
  onSkipShown?(): void;
  /** Its button asks for the same fight, played this time. */
  fightSkippedAgain?(): void;
  /** The player is back on the main screen after a battle of any type. */
  afterAnyBattle?(type: BattleType | undefined): void;
}

const modes = new Map<BattleType | undefined, BattleMode>();

export function registerBattleMode(type: BattleType, mode: BattleMode): void {
  if (modes.has(type)) throw new Error(`Battle type ${type} is registered twice: keep the one in the mode's own room`);
  modes.set(type, mode);
}

export const battleMode = (type: BattleType | undefined): BattleMode => modes.get(type) ?? {};

export const allBattleModes = (): Iterable<BattleMode> => modes.values();
