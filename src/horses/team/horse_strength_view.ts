/*
 * Shows one team slot's horse with its stats, price and red dots above a bag of horses, and raises
 * its level while the button is held. A choice in itemTap1 leads to showSlot, which stores the
 * slot and then runs showDots and refresh; the arrows reach the same path by calling initView.
 * refresh looks the horse up again from the formation, so events can be bound to it directly. The
 * level button works by press and release through a timer, while the other buttons go through
 * onClickHandler.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FightTypeTapItem } from "#core/menus/fight_type_tap_item";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button, ButtonEvent } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { type HorseBagSlotInfo, bagSlots, byTeam, offerSlots } from "../bag/bag_slots";
import { TEAM_SLOTS } from "../horse_const";
import { SLOT_LEAVES, slotDot } from "../horse_dots";
import { levelCost, levelUp, showLevelUp } from "../horse_levels";
import { showRows } from "../horse_lists";
import { drawHorseStars, showHorseFigure, showHorseName } from "../horse_look";
import { HorsePto } from "../horse_pto";
import { effectSlots, kindQuality, knownHorse } from "../horse_rules";
import type { HorseRecord } from "../schema";
import { battleSkillText } from "../skill_texts";
import { showAttrs } from "../widgets/horse_attr";
import { showEffects } from "../widgets/horse_skill_item";
import { HorseMenuView } from "./horse_menu_view";
import { HorseStrengthHorseItem } from "./horse_strength_horse_item";

/** Seconds between two levels while the button is held. */
const REPEAT = 0.2;
/**
 * The list in the strength prefab has columns={5}; the two must change together, since bagSlots is
 * given this number.
 */
const COLUMNS = 5;

/** The first page of the horse menu: a team slot's horse above the whole bag. */
@component("HorseStrengthView")
export class HorseStrengthView extends BaseView {
  /** The shown horse, which the bag lists first. */
  static hid1 = "";

  @BindView(List) itemTap1!: List;
  @BindView(Button) btnLeft!: Button;
  @BindView(Button) btnRight!: Button;
  @BindView() nodeHave!: Node;
  @BindView() nodeEmpty!: Node;
  @BindView(SpriteExtends) iconHorse!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblLv!: Label;
  @BindView() starNode!: Node;
  @BindView(List) listAttr!: List;
  @BindView(List) listSkill!: List;
  @BindView(RichText) lblDesc!: RichText;
  @BindView(Button) btnStrength!: Button;
  @BindView() nodeCost!: Node;
  @BindView(SpriteExtends) iconCoin!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView() lblGradeMax!: Node;
  @BindView() lvRed!: Node;
  @BindView(Button) btnFusion!: Button;
  @BindView() fusionRed!: Node;
  @BindView(Button) btnTips2!: Button;
  @BindView(Button) btnTips3!: Button;
  @BindView(Button) btnCloseChange!: Button;
  @BindView() chooseNode!: Node;
  @BindView(List) list!: List;
  @BindView() lblEmpty!: Node;
  @BindView(Button) btnBreak!: Button;

  /** The shown class, and its horse. */
  private slot = 1;
  private horse?: HorseRecord;
  /**
   * The list renders and selects by index into this array, so showBag fills it before it sets the
   * row count.
   */
  private slots: HorseBagSlotInfo[] = [];

  get hid(): string {
    return HorsePto.getFormationHid(this.slot);
  }

  override onLoad(): void {
    super.onLoad();
    // initView may set the index that is already chosen, and the page is drawn from onSelect, so a
    // repeated choice has to count too.
    this.itemTap1.repeatSelect = true;
    this.itemTap1.onRender = (cell, i) => {
      const tab = cell.getComponent(FightTypeTapItem)!;
      tab.updateDate(Tools.getTapFightByType(i + 1)!, UrlConfig.GENERAL_ATLAS, 160);
      tab.bindRed(slotDot(i + 1));
    };
    this.itemTap1.onSelect = (_, index, _previous, byTouch) => {
      if (byTouch) playClick();
      this.showSlot(index + 1);
    };
    this.list.onRender = (cell, i) => cell.getComponent(HorseStrengthHorseItem)!.updateData(this.slots[i]!, this.hid, this.slot);
    this.list.onSelect = (_, i) => this.onCell(this.slots[i]!);
    this.btnStrength.node.on(ButtonEvent.PRESS, this.startRepeat, this);
    this.btnStrength.node.on(ButtonEvent.RELEASE, this.stopRepeat, this);
    // The paths of all slots lead to showDots, which reads the current slot when it runs, so a
    // change of slot needs no new registration.
    for (const slot of TEAM_SLOTS) for (const leaf of SLOT_LEAVES) this.setRedCb(slotDot(slot, leaf), "HorseStrengthView", this.showDots);
  }

  override onEnable(): void {
    for (const event of [
      EventConfig.HORSE_MAINVIEW_UPDATE,
      EventConfig.HORSE_UPDATE_INFO,
      EventConfig.HORSE_PACK_SIZE_UPDATE,
      EventConfig.HORSE_DELETE_BACK,
    ])
      EventManager.Instance.on(event, this.refresh, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.showCost, this);
  }

  override onDisable(): void {
    super.onDisable();
    // The page may be closed while the button is held; without this the timer could go on asking
    // for levels.
    this.stopRepeat();
  }

