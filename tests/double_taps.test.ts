/*
 * Checks that impatient tapping neither pays twice nor presses a button that has just appeared
 * under the finger. The tests share a pattern: open a screen, hold back an answer with
 * `game.net.delay` or a view with `holdBack`, tap on, release, and count the requests that went
 * out. Some then act once more, to show that the lock also ends. Where the finger stays put, its
 * place is measured once with `middleOf` and tapped by coordinates, so that it hits whatever lies
 * there by then.
 */
import { expect, test, vi } from "vitest";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { SureTipView } from "#core/tips/sure_tip_view";
import { MatchPto } from "#arenas/ladder/match_pto";
import { matchCalls } from "#arenas/ladder/schema";
import { dungeonCalls } from "#dungeon/schema";
import { itemCalls } from "#items/schema";
import { Purchases } from "#families/ask_to_spend";
import { legionBrawlCalls } from "#legion_events/brawl/schema";
import type { Calls, CallName } from "#net/schema_dsl";
import { pveCalls } from "#pve/campaign/schema";
import { generalCalls } from "#generals/schema";
import { recruitCalls } from "#generals/recruit/schema";
import { magicBoxCalls } from "#growth/forge/schema";
import { zhanfaCalls } from "#growth/tactics/schema";
import { TalentPage } from "#growth/talents/talent_pto";
import { userCmdCalls } from "#login/schema";
import { payCalls } from "#sdk/schema";
import { namedTrialCalls } from "#treasures/named_trial/schema";
import { openTab, own } from "./events";
import { middleOf } from "./finger";
import { useGame } from "./game";
import { goToGate, tapEach } from "./cave";
import { enter, take } from "./shopping";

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
  // Measured once before the first tap, so the second lands on the same place even if something
  // has opened over it.
  const { x, y } = middleOf(game.get(button));
  for (let taps = 2; taps; taps--) {
    game.tapAt(x, y);
    // Time for the answer to the first tap to come in before the second.
    game.step(0.1);
  }
  expect(requests()).toHaveLength(1);
  await game.until(() => !game.find("item_get_view"));
});

/** On a slow line nothing shows of a purchase once its question has closed, so the player asks for it again. */
test.each([
  ["the ladder's stamina", ViewConfig.PVP_MATCH, "res/btnAdd", matchCalls, "rpc_server_match_buy_tili"],
  ["the taxes of hours to come", ViewConfig.PASS, "btnOnhook", pveCalls, "rpc_server_pve_quick_hook"],
])("%s, confirmed again before the answer, are paid for once", async (_, view, button, calls, request) => {
  // One whole purchase: the button opens a question, and `btnSure` confirms it.
  const buy = async (): Promise<void> => {
    game.tap(button);
    await game.play(0.5);
    game.tap("btnSure");
    await game.play(0.5);
  };
  const asked = (): number => game.net.requests.filter(({ name }) => name === request).length;
  await game.open(view);
  await game.play(0.5);
  // From here the answer is held until `arrive` is called, so both purchases below fall into the
  // wait.
  const arrive = game.net.delay<Calls>(calls, request as CallName<Calls>);
  await buy();
  await buy();
  expect(asked()).toBe(1);
  arrive();
  // Rewards close by themselves.
  await game.play(5);
  // Once the answer is in, a purchase must go through again; a lock that never opened would pass
  // the check above but fail this one.
  await buy();
  expect(asked()).toBe(2);
});

/** Each cover waits for a heartbeat of its own, also while somebody still hopes for an answer to what was sent with the last. */
test("after a refused purchase the cover of the next confirmed question goes with its answer", async () => {
  const confirm = async (sureFun: () => void): Promise<void> => {
    SureTipView.openSureTip({ sureFun });
    await game.play(0.5);
    game.tap("btnSure");
    await game.play(0.5);
  };
  game.net.refuse(matchCalls, "rpc_server_match_buy_tili");
  // The first request is refused and the second is an unrelated refresh. If the cover still waited
  // for the refused purchase, it would be open at the end.
  await confirm(() => Purchases.buyOnce("rpc_client_match_buy_tili", () => MatchPto.sendBuyTili()));
  await confirm(() => MatchPto.rpc_server_match_refresh());
  expect(ViewManager.Instance.isOpen(ViewConfig.WAITING_VIEW.viewName)).toBe(false);
});

