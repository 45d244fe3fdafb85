import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { ViewManager } from "#core/views/view_manager";
import type { Node } from "#engine/scene/node";
import { ItemPto } from "#items/item_pto";
import { GameForcePto } from "#player/power/game_force_pto";
import { useGame } from "#tests/game";
import { GeneralPto } from "../general_pto";
import { generalCalls } from "../schema";
import { expect, test } from "vitest";
import { ResLoader } from "#core/resources/res_loader";
import { PrefabAsset } from "#engine/assets/assets";
import { instantiate } from "#engine/scene/prefab";
import { GeneralSkillUpView } from "../skills/general_skill_up_view";

const game = useGame({ player: "veteran" });

const [UNIVERSAL, ZHANGLIAO, GUANYU] = [103011, 202009, 202012];
const owned = (gTmpId: number) => GeneralPto.getGeneralInfoByTmpId(gTmpId)!;
const tap = async (at: string | Node): Promise<void> => {
  game.tap(at);
  await game.play(1);
};
async function openDetail(gTmpId: number): Promise<void> {
  await game.open(ViewConfig.GENERAL_BAG_DATAIL, owned(gTmpId));
  await game.play(1);
}

test("a star is paid with own and universal fragments, shown, and given back by a reset", async () => {
  await game.command("$give 302009 5");
  await openDetail(ZHANGLIAO);
  const force = game.text("warNum");
  expect([game.text("proNum"), game.find("btnAgain")]).toEqual(["5+30/20", null]);
  await tap("btnStarUp");
  await tap("btnSure");
  expect(game.text("comparison")).toMatch(/^Lv\.0\nLv\.1\n.+\n攻击\n0%\n血量\n0%\n攻击\n10%\n血量\n10%$/);
  ViewManager.Instance.closeView(ViewConfig.STAR_UP_WIN);
  await game.play(1);
  expect(game.text("proNum")).toBe("0+15/20");
  expect(game.text("warNum")).not.toBe(force);

  const ingots = ItemPto.getItemCounts(101000);
  await tap("btnAgain");
  await tap("btnSure");
  expect([owned(ZHANGLIAO).star, ...[302009, UNIVERSAL, 101000].map((id) => ItemPto.getItemCounts(id))]).toEqual([0, 5, 30, ingots - 2000]);
});

test("a second tap while the star-up is under way sends nothing, and a refusal shows no result", async () => {
  await game.command("$give 302009 100");
  await openDetail(ZHANGLIAO);
  game.net.refuse(generalCalls, "rpc_server_general_up_star", "rpc_client_general_up_star", 0, 0, 0);
  await tap("btnStarUp");
  expect(game.find("star_up_end_view")).toBeNull();
  const arrive = game.net.delay(generalCalls, "rpc_server_general_up_star");
  await tap("btnStarUp");
  await tap("btnStarUp");
  arrive();
  await game.play(1);
  expect(owned(ZHANGLIAO).star).toBe(1);
});

test("the result of a star-up shows the new star also when the general's record comes after it", async () => {
  await game.command("$give 302009 100");
  await openDetail(ZHANGLIAO);
  const arrive = game.net.delay(generalCalls, "rpc_client_general_update");
  await tap("btnStarUp");
  arrive();
  expect(game.text("comparison")).toMatch(/^Lv\.0\nLv\.1\n/);
});

test("the last star leaves nothing to raise", async () => {
  await game.command(`$general ${GUANYU} 50`);
  await openDetail(GUANYU);
  expect([game.find("btnStarUp"), game.find("nextStar"), game.get("generalStar/star").x]).toEqual([null, null, 99]);
});

test.each([
  [2, "武将白色3星解锁", 1],
  [3, "", 1],
  [7, "", 2],
])("the third passive at star %i", async (star, lock, level) => {
  await game.command(`$general 201001 ${star}`);
  await openDetail(201001);
  expect(game.text(game.cell("skillList", 3))).toBe(lock ? "" : `${level}`);
  await tap(game.cell("skillList", 3));
  expect(game.find("lvBg") ? game.text("lvBg") : "").toBe(lock);
  expect(game.text("desc")).toContain(`${4 + level}%`);
});

test("a general outside the line-up shows its own power among its attributes", async () => {
  await openDetail(ZHANGLIAO);
  const own = game.text("warNum");
  await tap("btnTip");
  expect(game.text("general_all_att/warNum")).toBe(own);
  expect(own).not.toBe(Tools.getNumberSimplify(GameForcePto.getGenForceByFight(2)));
});

test("a general who is put in the line-up shows the camp's bonus at once", async () => {
  await openDetail(201009);
  const shown = () => ["warNum", "attNode"].map((name) => game.text(name));
  const before = shown();
  await tap("btnChange");
  expect([game.text("btnChange"), ...shown().map((text, i) => text === before[i])]).toEqual(["已上阵", false, false]);
});

test("a foreign general shows what it came with, and asks nothing", async () => {
  const gen = { gid: "r1", gTmpId: 900001, name: "单于", grade: 7, star: 3, headSkinId: 0, force: [0, 4321] };
  const arrt = { extra: JSON.stringify({ attack: 100000, hp: 123456, atkSpeed: 115, anger: 12.349, critRate: 500 }) };
  await game.open(ViewConfig.GENERAL_DESC, { type: 3, gen, arrt });
  await game.play(1);
  expect(["generalName", "playerLv", "warNum"].map((name) => game.text(name))).toEqual(["单于", "7级", "4321"]);
  expect(game.find("btnStarUp")).toBeNull();
  await tap("btnTip");
  const group = (i: number): string => game.text(game.cell("list", i)).replaceAll("\n", " ");
  expect(group(0)).toBe("基础属性 攻击 100000 血量 12.34万 攻速 1.15 射程 0 移速 0 回怒 12.34");
  expect(group(5)).toMatch(/^阵营属性( [灭抗][魏蜀吴群] 0%){8}$/);
  expect(group(1)).toBe("战斗属性 追击 0% 反击 0% 暴击 5% 闪避 0% 击晕 0% 吸血 0%");
  expect(game.net.sent(generalCalls, "rpc_server_general_property")).toEqual([]);
});

test("the skill panel shows levels once it is given a star", async () => {
  const layout = await new Promise<PrefabAsset>((done) =>
    ResLoader.load(null, "prefab/general/general_skill_up_view", "prefab", (_, loaded) => done(loaded!)),
  );
  const panel = instantiate(layout);
  game.get("main_view").addChild(panel);
  const view = panel.getComponent(GeneralSkillUpView)!;
  view.initView(undefined, { gen: owned(GUANYU), type: 0 });
  await game.settle();
  expect(game.text("skillList")).toBe("");
  view.setArrt({ extra: JSON.stringify({ attack: 12, hp: 34, atkSpeed: 50, anger: 1.239 }) }, 5);
  expect(game.text(panel).replaceAll("\n", " ")).toBe("攻击 12 血量 34 攻速 0.5 射程 2 移速 4 回怒 1.23 2 2 1 1 属性详情");
  panel.destroy();
  layout.decRef();
});
