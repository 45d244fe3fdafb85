/*
 * Plays through the recommendation views in a simulated game and checks what the player would
 * notice. Taps go by node name or by list row; results are read back from GeneralRecommendPto, the
 * current line-up, the toasts and the calls sent. Time moves only when a test plays it on, so a
 * tap that needs a reply is followed by a short wait.
 */
import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { useGame } from "#tests/game";
import { currentLineup } from "./copying";
import { GeneralRecommendPto } from "./general_recommend_pto";
import { recommendCalls } from "./schema";

const game = useGame({ player: "veteran" });

async function tap(name: string, row?: number): Promise<void> {
  // Row 0 is a real row, so the check is against undefined and not for a falsy value.
  game.tap(row === undefined ? name : game.cell("list", row).find(name)!);
  await game.play(0.5);
}

test("the list announces itself to guides; copying names who is missing, or changes the line-up after a question", async () => {
  const filled = vi.fn();
  // The listener has to exist before the view opens, because the view already emits during its
  // first showTab.
  EventManager.Instance.on(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, filled, GeneralRecommendPto);
  await game.open(ViewConfig.GENERAL_RECM);
  expect(filled.mock.calls.some(([node]) => node === game.get("list"))).toBe(true);
  await tap("btnCopy", 2);
  expect(game.text("desc")).toContain("周泰 孙策 太史慈");
  await tap("btnCancel");
  await tap("btnCopy", 1);
  await tap("btnSure");
  // Row 1 is key 2 of the suggestions, as the list begins with key 1 at row 0.
  expect(currentLineup()).toEqual([201009, 202012, 203008, 204008]);
  await game.play(4);
  await tap("btnCopy", 1);
  expect(game.toasts).toContain("您当前已是此阵容，无需更换！");
});

test("a vote counts at once and only once, replaces the former one, and the server agrees", async () => {
  await game.open(ViewConfig.GENERAL_RECM);
  game.tap(game.cell("tapList", 1));
  await game.see("热度");
  // Each call copies the numbers out of the first hot line-up, so the pair taken before voting
  // stays as it was.
  const votes = () => GeneralRecommendPto.hotInfos!.map(({ support, anti }) => [support, anti])[0]!;
  const [support, anti] = votes();
  const vote = (name: string) =>
    game.tap(
      game
        .cell("list", 0)
        .childByName("otherNode")!
        .children.flatMap((node) => node.childByName(name) ?? [])[0]!,
    );
  vote("btnYes");
  vote("btnYes");
  // The second identical vote neither counts nor sends anything: three taps end in two judge
  // calls. Voting against then takes the 1 back from support and adds it to anti.
  expect(votes()).toEqual([support! + 1, anti]);
  vote("btnNo");
  GeneralRecommendPto.rpc_server_general_recommend_hot();
  await game.play(0.5);
  expect([votes(), game.net.sent(recommendCalls, "rpc_server_general_recommend_judge").length]).toEqual([[support, anti! + 1], 2]);
});

test("the own line-up is recommended once, up to five are kept, and one can be deleted", async () => {
  await game.open(ViewConfig.GEN_RECM);
  for (const name of ["addNode/btnClick", "btnSure", "addNode/btnClick", "btnSure", "btnCancel"]) await tap(name);
  const [own] = GeneralRecommendPto.recmInfos;
  expect([own!.gTmpIds, game.toasts]).toEqual([currentLineup(), ["您最近已推荐过此阵容！"]]);
  // The five copies share one formationId, and that is all the delete call carries, so a single
  // deletion is expected to empty the list.
  game.net.push(
    recommendCalls,
    "rpc_client_general_recommend_list",
    Array.from({ length: 5 }, () => own!),
  );
  await game.play(0.5);
  game.cell("list", 5);
  await tap("addNode/btnClick");
  expect(game.toasts).toContain("最多保存5条记录，请先删除记录以留出空位");
  await tap("btnDel", 0);
  await tap("btnSure");
  expect(GeneralRecommendPto.recmInfos).toEqual([]);
});

test("a line-up that is not all red can't be recommended", async () => {
  // The argument has the form that lineupKey builds: four templates joined by underscores.
  GeneralRecommendPto.rpc_server_general_recommend_copy("201001_202012_203006_204010");
  await game.play(4);
  await game.open(ViewConfig.GEN_RECM);
  await tap("addNode/btnClick");
  expect(game.toasts).toContain("全阵容无双武将才可以进行推荐！");
});
