import { expect, test } from "vitest";
import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import { rankCalls } from "#arenas/rank/schema";
import { ViewConfig } from "#core/catalogues/view_config";
import { ResLoader } from "#core/resources/res_loader";
import type { PrefabAsset } from "#engine/assets/assets";
import { instantiate } from "#engine/scene/prefab";
import { useGame } from "#tests/game";
import { ACT_Id } from "../act_id";
import { WeeklyActRankItem } from "./weekly_act_rank_item";

const game = useGame({ player: "veteran" });
const requests = () => game.net.sent(rankCalls, "rpc_server_fetch_rank_info").flat();

test("each of the forge event's boards is asked for once, neither passes for the other, and the dialog ends with the event", async () => {
  const before = requests().length;
  await game.command("$board unplaced");
  await game.open(ViewConfig.WEEKLY_ACT_RANK, { actId: ACT_Id.MILLION_FORGE });
  await game.see("未上榜");
  const current = game.text("podium");
  const arrive = game.net.delay(rankCalls, "rpc_server_fetch_rank_info");
  game.tap("上期排行");
  expect([game.find("list"), game.text("lblTitle")]).toEqual([null, "上期排行"]);
  game.tap(game.cell("itemTap", 0));
  arrive();
  expect(game.text("podium")).toBe(current);
  game.tap(game.cell("itemTap", 1));
  expect([game.text("podium") === current, requests().slice(before)]).toEqual([
    false,
    [Rank_Type.MILLION_FORGE, Rank_Type.MILLION_FORGE_LAST],
  ]);
  await game.command("$phase millionForge over");
  await game.until(() => !game.find("weekly_act_rank_view"));
});

test("the band that holds the player is marked", async () => {
  const marked = () => Array.from({ length: 10 }, (_, i) => i).filter((i) => game.cell("list", i).find("imgSelf")!.active);
  await game.open(ViewConfig.WEEKLY_ACT_RANK_REWARD, { actId: ACT_Id.WAR_SIMULATE });
  expect([marked(), requests().at(-1)]).toEqual([[], Rank_Type.WAR_SIMULATE]);
  for (const [rankOrder, band, text] of [
    [5, 3, "4 ~ 6"],
    [3, 2, "3"],
    [240, 9, "100+"],
  ] as const) {
    RankPto.rpc_client_rank_war_simul_info([], { rankOrder });
    expect([marked(), game.text(game.cell("list", band).find("lblRank")!)]).toEqual([[band], text]);
  }
});

test("a row without a podium counts points for the forge event and plays for the others", async () => {
  const path = "prefab/weekly_act/weekly_act_rank_item";
  const prefab = await new Promise<PrefabAsset>((loaded) => ResLoader.load(null, path, "prefab", (_, asset) => loaded(asset!)));
  const row = (await game.open(ViewConfig.WEEKLY_ACT_RATE, { actId: ACT_Id.TREA_HUNT })).addChild(instantiate(prefab));
  prefab.decRef();
  const shown = (rankOrder: number, actId: number): string => {
    row.getComponent(WeeklyActRankItem)!.updateData({ rankOrder, name: "玄德", avatar: "1", grade: 40, actVal: 12 }, actId);
    return game.text(row).replaceAll("\n", " ");
  };
  expect([shown(2, ACT_Id.MILLION_FORGE), shown(-1, ACT_Id.TREA_HUNT)]).toEqual(["玄德 #40 12分", "未上榜 玄德 #40 12次"]);
});
