type Callback = (...args: never[]) => void;

interface Listener {
  callback: Callback;
  target: unknown;
  once: boolean;
}

/** A small list of listeners per event name; nodes and a few engine services speak through it. */
export class Emitter {
  /** Made for the first listener: every node has an emitter, and few are listened to. */
  private lists?: Map<string, Listener[]>;

  on(type: string, callback: Callback, target?: unknown, once = false): void {
    this.lists ??= new Map();
    const list = this.lists.get(type);
    if (!list) this.lists.set(type, [{ callback, target, once }]);
    else if (!list.some((l) => l.callback === callback && l.target === target)) {
      // A new list each time: whoever is being emitted to keeps walking the old one.
      this.lists.set(type, [...list, { callback, target, once }]);
    }
  }

  off(type: string, callback?: Callback, target?: unknown): void {
    const list = this.lists?.get(type);
    if (!this.lists || !list) return;
    const rest = callback ? list.filter((l) => l.callback !== callback || l.target !== target) : [];
    if (rest.length) this.lists.set(type, rest);
    else this.lists.delete(type);
  }

  /** Removes every listener that was registered with this target. */
  offTarget(target: unknown): void {
    if (!this.lists) return;
    for (const [type, list] of this.lists) {
      const rest = list.filter((l) => l.target !== target);
      if (rest.length === list.length) continue;
      if (rest.length) this.lists.set(type, rest);
      else this.lists.delete(type);
    }
  }

  has(type: string): boolean {
    return this.lists?.has(type) ?? false;
  }

  emit(type: string, ...args: unknown[]): void {
    const list = this.lists?.get(type);
    if (!list) return;
    for (const l of list) {
      // Removed by a listener before it in the same round, or its node or component has ended.
      if (!this.lists?.get(type)?.includes(l) || (l.target as { isValid?: boolean } | undefined)?.isValid === false) continue;
      if (l.once) this.off(type, l.callback, l.target);
      (l.callback as (...a: unknown[]) => void).apply(l.target, args);
    }
  }

  clear(): void {
    this.lists = undefined;
  }
}
