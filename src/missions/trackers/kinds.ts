import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventManager } from "#core/events/event_manager";
import type { MISSION_PROGRESS_TYPE } from "../mission_const";
import type { MissionObj } from "../mission_obj";
import { collected } from "../mission_rules";
import { TemplateBase, type TrackerClass } from "./template_base";

/** What an event adds, by its first argument; nothing when it does not concern the mission. */
type Measure<Arg> = (arg: Arg, mission: MissionObj) => number | undefined;

/** A tracker that counts on from the server's progress. */
export const counts = <Arg>(event: string, measure: Measure<Arg> = () => 1): TrackerClass =>
  class extends TemplateBase {
    protected initEventTypeAndType(): void {
      this.eventType = event;
      this.accumulateMission = false;
    }
    protected override eventHandler(arg: Arg): void {
      const amount = measure(arg, this.hooker);
      if (amount !== undefined) this.hookerAdd(amount);
    }
  };

/** As many as the event says. */
export const carried = (amount?: number): number => amount ?? 1;
/** One, if the event is about the mission's key. */
export const ofKey: Measure<number> = (value, mission) => (value === mission.getKey() ? 1 : undefined);
/** The items that the mission collects. */
export const ofItems: Measure<RewardEntry[]> = (items, mission) =>
  collected(mission.getConfig(), items, (id) => TableManager.Instance.getTable(TableConfig.INFO_ITEMS, id)?.category) || undefined;

/** The value that a mission follows; nothing leaves its progress as it is. */
type Reader = (mission: MissionObj) => number | undefined;

interface Options {
  direction?: MISSION_PROGRESS_TYPE;
  /** Of events that carry a `type`, only this one is heard. */
  kind?: number;
  /** Another event after which the value may be new. */
  also?: string;
}

/** A tracker that reads a value at once, and again at each event. */
export const follows = (event: string, read: Reader, { direction, kind, also }: Options = {}): TrackerClass =>
  class extends TemplateBase {
    protected initEventTypeAndType(): void {
      this.eventType = event;
      if (direction) this.progressType = direction;
    }
    override registerEvent(): void {
      super.registerEvent();
      if (also) EventManager.Instance.on(also, this.eventHandler, this);
    }
    override unRegisterEvent(): void {
      super.unRegisterEvent();
      if (also) EventManager.Instance.off(also, this.eventHandler, this);
    }
    protected override initProgress(): void {
      this.eventHandler({ tid: 0, type: kind });
    }
    protected override eventHandler(arg?: { tid: number; type?: number }): void {
      if (kind !== undefined && arg?.type !== kind) return;
      const value = read(this.hooker);
      if (value !== undefined) this.hookerUpdate(value);
    }
  };

/** Hears nothing: its missions move with the server's records. */
export class Idle extends TemplateBase {
  protected initEventTypeAndType(): void {}
}
