import type { KeyValueEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { MissionConst } from "./mission_const";
import type { MissionRecord } from "./schema";
import type { MissionRow } from "./tables/mission";

/** One mission of the player: the server's record joined with its row. */
export class MissionObj {
  constructor(
    public data: MissionRecord,
    private readonly config: MissionRow,
  ) {}

  get id(): string {
    return this.data.id;
  }
  get type(): number {
    return this.config.type;
  }
  getConfig(): MissionRow {
    return this.config;
  }
  getState(): number {
    return this.data.state;
  }
  getProgress(): number {
    return this.data.progress;
  }
  /** What the progress must reach. */
  getValue(): number {
    const { amount, count } = this.config.extraData ?? {};
    return amount ?? count ?? 1;
  }

  isCompleted(): boolean {
    return this.data.state === MissionConst.STATE_COMPLETED;
  }
  /** Its reward can be taken now. */
  get isCanReceive(): boolean {
    return this.data.state === MissionConst.STATE_PROGRESS && this.data.progress >= this.getValue();
  }

  /** Some missions show only whether they are done: 0 or 1 of 1. */
  getShowProgress(): number {
    if (this.config.isChangePro !== 1) return this.data.progress;
    return this.isCanReceive || this.isCompleted() ? 1 : 0;
  }
  getShowValue(): number {
    return this.config.isChangePro === 1 ? 1 : this.getValue();
  }

  getReward(): KeyValueEntry<number>[] {
    return Tools.dic2Arr(this.config.reward);
  }
}
