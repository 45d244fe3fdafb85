import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { NodeUtils } from "#core/views/node_utils";
import { ViewManager } from "#core/views/view_manager";
import { GUIDE_EXTRA_ENUM, SPECIAL_GUIDE_ID } from "./guide_config";
import { GuidePto } from "./guide_pto";
import { GuideSysOpenManager } from "./guide_sys_open_manager";
import { followViewPath } from "./view_paths";

const { GENERAL_RESET } = SPECIAL_GUIDE_ID;
const TEAM_PAGE = "general_team_view";
const TEAM_PATH = `general_view/${TEAM_PAGE}`;

export interface SpecialGuideTrigger {
  id: number;
  /** Gets the node name of the view that has shown or closed. */
  checkFun(nodeName: string): boolean;
}

/** The guides that wait for one of the view events; it listens only while there are any. */
class Triggers {
  private list: SpecialGuideTrigger[] = [];

  constructor(
    private readonly event: string,
    private readonly start: (id: number) => void,
  ) {}

  add(trigger: SpecialGuideTrigger): void {
    this.list.push(trigger);
    EventManager.Instance.on(this.event, this.onView, this);
  }

  remove(id: number): void {
    this.list = this.list.filter((trigger) => trigger.id !== id);
    if (!this.list.length) EventManager.Instance.off(this.event, this.onView, this);
  }

  private onView(_entry: ViewEntry | undefined, nodeName: string): void {
    const due = this.list.findLast((trigger) => trigger.checkFun(nodeName));
    if (!due) return;
    this.remove(due.id);
    this.start(due.id);
  }
}

/** Guides for single occasions: a feature arms one, and it starts once, when its screen is ready. */
export class GuideSpecialManager {
  private static instance?: GuideSpecialManager;
  static get ins(): GuideSpecialManager {
    return (GuideSpecialManager.instance ??= new GuideSpecialManager());
  }

  private readonly openTriggers = new Triggers(EventConfig.ON_VIEW_SHOW, (id) => this.startGuide(id));
  private readonly closeTriggers = new Triggers(EventConfig.ON_VIEW_CLOSE, (id) => this.startGuide(id));
  private initialised = false;

  /** What a row may name as `registFun` and `unregistFun`. */
  readonly operations = {
    registerGeneralResetAndConvert: (): void => {
      EventManager.Instance.on(EventConfig.GENERAL_SPECIAL_GUIDE, this.onGeneralShown, this);
      const id = GENERAL_RESET;
      if (this.checkGeneralViewIsTop()) this.startGuide(id);
      else if (this.checkViewIsOpen(ViewConfig.GENERAL.viewName, TEAM_PATH))
        this.closeTriggers.add({ id, checkFun: () => this.checkGeneralViewIsTop() });
      else this.openTriggers.add({ id, checkFun: (name) => this.checkGeneralGuideOpenView(name) });
    },
    unregisterGeneralResetAndConvert: (): void => {
      this.openTriggers.remove(GENERAL_RESET);
      this.closeTriggers.remove(GENERAL_RESET);
      EventManager.Instance.off(EventConfig.GENERAL_SPECIAL_GUIDE, this.onGeneralShown, this);
    },
  };

  /** Arms again what was armed when the game last ran; called by the main screen when it starts. */
  init(): void {
    if (this.initialised) return;
    this.initialised = true;
    for (const id of Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_SPECIAL_GUIDE) ?? {}).map(Number))
      if (this.getExtraStatus(id) === GUIDE_EXTRA_ENUM.ACTION_COMPLETE) this.run(id, "registFun");
  }

  getExtraStatus(id: number): GUIDE_EXTRA_ENUM {
    return GuidePto.getExtraStatus(id);
  }

  setExtraStatus(id: number, status: GUIDE_EXTRA_ENUM): void {
    GuidePto.setExtraStatus(id, status);
    if (status === GUIDE_EXTRA_ENUM.ACTION_COMPLETE) this.run(id, "registFun");
    else if (status === GUIDE_EXTRA_ENUM.HAVE_GUIDED) this.run(id, "unregistFun");
  }

  private run(id: number, column: "registFun" | "unregistFun"): void {
    const name = TableManager.Instance.getTable(TableConfig.INFO_SPECIAL_GUIDE, id)?.[column];
    if (name && Object.hasOwn(this.operations, name)) this.operations[name]();
  }

  /** It is spent from here on, even if it can't start. */
  private startGuide(id: number): void {
    const guide = TableManager.Instance.getTable(TableConfig.INFO_SPECIAL_GUIDE, id)?.guide;
    if (!guide) return;
    this.setExtraStatus(id, GUIDE_EXTRA_ENUM.HAVE_GUIDED);
    GuideSysOpenManager.ins.sysOpen(guide, false);
  }

  private checkViewIsTop(path: string): boolean {
    return !!followViewPath(ViewManager.Instance.getTopView()?.node, path)?.active;
  }

  private checkViewIsOpen(viewName: string, path: string): boolean {
    const views = ViewManager.Instance;
    return views.isOpen(viewName) && !!followViewPath(views.getView(viewName)?.node, path, true)?.active;
  }

  // --- a general who can be converted and reset ---------------------------------------------------------------------

  private onGeneralShown(): void {
    if (this.checkGeneralResetAndConvert()) this.startGuide(GENERAL_RESET);
  }

  private checkGeneralViewIsTop(): boolean {
    return this.checkViewIsTop(TEAM_PATH) && this.checkGeneralResetAndConvert();
  }

  private checkGeneralGuideOpenView(nodeName: string): boolean {
    return nodeName === TEAM_PAGE && this.checkGeneralResetAndConvert();
  }

  /** The team page shows both buttons. */
  private checkGeneralResetAndConvert(): boolean {
    if (this.getExtraStatus(GENERAL_RESET) !== GUIDE_EXTRA_ENUM.ACTION_COMPLETE) return false;
    const page = NodeUtils.getNodeInChild(ViewManager.Instance.getView(ViewConfig.GENERAL.viewName)?.node, TEAM_PAGE);
    return ["btnConvert", "btnAgain"].every((name) => NodeUtils.getNodeInChild(page, name)?.activeInHierarchy);
  }
}
