import { playClick } from "#core/audio/click_sound";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { tapGuard } from "#engine/input/tap_guard";
import { TouchEvent } from "#engine/input/touch";
import { List } from "#engine/lists/list";
import { app } from "#engine/scene/app";
import { component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import { escapeRichText } from "#engine/text/rich_text_markup";
import { coverUntilPassed } from "#net/await_answer";
import { openCard } from "../legion_looks";
import { LegionPto } from "../legion_pto";
import { Legion_Op } from "../positions";
import { LegionOpItem } from "./legion_op_item";
import type { LegionOpEntry } from "./member_rules";

/** Above and below the buttons. */
const MARGIN = 14;

/** What is asked before an operation is sent, by the member's name. */
const questions: Partial<Record<Legion_Op, (name: string) => string>> = {
  [Legion_Op.Leave]: () =>
    LegionPto.hasRedPacket() ? "您还有未开启的军团红包，退出军团后红包将会清除，是否确定退出军团？" : "是否退出军团？",
  [Legion_Op.KickOut]: (name) => `是否要将【${name}】踢出军团`,
  [Legion_Op.Promotion]: (name) => `是否任命【${name}】为副团长`,
  [Legion_Op.Transfer]: (name) => `是否将军团长转让给【${name}】`,
};

/** The menu beside a member's row; a choice or a touch outside hides it. */
@component("LegionOpView")
export class LegionOpView extends BaseComponent {
  @BindView() bgSp!: Node;
  @BindView(List) listOp!: List;
  @BindView() nodeContent!: Node;
  @BindView() nodeBg!: Node;

  private entries: LegionOpEntry[] = [];
  private member = { uid: 0, name: "" };

  override onLoad(): void {
    this.listOp.onRender = (cell, index) => cell.getComponent(LegionOpItem)!.updateData(this.entries[index]!);
    this.nodeBg.on(TouchEvent.END, this.onTouchEnd, this);
    EventManager.Instance.on(EventConfig.LEGION_OPERATE_SELECT, this.onSelectItem, this);
  }

  override onDestroy(): void {
    EventManager.Instance.removeAll(this);
  }

  /** `point` is where the row's arrow lies in the world. */
  updateInfo(entries: LegionOpEntry[], uid: number, point: Vec2, name: string): void {
    const { cellHeight, gapY, node: list } = this.listOp;
    const rows = Math.max(0, entries.length * (cellHeight + gapY) - gapY);
    const height = rows + 2 * MARGIN;
    const edge = app.visibleHeight / 2;
    tapGuard.screenChanged();
    this.entries = entries;
    this.member = { uid, name };
    list.height = rows + 1;
    list.y = -(height + 5) / 2;
    this.nodeContent.height = this.bgSp.height = height + 5;
    this.nodeContent.y = Math.min(edge, Math.max(height - edge, this.node.toLocal(point).y + height / 2));
    this.listOp.count = entries.length;
  }

  onSelectItem(index: number): void {
    const { id, pos = 0 } = this.entries[index]!;
    const { uid, name } = this.member;
    const question = questions[id]?.(escapeRichText(name));
    const send = (): void => LegionPto.rpc_server_legion_operate(id, id === Legion_Op.Leave ? 0 : uid, pos);
    this.onTouchEnd();
    if (id === Legion_Op.Visit) return openCard(uid);
    playClick();
    if (question) return SureTipView.openSureTip({ text: question, sureFun: send });
    send();
    coverUntilPassed();
  }

  onTouchEnd(): void {
    this.node.active = false;
    tapGuard.screenChanged();
    EventManager.Instance.emit(EventConfig.LEGION_OPVIEW_HIDE);
  }
}
