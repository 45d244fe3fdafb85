/*
 * Opens the ready-made rank rows one at a time and checks what they show and where a tap leads.
 * `cellOf` puts a row's prefab on the screen as a view of its own, the tests feed it variants of
 * the one shared `entry`, and `read` joins its visible text into a line. Navigation is replaced by
 * spies, so a tap is recorded without leaving the row.
 */
import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { BaseView } from "#core/views/base_view";
import { component, type ComponentClass } from "#engine/scene/component";
import type { ListItem } from "#core/widgets/list_item";
import { LegionPto } from "#legion/legion_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { BasicPto } from "#player/basic_pto";
import { useGame } from "#tests/game";
import { LegionBrawlRankItem } from "../legion_brawl_rank_item";
import { Rank_Type } from "../rank_type";
import type { RankEntry } from "../schema";
import { PlayerRankCell } from "./player_rank_cell";
import { RankLegionItem } from "./rank_legion_item";
import { RankMatchItem } from "./rank_match_item";

const game = useGame({ player: "veteran" });

/**
 * Neither the player's own uid nor a medal place, so by default a row shows its number on the
 * plate of the others. `force` is a pair of high and low part, here simply 250,000.
 */
const entry: RankEntry = { rankOrder: 7, uid: 9, name: "子龙", avatar: "1", avaFrame: 0, grade: 40, force: [0, 250_000], score: 123456 };

@component("PlainView")
export class PlainView extends BaseView {}

/** A cell alone on the screen, as a dialog. */
async function cellOf<T extends ListItem>(path: string, type: abstract new () => T): Promise<T> {
  // Borrows the settings of the rank view and replaces only name, path and script; `PlainView`
  // must be registered under the name given here.
  const node = await game.open({ ...ViewConfig.RANK, viewName: path, path: `prefab/${path}`, tsScript: "PlainView" });
  return node.getComponent(type as ComponentClass<T>)!;
}
const read = ({ node }: ListItem): string => game.text(node).replaceAll("\n", " ");

// Two rows show how numbers are shortened. 123456 becomes 12.34万, cut off and not rounded to
// 12.35. The high part of a pair counts units of 2^31, so [1, 0] is 2,147,483,648 and becomes
// 21.47亿.
test.each<[string, Partial<RankEntry>, string]>([
  ["power", {}, "25万"],
  ["pve", { levelId: 37 }, "3-7"],
  ["pve", { levelId: 0 }, "无"],
  ["pvp", {}, "123456"],
  ["trial", { chapterId: 1, levelId: 3 }, "选卒1-3 25万"],
  ["trial", { chapterId: 0 }, "未通关 25万"],
  ["pavilion_score", {}, "123456分"],
  ["maneuver", {}, "12.34万"],
  ["alien_invade", { totalDamage: [1, 0] }, "21.47亿"],
])("the row of %s shows %j as %s, and its head leads to the player", async (kind, more, value) => {
  const cell = await cellOf(`rank/rank_${kind}_item`, PlayerRankCell);
  cell.updateData({ ...entry, ...more });
  await game.settle();
  const show = vi.spyOn(ViewManager.Instance, "showView").mockResolvedValue(undefined);
  game.tap(cell.headImg.node);
  expect([read(cell), show.mock.calls]).toEqual([`7 子龙 #40 ${value}`, [[ViewConfig.PLAYER_INFO, { uid: 9, type: 2 }]]]);
});

test("a row that is used again keeps nothing of its former medal, plate and change", async () => {
  const cell = await cellOf("rank/rank_match_item", RankMatchItem);
  // In order: the medal's picture or else the written place, the number at the end of the plate's
  // name, and the visible change tags with their amount.
  const looks = (): unknown[] => [
    cell.bgRank1.node.active ? cell.bgRank1.src : game.text(cell.lblRank.node),
    cell.bgSp.src.slice(-2),
    [cell.tagUp, cell.tagDown, cell.tapNo].filter((tag) => tag.active).map((tag) => tag.name + cell.lblChange.text),
  ];
  const own = { ...entry, uid: BasicPto.playerInfo!.uid };
  // A negative change is a climb, since smaller places are better: -5 shows the upward tag with 5.
  cell.updateData({ ...entry, rankOrder: 2, rankChange: -5 });
  expect(looks()).toEqual(["img_common_second", "05", ["tagUp5"]]);
  cell.updateData({ ...own, rankChange: 3 });
  expect(looks()).toEqual(["7", "02", ["tagDown3"]]);
  // The own row below the list has a plate of its own, even though the entry carries the same uid
  // as the one before. Without a change only `tapNo` remains, and the old 3 must be gone from the
  // label.
  cell.updateMine({ ...own, rankOrder: -1, rankChange: 0 });
  expect(looks()).toEqual(["未上榜", "01", ["tapNo"]]);
});

test("the own legion's row tells an unplaced legion from none, and leads to the legions", async () => {
  const cell = await cellOf("rank/rank_legion_item", RankLegionItem);
  const legion = {
    ...entry,
    id: LegionPto.myInfo!.legionId,
    name: "桃园盟",
    leaderName: "玄德",
    lv: 1,
    memberCnt: 4,
    icon: "img_juntuanqz1",
  };
  const go = vi.spyOn(JumpViewUtils, "gotoLegion").mockReturnValue(true);
  // Place -1 alone doesn't mean that there is no legion; the missing leader decides. The last case
  // below has the same place with a leader and shows the legion.
  cell.updateMine({ rankOrder: -1, leaderUid: 0 });
  game.tap(cell.btnGo.node);
  expect([read(cell), go.mock.calls.length]).toEqual(["暂未加入军团 前 往", 1]);
  cell.updateData(legion);
  // The 15 isn't in the entry: it is the room that the legion table gives for level 1.
  expect([read(cell), cell.bgSp.src]).toEqual(["7 桃园盟 玄德 25万 4/15", "frame_blcb_plate02"]);
  cell.updateMine({ ...legion, rankOrder: -1, leaderUid: 3 });
  expect([read(cell), cell.bgSp.src]).toEqual(["未上榜 桃园盟 玄德 25万 4/15", "frame_blcb_plate01"]);
});

test("a row across servers names the server or its host, and has an icon only in the drill", async () => {
  const cell = await cellOf("legion_brawl/legion_brawl_rank_item", LegionBrawlRankItem);
  const shown = (more: Partial<RankEntry>, kind?: Rank_Type): unknown[] => {
    cell.updateData({ ...entry, ...more }, kind);
    return [cell.lblProgress1.text, cell.img.node.active];
  };
  expect(shown({ serverName: "江夏", host: { name: "柴桑" } }, Rank_Type.MANEUVER)).toEqual(["【江夏】", true]);
  // An empty server name counts as missing and gives way to the host's name; with neither, the
  // label stays empty instead of showing bare brackets.
  expect(shown({ serverName: "", host: { name: "柴桑" } })).toEqual(["【柴桑】", false]);
  expect(shown({})).toEqual(["", false]);
});
