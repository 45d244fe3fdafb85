import { EventManager } from "../core/event_manager";
import { GlobalSchedule } from "../core/global_schedule";

/** Seconds of changes that one event carries. */
const GATHERING = 0.1;

/** Item ids that are announced together: items change in bursts, and each event makes many listeners compute anew. */
export class GatheredIds {
  private ids: number[] = [];

  constructor(private readonly event: string) {}

  add(id: number): void {
    if (this.ids.push(id) === 1) GlobalSchedule.Instance.scheduleOnce(this.flush, GATHERING);
  }

  private readonly flush = (): void => {
    const { ids } = this;
    this.ids = [];
    EventManager.Instance.emit(this.event, ids);
  };
}
