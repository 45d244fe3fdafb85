/*
 * Tests the rule for raising bonds by itself, then the bond views in a running game with a
 * prepared player. Lists are pushed as server messages where a test needs a certain state, and
 * taps go through the real buttons. The game is shared by the tests, and what they wait for is the
 * text, dot or power that the player would see.
 */
import { expect, test } from "vitest";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { getInt64 } from "#core/text/number_text";
import { ViewManager } from "#core/views/view_manager";
import { List } from "#engine/lists/list";
import { ZhanfaPto } from "#growth/tactics/zhanfa_pto";
import { HorsePto } from "#horses/horse_pto";
import { useGame } from "#tests/game";
import { TreasureMainPto } from "#treasures/treasure_main_pto";
import { GeneralPto } from "../general_pto";
import { BondPto, CollectType } from "./bond_pto";
import { CollectItem } from "./collect_item";
import { canRaise } from "./bond_rules";
import { bondCalls } from "./schema";

const game = useGame({ player: "veteran" });

/**
 * The force of the first general in the line-up, which the bonuses of bonds are expected to raise.
 */
const power = (): number => getInt64(GeneralPto.teamGenerals[0]!.force);
const levelOf = (id: number) => BondPto.getBondInfos(CollectType.General)!.find(({ bondId }) => bondId === id)!.lv;

// In order: collected members of level 0 are enough for the first level; one missing member stops
// it however high the other is; 3 is too low for level 4; 4 and 4 will do. In the last case both
// members reach 41, so only maxLv can refuse.
test.each([
  [0, [0, 0], true],
  [0, [9, undefined], false],
  [3, [4, 3], false],
  [3, [4, 4], true],
  [40, [50, 50], false],
])("a bond of level %i with members at %j", (lv, levels, ready) => {
  // The members become 0 and 1 so that they serve as indexes into levels; maxLv still comes from
  // the real row.
  expect(canRaise({ ...BondPto.getTable(101)!, members: [0, 1] }, lv, (id) => levels[id])).toBe(ready);
});

test("bonds that can be raised come first, and each level adds to the power", async () => {
  await game.open(ViewConfig.COLLECT, CollectType.General);
  expect(game.text(game.cell("list", 0))).toMatch(/桃园结义 3级[^]*追击 \+7.5%[^]*星级4可升级.* \(2\/2\)/);
  expect(game.text(game.cell("list", 1))).toMatch(/夏侯虎将.*\(2\/2\)[^]*击晕抵抗 \+2.5%/);
  const before = power();
  // Holds back the answer, so that the second tap falls while the first request is still waiting;
  // only one may be sent.
  const arrive = game.net.delay(bondCalls, "rpc_server_bond_upgrade");
  for (const _ of [1, 2]) game.tap(game.cell("list", 1).childByName("btnLock")!);
  arrive();
  await game.see("夏侯虎将 1级");
  expect(game.net.sent(bondCalls, "rpc_server_bond_upgrade")).toHaveLength(1);
  expect(power()).toBeGreaterThan(before);
  // Asks the server directly, past the check on the button; the level is expected to read 1
  // afterwards.
  BondPto.rpc_server_bond_upgrade(101);
  await game.play(0.5);
  expect(levelOf(101)).toBe(1);
});

test("the red dot lights when the last member joins", async () => {
  // Leaves bond 105 as the only general bond, so that no other can light the dot.
  game.net.push(bondCalls, "rpc_client_bond_list", CollectType.General, [{ bondId: 105, lv: 0 }]);
  await game.play(0.2);
  expect(RedDotManager.Instance.isRedDot(RedDotConfig.GENERAL_COLLECT)).toBe(false);
  await game.command("$general 201005 0");
  // No new bond list is pushed before this: the dot has to follow from the events about generals.
  expect(RedDotManager.Instance.isRedDot(RedDotConfig.GENERAL_COLLECT)).toBe(true);
});

test("an activated bond of horses has no level and no buttons", async () => {
  const view = await game.open(ViewConfig.COLLECT, CollectType.Horse);
  // The level button also goes once a bond is at its maxLv, which this one reaches at level 1.
  game.net.push(bondCalls, "rpc_client_bond_list", CollectType.Horse, [{ bondId: 201, lv: 1 }]);
  await game.play(0.2);
  expect([game.text(view).includes("级"), game.find("btnLock"), game.find("btnInfo")]).toEqual([false, null, null]);
});

test.each<[string, CollectType, ViewEntry, (id: number) => string | undefined]>([
  ["horses", CollectType.Horse, ViewConfig.HORSE_DESC, (id) => HorsePto.getHorseTmp(id)?.name],
  ["treasures", CollectType.Treasure, ViewConfig.ITEM_COMMON_TIPS, (id) => TreasureMainPto.getTable(id)?.name],
  ["tactics", CollectType.War, ViewConfig.ITEM_COMMON_TIPS, (id) => ZhanfaPto.getZhanfaTable(id)?.name],
])("bonds of %s open what belongs to them, collected or not, and add to the power", async (_, kind, details, nameOf) => {
  await game.open(ViewConfig.COLLECT, kind);
  const shown = game.get("list").getComponent(List)!.count;
  // The view drops bonds without a table row, so equal counts show that each bond has one.
  expect(shown).toBe(BondPto.getBondInfos(kind)!.length);
  // The first row is expected to begin with a collected member, the last with a missing one.
  for (const row of [0, shown - 1]) {
    const member = game.cell("list", row).getComponentsInChildren(CollectItem)[0]!;
    game.tap(member.btnClick.node);
    await game.play(0.7);
    const view = ViewManager.Instance.getView(details.viewName)!;
    // The brackets reach the private memberId. Row 0 is falsy, so it takes the branch that must
    // not say the member is missing.
    expect([game.text(view.node), game.text(member.node)]).toEqual([
      expect.stringContaining(nameOf(member["memberId"])!),
      row ? "未获得" : expect.not.stringContaining("未获得"),
    ]);
    ViewManager.Instance.closeView(details);
    await game.play(0.5);
  }
  const before = power();
  // Bonds that can be raised are sorted to the top, so the first row has a button that works.
  game.tap(game.cell("list", 0).childByName("btnLock")!);
  await game.until(() => power() > before);
});
