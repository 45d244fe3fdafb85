/*
 * Breaks the connection between the client and a local game server in many ways and checks that
 * the client recovers. The first test is a seeded random hunt: a `Monkey` plays, `BadLine` cuts,
 * `findBack` waits for recovery, and now and then the client's state is compared with that of a
 * fresh login. Faults are gathered along the way and judged at the end, so one failure doesn't
 * stop the hunt. The tests after it each replay one fixed situation by holding back, losing or
 * refusing particular calls. They share the one `game`, whose log and server they alter.
 */
import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ViewManager } from "#core/views/view_manager";
import { ServerClock } from "#core/time/server_clock";
import { Button } from "#engine/input/button";
import { app } from "#engine/scene/app";
import { CloseReasonType } from "#login/flow/close_pto";
import { LoginHandler } from "#login/flow/login_handler";
import { LegionBargainingPto } from "#legion/bargain/legion_bargaining_pto";
import { LegionPerksPto } from "#legion/perks/legion_perks_pto";
import { legionPerkCalls } from "#legion/perks/schema";
import { Mission_Type } from "#missions/mission_const";
import { MissionPto } from "#missions/mission_pto";
import { mailCalls } from "#social/mail/schema";
import { useGame } from "./game";
import { disagreements, whatClientHolds } from "./playing/agreement";
import { BadLine, type Moment } from "./playing/bad_line";
import { seededRandom } from "./playing/chance";
import { startFinds } from "./playing/finds";
import { Monkey, pathOf } from "./playing/monkey";

const game = useGame({ player: "veteran" });

/** For a longer hunt: `CUTS_SEED=7 CUTS=1000 npm test -- cuts`. */
const seed = Number(process.env["CUTS_SEED"] ?? 1);
/**
 * The veteran gets this many cuts and the newcomer a quarter of it: by default 12 and 3.
 */
const cuts = Number(process.env["CUTS"] ?? 12);

/** What a broken line leaves in the log. */
const RIGHTLY_LOGGED = /socket on(Close|Error)|websocket is not opening/;
/** Follows the clock, or tells of the last fight. Red dots have a test of their own. */
const PASSING =
  /^(dot |ActivityDailyRewardPto\.(info|watching)|FightAlienPto\.yzInfo|LegionPerksPto\._helpInfoList|PvePto\._rewardFlag|SfightUserPto\.)/;

