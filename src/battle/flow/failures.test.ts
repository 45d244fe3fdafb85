/*
 * These tests break one piece of a battle at a time, such as the login, the snapshot, the files,
 * the line or the way out, and check where the player ends up. A first fight that fails early
 * leads back to the main screen with a toast, while a failure once a battle screen stands mostly
 * leads to the error dialog. ScriptedBattle plays the server's part, and the shared game moves the
 * clock and collects toasts and errors. Most tests end in expectMainScreen, directly or through
 * leaveByDialog, which also proves that the battle's line and music are gone.
 */
import { describe, expect, test, vi } from "vitest";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ResLoader } from "#core/resources/res_loader";
import { GameConst } from "#core/settings/game_const";
import { SureTipView } from "#core/tips/sure_tip_view";
import { ViewManager } from "#core/views/view_manager";
import { counted } from "#engine/assets/assets";
import { visitCalls } from "#player/cards/schema";
import { ScriptedBattle, scriptedBattle, type Script } from "#tests/battle";
import { useGame } from "#tests/game";
import { BattleFightEndReason, BattleState, BattleType } from "../battle_const";
import { BattleManager } from "../battle_manager";
import { BattleOverView } from "../result/battle_over_view";
import { gameCalls } from "../schema";
import { BattleResources } from "./battle_resources";

const game = useGame({ player: "veteran" });

const LOST = "受网络影响，本次战斗已中断，请重新挑战(-99)";
const NO_DATA = "战斗数据获取失败，本次战斗已中断，请重新挑战(-99)";
const friend = { type: BattleType.Friend };

const emit = (event: string, ...values: unknown[]) => EventManager.Instance.emit(event, ...values);
const isOpen = ({ viewName }: { viewName: string }) => ViewManager.Instance.isOpen(viewName);
const sceneRequests = () => game.net.requests.filter(({ name }) => name === "rpc_server_enter_scene").length;
/**
 * Replaces the contents of game.errors in place, keeping what doesn't match, so unexpected errors
 * remain visible there. Pass patterns without the g flag, since test would then carry its position
 * from one error to the next.
 */
const forgive = (expected: RegExp) => game.errors.splice(0, Infinity, ...game.errors.filter((error) => !expected.test(error)));

async function expectMainScreen(): Promise<void> {
  // Both conditions are needed: the battle flag may fall while the cover still hides the screen.
  await game.until(() => !GameConst.IS_IN_BATTLE && !isOpen(ViewConfig.BATTLE_LOADING), "The battle never let go", 15);
  expect([isOpen(ViewConfig.MAIN), isOpen(ViewConfig.BATTLE), isOpen(ViewConfig.SURE_TIP)]).toEqual([true, false, false]);
  // No battle connection may outlive its fight on the server's side.
  expect(game.server.linesOf().filter((line) => line.network === "battle")).toEqual([]);
  await game.settle();
  const { clip, playing } = AudioManager.ins["_mainMusicAudio"]!;
  expect([clip?.name, playing]).toEqual([AudioConfig.MAIN_BGM, true]);
  // Closing the battle's line reports an error of its own, which is expected on this path. Callers
  // forgive just what is special to their case.
  forgive(/battle socket onClose/);
}

async function leaveByDialog(message: string): Promise<void> {
  await game.see(message);
  await game.until(() => !isOpen(ViewConfig.BATTLE_LOADING));
  expect(game.text()).toContain("战斗出错");
  game.tap("确定");
  await expectMainScreen();
  // This way out asks for no scene, unlike BATTLE_EXIT, after which one request is counted.
  expect(sceneRequests()).toBe(0);
}

/** A fight that is over, with the next one asked for. */
async function afterFirstFight(): Promise<ScriptedBattle> {
  const battle = await scriptedBattle(game, friend);
  battle.start();
  await battle.end();
  // The refusal has to stand before the event goes out. The next fight then comes only if the test
  // announces it.
  game.net.refuse(visitCalls, "rpc_server_visit_fight");
  emit(EventConfig.BATTLE_NEXT_FIGHT);
  await game.play(1);
  return battle;
}