/** The buttons of a screen that was closed and opened again don't rest. */
test.each([
  ["a draw of ten generals", ViewConfig.RECRUIT_VIEW, undefined, "btn10", recruitCalls, "rpc_server_recruit"],
  ["research", ViewConfig.TALENT, TalentPage.DRAW, "one/btnRecurit", zhanfaCalls, "rpc_server_zhanfa_draw"],
])("%s that shows nothing yet isn't paid again by whoever leaves and comes back", async (_, view, params, button, calls, request) => {
  await game.command("$give 103010 50");
  const press = async (): Promise<void> => {
    await game.open(view, params);
    game.tap(button);
    await game.play(0.5);
    // Closing the view does away with its resting button, so what stops the second press has to be
    // remembered outside the view.
    ViewManager.Instance.closeView(view);
    await game.play(0.5);
  };
  const asked = (): number => game.net.requests.filter(({ name }) => name === request).length;
  const arrive = game.net.delay<Calls>(calls, request as CallName<Calls>);
  await press();
  await press();
  expect(asked()).toBe(1);
  arrive();
  await game.play(8);
  await game.toMain();
  // The third press comes after the answer and must be sent, which brings the count to 2.
  await press();
  expect(asked()).toBe(2);
  await game.play(8);
});

/** The view can't be loaded before the returned function is called. */
function holdBack(view: ViewEntry): () => void {
  const nodes = ViewManager.Instance["nodes"];
  // The originals are bound before the spies replace them, as both spies still pass calls on to
  // them.
  const [load, has] = [nodes.getViewPrefab.bind(nodes), nodes.has.bind(nodes)];
  let isThere = false;
  let arrive = (): void => {};
  const arrived = new Promise<void>((done) => (arrive = done));
  // The held view is reported as absent until its release, so that nobody takes it for loaded and
  // skips `getViewPrefab`. Other entries get the true answer; entries are compared by identity.
  vi.spyOn(nodes, "has").mockImplementation((entry) => (entry !== view || isThere) && has(entry));
  vi.spyOn(nodes, "getViewPrefab").mockImplementation(async (entry) => {
    // Only the held view waits. After the release the promise stays resolved, so later loads pass
    // at once.
    if (entry === view) await arrived;
    return load(entry);
  });
  return () => {
    // Both steps are needed: the flag lets `has` tell the truth again, and the promise wakes the
    // loads that are already waiting.
    isThere = true;
    arrive();
  };
}

/** On a slow line or phone, the screen that tells what a draw has brought takes a while. */
test.each([
  ["of ten generals", "0", ViewConfig.RECRUIT_VIEW, "btn10", ViewConfig.RECRUIT_RESULT_VIEW, "rpc_server_recruit"],
  ["without its animation", "1", ViewConfig.RECRUIT_VIEW, "btn10", ViewConfig.RECRUIT_RESULT_VIEW, "rpc_server_recruit"],
  ["of treasures", "0", ViewConfig.TREASURE_RECRUIT, "btnAdvance", ViewConfig.TREASURE_RECRUIT_RESULT, "rpc_server_treasure_recruit"],
])("a draw %s isn't paid again by whoever taps on until its result shows", async (_, skips, view, button, result, request) => {
  game.host.storage.set("recruit_skip_ani", skips);
  await game.command("$give 103010 50");
  await game.command("$give 105000 50");
  await game.open(view);
  const arrive = holdBack(result);
  // Eight taps, 0.4 apart, last 3.2 in all, and the result stays held back throughout. A lock tied
  // only to the answer would open in between and let a second draw out.
  for (let taps = 8; taps > 0; taps--) {
    game.tap(button);
    await game.play(0.4);
  }
  arrive();
  await game.play(0.5);
  expect(ViewManager.Instance.isOpen(result.viewName)).toBe(true);
  expect(game.net.requests.filter(({ name }) => name === request)).toHaveLength(1);
  await game.play(8);
});

test("nor is one whose finds the server tells only after its answer", async () => {
  await game.command("$give 105000 50");
  await game.open(ViewConfig.TREASURE_RECRUIT);
  const arrive = holdBack(ViewConfig.TREASURE_RECRUIT_RESULT);
  // Two things are held here: the view of the result and the message that names the finds. The
  // draw's own answer isn't delayed, so it comes before them.
  const tell = game.net.delay(itemCalls, "rpc_client_item_tips");
  game.tap("btnAdvance");
  game.step();
  // The finds are told one step after the tap, while the view is still missing; the three taps
  // below fall into that gap.
  tell();
  for (let taps = 3; taps; taps--) {
    await game.play(0.4);
    game.tap("btnAdvance");
  }
  arrive();
  await game.play(0.5);
  expect(game.net.requests.filter(({ name }) => name === "rpc_server_treasure_recruit")).toHaveLength(1);
  await game.play(8);
});

