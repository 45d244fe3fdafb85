import { Component, component } from "#engine/scene/component";
import { clock } from "#engine/time/time";
import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import { ServerClock } from "../time/server_clock";

/** For what only a long wait is to show: seen for a few frames, it would flash. */
@component("AppearLate")
export class AppearLate extends Component {
  /** Seconds; most answers are there sooner. */
  after = 0.25;

  override onEnable(): void {
    this.node.opacity = 0;
    this.scheduleOnce(this.due, this.after);
  }

  override onDisable(): void {
    this.unscheduleAll();
  }

  protected readonly due = (): void => this.appear();

  protected appear(): void {
    this.node.opacity = 255;
  }
}

/** For what says that there is nothing: on a slow line nobody knows that before the server has answered what it was asked. */
@component("AppearAnswered")
export class AppearAnswered extends AppearLate {
  private askedAt = 0;

  override onEnable(): void {
    super.onEnable();
    this.askedAt = 0;
  }

  protected override appear(): void {
    if (!this.askedAt) {
      this.askedAt = clock.elapsed();
      EventManager.Instance.emit(EventConfig.ANSWER_OVERDUE);
    }
    // Before the game is entered there is nobody to answer.
    if (ServerClock.serverTime && ServerClock.answeredBeat < this.askedAt) this.scheduleOnce(this.due, 0.05);
    else super.appear();
  }
}
