import { expect, test } from "vitest";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { GameConst } from "#core/settings/game_const";
import { ServerClock } from "#core/time/server_clock";
import { ViewManager } from "#core/views/view_manager";
import { loadedBundle } from "#engine/assets/assets";
import type { Node } from "#engine/scene/node";
import { ItemPto } from "#items/item_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { hurt } from "#server/battle/hurts";
import { roomOf } from "#server/battle/room";
import items from "#server/features/items/items";
import { arriveInBattle, press } from "#tests/arenas";
import { enterCave, goToGate } from "#tests/cave";
import { useGame } from "#tests/game";
import { changeRow, enter as enterColumn } from "#tests/shopping";
import { TrialMingjiangPto } from "#treasures/named_trial/trial_mingjiang_pto";
import { BattleType, HurtFromType, HurtType } from "../battle_const";
import { BattleManager } from "../battle_manager";
import { FightSide } from "../game_obj_const";
import { gameCalls } from "../schema";

const game = useGame({ player: "veteran" });

interface Mode {
  /** From the main screen to where a fight can be asked for. */
  enter?(): Promise<void>;
  attack(): Promise<void>;
  /** The screens that stand there after the fight. */
  home?: ViewEntry[];
  /** The way to the last of them by taps, unless it opens by code. */
  again?(): Promise<void>;
  /** The result's button for another fight after a win. */
  next?: string;
}

const cell = (list: string, index: number, button: string): Node => game.cell(list, index).find(button)!;
const tap =
  (...buttons: string[]) =>
  (): Promise<void> =>
    press(game, ...buttons);

/** Opens the mode at that place of the hub of challenges. */
const byHub =
  (place: number, ...buttons: string[]) =>
  async (): Promise<void> => {
    await press(game, "btnCopy");
    await press(game, game.cell("copy_activity_view/list", place));
    await game.play(1);
    await press(game, ...buttons);
  };

async function toBrawl(): Promise<void> {
  await game.toMain();
  await enterColumn(game, "限时挑战");
  const row = [0, 1, 2, 3].find((index) => game.text(game.cell("list", index)).includes("军团乱斗"))!;
  await press(game, cell("list", row, "btnGo"));
  await game.play(1);
}

const cave = (layer: number, event: string): Mode => ({
  enter: () => enterCave(game, layer, event),
  attack: tap("btnClick"),
  home: [ViewConfig.DUNGEON_EXPLORE],
  again: () => goToGate(game).then(tap("btnEnter")),
});

