/** A game server tells the player's state message by message, in whatever order it likes: the game must be the same after each. */
import { beforeEach, expect, test } from "vitest";
import { SettingExtraConfig } from "#core/catalogues/setting_extra_config";
import { UnLockData } from "#core/data/unlock_data";
import { RedDotConfig as Dot } from "#core/red_dots/red_dot_config";
import { GeneralPto } from "#generals/general_pto";
import { playerCalls } from "#player/schema";
import { RewardAdPto } from "#sdk/reward_ad_pto";
import { adsCalls } from "#sdk/schema";
import { useGame } from "./game";
import { disagreements, whatClientHolds } from "./playing/agreement";
import { seededRandom } from "./playing/chance";
import { litDots } from "./playing/dots";
import { isLit } from "./shopping";
import { stock } from "./walking/champion";

const game = useGame({ player: "veteran" });
const ADVERT = 9;

type Told = [name: string, values: readonly unknown[]];
/** What the server says to who enters the game, in another way. */
type Way = (state: Told[], scene: Told) => Told[];

/** For one entry after the other; the last stays. */
let ways: Way[];
beforeEach(() => {
  ways = [asItIs];
  const handle = game.server.handle.bind(game.server);
  game.server.handle = (line, name, values) => {
    if (name !== "rpc_server_roll_login_select_hostid") return handle(line, name, values);
    const send = line.send.bind(line);
    const state: Told[] = [];
    line.send = (...one) => void state.push(one);
    handle(line, name, values);
    line.send = send;
    const scene = state.pop()!;
    const way = ways.length > 1 ? ways.shift()! : ways[0]!;
    for (const one of way(state, scene)) send(...one);
  };
});

const asItIs: Way = (state, scene) => [...state, scene];
/** Messages of one name keep their order. */
const byName =
  (arrange: (names: string[]) => string[]): Way =>
  (state, scene) => [
    ...arrange([...new Set(state.map(([name]) => name))]).flatMap((name) => state.filter((one) => one[0] === name)),
    scene,
  ];
const reversed = byName((names) => names.toReversed());
const shuffled = (seed: number): Way => {
  const random = seededRandom(seed);
  return byName((names) =>
    names
      .map((name) => ({ name, at: random() }))
      .sort((a, b) => a.at - b.at)
      .map(({ name }) => name),
  );
};
/** The line drops before the rest. */
const without =
  (missing: string): Way =>
  (state) => {
    queueMicrotask(() => game.server.control.drop());
    return state.filter(([name]) => name !== missing);
  };

async function logIn(...how: Way[]) {
  ways = how;
  await game.restart();
  await game.play(3);
  game.errors.splice(0, Infinity, ...game.errors.filter((error) => !error.includes("socket onClose")));
  return { held: whatClientHolds(game), open: Object.keys(UnLockData.openedMap).sort(), dots: Object.fromEntries(litDots()) };
}

test("no order of the state shows in the game, nor does an entry that breaks off", async () => {
  // Nearly all dots are to light, but for this event's.
  stock(game.player, 5000);
  await game.command("$phase alliance over");
  const { held, ...seen } = await logIn(asItIs);
  const others: Record<string, Way[]> = { reversed: [reversed], "broken off": [without("rpc_client_user_first_protocol"), asItIs] };
  for (let seed = 1; seed <= 8; seed++) others[`seed ${seed}`] = [shuffled(seed)];
  for (const [name, how] of Object.entries(others)) {
    const now = await logIn(...how);
    expect({ name, differs: disagreements(now.held, held), open: now.open, dots: now.dots }).toEqual({ name, differs: [], ...seen });
  }
});

test("nor does it show what has changed while the line was down", async () => {
  await game.command("$legion leave");
  expect([isLit(Dot.BAG_GIFT), isLit(Dot.LEGION_HELP)]).toEqual([true, false]);
  ways = [reversed];
  await game.reconnect((device) => {
    device.send(playerCalls, "rpc_server_set_setting_extra", SettingExtraConfig.BAG_RED_READ_TIME, `${game.server.now()}`);
    game.server.control.command(device.player.account, "legion join");
  });
  // The boss of a new legion is met from tomorrow on.
  expect([isLit(Dot.BAG_GIFT), isLit(Dot.LEGION_HELP), isLit(Dot.LEGION_BOSS_REWARD)]).toEqual([false, true, false]);
});

test("lists that come only after the scene light what waits for them", async () => {
  const late = ["general_list", "horse_list", "treasure_all_info", "zhanfa_list"].map((word) => `rpc_client_${word}`);
  await logIn((state, scene) => [
    ...state.filter(([name]) => !late.includes(name)),
    scene,
    ...state.filter(([name]) => late.includes(name)),
  ]);
  const dots = [Dot.TREASURE_COLLECT, Dot.TALENT_ZAHNFA_COLLECT, Dot.HORSE_ONHOOK_REPLACE, GeneralPto.getGeneralStyleKey(1)];
  expect(dots.filter((dot) => !isLit(dot))).toEqual([]);
});

test("an advert that ends on the way in isn't taken for counted by what was told before", async () => {
  RewardAdPto.rpc_server_ads_request(ADVERT);
  game.step();
  game.net.lose(adsCalls, "rpc_server_ads_finish");
  ways = [
    (state, scene) => {
      RewardAdPto.rpcServerAdsFinish(ADVERT, "advert-1");
      return [...state, scene];
    },
    asItIs,
  ];
  await game.reconnect();
  await game.play(3);
  expect(RewardAdPto.getAdInfoById(ADVERT)!.cnt).toBe(1);
});

test("a notice before the entry, such as why nobody gets in, is shown at once", async () => {
  const refused: Way = () => {
    queueMicrotask(() => game.server.control.drop());
    return [["rpc_client_tell_me", [0, '["服务器已满"]']]];
  };
  await logIn(refused, asItIs);
  expect(game.toasts).toContain("服务器已满");
});
