import { BaseView } from "../core/base_view";
import { BindView } from "../core/bind_view";
import { Button } from "../engine/button";
import { component } from "../engine/component";
import { Graphics } from "../engine/graphics";
import type { Node } from "../engine/node";
import { TouchEvent } from "../engine/touch";
import { qrCode } from "./qr_code";

/** Shows a payment's address as a QR code; opened with the address, closed when the purchase has been delivered. */
@component("QRCodePayView")
export class QRCodePayView extends BaseView {
  @BindView(Graphics) imgCode!: Graphics;
  @BindView() cover!: Node;
  @BindView(Button) btnClose!: Button;

  override start(): void {
    this.cover.on(TouchEvent.START, () => this.closeView(), this);
    const code = qrCode(String(this.viewParams));
    const { width, height } = this.imgCode.node;
    const module = width / code.length;
    for (const [row, modules] of code.entries()) {
      const top = height / 2 - row * module;
      // Neighbours in a row are one bar, so that no seams show between them.
      for (const bar of modules.map((dark) => (dark ? "1" : " ")).join("").matchAll(/1+/g)) {
        this.imgCode.rect(bar.index * module - width / 2, top - module, bar[0].length * module, module);
      }
    }
    this.imgCode.fill("#000000");
  }

  override onClickHandler(button: Button): void {
    if (button === this.btnClose) this.closeView();
  }
}
