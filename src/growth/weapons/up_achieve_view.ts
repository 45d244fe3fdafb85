/*
 * Shows the refine step of each class, the list of achievements and the sum of what the activated
 * ones give. `initView` writes the steps and calls `draw`, which fills the list and the sum and
 * runs again on `MAGICAL_CJ_UPDATE`. A tap on a cell just sends the request; the cell changes when
 * that event brings the next draw.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { attributeName, percent, skillText } from "../attribute_texts";
import { GrowthDialog } from "../growth_dialog";
import { MagicalPto } from "./magical_pto";
import { showRows, summed } from "./attribute_rows";

const achievements = () => TableManager.Instance.getWholeTable(TableConfig.INFO_SB_ACH) ?? {};

/** A bonus for having refined all classes to a step. */
@component("AchieveItem")
export class AchieveItem extends ListItem {
  @BindView(Label) lblStep!: Label;
  @BindView(Label) lblAttr!: Label;
  @BindView() activated!: Node;
  @BindView(Button) btnAct!: Button;

  private achievement = 0;

  updateData(id: number): void {
    // The view takes its ids from the keys of this same table, so the row exists.
    const { step, props } = achievements()[id]!;
    this.achievement = id;
    this.lblStep.text = `${step}阶`;
    this.lblAttr.text = Object.entries(props)
      .map(([attribute, value]) => `${attributeName(attribute)}+${percent(value)}`)
      .join("  ");
    this.activated.active = MagicalPto.achIds.includes(id);
    // `achLv` is the step that the slowest class has reached. With steps 5, 3, 2 and 4 it is 2, so
    // the achievement for step 2 can be activated and the one for step 4 cannot.
    this.btnAct.node.active = !this.activated.active && MagicalPto.achLv >= step;
  }

  override onClickHandler(button: Button): void {
    playClick();
    MagicalPto.rpc_server_magical_refine_achievement_act(this.achievement);
    awaitAnswer(button, "rpc_client_magical_refine_achievement_act");
  }
}

/** The refine achievements, and what the activated ones add up to. */
@component("UpAchieveView")
export class UpAchieveView extends GrowthDialog {
  @BindView() steps!: Node;
  @BindView() bonusRows!: Node;
  @BindView() noBonus!: Node;
  @BindView(List) list!: List;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MAGICAL_CJ_UPDATE, this.draw, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // Children stand in the order of the fight types, child 0 for type 1. Each needs a "step" node
    // with a label; a class without a known step reads as 0.
    for (const [i, cell] of this.steps.children.entries()) cell.find("step")!.getComponent(Label)!.text = `${MagicalPto.rfSteps[i] ?? 0}阶`;
    this.draw();
  }

  private draw(): void {
    const ids = Object.keys(achievements()).map(Number);
    // Set anew at each draw, so that cell `i` reads the ids gathered by this draw.
    this.list.onRender = (cell, i) => cell.getComponent(AchieveItem)!.updateData(ids[i]!);
    this.list.count = ids.length;
    // Achievements share attributes, so their pairs are put into one flat list before they are
    // added up: achievements 1 and 2 each bring 100 of WJSX1001. An activated id without a row
    // adds nothing.
    const bonus = summed(MagicalPto.achIds.flatMap((id) => Object.entries(achievements()[id]?.props ?? {})));
    showRows(this.bonusRows, bonus.map(skillText));
    this.noBonus.active = !bonus.length;
  }
}
