/*
 * Shows the line-up one class at a time: the index of a tab picks a slot of
 * GeneralPto.teamGenerals, and what is found there decides between the general's node and the
 * empty hint. A selection runs through onClass, which turns empty slots away, to showClass, which
 * stores the gid, shares the class through GeneralPto.tapFightType and redraws stage, camp marks,
 * power and red dots. Events for the team, the power and opened features redraw the parts they
 * concern. The chosen class isn't stored here but read back from the tab list, so the list has to
 * be moved before anything is drawn.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { GeneralFightType } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TypeTapItem } from "#core/menus/type_tap_item";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { GameForcePto } from "#player/power/game_force_pto";
import { OwnGeneralView } from "../detail/own_general_view";
import { CollectType } from "../general_const";
import { GeneralPto } from "../general_pto";
import type { GeneralRecord } from "../schema";
import { drawCampMarks } from "./camp_marks";
import { PickMode } from "./general_change_view";
import type { GeneralViewParams } from "./general_view";

const CLASSES = [1, 2, 3, 4];
const classPath = (fightType: number): string => `${RedDotConfig.GENERAL_TEAM}|${fightType}`;
const isRed = (path: string): boolean => RedDotManager.Instance.isRedDot(path);
/**
 * Takes the index of a tab, which is one less than the class number. An index without a slot, such
 * as -1, falls back to an empty id instead of throwing.
 */
const ownedIn = (index: number): GeneralRecord | null => GeneralPto.getGeneralInfoById(GeneralPto.teamGenerals[index]?.gid ?? "");

/** The line-up, one class at a time, and the way to all else that concerns generals. */
@component("GeneralTeamView")
export class GeneralTeamView extends OwnGeneralView {
  @BindView(List) itemTap!: List;
  /** All that belongs to the shown general, and what stands there while the line-up is empty. */
  @BindView() nodeGeneral!: Node;
  @BindView() nodeEmpty!: Node;
  @BindView(SpriteExtends) cityImg!: SpriteExtends;
  @BindView() drops!: Node;
  @BindView() campAct!: Node;
  @BindView(Button) btnBuff!: Button;
  @BindView(Button) btnGeneral!: Button;
  @BindView(Button) btnCollect!: Button;
  @BindView(Button) btnAtlas!: Button;
  @BindView() bagRed!: Node;
  @BindView() collectRed!: Node;
  @BindView() atlasRed!: Node;
  @BindView() convertRed!: Node;
  @BindView() styleRed!: Node;
  @BindView() changeRed!: Node;

  private get fightType(): number {
    return this.itemTap.selectedIndex + 1;
  }

