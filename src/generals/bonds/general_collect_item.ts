/*
 * Draws one bond as a card: title, members, bonus and, below the top level, what the next level
 * needs with the button for it. The card keeps the record it was given so that its buttons know
 * which bond they act on. Raising only sends a request; the new level appears when CollectView
 * draws again after the answer.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { awaitStep } from "#net/await_answer";
import { CollectType } from "../general_const";
import { BondPto } from "./bond_pto";
import { asCondition, asCount, asName, conditionOf, progressOf, showBonus } from "./bond_texts";
import { CollectItem } from "./collect_item";
import type { BondRecord } from "./schema";

/** A bond with its members, its bonus and what the next level needs. */
@component("GeneralCollectItem")
export class GeneralCollectItem extends ListItem {
  @BindView(RichText) titleName!: RichText;
  @BindView(Label) attrLabel!: Label;
  @BindView(RichText) lockLabel!: RichText;
  @BindView(List) itemList!: List;
  @BindView(Button) btnLock!: Button;
  @BindView(Label) labelbBtn!: Label;
  @BindView(Button) btnInfo!: Button;

  private bond!: BondRecord;

  updateData(bond: BondRecord): void {
    this.bond = bond;
    const { lv } = bond;
    const row = BondPto.getTable(bond.bondId)!;
    // The row belongs to the shared table, so its members are sorted into a copy. The highest come
    // first and the missing ones last.
    const members = row.members.toSorted((a, b) => BondPto.getItemLv(row.sys, b) - BondPto.getItemLv(row.sys, a));
    this.itemList.onRender = (cell, i) => cell.getComponent(CollectItem)!.updateData(row.sys, members[i]!);
    this.itemList.count = members.length;

    // Bonds of horses are shown without a level and without the list of levels.
    const hasLevels = row.sys !== CollectType.Horse;
    this.btnInfo.node.active = hasLevels;
    this.titleName.text = lv ? asName(`${row.desc} ${hasLevels ? `${lv}级` : ""}`) : asName(row.desc) + asCount(progressOf(row, 1));
    // A bond that is not active yet shows the bonus of its first level, in the colour for not
    // reached.
    showBonus(this.attrLabel, row, lv || 1, lv > 0);
    this.btnLock.node.active = lv < row.maxLv;
    // Cleared before the early return, or a card at its top level would keep the condition it
    // showed before.
    this.lockLabel.text = "";
    if (lv >= row.maxLv) return;

    const condition = conditionOf(row, lv + 1);
    // At level 3 this names level 4 and counts the members that have reached it. At 0 the count
    // already stands in the title.
    this.lockLabel.text = lv ? asCondition(`${condition}可升级`) + asCount(` ${progressOf(row, lv + 1)}`) : asName(condition);
    this.labelbBtn.text = lv ? "升 级" : "激 活";
    // The button stays visible while members fall short, but grey and without effect.
    this.btnLock.interactable = BondPto.isReady(bond);
    this.btnLock.gray = !BondPto.isReady(bond);
    EventManager.Instance.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, this.btnLock.node);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnInfo) void ViewManager.Instance.showView(ViewConfig.COLLECT_ATTR, this.bond);
    else {
      // The button starts waiting before the request goes out, so a second tap meanwhile sends
      // nothing more.
      awaitStep(button, "rpc_client_bond_upgrade");
      BondPto.rpc_server_bond_upgrade(this.bond.bondId);
    }
  }
}
