import type { MissionObj } from "../mission_obj";
import { roomMissions } from "../room_missions";
import type { TemplateBase, TrackerClass } from "./template_base";

/** The tracker classes by the names that the mission table uses. */
export class Trackers {
  /** Unknown names that have been logged. */
  private static readonly missed = new Set<string>();

  static classOf(name: string): TrackerClass | undefined {
    return Object.hasOwn(roomMissions.trackers, name) ? roomMissions.trackers[name] : undefined;
  }

  /** Without such a class the mission moves only with the server's records. */
  static create(name: string, mission: MissionObj): TemplateBase | undefined {
    const Tracker = Trackers.classOf(name);
    if (Tracker) return new Tracker(mission);
    if (!Trackers.missed.has(name)) console.error(`The mission "${mission.id}" names the tracker "${name}", which does not exist`);
    Trackers.missed.add(name);
    return undefined;
  }
}
