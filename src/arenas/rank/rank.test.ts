import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ViewManager } from "#core/views/view_manager";
import { BasicPto } from "#player/basic_pto";
import { rankBoardOf, rankBy } from "#server/features/arenas/rank_kinds";
import { useGame } from "#tests/game";
import { MatchPto } from "../ladder/match_pto";
import { RankPlayerActor } from "./rank_player_actor";
import { RankPto } from "./rank_pto";
import { Rank_Type } from "./rank_type";
import { rankCalls, type RankEntry } from "./schema";

const game = useGame({ player: "veteran" });

const { ALIEN_INVADE, BHHM_LEGION, DEFENSE_PAVILION, DUNGEON_TEAM, FORCE, MANEUVER, MATCH, PVP, TRIAL } = Rank_Type;
const entry = (rankOrder: number, more: Partial<RankEntry> = {}): RankEntry => ({
  ...{ rankOrder, uid: 900 + rankOrder, name: `将${rankOrder}`, avatar: "1", avaFrame: 0, lordLv: 1, grade: 9 },
  ...more,
});
const lines = (name: string): string[] => game.text(name).split("\n");

function hear(event: string): unknown[] {
  const heard: unknown[] = [];
  const emit = EventManager.Instance.emit.bind(EventManager.Instance);
  vi.spyOn(EventManager.Instance, "emit").mockImplementation((name, ...args) => {
    if (name === event) heard.push(args[0]);
    emit(name, ...args);
  });
  return heard;
}

test("each kind's answer is stored and announced under that kind, and outlives a reconnect", async () => {
  await game.command("$phase dungeon play");
  expect([RankPto.getRank(FORCE), RankPto.getRankData(PVP)]).toEqual([null, []]);
  expect(RankPto.getRankData(TRIAL)).toMatchObject([1, 2, 3, 4, 5, 6].map((rankOrder) => ({ rankOrder, force: [0, 1], chapterId: 1 })));
  const kinds = Object.values(Rank_Type).filter((kind) => typeof kind === "number");
  const stored = kinds.filter((kind) => ![6, 13, 17, 18].includes(kind));
  const heard = hear(EventConfig.UPDATE_RANK_INFO);
  for (const kind of kinds) RankPto.rpc_server_fetch_rank_info(kind);
  await game.settle();
  expect(heard).toHaveLength(stored.length);
  expect(heard).toEqual(expect.arrayContaining(stored));
  await game.reconnect();
  for (const kind of kinds) {
    const sent = rankBoardOf(game.player, kind);
    expect(sent.board.map(({ rankOrder }) => rankOrder).slice(0, 3), Rank_Type[kind]).toEqual([1, 2, 3]);
    if (stored.includes(kind)) expect(sent).toMatchObject(RankPto.getRank(kind)!);
    else expect(RankPto.getRank(kind)).toBeNull();
  }
});

test.each([
  [Rank_Type.MATCH, "积分"],
  [Rank_Type.ALIEN_INVADE, "伤害"],
])("the last column of the board of kind %i is headed %s", async (kind, head) => {
  await game.open(ViewConfig.RANK, kind);
  expect(game.text("lbl3")).toBe(head);
});

test("the window asks at each opening, and draws only its own kind's answer", async () => {
  const openings = hear(EventConfig.OPEN_RANK_MISSION);
  RankPto.rpc_client_rank_alien_invade_info([entry(1)], entry(-1));
  game.net.lose(rankCalls, "rpc_client_rank_alien_invade_info");
  await game.open(ViewConfig.RANK, ALIEN_INVADE);
  RankPto.rpc_client_rank_trial_info([entry(1)], entry(-1));
  MatchPto.rpc_client_match_rank([entry(1)]);
  expect([game.net.sent(rankCalls, "rpc_server_fetch_rank_info").at(-1), openings.length]).toEqual([[ALIEN_INVADE], 1]);
  expect(game.text("podium")).toBe("");

  const board = [1, 2, 3, 4].map((place) => entry(place, { totalDamage: [1, 0], lordLv: place === 4 ? 999 : 1 }));
  RankPto.rpc_client_rank_alien_invade_info(board, entry(-1, { totalDamage: [0, 500] }));
  await game.settle();
  expect([game.text("lbl3"), lines("actor2"), lines("rank_view/list"), lines("nodeMine"), game.find("nodeEmpty")]).toEqual([
    "伤害",
    ["伍长(下)", "将2", "21.47亿"],
    ["4", "将4", "21.47亿"],
    ["我的排行：", "未上榜", "500"],
    null,
  ]);
  expect(RankPto.getRank(ALIEN_INVADE)!.board).toHaveLength(4);
});