const modes: Record<keyof typeof BattleType, Mode> = {
  PvPSiege: {
    async enter() {
      JumpViewUtils.goToCapture();
      await game.play(1);
    },
    attack: tap("btnSearch"),
    home: [ViewConfig.CAPTURE],
    next: "搜索目标",
  },
  PvEUnify: { enter: tap("btnPass", "btnBattle"), attack: tap("pass_challenge_view/btnBattle"), next: "下一关" },
  PvPMatch: { enter: byHub(4), attack: tap("place7/btnChallenge"), home: [ViewConfig.PVP_MATCH] },
  // No mode begins one.
  Mine: { attack: () => game.command("$fight 4"), home: [ViewConfig.MINE_VIEW] },
  Friend: { attack: async () => BattleManager.Instance.gotoFriendBattle(game.other().player.uid), next: "再 战" },
  Trial: {
    async enter() {
      changeRow("info_lock_lv", "BFSL", { unlockCondition: 1 });
      JumpViewUtils.gotoTrial();
      await game.play(1);
    },
    attack: tap("btnChallenge"),
    home: [ViewConfig.TRIAL],
    next: "下一关",
  },
  FightSelf: {
    async enter() {
      JumpViewUtils.goToBuilding();
      await game.play(1);
      await press(game, "btnEditor");
    },
    attack: tap("btnTry"),
    home: [ViewConfig.MILITARY_VIEW, ViewConfig.DEFENCE_FORMAT_EDITOR],
  },
  LegionBoss: {
    enter: tap("btnLegion", "btnBoss"),
    attack: tap("btnFight", "btnSure"),
    home: [ViewConfig.LEGION, ViewConfig.LEGION_BOSS],
    again: tap("btnLegion", "btnBoss"),
  },
  LegionBattle: {
    enter: () => game.command("$phase contest fight1").then(tap("btnLegion", "btnBattle")),
    attack: () => press(game, cell("fightList", 3, "btnFight")),
    home: [ViewConfig.LEGION_BATTLE_MAIN],
  },
  DefensePavilion: { enter: byHub(3), attack: tap("btnMenu"), home: [ViewConfig.DEFENSE_PAVILION_VIEW], next: "下一关" },
  FightAlien: {
    async enter() {
      await game.command("$raid 1800");
      await game.see("活动时间 20:00 - 20:30");
      await game.play(1);
      await press(game, "参与讨伐");
      await game.until(() => game.find("nodeCamp"));
      await game.play(1);
      await press(game, "nodeCamp/btnSure");
    },
    attack: tap("btnBoss"),
    home: [ViewConfig.YZ_PASS],
  },
  AlienInvade: { enter: byHub(2), attack: tap("btnFight"), home: [ViewConfig.ALIEN_INVADE] },
  Maneuver: {
    enter: byHub(0, "btnChallenge"),
    attack: () => press(game, cell("maneuver_challenge_view/list", 4, "btnChallenge")),
    home: [ViewConfig.MANEUVER_VIEW],
  },
  Trial_MJ: {
    enter: () => game.command("$famous 3").then(byHub(1)),
    attack: () => press(game, cell("list", TrialMingjiangPto.curLevel - 1, "btnChallenge")),
    home: [ViewConfig.TRIAL_MINGJIANG],
  },
  LegionBrawl: {
    async enter() {
      await toBrawl();
      await press(game, "btnMatch");
      await game.until(() => ViewManager.Instance.isOpen(ViewConfig.LEGION_BRAWL_BUFF.viewName));
      await press(game, cell("list", 0, "btnSel"));
    },
    attack: () => press(game, game.get("actor3").find("btnChallenge")!),
    home: [ViewConfig.LEGION_BRAWL_BATTLE],
    again: toBrawl,
  },
  DUNGEON_MONSTER: cave(1, "10001"),
  DUNGEON_PLAYER: cave(3, "20001 150"),
};
type Name = keyof typeof modes;

const hasResult = () => game.find("rowButtons") ?? game.find("legionBrawlOverView");
const openScreens = () => [...ViewManager.Instance["viewCache"].keys()].filter((name) => ViewManager.Instance.isOpen(name));
const namesOf = (views: ViewEntry[] = []) => [ViewConfig.MAIN, ...views].map(({ viewName }) => viewName);

async function start(name: Name): Promise<void> {
  await modes[name].enter?.();
  await modes[name].attack();
}

/** Lets all on one side of the fight fall, and waits for the result. A boss never does: he wins by himself. */
async function decide(won: boolean): Promise<void> {
  await arriveInBattle(game);
  if (game.find("btnDropAll")) game.tap("btnDropAll");
  await game.play(1.5);
  const room = roomOf(game.player)!;
  const { goal } = room["setup"];
  const playerDefends = goal === "hold";
  const attackersFall = typeof goal === "object" || won === playerDefends;
  room.fight.dropAll();
  await game.play(0.3);
  for (const body of room.fight.bodies.filter(({ side }) => (side === FightSide.SideAttack) === attackersFall))
    hurt(room.fight["field"], body, { from: body.id, dfrom: HurtFromType.Attack, dtype: HurtType.REAL, mecha: 0, amount: 1e12 });
  await game.until(hasResult, "No result came");
  await game.play(2.2);
}

