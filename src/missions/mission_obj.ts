import type { KeyValueEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { MISSION_PROGRESS_TYPE, Mission_Type, MissionConst } from "./mission_const";
import { keyOfRow, targetOfRow } from "./mission_rules";
import type { MissionRecord } from "./schema";
import type { MissionRow } from "./tables/mission";
import type { TemplateBase } from "./trackers/template_base";
import { Trackers } from "./trackers/trackers";

/** One mission of the player: the server's record joined with its row, and the tracker that moves it between two records. */
export class MissionObj {
  private eventListener?: TemplateBase;
  private direction = MISSION_PROGRESS_TYPE.GREATER_THEN;

  /** It has no tracker until `updateData`, so that the registry can hold it before the first count is announced. */
  constructor(
    public data: MissionRecord,
    private readonly config: MissionRow,
  ) {}

  /** Takes the server's record and counts on from it with a new tracker. */
  updateData(record: MissionRecord): void {
    this.dropTracker();
    this.data = { ...record };
    const { template } = this.config;
    if (this.isInProgress() && template) this.eventListener = Trackers.create(template, this);
  }

  dropTracker(): void {
    this.eventListener?.unRegisterEvent();
    this.eventListener = undefined;
  }

  get id(): string {
    return this.data.id;
  }
  get type(): number {
    return this.config.type;
  }
  set progressType(direction: MISSION_PROGRESS_TYPE) {
    this.direction = direction;
  }
  getConfig(): MissionRow {
    return this.config;
  }
  getState(): number {
    return this.data.state;
  }
  setState(state: number): void {
    this.data.state = state;
  }
  getProgress(): number {
    return this.data.progress;
  }
  setProgress(progress: number): void {
    this.data.progress = progress;
  }
  /** What the progress must reach. */
  getValue(): number {
    return targetOfRow(this.config);
  }
  /** What the mission is about: a battle type, an item, a building. */
  getKey(): number {
    return keyOfRow(this.config);
  }

  isCompleted(): boolean {
    return this.data.state === MissionConst.STATE_COMPLETED;
  }
  isInProgress(): boolean {
    return this.data.state === MissionConst.STATE_PROGRESS;
  }
  /** The target is reached, whatever the state. On a ladder 0 is no place, and so no good one. */
  isOver(): boolean {
    const { progress } = this.data;
    return this.falls ? progress > 0 && progress <= this.getValue() : progress >= this.getValue();
  }
  /** Its reward can be taken now. */
  get isCanReceive(): boolean {
    return this.isInProgress() && this.isOver();
  }
  canGet(): boolean {
    return this.isCanReceive;
  }
  private get falls(): boolean {
    return this.direction === MISSION_PROGRESS_TYPE.LESS_THEN;
  }

  /** Some missions show only whether they are done: 0 or 1 of 1. */
  getShowProgress(): number {
    if (this.config.isChangePro !== 1) return this.data.progress;
    return this.isCanReceive || this.isCompleted() ? 1 : 0;
  }
  getShowValue(): number {
    return this.config.isChangePro === 1 ? 1 : this.getValue();
  }

  /** By ascending item id; the opening event's tasks also bring its score. */
  getReward(): KeyValueEntry<number>[] {
    const { reward, power } = this.config;
    const scoreId = this.type === Mission_Type.ZHZS_TASK && TableManager.Instance.getTable(TableConfig.INFO_STARTUP_MISC, 1)?.scoreId;
    return Tools.dic2Arr(scoreId && power ? { ...reward, [scoreId]: power } : reward);
  }

  addProgress(amount: number): void {
    this.updatePrpgress(this.data.progress + amount);
  }

  /** The progress never passes the target, and the state stays: only the server completes a mission. */
  updatePrpgress(value: number): void {
    this.setProgress((this.falls ? Math.max : Math.min)(value, this.getValue()));
    if (this.isOver()) {
      this.dropTracker();
      EventManager.Instance.emit(EventConfig.MISSION_ACHIEVE, this.id, this.type);
    }
    EventManager.Instance.emit(EventConfig.MISSION_UPDATE_PROGRESS, this.id, this.type);
  }
}
