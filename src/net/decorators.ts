import "#engine/scene/metadata";
import { AwaitedCommands } from "#core/data/awaited_commands";
import { SentAgain } from "#core/data/sent_again";
import { NetName, NetworkManager } from "./network_manager";
import type { Args, CallName, Calls } from "./schema_dsl";

type Sender = (...values: any[]) => void;

/** All senders by name, for the debug console. Filled in every build: an app learns only later whether it is an internal one. */
export const server = new Map<string, Sender>();
export const kinds = new Map<string, Kind | KindByValues>();

/** What becomes of a request whose answer is lost with the line. */
export type Kind =
  /** It changes something, and is never sent again by itself. */
  | "command"
  /** Only asks, and the answer only brings up to date what the client holds. Put again when the game is entered anew. */
  | "question"
  /** Tells what has happened; the server knows it again, and acts once. Sent until `SentAgain.confirmed`. */
  | "report";

/** For a request that is a question only with some values. */
type KindByValues = (...values: any[]) => Kind;

export function kindOf(name: string, values: readonly unknown[]): Kind | undefined {
  const kind = kinds.get(name);
  return typeof kind === "function" ? kind(...values) : kind;
}

/**
 * Makes a static member of a protocol class send the call of its own name:
 * `@c2s() static rpc_server_friend_gift: Send<typeof friendCalls, "rpc_server_friend_gift">;`
 */
export function c2s(kind: Kind | KindByValues = "command", network: string = NetName.DEFAULT) {
  return <T extends Sender>(_: undefined, context: ClassFieldDecoratorContext<unknown, T> & { static: true }) => {
    const name = String(context.name);
    const sender: Sender = (...values) => {
      const own = kindOf(name, values)!;
      if (own !== "command") SentAgain[own](name, values);
      else if (AwaitedCommands.isRepeated(name, values)) return;
      NetworkManager.getNet(network).send(name, ...values);
    };
    server.set(name, sender);
    kinds.set(name, kind);
    return () => sender as T;
  };
}

/**
 * Binds a static method of a protocol class as the handler of the call of its own name. Naming the feature's calls has
 * the parameters checked: `@s2c<typeof friendCalls>() static rpc_client_friend_list(friends: Friend[]) { ... }`
 */
export function s2c<S extends Calls = Calls>(network: string = NetName.DEFAULT) {
  return <N extends string>(
    method: (...values: N extends CallName<S> ? Args<S, N> : any[]) => unknown,
    context: ClassMethodDecoratorContext<any, any> & { name: N; static: true },
    // Only nothing may be returned here, so the compiler shows the other type as the error.
  ): N extends CallName<S> ? void : { fault: `${N} is not declared: add it to the calls of ${S["module"]} in schema.ts` } => {
    context.addInitializer(function (this: { name: string }) {
      const handler = method.bind(this);
      Object.defineProperty(handler, "name", { value: `${this.name}.${context.name}` });
      NetworkManager.getDispatch(network).bind(context.name, handler as Sender);
    });
    return undefined as never;
  };
}
