import { EventManager } from "#core/events/event_manager";
import { MISSION_PROGRESS_TYPE } from "../mission_const";
import type { MissionObj } from "../mission_obj";

export type TrackerClass = new (hooker: MissionObj) => TemplateBase;

/** Keeps the progress of a mission moving between two records of the server, by one event. */
export abstract class TemplateBase {
  protected eventType?: string;
  /** The progress is a value that is read at once, and no count that goes on from the server's. */
  protected accumulateMission = true;
  protected progressType = MISSION_PROGRESS_TYPE.GREATER_THEN;

  constructor(protected readonly hooker: MissionObj) {
    this.initEventTypeAndType();
    this.registerEvent();
    hooker.progressType = this.progressType;
    if (this.accumulateMission) this.initProgress();
  }

  protected abstract initEventTypeAndType(): void;

  protected initProgress(): void {}

  /** Gets the event's first argument. */
  protected eventHandler(_arg?: unknown): void {
    this.hookerAdd();
  }

  registerEvent(): void {
    if (this.eventType) EventManager.Instance.on(this.eventType, this.eventHandler, this);
  }

  unRegisterEvent(): void {
    if (this.eventType) EventManager.Instance.off(this.eventType, this.eventHandler, this);
  }

  protected hookerAdd(amount = 1): void {
    this.hooker.addProgress(amount);
  }

  protected hookerUpdate(value?: number): void {
    this.hooker.updatePrpgress(typeof value === "number" && !Number.isNaN(value) ? value : 0);
  }
}