/**
 * The values go out as one argument list, so a single object is one argument, while 5 and a text
 * are two.
 */
const says =
  (name: string, ...values: unknown[]): Script["onLogin"] =>
  (line) =>
    line.send(name, values);

// Each row breaks a later or different step and names the text the player must see. A result of -2
// with its message becomes the message followed by (-2), while the refused room shows both its own
// -3 and the general -99. Both tests below run for each row, so a new row covers a first fight and
// a further one.
describe.each<[string, Script, string]>([
  ["no address", { url: "" }, "连接战斗服务器出错，请稍后重试"],
  ["a refused login", { onLogin: says("rpc_client_fightd_login_return", { result: -2, msg: "<b>房间不存在" }) }, "房间不存在(-2)"],
  ["a close with a reason", { onLogin: says("rpc_client_fightd_close_reason", 5, "维护中") }, "维护中(5)"],
  ["a refused room", { onLogin: says("rpc_client_sfight_user_auth", -3) }, "战斗房间验证失败(-3)，本次战斗已中断，请重新挑战(-99)"],
  ["a lost line", { onLogin: (line) => line.close() }, LOST],
  ["a silent room", { onLogin() {} }, NO_DATA],
  ["a snapshot that is no JSON", { snapshot: "{3:" }, NO_DATA],
  ["a snapshot of another shape", { snapshot: '{"3":[null]}' }, NO_DATA],
])("%s", (_, script, message) => {
  test("leaves the player where the battle was started, and the next one works", async () => {
    const battle = new ScriptedBattle(game);
    battle.announce({ ...friend, ...script });
    await expectMainScreen();
    expect(game.toasts).toEqual([expect.stringContaining(message)]);
    // A normal fight right afterwards shows that the failure left nothing behind that blocks the
    // next one.
    await battle.begin(friend);
  });

  test("in a further fight leads to the error dialog", async () => {
    (await afterFirstFight()).announce({ ...friend, ...script });
    await leaveByDialog(message);
  });
});

test("a loading notice without a fight gives the screen back, and the fight that comes too late is ignored", async () => {
  const battle = new ScriptedBattle(game);
  // Holds the fight's message back until arrive is called, while the loading notice itself gets
  // through.
  const arrive = game.net.delay(gameCalls, "rpc_client_send_fight_info");
  battle.announce();
  await game.play(9.5);
  // After 9.5 seconds the client must still be waiting. It gives up within the time that
  // expectMainScreen allows.
  expect(isOpen(ViewConfig.BATTLE_LOADING)).toBe(true);
  await expectMainScreen();
  arrive();
  await game.play(3);
  // No line was opened, so the late message started no login.
  expect(battle.line).toBeUndefined();
});

test("a next fight that the server refuses or forgets leads to the error dialog", async () => {
  await afterFirstFight();
  await leaveByDialog(NO_DATA);
});

test("a next fight that comes after all takes the error dialog's place", async () => {
  const battle = await afterFirstFight();
  await game.see(NO_DATA);
  await battle.begin();
  // Long enough for a wait left over from the missed fight to strike and bring the dialog back.
  await game.play(12);
  expect([isOpen(ViewConfig.BATTLE), isOpen(ViewConfig.SURE_TIP)]).toEqual([true, false]);
});

test("files that can't be loaded end the battle", async () => {
  // The callback is taken as the last argument, however many come before it. Only the first call
  // fails, so later loads work as usual.
  vi.spyOn(ResLoader, "loadDir").mockImplementationOnce((...args: unknown[]) =>
    (args.at(-1) as (error: Error) => void)(new Error("offline")),
  );
  new ScriptedBattle(game).announce();
  await expectMainScreen();
  expect(game.toasts).toEqual([NO_DATA]);
  forgive(/offline/);
});

