import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { BaseView } from "#core/views/base_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import type { PrefabAsset } from "#engine/assets/assets";
import { TalentPto } from "#growth/talents/talent_pto";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { Button, ButtonEvent } from "#engine/input/button";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { BasicPto } from "#player/basic_pto";
import { ActionFinishCond, GuideActionType, type GuideStepInfo, GuideType } from "./guide_config";
import { GuideDialogView } from "./guide_dialog_view";
import { GuideFingerView, placeOf } from "./guide_finger_view";
import { findTarget } from "./guide_target";
import { FORGE_RESULT, isCovered, MAY_CLOSE, MAY_SHOW, PROVE_PRESS, TALENT_RESULT, usualName } from "./passing_views";
import { removeNode, ScreenLock } from "./screen_lock";
import type { GuideRow } from "./tables/guide";
import { followViewPath } from "./view_paths";

/** Seconds from finding the target to showing the finger. */
const FINGER_DELAY = 0.1;
/** Seconds for which a step that gets nowhere keeps the screen locked. */
export const PATIENCE = 5;

/** What a row may name as `stepCheckFun`: when it holds, the step is done without a press. */
export const stepChecks = {
  talenIsActive: (): boolean => TalentPto.isRepeat,
  /** What lies on the forge has been replaced already; another press would undo that. */
  isSwapped: (): boolean => !!MagicBoxPto.getBoxId()?.swapId,
  sellsReplaced: (): boolean => BasicPto.isTick,
};
/** What it may name as `viewAction`, to run before the finger shows. Lists show the cells that guides want by themselves. */
export const viewActions = { scrollToItem(): void {} };

/** One action of a guide: a line of the narrator, or a finger on a node until it is pressed and the right thing follows. */
export class GuideStep {
  hasStarted = false;
  private readonly row: GuideRow;
  /** Only system-open guides have one. */
  private readonly lock?: ScreenLock;
  private active = false;
  /** The press was seen; the step waits for what must follow. */
  private waiting = false;
  /** The target has been held down: its own handler, which comes before the step's, may have opened the view already. */
  private touched = false;
  private fingerArmed = false;
  private patienceRuns = false;
  private view!: Node;
  /** Dialogs that were on their way out when the step began, and their pages. */
  private leaving: string[] = [];
  private target?: Node;
  /** The row of a list that the target shows, if it does. */
  private listRow?: number;
  private buttons: Node[] = [];
  /** The finger or the narrator. */
  private shown?: Node;
  private finger?: GuideFingerView;

  constructor(
    private readonly type: GuideType,
    private readonly prefab: PrefabAsset,
    private readonly info: GuideStepInfo,
  ) {
    this.row = TableManager.Instance.getTable(TableConfig.INFO_GUIDE, info.guide)!;
    if (type !== GuideType.SysOpen) return;
    this.lock = new ScreenLock();
    const views = [this.row.actionView, this.row.finishParams?.viewName].map(usualName);
    const banUnless = (view: string): string => (views.includes(view) ? "" : `${info.sysGuide}_${info.sysStep}`);
    GameConst.SYS_GUIDE_BAN_OPENVS = banUnless(FORGE_RESULT);
    GameConst.SYS_GUIDE_BAN_OPEN_TALENT_VS = banUnless(TALENT_RESULT);
  }

  /** Does nothing below an announcement and the like; the runner tries again when that has gone. */
  start(): void {
    if (isCovered()) return;
    this.hasStarted = true;
    if (this.row.action === GuideActionType.ShowDialog) return this.show().getComponent(GuideDialogView)!.initView(this.info);
    const events = EventManager.Instance;
    const view = followViewPath(ViewManager.Instance.getTopView()?.node, this.row.actionView, true);
    if (!view) return events.emit(EventConfig.GUIDE_INTERRUPT);
    this.view = view;
    this.leaving = ViewManager.Instance.dialogNode.children
      .filter((node) => node.getComponent(BaseView)?.viewInfo?.closing)
      .flatMap((dialog) => dialog.getComponentsInChildren(BaseView).map(({ node }) => node.name));
    this.active = true;
    // At the login, a result that waits opens before the guide that leads to it is taken up.
    if (this.row.finishCond === ActionFinishCond.ViewOpen && this.isAwaited(view.name)) return this.finish(true);
    this.block();
    events.on(EventConfig.ON_VIEW_CLOSE, this.onViewClose, this);
    events.on(EventConfig.ON_VIEW_SHOW, this.onViewShow, this);
    events.on(EventConfig.ON_SUB_VIEW_CHANGE, this.onSubViewChange, this);
    this.locate();
  }

