import { Component, component } from "#engine/scene/component";
import { RichText } from "#engine/text/rich_text";
import { ViewConfig } from "../catalogues/view_config";
import { ViewManager } from "../views/view_manager";
import type { Touch } from "#engine/input/touch";

/** Opens the agreements that rich texts link to; it lies on dialogs whose texts may have such links. */
@component("UrlClickHandler")
export class UrlClickHandler extends Component {
  override onLoad(): void {
    for (const text of this.node.getComponentsInChildren(RichText)) {
      text.handlers.privateClick = (touch, param) => this.privateClick(touch, param);
      text.handlers.protocolClick = (touch, param) => this.protocolClick(touch, param);
    }
  }

  privateClick(_touch: Touch, type: string): void {
    console.log(`privateClick open: ${type}`);
    void ViewManager.Instance.showView(ViewConfig.PRIVATE_DETAIL_VIEW, { title: "隐私政策", type });
  }

  protocolClick(_touch: Touch, type: string): void {
    console.log(`protocolClick open: ${type}`);
    void ViewManager.Instance.showView(ViewConfig.PRIVATE_DETAIL_VIEW, { title: "用户协议", type });
  }
}