async function leave(): Promise<void> {
  if (game.find("legionBrawlOverView")) game.tapAt(375, 40);
  else game.tap(game.find("btnExit") ?? "btnNext");
  await backOnMain();
}

async function backOnMain(): Promise<void> {
  await game.until(() => !GameConst.IS_IN_BATTLE && !ViewManager.Instance.isOpen(ViewConfig.BATTLE_LOADING.viewName));
  await game.play(1);
  const { clip, playing } = AudioManager.ins["_mainMusicAudio"]!;
  const music = loadedBundle("audio")!.loadedAssets.flatMap(({ path }) => (path.startsWith("bgm") ? path : []));
  expect([clip?.name, playing, music]).toEqual([AudioConfig.MAIN_BGM, true, [AudioConfig.MAIN_BGM]]);
}

/** What the mode's screen says, without what moves by itself: clocks, the ticker and the chat. */
async function shownAt(name: Name, isThere = false): Promise<string[]> {
  const { home, again } = modes[name];
  if (!isThere && again) await again();
  else if (!isThere && home) await game.open(home.at(-1)!, name === "LegionBattle" ? { selectedId: 1 } : undefined);
  if (game.find("item_get_view")) ViewManager.Instance.closeView(ViewConfig.ITEM_GET_VIEW);
  await game.play(0.5);
  const moving = /\d:\d\d|\d秒|^恭喜|报名进行中|^\[/;
  return game
    .text()
    .split("\n")
    .filter((line) => !moving.test(line))
    .sort();
}

/** The screen says the same after a new login, and a fight of another type can begin. */
async function expectGoodOrder(name: Name, isThere = false): Promise<void> {
  const shown = await shownAt(name, isThere);
  await game.restart();
  expect(shown).toEqual(await shownAt(name));
  await game.toMain();
  const other = name === "PvPMatch" ? BattleType.LegionBoss : BattleType.PvPMatch;
  await game.command(`$fight ${other}`);
  await arriveInBattle(game);
  expect(BattleManager.Instance.getBattleType()).toBe(other);
}

test.each(Object.keys(modes) as Name[])("%s is won and pays what it shows, goes on where it can, and leads back", async (name) => {
  const { next, home } = modes[name];
  await start(name);
  await arriveInBattle(game);
  const before = new Map(game.player.of(items));
  await decide(true);
  expect(game.net.received(gameCalls, "rpc_client_sfight_user_fight_result")[0]![0].battleType).toBe(BattleType[name]);
  for (const { id, amount } of game.net.received(gameCalls, "rpc_client_sfight_fight_reward")[0]![0])
    expect([game.text("battle_view").includes(`${amount}`), ItemPto.getItemCounts(id) - (before.get(id) ?? 0)]).toEqual([true, amount]);
  if (next) {
    game.tap(next);
    await decide(false);
  }
  await leave();
  expect(openScreens()).toEqual(expect.arrayContaining(namesOf(home)));
  await expectGoodOrder(name, true);
});

test.each<[Name, string[]]>([
  ["PvPMatch", ["btnTick", "place7/btnChallenge"]],
  ["Trial", ["btnTick", "btnChallenge"]],
])("%s is decided at once, and its screen shows what came of it", async (name, buttons) => {
  await modes[name].enter!();
  await press(game, ...buttons);
  await game.until(() => ViewManager.Instance.isOpen(ViewConfig.SKIP_FIGHT_OVER.viewName));
  await game.play(1);
  await press(game, game.find("skip_fight_over_view/btnExit") ?? "确 定");
  expect(GameConst.IS_IN_BATTLE).toBe(false);
  await expectGoodOrder(name, true);
});

/** Lets the time come at which a mode ends its day, but for some seconds. */
async function untilJustBefore(hour: number, minute = 0): Promise<void> {
  const now = ServerClock.serverTime * 1000;
  await game.jump({ seconds: (new Date(now).setHours(hour, minute, 0, 0) - now) / 1000 - 4 });
}

const cutLine = (): void => game.server.control.drop(game.player.account);

test.each<[string, Name, () => Promise<unknown>]>([
  ["its line is cut while it loads", "DUNGEON_PLAYER", () => game.play(1.2).then(cutLine)],
  ["its line is cut while it loads", "LegionBrawl", () => game.play(1.2).then(cutLine)],
  ["its line is cut in the fight", "PvPMatch", () => arriveInBattle(game).then(tap("btnDropAll")).then(cutLine)],
  ["its line is cut in the fight", "DUNGEON_MONSTER", () => arriveInBattle(game).then(tap("btnDropAll")).then(cutLine)],
  ["the player retreats", "AlienInvade", () => arriveInBattle(game).then(tap("btnDropAll", "head/btnClose", "退出"))],
  ["the player retreats", "PvPSiege", () => arriveInBattle(game).then(tap("head/btnClose"))],
])("after %s, %s and its screen are as the server has them", async (_, name, interrupt) => {
  await start(name);
  await interrupt();
  await game.until(() => !GameConst.IS_IN_BATTLE || hasResult() || game.text().includes("战斗出错"));
  await game.play(2.2);
  if (game.text().includes("战斗出错")) game.tap("确定");
  else if (GameConst.IS_IN_BATTLE) await leave();
  await backOnMain();
  game.errors.splice(0, Infinity, ...game.errors.filter((error) => !/socket onClose|websocket is not opening/.test(error)));
  await expectGoodOrder(name);
});

test.each<Name>(["PvPMatch", "Maneuver", "LegionBrawl"])("%s costs nothing when the line is cut before the first blow", async (name) => {
  await modes[name].enter!();
  const before = new Map(game.player.of(items));
  await modes[name].attack();
  await game.play(1.2);
  cutLine();
  await game.see("战斗出错");
  game.tap("确定");
  await backOnMain();
  await game.play(3);
  game.errors.splice(0, Infinity, ...game.errors.filter((error) => !/socket onClose|websocket is not opening/.test(error)));
  expect(game.player.of(items)).toEqual(before);
});

test.each<[Name, () => Promise<unknown>, ViewEntry?]>([
  ["LegionBoss", () => game.command("$legion leave")],
  ["FightAlien", () => game.command("$raid 1")],
  ["LegionBattle", () => game.command("$phase contest pairing2"), ViewConfig.LEGION_BATTLE_MAIN],
  ["LegionBrawl", () => game.command("$phase brawl settle"), ViewConfig.LEGION_BRAWL],
  ["DUNGEON_MONSTER", () => game.command("$phase dungeon reward"), ViewConfig.DUNGEON_VIEW],
])("%s may end while one fights, and leaves what is still open", async (name, end, home) => {
  await start(name);
  await arriveInBattle(game);
  await end();
  await decide(true);
  await leave();
  expect(openScreens()).toEqual(namesOf(home && [home]));
});

test.each<[Name, hour: number, minute?: number]>([
  ["AlienInvade", 23, 50],
  ["PvPMatch", 22, 55],
  ["DUNGEON_PLAYER", 22],
  ["Trial_MJ", 24],
  ["PvEUnify", 24],
])("%s goes on over the end of its day, at %i o'clock", async (name, hour, minute) => {
  await modes[name].enter!();
  await untilJustBefore(hour, minute);
  await modes[name].attack();
  await decide(true);
  await leave();
  await expectGoodOrder(name, true);
});

test("the way out waits for a line that was cut at the result", async () => {
  await start("Trial");
  await decide(true);
  cutLine();
  await game.play(0.1);
  await leave();
  expect(openScreens()).toEqual(namesOf([ViewConfig.TRIAL]));
  game.errors.splice(0, Infinity, ...game.errors.filter((error) => !/socket onClose|websocket is not opening/.test(error)));
  await expectGoodOrder("Trial", true);
});
