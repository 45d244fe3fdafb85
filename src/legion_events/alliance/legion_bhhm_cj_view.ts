/*
 * Lists the achievements on two tabs, the player's number of builds and the alliance's level of
 * the tent, and claims their rewards. The selected tab decides which table is read from
 * `LegionAllyPto`; its rows come sorted, and each is drawn with the tab's type. A press on a
 * claimable row sends the request for that type, and the news of changed achievements rebuilds the
 * list.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { CommonTabItem } from "#core/menus/common_tab_item";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showBoard } from "#families/rank_board";
import { showRewards } from "#families/rewards";
import { awaitAnswer } from "#net/await_answer";
import { LegionAllyPto } from "../legion_ally_pto";
import { type AllyArchRow, ArchStatus, ArchType } from "./achievements";
import { AllianceDialog } from "./alliance_dialog";

const TABS = [
  { type: ArchType.PERSON, name: "个 人", red: RedDotConfig.LEGION_BHHM_CJ_PLAYER },
  { type: ArchType.ALLY, name: "联 盟", red: RedDotConfig.LEGION_BHHM_CJ_LEGION },
];

/** A number of builds or a level of the tent, with its reward. */
@component("LegionBhhmCjItem")
export class LegionBhhmCjItem extends ListItem {
  @BindView(Label) desc!: Label;
  @BindView(Label) lblLimit!: Label;
  @BindView(List) itemList!: List;
  @BindView(Button) btnGet!: Button;
  @BindView(Label) lblGet!: Label;
  @BindView() getImg!: Node;
  @BindView() cardLit!: Node;
  @BindView() red!: Node;

  /** What a press claims, if anything. */
  private claims?: ArchType;

  /**
   * The row brings only its id and status; the goal, reward and progress are looked up again by
   * type. Cells may be drawn anew with another row, so all that depends on the status is set both
   * ways, including what a press claims.
   */
  updateData({ id, status }: AllyArchRow, type: ArchType): void {
    const { table, progress } = LegionAllyPto.getAchievements(type);
    const { cnt, reward } = table[id]!;
    const claimable = status === ArchStatus.CLAIMABLE;
    this.claims = claimable ? type : undefined;
    this.desc.text = type === ArchType.PERSON ? `建设${cnt}次` : `大帐等级达到${cnt}级`;
    // Progress is capped at the goal: 25 builds show as 10/10 in the row for 10 and as 20/20 in
    // the row for 20.
    this.lblLimit.text = `${Math.min(progress, cnt)}/${cnt}`;
    this.lblLimit.color = progress >= cnt ? "#5a2d12" : "#b3261a";
    showRewards(this.itemList, reward);
    this.getImg.active = status === ArchStatus.CLAIMED;
    this.btnGet.node.active = this.lblLimit.node.active = !this.getImg.active;
    this.btnGet.gray = !claimable;
    this.lblGet.text = claimable ? "领 取" : "未完成";
    this.red.active = this.cardLit.active = claimable;
  }

  /**
   * A row that is unmet or already claimed has nothing in `claims`, so a press only makes the
   * sound. The request carries 0 whichever row was pressed, not the row's id.
   */
  override onClickHandler(): void {
    playClick();
    if (this.claims === ArchType.PERSON) {
      awaitAnswer(this.btnGet, "rpc_client_legion_ally_person_arch");
      LegionAllyPto.rpc_server_legion_ally_person_arch(0);
    } else if (this.claims === ArchType.ALLY) {
      awaitAnswer(this.btnGet, "rpc_client_legion_ally_ally_arch");
      LegionAllyPto.rpc_server_legion_ally_ally_arch(0);
    }
  }
}

/** The achievements of the player and of the alliance. */
@component("LegionBhhmCjView")
export class LegionBhhmCjView extends AllianceDialog {
  @BindView(List) tapList!: List;

  protected readonly news = EventConfig.BHHM_CJ_UPDATE;

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    this.tapList.onRender = (cell, index) => cell.getComponent(CommonTabItem)!.updateData(TABS[index]!.name, true, TABS[index]!.red);
    this.tapList.onSelect = () => {
      playClick();
      this.rebuild();
    };
    this.tapList.count = TABS.length;
    // A tab must be selected before the base class's `initView`, because that calls `rebuild`,
    // which reads the selected index.
    this.tapList.selectSilently(0);
    super.initView(viewInfo, params);
  }

  protected rebuild(): void {
    const { type } = TABS[this.tapList.selectedIndex]!;
    showBoard(LegionAllyPto.getAchievements(type).rows, {
      list: this.list,
      render: (cell, row) => cell.getComponent(LegionBhhmCjItem)!.updateData(row, type),
    });
  }
}
