import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { afterAll, afterEach, beforeAll, beforeEach, vi } from "vitest";
import { AudioManager } from "#core/audio/audio_manager";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule, GlobalScheduleImp } from "#core/time/global_schedule";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { type Table, TableManager } from "#core/data/table_manager";
import { ViewManager } from "#core/views/view_manager";
import "#engine/components";
import { app } from "#engine/scene/app";
import { pendingLoads, resetAssets, setAssetReader } from "#engine/assets/assets";
import type { Vec2 } from "#engine/scene/geometry";
import { input } from "#engine/input/input";
import { Label } from "#engine/text/label";
import { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { setTimeSource } from "#engine/time/time";
import { fakeHost, type FakeHost } from "#host/fake";
import { type Platform, setHost } from "#host/host";
import { NetworkManager } from "#net/network_manager";
import { setSocketFactory } from "#net/socket";
import type { GameServer } from "#server/game_server";
import { diskAssets } from "./disk_assets";
import { middleOf } from "./finger";
import { newOnes, stillThere } from "./leftovers";
import { FakeTextFields } from "./text_fields";

const FRAME = 1 / 60;
/** A Monday noon in UTC+8. */
const START = Date.UTC(2026, 0, 5, 4);

export interface GameOptions {
  platform?: Platform;
  /** The local server with all its features answers; `connect` opens the line to it. */
  server?: boolean;
  /** Runs once after the start; singletons that live for the whole run belong here. */
  start?: () => void | Promise<void>;
  /** What may stay behind after a test, by its line in the failure. */
  mayStay?: RegExp;
}

/**
 * A running game without a renderer: real content, real nodes, and a clock, a host and a server that the test steers.
 * `const game = useGame()` at the top of a test file starts it once; each test gets an empty screen, and fails when it
 * logs an error or leaves timers, tweens, listeners or asset references behind.
 */
export function useGame(options: GameOptions = {}): Game {
  const game = new Game(options);
  beforeAll(() => game._start());
  beforeEach(() => game._beginTest());
  afterEach(() => game._endTest());
  afterAll(() => setTimeSource());
  return game;
}

export class Game {
  readonly host: FakeHost;
  readonly textFields = new FakeTextFields();
  /** Logged errors of this test; take out those that you expect: `game.errors.splice(0)`. */
  readonly errors: string[] = [];
  /** The stand-in server, with the option `server`. */
  server!: GameServer;
  private elapsed = 0;
  private seed = 1;
  private before: string[] = [];
  private flush = (): void => {};

  constructor(private readonly options: GameOptions) {
    this.host = fakeHost(options.platform);
  }

  /** Lets game time pass, frame by frame, and delivers what the server sends. */
  step(seconds = FRAME): void {
    for (let frames = Math.max(1, Math.round(seconds / FRAME)); frames > 0; frames--) this.frame(FRAME);
  }

  private frame(seconds: number): void {
    this.elapsed += seconds * 1000;
    this.server?.step();
    this.flush();
    app.step(seconds);
  }

  /** Runs frames until nothing is loading any more. They are so short that it hardly matters how long the disk takes. */
  async settle(): Promise<void> {
    for (let quiet = 0; quiet < 3; quiet = pendingLoads() ? 0 : quiet + 1) {
      await new Promise((done) => setImmediate(done));
      this.frame(1e-9);
    }
  }

  /** Opens the line to the game server; needs the option `server`. */
  connect(): void {
    NetworkManager.getNet("default").connectURL("ws://local/game");
    this.flush();
  }

  /** The same as a player who has logged in: every feature of the server has sent its state. */
  enter(account = "liu"): void {
    this.connect();
    const line = this.server.linesOf().at(-1)!;
    line.player = this.server.playerOf(account);
    line.enter();
    this.flush();
  }

  /** The shown node of this name, or found by names from above to below: "mailList/btnGet". The one drawn last counts. */
  find(name: string): Node | null {
    let places: Node[] = [app.root];
    for (const part of name.split("/")) {
      places = places.flatMap((place) => shownBelow(place).filter((node) => node !== place && node.name === part));
    }
    return places.at(-1) ?? null;
  }

  get(name: string): Node {
    const node = this.find(name);
    if (node) return node;
    const names = new Set(shownBelow(app.root).map((n) => n.name));
    throw new Error(`No node "${name}" is shown, but: ${[...names].join(", ")}`);
  }

  /** Touches the middle of a node as a player would; fails when something lies above it. */
  tap(at: string | Node): void {
    const node = typeof at === "string" ? this.get(at) : at;
    const point = middleOf(node);
    const above = input.receiverAbove(node, point);
    if (above && !node.isAncestorOf(above)) throw new Error(`"${node.name}" can't be touched: "${above.name}" lies above it`);
    this.tapAt(point.x, point.y);
  }

  /** Touches a place on the screen: design units from the lower left corner. */
  tapAt(x: number, y: number): void {
    input.touchStart(0, x, y);
    this.step();
    input.touchEnd(0, x, y);
    this.step();
  }

  /** Moves a finger from a node's middle in a straight line, holds it still and lifts it. */
  drag(from: string | Node, by: Partial<Vec2>): void {
    const { x, y } = middleOf(typeof from === "string" ? this.get(from) : from);
    const end = { x: x + (by.x ?? 0), y: y + (by.y ?? 0) };
    input.touchStart(0, x, y);
    for (let i = 1; i <= 10; i++) {
      input.touchMove(0, x + ((end.x - x) * i) / 10, y + ((end.y - y) * i) / 10);
      this.step();
    }
    this.step(0.3);
    input.touchEnd(0, end.x, end.y);
    this.step();
  }

  /** All texts on the screen, or below a node, a line each in the order of drawing. */
  text(below: string | Node = app.root): string {
    const texts = shownBelow(typeof below === "string" ? this.get(below) : below).flatMap((node) => {
      const label = node.getComponent(Label) ?? node.getComponent(RichText);
      return label?.enabledInHierarchy && label.text ? [label.text] : [];
    });
    return texts.join("\n");
  }

  async _start(): Promise<void> {
    setTimeSource({ now: () => START + this.elapsed, elapsed: () => this.elapsed, random: () => this.random() });
    setHost(this.host);
    setAssetReader(diskAssets);
    resetAssets();
    vi.spyOn(console, "log").mockImplementation(() => {});
    readTables();
    const scene = new Node("scene");
    scene.setPosition(app.visibleWidth / 2, app.visibleHeight / 2);
    const canvas = scene.addChild(new Node("Canvas"));
    canvas.setSize(app.visibleWidth, app.visibleHeight);
    app.runScene(scene);
    EventManager.Instance.init();
    const timers = persistent("globalSchedule");
    timers.addComponent(GlobalScheduleImp);
    GlobalSchedule.Instance.setScheduleNode(timers);
    ViewManager.Instance.init();
    RedDotManager.Instance.init();
    AudioManager.ins.init(persistent("globaleAudio"));
    if (this.options.server) await this.startServer();
    await this.options.start?.();
    await this.settle();
  }

  _beginTest(): void {
    this.seed = 1;
    this.errors.length = 0;
    this.host.fake.calls.length = 0;
    vi.spyOn(console, "log").mockImplementation(() => {});
    vi.spyOn(console, "error").mockImplementation((...parts: unknown[]) => {
      this.errors.push(parts.map((p) => (p instanceof Error ? (p.stack ?? p.message) : String(p))).join(" "));
    });
    this.before = stillThere();
  }

  async _endTest(): Promise<void> {
    const errors = this.errors.splice(0);
    await this.clear();
    const left = newOnes(stillThere(), this.before).filter((line) => !this.options.mayStay?.test(line));
    errors.push(...this.errors.splice(0));
    vi.restoreAllMocks();
    if (errors.length) throw new Error(`The test logged errors:\n${errors.join("\n")}`);
    if (left.length) throw new Error(`The test left behind:\n${left.join("\n")}`);
  }

  /** Closes all views, ends whatever else a test has put on the screen, and lets short timers run out. */
  private async clear(): Promise<void> {
    await this.settle();
    const views = ViewManager.Instance;
    for (const entry of [...views["viewCache"].keys()]) {
      const view = views.getView(entry);
      if (view?.viewInfo && view.node.activeInHierarchy) views.closeView(view.viewInfo);
    }
    const canvas = app.root.find("Canvas")!;
    for (const child of app.root.children) if (!child.persistent && !child.isAncestorOf(canvas)) child.destroy();
    this.step(8);
    await this.settle();
  }

  private random(): number {
    // A small generator of even quality, the same numbers in every run.
    this.seed = (this.seed + 0x6d2b79f5) | 0;
    let t = Math.imul(this.seed ^ (this.seed >>> 15), 1 | this.seed);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  }

  private async startServer(): Promise<void> {
    const { loadGameServer } = await import("#server/load");
    const { connectLocal, flush } = await import("#server/local");
    this.server = await loadGameServer();
    this.flush = flush;
    NetworkManager.initRpc(this.server.schema);
    setSocketFactory(connectLocal(this.server));
  }
}

function persistent(name: string): Node {
  const node = new Node(name);
  node.persistent = true;
  return app.root.addChild(node);
}

/** The node and all that is drawn below it, parents first. */
function shownBelow(top: Node): Node[] {
  const found: Node[] = [];
  top.walk((node) => {
    if (!node.activeInHierarchy || !node.isValid || !node.view.renderable || node.opacity === 0) return false;
    found.push(node);
    return true;
  });
  return found;
}

const dataFolder = join(import.meta.dirname, "../build/assets/data");

/** All tables at once: quicker than loading them as the game does, and there before the first test. */
function readTables(): void {
  const files = readdirSync(dataFolder).filter((file) => file.startsWith("info_"));
  const rows = (file: string) => JSON.parse(readFileSync(join(dataFolder, file), "utf8")) as Table<object>;
  TableManager.Instance.setTables(Object.fromEntries(files.map((file) => [file.replace(/\.json$/, ""), rows(file)])));
}
