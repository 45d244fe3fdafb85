import { runInThisContext } from "node:vm";
import { expect, test, vi } from "vitest";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { app } from "#engine/scene/app";
import { RichText } from "#engine/text/rich_text";
import { parseRichText } from "#engine/text/rich_text_markup";
import { NetworkManager } from "#net/network_manager";
import { useGame } from "./game";
import { startFinds } from "./playing/finds";
import { HostileValues, SHOUT, withoutHostile } from "./playing/hostile";
import { readFrame } from "./playing/wiretap";
import { unfinishedOn } from "./walking/picture_check";
import { describeScreen } from "./walking/screen";

const game = useGame({ player: "veteran" });

/** For a longer hunt, up to all screens: `HOSTILE_SEED=7 HOSTILE_SCREENS=400 npm test -- hostile`. */
const seed = Number(process.env["HOSTILE_SEED"] ?? 1);
const screens = Number(process.env["HOSTILE_SCREENS"] ?? 3);

/** They end the session or replace the schema, and have tests of their own. */
const OF_THE_LINE = /_(version_return|update_pto_str|close_reason|roll_login_server_list|enter_scene)$/;
/** What the client says of ids and pictures that it doesn't know, and of orders that it can't pay. */
const RIGHTLY_LOGGED =
  /^(物品表没有|任务配置表没有|can't find avatar frame|---no config---|---- .*load(Remote)? fail|The server's day can't be read)|The order's product/;
/** Lines of the server, whose markup and placeholders are meant. */
const SERVER_SPEAKS = /_(gonggao\w*|tell_me|chat|chat_init|private_chat)$/;
const withoutMarkup = (values: unknown[]): unknown[] =>
  JSON.parse(JSON.stringify(values).replaceAll(/<[^>]*>|&\w+;|%[sd]|\{\w+\}|\\\\n/g, "")) as unknown[];
/** Milliseconds after which a message has frozen the game; none takes more than a few. */
const FROZEN = 30_000;

/** Fails instead of hanging, should the game loop over a number from a message. */
function unfrozen(run: () => void): void {
  Object.assign(globalThis, { unfrozen: run });
  runInThisContext("unfrozen()", { timeout: FROZEN });
}

function faultsNow(): string[] {
  const faults = game.errors.splice(0).filter((error) => !RIGHTLY_LOGGED.test(error));
  return [...faults, ...game.host.fake.calls.splice(0).filter((call) => call.startsWith("open "))];
}

function faultsOnScreen(): string[] {
  const screen = describeScreen(app.root, []);
  for (const text of screen.texts) text.text = withoutHostile(text.text);
  // More tabs than there ever are may be scrolled.
  const faults = unfinishedOn({ ...screen, missing: [], shortTabBars: [] });
  app.root.walk((node) => {
    const rich = node.activeInHierarchy && node.getComponent(RichText);
    const shouts = rich && parseRichText(rich.text).some(({ style }) => style.size === SHOUT);
    if (shouts) faults.push(`"${node.name}" in "${node.parent!.name}" has taken a text for markup`);
    return node.activeInHierarchy;
  });
  return faults;
}

test.each(["veteran", "newcomer"] as const)(
  "whatever a message brings, a %s's client goes on, and a fresh login sets it right",
  async (kind) => {
    await game.beginAs(kind);
    vi.spyOn(console, "warn").mockImplementation(() => {});
    const { rpc } = game.server;
    const hostile = new HostileValues(game.server, seed);
    const names = [...rpc.cfg.pname2pid.keys()].filter((name) => name.startsWith("rpc_client_") && !OF_THE_LINE.test(name));
    const entries = Object.values(ViewConfig) as ViewEntry[];
    const samples = new Map<string, readonly unknown[]>();
    const faults = startFinds(screens > 50);
    let sent = 0;

    for (let left = screens; left > 0; left--) {
      await game.restart();
      const entry = hostile.pick(entries);
      const show = () =>
        ViewManager.Instance.showView(entry).then(
          () => game.play(0.5),
          () => {},
        );
      await show();
      // Without its parameters it may have nothing to show.
      const opens = !game.errors.splice(0).length && !unfinishedOn(describeScreen(app.root, [])).length;
      if (!opens) await game.toMain();
      for (const bytes of game.net["frames"]) {
        const { name, values } = readFrame(game.server, bytes);
        samples.set(name, values);
      }
      const note = (found: string[], cause: string) => faults.push(...found.map((fault) => `${cause} on ${entry.viewName}: ${fault}`));
      for (const name of names) {
        const real = samples.get(name);
        const made = real && hostile.pick([true, true, false]) ? hostile.spoil(name, real) : hostile.invent(name);
        const values = SERVER_SPEAKS.test(name) ? withoutMarkup(made) : made;
        if (!NetworkManager.getDispatch("default").hasBind(name) || !hostile.fits(name, values)) continue;
        sent++;
        unfrozen(() => {
          game.net.pushOn("default", name, values);
          game.step();
        });
        note(faultsNow(), `${name}(${JSON.stringify(values).slice(0, 300)})`);
      }
      await game.play(0.5);
      note([...faultsNow(), ...faultsOnScreen()], "what stays");
      await game.toMain();
      if (opens) await show();
      note([...faultsNow(), ...faultsOnScreen()], "opening anew");
    }
    if (screens > 50) process.stdout.write(`\nWith the seed ${seed} a ${kind} has got ${sent} messages, of ${names.length} names\n`);
    await game.restart();
    faults.push(...faultsNow());
    expect([...faults, ...unfinishedOn(describeScreen(app.root, []))]).toEqual([]);
  },
  3_600_000,
);
