/*
 * These tests follow a battle that goes well, from the login through the frames and the result to
 * the next fight, and then the parts around it: effects, rewards, skip flags and the loading
 * cover. A scripted battle supplies frames and results, the tests step the clock by hand, and
 * spies or singletons such as SfightUserPto and BattleManager show what happened. Time matters
 * throughout: several tests look just before and just after a moment. Spies on a view must be set
 * after scriptedBattle, when its instance exists, and before the step that calls it.
 */
import { expect, test, vi } from "vitest";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ResLoader } from "#core/resources/res_loader";
import { ViewManager } from "#core/views/view_manager";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { PrefabAsset } from "#engine/assets/assets";
import { app } from "#engine/scene/app";
import { fightGeneral, scriptedBattle } from "#tests/battle";
import { diskAssets } from "#tests/disk_assets";
import { useGame } from "#tests/game";
import { BattleCmd, BattleFightEndReason, BattleState, BattleType } from "../battle_const";
import { BattleManager } from "../battle_manager";
import { battlePace } from "../battle_pace";
import { battleTimers } from "../battle_timers";
import { FightType } from "../game_obj_const";
import { BattleUiView } from "../hud/battle_ui_view";
import { BattleOverLegionBrawlView } from "../result/battle_over_legion_brawl_view";
import { BattleOverView } from "../result/battle_over_view";
import { fightdLoginCalls, gameCalls, sfightUserCalls, skipFightCalls } from "../schema";
import { BattleLoadingView } from "./battle_loading_view";
import { BattleResources } from "./battle_resources";
import { GamePto } from "./game_pto";
import { SfightUserPto } from "./sfight_user_pto";
import { SkipfightPto } from "./skipfight_pto";

const game = useGame({ player: "veteran" });

const empty = (count: number) => Array.from({ length: count }, () => ({}));
/**
 * Returns the live list of calls, which goes on filling as the event is heard. Ask for it before
 * the first event that should count.
 */
const counted = (event: string) => {
  const heard = vi.fn();
  EventManager.Instance.on(event, heard, heard);
  return heard.mock.calls;
};

test("the client logs in to the room with the password, which reaches no log, and starts once its map stands", async () => {
  await scriptedBattle(game);
  expect(game.net.sent(fightdLoginCalls, "rpc_server_fightd_login")).toEqual([[{ uid: game.player.uid, roomId: 7, pwd: "open-sesame" }]]);
  // The start is sent exactly once, as the room would otherwise hear it again.
  expect(game.net.sent(sfightUserCalls, "rpc_server_sfight_user_start_fight")).toHaveLength(1);
  const log = vi.mocked(console.log).mock.calls.join("\n");
  // The login must appear in the log by name, or the missing password would prove nothing.
  expect(log).toContain("rpc_server_fightd_login");
  expect(log).not.toContain("open-sesame");
  // Twenty seconds without a single frame must raise neither a toast nor another view.
  await game.play(20);
  expect([ViewManager.Instance.getTopView()?.viewInfo, game.toasts]).toEqual([ViewConfig.BATTLE, []]);
});

test("the first battle doesn't wait for its music, which begins when it is there", async () => {
  // The original is taken before the spy replaces it, so other files still load through it.
  const { bytes } = diskAssets;
  const stood: boolean[] = [];
  vi.spyOn(diskAssets, "bytes").mockImplementation((url) => {
    // Notes at each request for the battle music whether the battle was prepared. The expected
    // list with one true means one request, made after that point.
    if (url.includes(AudioConfig.BATTLE_BGM)) stood.push(BattleManager.Instance["battlePrepared"]);
    return bytes(url);
  });
  await scriptedBattle(game);
  const { clip, playing } = AudioManager.ins["_mainMusicAudio"]!;
  expect([stood, clip?.name, playing]).toEqual([[true], AudioConfig.BATTLE_BGM, true]);
});

test.each([30, 60, 120, 144])("a display of %i Hz plays ten frames a second", async (hertz) => {
  const battle = await scriptedBattle(game);
  battle.start();
  // Twelve frames of lead keep the queue from running dry, so the display's rate is the one thing
  // that varies.
  battle.send(...empty(12));
  const played = counted(EventConfig.BATTLE_FRAME_UPDATE);
  for (let drawn = 1, sent = 0; drawn <= 10 * hertz; drawn++) {
    // Sends as many frames as the drawn time is worth. At 144 Hz the first goes out at drawing 15,
    // since 10 * 15 / 144 is just above 1, and the hundredth at drawing 1440. The lead thus stays
    // about the same at each rate.
    for (; sent < Math.floor((10 * drawn) / hertz); sent++) battle.send({});
    app.step(1 / hertz);
  }
  expect(played).toHaveLength(100);
});

