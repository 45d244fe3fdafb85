import { BattleType } from "#battle/battle_const";
import { GamePto } from "#battle/flow/game_pto";
import { Building } from "#battle/objects/buildings/building";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ItemPto } from "#items/item_pto";
import { BuildingPto } from "#pve/city/building_pto";
import { buildingCalls } from "#pve/city/schema";
import { DefenceObjectLayer } from "#pve/layout/defence_object_layer";
import { armyOf, robot, startFight } from "#server/battle/start_fight";
import buildings from "#server/features/pve/city/buildings";
import barracks from "#server/features/treasures/barracks";
import { useGame } from "#tests/game";
import { changeRow, isLit, receive } from "#tests/shopping";
import { expect, test } from "vitest";
import { soldierCalls } from "./schema";
import { SoldierPto } from "./soldier_pto";

const game = useGame({ player: "veteran" });

/** Cells of the two lists. */
const [WALL, BOW_TOWER, MAGE_TOWER] = [0, 1, 3];
const [RATTAN, ARCHER, MAGE, ELEPHANT, RIDER] = [0, 2, 3, 4, 5];
const TALLY = 103004;

async function tap(...targets: Parameters<typeof game.tap>[0][]): Promise<void> {
  for (const target of targets) {
    game.tap(target);
    await game.play(0.4);
  }
}

async function openMilitary(): Promise<void> {
  await tap("btnCulture");
  await tap(game.cell("list", 1));
  await game.see("统帅加成");
  await game.play(0.5);
}

async function openBuilding(index: number): Promise<void> {
  await openMilitary();
  await tap(game.cell("buildingList", index));
}

async function openSoldier(index: number): Promise<void> {
  await openMilitary();
  await tap("btnSoldier");
  await tap(game.cell("soldierList", index));
}

async function beginAt(...commands: string[]): Promise<void> {
  await game.beginAs("newcomer");
  for (const line of commands) await game.command(line);
  await game.toMain();
}

const line = (name: Parameters<typeof game.text>[0]): string => game.text(name).replaceAll("\n", " ");
const previews = () => game.net.sent(soldierCalls, "rpc_server_soldier_upgrade_preview");

test("a soldier is unlocked and chosen, and marches in the next battle", async () => {
  await openSoldier(ELEPHANT);
  expect([line("lockNode"), game.find("btnActive")]).toEqual(["解锁条件：矿工数量 (8/3) 解 锁", null]);
  game.net.refuse(soldierCalls, "rpc_server_soldier_item_unlock", "rpc_client_soldier_item_unlock", 103, 0);
  await tap("btnUnlock", "btnUnlock");
  expect(previews()).toEqual([[103, TALLY, 1]]);
  game.net.refuse(soldierCalls, "rpc_server_soldier_select", "rpc_client_soldier_select", 103, 0);
  await tap("btnActive");
  expect(SoldierPto.chooseSid).toBe(107);
  await tap("btnActive");
  expect(game.find("btnActive")).toBeNull();
  await tap("btnClose");
  expect([line("lblSoldierName"), line(game.cell("soldierList", ELEPHANT))]).toEqual(["战象", "战象 等级1 抗剑 + 1% 出战"]);
  await game.command("$fight 1");
  await game.until(() => game.find("listDrop"));
  expect(GamePto.getAttackSoldierDatas().map(({ sid }) => sid)).toEqual([103]);
});

test("a batch previews ten items and spends what there is; power and the generals' bonus in battle rise, and the switch is remembered", async () => {
  const bonus = () => armyOf(game.player).generals[0]!.attributes!["jianDAP"];
  const power = () => armyOf(game.player).user.totalForce;
  const [bonusBefore, powerBefore] = [bonus(), power()];
  await openSoldier(ARCHER);
  await tap("btnMultiCheck", game.cell("upgradeItemList", 2));
  expect([previews().at(-1), line("curBonus"), line("nextBonus")]).toEqual([[102, 103014, 10], "灭剑 + 10%", "灭剑 + 15%"]);
  await tap("btnLevelUp");
  expect([line("lblLevel"), line("lblExp")]).toEqual(["等级63", "4/7"]);
  expect([bonus()! - bonusBefore!, power() > powerBefore]).toEqual([500, true]);
  await tap("btnLevelUp");
  expect(game.net.sent(soldierCalls, "rpc_server_soldier_upgrade")).toEqual([[102, 103014, 3]]);
  await game.restart();
  await openSoldier(ARCHER);
  expect(game.find("iconCheck")).not.toBeNull();
});