/**
 * Claims the reward of the first task and then changes to the wheel's tab, which leaves `btnDraw`
 * on the screen for the test.
 */
async function openWheel(): Promise<void> {
  await enter(game, "送2024抽");
  await take(game, game.cell("taskList", 0).find("btnGet")!);
  game.tap("夺 宝");
  await game.play(1);
}

async function openPrayer(): Promise<void> {
  await own(game, { 112013: 50 });
  await openTab(game, ViewConfig.ACT_TALENT_MENU, 1, "act_talent_view");
}

async function openVisits(): Promise<void> {
  await own(game, { 112002: 50 });
  await game.open(ViewConfig.GUY_HUNT_MENU);
  await game.play(1);
}

/** These have a lock of their own, which ends with their animation. */
test.each([
  ["the wheel", openWheel, "btnDraw", "rpc_server_target_lottery_draw"],
  ["a prayer", openPrayer, "btnAdvance", "rpc_server_draw_act_draw"],
  ["a visit", openVisits, "btnOne", "rpc_server_guy_hunting_hunt"],
])("%s isn't paid again by whoever taps on until the rewards show", async (_, open, button, request) => {
  await open();
  const { x, y } = middleOf(game.get(button));
  const arrive = holdBack(ViewConfig.ITEM_GET_VIEW);
  // Fifteen taps, 0.4 apart, last 6. As the popup is held back all that time, a lock that ended
  // with the animation and left the wait for the popup open would let a second request out.
  for (let taps = 15; taps > 0; taps--) {
    game.tapAt(x, y);
    await game.play(0.4);
  }
  arrive();
  await game.until(() => game.find("item_get_view"));
  expect(game.net.requests.filter(({ name }) => name === request)).toHaveLength(1);
});

const openField = async (): Promise<void> => {
  await game.command("$give 106001 2000");
  await game.toMain();
  await game.open(ViewConfig.HORSE_CATCH);
  // Waits for a horse's name, so that the list is there before a test looks for its buttons.
  await game.see("枣红马");
};

async function openMail(): Promise<void> {
  await game.open(ViewConfig.MAIL);
  game.tap(game.cell("mailList", 0));
  await game.play(1);
}

test.each([
  ["a tamed horse", openField, "item3/btnCatch", "btnAdvance", "rpc_server_horse_catch"],
  ["a claimed letter", openMail, "btnGet", "btnGet", "rpc_server_mail_del"],
])("after %s the finger that taps on presses nothing new before it has paused", async (_, open, first, next, request) => {
  const asked = (): number => game.net.requests.filter(({ name }) => name === request).length;
  await open();
  const { x, y } = middleOf(game.get(first));
  // The first tap does the deed, and the other nine land on the same place, where the next button
  // may have appeared. None of them may send the second request. For the letter, both buttons even
  // bear the same name.
  for (let taps = 10; taps > 0; taps--) {
    game.tapAt(x, y);
    await game.play(0.4);
  }
  expect(asked()).toBe(0);
  // The pause after which a tap counts as a new intention: the same button must work now.
  await game.play(1);
  game.tap(next);
  await game.play(0.5);
  expect(asked()).toBe(1);
});

/** Until the slot of what has been forged isn't empty. */
async function forgeBetter(): Promise<void> {
  // Ends as soon as `btnOut` shows, and after 12 rounds at the latest, so it can't run on if the
  // slot stays empty. In each round that leaves the slot empty, `btnChange` is tapped before the
  // next forging.
  for (let forged = 0; forged < 12 && !game.find("btnOut"); forged++) {
    game.tap("btnBox");
    await game.see("新神兵");
    await game.play(0.5);
    if (!game.find("btnOut")) {
      game.tap("btnChange");
      await game.play(1.5);
    }
  }
}

