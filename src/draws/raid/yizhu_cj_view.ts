/*
 * Shows the raid's damage goals and lets the player fetch the reward of those reached. The view
 * hands each listed entry to a cell, which joins it with its table row and with the damage total
 * in FightAlienPto. A claim goes out as a request, and the list is redrawn when YZ_CJ_UPDATE
 * comes.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { awaitAnswer } from "#net/await_answer";
import { FightAlienPto } from "./fight_alien_pto";
import { RaidDialog } from "./raid_dialog";
import type { YzAchieve } from "./schema";

/** One achievement: so much damage in this raid. */
@component("YizhuCjItem")
export class YizhuCjItem extends ListItem {
  @BindView(Label) lblProgress!: Label;
  @BindView(List) listItem!: List;
  @BindView(Button) btnGet!: Button;
  @BindView() imgGet!: Node;
  @BindView() lblNot!: Node;
  @BindView() lblCan!: Node;

  /**
   * Key of the entry now shown; the click handler claims by it, so updateData must have run first.
   */
  private idx = 0;

  updateData({ idx, isReward }: YzAchieve): void {
    this.idx = idx;
    const { needDamage, reward } = TableManager.Instance.getTable(TableConfig.INFO_YZ_CJ, idx)!;
    const need = Tools.getInt64(needDamage);
    const reached = FightAlienPto.isReached(idx);
    // Progress is capped at the goal: 500 damage against a goal of 300 reads as 300 of 300.
    this.lblProgress.text = `(${Tools.getNumberSimplify(Math.min(FightAlienPto.damage, need))}/${Tools.getNumberSimplify(need)})`;
    this.lblProgress.color = reached ? "#90FF5F" : "#EE623D";
    showRewards(this.listItem, reward);
    // A claimed entry swaps the button for imgGet. Otherwise the button stays, with lblCan once
    // the goal is reached and gray with lblNot before that.
    this.imgGet.active = isReward === 1;
    this.btnGet.node.active = isReward !== 1;
    this.btnGet.gray = this.lblNot.active = !reached;
    this.lblCan.active = reached;
  }

  override onClickHandler(): void {
    // The goal is tested here too and not left to the gray button; a click on an unreached one
    // just gives the sound.
    if (FightAlienPto.isReached(this.idx)) {
      awaitAnswer(this.btnGet, "rpc_client_fight_alien_achieve_reward");
      FightAlienPto.rpc_server_fight_alien_achieve_reward(this.idx);
    }
    playClick();
  }
}

/** The raid's achievements. */
@component("YizhuCjView")
export class YizhuCjView extends RaidDialog {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.YZ_CJ_UPDATE, this.fill, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.fill();
    this.list.scrollTo(FightAlienPto.achieveInfo.findIndex(({ isReward }) => isReward !== 1));
  }

  private fill(): void {
    // Entries without a table row are dropped, since updateData takes the row for granted.
    const entries = FightAlienPto.achieveInfo.filter(({ idx }) => TableManager.Instance.getTable(TableConfig.INFO_YZ_CJ, idx));
    // Replaced on each fill, because the renderer closes over the entries of that call.
    this.list.onRender = (cell, index) => cell.getComponent(YizhuCjItem)!.updateData(entries[index]!);
    this.list.count = entries.length;
    this.nodeEmpty.active = !entries.length;
  }
}
