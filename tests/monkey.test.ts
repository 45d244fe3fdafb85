import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { app } from "#engine/scene/app";
import { useGame } from "./game";
import { stillThere } from "./leftovers";
import { disagreements, whatClientHolds } from "./playing/agreement";
import { Monkey, pathOf } from "./playing/monkey";

const game = useGame({ player: "veteran" });

/** For a longer hunt: `MONKEY_SEED=7 MONKEY_TRIPS=500 npm test -- monkey`. */
const seed = Number(process.env["MONKEY_SEED"] ?? 1);
const trips = Number(process.env["MONKEY_TRIPS"] ?? 40);
const TAPS_A_TRIP = 15;
/** Pools and caches fill in a few steps; what has become more so often and never less is a leak. */
const RISES = 8;

/** Follows how many there are of each node, timer, listener and reference, from one return to the main screen to the next. */
class Census {
  private readonly lines = new Map<string, { count: number; rises: number }>();

  take(): void {
    const all = stillThere({ everyListener: true });
    app.root.walk((node) => void all.push(`the node "${pathOf(node)}"`));
    const counts = new Map([...this.lines.keys()].map((line) => [line, 0]));
    for (const line of all) counts.set(line, (counts.get(line) ?? 0) + 1);
    for (const [line, count] of counts) {
      const before = this.lines.get(line) ?? { count, rises: 0 };
      this.lines.set(line, { count, rises: count < before.count ? 0 : before.rises + Number(count > before.count) });
    }
  }

  get growing(): string[] {
    return [...this.lines].filter(([, { rises }]) => rises >= RISES).map(([line, { count }]) => `${count} times ${line}`);
  }
}

test.each([
  ["veteran", trips],
  ["newcomer", trips / 4],
] as const)(
  "a monkey that plays as a %s meets no error and no dead end, nothing grows, and the client agrees with the server",
  async (kind, count) => {
    await game.beginAs(kind, { greeting: true });
    // Screens that are still to come say so.
    vi.spyOn(console, "warn").mockImplementation(() => {});
    const monkey = new Monkey(game, seed);
    let census = new Census();
    try {
      for (let trip = 1, restarts = 0; trip <= count; trip++) {
        await monkey.explore(TAPS_A_TRIP);
        await monkey.goHome();
        // Until closed views have ended.
        await game.play(7);
        // What lasts as long as the page is counted anew on the next.
        if (monkey.restarts > restarts) census = new Census();
        restarts = monkey.restarts;
        census.take();
        if (trip % 10 === 0) await game.jump({ hours: 17 });
      }
    } catch (error) {
      throw new Error(`${(error as Error).message}\nSeed ${seed}, after touching:\n${monkey.trail.slice(-12).join("\n")}`, {
        cause: error,
      });
    }
    if (trips > 100)
      process.stdout.write(
        `\nWith the seed ${seed} a ${kind} has touched ${monkey.trail.length} things on ${monkey.prefabs.size} prefabs\n`,
      );
    expect(census.growing).toEqual([]);
    await game.toMain();
    // What has just ended is noticed at the clock's second tick.
    await game.play(2);
    const held = whatClientHolds(game);
    await game.restart();
    expect(disagreements(held, whatClientHolds(game))).toEqual([]);
    expect(monkey.prefabs.size).toBeGreaterThan(20);
  },
  3_600_000,
);

test("a screen without a way out is named", async () => {
  await game.open(ViewConfig.RECONNECT_VIEW);
  await expect(new Monkey(game, seed).goHome()).rejects.toThrow(/No tap leads back from .*Reconnect/i);
});
