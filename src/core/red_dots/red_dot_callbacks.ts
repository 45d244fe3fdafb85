import { RedDotManager } from "./red_dot_manager";

/** The red dots that one component follows, by path and key; the owner lets go of them when it is destroyed. */
export class RedDotCallbacks {
  private readonly keys = new Map<string, Set<string>>();

  constructor(private readonly owner: object) {}

  /** Calls the callback at once and then at each change, with the owner as its receiver. */
  set(path: string, key: string, callback: () => void): void {
    this.keys.set(path, (this.keys.get(path) ?? new Set()).add(key));
    callback.call(this.owner);
    RedDotManager.Instance.setCb(path, key, callback, this.owner);
  }

  /** Ends what was set under this pair. Another cell or a newer view may have taken the pair over: that one keeps it. */
  delete(path: string, key: string): void {
    if (!this.keys.get(path)?.delete(key)) return;
    const dots = RedDotManager.Instance;
    if (dots.searchNode(path)?.updateCb.get(key)?.target === this.owner) dots.deleteCb(path, key);
  }

  clear(): void {
    for (const [path, keys] of this.keys) for (const key of keys) this.delete(path, key);
  }
}