test("whoever taps on until a forged weapon is put to use doesn't put the former one back", async () => {
  await forgeBetter();
  const { x, y } = middleOf(game.get("btnChange"));
  const arrive = game.net.delay(magicBoxCalls, "rpc_server_mbox_swap");
  for (let taps = 1; taps <= 12; taps++) {
    game.tapAt(x, y);
    await game.play(0.4);
    if (taps === 1) expect(game.get("btnChange").scaleX, "The tap was heard").toBeLessThan(1);
    // Six taps come while the answer is held and six after it. A second swap from either half
    // would undo the first.
    if (taps === 6) arrive();
  }
  expect(game.net.sent(magicBoxCalls, "rpc_server_mbox_swap")).toHaveLength(1);
});

/** No button rests for these, or what the tap was on closes at once and uncovers others. */
test.each([
  ["a purchase for money", ViewConfig.MONTH_CARD, ["btnSure"], payCalls, "rpc_server_pay_internal_buy"],
  ["a confirmed question", ViewConfig.PVP_MATCH, ["res/btnAdd", "btnSure"], matchCalls, "rpc_server_match_buy_tili"],
  ["the claim of taxes", ViewConfig.PASS_ONHOOK, ["btnAward"], pveCalls, "rpc_server_pve_take_hook_reward"],
  ["a stage's fight", ViewConfig.PASS_CHALLENGE, ["btnBattle"], pveCalls, "rpc_server_pve_start_fight"],
  ["the search for an enemy legion", ViewConfig.LEGION_BRAWL, ["btnMatch"], legionBrawlCalls, "rpc_server_legion_brawl_match_enemy"],
  ["the look at a general", ViewConfig.NEW_PEOPLE, ["btnDetail"], generalCalls, "rpc_server_general_property_custom"],
])("on a slow line a cover shows that %s was heard", async (_, view, buttons, calls, request) => {
  const isCovered = (): boolean => ViewManager.Instance.isOpen(ViewConfig.WAITING_VIEW.viewName);
  await game.open(view);
  const arrive = game.net.delay<Calls>(calls, request as CallName<Calls>);
  // The heartbeat is held as well, because the cover waits for one; if it came through, the cover
  // could go before the request is answered.
  const beat = game.net.delay(userCmdCalls, "rpc_server_heartbeat");
  // All buttons but the last only lead to the one that sends the request, and the pause before
  // each tap gives its screen or dialog time to appear.
  for (const button of buttons) {
    await game.play(0.5);
    game.tap(button);
  }
  await game.play(0.5);
  expect(isCovered()).toBe(true);
  arrive();
  beat();
  await game.play(1);
  expect(isCovered()).toBe(false);
});

test("whoever taps on until his application to a team has arrived doesn't take it back", async () => {
  await goToGate(game);
  await tapEach(game, "btnTeam", "btnSure");
  const arrive = game.net.delay(dungeonCalls, "rpc_server_dungeon_team_request");
  const { x, y } = middleOf(game.cell("list", 0).find("btnApply")!);
  for (let taps = 1; taps <= 6; taps++) {
    game.tapAt(x, y);
    await game.play(0.25);
    // Falls between the fourth and the fifth tap, 1.75 after the first. The last two taps then hit
    // a place where the button to withdraw may have replaced the one to apply.
    if (taps === 4) arrive();
    await game.play(0.25);
  }
  // Nothing was withdrawn, and `btnCancel` shows that the application did arrive; without it, taps
  // that nobody heard would pass too.
  expect([game.net.sent(dungeonCalls, "rpc_server_dungeon_team_revert_request"), !!game.find("btnCancel")]).toEqual([[], true]);
});

test("the finger that leaves a battle doesn't sell the weapon that waits", async () => {
  await forgeBetter();
  // The place has to be measured while `btnOut` is on the screen, as the view is closed two lines
  // further on.
  const { x, y } = middleOf(game.get("btnOut"));
  const sales = (): number => game.net.requests.filter(({ name }) => name === "rpc_server_mbox_sell").length;
  ViewManager.Instance.closeView(ViewConfig.BOX_VS);
  await game.play(1);
  game.tapAt(x, y);
  await game.toMain();
  ViewManager.Instance.exitBattle();
  // The finger taps on at the old place while the game returns from the battle, with 0.4 before
  // each tap. In the end the weapon must still be waiting and no sale may have been asked for.
  for (let taps = 5; taps > 0; taps--) {
    await game.play(0.4);
    game.tapAt(x, y);
  }
  expect([!!game.find("btnOut"), sales()]).toEqual([true, 0]);
});
