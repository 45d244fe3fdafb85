import { MissionPto } from "../mission_pto";
import { TemplateBase, type TrackerClass } from "./template_base";

/** A tracker that counts what the server can't see, and tells it. */
export const reports = (event: string): TrackerClass =>
  class extends TemplateBase {
    protected initEventTypeAndType(): void {
      this.eventType = event;
      this.accumulateMission = false;
    }
    protected override eventHandler(): void {
      this.hookerAdd();
      MissionPto.rpc_server_mission_set_data(this.hooker.id, JSON.stringify({ cnt: 1 }));
    }
  };