test("the chosen item, tapped again, explains itself and asks for no preview", async () => {
  await openSoldier(RATTAN);
  await tap(game.cell("upgradeItemList", 0));
  await game.see("兵符·下");
  expect(previews()).toHaveLength(1);
});

test("the arrows wrap round, and a soldier at the highest level has nothing left to train", async () => {
  await game.command("$soldier 106 1000");
  await openSoldier(RATTAN);
  await tap("btnPre");
  expect([line("lblLevel"), line("lblExp"), line("curBonus")]).toEqual(["等级1000", "101/101", "灭扇 + 125%"]);
  expect(["btnLevelUp", "upgradeItemList", "btnMultiCheck", "nextBonus"].map((name) => game.find(name))).toEqual([null, null, null, null]);
  await tap("btnNext");
  expect(previews().map(([sid]) => sid)).toEqual([101, 101]);
});

test("a late preview of a soldier doesn't land on the next one", async () => {
  const release = game.net.delay(soldierCalls, "rpc_client_soldier_upgrade_preview");
  await openSoldier(RATTAN);
  game.net.refuse(soldierCalls, "rpc_server_soldier_upgrade_preview");
  await tap("btnNext");
  game.net.push(soldierCalls, "rpc_client_soldier_upgrade_preview", {
    oldLevel: 25,
    newLevel: 40,
    oldAttack: 1,
    newAttack: 2,
    oldHp: 1,
    newHp: 2,
  });
  release();
  await game.play(0.3);
  expect([game.find("atkLevelUp"), game.find("nextBonus"), line("curBonus")]).toEqual([null, null, "灭弓 + 25%"]);
});

test("a late unlock or choice doesn't land on the next one", async () => {
  await openSoldier(MAGE);
  game.net.push(soldierCalls, "rpc_client_soldier_item_unlock", 103, 1);
  await game.play(0.3);
  expect(line("lockNode")).toBe("解锁条件：演武场胜利次数 (37/100)");
  await tap("btnPre");
  game.net.push(soldierCalls, "rpc_client_soldier_select", 101, 1);
  await game.play(0.3);
  expect(game.find("btnActive")).not.toBeNull();
});

test("a late preview of a tower doesn't land on the wall, which has no attack", async () => {
  await openBuilding(WALL);
  const next = line("hpLevelUp");
  game.net.push(buildingCalls, "rpc_client_building_preview_next_prop", 1002, `{"hp":1,"attack":1}`);
  await game.play(0.3);
  expect([line("hpLevelUp"), game.find("atkLevelUp"), line("lblAtk"), line("lblPlace")]).toEqual([next, null, "-", "摆放上限（28/54)"]);
});

test("an upgraded tower stands upgraded in the city, to which the military screen leads", async () => {
  await openBuilding(MAGE_TOWER);
  for (let left = 8; left; left--) await tap("btnLevelUp");
  expect([line("lblGrade"), line("curBonus"), line("lblCost")]).toEqual(["等级：61", "灭吴 + 15%", `${3260 - 7 * 14 - 16}/16`]);
  await tap("btnClose");
  expect(line("propList")).toContain("对吴将增伤 + 15% 对群将增伤 + 10% 受魏将减伤 + 5% 受蜀将减伤 + 1% 受吴将减伤 + 10% 受群将减伤 + 10%");
  await tap("btnEditor");
  await game.until(() => game.find("listBuilding"));
  const cells = [0, 1, 2, 3, 4, 5, 6].map((index) => line(game.cell("listBuilding", index)));
  expect(cells).toContain("Lv.61 方士塔 已设置1/1");
  const city = game.get("format_obj_layer").getComponent(DefenceObjectLayer)!;
  await game.until(() => city.getBuildingNode(1007));
  expect(city.getBuildingNode(1007)!.getComponent(Building)!.grade).toBe(61);
});