test.each([
  [BattleType.Friend, 3, 2.4],
  [BattleType.LegionBrawl, 1, 1],
])("type %i with %i stars shows its result %f s after the last frame", async (type, star, delay) => {
  const battle = await scriptedBattle(game, { type });
  const panel = type === BattleType.LegionBrawl ? BattleOverLegionBrawlView : BattleOverView;
  const shown = vi.spyOn(panel.ins!, "showBattleResult");
  const missions = counted(EventConfig.BATTLE_END_NORMAL_MISSION);
  battle.start();
  battle.send(...empty(5));
  battle.settle({ star, ext: { totalDamage: 9 } });
  // Steps up to the moment the state changes, so the delay below is measured from there and not
  // from the settlement.
  while (BattleManager.Instance.state !== BattleState.BATTLE_SHOW_RESULT) game.step();
  expect([BattleManager.Instance.battleFrame, missions.map(([heard]) => heard)]).toEqual([6, [type]]);
  // Brackets the delay: for 2.4 seconds the panel must be absent at 2.3 and shown at 2.5.
  game.step(delay - 0.1);
  expect(shown).not.toHaveBeenCalled();
  game.step(0.2);
  expect(shown.mock.calls).toEqual([[expect.objectContaining({ star }), [], { totalDamage: 9 }]]);
});

test("a retreat's result shows at once and only once, with the last frames behind it", async () => {
  const battle = await scriptedBattle(game, { type: BattleType.Mine });
  const shown = vi.spyOn(BattleOverView.ins!, "showBattleResult");
  battle.start();
  battle.send(...empty(18));
  EventManager.Instance.emit(EventConfig.BATTLE_HANDLE_PULL_OUT);
  battle.settle({ star: 0, reason: BattleFightEndReason.END_FIGHT_REASON_VISIT_RETREAT });
  // The second request comes after the result and must neither be sent nor show the panel again.
  EventManager.Instance.emit(EventConfig.BATTLE_HANDLE_PULL_OUT);
  game.step(1.1);
  // After 1.1 seconds the panel is up while some of the 18 frames still wait.
  expect([shown.mock.calls.length, SfightUserPto.getCmdQueueSize() > 0]).toEqual([1, true]);
  await game.play(5);
  // Playing out the rest reaches the end state without a second panel.
  expect([shown.mock.calls.length, BattleManager.Instance.state]).toEqual([1, BattleState.BATTLE_END]);
  expect(game.net.sent(sfightUserCalls, "rpc_server_sfight_user_retreat")).toHaveLength(1);
});

test("a further fight inherits no frames, timers, boss layers, pace or frame rate", async () => {
  const layers = { [BattleCmd.SpecAction]: [{ id: 1, key: "bossHpLayer", args: '{"layer":"x"}' }] };
  const battle = await scriptedBattle(game, { snapshot: layers });
  expect(SfightUserPto.bossHpLayer).toBe(1);
  battle.start();
  battle.send(...empty(40));
  game.step(0.2);
  // The backlog of forty frames has changed the pace. Together with the boss layer and the timer
  // below, this makes sure there is something to inherit.
  expect(battlePace.timeScale).toBe(0.5);
  const late = vi.fn();
  battleTimers.after(5, late);
  const next = vi.spyOn(BattleUiView.ins!, "initNextBattle");
  await battle.begin({ frameRate: 20 });
  // Lasts as long as the old timer had left, so it would fire here if it had survived.
  await game.play(5);
  expect([SfightUserPto.bossHpLayer, SfightUserPto.getCmdQueueSize(), battlePace.timeScale, late.mock.calls]).toEqual([0, 0, 1, []]);
  // The first value is the new fight's frame rate of 20, which proves that the screen was told
  // about it.
  expect(next.mock.calls).toEqual([[20, 15, 120]]);
});

test("a fight of another type gets a screen of its own", async () => {
  const battle = await scriptedBattle(game);
  // Kept before the second fight, because ins will then point to the new screen.
  const first = BattleUiView.ins;
  await battle.begin({ type: BattleType.PvPMatch });
  expect([first?.isValid, BattleUiView.ins?.isValid]).toEqual([false, true]);
});

