import { journeyOf } from "#server/features/dungeon/journey";
import { give } from "#server/features/items/items";
import { championWalk, type Play } from "../../page";
import { goToGate } from "../../walking/dungeon";

async function leave(play: Play, view: string): Promise<void> {
  await play.tap(`${view}/btnClose`);
  await play.gone(view);
}

async function pocket(play: Play): Promise<void> {
  await play.see("点击空白处关闭");
  await play.pass(1);
  await play.dismiss();
}

async function firstLayer(play: Play): Promise<void> {
  await play.look("dungeon-cave", "本次消耗体力");
  await play.tap("btnExplore");
  journeyOf(play.player).layerWins = 3;
  await play.command("$meet 10003 30");
  await play.tap("btnTick");
  await play.look("dungeon-monster", "荒冢狼王");
  await play.tap("btnClick");
  await play.passUntil("btnExit", 5);
  await play.pass(2);
  await play.tap("btnExit");
  await play.passUntil("成功击败对方", 5);
  await play.look("dungeon-loot");
  await pocket(play);

  await play.command("$meet 30001");
  await play.look("dungeon-find", "拾取");
  await play.tap("btnClick");
  await pocket(play);
  await play.tap("btnAttr");
  await play.look("dungeon-gems", "攻击 + ");
  await leave(play, "dungeon_attr_view");

  await play.tap("btnMap");
  await play.look("dungeon-map", "千年妖穴");
  await play.tap("title_2");
  await play.look("dungeon-next-area", "推荐战力");
  await play.tap("btnGo");
  await play.tap("btnSure");
  await play.gone("dungeon_map_view");
}

async function secondLayer(play: Play): Promise<void> {
  for (const row of [40004, 40002, 40007, 40001]) await play.command(`$meet ${row}`);
  await play.pass(6);
  await play.look("dungeon-trader", "地宫行商");
  await play.tap("btnClick");
  await leave(play, "dungeon_shop_view");
  await play.tap("btnShop");
  await play.tap("btnRight");
  await play.look("dungeon-shop", "行商的货物");
  await leave(play, "dungeon_shop_view");
  await play.command("$meet 50002");
  await play.look("dungeon-room", "皇陵秘库");
  await play.tap("btnClick");
  await pocket(play);
}

async function thirdLayer(play: Play): Promise<void> {
  await play.command("$cave 3");
  await play.command("$meet 20001");
  journeyOf(play.player).meeting!.foe!.isAttacked = true;
  await play.command("$ambush lose");
  await play.look("dungeon-rival", "求 助");
  await play.tap("btnLog");
  await play.look("dungeon-help", "协助次数");
  await play.tap("个人日志");
  await play.look("dungeon-log", "击败了你");
  await play.tap("地宫日志");
  await play.look("dungeon-team-log", "成功击败");
  await leave(play, "dungeon_log_view");
  await play.tap("btnShare");
  await play.gone("btnShare");
  await play.jump({ minutes: 1 });
  await play.look("dungeon-helped", "协助我击败");
  await pocket(play);
}

export default championWalk("a player explores three layers: a monster, a box, traders, a secret room and a rival", async (play) => {
  give(play.player, "player.bornReward", { 250010: 2, 250001: 3, 250002: 1, 250013: 1, 250015: 2, 250017: 6 });
  await play.command("$cave 1");
  await goToGate(play);
  await play.tap("btnEnter");
  for (const layer of [firstLayer, secondLayer, thirdLayer]) await layer(play);
  await leave(play, "dungeon_explore_view");
  await play.tap("dungeon_view/btnBox");
  await play.look("dungeon-boxes", "已拥有");
});
