import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { ClickEventHandler } from "../click_event_handler";
import { ChatType } from "./chat_const";
import type { LinkArgs } from "./chat_text";

/** A bubble as large as its text. */
@component("ChatTextItem")
export class ChatTextItem extends BaseComponent {
  @BindView(RichText) descLabel!: RichText;
  @BindView() bgSelf!: Node;
  @BindView() bgOther!: Node;

  /** What the bubble is wider and higher than its text. */
  private readonly _startW = 48;
  private readonly _otherH = 19;

  get nodeH(): number {
    return this.descLabel.node.height + this._otherH;
  }

  updateData(text: string, isSelf: boolean, channel: string, args?: LinkArgs): void {
    const label = this.descLabel;
    label.maxWidth = channel === ChatType.PLAYER ? 300 : 460;
    label.text = `<color=#000000>${text}</color>`;
    label.getComponent(ClickEventHandler)!.updateArgs(args);
    const wraps = label.lineCount > 1;
    label.align = wraps ? "left" : "center";
    label.node.x = isSelf ? -4 : 4;
    const width = this._startW + (wraps ? label.maxWidth : label.textWidth);
    for (const node of [this.node, this.bgSelf, this.bgOther]) node.setSize(width, this.nodeH);
    this.bgSelf.active = isSelf;
    this.bgOther.active = !isSelf;
  }
}
