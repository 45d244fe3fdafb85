/*
 * Lists the raid's rewards by band of places, on one tab for camps and on one for single players.
 * The tab chooses the table, the cell prefab and which of the player's two ranks is compared. A
 * cell is handed a row's id and the table type and looks the row up again, so the two must belong
 * together. YZ_UPDATE redraws the cells against the ranks then held in FightAlienPto.yzInfo.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { PrefabAsset } from "#engine/assets/assets";
import { Label } from "#engine/text/label";
import { bandHolds, bandOf, bandText, showPlaces, showRewardStrip } from "#families/rank_rewards";
import { rowsOf } from "../table_rows";
import { FightAlienPto } from "./fight_alien_pto";
import { TabbedRaidDialog } from "./raid_dialog";
import type { RankAwardRow } from "./tables/raid";

const [CAMPS, PLAYERS] = [0, 1];
const tableOf = (type: number) => (type === CAMPS ? TableConfig.INFO_YZ_CAMP_AWARD : TableConfig.INFO_YZ_PLAYER_AWARD);

/** What some places are paid. */
@component("YizhuAwardItem")
export class YizhuAwardItem extends ListItem {
  @BindView(Label) lblRank!: Label;
  @BindView(List) listItem!: List;

  updateData(key: number, type = CAMPS): void {
    const { rankScope, reward } = TableManager.Instance.getTable(tableOf(type), key)!;
    showPlaces(this.lblRank, this.placesText(rankScope));
    showRewardStrip(this.node, this.listItem, reward);
  }

  /**
   * The camp cell overrides just this wording; lookup and reward strip stay shared.
   */
  protected placesText(scope: RankAwardRow["rankScope"]): string {
    return bandText(bandOf(scope));
  }
}

/** What a camp's place is paid. */
@component("YizhuAwardCampItem")
export class YizhuAwardCampItem extends YizhuAwardItem {
  /**
   * Reads the scope's first number and ignores the rest, so a scope that starts with 2 is worded
   * as place 2 alone.
   */
  protected override placesText([place]: RankAwardRow["rankScope"]): string {
    return `第${Tools.numberToChinese(place)}名`;
  }
}

/** The raid's rewards by rank; the row of the player's present rank is marked. */
@component("YiZhuAwardView")
export class YiZhuAwardView extends TabbedRaidDialog {
  @BindView(List) list!: List;
  @BindView() node0!: Node;
  @BindView() descLabel!: Node;
  campCell!: PrefabAsset;
  playerCell!: PrefabAsset;

  protected readonly titles = ["阵营奖励", "个人奖励"] as const;

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.YZ_UPDATE, () => this.list.refresh(), this);
  }

  /** Others may have overtaken the player since the last fight. */
  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    FightAlienPto.rpc_server_fight_alien_info();
  }

  protected showTab(ofCamps: boolean): void {
    const type = ofCamps ? CAMPS : PLAYERS;
    const rows = rowsOf(TableManager.Instance.getWholeTable(tableOf(type)));
    // Reads yzInfo at the call and not when the tab opens, so a refresh after YZ_UPDATE marks the
    // new rank. A missing rank counts as 0.
    const isOwn = ({ rankScope }: RankAwardRow): boolean =>
      bandHolds(bandOf(rankScope), FightAlienPto.yzInfo?.[ofCamps ? "campRank" : "playerRank"] ?? 0);
    this.node0.active = !ofCamps;
    this.descLabel.active = ofCamps;
    // Emptied before template and renderer are swapped, so that no cell of the former tab is left
    // to be drawn with the other table's rows.
    this.list.count = 0;
    this.list.template = ofCamps ? this.campCell : this.playerCell;
    this.list.onRender = (cell, index) => {
      const item = cell.getComponent(YizhuAwardItem)!;
      item.updateData(rows[index]!.id, type);
      item.selected = isOwn(rows[index]!);
    };
    this.list.count = rows.length;
    // Keeps two rows above the own one in sight: index 6 scrolls to 4. Index 1, or -1 when no band
    // holds the rank, is raised to 0.
    this.list.scrollTo(Math.max(0, rows.findIndex(isOwn) - 2));
  }
}
