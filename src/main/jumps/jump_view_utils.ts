import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import type { Vec2 } from "#engine/scene/geometry";
import { GlobalSchedule } from "#core/time/global_schedule";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { GuideManager } from "#missions/guides/guide_manager";
import { clickItemShowView } from "../hall/item_detail";
import { openers } from "./jump_openers";
import { launchOpeners } from "./launch_openers";
import type { JumpRow } from "./tables/jump";

/** What a row of a jump table may run; nothing else can be named there. */
const listed: Readonly<Record<string, () => unknown>> = { ...openers, ...launchOpeners };

/** Seconds that a screen gets before its guide points at something. */
const GUIDE_DELAY = 0.2;
const GUIDE_ENDS = [EventConfig.GUIDE_STEP_FINISH, EventConfig.GUIDE_INTERRUPT, EventConfig.GUIDE_CANCEL];

/**
 * Opens screens: by their number in the jump tables (`gotoView`), or directly with an opener such as `gotoShop`. Each
 * says itself why a feature is still closed, and answers whether it opened something, so that the caller can close.
 */
export const JumpViewUtils = {
  ...openers,
  ...launchOpeners,
  clickItemShowView,

  /** The guide that waits for its screen: the name of the screen's node, and the guide's rows. */
  _nodeName: "",
  _guideIds: [] as readonly number[],

  /** `launch` looks among the screens that links into the game name. */
  gotoView(id: number, launch = false): boolean {
    const tables = TableManager.Instance;
    const row: Pick<JumpRow, "funName" | "guideIds"> | undefined = launch
      ? tables.getTable(TableConfig.INFO_LAUNCH_JUMP, id)
      : tables.getTable(TableConfig.INFO_JUMP, id);
    if (!row || !Object.hasOwn(listed, row.funName)) return false;
    const opened = listed[row.funName]!() === true;
    if (opened && row.guideIds?.length) this.prepareGuide(row.guideIds);
    return opened;
  },

  prepareGuide(guideIds: readonly number[]): void {
    const { actionView } = TableManager.Instance.getTable(TableConfig.INFO_GUIDE, guideIds[0]!) ?? {};
    this._nodeName = actionView?.split("/")[0] ?? "";
    this._guideIds = guideIds;
    this.removeEvents();
    if (ViewManager.Instance.getViewByNodeName(this._nodeName)) return this.starGuide();
    const events = EventManager.Instance;
    events.on(EventConfig.ON_VIEW_SHOW, this.onViewShow, this);
    for (const event of GUIDE_ENDS) events.on(event, this.removeEvents, this);
  },

  onViewShow(_entry: ViewEntry | undefined, nodeName: string): void {
    console.log(`guideStep onViewShow: ${nodeName}`);
    if (nodeName !== this._nodeName) return;
    this.removeEvents();
    this.starGuide();
  },

  removeEvents(): void {
    const events = EventManager.Instance;
    events.off(EventConfig.ON_VIEW_SHOW, this.onViewShow, this);
    for (const event of GUIDE_ENDS) events.off(event, this.removeEvents, this);
  },

  starGuide(): void {
    if (!this._guideIds.length) return;
    GlobalSchedule.Instance.scheduleOnce(() => GuideManager.ins.startTaskGuide(this._guideIds), GUIDE_DELAY);
  },

  /** Explains a battle term beside the place of the touch. */
  clickTextView(id: number, pos: Vec2): void {
    const term = TableManager.Instance.getTable(TableConfig.INFO_JUMP_TEXT, id);
    if (term) void ViewManager.Instance.showView(ViewConfig.BUFF_TIP, { desc: `${term.name}:\n${term.desc}`, pos, x: -30, y: 10 });
  },
};
