import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { matchCalls } from "#arenas/ladder/schema";
import { recruitCalls } from "#generals/recruit/schema";
import { zhanfaCalls } from "#growth/tactics/schema";
import { TalentPage } from "#growth/talents/talent_pto";
import { namedTrialCalls } from "#treasures/named_trial/schema";
import { middleOf } from "./finger";
import { useGame } from "./game";

const game = useGame({ player: "veteran" });

/** On a quick line the answer comes between the two taps, and the rewards only after the second. */
test.each([
  ["sweep", ViewConfig.TRIAL_MINGJIANG, undefined, "btnSwap", () => game.net.sent(namedTrialCalls, "rpc_server_trial_mingjiang_mop_up")],
  ["draw", ViewConfig.RECRUIT_VIEW, undefined, "btn1", () => game.net.sent(recruitCalls, "rpc_server_recruit")],
  ["research", ViewConfig.TALENT, TalentPage.DRAW, "one/btnRecurit", () => game.net.sent(zhanfaCalls, "rpc_server_zhanfa_draw")],
])("a double tap on the free %s pays for no second one", async (_, view, params, button, requests) => {
  game.host.storage.set("recruit_skip_ani", "1");
  await game.open(view, params);
  await game.play(0.5);
  const { x, y } = middleOf(game.get(button));
  for (let taps = 2; taps; taps--) {
    game.tapAt(x, y);
    game.step(0.1);
  }
  expect(requests()).toHaveLength(1);
  await game.until(() => !game.find("item_get_view"));
});

test("what is confirmed again before the answer is paid for once: on a slow line nothing shows of the purchase", async () => {
  await game.open(ViewConfig.PVP_MATCH);
  await game.play(0.5);
  const buy = async (): Promise<void> => {
    game.tap("res/btnAdd");
    await game.play(0.5);
    game.tap("btnSure");
    await game.play(0.5);
  };
  const arrive = game.net.delay(matchCalls, "rpc_server_match_buy_tili");
  await buy();
  await buy();
  expect(game.net.sent(matchCalls, "rpc_server_match_buy_tili")).toHaveLength(1);
  arrive();
  await buy();
  expect(game.net.sent(matchCalls, "rpc_server_match_buy_tili")).toHaveLength(2);
});
