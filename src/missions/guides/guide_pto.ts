import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { GUIDE_EXTRA_ENUM } from "./guide_config";
import type { guideCalls, GuideExtraStatus, GuideFinishRecord } from "./schema";

type Calls = typeof guideCalls;

/** How far the player has come in each guide. Changes hold at once: the server confirms none. */
export class GuidePto {
  private static finished?: GuideFinishRecord[];
  private static statuses = new Map<number, GUIDE_EXTRA_ENUM>();

  @c2s() static rpc_server_guide_finish: Send<Calls, "rpc_server_guide_finish">;
  @c2s() static rpc_server_guide_extra_status: Send<Calls, "rpc_server_guide_extra_status">;
  @c2s() static rpc_server_guide_debug: Send<Calls, "rpc_server_guide_debug">;

  @s2c<Calls>()
  static rpc_client_guide_finish_list(records: GuideFinishRecord[]): void {
    this.finished = records;
  }

  @s2c<Calls>()
  static rpc_client_guide_extra_status_list(statuses: GuideExtraStatus[]): void {
    this.statuses = new Map(statuses.map(({ id, status }) => [id, status]));
  }

  /** Nothing until the server has sent them. */
  static get gfs(): readonly GuideFinishRecord[] | undefined {
    return this.finished;
  }

  static getGuide(guide: number): GuideFinishRecord | undefined {
    return this.gfs?.find((record) => record.guide === guide);
  }

  static insertGuideStep(guide: number, step: number): void {
    const record = this.getGuide(guide);
    if (record) record.step = step;
    else (this.finished ??= []).push({ guide, step });
  }

  static getExtraStatus(id: number): GUIDE_EXTRA_ENUM {
    return this.statuses.get(id) ?? GUIDE_EXTRA_ENUM.NONE;
  }

  static setExtraStatus(id: number, status: GUIDE_EXTRA_ENUM): void {
    this.statuses.set(id, status);
    this.rpc_server_guide_extra_status(id, status);
  }
}
