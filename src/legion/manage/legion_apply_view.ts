import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { input } from "#engine/input/input";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { LegionPto } from "../legion_pto";
import { Legion_Op } from "../positions";
import type { LegionApplyEntry } from "../schema";
import { LegionApplyItem } from "./legion_apply_item";

/** Those who ask to join the player's legion, the newest first. */
@component("LegionApplyView")
export class LegionApplyView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  /** The uids by row, once the server's list has come: a further application moves no row from under the finger. */
  private rows: number[] = [];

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

  private onList(): void {
    this.draw();
    this.rows = (LegionPto.requesList ?? []).map(({ uid }) => uid);
  }

  private onOperated(op: Legion_Op): void {
    if (op === Legion_Op.Agree || op === Legion_Op.Reject) this.draw();
  }

  private draw(): void {
    const rowOf = ({ uid }: LegionApplyEntry): number => (this.rows.includes(uid) ? this.rows.indexOf(uid) : this.rows.length);
    const applicants = LegionPto.requesList?.sort((a, b) => rowOf(a) - rowOf(b) || b.ts - a.ts);
    if (!applicants) return;
    input.targetChanged();
    this.nodeEmpty.active = !applicants.length;
    this.list.node.active = applicants.length > 0;
    this.list.onRender = (cell, index) => cell.getComponent(LegionApplyItem)!.updateData(applicants[index]!);
    this.list.count = applicants.length;
  }
}