  setFingerVisible(visible: boolean): void {
    if (this.shown) this.shown.active = visible;
  }

  /** Lets go of all that it holds, and tells nobody. */
  doDestroy(): void {
    this.active = false;
    this.lock?.release();
    this.stopPatience();
    this.removeShown();
    EventManager.Instance.removeAll(this);
    for (const button of this.buttons.splice(0)) {
      button.off(ButtonEvent.CLICK, this.onClick, this);
      button.off(ButtonEvent.PRESS, this.onPress, this);
    }
  }

  private finish(ok: boolean, reason?: string): void {
    if (!this.active) return;
    this.doDestroy();
    liftBans();
    if (ok) EventManager.Instance.emit(EventConfig.GUIDE_STEP_FINISH);
    else EventManager.Instance.emit(EventConfig.GUIDE_INTERRUPT, reason);
  }

  // --- the target ---------------------------------------------------------------------------------------------------

  private locate(): void {
    const found = findTarget(this.view, this.row);
    if ("failure" in found) {
      console.warn(found.failure);
      return this.finish(false, found.failure);
    }
    if ("awaitsList" in found) return this.locateAt(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, [this.row.focusNode?.split("/")[0]]);
    const target = (this.target = found.target);
    if (target.active) this.pointAt(target);
    else if (this.row.btnName || this.row.funName)
      this.locateAt(EventConfig.VIEW_NODE_VISIBLE_UPDATE, this.row.btnName?.split("/") ?? [target.name]);
  }

  /** Looks again when the event names one of these nodes. */
  private locateAt(event: string, names: readonly (string | undefined)[]): void {
    const listener = (node?: Node): void => {
      if (!names.includes(node?.name)) return;
      EventManager.Instance.off(event, listener, this);
      this.locate();
    };
    EventManager.Instance.on(event, listener, this);
  }

  private pointAt(target: Node): void {
    this.listRow = listRowOf(target);
    this.buttons = target.parent!.getComponentsInChildren(Button).map(({ node }) => node);
    for (const button of this.buttons) {
      button.on(ButtonEvent.CLICK, this.onClick, this);
      button.on(ButtonEvent.PRESS, this.onPress, this);
    }
    const { viewAction, stepCheckFun, actionView } = this.row;
    if (viewAction) viewActions[viewAction]();
    if (stepCheckFun && stepChecks[stepCheckFun]()) return this.finish(true);
    this.lock?.freeze(target, actionView.split("/"));
    if (!this.fingerArmed) GlobalSchedule.Instance.scheduleOnce(this.showFinger, FINGER_DELAY);
    this.fingerArmed = true;
  }

  // --- the finger ---------------------------------------------------------------------------------------------------

  private show(): Node {
    return (this.shown = ViewManager.Instance.guideNode.addChild(instantiate(this.prefab)));
  }

  private readonly showFinger = (): void => {
    this.lock?.lower();
    this.stopPatience();
    const finger = (this.finger = this.show().getComponent(GuideFingerView)!);
    this.setFingerVisible(!isCovered());
    // A touch in the hole that presses nothing shows that the target is dead, or lies below something.
    finger.onHit = () => this.startPatience();
    GlobalSchedule.Instance.schedule(this.checkNodePosUpdate);
    finger.showFinger(this.target!, this.row, this.type);
    this.checkNodePosUpdate();
  };

  private readonly checkNodePosUpdate = (): void => {
    const target = this.target!;
    // Where the list is free to scroll, its cell may have come to show another row.
    const isAnother = !this.lock && listRowOf(target) !== this.listRow;
    if (!target.isValid || !target.parent || isAnother) return this.waiting ? this.removeShown() : this.finish(false, "checkNodePosUpdate");
    const { guideNode } = ViewManager.Instance;
    const place = placeOf(target, this.row);
    this.finger!.setPosition(guideNode.toLocal(place));
    // Until the target shows, there is neither a hand nor a hole.
    this.shown!.opacity = target.activeInHierarchy ? 255 : 0;
    if (!target.activeInHierarchy || !this.shown!.containsWorld(place)) this.startPatience();
  };

