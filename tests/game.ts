import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { afterAll, afterEach, beforeAll, beforeEach, vi } from "vitest";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule, GlobalScheduleImp } from "#core/time/global_schedule";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { type Table, TableManager } from "#core/data/table_manager";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import "#engine/components";
import { app } from "#engine/scene/app";
import { pendingLoads, resetAssets, setAssetReader } from "#engine/assets/assets";
import type { Vec2 } from "#engine/scene/geometry";
import { input } from "#engine/input/input";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { JOINER } from "#engine/text/text_layout";
import { setTimeSource } from "#engine/time/time";
import { fakeHost, type FakeHost } from "#host/fake";
import { type Platform, setHost } from "#host/host";
import { NetworkManager } from "#net/network_manager";
import { setSocketFactory } from "#net/socket";
import type { Player } from "#server/feature";
import type { GameServer } from "#server/game_server";
import { diskAssets } from "./disk_assets";
import { middleOf } from "./finger";
import { newOnes, orphans, stillThere } from "./leftovers";
import { seededRandom } from "./playing/chance";
import type { Client } from "./playing/client";
import { HOSTS, type PlayerKind } from "./playing/hosts";
import { OtherPlayer } from "./playing/other_player";
import { Wiretap } from "./playing/wiretap";
import { FakeTextFields } from "./text_fields";

const FRAME = 1 / 60;
/** A Monday noon in UTC+8. */
const START = Date.UTC(2026, 0, 5, 4);

/** Frames after which what PixiJS would draw next is looked through. */
const TIDY_EVERY = 1000;

/** The longest frame that the engine takes whole. */
const LONG_FRAME = 0.25;
const ACCOUNT = "liubei";
/** Global timers named `watch…` wait for a deadline that came with the login, and rightly outlive a test. */
const DEADLINE_WATCH = /^the timer "watch\w+" of GlobalScheduleImp/;

export interface GameOptions {
  /**
   * What a room's test wants: each test begins on the main screen of the whole client, just logged in with a new account
   * on a new server, on a Monday at noon. For the veteran everything is open, the newcomer has level 1. State that lives
   * in static members is new for each test too; a module's own variables are not.
   */
  player?: PlayerKind;
  platform?: Platform;
  /** Less than `player`: one server for the whole file, and only what the file imports of the client; `enter` logs in. */
  server?: boolean;
  /** Runs once after the start; singletons that live for the whole run belong here. */
  start?: () => void | Promise<void>;
  /** What may stay behind after a test, by its line in the failure. */
  mayStay?: RegExp;
}

