import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ClientConfig } from "#core/settings/client_config";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ViewManager } from "#core/views/view_manager";
import { askAgain } from "#engine/assets/ask_again";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { NetName, NetworkManager } from "#net/network_manager";
import { BasicPto } from "#player/basic_pto";
import { DIALOG_ROW, GuideActionType, type GuideStepInfo } from "./guide_config";
import { GuideManager } from "./guide_manager";
import { GuidePto } from "./guide_pto";
import { traceGuide } from "./guide_trace";
import { isCovered } from "./passing_views";
import type { SysGuideRow } from "./tables/sys_guide";

/** Seconds between two guides of a chain, in which the first one ends. */
const CHAIN_DELAY = 0.05;
/** Seconds in which what was won unseen shows itself after a reconnect. */
const SETTLING = 0.5;

export interface SysGuideEntry {
  /** Ordered by step. */
  stepList: SysGuideRow[];
  /** From this step on the guide counts as finished; 0 for its last one. */
  finishStep: number;
  /** 0 for none. */
  nextGuide: number;
}

const stepOf = ({ guide, step, type, stepId }: SysGuideRow): GuideStepInfo => ({
  sysGuide: guide,
  sysStep: step,
  ...(type === GuideActionType.ShowDialog ? { guide: DIALOG_ROW, params: { npcId: stepId } } : { guide: stepId }),
});

const isFirstLogin = (): boolean => BasicPto.playerInfo?.firstLoginFlag === 1;
const hasRow = ({ guide }: GuideStepInfo): boolean => !!TableManager.Instance.getTable(TableConfig.INFO_GUIDE, guide);

/** Leads the player through features that have just opened, and tells the server how far each guide has come. */
export class GuideSysOpenManager {
  private static instance?: GuideSysOpenManager;
  static get ins(): GuideSysOpenManager {
    return (GuideSysOpenManager.instance ??= new GuideSysOpenManager());
  }

  private readonly entries = new Map<number, SysGuideEntry>();
  private initialised = false;
  /** The line broke in the middle of a guide, which may not have outlasted that; or it lacked what it shows. */
  private wasCutOff = false;

  /** What a row may name as its `clickCheck`. */
  readonly clickChecks = { checkMagicBoxStep: (guide: number): void => this.checkMagicBoxStep(guide) };