test("the base camp says which level it needs, and at its eleventh opens the first tower", async () => {
  await beginAt("$level 15", "$mission 74", "$give 103003 100");
  await openMilitary();
  await tap("btnUp");
  expect([game.toasts.at(-1), game.find("baseCampRed")]).toEqual(["主公等级达到16级后方可升级", null]);
  await game.command("$level 16");
  await game.command("$camp 10");
  await game.toMain();
  await openBuilding(BOW_TOWER);
  expect(line("lockNode")).toBe("中军大营11级解锁 (10/11)");
  await tap("btnArchive");
  expect(game.find("btnGet")).toBeNull();
  await tap("btnClose", "btnClose");
  expect([line("defNum"), line("wallNum")]).toEqual(["0/0", "0/0"]);
  await tap("btnUp");
  expect([line("defNum"), line("wallNum"), line(game.cell("buildingList", BOW_TOWER))]).toEqual(["0/2", "0/24", "弓箭塔 等级1 灭魏 + 1%"]);
  await tap("btnSoldier");
  expect(line("soldierInfo")).toBe("当前无上阵兵种");
  for (const text of ["一统天下通过2-7", "守卫剑阁通过第2章", "官职达到虎贲中郎将(下)"]) expect(line("soldierList")).toContain(text);
  await tap(game.cell("soldierList", RATTAN));
  expect(line("lblUnlockVal")).toBe("(0-0/2-7)");
});

test("a level's reward is claimed once the server says so, and only for its own entry", async () => {
  await openSoldier(RATTAN);
  await tap("btnArchive");
  const row = () => line(game.cell("list", 1));
  game.net.refuse(soldierCalls, "rpc_server_soldier_level_reward_do", "rpc_client_soldier_level_reward_do", 101, 20, 0);
  await tap("btnGet");
  game.net.push(soldierCalls, "rpc_client_soldier_level_reward_do", 107, 20, 1);
  await game.play(0.3);
  expect(row()).not.toContain("已领取");
  await tap("btnGet");
  await receive(game);
  expect([row(), line(game.cell("list", 2))]).toEqual([expect.stringContaining("已领取"), expect.stringContaining("藤甲兵30级")]);
  await tap("btnClose");
  expect([game.find("archiveRed"), ItemPto.getItemCounts(101000)]).toEqual([null, 12900]);
  await tap("btnAddTips");
  expect([1, 2].map((i) => line(game.cell("list", i)))).toEqual(["2 灭盾  + 5% 藤甲兵20级 已解锁", "3 灭盾  + 10% 藤甲兵40级 未解锁"]);
});

test("a building's reward is claimed", async () => {
  await openBuilding(WALL);
  await tap("btnArchive");
  await tap(game.cell("list", 0).find("btnGet")!);
  await receive(game);
  expect([line(game.cell("list", 0)), BuildingPto.getBuildingById(1000)!.achRec]).toEqual([expect.stringContaining("已领取"), [10]]);
});

test("the rewards of a high building open at the one that can be claimed, and its bonuses at the one it has", async () => {
  const claimed = Array.from({ length: 15 }, (_, i) => 10 * (i + 1));
  Object.assign(game.player.of(buildings).get(1000)!, { grade: 160, achRec: claimed });
  await game.restart();
  await openBuilding(WALL);
  await tap("btnArchive");
  await tap("btnGet");
  await receive(game);
  expect(BuildingPto.getBuildingById(1000)!.achRec.at(-1)).toBe(160);
  await tap("btnClose", "btnAddTips");
  expect(game.text("military_addition_list_view")).toMatch(/已解锁[^]*未解锁/);
});

test("the soldiers' dot comes with a met condition, goes with the unlock, and comes back with a tally", async () => {
  const lit = () => isLit(RedDotConfig.MILITARY_SOLDIER);
  await beginAt("$level 15", "$mission 74");
  expect(lit()).toBe(false);
  await game.command("$stage 17");
  expect(lit()).toBe(true);
  await game.toMain();
  await openSoldier(RATTAN);
  await tap("btnUnlock");
  // It goes with the next record, and the server may have sent this one before the word that nothing waits any more.
  SoldierPto.rpc_server_soldier_list();
  await game.play(0.1);
  expect(lit()).toBe(false);
  await game.command(`$give ${TALLY} 1`);
  await game.until(lit);
});

