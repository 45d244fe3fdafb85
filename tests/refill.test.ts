import { expect, test, vi } from "vitest";
import { SentAgain } from "#core/data/sent_again";
import { ViewManager } from "#core/views/view_manager";
import type { Node } from "#engine/scene/node";
import { kindOf, server } from "#net/decorators";
import { useGame } from "./game";
import { startFinds } from "./playing/finds";
import { Monkey } from "./playing/monkey";
import { choicesOn, difference, openScreens, textsOf } from "./playing/screens";

const game = useGame({ player: "veteran" });

/** For a longer hunt: `REFILL_SEED=7 REFILL=200 npm test -- refill`. */
const seed = Number(process.env["REFILL_SEED"] ?? 1);
const screens = Number(process.env["REFILL"] ?? 25);
/** Taps without a new screen after which there is none left to find. */
const MOST_TAPS = 1500;

/** They tell the server where the player is or what he has read, or only ask as screens put them: they may be said twice. */
const PLACES =
  /_(mine_info|mine_match_info|mine_log|set_setting_extra|mine_enter|mine_leave|horse_op_notice|fight_alien_room|view_info|visit)$|heartbeat/;
/** A battle and the overseer of the mines go on by themselves. */
const BY_ITSELF = /_(sfight_user_\w+|mine_match_refresh|mine_multi_dispatch)$/;

const saysAndHolds = (top: Node): string[] => [...textsOf(top), ...choicesOn(top)];

test("a refill changes nothing on a screen that is up to date, and buys nothing", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const monkey = new Monkey(game, seed);
  const seen = new Set<string>();
  const faults = startFinds(screens > 50);

  async function refillTop(): Promise<void> {
    const top = openScreens().at(-1)?.node;
    if (!top) return;
    const before = saysAndHolds(top);
    // One screen may have several pages.
    const key = `${top.name} ${before.length >> 3}`;
    if (seen.has(key)) return;
    seen.add(key);
    const open = openScreens().map(({ node }) => node);
    const [sent, toasts] = [game.net.requests.length, game.toasts.length];
    ViewManager.Instance.refill();
    // Later it may change by itself, and some first wait for an answer.
    const changes = difference(before, saysAndHolds(top));
    SentAgain.beginEntry();
    while (SentAgain.askNext(server));
    await game.play(0.6);
    const commands = game.net.requests
      .slice(sent)
      .filter(({ name, values }) => kindOf(name, values) !== "question" && !PLACES.test(name) && !BY_ITSELF.test(name));
    const found = [
      ...openScreens().flatMap(({ node }) => (open.includes(node) ? [] : `opens ${node.name}`)),
      ...commands.map(({ name }) => name),
      ...game.toasts.slice(toasts),
      ...game.errors.splice(0),
      ...(top.isValid ? difference(before, saysAndHolds(top)).filter((line) => changes.includes(line)) : []).slice(0, 6),
    ];
    if (found.length) faults.push(`${top.name}: ${found.join(" ")}`);
  }

  for (let taps = 1, found = 0; seen.size < screens && taps - found < MOST_TAPS; taps++) {
    const known = seen.size;
    try {
      await monkey.explore(1);
      await game.play(1);
      await refillTop();
      if (taps % 15 === 0) await monkey.goHome();
    } catch (error) {
      faults.push((error as Error).message.slice(0, 400));
      game.errors.length = 0;
      await game.restart();
    }
    if (seen.size > known) found = taps;
  }
  if (screens > 50) process.stdout.write(`\n${seen.size} screens and pages were filled anew\n`);
  expect(faults, `With the seed ${seed}`).toEqual([]);
}, 3_600_000);
