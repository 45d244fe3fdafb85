import { encode } from "uqr";
import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Graphics } from "#engine/drawing/graphics";
import type { Node } from "#engine/scene/node";
import { TouchEvent } from "#engine/input/touch";

/** Light modules around a code, without which a camera may not find it. */
const QUIET_ZONE = 4;

/** Shows a payment's address as a QR code; opened with the address, closed when the purchase has been delivered. */
@component("QRCodePayView")
export class QRCodePayView extends BaseView {
  @BindView(Graphics) imgCode!: Graphics;
  @BindView() cover!: Node;
  @BindView(Button) btnClose!: Button;

  override start(): void {
    this.cover.on(TouchEvent.START, () => this.closeView(), this);
  }

  /** Opened again while it is shown, it must not keep the earlier payment's code. */
  override initView(viewInfo: ViewEntry, address: string): void {
    super.initView(viewInfo, address);
    // This level survives damage to a quarter of the code.
    const code = encode(address, { ecc: "Q", border: 0 }).data;
    const module = Math.floor(this.imgCode.node.width / (code.length + 2 * QUIET_ZONE));
    const half = Math.floor((module * code.length) / 2);
    this.imgCode.clear();
    for (const [row, modules] of code.entries()) {
      const top = half - row * module;
      // Neighbours in a row are one bar, so that no seams show between them.
      for (const bar of modules
        .map((dark) => (dark ? "1" : " "))
        .join("")
        .matchAll(/1+/g)) {
        this.imgCode.rect(bar.index * module - half, top - module, bar[0].length * module, module);
      }
    }
    this.imgCode.fill("#000000");
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClose) this.closeView();
  }
}
