import { PlayerRankCell } from "#arenas/rank/cells/player_rank_cell";
import "#arenas/rank/cells/rank_alien_invade_item";
import { RankLegionItem } from "#arenas/rank/cells/rank_legion_item";
import "#arenas/rank/cells/rank_maneuver_item";
import "#arenas/rank/cells/rank_match_item";
import "#arenas/rank/cells/rank_pavilion_score_item";
import "#arenas/rank/cells/rank_power_item";
import "#arenas/rank/cells/rank_pve_item";
import "#arenas/rank/cells/rank_pvp_item";
import "#arenas/rank/cells/rank_trial_item";
import { LegionBrawlRankItem } from "#arenas/rank/legion_brawl_rank_item";
import { RankPlayerActor } from "#arenas/rank/rank_player_actor";
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RankEntry } from "#arenas/rank/schema";
import type { RewardMap } from "#core/data/records";
import { CommonTabItem } from "#core/menus/common_tab_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ViewManager } from "#core/views/view_manager";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { markOwnRow, placeText, showBoard } from "#families/rank_board";
import {
  bandHolds,
  bandsFrom,
  bandText,
  bandTitle,
  type RankBand,
  showRewardGrid,
  showPlaces,
  showRewardStrip,
} from "#families/rank_rewards";
import { CONTROLS } from "./menu";
import type { Page } from "./pages";

const OWN_PLACE = 5;

const listOf = (node: Node, name = "list"): List => node.find(name)!.getComponent(List)!;

function write(node: Node, name: string, text: string): void {
  node.find(name)!.getComponent(Label)!.text = text;
}

const names = ["常山赵子龙", "江东小霸王", "卧龙先生", "锦帆甘兴霸", "燕人张翼德", "铜雀春深", "江上不系舟之客", "白马义从", "虎牢义师"];
const entries = names.map((name, i): RankEntry => ({
  ...{
    rankOrder: i + 1,
    name,
    uid: i + 1,
    avatar: `${i * 3}`,
    avaFrame: i % 3,
    lordLv: 20 - i,
    grade: 120 - 7 * i,
    serverName: "9服 柴桑",
  },
  ...{ score: 126_400 - 13_170 * i, force: [0, 9_860_000 - 730_000 * i], totalDamage: [1, 0], chapterId: 23, levelId: 7, rankChange: -5 },
  ...{ teamId: 1207 + i, icon: `img_juntuanqz${(i % 2) + 1}`, lv: 6, memberCnt: 18, leaderName: "定军老将" },
}));

function showTabs(page: Node, tabs: string[]): void {
  const list = listOf(page, "itemTap");
  list.onRender = (cell, i) => cell.getComponent(CommonTabItem)!.updateData(tabs[i]!, true);
  list.count = tabs.length;
  list.selectedIndex = 0;
}

function showPodium(page: Node, kind: Rank_Type, board: RankEntry[], place: number): void {
  showTabs(page, ["本期排行", "上期排行"]);
  showBoard(board, {
    list: listOf(page),
    nodeEmpty: page.find("nodeEmpty")!,
    podium: [1, 2, 3].map((i) => (entry) => page.find(`actor${i}`)!.getComponent(RankPlayerActor)!.updateData(entry, kind)),
    render: (cell, entry) => cell.getComponent(LegionBrawlRankItem)!.updateData(entry, Rank_Type.MANEUVER),
  });
  write(page.find("nodeMine")!, "lblRank", placeText(place));
  write(page.find("nodeMine")!, "lblProgress", place > 0 ? "73720" : "0");
}

function showRows(page: Node): void {
  for (const [i, row] of page.find("rows")!.children.entries()) {
    row.getComponent(PlayerRankCell)?.updateData(entries[i]!, i === 7);
    row.getComponent(RankLegionItem)?.updateMine(entries[i] ?? { rankOrder: -1 });
  }
}

const ITEMS = [101000, 101001, 103000, 103003, 103004, 103010, 103011];

function showBands(page: Node, render: (cell: Node, band: RankBand, rewards: RewardMap) => void): void {
  showTabs(page, ["个 人", "军 团"]);
  const bands = bandsFrom([1, 2, 3, 4, 11, 21, 51, 101]);
  const list = listOf(page);
  list.onRender = (cell, i) => {
    const items = ITEMS.slice(0, Math.max(1, ITEMS.length - 2 * i));
    markOwnRow(cell.find("bgSp")!.getComponent(SpriteExtends)!, bandHolds(bands[i]!, OWN_PLACE));
    render(cell, bands[i]!, Object.fromEntries(items.map((id, k) => [id, (8 - i) * (k < 2 ? 500 : 5)])));
  };
  list.count = bands.length;
}

function showStrips(page: Node): void {
  showBands(page, (cell, band, rewards) => {
    showPlaces(cell.find("lblRank")!.getComponent(Label)!, bandText(band));
    cell.find("imgSelf")!.active = bandHolds(band, OWN_PLACE);
    showRewardStrip(cell, listOf(cell, "listItem"), rewards);
  });
  write(page.find("nodeMine")!, "lblRank", placeText(OWN_PLACE));
}

function showCards(page: Node): void {
  showBands(page, (cell, band, rewards) => {
    write(cell, "lblRank", bandTitle(band));
    showRewardGrid(cell, listOf(cell, "listItem"), rewards);
  });
  write(page.find("nodeMine")!, "lblRank", `我的排名：${OWN_PLACE}`);
  write(page, "lblScore", "我的积分：73720");
}

/** Rank boards and their rewards; `clear` empties the page below a dialog. */
export function rankPages(clear: (below: Node) => void): Page[] {
  const dialogs: Record<string, (page: Node) => void> = {
    rank_teams: (page) => showPodium(page, Rank_Type.DUNGEON_TEAM, entries, OWN_PLACE),
    rank_legions: (page) => showPodium(page, Rank_Type.BHHM_LEGION, entries.slice(0, 2), -1),
    rank_rows: showRows,
    rank_rewards: showStrips,
    rank_claim: showCards,
  };
  return Object.entries(dialogs).map(([name, show]) => ({
    name,
    async show(below) {
      clear(below);
      show((await ViewManager.Instance.showView({ ...CONTROLS, viewName: `Showroom_${name}`, path: name }))!);
    },
  }));
}
