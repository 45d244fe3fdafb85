import type { Player } from "#server/feature";
import type { GameServer } from "#server/game_server";
import type { BrowserTests, Game } from "../scripts/browser";
import type { PlayerKind } from "./playing/hosts";
import { OtherPlayer } from "./playing/other_player";
import type { Wiretap } from "./playing/wiretap";
import { crown } from "./walking/champion";
import { type EnterOptions, PageGame } from "./walking/page_game";

export { PageGame };

/**
 * A room's walk, which begins on the main screen. Starting takes longer than most walking, so a room has one:
 *
 *     export default walk("the bag", async (play) => {
 *       await play.tap("btnBag");
 *       await play.look("items-bag", "道 具");
 *       await play.close();
 *     });
 */
export function walk(what: string, steps: (play: Play) => Promise<void>, options?: EnterOptions): BrowserTests {
  return { [what]: async (test) => steps(await enterGame(test, options)) };
}

/** The same for the highest and richest player, for whom each screen is at its fullest. */
export const championWalk = (what: string, steps: (play: Play) => Promise<void>): BrowserTests => walk(what, steps, { champion: true });

/** Logs in, without the taps that the login's own walk makes. */
export async function enterGame(
  test: Game,
  { account = "liubei", as = "veteran", greeting = false, champion }: EnterOptions = {},
): Promise<Play> {
  const play = new Play(test, account, as);
  if (champion) await crown(play.server.playerOf(account));
  await play.restart({ greeting });
  return play;
}

/** A player in a browser, with the server that they play on. */
export class Play extends PageGame {
  constructor(
    readonly test: Game,
    readonly account: string,
    private readonly kind: PlayerKind,
  ) {
    super(test.page);
  }

  get server(): GameServer {
    return this.test.server.game;
  }

  /** The requests that were sent, and ways to refuse, delay or lose an answer. */
  get net(): Wiretap {
    return this.test.net;
  }

  /** What the server keeps of the player: `play.player.of(missions)`. After a change there, `restart` tells the client. */
  get player(): Player {
    return this.server.lineOf(this.account)!.player!;
  }

  /**
   * Waits for a text or a node and until all is at rest; then checks the screen and saves it as build/pictures/<name>.png.
   * `allow` names the faults that are meant, by their lines in the failure.
   */
  async look(name: string, awaited?: string, options?: { allow?: RegExp }): Promise<void> {
    const there = async (): Promise<boolean> => !awaited || (await this.text()).includes(awaited) || this.shows(awaited);
    await this.poll(there, () => `"${awaited}" never came for the picture "${name}"`);
    await this.atRest();
    await this.test.picture(name, options);
  }

  /** Runs a command of the debug console on the server: `await play.command("$give 101000 500")`. */
  async command(line: string): Promise<void> {
    await this.exchange("rpc_server_execute", "rpc_client_execute_result", line.replace("$", ""));
    this.net._checkCommand(line);
    await this.atRest();
  }

  /** Plays so many whole seconds of game time as fast as the page can, without drawing; the server's clock goes along. */
  async pass(seconds: number): Promise<void> {
    for (let left = seconds; left > 0; left--) await this.passOne();
  }

  /** The same until a text or a node shows, as for the end of a battle. */
  async passUntil(awaited: string, seconds = 600): Promise<void> {
    const there = async (): Promise<boolean> => (await this.shows(awaited)) || (await this.text()).includes(awaited);
    for (let left = seconds; !(await there()); left--) {
      if (left <= 0) throw new Error(`"${awaited}" did not come in ${seconds} s of game time; the screen shows:\n${await this.text()}`);
      await this.passOne(there);
    }
  }

  /** Moves the clocks of server and page ahead without playing: days change, phases end, countdowns are due. */
  async jump({ days = 0, hours = 0, minutes = 0, seconds = 0 }): Promise<void> {
    await this.moveClocks(((days * 24 + hours) * 60 + minutes) * 60 + seconds);
    await this.pass(1);
  }

  /** A second player logs in, whom the walk plays by requests: cheaper than a second window. */
  other(account = "caocao", kind = this.kind): OtherPlayer {
    return new OtherPlayer(this.server, account, kind);
  }

  /** A second player on the same server, in a window of their own. */
  async secondWindow(account = "caocao", options?: EnterOptions): Promise<Play> {
    return enterGame(await this.test.newWindow(), { as: this.kind, ...options, account });
  }

  /** Loads the page anew and logs in; the server and the stored settings stay. */
  async restart({ greeting = false } = {}): Promise<void> {
    await this.test.open();
    await this.logIn({ account: this.account, as: this.kind, greeting });
  }

  /** Logs in again as a champion: what is looked at then shows how much it can hold. */
  async becomeChampion(): Promise<void> {
    await crown(this.player);
    await this.restart();
  }

  /** Waits for what is still loading, but not once that is there which is looked for: it may go by itself meanwhile. */
  private async passOne(there?: () => Promise<boolean>): Promise<void> {
    await this.moveClocks(1);
    const loads = await this.run((game) => {
      const { app } = game("engine/scene/app");
      const { renderer } = app;
      app.renderer = null;
      for (let i = 0; i < 30; i++) app.step(1 / 30);
      app.renderer = renderer;
      return game("engine/assets/assets").pendingLoads();
    });
    const hasLoaded = (): Promise<boolean> => this.run((game) => !game("engine/assets/assets").pendingLoads());
    if (loads) await this.until(async () => (await hasLoaded()) || !!(await there?.()), true);
  }

  private async moveClocks(seconds: number): Promise<void> {
    await this.run((game, ahead) => {
      const { clock } = game("engine/time/time");
      const moved = (clock.moved ??= { by: 0, now: clock.now, elapsed: clock.elapsed });
      moved.by += ahead;
      Object.assign(clock, { now: () => moved.now() + moved.by, elapsed: () => moved.elapsed() + moved.by });
    }, seconds * 1000);
    this.server.forward(seconds);
    // All that the server has said comes before this answer, and the line is never taken for silent.
    await this.exchange("rpc_server_heartbeat", "rpc_client_heartbeat");
  }

  /** Sends a request as the client, and waits until it has handled the answer. */
  private async exchange(request: string, answer: string, ...values: unknown[]): Promise<void> {
    await this.run(
      (game, call) => {
        const { NetworkManager } = game("net/network_manager");
        const network = NetworkManager.getNet("default");
        if (!network.isValid) throw new Error(`There is no line for ${call.request}`);
        return new Promise<void>((done) => {
          NetworkManager.getDispatch("default").handled.on(call.answer, () => done(), undefined, true);
          network.send(call.request, ...call.values);
        });
      },
      { request, answer, values },
    );
  }
}