test("effects are loaded for all who fight, kept while they are needed, and given back", async () => {
  // Each row lists effects for one fighter, keyed by a prefix and an id. The effect named both
  // belongs to two fighters, to test sharing, and wall and gate must not be loaded.
  const rows: Record<string, object> = {
    wj1: { skPerformEff: "a", extEff: ["both"] },
    bz1: { atkEff: ["b"] },
    bz2: { atkEff: ["c"] },
    jz2001: { atkHurtEff: ["tower", "both"] },
    jz1000: { atkEff: ["wall"] },
    jz9001: { atkEff: ["gate"] },
    wj2: { skEff: ["d"] },
  };
  const tables = TableManager.Instance;
  const getTable = tables.getTable.bind(tables);
  // Only the effect table is replaced. Other tables still come from the original, bound above.
  vi.spyOn(tables, "getTable").mockImplementation((name, id) => (name === "info_eff_config" ? rows[id] : getTable(name, id)));
  const loaded: PrefabAsset[] = [];
  vi.spyOn(ResLoader, "load").mockImplementation((_, path, __, done: any) => {
    // Each asset starts with one reference, so held lists it until that reference is given back.
    // The callback runs at once, without real loading.
    loaded.push(Object.assign(new PrefabAsset({} as never), { path }).addRef());
    done(null, loaded.at(-1));
  });
  const held = () => loaded.filter(({ refCount }) => refCount).map(({ path }) => path.replace("effect/battle/", ""));
  const stand = (...objects: object[]) => SfightUserPto.rpc_client_sfight_user_init_fight(JSON.stringify({ 3: objects }), 10);
  const soldiers = [1, 2].map((sid) => ({ sid, grade: 1, cnt: 5 }));
  GamePto.defenceWarUpdateFight([fightGeneral(1), fightGeneral(0)], soldiers);
  const resources = new BattleResources();
  stand(...[2001, 1000, 9001].map((tmpId) => ({ type: FightType.Building, tmpId })));
  await resources.update();
  // A second update with the same fighters must load nothing. That is why five loads are counted,
  // although both is named by general 1 and by building 2001.
  await resources.update();
  expect([held(), loaded.length]).toEqual([["a", "both", "b", "c", "tower"], 5]);
  // The buildings make room for general 2: tower is given back and d is loaded, while both stays
  // because general 1 still needs it.
  stand({ type: FightType.General, gid: 2 });
  await resources.update();
  expect(held()).toEqual(["a", "both", "b", "c", "d"]);
  const cleared = vi.spyOn(AudioManager.ins, "clearClipCache");
  resources.release();
  // An update after the release must not load again, or those effects would have no one left to
  // give them back.
  await resources.update();
  expect([held(), cleared.mock.calls[0]![0]]).toEqual([[], expect.arrayContaining([AudioConfig.BATTLE_DROP_ALL])]);
  vi.mocked(ResLoader.load).mockRestore();
});

test("rewards are handed out once, and merit also when there is none", () => {
  const items = [101001, 108002].map((id) => ({ id, amount: 0 })).concat({ id: 102000, amount: 5 });
  game.net.push(gameCalls, "rpc_client_sfight_fight_reward", items, "");
  // The entry 101001 with amount 0 is dropped, but 108002 is kept at 0, and 102000 keeps its 5.
  // Reading takes the items out, so the second call finds none.
  expect([GamePto.getResultItems(), GamePto.getResultItems()]).toEqual([items.slice(1), []]);
});

test("the first entry of a type says whether it is skipped", () => {
  const entries = [1, 0].map((flag) => ({ type: BattleType.Trial, flag }));
  game.net.push(skipFightCalls, "rpc_client_skip_fight_info", entries);
  // Of the flags 1 and 0 for the same type the first counts. A type without an entry gives 0.
  expect([SkipfightPto.getSkipFight(BattleType.Trial), SkipfightPto.getSkipFight(BattleType.PvPMatch)]).toEqual([1, 0]);
});

test("the cover marches, counts time on its bar, and asks for patience after ten seconds", async () => {
  await game.open(ViewConfig.BATTLE_LOADING);
  const cover = BattleLoadingView.ins!;
  // Not awaited, because the test itself has to move the clock while the cover runs.
  void cover.showLoading(true);
  game.step(3.55);
  // The percentage may be 50 or 51, depending on where the steps fall. The last line has to be at
  // least ten characters long.
  expect(game.text(cover.node)).toMatch(/^行军中\.\.\n5[01]%\n.{10,}$/);
  // Makes 10.55 seconds in all, just past the ten after which the notice appears. The bar is full
  // and stays at 1.
  game.step(7);
  expect([game.text("lblLong"), game.get("loadingBar").getComponent(ProgressBar)!.progress]).toEqual([
    "(战斗资源加载耗时较长，请耐心等待)",
    1,
  ]);
  cover.hideLoading();
  // Read before any step: hiding sets the text to 100% at once, however far the bar had come.
  const full = game.text(cover.node);
  game.step(0.15);
  expect([full, game.text(cover.node)]).toEqual(["100%", ""]);
  // The cover has removed itself 0.6 seconds after it was told to hide.
  game.step(0.45);
  expect(cover.isValid).toBe(false);
});

test("a cover that is sent away while it closes meets first; one that is called back stays", async () => {
  await game.open(ViewConfig.BATTLE_LOADING);
  const cover = BattleLoadingView.ins!;
  void cover.showLoading(false);
  // Called while the two halves are still moving together. They must meet at 0 before they part,
  // which the next two checks catch at 0.6 and 1.0 seconds.
  cover.hideLoading();
  game.step(0.6);
  expect([cover.imgShu.y, cover.imgWu.y, game.text(cover.node)]).toEqual([0, 0, ""]);
  game.step(0.4);
  expect(cover.imgShu.y).toBeGreaterThan(0);
  // Called while the halves are already parting, this must bring them back and cancel the removal.
  // With false there is no loading bar.
  void cover.showLoading(false);
  game.step(2);
  expect([cover.imgShu.y, game.find("loadingBar")]).toEqual([0, null]);
  cover.hideLoading();
  // Nothing stands empty before the opening banners, not even for one long frame.
  expect(cover.nodeFoot.active).toBe(false);
});
