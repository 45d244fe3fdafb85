import { expect, test, vi } from "vitest";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { serverTable } from "#server/tables";
import { EVENT_NAMES, EVENTS } from "#server/world/events";
import { useGame } from "./game";
import { BadLine } from "./playing/bad_line";
import { DotFollower, innermostDots, litDots } from "./playing/dots";

const game = useGame({ player: "veteran" });

/** Never lit: nothing in the game is behind them. */
const UNUSED =
  /\|(GuyHunt|WarSim|TreaHunt)\|(Hunt\|)?(Exchange|Rank)$|Lianbing\|Do$|Acivity\|100000|Main\|Recruit\|1$|res\|(horse|onhook)|Shop\|4/;
/** Set when something happens, not at the login. */
const NEWS = /Chat\||Talent\|red|\|Log$|Mine\|Refresh|mine\|refresh|Legion\|Info|yz\||Dungeon\|(Explore|Reward)|AvatarFrame|Shop\|3/;

/** What has no mark on the main screen, or one mark less than the path is deep. */
const UNSEEN: Record<string, RegExp> = {
  "what shows resources follows other paths": /Main\|res\|/,
  "the horses of the main screen don't speak of their bonds": /horse\|Collect/,
  "the draw buttons have a tree of their own": /^T?RecruitOnly/,
  "teams and raids talk on their own screens": /Channel\|[3-6]$/,
  "these screens mark what they know themselves": /Atals|LegionBattle|giftFrist\|get/,
  "the purchase hub lists nothing for it": /Acivity\|100000/,
  "only the mini game invites, and the pass sells no gifts yet": /Invite|Tkt\|Gift/,
};

test("every red dot is set by its room, and marks the way to it from the main screen on", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await game.command("$phase brawl settle");
  const set = new Set<string>();
  const dots = RedDotManager.Instance;
  const setCount = dots.setRedPointCnt;
  vi.spyOn(dots, "setRedPointCnt").mockImplementation((path, count) => {
    set.add(path);
    setCount.call(dots, path, count);
  });
  await game.restart();
  await game.play(1);
  expect(innermostDots().filter((path) => !set.has(path) && !UNUSED.test(path) && !NEWS.test(path))).toEqual([]);

  // One general, day or slot stands for all.
  const kinds = new Map(innermostDots().map((path) => [path.replace(/\|g?\d+(?=\||$)/g, "|N"), path]));
  const follower = new DotFollower(game);
  const routes = await follower.explore([...kinds.values()]);
  const isSeen = (path: string): boolean => {
    const taps = routes.get(path)!.length;
    return taps > 0 && taps >= path.split("|").length - 2;
  };
  const unseen = [...routes.keys()].filter((path) => !isSeen(path) && !Object.values(UNSEEN).some((paths) => paths.test(path)));
  expect({ unseen, stuck: [...follower.stuck] }).toEqual({ unseen: [], stuck: [] });
}, 900_000);

/** Nothing lies above the main screen. */
const isOnMain = (): boolean => !!game.find("content/main_view") && !game.find("dialog")!.children.length;

/** These follow what the player has seen in this login. */
const BY_LOGIN = /\|Mine\|Refresh|\|mine\|refresh/;

async function expectThoseOfANewLogin(): Promise<void> {
  const lit = async (): Promise<string[]> => {
    await game.play(2);
    return [...litDots()]
      .filter(([path]) => !BY_LOGIN.test(path))
      .map(([path, count]) => (count > 0 ? path : `${path} below 0`))
      .sort();
  };
  await game.toMain();
  const before = await lit();
  await game.restart();
  expect(before).toEqual(await lit());
}

test("when events end and begin, and on the next day, the red dots are those of a new login", async () => {
  const setAll = async (wanted: string): Promise<void> => {
    for (const name of EVENT_NAMES) if (wanted in EVENTS[name].phases) await game.command(`$phase ${name} ${wanted}`);
  };
  await setAll("over");
  await expectThoseOfANewLogin();
  await setAll("open");
  await expectThoseOfANewLogin();
  await game.jump({ days: 1 });
  await expectThoseOfANewLogin();
});

