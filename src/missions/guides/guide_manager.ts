import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ResLoader } from "#core/resources/res_loader";
import { GameConst } from "#core/settings/game_const";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import type { PrefabAsset } from "#engine/assets/assets";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { BasicPto } from "#player/basic_pto";
import { setType } from "#player/player_settings";
import { GuideActionType, type GuideStepInfo, GuideType } from "./guide_config";
import { GuidePto } from "./guide_pto";
import { GuideStep } from "./guide_step";
import { traceGuide } from "./guide_trace";
import { isCover, isCovered } from "./passing_views";
import { BLOCKER } from "./screen_lock";

/** Rows of the guide table: the forge, and the two ways out of a battle's result. */
const FORGE = 14;
const FIGHT_EXIT = 44;
const FIGHT_NEXT = 70;

const PREFABS = {
  [GuideActionType.ClickButton]: "guide/guide_finger_view",
  [GuideActionType.ShowDialog]: "guide/guide_dialog_view",
};

/** Plays one guide at a time, step by step. */
export class GuideManager {
  private static instance?: GuideManager;
  static get ins(): GuideManager {
    return (GuideManager.instance ??= new GuideManager());
  }

  private type?: GuideType;
  private steps: readonly GuideStepInfo[] = [];
  private index = 0;
  private step?: GuideStep;
  private readonly prefabs = new Map<string, PrefabAsset>();
  private readonly loading = new Set<string>();

  get guiding(): boolean {
    return this.type !== undefined;
  }

  /**
   * Nobody has to wait for the prefabs: a guide that starts before they are there does. The cover is kept like the others,
   * for one that had to be fetched again would come later than a quick second tap, which then breaks the guide off.
   */
  init(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.GUIDE_STEP_FINISH, this.onStepFinish, this);
    events.on(EventConfig.GUIDE_INTERRUPT, this.onInterrupt, this);
    events.on(EventConfig.GUIDE_CANCEL, this.stopGuide, this);
    events.on(EventConfig.ON_VIEW_SHOW, this.onViewShow, this);
    events.on(EventConfig.ON_VIEW_CLOSE, this.onViewClose, this);
    for (const path of [...Object.values(PREFABS), BLOCKER]) if (!this.prefabs.has(path) && !this.loading.has(path)) this.load(path);
  }

  private load(path: string): void {
    this.loading.add(path);
    ResLoader.load(null, path, "prefab", (error, prefab) => {
      this.loading.delete(path);
      if (error) console.warn(`Guides have to do without "${path}"`, error);
      else this.prefabs.set(path, prefab);
      if (this.guiding && !this.step) this.runStep(!error);
    });
  }

  /** Points at these rows of the guide table, one after the other; `tip` says why it can't start now. */
  startTaskGuide(guideIds: readonly number[], tip = ""): void {
    // Nobody has to be shown a forge that runs by itself, but one that has stopped at a result waits for the player.
    const runs = MagicBoxPto.isRepeat && !MagicBoxPto.isItemTure();
    if (guideIds.includes(FORGE) && runs) return TipsManager.Instance.showTips(tip || "正在自动锻造中");
    this.start(
      GuideType.Mission,
      guideIds.map((guide) => ({ guide })),
    );
  }

  /** Takes the place of a mission's guide, but not of its own kind. */
  startSysOpenGuide(steps: readonly GuideStepInfo[]): void {
    if (this.type === GuideType.Mission) this.stopGuide();
    this.start(GuideType.SysOpen, steps);
  }

  stopGuide(): void {
    const { type } = this;
    if (!type) return;
    this.dropStep();
    this.type = undefined;
    this.steps = [];
    this.index = 0;
    GameConst.IS_SYS_GUIDING = false;
    GameConst.SYS_GUIDE_BAN_OPENVS = GameConst.SYS_GUIDE_BAN_OPEN_TALENT_VS = "";
    if (type === GuideType.SysOpen) EventManager.Instance.emit(EventConfig.GUIDE_SYS_OVER);
  }

  /** Shows the way out of a battle's result, once for an account. */
  firstFightExit(): void {
    if (BasicPto.fightGuide) return;
    this.stopGuide();
    this.startTaskGuide([FIGHT_EXIT]);
    BasicPto.setUp(setType.FIGHT_GUIDE, "true");
  }

  /** Shows the way from a won stage to the next. */
  firstFightNext(): void {
    this.stopGuide();
    this.startTaskGuide([FIGHT_NEXT]);
  }

  // Moments of which battle and campaign tell, and that have no guide.
  firstFight(): void {}
  firstPve(): void {}
  firstAfterFightExit(): void {}

  private start(type: GuideType, steps: readonly GuideStepInfo[]): void {
    if (this.guiding || !steps.length || ViewManager.Instance.hasEnded) return;
    this.type = type;
    this.steps = steps;
    GameConst.IS_SYS_GUIDING = type === GuideType.SysOpen;
    this.runStep();
  }

  private runStep(mayLoad = true): void {
    const info = this.steps[this.index]!;
    const row = TableManager.Instance.getTable(TableConfig.INFO_GUIDE, info.guide);
    if (!row) return this.onInterrupt(`指引不存在:${info.guide}`);
    const path = PREFABS[row.action];
    if (this.loading.has(path)) return;
    const prefab = this.prefabs.get(path);
    if (!prefab && mayLoad) return this.load(path);
    if (!prefab) {
      if (this.type === GuideType.SysOpen) EventManager.Instance.emit(EventConfig.GUIDE_SYS_UNFETCHED);
      return this.onInterrupt(`加载失败:${path}`);
    }
    this.step = new GuideStep(this.type!, prefab, info);
    this.step.start();
  }

  private dropStep(): void {
    this.step?.doDestroy();
    this.step = undefined;
  }

  private onStepFinish(): void {
    if (!this.step) return;
    const { steps, index } = this;
    this.dropStep();
    const { sysGuide, sysStep } = steps[index]!;
    if (this.type === GuideType.SysOpen) EventManager.Instance.emit(EventConfig.GUIDE_SYS_OPEN_FINISH, sysGuide, sysStep);
    // A listener may have ended the guide.
    if (this.steps !== steps) return;
    if (index === steps.length - 1) return this.stopGuide();
    this.index++;
    this.runStep();
  }

  private onInterrupt(reason = ""): void {
    if (this.type === GuideType.SysOpen) {
      const text = `${this.steps[0]!.sysGuide}_${this.steps[this.index]!.sysStep}_${reason}`;
      console.log(text);
      if (!traceGuide("Interrupt", text)) GuidePto.rpc_server_guide_debug(`Interrupt${text}`);
    }
    this.stopGuide();
  }

  private onViewShow(_entry: ViewEntry | undefined, nodeName: string): void {
    if (isCover(nodeName)) this.step?.setFingerVisible(false);
  }

  private onViewClose(_entry: ViewEntry, nodeName: string): void {
    if (!isCover(nodeName) || isCovered()) return;
    if (this.step?.hasStarted) this.step.setFingerVisible(true);
    else this.step?.start();
  }
}
