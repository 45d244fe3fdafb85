import { Emitter } from "#engine/scene/emitter";

export type Handler = (...values: any[]) => unknown;

/** The handlers of one network, by function name. */
export class RPCDispatch {
  readonly dispatch = new Map<string, Handler>();
  /** Tells by its name that a message has been handled; see `awaitAnswer`. */
  readonly handled = new Emitter();
  /** While set, it is asked about each message that has come, and keeps one by answering true: `handle` then has it handled later. */
  keep?: (name: string, handle: () => void) => boolean;

  /** A name has one handler: two protocol classes that want the same message are a mistake. */
  bind(name: string, handler: Handler): void {
    if (this.dispatch.has(name)) throw new Error(`protocol: ${name} has already bind to function: ${handler.name || handler}`);
    this.dispatch.set(name, handler);
  }

  unbind(name: string): void {
    this.dispatch.delete(name);
  }

  hasBind(name: string): boolean {
    return this.dispatch.has(name);
  }

  getFunction(name: string): Handler | undefined {
    return this.dispatch.get(name);
  }

  unbindAll(): void {
    this.dispatch.clear();
  }
}
