import type { Mission_Type } from "./mission_const";
import type { TrackerClass } from "./trackers/template_base";

/** What the missions must know of the rooms they count for, which they don't import. */
interface RoomMissions {
  /** Keep missions moving, by the names that the mission table uses. */
  trackers: Record<string, TrackerClass>;
  /** Whether missions of a type run now, else they light no dot. Those that nobody speaks for always do. */
  running: { [type in Mission_Type]?: () => boolean };
  /** Red dots of the room's own that hang on missions of a type. */
  dots: { [type in Mission_Type]?: () => void };
}

export const roomMissions: Readonly<RoomMissions> = { trackers: {}, running: {}, dots: {} };

/** A room hands in what its missions need below its own protocol class. */
export function provideMissions({ trackers, running, dots }: Partial<RoomMissions>): void {
  Object.assign(roomMissions.trackers, trackers);
  Object.assign(roomMissions.running, running);
  Object.assign(roomMissions.dots, dots);
}
