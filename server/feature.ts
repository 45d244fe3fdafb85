import type { Args, CallName, Calls } from "#net/schema_dsl";
import type { GameServer } from "./game_server";

type NameOf<C> = C extends Calls ? CallName<C> : never;
type ArgsOf<C, N> = C extends Calls ? (N extends CallName<C> ? Args<C, N> : never) : never;
type Requests<C> = Extract<NameOf<C>, `rpc_server_${string}`>;

/** One account; lives as long as the server, so that a reconnect finds it again. */
export interface Player {
  readonly account: string;
  readonly server: GameServer;
  /** What another feature keeps of this player. */
  of<S>(feature: Feature<S, any>): S;
  /** Sends to the player's game line, if there is one: `player.push(itemCalls, "rpc_client_item_update", items)`. */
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
  /** Ties the line to an account, which is created when it is new. */
  login(account: string): Player;
  /** The player enters the game: every feature sends what it has to say. */
  enter(): void;
  close(): void;
}

export interface Feature<S, C> {
  readonly name: string;
  /** The feature's calls, or a list of call sets: what it answers and what it sends. */
  readonly calls: C | readonly C[];
  /** The state of a new player. */
  state?(player: Player): S;
  readonly handlers: { readonly [N in Requests<C>]?: (session: Session<S, C>, ...values: ArgsOf<C, N>) => void };
  /** Requests that the client sends by itself and that get no answer yet; the server complains of any other that nobody answers. */
  readonly unheard?: readonly `rpc_server_${string}`[];
  /** The player has entered the game. */
  onEnter?(session: Session<S, C>): void;
  /** A day has begun; called for every player who is in the game. */
  onDay?(session: Session<S, C>): void;
  /** Features with a lower number enter first; 100 by default, equal ones by name. */
  readonly order?: number;
}

/** Declares what the server does for one feature; `server/features/<room>/<name>.ts` exports it as default. */
export const feature = <C extends Calls, S = undefined>(declared: Feature<S, C>): Feature<S, C> => declared;
