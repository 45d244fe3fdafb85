import { expect, test } from "vitest";
import { RewardAdPto } from "#sdk/reward_ad_pto";
import { adsCalls } from "#sdk/schema";
import { useGame } from "./game";

const game = useGame({ player: "veteran" });
const ADVERT = 9;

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
  await game.play(1);
  expect(plays(), "paid once").toBe(1);
  const before = reports();
  await game.reconnect();
  expect(reports()).toBe(before);
});