  /** Called by the main screen when it starts. */
  init(): void {
    if (this.initialised) return;
    this.initialised = true;
    const events = EventManager.Instance;
    events.on(EventConfig.GUIDE_SYS_OPEN_STEP_FINISH, this.report, this);
    events.on(EventConfig.GUIDE_SYS_OPEN_FINISH, this.onStepFinish, this);
    events.on(EventConfig.GUIDE_SYS_CHECK_STEP, this.onCheckStep, this);
    events.on(EventConfig.GUIDE_SYS_GIVE_WAY, this.beginAgain, this);
    events.on(EventConfig.GAME_NETWORK_DISCONN, () => (this.wasCutOff ||= GameConst.IS_SYS_GUIDING), this);
    events.on(EventConfig.GUIDE_SYS_UNFETCHED, this.startLater, this);
    for (const event of [EventConfig.GAME_RECONNECT, EventConfig.ON_VIEW_CLOSE])
      events.on(event, () => this.wasCutOff && GlobalSchedule.Instance.scheduleOnce(this.takeUpAgain, SETTLING), this);
    for (const row of Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_SYS_GUIDE) ?? {})) this.add(row);
    this.loginGame();
  }

  private add(row: SysGuideRow): void {
    const entry = this.entries.get(row.guide) ?? { stepList: [], finishStep: 0, nextGuide: 0 };
    this.entries.set(row.guide, entry);
    entry.stepList.splice(entry.stepList.findLastIndex(({ step }) => step <= row.step) + 1, 0, row);
    if (row.finish === 1) entry.finishStep = row.step;
    if (row.nextGuide) entry.nextGuide = row.nextGuide;
  }

  private rowsOf(guide: number): readonly SysGuideRow[] {
    return this.entries.get(guide)?.stepList ?? [];
  }

  /** Plays a guide from its first step, finished or not. */
  sysOpen(guide: number, closeViews = true): void {
    if (MagicBoxPto.isRepeat) traceGuide("关闭自动开箱", `${guide}`);
    if (closeViews) ViewManager.Instance.closeAllViewExceptMain();
    this.start(this.rowsOf(guide).filter((row) => row.reLoginFlag !== 1));
  }

  /** A guide that would lead nowhere is left out whole. */
  private start(rows: readonly SysGuideRow[]): void {
    const steps = rows.map(stepOf);
    if (!ClientConfig.isVerify && steps.length && steps.every(hasRow)) GuideManager.ins.startSysOpenGuide(steps);
  }

  checkGuideIsFinished(guide: number): boolean {
    const record = GuidePto.getGuide(guide);
    const entry = this.entries.get(guide);
    return !!record && (!entry || record.step >= (entry.finishStep || entry.stepList.at(-1)!.step));
  }

  getNextStepInfo(guide: number, step: number): SysGuideRow | undefined {
    const rows = this.rowsOf(guide);
    const index = rows.findIndex((row) => row.step === step);
    return index < 0 ? undefined : rows[index + 1];
  }

  /** Progress only moves forward. */
  private report(guide: number, step: number): void {
    const record = GuidePto.getGuide(guide);
    if (record && step <= record.step) return;
    GuidePto.insertGuideStep(guide, step);
    GuidePto.rpc_server_guide_finish(guide, step);
    traceGuide(`${guide}_${step}`, "1");
  }

  private onStepFinish(guide: number, step: number): void {
    // What the step has asked for without a line was never heard.
    if (NetworkManager.getNet(NetName.DEFAULT).isValid) this.wasCutOff = false;
    this.report(guide, step);
    const { stepList = [], nextGuide } = this.entries.get(guide) ?? {};
    if (!nextGuide || step < stepList.at(-1)!.step || this.checkGuideIsFinished(nextGuide)) return;
    GlobalSchedule.Instance.scheduleOnce(() => this.sysOpen(nextGuide, false), CHAIN_DELAY);
  }

  /**
   * What the step waits for was lost with the line, and won't come: the guide goes on as after a login. One that no login
   * takes up stays, and asks for its press anew.
   */
  private beginAgain(): void {
    if (!this.wasCutOff || !GameConst.IS_SYS_GUIDING || !isFirstLogin()) return;
    EventManager.Instance.emit(EventConfig.GUIDE_CANCEL);
    ViewManager.Instance.closeAllViewExceptMain();
    GlobalSchedule.Instance.scheduleOnce(this.takeUpAgain, SETTLING);
  }

  private startLater(): void {
    this.wasCutOff = true;
    askAgain(this.takeUpAgain);
  }

  /** A reconnect is a login, too: a guide that has ended with the line goes on once the main screen is free. */
  private readonly takeUpAgain = (): void => {
    const isFree = !GameConst.IS_SYS_GUIDING && !isCovered() && ViewManager.Instance.checkViewIsTop(ViewConfig.MAIN);
    if (!this.wasCutOff || !isFree) return;
    this.wasCutOff = false;
    this.loginGame();
  };

  /** At a first login, takes up the first unfinished chain of the features that are open. */
  private loginGame(): void {
    if (!isFirstLogin()) return;
    const locks = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_LOCK_LV) ?? {}).sort(([, a], [, b]) => a.id - b.id);
    for (const [code, lock] of locks) {
      if (!lock.guide || Tools.openLock(code)) continue;
      let guide = lock.guide;
      while (this.entries.has(guide) && this.checkGuideIsFinished(guide)) guide = this.rowsOf(guide).at(-1)!.nextGuide ?? 0;
      if (guide) return this.resume(guide);
    }
  }

  private resume(guide: number): void {
    const next = this.getNextStepInfo(guide, GuidePto.getGuide(guide)?.step ?? 1);
    if (!next) return;
    const replayed = next.reLoginSteps;
    this.start(
      this.rowsOf(guide).filter(({ step, normalFlagFlag }) =>
        replayed ? replayed.includes(step) || step >= next.step : normalFlagFlag !== 1,
      ),
    );
  }

  private onCheckStep({ guide, step }: { guide: number; step: number }): void {
    const check = this.rowsOf(guide).findLast((row) => row.step === step)?.clickCheck;
    if (check && Object.hasOwn(this.clickChecks, check)) this.clickChecks[check](guide);
  }

  /** A result that waits on the forge stands in the way of its settings, so the guide to them counts as done. */
  checkMagicBoxStep(guide: number): void {
    const last = this.rowsOf(guide).at(-1);
    if (!last || !MagicBoxPto.getBoxId()) return;
    this.report(guide, last.step);
    EventManager.Instance.emit(EventConfig.GUIDE_CANCEL);
  }
}
