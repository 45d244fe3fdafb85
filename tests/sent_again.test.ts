import { expect, test, vi } from "vitest";
import { kinds } from "#net/decorators";
import { RewardAdPto } from "#sdk/reward_ad_pto";
import { adsCalls } from "#sdk/schema";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { useGame } from "./game";
import { BadLine } from "./playing/bad_line";
import { HostileValues } from "./playing/hostile";

const game = useGame({ player: "veteran" });
const ADVERT = 9;
const GIFT_ADVERT = 2;

/** All that the server keeps, but for what only a closure holds. */
const kept = (): string =>
  JSON.stringify(
    game.server.players.map(({ uid, states }) => [uid, ...[...states].map(([{ name }, state]) => [name, state])]),
    (_, value: unknown) => (value instanceof Map || value instanceof Set ? [...value] : value),
  );

test("a request that is marked as a question leaves the server's state as it was", () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const line = game.server.lineOf("liubei")!;
  const hostile = new HostileValues(game.server, 1);
  const faults = new Set<string>();
  const questions = [...kinds].flatMap(([name, kind]) => (kind === "question" ? name : []));
  for (const name of questions) {
    for (let tries = 3; tries > 0; tries--) {
      const values = hostile.invent(name);
      // What has grown since the last look is reckoned when it is asked for.
      game.server.handle(line, name, values);
      const before = kept();
      game.server.handle(line, name, values);
      if (kept() !== before) faults.add(name);
    }
  }
  expect([...faults]).toEqual([]);
  expect(questions.length).toBeGreaterThan(90);
});

test.each([
  ["the line breaks", () => game.reconnect()],
  ["the game is closed", () => game.restart()],
])("a report that was not confirmed when %s is made again, until it is", async (_, end) => {
  const plays = (): number => RewardAdPto.getAdInfoById(ADVERT)!.cnt;
  const reports = (): number => game.net.requests.filter(({ name }) => name === "rpc_server_ads_finish").length;
  RewardAdPto.rpc_server_ads_request(ADVERT);
  game.step();
  game.net.lose(adsCalls, "rpc_server_ads_finish");
  RewardAdPto.rpcServerAdsFinish(ADVERT, "advert-1");
  game.step();
  expect(plays()).toBe(0);
  await end();
  await game.play(3);
  expect(plays(), "paid once").toBe(1);
  const before = reports();
  await game.reconnect();
  expect(reports()).toBe(before);
});

test("a report counts as confirmed by whichever list names its advert, however many others it names", async () => {
  const counters = [GIFT_ADVERT, ADVERT].map((id) => ({ id, cnt: 1, ts: 0 }));
  game.net.refuse(adsCalls, "rpc_server_ads_finish", "rpc_client_ads_info", counters);
  RewardAdPto.rpcServerAdsFinish(ADVERT, "advert-1");
  game.step();
  await game.reconnect();
  await game.play(3);
  expect(game.net.sent(adsCalls, "rpc_server_ads_finish")).toHaveLength(1);
});

test("what the advert brings after the game was closed is seen: it waits until the greeting is gone", async () => {
  RewardAdPto.rpc_server_ads_request(GIFT_ADVERT);
  game.step();
  new BadLine(game.server).cut({ at: "request", carriedOut: false }, 6);
  RewardAdPto.rpcServerAdsFinish(GIFT_ADVERT, "advert-1");
  await game.restart({ greeting: true });
  await game.play(5);
  expect([!!game.find("notice_view"), !!game.find("item_get_view")]).toEqual([true, false]);
  ViewManager.Instance.closeView(ViewConfig.NOTICE);
  await game.until(() => game.find("item_get_view"));
  expect(game.errors.splice(0).filter((error) => !/socket on|websocket is/.test(error))).toEqual([]);
});