/**
 * A running game without a renderer: real content, real nodes, and a clock, a host and a server that the test steers.
 * `const game = useGame({ player: "veteran" })` at the top of a test file is all that a room needs (tests/player.test.ts
 * shows what it can do); without options each test gets an empty screen. A test fails when it logs an error or leaves
 * timers, tweens, listeners or asset references behind.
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
  /** The stand-in server, with the option `player` or `server`. */
  server!: GameServer;
  /** The requests that were sent, and ways to refuse, delay or lose an answer. */
  net!: Wiretap;
  /** The texts of this test's toasts, with the option `player`. */
  readonly toasts: string[] = [];
  /** How often the last tap has played the click sound. */
  private clicks = 0;
  private client?: Client;
  private kind: PlayerKind = "veteran";
  private newServer = (): void => {};
  private readonly storedKeys = new Set<string>();
  private elapsed = 0;
  /** What `elapsed` was when the calendar showed START. */
  private began = 0;
  private random = seededRandom(1);
  private before: string[] = [];
  /** Delivers what is on its way. */
  private deliver = (): void => {};
  /** The same for what was to come a few frames late. */
  private readonly flush = (): void => this.net?.flush();

  constructor(private readonly options: GameOptions) {
    this.host = fakeHost(options.platform);
  }

  /** Lets game time pass, frame by frame, and delivers what the server sends. */
  step(seconds = FRAME): void {
    for (let frames = Math.max(1, Math.round(seconds / FRAME)); frames > 0; frames--) this.frame(FRAME);
    while (this.net?.isLate) this.frame(1e-9);
  }

  private frame(seconds: number): void {
    this.elapsed += seconds * 1000;
    this.server?.step();
    this.deliver();
    app.step(seconds);
    if (app.frame % TIDY_EVERY === 0) forgetDestroyed();
  }

  /** Runs frames until nothing is loading any more. They are so short that it hardly matters how long the disk takes. */
  async settle(): Promise<void> {
    for (let quiet = 0; quiet < 3; quiet = pendingLoads() || this.net?.isLate ? 0 : quiet + 1) {
      await new Promise((done) => setImmediate(done));
      this.frame(1e-9);
    }
  }

  /** Lets game time pass in long frames and waits for whatever loads meanwhile: for chains of screens, and for battles. */
  async play(seconds: number): Promise<void> {
    for (let left = seconds; left > 0; left -= LONG_FRAME) {
      await this.settle();
      this.frame(Math.min(left, LONG_FRAME));
    }
    await this.settle();
  }

  /** Plays on until something holds, for so many seconds of game time at most. */
  async until(holds: () => unknown, complaint = `It never held: ${holds}`, seconds = 60): Promise<void> {
    for (let left = seconds; !holds(); left -= 0.1) {
      if (left < 0) throw new Error(`${complaint}; the screen shows:\n${this.text()}\n${this.errors.join("\n")}`);
      await this.play(0.1);
    }
  }

  /** Plays on until the text can be read. */
  see(text: string): Promise<void> {
    return this.until(() => this.text().includes(text), `"${text}" never came`);
  }

  /**
   * Moves the clocks of server and client ahead in no time: days change, phases end, countdowns and timers in real time
   * are due. As after a pause, what counts frames does not make up for it.
   */
  async jump({ days = 0, hours = 0, minutes = 0, seconds = 0 }): Promise<void> {
    // The last second is played, for the clock's tick.
    for (let left = ((days * 24 + hours) * 60 + minutes) * 60 + seconds - 1; left > 0; left -= 3600) {
      this.elapsed += Math.min(left, 3600) * 1000;
      this.client?.heartbeat();
      this.flush();
      this.frame(0);
    }
    this.step(1);
    await this.settle();
  }

  /** The player is elsewhere for so many hours: no frame runs, but what the server sends arrives. */
  async leaveFor(hours: number): Promise<void> {
    this.host.fake.setBackground(true);
    for (let left = hours; left > 0; left--) {
      this.elapsed += 3_600_000;
      this.server.step();
      this.flush();
    }
    this.host.fake.setBackground(false);
    await this.play(1);
  }

  /** What the server keeps of the player: `game.player.of(missions)`. After a change there, `restart` tells the client. */
  get player(): Player {
    return this.server.lineOf(ACCOUNT)?.player ?? this.server.playerOf(ACCOUNT);
  }

  /** Runs a command of the debug console on the server: `await game.command("$give 101000 500")`. */
  async command(line: string): Promise<void> {
    NetworkManager.getNet("default").send("rpc_server_execute", line.replace("$", ""));
    this.net._checkCommand(line);
    this.client?.heartbeat();
    await this.settle();
  }

  /** A second player logs in, whom the test plays by requests. */
  other(account = "caocao", kind = this.kind): OtherPlayer {
    return new OtherPlayer(this.server, account, kind, this.flush);
  }

  /** The line drops, and the client mends it. Meanwhile the player may act on another device. */
  async reconnect(actElsewhere?: (device: OtherPlayer) => void): Promise<void> {
    const toasts = this.toasts.length;
    this.server.control.drop(ACCOUNT);
    if (actElsewhere) {
      const device = this.other(ACCOUNT);
      actElsewhere(device);
      device.leave();
    }
    await this.until(() => this.toasts.includes("已重连至游戏", toasts), "The client never reconnected");
    this.errors.splice(0, Infinity, ...this.errors.filter((error) => !/socket onClose|websocket is not opening/.test(error)));
    await this.play(0.5);
  }

  /**
   * The player closes the game and starts it again; server and stored settings stay. With `greeting`, what opens at the
   * login stays open.
   */
  async restart({ greeting = false } = {}): Promise<void> {
    await this.whole.end();
    await this.logIn(greeting);
  }

  /** Begins anew with another kind of player than the file's. */
  async beginAs(kind: PlayerKind, { greeting = false } = {}): Promise<void> {
    await this.whole.end();
    this.newWorld(kind);
    await this.logIn(greeting);
  }

  /** Opens a screen by code and waits until it stands. */
  async open(entry: ViewEntry, params?: unknown): Promise<Node> {
    const node = await ViewManager.Instance.showView(entry, params);
    if (!node) throw new Error(`The screen ${entry.viewName} did not open: has it got its prefab "${entry.path}"?`);
    await this.play(entry.opensByItself ? 0.4 : 0.3);
    return node;
  }

  /** Closes all but the main screen. */
  toMain(): Promise<void> {
    return this.whole.toMain();
  }

  private get whole(): Client {
    if (!this.client) throw new Error('This needs the whole client: useGame({ player: "veteran" })');
    return this.client;
  }

  private newWorld(kind: PlayerKind): void {
    this.kind = kind;
    this.began = this.elapsed;
    this.random = seededRandom(1);
    for (const key of this.storedKeys) this.host.storage.remove(key);
    this.newServer();
  }

  private async logIn(greeting: boolean): Promise<void> {
    await this.whole.enter(ACCOUNT, HOSTS[this.kind]);
    if (!greeting) await this.toMain();
    this.net._reset();
    this.before = orphans();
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

  /** The same, or else the node that shows just this text; fails without one. */
  get(name: string): Node {
    const node = this.find(name) ?? shownBelow(app.root).findLast((node) => textOf(node) === name);
    if (node) return node;
    const names = new Set(shownBelow(app.root).map((n) => n.name));
    throw new Error(`No node "${name}" is shown, but: ${[...names].join(", ")}`);
  }

  /** Touches the middle of a node as a player would; fails when something lies above it, or when the click sounds twice. */
  tap(at: string | Node): void {
    const node = typeof at === "string" ? this.get(at) : at;
    const point = middleOf(node);
    const above = input.receiverAbove(node, point);
    if (above && !node.isAncestorOf(above)) throw new Error(`"${node.name}" can't be touched: "${above.name}" lies above it`);
    this.tapAt(point.x, point.y);
    if (this.clicks > 1) throw new Error(`A tap on "${node.name}" plays the click sound ${this.clicks} times`);
  }

  /** Scrolls a list to a cell and returns it: `game.tap(game.cell("list", 3).find("btnGet")!)`. */
  cell(name: string, index: number): Node {
    const list = this.get(name).getComponent(List);
    if (!list || index >= list.count) throw new Error(list ? `"${name}" has only ${list.count} cells` : `"${name}" is no list`);
    const shown = list.cellAt(index);
    if (!shown || !list.node.containsWorld(middleOf(shown))) list.scrollTo(index);
    this.step();
    return list.cellAt(index)!;
  }

  /** Types into an edit box and leaves it. */
  type(box: string, text: string): void {
    this.tap(box);
    this.textFields.type(text);
    this.textFields.leave();
    this.step();
  }

  /** Touches a place on the screen: design units from the lower left corner. */
  tapAt(x: number, y: number): void {
    this.clicks = 0;
    input.touchStart(0, x, y);
    this.step();
    input.touchEnd(0, x, y);
    this.step();
  }

  /** Goes on tapping at a place at a practised hand's pace, whatever comes to lie there; `look` is called after each tap. */
  async tapOn({ x, y }: Vec2, taps: number, look?: () => void): Promise<void> {
    for (; taps; taps--) {
      this.tapAt(x, y);
      await this.play(0.45);
      look?.();
    }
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
    const texts = shownBelow(typeof below === "string" ? this.get(below) : below).map(textOf);
    return texts.filter(Boolean).join("\n");
  }

  async _start(): Promise<void> {
    setTimeSource({ now: () => START + this.elapsed - this.began, elapsed: () => this.elapsed, random: () => this.random() });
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
    if (this.options.player) await this.startClient();
    else this.startServices();
    if (this.options.player || this.options.server) await this.startServer();
    await this.options.start?.();
    await this.settle();
    this.client?.remember();
  }

  private async startClient(): Promise<void> {
    const { storage } = this.host;
    const store = storage.set.bind(storage);
    storage.set = (key, text) => {
      this.storedKeys.add(key);
      store(key, text);
    };
    const audio = AudioManager.ins;
    const play = audio.playSound.bind(audio);
    audio.playSound = (clip) => {
      if (clip === AudioConfig.BTN_NORMAL_CLICK) this.clicks++;
      play(clip);
    };
    const tips = TipsManager.Instance;
    const show = tips.showTips.bind(tips);
    tips.showTips = (text, place) => {
      this.toasts.push(String(text));
      show(text, place);
    };
    this.client = new (await import("./playing/client")).Client(this);
  }

  private startServices(): void {
    EventManager.Instance.init();
    EventManager.Instance.on(EventConfig.ANSWER_OVERDUE, () => NetworkManager.getNet("default").send("rpc_server_heartbeat"));
    const timers = persistent("globalSchedule");
    timers.addComponent(GlobalScheduleImp);
    GlobalSchedule.Instance.setScheduleNode(timers);
    ViewManager.Instance.init();
    RedDotManager.Instance.init();
    AudioManager.ins.init(persistent("globaleAudio"));
  }

  async _beginTest(): Promise<void> {
    this.random = seededRandom(1);
    this.errors.length = 0;
    this.host.fake.calls.length = 0;
    vi.spyOn(console, "log").mockImplementation(() => {});
    vi.spyOn(console, "error").mockImplementation((...parts: unknown[]) => {
      this.errors.push(parts.map((p) => (p instanceof Error ? (p.stack ?? p.message) : String(p))).join(" "));
    });
    if (!this.options.player) return void (this.before = stillThere());
    this.newWorld(this.options.player);
    await this.logIn(false);
    this.toasts.length = 0;
  }

  async _endTest(): Promise<void> {
    const errors = this.errors.splice(0);
    this.flush();
    const missed = this.net?._reset() ?? [];
    await (this.client ? this.toMain().then(() => this.play(8)) : this.clear());
    const left = newOnes(this.client ? orphans() : stillThere(), this.before).filter(
      (line) => !DEADLINE_WATCH.test(line) && !this.options.mayStay?.test(line),
    );
    await this.client?.end();
    errors.push(...this.errors.splice(0));
    vi.restoreAllMocks();
    if (errors.length) throw new Error(`The test logged errors:\n${errors.join("\n")}`);
    if (missed.length) throw new Error(`What was to be refused, delayed or lost never came: ${missed.join(", ")}`);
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

  private async startServer(): Promise<void> {
    const { loadGameServer } = await import("#server/load");
    const { connectLocal, flush } = await import("#server/local");
    const { GameServer } = await import("#server/game_server");
    const { schema, features } = await loadGameServer();
    this.deliver = flush;
    NetworkManager.initRpc(schema);
    this.newServer = () => {
      this.server = new GameServer(schema, features);
      this.net = new Wiretap(this.server, flush);
      setSocketFactory(connectLocal(this.server));
    };
    this.newServer();
  }
}

function persistent(name: string): Node {
  const node = new Node(name);
  node.persistent = true;
  return app.root.addChild(node);
}

/** A renderer would clear its groups' lists of changes with each frame; without one they hold every closed screen. */
function forgetDestroyed(): void {
  app.root.walk((node) => {
    for (const changes of Object.values(node.view.renderGroup?.childrenToUpdate ?? {})) {
      changes.list = changes.list.slice(0, changes.index).filter((child) => !child.destroyed);
      changes.index = changes.list.length;
    }
  });
}

function textOf(node: Node): string {
  const label = node.getComponent(Label) ?? node.getComponent(RichText);
  return label?.enabledInHierarchy ? label.text.replaceAll(JOINER, "") : "";
}

/** The node and all that is drawn below it, parents first. */
export function shownBelow(top: Node): Node[] {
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
