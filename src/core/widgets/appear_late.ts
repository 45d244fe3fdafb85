import { Component, component } from "#engine/scene/component";

/** Most answers and files are there sooner. */
const PATIENCE = 0.25;

/** For what only a long wait is to show: seen for a few frames, it would flash. */
@component("AppearLate")
export class AppearLate extends Component {
  override onEnable(): void {
    this.node.opacity = 0;
    this.scheduleOnce(this.appear, PATIENCE);
  }

  override onDisable(): void {
    this.unschedule(this.appear);
  }

  private readonly appear = (): void => {
    this.node.opacity = 255;
  };
}