test("a board that has shrunk leaves a place empty, which takes no tap", async () => {
  await game.open(ViewConfig.RANK, DEFENSE_PAVILION);
  const third = game.get("actor3/nodeClick").worldPosition;
  RankPto.rpc_client_rank_defence_war_info([entry(1, { layerId: 15 }), entry(2, { layerId: 0 })], entry(2, { layerId: 0 }));
  await game.play(0.3);
  expect([lines("actor1")[2], lines("actor2")[2], game.text("actor3"), lines("nodeMine")[2]]).toEqual([
    "第2章-第5波",
    "-",
    "虚位以待",
    "-",
  ]);
  expect([game.find("rank_view/list"), !!game.find("nodeEmpty")]).toEqual([null, true]);
  const show = vi.spyOn(ViewManager.Instance, "showView").mockResolvedValue(undefined);
  game.tapAt(third.x, third.y);
  game.tap("actor2/nodeClick");
  expect(show.mock.calls).toEqual([[ViewConfig.PLAYER_INFO, { uid: 902, type: 2 }]]);
});

test("all figures of a podium are equally large, moving or not", async () => {
  const scales: number[] = [];
  for (const avatar of ["0", "1"]) {
    RankPto.rpc_client_rank_alien_invade_info([entry(1, { avatar }), entry(2, { avatar })], entry(-1));
    await game.open(ViewConfig.RANK, ALIEN_INVADE);
    for (const place of ["actor1", "actor2"]) {
      const { spineGen, imgGeneral } = game.get(place).getComponent(RankPlayerActor)!;
      const shown = (spineGen.node.active ? spineGen : imgGeneral).node;
      scales.push(shown.parent!.scaleX * shown.scaleX * (shown === imgGeneral.node ? shown.width / 420 : 1));
    }
  }
  expect(scales.map((scale) => scale.toFixed(2))).toEqual(["0.42", "0.42", "0.42", "0.42"]);
});

test("the ladder's board is the ladder's own list, with the player in it or not", async () => {
  await game.open(ViewConfig.RANK, MATCH);
  expect(lines("actor1")).toContain(MatchPto.rankList[0]!.name);
  MatchPto.rpc_client_match_rank([entry(2, { uid: BasicPto.playerInfo!.uid }), entry(1)]);
  expect([lines("actor1"), lines("nodeMine")[1]]).toEqual([["伍长(下)", "将1"], "2"]);
  MatchPto.rpc_client_match_rank([entry(1)]);
  expect(lines("nodeMine")).toEqual(["我的排行：", "未上榜"]);
  await game.settle();
});

const scored = entry(1, { score: 123456, totalScore: 7, serverName: "江夏", teamId: 12, id: "5", icon: "img_juntuanqz1" });
const card = [ViewConfig.PLAYER_INFO, { uid: 901, type: 2 }];

test.each([
  [MANEUVER, "伍长(下) 将1 12.34万 【江夏】", card],
  [Rank_Type.YZ_PLAYER, "伍长(下) 将1 7 【江夏】", card],
  [Rank_Type.LEGION_BRAWL_PERSON, "伍长(下) 将1 积分：123456 【江夏】", card],
  [BHHM_LEGION, "将1 积分：12.34万 【江夏】", [ViewConfig.LEGION_OTHER, { legionId: "5" }]],
  [DUNGEON_TEAM, "队伍ID：12 队长：将1 队伍积分：12.34万 【江夏】", [ViewConfig.DUNGEON_TEAM_DETAILS, { type: 3, info: scored }]],
])("a figure of kind %i reads %s", async (kind, text, opens) => {
  await game.open(ViewConfig.RANK, TRIAL);
  const actor = game.get("actor1").getComponent(RankPlayerActor)!;
  actor.updateData(scored, kind);
  await game.settle();
  const show = vi.spyOn(ViewManager.Instance, "showView").mockResolvedValue(undefined);
  game.tap(actor.nodeClick);
  expect([lines("actor1").join(" "), show.mock.calls]).toEqual([text, [opens]]);
  expect([actor.nodeLegion.active, actor.spineGen.node.active || actor.imgGeneral.node.active]).toEqual([
    kind === BHHM_LEGION,
    kind !== BHHM_LEGION,
  ]);
});

test("a room gives the server its own values for a kind", async () => {
  rankBy(TRIAL, { value: () => 993 });
  await game.open(ViewConfig.RANK, TRIAL);
  expect(lines("nodeMine")).toEqual(["我的排行：", "1", "延气10-3"]);
});