  override onLoad(): void {
    super.onLoad();
    this.itemTap.repeatSelect = true;
    this.itemTap.onRender = (cell, i) =>
      cell.getComponent(TypeTapItem)!.updateDate(Tools.getTapFightByType(i + 1)!, UrlConfig.GENERAL_ATLAS, 80, isRed(classPath(i + 1)));
    this.itemTap.onSelect = (_, index, previous, byTouch) => this.onClass(index, previous, byTouch);
    const key = "GeneralTeamView";
    for (const fightType of CLASSES) {
      // Three paths for each of the four classes share one callback, twelve registrations in all,
      // because showClassMarks redraws the tabs and both buttons whichever path has changed.
      for (const path of [classPath(fightType), GeneralPto.getGeneralStyleKey(fightType), GeneralPto.getGeneralChangeKey(fightType)]) {
        RedDotManager.Instance.insertNode(path);
        this.setRedCb(path, key, this.showClassMarks);
      }
    }
    for (const [path, mark] of [
      [RedDotConfig.GENERAL_BAG, this.bagRed],
      [RedDotConfig.GENERAL_COLLECT, this.collectRed],
      [RedDotConfig.ATLAS, this.atlasRed],
      [RedDotConfig.GENERAL_CONVERT, this.convertRed],
    ] as const) {
      // These marks don't depend on the chosen class, so each callback touches just its own node.
      this.setRedCb(path, key, () => (mark.active = isRed(path)));
    }
  }

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.GENERAL_UPDATE, this.onTeamUpdate, this);
    EventManager.Instance.on(EventConfig.FORCE_UPDATE, this.showForce, this);
    EventManager.Instance.on(EventConfig.FUNC_OPEN, this.showStyleButton, this);
  }

  override initView(viewInfo?: ViewEntry, params?: Partial<GeneralViewParams>): void {
    super.initView(viewInfo, params);
    this.showStyleButton();
    this.itemTap.count = CLASSES.length;
    // The `||` sends 0 as well as null and undefined to the default class. This assignment isn't
    // silent: it runs onClass, which draws the first general, so an empty class is refused here
    // with the same toast as after a tap.
    this.itemTap.selectedIndex = (params?.fightType || GeneralFightType.SHIELD) - 1;
  }

  /**
   * With classes 1 and 2 empty, opening on class 1 gives index 0 and no previous one: the toast
   * appears and the first filled slot, index 2, is shown. A tap on index 1 is then refused with
   * previous 2, so class 3 stays.
   */
  private onClass(index: number, previous: number | undefined, byTouch: boolean): void {
    if (byTouch) playClick();
    if (ownedIn(index)) return this.showClass(index);
    TipsManager.Instance.showTips("请先获得武将");
    this.showAnyClass(previous);
  }

  /** This class if it has a general, else the first that has one. */
  private showAnyClass(wanted = 0): void {
    // In an empty line-up findIndex gives -1, and showClass(-1) deselects the tabs and shows the
    // empty hint.
    this.showClass(ownedIn(wanted) ? wanted : CLASSES.findIndex((_, i) => ownedIn(i)));
  }

  private showClass(index: number): void {
    const general = ownedIn(index);
    // The ordinary setter would call onSelect and lead back here through onClass. The move also
    // has to come before fightType is read below, or power and marks would belong to the class
    // before.
    this.itemTap.selectSilently(index);
    this.gid = general?.gid ?? "";
    this.nodeGeneral.active = !!general;
    this.nodeEmpty.active = !general;
    if (!general) return;
    // GeneralView reads this when a tab is chosen and hands it to the page, which is how the class
    // survives a change of tabs. An empty line-up leaves the last value in place.
    GeneralPto.tapFightType = this.fightType;
    const { home } = this.drawStage(general.gTmpId)!;
    this.cityImg.loadSpriteFrame(Tools.getGeneralCityImg(home), UrlConfig.GENERAL_ATLAS);
    drawCampMarks(this.drops, this.campAct, home);
    this.showForce();
    this.showClassMarks();
    this.refresh();
  }

  protected override refresh(): void {
    super.refresh();
    EventManager.Instance.emit(EventConfig.GENERAL_SPECIAL_GUIDE);
  }

  private onTeamUpdate(): void {
    const index = this.itemTap.selectedIndex;
    // If the shown general has kept its slot, another slot may still have changed, and with it the
    // number of camp marks. An empty slot gives undefined, which never equals the string in gid,
    // so an empty view goes on to look for the first filled class.
    if (ownedIn(index)?.gid === this.gid) drawCampMarks(this.drops, this.campAct, GeneralPto.templateOf(this.gid)!.home);
    else this.showAnyClass(index);
  }

  private showForce(): void {
    this.warNum.text = Tools.getNumberSimplify(GameForcePto.getGenForceByFight(this.fightType));
  }

  private showStyleButton(): void {
    // The result of openLock is the text that says what a feature waits for, so a falsy one means
    // that it is open.
    this.btnStyle.node.active = !Tools.openLock(UnLockConfig.ZS);
  }

  /** Those of the tabs, and for the frames and a better general of the chosen class. */
  private showClassMarks(): void {
    // The tabs ask for their red state in onRender, so they change only when the list is rendered
    // again.
    this.itemTap.refresh();
    this.styleRed.active = isRed(GeneralPto.getGeneralStyleKey(this.fightType));
    this.changeRed.active = isRed(GeneralPto.getGeneralChangeKey(this.fightType));
  }

  override onClickHandler(button: Button): void {
    const views = ViewManager.Instance;
    if (button === this.btnBuff) void views.showView(ViewConfig.TEAM_BUFF);
    else if (button === this.btnChange) void views.showView(ViewConfig.GENERAL_CHANGE, { type: this.fightType, num: PickMode.SWITCH });
    else if (button === this.btnGeneral) void views.showView(ViewConfig.GENERAL_BAG);
    else if (button === this.btnCollect) void views.showView(ViewConfig.COLLECT, CollectType.General);
    else if (button === this.btnAtlas) void views.showView(ViewConfig.GAME_ATLAS);
    // Reached after the branches above too, so the base class is told of each click, not just of
    // those left over.
    super.onClickHandler(button);
  }
}