test("the cover stays until the units' pictures have come, and only then the two sides clash", async () => {
  let arrive!: () => void;
  // A load that stays pending until arrive is called, standing in for a unit's picture.
  const picture = counted(() => new Promise<void>((done) => (arrive = done)));
  // What waits for all loads would wait for this one too.
  const step = async () => {
    // The real pause lets finished loads and promises run, and the step then moves the game by
    // 0.05 seconds.
    await new Promise((done) => setTimeout(done, 1));
    game.step(0.05);
  };
  new ScriptedBattle(game).announce();
  // The loops are bounded, so a battle that never opens fails at the expectation instead of
  // hanging. 2000 steps are 100 seconds of game time.
  for (let left = 2000; left && !GameConst.IS_IN_BATTLE; left--) await step();
  for (let left = 2000; left && !isOpen(ViewConfig.BATTLE); left--) await step();
  // Another 1.5 seconds with the picture still missing: the battle screen is open, but covered,
  // and the clash hasn't begun.
  for (let left = 30; left; left--) await step();
  const seen = () => [isOpen(ViewConfig.BATTLE), isOpen(ViewConfig.BATTLE_LOADING), game.find("vsEffect") !== null];
  expect(seen()).toEqual([true, true, false]);
  arrive();
  await picture;
  await game.play(1);
  expect(seen()).toEqual([true, false, true]);
});

test("a battle screen that can't be opened gives way to the main screen", async () => {
  const views = ViewManager.Instance;
  // Bound before the spy is set, because the replacement would otherwise call itself without end.
  const showView = views.showView.bind(views);
  vi.spyOn(views, "showView").mockImplementation(async (entry, ...more) => {
    // Only the battle screen fails. The main screen has to open through the same method.
    if (entry === ViewConfig.BATTLE) throw new Error("offline");
    return showView(entry, ...more);
  });
  new ScriptedBattle(game).announce();
  await expectMainScreen();
  forgive(/offline/);
});

test("files that can't be loaded for a further fight lead to the error dialog", async () => {
  const battle = await afterFirstFight();
  // Set on the prototype, so it also reaches an instance that already exists, and after the first
  // fight, which needs its files.
  vi.spyOn(BattleResources.prototype, "update").mockRejectedValue(new Error("offline"));
  battle.announce();
  await leaveByDialog(NO_DATA);
  forgive(/offline/);
});

test.each<[string, (battle: ScriptedBattle) => void, string]>([
  ["its line is lost", (battle) => battle.line!.close(), LOST],
  ["a frame is no JSON", (battle) => battle.send("{"), NO_DATA],
  ["the game's line is lost", () => game.server.lineOf(game.player.account)!.close(), LOST],
])("a second fight plays what it has when %s, and then ends", async (_, breakIt, message) => {
  const battle = await afterFirstFight();
  await battle.begin();
  battle.start();
  // Fifteen frames are about 1.5 seconds of play at ten frames a second, so there is still
  // something to show when the break comes.
  battle.send(...Array.from({ length: 15 }, () => ({})));
  breakIt(battle);
  await game.see(message);
  // The message may come only after the waiting frames have been played, so the state has already
  // reached its end here.
  expect(BattleManager.Instance.state).toBe(BattleState.BATTLE_END);
  // The dialog must still be there after three more seconds, as leaveByDialog looks for it again.
  await game.play(3);
  await leaveByDialog(message);
  forgive(/default socket onClose/);
});

