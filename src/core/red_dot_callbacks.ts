import { RedDotManager } from "./red_dot_manager";

/** The red dots that one view or cell follows, by path and key; the owner lets go of them when it is destroyed. */
export class RedDotCallbacks {
  private readonly keys = new Map<string, Set<string>>();

  constructor(private readonly owner: object) {}

  /** Calls the callback at once and then at each change, with the owner as its receiver. */
  set(path: string, key: string, callback: () => void): void {
    this.keys.set(path, (this.keys.get(path) ?? new Set()).add(key));
    callback.call(this.owner);
    RedDotManager.Instance.setCb(path, key, callback, this.owner);
  }

  /** Ends what was set under this pair; others' callbacks stay. */
  delete(path: string, key: string): void {
    if (this.keys.get(path)?.delete(key)) RedDotManager.Instance.deleteCb(path, key);
  }

  clear(): void {
    for (const [path, keys] of this.keys) for (const key of keys) this.delete(path, key);
  }
}
