/*
 * Shows the mine log and marks it as read on opening. The entries kept from an earlier answer are
 * drawn at once, and again when the requested log arrives as MINE_LOG_UPDATE.
 */
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { UserCmdPto } from "#login/game/user_cmd_pto";
import { MineDialog } from "../mine_dialog";
import { MinePto } from "../mine_pto";
import { MineRecordItem } from "./mine_record_item";

/** The log of the mines, the newest first. */
@component("MineRecordView")
export class MineRecordView extends MineDialog {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MINE_LOG_UPDATE, this.updateList, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // Has to come before the flag is cleared below, or the server would not be told of the click.
    if (MinePto.logRedFlag) UserCmdPto.rpc_server_common_tips_click(CommonTipsConfig.MINE_LOG);
    MinePto.rpc_server_mine_log(1);
    MinePto.logRedFlag = false;
    this.updateList();
  }

  private updateList(): void {
    // Sorts MinePto's own array in place, so times 10, 30, 20 stay stored as 30, 20, 10. Before
    // the first answer the list is empty and the hint shows.
    const entries = MinePto.getLogList()?.infos.sort((a, b) => b.time - a.time) ?? [];
    this.nodeEmpty.active = !entries.length;
    this.list.onRender = (cell, index) => cell.getComponent(MineRecordItem)!.updateData(entries[index]!);
    this.list.count = entries.length;
  }
}