test("a result that comes while the last frames of a lost line play is shown", async () => {
  const battle = await scriptedBattle(game, friend);
  const shown = vi.spyOn(BattleOverView.ins!, "showBattleResult");
  battle.start();
  battle.send(...Array.from({ length: 9 }, () => ({})));
  battle.line!.close();
  // Lets the client notice the closed line before the result arrives, while most of the nine
  // frames still wait.
  game.step();
  await battle.end({ ext: "no JSON" });
  // An ext that can't be parsed reaches the panel as an empty object, and the result is shown all
  // the same.
  expect(shown.mock.calls).toEqual([[expect.objectContaining({ star: 3 }), [], {}]]);
  expect(isOpen(ViewConfig.SURE_TIP)).toBe(false);
  emit(EventConfig.BATTLE_EXIT, true, false);
  await expectMainScreen();
  expect(sceneRequests()).toBe(1);
});

test("a line that is lost beside the result doesn't ask to fight again", async () => {
  const battle = await scriptedBattle(game, friend);
  await battle.end();
  game.server.lineOf(game.player.account)!.close();
  await game.play(5);
  // The game's own line reconnects with a toast, but the finished fight must not raise the dialog
  // over its result.
  expect([game.toasts, isOpen(ViewConfig.SURE_TIP)]).toEqual([["已重连至游戏"], false]);
  emit(EventConfig.BATTLE_EXIT, true, false);
  await expectMainScreen();
  forgive(/default socket onClose/);
});

test("the server may close the line after a retreat's result", async () => {
  const battle = await scriptedBattle(game, { type: BattleType.Mine });
  battle.settle({ star: 0, reason: BattleFightEndReason.END_FIGHT_REASON_VISIT_RETREAT });
  battle.line!.close();
  // The result stays up for 15 seconds after the close, with neither a toast nor a dialog.
  await game.play(15);
  expect([game.toasts, isOpen(ViewConfig.SURE_TIP), isOpen(ViewConfig.BATTLE)]).toEqual([[], false, true]);
});

test("a retreat without an answer leads to the error dialog", async () => {
  await scriptedBattle(game);
  // No result is ever sent here, so the client has to give up waiting by itself.
  emit(EventConfig.BATTLE_HANDLE_PULL_OUT);
  await leaveByDialog(NO_DATA);
});

test("the error dialog waits for an open question, and leads out however it is closed", async () => {
  const battle = await scriptedBattle(game);
  // The question uses the same view as the error dialog, so opening the error at once would
  // replace a question the player hasn't answered.
  SureTipView.openSureTip({ text: "是否撤退？" });
  await game.see("是否撤退？");
  battle.line!.close();
  await game.play(1);
  expect(game.text()).not.toContain(LOST);
  game.tap("取 消");
  await game.see(LOST);
  // Closes the view without pressing its button, which must lead out of the battle as well.
  ViewManager.Instance.closeView(ViewConfig.SURE_TIP);
  await expectMainScreen();
});

test.each<[string, () => void]>([
  ["the game's line is lost", () => game.server.lineOf(game.player.account)!.close()],
  ["the server is silent", () => game.server.control.silent(true)],
])("the way out ends on the main screen when %s", async (_, breakIt) => {
  const battle = await scriptedBattle(game, { type: BattleType.FightSelf });
  await battle.end();
  emit(EventConfig.BATTLE_EXIT, true, false);
  // The break comes after the exit has begun, so it hits the requests of the way out and not the
  // fight.
  breakIt();
  await game.until(() => !GameConst.IS_IN_BATTLE, "The battle never let go", 15);
  // Ends the silence before the main screen is checked. For the row with the lost line this
  // changes nothing.
  game.server.control.silent(false);
  await expectMainScreen();
  // Views noted for opening after the fight must be used up or dropped, or they would carry over
  // to a later exit.
  expect(BattleManager.Instance.exitFightOpenViews).toEqual([]);
  // Gives late errors of the lost line time to arrive before they are forgiven.
  await game.play(3);
  forgive(/default socket onClose/);
});

test("a battle whose screen somebody else closes gives way to the main screen", async () => {
  await scriptedBattle(game);
  // Closes the battle screen from outside, without any battle event, so the battle has to notice
  // the loss itself.
  ViewManager.Instance.closeAllViewExceptMain();
  await expectMainScreen();
});
