/*
 * Lists the reward of each raid floor and marks the one that fits the boss's level. The level is
 * read from the room once, at opening; floorAt turns it into a floor id, and the id's position in
 * the list drives both the mark and the scrolling.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { showRewardStrip } from "#families/rank_rewards";
import { FightAlienPto } from "./fight_alien_pto";
import { RaidDialog } from "./raid_dialog";
import { floorAt, raidFloors } from "./raid_rules";

/** One floor, with the boss's level that opens it. */
@component("YizhuLevelItem")
export class YizhuLevelItem extends ListItem {
  @BindView(Label) lblFloor!: Label;
  @BindView(Label) lblLv!: Label;
  @BindView(List) listItem!: List;

  updateData(floor: number): void {
    const { needLv, reward } = TableManager.Instance.getTable(TableConfig.INFO_YZ_AWARD, floor)!;
    this.lblFloor.text = `第${floor}层`;
    this.lblLv.text = `Lv.${needLv}`;
    showRewardStrip(this.node, this.listItem, reward);
  }
}

/** What each floor pays; the one that the room has reached is marked. */
@component("YizhuLevelView")
export class YizhuLevelView extends RaidDialog {
  @BindView(Label) lblLevel!: Label;
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // Without room data the boss counts as level 1.
    const level = FightAlienPto.roomInfo?.monsterLv ?? 1;
    const floors = raidFloors().map(({ id }) => id);
    // Without a floor for the level, id 0 is looked up; an id that is not listed gives -1, which
    // is raised to the first row.
    const reached = Math.max(0, floors.indexOf(floorAt(level) ?? 0));
    this.lblLevel.text = `当前boss等级：Lv.${level}`;
    this.list.onRender = (cell, index) => {
      const item = cell.getComponent(YizhuLevelItem)!;
      item.updateData(floors[index]!);
      item.selected = index === reached;
    };
    this.list.count = floors.length;
    // Leaves two rows above the marked one in view: position 5 scrolls to 3, position 1 to 0.
    this.list.scrollTo(Math.max(0, reached - 2));
  }
}