test("a soldier whom items unlock is offered once they are owned", async () => {
  changeRow("info_character", 104, { unlockCond: { itemUse: { [TALLY]: 25 } } });
  await openMilitary();
  await tap("btnSoldier");
  expect(line(game.cell("soldierList", MAGE))).toContain("使用25兵符·下解锁");
  await game.command(`$give ${TALLY} 1`);
  await game.until(() => line(game.cell("soldierList", MAGE)).includes("可解锁"));
});

test("wins in the drill count towards the mages", async () => {
  startFight(game.player, { type: BattleType.Maneuver, attack: armyOf(game.player), defence: robot(1000), skip: true, settle() {} });
  await game.play(1);
  await game.toMain();
  await openSoldier(MAGE);
  expect(line("lblUnlockVal")).toBe("(38/100)");
});

test("progress that comes late fills the open window", async () => {
  game.player.of(barracks).drillWins = 50;
  const releases = (["rpc_client_soldier_item_unlock_data", "rpc_client_soldier_list"] as const).map((name) =>
    game.net.delay(soldierCalls, name),
  );
  await openSoldier(MAGE);
  expect(line("lblUnlockVal")).not.toBe("(50/100)");
  for (const release of releases) release();
  await game.see("(50/100)");
});

test("a condition met under the open window offers the unlock", async () => {
  await openSoldier(RIDER);
  await game.command("$famous 15");
  await game.until(() => game.find("btnUnlock"));
  expect(line("lblUnlockVal")).toBe("(15/15)");
});

test("a training whose answer was lost shows after the reconnect", async () => {
  await openSoldier(ARCHER);
  game.net.lose(soldierCalls, "rpc_client_soldier_upgrade");
  await tap(game.cell("upgradeItemList", 2), "btnLevelUp");
  await game.reconnect();
  await game.until(() => line("lblLevel") === "等级60");
});

test("a training and an upgrade show also when the server sends the record after its answer", async () => {
  await openSoldier(ARCHER);
  await tap(game.cell("upgradeItemList", 2));
  const training = game.net.delay(soldierCalls, "rpc_client_soldier_single");
  await tap("btnLevelUp");
  training();
  await game.play(0.3);
  expect([line("lblLevel"), !!game.find("atkLevelUp")]).toEqual(["等级60", true]);
  await game.toMain();
  await openBuilding(MAGE_TOWER);
  const upgrade = game.net.delay(buildingCalls, "rpc_client_building_update");
  await tap("btnLevelUp");
  upgrade();
  await game.play(0.3);
  expect([line("lblGrade"), !!game.find("atkLevelUp")]).toEqual(["等级：54", true]);
});

test.each(["before", "after"])("a soldier whose record comes %s the answer is unlocked with the first item chosen", async (when) => {
  await openSoldier(ARCHER);
  await tap(game.cell("upgradeItemList", 2), "btnNext", "btnNext");
  const asked = previews().length;
  const arrive = when === "after" && game.net.delay(soldierCalls, "rpc_client_soldier_single");
  await tap("btnUnlock");
  if (arrive) arrive();
  await game.play(0.3);
  expect(previews().slice(asked)).toEqual([[103, TALLY, 1]]);
});

test("a choice whose answer was lost shows with the next list", async () => {
  await openSoldier(ARCHER);
  expect(game.find("btnActive")).toBeTruthy();
  const { soldierInfos } = SoldierPto;
  game.net.push(soldierCalls, "rpc_client_soldier_list", { soldiers: [...soldierInfos], selectSoldier: 102 });
  expect(game.find("btnActive")).toBeNull();
});

test("after a broken line the preview is still that of the chosen item", async () => {
  await openSoldier(ARCHER);
  await tap("btnMultiCheck", game.cell("upgradeItemList", 2));
  const shown = () => ["atkLevelUp", "hpLevelUp", "nextBonus"].map(line);
  const before = shown();
  await game.reconnect();
  await game.play(2);
  expect([before[2], shown()]).toEqual(["灭剑 + 15%", before]);
});