test.each([
  ["veteran", cuts],
  ["newcomer", cuts / 4],
] as const)(
  "wherever the line breaks, a %s's client finds back by itself or says what to do",
  async (kind, count) => {
    await game.beginAs(kind, { greeting: true });
    vi.spyOn(console, "warn").mockImplementation(() => {});
    const { Instance: views } = ViewManager;
    // Every choice below draws from this one sequence, so an added or removed `pick` shifts all
    // later choices and an old seed then tells another story.
    const random = seededRandom(seed);
    // Values repeated in a list are its weights: in `[1, 1, 1, 2, 4]` a 1 comes up three times out
    // of five.
    const pick = <T>(among: readonly T[]): T => among[Math.floor(random() * among.length)]!;
    // Kept before the spy takes its place, since the replacement calls it for whatever isn't
    // expected; looked up later it would call itself.
    const log = console.error;
    // Only the first argument is matched. Expected messages end at the `||`, all others still
    // reach the former `console.error`.
    vi.spyOn(console, "error").mockImplementation((...parts: unknown[]) => RIGHTLY_LOGGED.test(String(parts[0])) || log(...parts));
    const monkey = new Monkey(game, seed);
    const line = new BadLine(game.server);
    const faults = startFinds(cuts > 50);
    // Bound before the spy below replaces it, or the replacement would call itself without end.
    const restart = game.restart.bind(game);
    // Whoever starts anew has a line.
    vi.spyOn(game, "restart").mockImplementation((how) => (line.mend(), restart(how)));
    const isOpen = ({ viewName }: { viewName: string }): boolean => views.isOpen(viewName);
    // An ended game counts as back too, because a dialog then tells the player what to do.
    // Otherwise the line must be up, the login connected, and neither the reconnect view nor the
    // waiting cover open.
    const isBack = (): boolean =>
      views.hasEnded ||
      (!line.isDown && LoginHandler.ins.userNetworkConnect && !isOpen(ViewConfig.RECONNECT_VIEW) && !isOpen(ViewConfig.WAITING_VIEW));
    const moments: (() => Moment)[] = [
      () => ({ at: "now" }),
      () => ({ at: "now", network: "battle" }),
      () => ({ at: "request", carriedOut: true }),
      () => ({ at: "request", carriedOut: false }),
      () => ({ at: "message", number: pick([1, 2, 5, 20]) }),
    ];

    /** One to four cuts, while the player goes on. */
    async function breakIt(plan: unknown[]): Promise<void> {
      // The number of rounds is drawn once, at the start; a round may add a second cut of its own
      // further down.
      for (let left = pick([1, 1, 1, 2, 4]); left > 0; left--) {
        // Half of the outages are 0, and five times out of eight the player doesn't leave the game
        // at all.
        const [moment, outage, away] = [pick(moments)(), pick([0, 0, 0, 2, 6, 25]), pick([0, 0, 0, 0, 0, 1, 30, 600])];
        // Noted before the cut is made, so that the story of a failure also holds the cut that
        // caused it.
        plan.push({ ...moment, outage, away });
        // The game goes to the background first, so a cut that strikes "now" finds it there
        // already; the time away then passes in one jump.
        if (away) game.host.fake.setBackground(true);
        line.cut(moment, outage);
        if (away) {
          await game.jump({ seconds: away });
          game.host.fake.setBackground(false);
        }
        await monkey.explore(pick([1, 2, 4]));
        // While the client comes back, among the login's messages.
        if (left > 1 && random() < 0.5) line.cut({ at: "message", number: pick([1, 3, 10, 50, 200, 400]) }, 0);
        await game.play(pick([0, 0.3, 1.5]));
      }
    }

    async function findBack(): Promise<void> {
      await game.play(1);
      // Comes before the wait, so that the 90 allowed below are measured without further trouble
      // from this round.
      line.calm();
      await game.until(isBack, "The client never came back", 90);
      if (views.hasEnded) {
        // A tap that was still meant for the cover presses nothing.
        await game.play(0.5);
        game.tap("btnSure");
        await game.play(1.5);
        // `splice(0)` empties the record of host calls as it reads it, so a reload found here
        // can't satisfy the same check in a later round.
        expect(game.host.fake.calls.splice(0), "the last dialog starts the game anew").toContain("reload");
        await game.restart();
      }
      // Buttons may rest for a while after a tap; only those still resting after this pause count
      // as stuck.
      await game.play(6);
      const resting: string[] = [];
      app.root.walk((node) => {
        // Nodes that aren't active in the hierarchy are passed over, as no player could press
        // them.
        if (node.activeInHierarchy && node.getComponent(Button)?.["_resting"]) resting.push(pathOf(node));
        return node.activeInHierarchy;
      });
      expect(resting, "buttons that rest for ever").toEqual([]);
      await monkey.goHome();
    }

    // Counts cuts and not rounds. One round can make several, so the total may end above `count`.
    while (line.cuts < count) {
      const plan: unknown[] = [];
      try {
        await monkey.explore(pick([1, 3, 6]));
        if (random() < 0.3 && !GameConst.IS_IN_BATTLE) {
          // The plan is still empty here, which is why `plan[0]` in the next line is this very
          // command.
          plan.push(`$fight ${pick([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17])}`);
          await game.command(String(plan[0]));
          // The pause decides how far the fight has come when the line breaks, from its first
          // moment to long after.
          await game.play(pick([0, 1, 2, 4, 6, 12, 30, 70]));
        }
        await breakIt(plan);
        await findBack();
        // In about one round of five the state is compared. It has to be taken before the restart,
        // because afterwards only the fresh login's state is left to read.
        if (random() < 0.2) {
          await game.toMain();
          await game.play(7);
          const held = whatClientHolds(game);
          await game.restart();
          await game.play(1);
          // Places matched by `PASSING` may differ without any fault, so they are dropped before
          // the rest is counted.
          const differing = disagreements(held, whatClientHolds(game)).filter((place) => !PASSING.test(place));
          if (differing.length) throw new Error(`The client held something else than a fresh login:\n${differing.join("\n")}`);
        }
      } catch (error) {
        // The plan and the last eight touched nodes tell how the client came into this state.
        const story = `cut ${line.cuts} ${JSON.stringify(plan)}, after touching ${monkey.trail.slice(-8).join(", ")}`;
        faults.push(`${(error as Error).message}\n${story}`);
        // Emptied in place and followed by a restart, so that the next round doesn't inherit this
        // one's errors or its broken state.
        game.errors.length = 0;
        await game.restart();
      }
    }
    if (cuts > 50) process.stdout.write(`\nWith the seed ${seed} a ${kind}'s line has broken ${line.cuts} times\n`);
    expect(faults, `With the seed ${seed}`).toEqual([]);
  },
  3_600_000,
);

