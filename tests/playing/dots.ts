import { RedDotManager, type RedDotNode } from "#core/red_dots/red_dot_manager";
import { Sprite } from "#engine/drawing/sprite";
import { Button } from "#engine/input/button";
import { input } from "#engine/input/input";
import { touchReceivers } from "#engine/input/touch";
import { List } from "#engine/lists/list";
import { ScrollView } from "#engine/lists/scroll_view";
import { app } from "#engine/scene/app";
import type { Node } from "#engine/scene/node";
import { middleOf } from "../finger";
import { type Game, shownBelow } from "../game";
import { pathOf } from "./monkey";

/** What is higher carries more than one thing: a dot on it belongs to something in it. */
const HIGHEST_CELL = 420;
/** So far a player looks for a dot in a list. */
const MOST_ROWS = 18;
/** For the screen to follow a count. */
const MOMENT = 0.04;

/** Counts of their own, without what lies below: what the rooms have set. */
export function litDots(): Map<string, number> {
  const found = new Map<string, number>();
  walkDots((node, path) => {
    const own = node.redPointCnt - [...node.children.values()].reduce((sum, child) => sum + child.redPointCnt, 0);
    if (own) found.set(path, own);
  });
  return found;
}

/** The registered paths with nothing below them. */
export function innermostDots(): string[] {
  const found: string[] = [];
  walkDots((node, path) => void (node.endCnt && !node.children.size && found.push(path)));
  return found;
}

function walkDots(visit: (node: RedDotNode, path: string) => void): void {
  const walk = (node: RedDotNode, path: string): void => {
    visit(node, path);
    for (const [name, child] of [...node.children]) walk(child, `${path}|${name}`);
  };
  for (const [name, child] of RedDotManager.Instance.root!.children) walk(child, name);
}

interface Marked {
  readonly name: string;
  readonly button: Node;
}

/** A player who sees nothing but red dots, and taps them from the main screen on inwards. */
export class DotFollower {
  /** Paths that were put out while a screen still showed them. */
  readonly stuck = new Set<string>();
  /** Where the last dot was found by scrolling. */
  private scrolled?: List;

  constructor(private readonly game: Game) {}

  /**
   * Follows a dot until no further one shows it, or it has gone out, and answers with what it has tapped. Others don't
   * lead it astray.
   */
  async follow(path: string): Promise<string[]> {
    const tapped: string[] = [];
    await this.goHome();
    while (RedDotManager.Instance.isRedDot(path)) {
      const next = this.alone(() => this.seek([path], tapped)).get(path)?.[0];
      if (!next) break;
      tapped.push(next.name);
      this.game.tap(next.button);
      await this.game.play(0.6);
    }
    return tapped;
  }

  /** Those of these paths that show on a button here. */
  shown(paths: readonly string[]): string[] {
    return [...this.alone(() => this.seek(paths, [])).keys()];
  }

  /** The taps to which each path leads, whether or not it is lit now. A screen on the way is opened once for all its paths. */
  async explore(paths: readonly string[]): Promise<Map<string, string[]>> {
    const routes = new Map<string, string[]>();
    const visit = async (here: readonly string[], route: string[]): Promise<void> => {
      const groups = new Map<string, string[]>();
      const marks = this.alone(() => this.seek(here, route));
      for (const path of here) {
        const name = marks.get(path)?.[0]?.name;
        if (name) groups.set(name, [...(groups.get(name) ?? []), path]);
        else routes.set(path, route);
      }
      for (const [name, inner] of groups) {
        await this.retrace(inner[0]!, [...route, name]);
        await visit(inner, [...route, name]);
      }
    };
    await this.goHome();
    await visit(paths, []);
    return routes;
  }

  /** The same taps once more, from the main screen on. */
  private async retrace(path: string, route: readonly string[]): Promise<void> {
    await this.goHome();
    for (const [i, name] of route.entries()) {
      const next = this.alone(() => this.seek([path], route.slice(0, i)))
        .get(path)
        ?.find((marked) => marked.name === name);
      if (!next) throw new Error(`"${path}" no longer shows on ${name}`);
      this.game.tap(next.button);
      await this.game.play(0.6);
    }
  }

  private async goHome(): Promise<void> {
    await this.game.toMain();
    for (const list of this.lists()) list.scrollTo(0);
    await this.game.play(0.3);
  }

  /** Runs this while all dots are dark and stay so, then shows them again. */
  private alone<T>(look: () => T): T {
    const dots = RedDotManager.Instance;
    const update = dots.updateRedPointCnt;
    const counts = new Map<RedDotNode, number>();
    walkDots((node) => {
      counts.set(node, node.redPointCnt);
      node.redPointCnt = 0;
    });
    dots.updateRedPointCnt = () => {};
    this.redraw();
    const result = look();
    for (const [node, count] of counts) node.redPointCnt = count;
    dots.updateRedPointCnt = update;
    this.redraw();
    return result;
  }

