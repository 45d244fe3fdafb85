/*
 * Plays the remake dialogs through taps against a test server, and checks stars, items, toasts and
 * the requests sent. The tests share one game, whose helpers open a dialog for an owned general
 * and let a second pass after each tap. The last test runs the same course over four dialogs: a
 * refusal, a second try with a delayed answer, then a yes.
 */
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { ItemPto } from "#items/item_pto";
import { useGame } from "#tests/game";
import { BadLine } from "#tests/playing/bad_line";
import { GeneralPto } from "../general_pto";
import { generalCalls } from "../schema";
import { PickMode } from "../team/general_change_view";
import { expect, test } from "vitest";

const game = useGame({ player: "veteran" });

const [GUANYU, ZHAOYUN, TOKEN] = [202012, 202011, 112022];
/**
 * Looked up on each call, so the stars are read after a swap and not from an older record.
 */
const owned = (gTmpId: number) => GeneralPto.getGeneralInfoByTmpId(gTmpId)!;
const stars = (): number[] => [owned(GUANYU).star, owned(ZHAOYUN).star];

async function tap(...targets: (string | Node)[]): Promise<void> {
  for (const at of targets) {
    game.tap(at);
    await game.play(1);
  }
}
async function open(entry: ViewEntry, gTmpId: number): Promise<void> {
  await game.open(entry, owned(gTmpId).gid);
  await game.play(1);
}
/**
 * Ends with a target picked and the convert dialog ready to confirm; the last btnSure tapped is
 * that of the picker.
 */
async function prepareConvert(): Promise<void> {
  await open(ViewConfig.GENERAL_CONVER, GUANYU);
  await tap("btnAdd");
  await tap(game.cell("genBagList", 0), "btnSure");
}

test("a convert swaps the stars: free, then for a token, and free again after a week", async () => {
  await prepareConvert();
  // The first tap hits the button by its text, which also proves that the convert is free; the
  // second one confirms the tip.
  await tap("本次免费", "btnSure");
  expect([stars(), game.toasts.at(-1)]).toEqual([[5, 17], "转换成功！"]);

  await prepareConvert();
  expect(game.text("resNum")).toBe("0/1");
  // Both taps go through, but with 0 of 1 tokens convert stops at canPay, so the count stays at
  // the one request of the free swap.
  await tap("btnSure", "btnSure");
  expect(game.net.sent(generalCalls, "rpc_server_general_convert")).toHaveLength(1);
  await game.toMain();
  await game.command(`$give ${TOKEN} 1`);
  await game.toMain();
  await prepareConvert();
  await tap("btnSure", "btnSure");
  expect([stars(), ItemPto.getItemCounts(TOKEN)]).toEqual([[17, 5], 0]);

  await prepareConvert();
  await game.jump({ days: 7 });
  // The price is refreshed once a second, so 1.5 seconds are sure to hold one refresh after the
  // jump.
  await game.play(1.5);
  expect([game.text("sureLabel"), game.find("buy")]).toEqual(["本次免费", null]);
});

test("a swap whose answer was lost with the line is not offered again", async () => {
  await prepareConvert();
  // The server carries the swap out although the answer never comes, so the stars have changed
  // when the dialog fills itself again.
  new BadLine(game.server).cut({ at: "request", carriedOut: true }, 2);
  await tap("本次免费", "btnSure");
  await game.play(8);
  expect([stars(), game.find("general_convert_view")]).toEqual([[5, 17], null]);
  // The cut leaves socket errors that are expected here; only those are taken out, and others stay
  // in the list.
  game.errors.splice(0, Infinity, ...game.errors.filter((error) => !/socket onClose/.test(error)));
});

test("a target must be owned, and one of the two must have stars", async () => {
  await game.command("$general 202006");
  await open(ViewConfig.GENERAL_CONVER, 202009);
  await tap("btnAdd");
  expect(game.get("genBagList").getComponent(List)!.count).toBe(7);
  // Cell 3 holds an owned general without stars and cell 6 one that is not owned; each tap brings
  // its own toast and no choice to confirm.
  await tap(game.cell("genBagList", 3), game.cell("genBagList", 6));
  expect(game.toasts.slice(-2)).toEqual(["当前武将均为0星，无需转换", "您还未获得过此武将！"]);
  expect(game.find("general_change_view/btnSure")).toBeNull();
});

