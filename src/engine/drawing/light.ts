import { Component, component } from "../scene/component";

/** Lets all that its node and the nodes below draw shine: their colours are added to what lies behind them. */
@component("Light")
export class Light extends Component {
  override onEnable(): void {
    this.node.view.blendMode = "add";
  }
  override onDisable(): void {
    if (this.node.isValid) this.node.view.blendMode = "inherit";
  }
}
