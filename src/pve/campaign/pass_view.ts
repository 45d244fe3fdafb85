/*
 * Shows the chapter's houses on a two-page map and moves the pages until the current house stands
 * at the height of `posNode`. The state comes from `PvePto`: `initView` fills the page from the
 * record already held, each PASS_UPDATE fills it again, and each PASS_HOOK_UPDATE goes to
 * `onTaxes`. A fill sets the title, the buttons, the road and the extra reward, then lays the
 * houses and either places the map at once or slides it on from the previous house. Houses come
 * from a pool and stay in `houses` between fills, index for index with what `housesAround`
 * returns.
 */
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { GameConst } from "#core/settings/game_const";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { stopTweens, tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import type { PrefabAsset } from "#engine/assets/assets";
import { instantiate } from "#engine/scene/prefab";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { host } from "#host/host";
import { GuideManager } from "#missions/guides/guide_manager";
import { housesAround, PAGE } from "./map_path";
import { PassHouse } from "./pass_house";
import { PassRoad } from "./pass_road";
import { PvePto } from "./pve_pto";
import { AUTO_DROP_KEY, chapterTitle, stageText } from "./stage_looks";

/** Stages from this id on lie on no path. */
const OFF_THE_PATH = 1000001;

/**
 * Drops what `showView` returns, so that a void handler can return the call directly.
 */
const show = (entry: ViewEntry, params?: unknown): void => void ViewManager.Instance.showView(entry, params);

/** The campaign's map: the stages of the chapter along their path, and the tax cart below. */
@component("PassView")
export class PassView extends BaseView {
  @BindView(Label) passTitle!: Label;
  @BindView(Button) btnBattle!: Button;
  @BindView(Button) btnAward!: Button;
  @BindView(Button) btnOnhook!: Button;
  @BindView(Button) btnChapterAward!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnClose!: Button;
  @BindView() chapterRed!: Node;
  @BindView() freeRed!: Node;
  /** The next extra reward. */
  @BindView() itemNode!: Node;
  @BindView(Label) chapterLabel!: Label;
  @BindView(List) itemList!: List;
  /** Holds the upper and the lower page of the map; the current house stands as high as `posNode`. */
  @BindView() bgNode!: Node;
  @BindView() posNode!: Node;
  @BindView() lblComplete!: Node;
  @BindView(PassRoad) road!: PassRoad;
  passItem!: PrefabAsset;

  /**
   * Reads `passItem` only when a house has to be made; the field has no value yet while the view
   * is being constructed.
   */
  private readonly _poolPass = new NodePool(() => instantiate(this.passItem));
  /**
   * The houses on the map, in the order of `housesAround`: the neighbour at index - 1 is the stage
   * before.
   */
  private readonly houses: PassHouse[] = [];
  private _passId?: number;
  /** The taxes have opened by themselves during this visit. */
  private _isOpen = false;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.PASS_UPDATE, this.fill, this);
    EventManager.Instance.on(EventConfig.PASS_HOOK_UPDATE, this.onTaxes, this);
  }

  /**
   * `fill` does nothing when no progress has arrived yet; PASS_UPDATE then makes up for it.
   * Clearing `_isOpen` lets the taxes open by themselves once more in this visit.
   */
  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.fill();
    this.initRedInfo(viewInfo.redDot);
    GuideManager.ins.firstPve();
    PvePto.rpc_server_pve_hook_info();
    this._isOpen = false;
  }

  /**
   * Any path but CHAPTER goes to the quick claim's dot, so a third path needs a case of its own.
   */
  override updateARedPointNum(path: string): void {
    (path === RedDotConfig.CHAPTER ? this.chapterRed : this.freeRed).active = RedDotManager.Instance.isRedDot(path);
  }

  /**
   * Buttons without a case close the view, `btnClose` among them, so a new button must get its
   * case here. `lock` holds the text to show while the taxes are locked, and is falsy once they
   * are open.
   */
  override onClickHandler(button: Button): void {
    playClick();
    const lock = Tools.openLock(UnLockConfig.GJ);
    switch (button) {
      case this.btnAward:
        return lock ? TipsManager.Instance.showTips(lock) : show(ViewConfig.PASS_ONHOOK);
      case this.btnOnhook:
        return PvePto.hasQuickClaim ? show(ViewConfig.ONHOOK_BUY) : TipsManager.Instance.showTips("今日购买已达上限");
      case this.btnBattle:
        return show(ViewConfig.PASS_CHALLENGE);
      case this.btnChapterAward:
        return show(ViewConfig.PASS_AWARD_SHOW);
      case this.btnTips:
        return show(ViewConfig.TIPS_TEXT_VIEW, TextConfig.PASS);
      default:
        this.closeView();
    }
  }

  override onDestroy(): void {
    this._poolPass.clear();
  }

  /**
   * Runs on every progress record, so each step must bear repetition. `road.roll` does: it starts
   * its timers once, but lays the coins anew each time.
   */
  private fill(): void {
    const info = PvePto.pveInfo;
    if (!info) return;
    if (info.trigger) show(ViewConfig.CHAPTER_TIP, info);
    this.passTitle.text = chapterTitle(" - ");
    this.btnOnhook.node.active = !!info.isHook && !Tools.openLock(UnLockConfig.GJ);
    this.road.roll();
    this.showExtraReward();
    this.btnBattle.node.active = !PvePto.isComplete;
    this.lblComplete.active = PvePto.isComplete;
    // Writes the default only where nothing is stored; a stored "0" is a non-empty string and
    // stays.
    if (!host().storage.get(AUTO_DROP_KEY)) host().storage.set(AUTO_DROP_KEY, "1");
    this.layHouses();
  }

  private showExtraReward(): void {
    // The ids ascend, so this is the lowest stage whose extra reward isn't taken, cleared or not.
    // With all of them taken it is undefined, and the panel hides.
    this._passId = PvePto.extraRewardIds.find((id) => !PvePto.isExtraTaken(id));
    this.itemNode.active = !!this._passId;
    if (!this._passId) return;
    this.chapterLabel.text = `${stageText(this._passId, "-")}额外奖励`;
    showRewards(this.itemList, PvePto.getPassTable(this._passId)!.extraReward!);
  }

  private layHouses(): void {
    const { nowPassId, current, isComplete } = PvePto;
    const chapter = PvePto.stageIds.filter((id) => id < OFF_THE_PATH && PvePto.getPassTable(id)!.cid === current.stage.cid);
    const shown = housesAround(chapter, nowPassId);
    // Takes the surplus off the end: with 7 houses and 5 to show, the last two go back to the
    // pool. They lose the mark of the current house first, so as not to carry it to another stage.
    for (const house of this.houses.splice(shown.length)) {
      house.updateNow(false);
      this._poolPass.put(house.node);
    }
    for (const [i, { id, place, isAbove }] of shown.entries()) {
      const house = (this.houses[i] ??= this._poolPass.get()!.getComponent(PassHouse)!);
      // The place is relative to a page, so the parent has to be the right one: child 0 of
      // `bgNode` is the upper page, child 1 the lower.
      house.node.parent = this.bgNode.children[isAbove ? 0 : 1]!;
      house.node.setPosition(place[0], place[1]);
      house.updateData(id);
      house.updateBtn(id >= nowPassId);
    }
    const index = shown.findIndex(({ id }) => id === nowPassId);
    // For the first house shown, index - 1 is -1 and `previous` is undefined; with nowhere to
    // march from, the map is placed at once.
    const [previous, house] = [this.houses[index - 1], this.houses[index]!];
    if (previous && PvePto.isPassUp && !isComplete) return this.march(previous, house);
    this.bringTo(house);
    house.updateNow(!isComplete);
  }

  /** How far the pages must move for a house to stand at the anchor's height. */
  private wayTo({ node }: PassHouse): number {
    // Both heights are taken in `bgNode`'s space. With the anchor at 20, a page at -100 and the
    // house at 300 on it, the way is 20 - 200 = -180: the pages go down.
    return this.bgNode.toLocal(this.posNode.worldPosition).y - (node.parent!.y + node.y);
  }

  /**
   * A slide still running would carry the pages on past their new place, so it is stopped first.
   * The upper page is set from the lower one, which keeps them exactly PAGE apart whichever of
   * them holds the house.
   */
  private bringTo(house: PassHouse): void {
    const [upper, lower] = this.bgNode.children as [Node, Node];
    const way = this.wayTo(house);
    for (const page of [upper, lower]) stopTweens(page);
    lower.y += way;
    upper.y = lower.y + PAGE;
  }

  private march(from: PassHouse, to: PassHouse): void {
    // Cleared before the slide starts, so that another record doesn't play the same move again.
    PvePto.isPassUp = false;
    this.bringTo(from);
    from.updateNow(true);
    const [upper, lower] = this.bgNode.children as [Node, Node];
    // Measured after `bringTo(from)`, because the slide is relative: a way taken from the old
    // position would miss the house.
    const way = this.wayTo(to);
    const slide = (page: Node) => tween(page).delay(0.6).by(0.5, { y: way }, { easing: "sineInOut" });
    slide(lower).start();
    // Both pages get the same delay and way, and so stay together. Only this one carries the
    // callback, which hands the mark over once, after 0.6 + 0.5 = 1.1 seconds.
    slide(upper)
      .call(() => {
        from.updateNow(false);
        to.updateNow(true);
      })
      .start();
  }

  private onTaxes(): void {
    // Comes before the early return, since the cart has to follow every tax record, even when the
    // dialog stays shut.
    this.road.updateCart();
    // A guide leads there itself, or elsewhere.
    if (this._isOpen || GameConst.IS_SYS_GUIDING || Tools.openLock(UnLockConfig.GJ) || PvePto.accrued.share < 1) return;
    // Set before the dialog opens; later records with full taxes then leave the player alone until
    // the next visit.
    this._isOpen = true;
    show(ViewConfig.PASS_ONHOOK);
  }
}