test("an exchange counts between none and all that is affordable", async () => {
  await open(ViewConfig.GENERAL_EXCHANGE, GUANYU);
  // From 1 the first tap goes to 0 and the second stays there, so btnUse has nothing to send.
  await tap("btnReduce", "btnReduce", "btnUse");
  expect([game.text("numLabel"), game.toasts.at(-1)]).toEqual(["0", "万能碎片数量不足"]);
  // btnPlus after btnMax must change nothing: the exchange uses up the universal fragments
  // exactly.
  await tap("btnMax", "btnPlus", "btnUse");
  expect([103011, 302012].map((id) => ItemPto.getItemCounts(id))).toEqual([0, 48]);
});

test("an exchange without a rate is refused", async () => {
  await open(ViewConfig.GENERAL_EXCHANGE, 202003);
  // Without a rate max is 0, so neither button can raise the number and no request goes out.
  await tap("btnMax", "btnPlus", "btnUse");
  expect([game.text("numLabel"), game.toasts.at(-1)]).toEqual(["0", "该品质的武将无法使用万能碎片兑换"]);
  expect(game.net.sent(generalCalls, "rpc_server_general_change_fragment")).toEqual([]);
});

test.each([
  {
    view: "general_change_view",
    async prepare() {
      await game.open(ViewConfig.GENERAL_CHANGE, { type: 2, num: PickMode.SWITCH });
      await tap(game.cell("genBagList", 0));
    },
    // The values follow the fields of the answer in the schema: fightType 2, then result 0 for the
    // refusal.
    refuse: () => game.net.refuse(generalCalls, "rpc_server_general_set", "rpc_client_general_set", 2, 0),
    request: "rpc_server_general_set",
    taps: ["btnSure"],
    toast: "切换失败",
  },
  {
    view: "general_reset_view",
    prepare: () => open(ViewConfig.GEN_RESET, GUANYU),
    refuse: () => game.net.refuse(generalCalls, "rpc_server_general_reset", "rpc_client_general_reset", 0, ""),
    request: "rpc_server_general_reset",
    taps: ["btnSure"],
    toast: "重置失败",
  },
  {
    view: "general_convert_view",
    prepare: prepareConvert,
    refuse: () => game.net.refuse(generalCalls, "rpc_server_general_convert", "rpc_client_general_convert", 0),
    request: "rpc_server_general_convert",
    taps: ["general_convert_view/btnSure", "sure_tip_view/btnSure"],
    toast: "转换失败",
  },
  {
    view: "general_exchange_view",
    async prepare() {
      await open(ViewConfig.GENERAL_EXCHANGE, GUANYU);
      await tap("btnMax");
    },
    refuse: () => game.net.refuse(generalCalls, "rpc_server_general_change_fragment", "rpc_client_general_change_fragment", 0),
    request: "rpc_server_general_change_fragment",
    taps: ["btnUse"],
    toast: "兑换失败",
  },
] as const)("$view keeps the choice when refused, rests while it waits and closes on a yes", async (dialog) => {
  await dialog.prepare();
  dialog.refuse();
  await tap(...dialog.taps);
  expect(game.toasts).toEqual([dialog.toast]);
  const arrive = game.net.delay(generalCalls, dialog.request);
  // Repeats the taps without choosing again, then taps the first button once more while the answer
  // is held back.
  await tap(...dialog.taps, dialog.taps[0]);
  const [refused, ...again] = game.net.sent(generalCalls, dialog.request);
  // Exactly one request may follow the refused one, with equal arguments: the choice was kept, and
  // the extra tap neither sent anything nor opened a tip.
  expect([again, game.find("sure_tip_view")]).toEqual([[refused], null]);
  arrive();
  await game.play(1);
  expect(game.find(dialog.view)).toBeNull();
});