  private removeShown(): void {
    GlobalSchedule.Instance.unschedule(this.showFinger);
    GlobalSchedule.Instance.unschedule(this.checkNodePosUpdate);
    removeNode(this.shown);
    this.shown = this.finger = undefined;
  }

  // --- never locked for good ----------------------------------------------------------------------------------------

  private block(): void {
    this.lock?.raise();
    this.stopPatience();
    this.startPatience();
  }

  private startPatience(): void {
    if (!this.lock || this.patienceRuns) return;
    this.patienceRuns = true;
    GlobalSchedule.Instance.scheduleOnce(this.giveWay, PATIENCE);
  }

  private stopPatience(): void {
    this.patienceRuns = false;
    GlobalSchedule.Instance.unschedule(this.giveWay);
  }

  /** The screen is the player's again, while the step goes on waiting. A press that has led nowhere is asked for anew. */
  private readonly giveWay = (): void => {
    if (this.waiting && !this.finger && this.target!.isValid && this.target!.activeInHierarchy) this.showFinger();
    this.lock!.release();
    this.finger?.unmask();
    liftBans();
    EventManager.Instance.emit(EventConfig.GUIDE_SYS_GIVE_WAY);
  };

  // --- what the player does -----------------------------------------------------------------------------------------

  private onPress({ node }: Button): void {
    this.touched ||= node.name === this.target!.name;
  }

  private onClick({ node }: Button): void {
    if (!this.active) return;
    const { name } = this.target!;
    if (node.name === name) this.actionDone();
    else this.finish(false, `点击节点不对${node.name}_${name}`);
  }

  private actionDone(): void {
    this.removeShown();
    if (!this.row.finishCond) return this.finish(true);
    this.block();
    this.waiting = true;
    const { sysGuide: guide, sysStep: step } = this.info;
    if (this.type === GuideType.SysOpen) EventManager.Instance.emit(EventConfig.GUIDE_SYS_CHECK_STEP, { guide, step });
  }

  private isAwaited(nodeName: string): boolean {
    return usualName(nodeName) === usualName(this.row.finishParams?.viewName);
  }

  private onViewShow(entry: ViewEntry | undefined, nodeName: string): void {
    if (MAY_SHOW.has(nodeName)) return;
    if (this.row.finishCond !== ActionFinishCond.ViewOpen) return this.finish(false, `onViewShow1___${nodeName}`);
    const name = usualName(nodeName);
    const isAwaited = this.isAwaited(nodeName);
    if (isAwaited && this.touched && !this.waiting) this.actionDone();
    this.waiting ||= PROVE_PRESS.has(name) || entry?.viewName === "MineOther";
    if (this.waiting) this.finish(isAwaited, `onViewShow___${nodeName}`);
    else this.finish(false, `onViewShow2___${nodeName}`);
  }

  private onViewClose(_entry: ViewEntry, nodeName: string): void {
    if (MAY_CLOSE.has(nodeName) || this.leaving.includes(nodeName)) return;
    if (this.row.finishCond === ActionFinishCond.ViewClose) this.finish(nodeName === this.view.name, `onViewClose___${nodeName}`);
    else this.finish(false, `onViewClose1___${nodeName}`);
  }

  private onSubViewChange(): void {
    this.finish(this.row.finishCond === ActionFinishCond.SubViewChange && this.waiting, "onSubViewChange");
  }
}

function listRowOf(target: Node): number | undefined {
  for (let node: Node | null = target; node; node = node.parent) {
    const cell = node.getComponent(ListItem);
    if (cell) return cell.listId;
  }
  return undefined;
}

/** The results of forge and talents may open by themselves again. */
function liftBans(): void {
  GameConst.SYS_GUIDE_BAN_OPENVS = GameConst.SYS_GUIDE_BAN_OPEN_TALENT_VS = "";
}
