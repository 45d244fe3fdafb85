import { ViewConfig } from "#core/catalogues/view_config";
import { ItemPto } from "#items/item_pto";
import { useGame } from "#tests/game";
import { GeneralPto } from "../general_pto";
import { generalCalls } from "../schema";
import { expect, test } from "vitest";

const game = useGame({ player: "veteran" });

const card = (index: number): string => game.text(game.cell("genBagList", index)).replaceAll("\n", " ");

test("the line-up comes first, then the owned by quality; a change of the line-up moves the marks only", async () => {
  await game.open(ViewConfig.GENERAL_BAG);
  await game.play(1);
  game.tap(game.cell("tapList", 2));
  expect([0, 1, 4, 5, 9].map(card)).toEqual(["关羽 上阵", "张飞", "诸葛亮", "廖化", "未获得 马超"]);
  GeneralPto.rpc_server_general_set(1, GeneralPto.getGeneralInfoByTmpId(201001)!.gid);
  await game.settle();
  expect(card(5)).toBe("廖化 上阵");
});

test("raising all spends own fragments until none is enough, and then only says so", async () => {
  await game.open(ViewConfig.GENERAL_BAG);
  await game.play(1);
  game.tap("btnAllUp");
  await game.play(0.5);
  expect([GeneralPto.getGeneralInfoByTmpId(202011)!.star, ItemPto.getItemCounts(103011), !!game.find("lvUp")]).toEqual([6, 30, true]);
  await game.play(2);
  game.tap("btnAllUp");
  expect([game.toasts.at(-1), game.net.sent(generalCalls, "rpc_server_general_all_up_star").length, game.find("lvUp")]).toEqual([
    "当前无可升星的武将！",
    1,
    null,
  ]);
});

test("a template whose answer comes after the bag has closed opens nothing", async () => {
  await game.open(ViewConfig.GENERAL_BAG);
  await game.play(1);
  const arrive = game.net.delay(generalCalls, "rpc_client_general_property_custom");
  game.tap(game.cell("genBagList", 30));
  await game.toMain();
  arrive();
  await game.play(1);
  expect(game.find("general_desc_view")).toBeNull();
});

test("a general who joins while the bag is open gets his mark", async () => {
  await game.command("$give 302006 20");
  await game.toMain();
  await game.open(ViewConfig.GENERAL_BAG);
  await game.play(1);
  game.tap(game.cell("tapList", 2));
  await game.command("$general 202006");
  expect([card(9), game.cell("genBagList", 9).find("red")!.activeInHierarchy]).toEqual(["马超", true]);
});
