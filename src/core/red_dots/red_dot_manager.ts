import { RedDotConfig } from "./red_dot_config";

type RedDotFunction = (path: string) => void;

interface RedDotCallback {
  fun?: RedDotFunction;
  target?: unknown;
  /** The path under which it was registered; `fun` is called with it. */
  namePath: string;
}

/** One segment of the red-dot tree; its count is its own plus all counts below. */
export class RedDotNode {
  /** How many registered paths pass through or end here. */
  passCnt = 0;
  /** 1 when a registered path ends here. */
  endCnt = 0;
  redPointCnt = 0;
  readonly children = new Map<string, RedDotNode>();
  readonly updateCb = new Map<string, RedDotCallback>();

  constructor(readonly nodeName: string) {}
}

/**
 * Keeps all red dots of the client in one tree of counters, addressed by paths such as "Main|general|team|1".
 * Features write counts, views and cells read them and are called when a count on their path changes.
 */
export class RedDotManager {
  private static instance?: RedDotManager;
  static get Instance(): RedDotManager {
    return (RedDotManager.instance ??= new RedDotManager());
  }

  root?: RedDotNode;

  /** Builds the tree anew from the catalogue; all counts, callbacks and paths added at run time are gone. */
  init(): void {
    this.root = new RedDotNode("Root");
    for (const path of Object.values(RedDotConfig)) this.insertNode(path);
  }

  /** Registers a path; counts that its nodes already carry stay. */
  insertNode(path: string): void {
    if (!this.root || !path || this.searchNode(path)) return;
    this.root.passCnt++;
    let node = this.root;
    for (const segment of path.split("|")) {
      let child = node.children.get(segment);
      if (!child) node.children.set(segment, (child = new RedDotNode(segment)));
      child.passCnt++;
      node = child;
    }
    node.endCnt++;
  }

  /** The end node of a registered path. */
  searchNode(path: string): RedDotNode | undefined {
    return this.walk(path)?.at(-1);
  }

  /** Unregisters a path; what it counted stays in the nodes above. */
  delNode(path: string): void {
    const nodes = this.walk(path);
    if (!nodes) return;
    let parent = this.root!;
    parent.passCnt--;
    for (const node of nodes) {
      if (--node.passCnt === 0) parent.children.delete(node.nodeName);
      parent = node;
    }
    parent.endCnt--;
  }

  /** Adds to a path and to everything above it; the path itself doesn't fall below 0. */
  updateRedPointCnt(path: string, delta: number): void {
    const nodes = this.walk(path);
    if (!nodes) return;
    const current = nodes.at(-1)!.redPointCnt;
    const change = delta < 0 && current + delta < 0 ? -current : delta;
    for (const node of nodes) {
      node.redPointCnt += change;
      // A callback may register or remove others here, also itself: who was there is called if it still is.
      const records = [...node.updateCb];
      for (const [key, record] of records) {
        if (node.updateCb.get(key) === record) record.fun?.call(record.target, record.namePath);
      }
    }
  }

  /** Makes the path's whole count equal to `count`; paths below it keep theirs. */
  setRedPointCnt(path: string, count: number): void {
    const current = this.getRedPointCnt(path);
    if (current !== count) this.updateRedPointCnt(path, count - current);
  }

  getRedPointCnt(path: string): number {
    return this.searchNode(path)?.redPointCnt ?? 0;
  }

  isRedDot(path: string): boolean {
    return this.getRedPointCnt(path) > 0;
  }

  /** Has `fun` called with `path` whenever a count on it changes; one callback per owner key and path. */
  setCb(path: string, key: string, fun: RedDotFunction | undefined, target?: unknown): void {
    this.searchNode(path)?.updateCb.set(key, { fun, target, namePath: path });
  }

  deleteCb(path: string, key: string): void {
    this.searchNode(path)?.updateCb.delete(key);
  }

  /** The nodes of a registered path from the first segment to the end. */
  private walk(path: string): RedDotNode[] | undefined {
    if (!path) return undefined;
    const nodes: RedDotNode[] = [];
    let node = this.root;
    for (const segment of path.split("|")) {
      node = node?.children.get(segment);
      if (!node) return undefined;
      nodes.push(node);
    }
    return node?.endCnt ? nodes : undefined;
  }
}

/** Lights a red dot or puts it out. */
export const setDot = (path: string, on: boolean): void => RedDotManager.Instance.setRedPointCnt(path, on ? 1 : 0);