  /** Also runs when the player comes back from the menu's other pages. */
  override initView(viewInfo?: ViewEntry, params?: { fightType?: number }): void {
    super.initView(viewInfo, params);
    this.itemTap1.count = TEAM_SLOTS.length;
    // The count comes first so that the index has a tab to point at. A type that isn't in
    // TEAM_SLOTS makes indexOf give -1, which Math.max turns into the first tab.
    this.itemTap1.selectedIndex = Math.max(0, TEAM_SLOTS.indexOf(params?.fightType ?? 0));
  }

  private showSlot(slot: number): void {
    this.slot = slot;
    const menu = ViewManager.Instance.getView(ViewConfig.HORSE_MENU.viewName);
    if (menu instanceof HorseMenuView) menu.updateRedKey(0, slotDot(slot));
    this.showDots();
    this.refresh();
  }

  private showDots(): void {
    this.lvRed.active = RedDotManager.Instance.isRedDot(slotDot(this.slot, "lvup"));
    this.fusionRed.active = RedDotManager.Instance.isRedDot(slotDot(this.slot, "fusion"));
  }

  private refresh(): void {
    const { hid } = this;
    // Set before showBag, whose sort reads it. The bag is drawn ahead of the early return, so it
    // also appears when the slot is empty.
    HorseStrengthView.hid1 = hid;
    this.showBag();
    this.nodeHave.active = !!hid;
    this.nodeEmpty.active = !hid;
    const horse = (this.horse = knownHorse(HorsePto.getHorseItem(hid)));
    if (!horse) return;
    showHorseFigure(this.iconHorse, horse.tmpId);
    // The name gets a copy of the record with the quality from kindQuality; the record keeps its
    // own qua.
    showHorseName(this.lblName, { ...horse, qua: kindQuality(horse) }, "");
    this.lblLv.text = `Lv.${horse.lv}`;
    drawHorseStars(this.starNode, horse.stars, true);
    showAttrs(this.listAttr, horse);
    showEffects(this.listSkill, effectSlots(horse, HorsePto.getMisc().maxHorseSkills));
    this.lblDesc.text = battleSkillText(horse, "#ffffff", "#90ff5f");
    showLevelUp(this, horse);
    this.showCost();
  }

  private showBag(): void {
    // Gives 1 for the shown horse and 0 for others. If b is shown, 1 - 0 is positive and b moves
    // ahead; for two others the difference is 0 and byTeam decides.
    const shown = ({ hid }: HorseRecord): number => Number(hid === HorseStrengthView.hid1);
    const horses = HorsePto.getHorseList().sort((a, b) => shown(b) - shown(a) || byTeam(a, b));
    this.slots = bagSlots(horses, COLUMNS);
    showRows(this.list, this.slots.length, this.lblEmpty);
    this.btnBreak.node.active = this.slots.length > 0;
  }

  private showCost(): void {
    const price = levelCost(this.horse);
    if (!price) return;
    this.lblCost.text = price.cost;
    // Red as soon as the player owns less than the price: 80 of 100 is red, 100 of 100 white.
    this.lblCost.color = price.owned >= price.cost ? "#ffffff" : "#ff4d37";
  }

  private startRepeat(): void {
    // The first level is asked for at the press itself, so a short tap gives one. If it is
    // refused, no timer starts.
    if (levelUp(this.horse)) this.schedule(this.repeat, REPEAT);
  }

  /** Ends by itself at the highest level, which has no price. */
  private repeat(): void {
    if (!levelUp(this.horse)) this.stopRepeat();
  }

  private stopRepeat(): void {
    // Works because schedule got the same method reference; a wrapper function there couldn't be
    // found again here.
    this.unschedule(this.repeat);
  }

  private onCell({ horse, open }: HorseBagSlotInfo): void {
    playClick();
    // A locked slot calls offerSlots; an open but empty one, or the horse already shown, does
    // nothing.
    if (!open) offerSlots();
    else if (horse && horse.hid !== this.hid)
      void ViewManager.Instance.showView(ViewConfig.HORSE_APPLY, { horseItem: horse, fightType: this.slot });
  }

  override onClickHandler(button: Button): void {
    playClick();
    const views = ViewManager.Instance;
    // The arrows wrap around. With four slots, left from slot 1 reads at(-1), the last, and right
    // from slot 4 reads index 4 % 4 = 0, the first; left from slot 3 reads at(1), which is slot 2.
    if (button === this.btnBreak) void views.showView(ViewConfig.HORSE_BREAK);
    else if (button === this.btnTips3) void views.showView(ViewConfig.HORSE_SKILL_PRE);
    else if (button === this.btnTips2 && this.horse) void views.showView(ViewConfig.HORSE_ACTIVE_SKILL_DETAILS, this.horse);
    else if (button === this.btnFusion && this.hid) void views.showView(ViewConfig.HORSE_FUSION, this.hid);
    else if (button === this.btnCloseChange) this.chooseNode.active = false;
    else if (button === this.btnLeft) this.initView(this.viewInfo, { fightType: TEAM_SLOTS.at(this.slot - 2) });
    else if (button === this.btnRight) this.initView(this.viewInfo, { fightType: TEAM_SLOTS[this.slot % TEAM_SLOTS.length] });
  }
}
