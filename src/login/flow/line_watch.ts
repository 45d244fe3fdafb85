import { GlobalSchedule } from "#core/time/global_schedule";

/** Notices a line that has fallen silent: whoever asks the server something says so, and so does its answer. */
export class LineWatch {
  private waiting = false;

  constructor(
    /** Seconds after which an unanswered request means that the line is dead. */
    private readonly patience: number,
    private readonly onSilent: () => void,
  ) {}

  /** Counts from the first request that nobody has answered. */
  expect(): void {
    if (this.waiting) return;
    this.waiting = true;
    GlobalSchedule.Instance.scheduleOnce(this.end, this.patience);
  }

  /** An answer has come, or none is awaited any more. */
  heard(): void {
    if (!this.waiting) return;
    this.waiting = false;
    GlobalSchedule.Instance.unschedule(this.end);
  }

  private readonly end = (): void => {
    this.waiting = false;
    this.onSilent();
  };
}
