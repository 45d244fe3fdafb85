type Callback = (...args: never[]) => void;

interface Listener {
  callback: Callback;
  target: unknown;
  once: boolean;
  removed: boolean;
}

/** A node or component that is being destroyed says so; other targets have no such flag. */
const isDead = (target: unknown): boolean => (target as { isValid?: unknown } | undefined)?.isValid === false;

/**
 * The one publish and subscribe channel of the client: features emit what happened, views, protocol classes and
 * mission trackers listen. Delivery is synchronous, in the order of registration. Nothing works before `init`.
 */
export class EventManager {
  private static instance?: EventManager;
  static get Instance(): EventManager {
    return (EventManager.instance ??= new EventManager());
  }

  /** The listeners by event name. A list is replaced, never changed, so that emissions can go on walking the old one. */
  private eventTarget?: Map<string, readonly Listener[]>;

  /** Starts with an empty registry; listeners registered before are forgotten. */
  init(): void {
    this.eventTarget = new Map();
  }

  /** Registers a listener; the same callback with the same target counts once. Returns the callback, nothing before `init`. */
  on<T extends Callback>(name: string, callback: T, target?: unknown, once = false): T | undefined {
    if (!this.eventTarget) return undefined;
    const list = this.eventTarget.get(name) ?? [];
    if (!list.some((l) => l.callback === callback && l.target === target)) {
      this.eventTarget.set(name, [...list, { callback, target, once, removed: false }]);
    }
    return callback;
  }

  /** Registers a listener that is removed just before its first call. */
  once<T extends Callback>(name: string, callback: T, target?: unknown): T | undefined {
    return this.on(name, callback, target, true);
  }

  /** Removes one listener, or with the name alone all listeners of that name, whoever registered them. */
  off(name: string, callback?: Callback, target?: unknown): void {
    const all = callback === undefined && target === undefined;
    this.drop(name, (l) => all || (l.callback === callback && l.target === target));
  }

  /** Removes every listener that was registered with this target. */
  removeAll(target: unknown): void {
    for (const name of this.eventTarget?.keys() ?? []) this.drop(name, (l) => l.target === target);
  }

  hasEventListener(name: string, callback?: Callback, target?: unknown): boolean | undefined {
    if (!this.eventTarget) return undefined;
    const list = this.eventTarget.get(name) ?? [];
    return callback ? list.some((l) => l.callback === callback && l.target === target) : list.length > 0;
  }

  /** Calls the listeners of the name with up to five arguments; a failure inside a listener reaches the emitter. */
  emit(name: string, a1?: unknown, a2?: unknown, a3?: unknown, a4?: unknown, a5?: unknown): void {
    const list = this.eventTarget?.get(name);
    if (!list) return;
    for (const listener of list) {
      if (listener.removed) continue;
      const dead = isDead(listener.target);
      if (dead || listener.once) this.drop(name, (l) => l === listener);
      if (!dead) (listener.callback as (...args: unknown[]) => void).call(listener.target, a1, a2, a3, a4, a5);
    }
  }

  private drop(name: string, matches: (listener: Listener) => boolean): void {
    const list = this.eventTarget?.get(name);
    if (!list?.some(matches)) return;
    const rest = list.filter((l) => {
      if (matches(l)) l.removed = true;
      return !l.removed;
    });
    if (rest.length) this.eventTarget!.set(name, rest);
    else this.eventTarget!.delete(name);
  }
}
