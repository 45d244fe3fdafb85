import type { Args, CallName, Calls } from "#net/schema_dsl";
import type { MissionRow } from "#missions/tables/mission";
import type { Boost, Strengthened } from "./features/generals/strength";
import type { GameServer } from "./game_server";
import type { Run } from "./world/calendar";
import type { EventName } from "./world/events";
import type { Host } from "./world/hosts";

type NameOf<C> = C extends Calls ? CallName<C> : never;
type ArgsOf<C, N> = C extends Calls ? (N extends CallName<C> ? Args<C, N> : never) : never;
type Requests<C> = Extract<NameOf<C>, `rpc_server_${string}`>;

/** An account's role on one host; lives as long as the server, so that a reconnect finds it again. */
export interface Player {
  readonly account: string;
  readonly uid: number;
  readonly host: Host;
  /** Starts far into the game, with guides done; a newcomer starts with nothing. Every feature's `state` serves both. */
  readonly isVeteran: boolean;
  /** Days since the host opened, from 1. */
  readonly worldDay: number;
  /** Seconds since leaving the game; 0 while in it. */
  readonly awayFor: number;
  readonly server: GameServer;
  /** What another feature keeps of this player. */
  of<S>(feature: Feature<S, any>): S;
  /** Sends to the player, if in the game: `player.push(itemCalls, "rpc_client_item_update", items)`. */
  push<C extends Calls, N extends CallName<C>>(calls: C, name: N, ...values: Args<C, N>): void;
}

/** One line to the server, as a feature sees it. */
export interface Session<S, C> {
  /** Who logged in on this line; asking before the login fails. */
  readonly player: Player;
  /** What the feature keeps of the player. */
  readonly state: S;
  readonly server: GameServer;
  /** "default" for the game server's lines, "battle" for those to /battle. */
  readonly network: string;
  /** Sends to this line: `session.send.rpc_client_friend_list(friends)`. */
  readonly send: { readonly [N in NameOf<C>]: (...values: ArgsOf<C, N>) => void };
  /** The same for the calls of other features. */
  push<D extends Calls, N extends CallName<D>>(calls: D, name: N, ...values: Args<D, N>): void;
  /** Ties the line to an account's role, by default the veteran; it is created when it is new. */
  login(account: string, host?: Host): Player;
  /** The player enters the game: every feature sends what it has to say. */
  enter(): void;
  close(): void;
}

/** A command of the debug console. */
export interface Command {
  /** Its rows in the console's list: each name with the words that follow the command's own. */
  readonly list: Readonly<Record<string, string>>;
  /** Answers with a text when it can't be done. */
  run(player: Player, ...words: (string | undefined)[]): string | void;
}

/** A command's word as a whole number within these bounds, or nothing. */
export function wholeNumber(word: string | undefined, least: number, most: number): number | undefined {
  return word && /^\d+$/.test(word) && Number(word) >= least && Number(word) <= most ? Number(word) : undefined;
}

/** Reads off how far a player is in a mission; `key` is the row's: a building, a quality, a kind of soldier. */
export type Standing = (player: Player, key: number, row: MissionRow) => number;

/** The `new…` hooks change the state, of absent players too; the `on…` hooks follow them and tell those who are in the game. */
export interface Feature<S, C> {
  readonly name: string;
  /** The feature's calls, or a list of call sets: what it answers and what it sends. */
  readonly calls: C | readonly C[];
  /** The state of a new player. */
  state?(player: Player): S;
  readonly handlers: { readonly [N in Requests<C>]?: (session: Session<S, C>, ...values: ArgsOf<C, N>) => void };
  /** The player has entered the game. */
  onEnter?(session: Session<S, C>): void;
  /** A line that had logged in has ended, whoever ended it; `session.network` tells which. */
  onClose?(session: Session<S, C>): void;
  /** A role has been created: for what others must see of it before it enters. */
  newPlayer?(player: Player): void;
  /** Pays for places on a board that `newDay` or `newWeek` clears; `endsWeek` when the week is over, too. */
  endDay?(state: S, player: Player, endsWeek: boolean): void;
  /** Resets what is daily; once, however many days have passed. */
  newDay?(state: S, player: Player, days: number): void;
  /** Resets what is weekly, on Monday, after `newDay`. */
  newWeek?(state: S, player: Player): void;
  /** A day has begun. */
  onDay?(session: Session<S, C>): void;
  /** The clock has been moved. */
  onJump?(session: Session<S, C>): void;
  /** The timed events of which `newPhase` and `onPhase` hear. */
  readonly events?: readonly EventName[];
  /** Settles or resets; called for every phase in turn, also for those that a jump passes over. */
  newPhase?(state: S, player: Player, run: Run): void;
  /** An event is in another phase, or has other times. */
  onPhase?(session: Session<S, C>, run: Run): void;
  /** Console commands by their first word: `{ fight: { list: { 战斗: "2" }, run(player, type) {} } }` is `$fight 2`. */
  readonly commands?: Readonly<Record<string, Command>>;
  /** Missions that count nothing but follow a value, by their tracker's name; call `followStanding` when the value changes. */
  readonly standings?: Readonly<Record<string, Standing>>;
  /** One of the values that `standings` read may have changed. */
  onStanding?(player: Player): void;
  /** The player has won a fight of this `BattleType`, played or skipped. */
  onVictory?(player: Player, type: number): void;
  /** The player, in the game or not, has joined or left a legion, and has been sent the new status; `legionOf` tells which. */
  onLegion?(player: Player): void;
  /** Somebody else has left the player's legion. */
  onFellowLeft?(player: Player): void;
  /** What the feature adds to one of the player's generals; call `sendPower` when that changes. */
  strengthens?(player: Player, general: Strengthened): Boost[];
  /** Features with a lower number enter first; 100 by default, equal ones by name. */
  readonly order?: number;
}

/** Declares what the server does for one feature; `server/features/<room>/<name>.ts` exports it as default. */
export const feature = <C extends Calls, S = undefined>(declared: Feature<S, C>): Feature<S, C> => declared;