  private redraw(): void {
    walkDots((node) => {
      for (const { fun, target, namePath } of [...node.updateCb.values()]) fun?.call(target, namePath);
    });
    this.game.step(MOMENT);
  }

  /** The buttons that show each path and were not tapped before. Lists are scrolled until the last path is found. */
  private seek(paths: readonly string[], tapped: readonly string[]): Map<string, Marked[]> {
    const found = new Map<string, Marked[]>();
    const look = (): void => {
      for (const path of paths) {
        const marks = found.has(path) ? [] : this.markedBy(path, tapped);
        if (marks.length) found.set(path, marks);
      }
    };
    if (this.scrolled?.isValid) this.scrolled.scrollTo(0);
    this.scrolled = undefined;
    look();
    for (const list of found.size < paths.length ? this.lists() : []) {
      this.scrolled = list;
      for (let row = 2; row < Math.min(list.count, MOST_ROWS); row += 3) {
        list.scrollTo(row);
        this.game.step(MOMENT);
        const left = paths.filter((path) => !found.has(path));
        if (this.showsAny(left)) look();
        if (found.size === paths.length) return found;
      }
      list.scrollTo(0);
      this.game.step(MOMENT);
    }
    return found;
  }

  private showsAny(paths: readonly string[]): boolean {
    const before = new Set(dotsShown());
    for (const path of paths) this.light(path, 1);
    this.game.step(MOMENT);
    const shown = dotsShown().some((dot) => !before.has(dot));
    for (const path of paths) this.light(path, 0);
    this.game.step(MOMENT);
    return shown;
  }

  /** The buttons whose dots this path lights; a tab before what its page shows. */
  private markedBy(path: string, tapped: readonly string[]): Marked[] {
    const before = new Set(dotsShown());
    this.light(path, 1);
    this.game.step(MOMENT);
    const found = dotsShown().flatMap((dot) => {
      const button = before.has(dot) ? null : buttonOf(dot);
      return button && isReachable(button) ? [{ name: nameOf(button), button }] : [];
    });
    this.light(path, 0);
    this.game.step(MOMENT);
    if (dotsShown().some((dot) => !before.has(dot))) this.stuck.add(path);
    const isTab = ({ name }: Marked): number => Number(/\/ta[bp]@/.test(name));
    return found.filter(({ name }) => !tapped.includes(name)).sort((a, b) => isTab(b) - isTab(a));
  }

  private light(path: string, count: number): void {
    let node = RedDotManager.Instance.root!;
    for (const segment of path.split("|")) {
      node = node.children.get(segment)!;
      node.redPointCnt = count;
      for (const { fun, target, namePath } of [...node.updateCb.values()]) fun?.call(target, namePath);
    }
  }

  private lists(): List[] {
    const lists = shownBelow(app.root).flatMap((node) => node.getComponent(List) ?? []);
    return lists.filter((list) => Math.max(list.maxScrollX, list.maxScrollY) > 10 && isReachable(list.node));
  }
}

const dotsShown = (): Node[] =>
  shownBelow(app.root).filter((node) => {
    const frame = node.getComponent(Sprite)?.frame?.name;
    return frame === "red_dot" || (frame === "badge" && /red/i.test(node.name));
  });

/** What a player touches who sees this dot. */
function buttonOf(dot: Node): Node | null {
  for (let node = dot.parent; node; node = node.parent) {
    if (node.getComponent(List) ?? node.getComponent(ScrollView)) break;
    if (touchReceivers.has(node) && node.worldRect.height < HIGHEST_CELL) return node;
    if (!listOf(node)) continue;
    // A cell without touches of its own is touched at its only button.
    const buttons = shownBelow(node).filter((below) => below.getComponent(Button));
    return buttons.length === 1 ? buttons[0]! : node;
  }
  const { x, y } = middleOf(dot);
  const hit = [0, -14, -30, -50].map((by) => input.receiverAt({ x: x + by, y: y + by })).find((node) => node?.getComponent(Button));
  return hit ?? null;
}

const listOf = (cell: Node): List | undefined => {
  const list = [cell.parent?.parent, cell.parent?.parent?.parent].map((node) => node?.getComponent(List)).find(Boolean);
  return list && list.content === cell.parent ? list : undefined;
};

/** Cells change their nodes when a list scrolls: their rows tell them apart. */
function nameOf(button: Node): string {
  for (let node: Node | null = button; node; node = node.parent) {
    const list = listOf(node);
    for (let i = 0; list && i < list.count; i++) if (list.cellAt(i) === node) return `${pathOf(button)}@${i}`;
  }
  return pathOf(button);
}

function isReachable(node: Node): boolean {
  const at = middleOf(node);
  const hit = app.root.containsWorld(at) ? input.receiverAt(at) : null;
  return !!hit && (hit === node || node.isAncestorOf(hit) || hit.isAncestorOf(node));
}
