import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { tapGuard } from "#engine/input/tap_guard";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { LegionPto } from "../legion_pto";
import { Legion_Op } from "../positions";
import { LegionApplyItem } from "./legion_apply_item";

/** Those who ask to join the player's legion, the newest first. */
@component("LegionApplyView")
export class LegionApplyView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  /** When the newest of those shown has applied; 0 when there is none. */
  private newest = 0;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_REQUEST_LIST_UPDATE, this.onList, this);
    EventManager.Instance.on(EventConfig.LEGION_OPERATE_SUCCESS, this.onOperated, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.bg.setCloseCallBack(this.closeView, this);
    LegionPto.rpc_server_legion_request_list();
    this.draw();
  }

  /** A further application moves all rows: who is about to answer another must not answer this one. */
  private onList(): void {
    const { newest } = this;
    this.draw();
    if (newest && this.newest > newest) tapGuard.changesByItself();
  }

  /** Whoever has been answered stays until the next list has come, and is not to be answered twice. */
  private onOperated(op: Legion_Op): void {
    if (op === Legion_Op.Agree || op === Legion_Op.Reject) this.draw(false);
  }

  private draw(canAnswer = true): void {
    const applicants = LegionPto.requesList?.sort((a, b) => b.ts - a.ts);
    if (!applicants) return;
    this.newest = applicants[0]?.ts ?? 0;
    tapGuard.targetChanged();
    this.nodeEmpty.active = !applicants.length;
    this.list.node.active = applicants.length > 0;
    this.list.onRender = (cell, index) => cell.getComponent(LegionApplyItem)!.updateData(applicants[index]!, canAnswer);
    this.list.count = applicants.length;
  }
}
