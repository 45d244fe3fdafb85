/*
 * Shows four shelves of tactics, one for each class, with the equipped tactic and set tier of each
 * class. The parts are joined by position: lists, slots, tier labels and `shelves` all use the
 * class minus 1 as index. Callbacks are installed once in `onLoad`, while `initView` sorts the
 * shelves and sets the counts. Later events redraw levels, tiers or slots without sorting again,
 * so tactics don't move under the player's finger.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button, ButtonEvent } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { CollectType } from "#generals/general_const";
import { ResItem } from "#items/icons/res_item";
import { FIGHT_TYPES } from "../talents/talent_rules";
import { qualityOfTactic } from "./tactic_look";
import { WarItem } from "./war_item";
import { ZhanfaPto } from "./zhanfa_pto";

const show = (entry: ViewEntry, params?: unknown): void => void ViewManager.Instance.showView(entry, params);
/**
 * Gives 1 for a tactic whose red dot is lit and 0 otherwise, so that the sort can subtract it.
 */
const isReady = (id: number): number => Number(RedDotManager.Instance.isRedDot(ZhanfaPto.getZhanfaKey(id)));
/**
 * Tactics not yet activated rank 0 whatever their quality, which puts them behind activated ones
 * of higher rank.
 */
const rank = (id: number): number => (ZhanfaPto.getLevel(id) ? qualityOfTactic(id) : 0);

/** The library: a shelf of tactics for each class, and the four that go to war. */
@component("WarMagicView")
export class WarMagicView extends BaseView {
  @BindView(Button) btnShield!: Button;
  @BindView(Button) btnSword!: Button;
  @BindView(Button) btnBow!: Button;
  @BindView(Button) btnFan!: Button;
  @BindView(List) list1!: List;
  @BindView(List) list2!: List;
  @BindView(List) list3!: List;
  @BindView(List) list4!: List;
  @BindView(ResItem) res0!: ResItem;
  @BindView() lbl!: Node;
  @BindView() equipNode!: Node;
  @BindView(Button) btnCollect!: Button;
  @BindView() collectRed!: Node;

  /** By class minus 1, in the order they had when the tab was chosen. */
  private shelves: number[][] = [];

  /**
   * The order is that of the classes and must match the children of `equipNode` and `lbl`.
   */
  private get lists(): List[] {
    return [this.list1, this.list2, this.list3, this.list4];
  }

  override onLoad(): void {
    super.onLoad();
    for (const [c, list] of this.lists.entries()) {
      // `shelves` is read when a cell is drawn, not when the callback is made, so the callback
      // stays right after `initView` replaces the arrays.
      list.onRender = (cell, i) => cell.getComponentInChildren(WarItem)!.updateData(this.shelves[c]![i]!);
      list.onSelect = (_, i) => {
        playClick();
        // The whole shelf goes along, so the arrows of the detail dialog follow the order seen
        // here.
        show(ViewConfig.WAR_DESC, { zid: this.shelves[c]![i], list: this.shelves[c] });
      };
      this.equipNode.children[c]!.on(ButtonEvent.CLICK, () => {
        playClick();
        show(ViewConfig.WAR_EQUIP, c + 1);
      });
    }
    const bonds = RedDotConfig.TALENT_ZAHNFA_COLLECT;
    this.setRedCb(bonds, "WarMagicView", () => (this.collectRed.active = RedDotManager.Instance.isRedDot(bonds)));
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ZHANFA_UPDATE, this.showLevel, this);
    EventManager.Instance.on(EventConfig.ZHANFA_SUIT_UPDATE, this.showTiers, this);
    EventManager.Instance.on(EventConfig.ZHANFA_EQUIP, this.showSlots, this);
  }

  override initView(): void {
    super.initView();
    this.res0.setResType(ZhanfaPto.drawCost.id);
    this.res0.hidePlusBtn();
    // Tactics with a lit dot come first, then higher ranks. One at level 0 whose dot is lit
    // therefore stands before an activated one without a dot.
    this.shelves = FIGHT_TYPES.map((fightType) => ZhanfaPto.getIds(fightType).sort((a, b) => isReady(b) - isReady(a) || rank(b) - rank(a)));
    for (const [c, list] of this.lists.entries()) list.count = this.shelves[c]!.length;
    this.showTiers();
    this.showSlots();
  }

  private showLevel(id: number): void {
    // Only the list of the tactic's class is redrawn. An unknown id gives index -1, where there is
    // no list, and the call is skipped.
    this.lists[(ZhanfaPto.getZhanfaTable(id)?.fightType ?? 0) - 1]?.refresh();
    // The tactic may also be in a slot, which shows its level too.
    this.showSlots();
  }

  private showTiers(): void {
    for (const [c, label] of this.lbl.children.entries()) label.getComponent(Label)!.text = ZhanfaPto.getTier(c + 1);
  }

  /**
   * A class without an equipped tactic has no id or 0 here; its slot then shows the label instead
   * of the cell.
   */
  private showSlots(): void {
    for (const [c, slot] of this.equipNode.children.entries()) {
      const [id, cell] = [ZhanfaPto.equipIds[c], slot.childByName("warItem")!];
      cell.active = !!id;
      slot.childByName("noLabel")!.active = !id;
      if (id) cell.getComponent(WarItem)!.updateData(id, true);
    }
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnCollect) show(ViewConfig.COLLECT, CollectType.War);
    else show(ViewConfig.WAR_ARRT, [this.btnShield, this.btnSword, this.btnBow, this.btnFan].indexOf(button) + 1);
  }
}