test("what is due while the line is down is asked for when it is back", async () => {
  // Leaves the clock 10 seconds before the end of the bargaining. The jump of 60 below then passes
  // that end by 50 seconds while the line is down, so a later `endTs` can only come from newly
  // received data.
  await game.jump({ seconds: LegionBargainingPto.info!.endTs - ServerClock.serverTime - 10 });
  game.host.fake.setBackground(true);
  new BadLine(game.server).cut({ at: "now" }, 0);
  await game.jump({ seconds: 60 });
  game.host.fake.setBackground(false);
  await game.see("已重连至游戏");
  await game.play(3);
  expect(LegionBargainingPto.info!.endTs).toBeGreaterThan(ServerClock.serverTime);
  // Replaces the contents of the same array and keeps all errors that a broken line doesn't
  // explain.
  game.errors.splice(0, Infinity, ...game.errors.filter((error) => !RIGHTLY_LOGGED.test(error)));
});

test("whoever opens a screen on a line that has fallen silent soon learns why it stays empty", async () => {
  const { control } = game.server;
  control.silent(true);
  await game.open(ViewConfig.PVP_MATCH);
  await game.play(17);
  expect(ViewManager.Instance.isOpen(ViewConfig.RECONNECT_VIEW.viewName)).toBe(true);
  control.silent(false);
  await game.see("已重连至游戏");
  expect(game.text("pvp_match_view")).toContain("当前排名");
  game.errors.splice(0, Infinity, ...game.errors.filter((error) => !RIGHTLY_LOGGED.test(error)));
});

test("a server that is long at letting the player back in, and answers nothing before, is waited for", async () => {
  const { server } = game;
  const handle = server.handle.bind(server);
  vi.spyOn(server, "handle").mockImplementation((line, name, values) => {
    // Both kinds of login are handled 8 late, and until the player has entered, heartbeats are
    // swallowed in the branch below.
    if (/^rpc_server_(roll_)?login/.test(name)) GlobalSchedule.Instance.scheduleOnce(() => handle(line, name, values), 8);
    else if (line.entered || name !== "rpc_server_heartbeat") handle(line, name, values);
  });
  await game.reconnect();
  // A second login request would mean that the client had lost patience and started over.
  expect(game.net.requests.filter(({ name }) => name === "rpc_server_login")).toHaveLength(1);
});

test("a server that has forgotten the login lets the player back in, who sees what he had won unseen", async () => {
  const { server } = game;
  const handle = server.handle.bind(server);
  const spy = vi.spyOn(server, "handle").mockImplementation((line, name, values) => {
    if (name !== "rpc_server_login") return handle(line, name, values);
    // Only the first login is refused: from here on the spy hands everything to the real handler,
    // so the client's next attempt succeeds.
    spy.mockImplementation(handle);
    line.send("rpc_client_close_reason", [CloseReasonType.LOGIN_NO_CACHE, '["登录已失效"]', ""]);
    line.close();
  });
  await game.open(ViewConfig.MAIL);
  // Set up before the tap, so that this claim is the one that gets lost and the reward is still
  // unseen when the line breaks.
  game.net.lose(mailCalls, "rpc_server_mail_pick_all_reward");
  game.tap("btnGetOrRead");
  await game.reconnect();
  await game.until(() => game.find("item_get_view"));
  expect(game.text("mail_view")).toContain("维护补偿\n已读");
});

test("what was done before the line broke is known when it is back", async () => {
  await game.command("$activity 30");
  game.net.lose(legionPerkCalls, "rpc_server_legion_active_draw_reward");
  LegionPerksPto.rpc_server_legion_active_draw_reward(30);
  game.step();
  await game.reconnect();
  expect(LegionPerksPto.drawedActiveReward).toEqual([30]);
});

test("the tasks of an event that ends while the line is down are gone when it is back", async () => {
  const prayers = (): number => MissionPto.getMissionList(Mission_Type.ACT_TALENT_TASK).length;
  // Without tasks at the start, the zero at the end would prove nothing.
  expect(prayers()).toBeGreaterThan(0);
  // The line goes first, so the client can't hear of the event's end over the old connection and
  // has to learn it on its return.
  game.server.control.drop();
  game.server.setPhase("prayer", "over");
  await game.reconnect();
  expect(prayers()).toBe(0);
});
