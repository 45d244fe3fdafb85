import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { List } from "#engine/lists/list";
import { ItemPto } from "#items/item_pto";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { HorsePto } from "../horse_pto";
import { horseCalls } from "../schema";

const game = useGame({ player: "veteran" });

const released = () => game.net.sent(horseCalls, "rpc_server_horse_break");

async function press(at: Parameters<typeof game.tap>[0]): Promise<void> {
  game.tap(at);
  await game.play(0.6);
}

test("one tap releases the spare horses up to a quality, but no legendary ones before the team is complete", async () => {
  HorsePto.hookIds = ["h7"];
  await game.open(ViewConfig.HORSE_BAG);
  await press("btnClick");
  await press(game.cell("listQua", 3));
  expect(game.toasts.at(-1)).toBe("阵上所有坐骑为传说品质且满星时可切换");
  await press(game.cell("listQua", 1));
  await press("btnBreak");
  await game.see("是否放生精英及以下品质的坐骑,可获得饲料*130？");
  await press("btnSure");
  expect([released(), ItemPto.getItemCounts(106000)]).toEqual([[[["h8", "h9"]]], 1030]);
  expect(game.text("list")).not.toContain("黄骠马");
});

test("a locked slot sells five more", async () => {
  await game.open(ViewConfig.HORSE_BAG);
  await press(game.cell("list", 14));
  await press("btnSure");
  expect([HorsePto.extSize, game.toasts.at(-1)]).toEqual([5, "解锁成功"]);
});

test("whoever taps on at a horse in the bag doesn't release it; a quick hand that goes for the button does", async () => {
  await game.open(ViewConfig.HORSE_BAG);
  for (const locked of [14, 19]) {
    await press(game.cell("list", locked));
    await press("btnSure");
  }
  while (!HorsePto.isBagFulled()) await game.command("$horse 250201");
  await game.toMain();
  await game.open(ViewConfig.HORSE_DETAILS, { horseItem: HorsePto.getHorseItem("h9") });
  await game.play(0.5);
  const place = middleOf(game.get("btnBreak"));
  await game.toMain();
  await game.open(ViewConfig.HORSE_BAG);
  await game.play(0.5);
  await game.tapOn(place, 3);
  expect([game.text("horse_details_view"), released()]).toEqual([expect.stringContaining("放 生"), []]);
  await press("horse_details_view/btnBreak");
  expect(released()).toHaveLength(1);
});

test("the release screen sums what is chosen, forgets it with the page, and asks about horses on patrol", async () => {
  HorsePto.hookIds = ["h9"];
  await game.open(ViewConfig.HORSE_BREAK);
  await press("btnAll");
  await press("btnRight");
  await press("btnSure");
  expect(game.toasts.at(-1)).toBe("请选择放生的坐骑");
  await press("btnAll");
  expect(game.text("lblSpeed")).toBe("130");
  await press("btnSure");
  await game.see("有选中坐骑正在巡视中，是否继续放生");
  expect(released()).toEqual([]);
});

test("all listed horses can go with one tap, but the peerless one stays", async () => {
  await game.command("$horse 250505 10 80 40");
  const peerless = HorsePto.getHorseList().at(-1)!.hid;
  await game.open(ViewConfig.HORSE_BREAK);
  await press("btnAll");
  await press("btnSure");
  await press("sure_tip_view/btnSure");
  expect(HorsePto.getHorseList().map(({ hid }) => hid)).toEqual([...HorsePto.formationMap.keys(), peerless]);
  await press(game.cell("horse_break_view/list", 0));
  await press("horse_break_view/btnAll");
  expect(game.toasts.slice(-2)).toEqual(["无双坐骑不可放生", "没有可放生的坐骑"]);
});

test("released horses leave the list also when the server deletes them after its answer, and what is chosen by then stays", async () => {
  await game.open(ViewConfig.HORSE_BREAK);
  const count = () => game.get("horse_break_view/list").getComponent(List)!.count;
  const before = count();
  const arrive = game.net.delay(horseCalls, "rpc_client_horse_delete");
  await press(game.cell("horse_break_view/list", 0));
  await press("horse_break_view/btnSure");
  await press(game.cell("horse_break_view/list", 1));
  const chosen = game.text("lblSpeed");
  arrive();
  expect([before - count(), game.text("lblSpeed")]).toEqual([1, chosen]);
});

test("one tap never takes an awakened horse along", async () => {
  for (const horse of ["250505 10 80 24", "250503 40 1", "250501 40 1", "250502 40 1", "250504 40 1"])
    await game.command(`$horse ${horse}`);
  const [awakened, ...team] = HorsePto.getHorseList().slice(-5);
  for (const [i, { hid }] of team.entries()) HorsePto.rpc_server_horse_apply(i + 1, hid);
  await game.open(ViewConfig.HORSE_BAG);
  await press("btnClick");
  await press(game.cell("listQua", 3));
  await press("btnBreak");
  await press("btnSure");
  await game.toMain();
  await game.open(ViewConfig.HORSE_BREAK);
  for (const button of ["btnAll", "btnSure", "sure_tip_view/btnSure", "btnAll"]) await press(button);
  expect([released().length, released().flat(2).includes(awakened!.hid)]).toEqual([2, false]);
  expect(game.toasts.at(-1)).toBe("觉醒的坐骑需单独选择");
});

test("a legendary horse's details name its refund, and close when it is gone", async () => {
  await game.open(ViewConfig.HORSE_DETAILS, { horseItem: HorsePto.getHorseItem("h4") });
  await press("btnBreak");
  await game.see("已选择传说坐骑进行放生，可获得饲料*500，凝魂丹*10，是否继续?");
  await press("btnSure");
  expect([game.find("horse_details_view"), ItemPto.getItemCounts(103019)]).toEqual([null, 12]);
});

test("a ridden horse shows its rider and can't be released", async () => {
  await game.open(ViewConfig.HORSE_DETAILS, { horseItem: HorsePto.getHorseItem("h3") });
  expect([!!game.find("lblGen"), game.find("btnBreak")]).toEqual([true, null]);
});
