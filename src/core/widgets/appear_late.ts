import { Component, component } from "#engine/scene/component";

/** For what only a long wait is to show: seen for a few frames, it would flash. */
@component("AppearLate")
export class AppearLate extends Component {
  /** Seconds; most answers are there sooner. */
  after = 0.25;

  override onEnable(): void {
    this.node.opacity = 0;
    this.scheduleOnce(this.appear, this.after);
  }

  override onDisable(): void {
    this.unschedule(this.appear);
  }

  private readonly appear = (): void => {
    this.node.opacity = 255;
  };
}
