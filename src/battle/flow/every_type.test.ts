import { expect, test, vi } from "vitest";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { GameConst } from "#core/settings/game_const";
import { ViewManager } from "#core/views/view_manager";
import { DefenceWarPto } from "#pve/pavilion/defence_war_pto";
import { useGame } from "#tests/game";
import { BattleState, BattleType } from "../battle_const";
import { BattleManager } from "../battle_manager";
import { gameCalls } from "../schema";

const game = useGame({ player: "veteran" });

const isCovered = () => ViewManager.Instance.isOpen(ViewConfig.BATTLE_LOADING.viewName);
const results = () => game.net.received(gameCalls, "rpc_client_sfight_user_fight_result");

async function fightUntil(text: string): Promise<void> {
  const standing = [BattleState.BATTLE_VIEW_INIT, BattleState.BATTLE_VIEW];
  await game.until(() => standing.includes(BattleManager.Instance.state) && !isCovered());
  if (game.find("btnDropAll")) game.tap("btnDropAll");
  await game.until(() => game.text().includes("战斗结算"), "No result came", 150);
  await game.play(2);
  expect(game.text()).toContain(text);
}

test.each<[keyof typeof BattleType, string, string?]>([
  ["PvPSiege", "退 出", "搜索目标"],
  ["PvEUnify", "退 出", "下一关"],
  ["PvPMatch", "确 定"],
  ["Mine", "确 定"],
  ["Friend", "退 出", "再 战"],
  ["Trial", "退 出", "下一关"],
  ["FightSelf", "退 出"],
  ["LegionBoss", "退 出"],
  ["LegionBattle", "退 出"],
  ["DefensePavilion", "退 出", "下一关"],
  ["FightAlien", "退 出"],
  ["AlienInvade", "退 出"],
  ["Maneuver", "退 出"],
  ["Trial_MJ", "退 出"],
  ["LegionBrawl", "点击空白区域退出"],
  ["DUNGEON_MONSTER", "退 出"],
  ["DUNGEON_PLAYER", "退 出"],
])("%s is won, fought again where it can be, and left by taps", { timeout: 120_000 }, async (name, exit, next) => {
  const type = BattleType[name];
  DefenceWarPto.rpc_server_defence_war_info();
  const music = vi.spyOn(AudioManager.ins, "playMusic");
  await game.command(`$fight ${type} win`);
  await fightUntil(next ?? exit);
  expect(music.mock.lastCall).toEqual([AudioConfig.BATTLE_VICTORY, false]);
  if (next) {
    game.tap(next);
    await fightUntil(exit);
  }
  game.tap(exit);
  await game.until(() => !GameConst.IS_IN_BATTLE && !isCovered());
  expect(results().map(([{ battleType }, reason]) => [battleType, reason])).toEqual(Array(next ? 2 : 1).fill([type, 0]));
  await game.toMain();
});