test("a first login that breaks and is made again lights the red dots of any other", async () => {
  const lit = async (): Promise<string[]> => {
    await game.play(3);
    return [...litDots().keys()].sort();
  };
  await game.restart();
  const usual = await lit();
  for (const number of [40, 100, 215, 220]) {
    const line = new BadLine(game.server);
    line.cut({ at: "message", number }, 0);
    await game.restart();
    expect([line.cuts, await lit()], `after ${number} messages`).toEqual([1, usual]);
  }
  expect(game.errors.splice(0).filter((error) => !/socket onClose|websocket is not opening/.test(error))).toEqual([]);
});

test("what opens for a newcomer gets its red dots at once", async () => {
  await game.beginAs("newcomer");
  await game.command("$level 30");
  await expectThoseOfANewLogin();
  await game.command("$open");
  await expectThoseOfANewLogin();
});

/** The hubs that the main screen opens, each with the list of what lies behind it. */
const HUBS: Record<string, string> = {
  activity_view: "actList",
  welfare_view: "itemTap",
  activity_entrance_view: "list",
  limit_challenge_view: "list",
  copy_activity_view: "list",
  main_list_view: "list",
  main_play_list_view: "list",
};

/** A late starter finds sales and events over. */
test.each(["a first", "a late"])(
  "whatever opens for %s starter, the main screen's red dots lead to something that is there",
  async (starter) => {
    await game.beginAs("newcomer");
    const opensAt = (key: "unlockCondition" | "unlockMission" | "unlockWorldDay"): number[] =>
      [...new Set(Object.values(serverTable("info_lock_lv")).map((row) => row[key] ?? 0))]
        .filter((at) => at > 0 && at < 999)
        .sort((a, b) => a - b);
    const levels = opensAt("unlockCondition").map((level) => () => game.command(`$level ${level}`));
    const missions = opensAt("unlockMission").map((mission) => () => game.command(`$mission ${mission}`));
    const days = opensAt("unlockWorldDay").map((day) => () => game.jump({ days: day - game.player.worldDay }));

    const follower = new DotFollower(game);
    const followed = new Set<string>();
    const astray: string[] = [];
    for (const open of starter === "a late" ? [days.at(-1)!, ...levels, ...missions] : [...levels, ...missions, ...days]) {
      await open();
      await game.play(0.5);
      await game.toMain();
      for (const path of follower.shown([...litDots().keys()].filter((lit) => !followed.has(lit)))) {
        followed.add(path);
        const taps = await follower.follow(path);
        const hub = Object.keys(HUBS).find((view) => game.find(view));
        const isThere = hub ? taps.some((tap) => tap.includes(`${hub}/`) && tap.includes(`/${HUBS[hub]}/`)) : !isOnMain();
        // What is only new has been seen now.
        if (litDots().has(path) && (!isThere || /\|tip$/i.test(path))) astray.push(`${path} after ${taps.join()}`);
      }
    }
    expect(astray).toEqual([]);
  },
  120_000,
);

test("a player who follows red dots puts them out, and they stay out", async () => {
  const follower = new DotFollower(game);
  const ways: Record<string, string[]> = {
    "Main|gameDesc": [],
    "Main|Bag|Gift": [],
    "Main|general|bag|recm": [],
    "Main|general|team|1|style": [],
    "Main|Acivity|act|Month|tip": [],
    "Main|Copy|TrialMJ|Swap": [],
    "Main|list|Treasure|Main|1|220201": [],
    "Main|Sign": ["sign2/btnSign"],
    "Main|box|BoxLv": ["btnSure"],
    "Main|Legion|boss|reward": ["btnFight"],
  };
  for (const [path, more] of Object.entries(ways)) {
    expect(litDots().has(path), path).toBe(true);
    const taps = await follower.follow(path);
    for (const button of more) {
      game.tap(button);
      await game.play(0.6);
    }
    expect(litDots().has(path), `${path} after ${taps.join()}`).toBe(false);
  }
  await game.toMain();
  await game.play(3);
  expect([...litDots().keys()].filter((path) => path in ways)).toEqual([]);
});
