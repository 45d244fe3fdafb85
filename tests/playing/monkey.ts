import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { input } from "#engine/input/input";
import { touchReceivers } from "#engine/input/touch";
import { app } from "#engine/scene/app";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import { middleOf } from "../finger";
import type { Game } from "../game";
import { unfinishedOn } from "../walking/picture_check";
import { describeScreen } from "../walking/screen";
import { seededRandom } from "./chance";

const TYPED = ["", " ", "1", "-5", "999999999999", "云中客", "江上不系舟之客".repeat(9), "😀'\"&"];
const WAY_OUT = /close|back|cancel|exit|quit|return|skip|touchMask/i;
/** Steps in which the main screen must be reached; with their waits they outlast a battle. */
const WAY_HOME = 400;

/** The names from the layer down: the same for all cells of a list, and for the next opening of a view. */
export const pathOf = (node: Node): string =>
  node.parent && node.parent.name !== "Canvas" ? `${pathOf(node.parent)}/${node.name}` : node.name;

/** Cells that lead to different places: tabs, and the lists of entries. */
const ENTRY = /(\/\w*([Tt]ap|[Tt]ab)\w*|\/rightList|_(list|activity|entrance)_view\/.*list)\/view\/\w+\/\w+$/;

/** The same, but for entries, of which each is worth a try. */
function placeNameOf(node: Node): string {
  const path = pathOf(node);
  return ENTRY.test(path) ? `${path}${node.siblingIndex}` : path;
}

/** Taps what a finger can reach, and prefers what it has not tried yet: so it finds every room's screens by itself. */
export class Monkey {
  /** What it did, for the failure. */
  readonly trail: string[] = [];
  /** How often it has left the game and come back. */
  restarts = 0;
  /** What it has seen, embedded pages too. */
  readonly prefabs = new Set<string>();
  private readonly random: () => number;
  /** How often each path was touched, of all that it has seen. */
  private readonly touched = new Map<string, number>();
  /** What else could be touched after each. */
  private readonly leadsTo = new Map<string, string[]>();

  constructor(
    private readonly game: Game,
    seed: number,
  ) {
    this.random = seededRandom(seed);
  }

  async explore(taps: number): Promise<void> {
    for (let left = taps; left > 0; left--) {
      const untried = (path: string): boolean => !this.touched.get(path);
      await this.touch(
        (path) => (this.touched.get(path) ?? 0) * (this.leadsTo.get(path)?.some(untried) ? 0.3 : 1) + (WAY_OUT.test(path) ? 1 : 0),
      );
    }
  }

  /** Back to the main screen by taps and patience alone. */
  async goHome(): Promise<void> {
    // Dialogs share the plane behind them: that it has closed many says nothing of the next.
    const triedOn = new Map<string, Map<string, number>>();
    for (let step = 0; !this.isHome(); step++) {
      const views = this.openViews().join(", ");
      if (step > WAY_HOME) throw new Error(`No tap leads back from ${views}`);
      const tried = triedOn.get(views) ?? new Map<string, number>();
      triedOn.set(views, tried);
      const path = await this.touch((path) => (tried.get(path) ?? 0) + (WAY_OUT.test(path) ? 0 : 3), step > 10 ? 1 : 0.3);
      tried.set(path, (tried.get(path) ?? 0) + 1);
    }
  }

  private openViews(): string[] {
    return [...ViewManager.Instance["viewCache"].keys()].filter((name) => ViewManager.Instance.isOpen(name));
  }

  private isHome(): boolean {
    return this.openViews().join() === ViewConfig.MAIN.viewName;
  }

  /** What listens for touches, though something may lie above it. A guide lets only its hole be touched. */
  private receivers(): { node: Node; path: string }[] {
    const hole = ViewManager.Instance.guideNode.find("guideMask");
    const nodes = hole?.activeInHierarchy ? [hole] : [...touchReceivers].filter((node) => node.isValid && node.activeInHierarchy);
    return nodes.map((node) => ({ node, path: placeNameOf(node) }));
  }

  /** Where a finger meets it: at its middle, or in a corner, as the plane behind a dialog. */
  private placeOn(node: Node): Vec2 | undefined {
    if (node.name === "guideMask") return middleOf(node);
    const places = [middleOf(node), ...(node.worldRect.width >= app.visibleWidth ? [{ x: 8, y: app.visibleHeight - 8 }] : [])];
    return places.find((point) => app.root.containsWorld(point) && input.receiverAt(point) === node);
  }

  /** Touches what costs least, with some chance in it; returns its path. */
  private async touch(cost: (path: string) => number, wait = this.pick([0, 0.3, 0.3, 0.3, 2])): Promise<string> {
    const { game } = this;
    const choices = this.receivers().map((choice) => ({ ...choice, cost: cost(choice.path) + this.random() }));
    choices.sort((a, b) => a.cost - b.cost);
    // To ask for the place is dear, so it is done only until one is found.
    let place: Vec2 | undefined;
    const chosen = choices.find(({ node }) => (place = this.placeOn(node)));
    const path = chosen?.path ?? "nothing";
    this.trail.push(path);
    this.touched.set(path, (this.touched.get(path) ?? 0) + 1);
    if (chosen && this.random() < 0.15) game.drag(chosen.node, { [this.pick(["x", "y", "y"])]: this.pick([-300, 300, 500]) });
    // An impatient finger taps twice, whatever the first tap has opened.
    else for (let taps = this.random() < 0.15 ? 2 : 1; place && taps > 0; taps--) game.tapAt(place.x, place.y);
    if (game.textFields.open) {
      game.textFields.type(this.pick(TYPED));
      game.textFields.leave();
    }
    await game.play(wait);

    const screen = describeScreen(app.root, []);
    const faults = [...game.errors.splice(0), ...unfinishedOn(screen)];
    if (faults.length) throw new Error(faults.join("\n"));
    for (const name of screen.prefabs) this.prefabs.add(name);
    const before = new Set(choices.map((choice) => choice.path));
    const opened = this.receivers().flatMap((choice) => (before.has(choice.path) ? [] : choice.path));
    if (opened.length && !WAY_OUT.test(path)) this.leadsTo.set(path, opened);
    if (game.host.fake.calls.splice(0).some((call) => call === "reload" || call === "exit")) {
      this.restarts++;
      await game.restart();
    }
    return path;
  }

  private pick<T>(among: readonly T[]): T {
    return among[Math.floor(this.random() * among.length)]!;
  }
}
