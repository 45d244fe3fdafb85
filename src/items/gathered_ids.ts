import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule } from "#core/time/global_schedule";

/** Seconds of changes that one event carries. */
const GATHERING = 0.1;

/** Item ids that are announced together: items change in bursts, and each event makes many listeners compute anew. */
export class GatheredIds {
  private ids: number[] = [];
  private pending = false;

  constructor(private readonly event: string) {}

  add(id: number): void {
    this.ids.push(id);
  }

  /** Has the event sent in a moment, with all that is added until then. */
  announce(): void {
    if (this.pending || !this.ids.length) return;
    this.pending = true;
    GlobalSchedule.Instance.scheduleOnce(this.flush, GATHERING);
  }

  private readonly flush = (): void => {
    const { ids } = this;
    this.ids = [];
    this.pending = false;
    EventManager.Instance.emit(this.event, ids);
  };
}
