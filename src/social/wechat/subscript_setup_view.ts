/*
 * Fills the list of reminder switches, one cell for each group. The table's rows are gathered by
 * `type`, and the current subscriptions are copied into a set when the view opens. All cells read
 * and change that one set, so a group scrolled away and back keeps its switches.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { WechatGamePto } from "#sdk/wechat_game_pto";
import { type ReminderGroup, SubscriptSetupGroup } from "./subscript_setup_group";

function reminderGroups(): ReminderGroup[] {
  const groups = new Map<number, ReminderGroup>();
  for (const [key, { type, title }] of Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_WECHAT_MSG_SUBSCRIPT) ?? {})) {
    // The first row of a type gives the group its title; the titles of later rows are not used.
    if (!groups.has(type)) groups.set(type, { type, title, keys: [] });
    groups.get(type)!.keys.push(key);
  }
  return [...groups.values()].sort((a, b) => a.type - b.type);
}

/** The reminders that the platform may send, each with a switch. */
@component("SubscriptSetupView")
export class SubscriptSetupView extends FramedView {
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const groups = reminderGroups();
    // The switches change this copy at once, without waiting for the platform's answer.
    const subscribed = new Set(WechatGamePto.getWxSubscriptsStatus());
    this.list.onRender = (cell, index) => cell.getComponent(SubscriptSetupGroup)!.updateData(groups[index]!, subscribed);
    this.list.count = groups.length;
  }
}
