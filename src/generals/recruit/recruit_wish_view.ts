/*
 * Lets the player fill the wish slots of a pool from a list of candidates. Both lists lead to
 * toggle, which edits a local copy of the slots and repaints them. Nothing is sent until leave,
 * which asks for confirmation if a slot is still empty and then saves and closes.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { RecruitPto } from "./recruit_pto";
import { RecruitWishItem } from "./recruit_wish_item";

const WISH_RULES = 43;

/** Picks the red generals whom a pool favours; closing saves them. */
@component("RecruitWishView")
export class RecruitWishView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) wishList!: List;
  @BindView(List) genList!: List;
  @BindView(Button) btnBg!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnRecm!: Button;

  private recruitId = 0;
  private candidates: number[] = [];
  private slots: number[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.leave, this);
    // The candidates come from the table alone, so they are gathered once and do not depend on the
    // pool.
    this.candidates = Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_CARD_3) ?? {}).map(({ gid }) => gid);
    this.wishList.onRender = (cell, i) => cell.getComponent(RecruitWishItem)!.updateData(this.slots[i]!);
    this.genList.onRender = (cell, i) =>
      cell.getComponent(RecruitWishItem)!.updateData(this.candidates[i]!, this.slots.includes(this.candidates[i]!));
    // Tapping a filled slot takes its general out, since the id is found among the slots; an empty
    // slot passes 0, which toggle ignores.
    this.wishList.onSelect = (_, i) => this.toggle(this.slots[i]!);
    this.genList.onSelect = (_, i) => this.toggle(this.candidates[i]!);
  }

  override onEnable(): void {
    // Covers a record that arrives after the screen has opened, when initView found no slots to
    // take.
    EventManager.Instance.on(EventConfig.UPDATE_RECRUIT_INFO, this.takeSlots, this);
  }

  override initView(viewInfo: ViewEntry, recruitId: number): void {
    super.initView(viewInfo, recruitId);
    this.recruitId = recruitId;
    // Emptied first, because takeSlots does nothing while slots are held; otherwise the picks of
    // an earlier opening would stay.
    this.slots = [];
    this.takeSlots();
  }

  /** What is picked is saved only when the screen closes. */
  override refill(): void {}

  /** Once: a later state must not undo what the player has picked. */
  private takeSlots(): void {
    if (this.slots.length) return;
    // A copy, so that toggling does not alter the stored record before the player saves.
    this.slots = [...(RecruitPto.getRecuitInfo(this.recruitId)?.wishList ?? [])];
    this.wishList.count = this.slots.length;
    this.genList.count = this.candidates.length;
  }

  private toggle(gTmpId: number): void {
    if (!gTmpId) return;
    playClick();
    const chosen = this.slots.includes(gTmpId);
    // Looks for the general if it is chosen, else for the first empty slot. With [7, 0, 9, 0],
    // picking 5 gives [7, 5, 9, 0]; tapping 7 then gives [0, 5, 9, 0]. The others keep their
    // places.
    const slot = this.slots.indexOf(chosen ? gTmpId : 0);
    if (slot < 0) return TipsManager.Instance.showTips("最多选择4名武将");
    this.slots[slot] = chosen ? 0 : gTmpId;
    // Both lists depend on the slots: one shows them, the other takes its ticks from them.
    this.wishList.refresh();
    this.genList.refresh();
  }

  private leave(): void {
    const save = (): void => {
      RecruitPto.setWish(this.recruitId, this.slots);
      // The confirmation can be answered after this screen has gone; the picks are still saved,
      // but there is nothing left to close.
      if (this.isValid) this.closeView();
    };
    if (this.slots.includes(0)) SureTipView.openSureTip({ text: "需选择4名武将才能启用心愿单，是否仍要关闭？", sureFun: save });
    else save();
  }

  override onClickHandler(button: Button): void {
    playClick();
    // A tap on the background takes the same way out as the close button, so it also saves.
    if (button === this.btnBg) return this.leave();
    if (button === this.btnTips) return void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, WISH_RULES);
    // openLock gives the text to show while the feature is locked, and something falsy once it is
    // open.
    const lock = Tools.openLock(UnLockConfig.TJZR);
    if (lock) TipsManager.Instance.showTips(lock);
    else void ViewManager.Instance.showView(ViewConfig.GENERAL_RECM);
  }
}
