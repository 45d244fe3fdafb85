import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FightTypeTapItem } from "#core/menus/fight_type_tap_item";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button, ButtonEvent } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { type HorseBagSlotInfo, bagSlots, offerSlots } from "../bag/bag_slots";
import { TEAM_SLOTS } from "../horse_const";
import { slotDot } from "../horse_dots";
import { showRows } from "../horse_lists";
import { drawHorseStars, showHorseName } from "../horse_look";
import { HorsePto } from "../horse_pto";
import { kindQuality, effectSlots, byTeam } from "../horse_rules";
import type { HorseRecord } from "../schema";
import { battleSkillText } from "../skill_texts";
import { HorseMenuView } from "./horse_menu_view";
import { HorseSlotPage } from "./horse_slot_page";
import { HorseStrengthHorseItem } from "./horse_strength_horse_item";

/** Seconds between two levels while the button is held. */
const REPEAT = 0.2;
const COLUMNS = 5;

/** The first page of the horse menu: a team slot's horse above the whole bag. */
@component("HorseStrengthView")
export class HorseStrengthView extends HorseSlotPage {
  /** The shown horse, which the bag lists first. */
  static hid1 = "";

  @BindView(List) itemTap1!: List;
  @BindView(List) list!: List;
  @BindView() lblEmpty!: Node;
  @BindView(Button) btnLeft!: Button;
  @BindView(Button) btnRight!: Button;
  @BindView(Button) btnBreak!: Button;

  protected readonly effectPreview = ViewConfig.HORSE_SKILL_PRE;
  private slots: HorseBagSlotInfo[] = [];

  override onLoad(): void {
    super.onLoad();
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
  }

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.HORSE_PACK_SIZE_UPDATE, this.showBag, this);
    EventManager.Instance.on(EventConfig.HORSE_DELETE_BACK, this.showBag, this);
  }

  override onDisable(): void {
    super.onDisable();
    this.stopRepeat();
  }

  override initView(viewInfo?: ViewEntry, params?: { fightType?: number }): void {
    super.initView(viewInfo, params);
    this.itemTap1.count = TEAM_SLOTS.length;
    this.itemTap1.selectedIndex = Math.max(0, TEAM_SLOTS.indexOf(params?.fightType ?? 0));
  }

  protected override followSlot(): void {
    super.followSlot();
    HorseStrengthView.hid1 = this.hid;
    const menu = ViewManager.Instance.getView(ViewConfig.HORSE_MENU.viewName);
    if (menu instanceof HorseMenuView) menu.updateRedKey(0, slotDot(this.slot));
  }

  protected override refresh(): void {
    this.showBag();
    super.refresh();
  }

  protected override onHorses(hids: readonly string[]): void {
    if (hids.includes(this.hid)) this.refresh();
    else this.showBag();
  }

  private showBag(): void {
    const shown = ({ hid }: HorseRecord): number => Number(hid === HorseStrengthView.hid1);
    const horses = HorsePto.getHorseList().sort((a, b) => shown(b) - shown(a) || byTeam(a, b));
    this.slots = bagSlots(horses, COLUMNS);
    showRows(this.list, this.slots.length, this.lblEmpty);
  }

  protected override draw(horse: HorseRecord): void {
    super.draw(horse);
    showHorseName(this.lblName, { ...horse, qua: kindQuality(horse) }, "");
    this.lblLv.text = `Lv.${horse.lv}`;
    drawHorseStars(this.starNode, horse.stars, true);
    if (horse.lv >= HorsePto.getMaxLv()) this.stopRepeat();
  }

  protected override slotsOf(horse: HorseRecord) {
    return effectSlots(horse, HorsePto.getMisc().maxHorseSkills);
  }

  protected override describe(horse: HorseRecord): string {
    return battleSkillText(horse, "#ffffff", "#90ff5f");
  }

  protected showCost(owned: number, cost: number): void {
    this.lblCost.text = cost;
    this.lblCost.color = owned >= cost ? "#ffffff" : "#ff4d37";
  }

  private startRepeat(): void {
    if (this.levelUp()) this.schedule(this.repeat, REPEAT);
  }

  private repeat(): void {
    if (!this.levelUp()) this.stopRepeat();
  }

  private stopRepeat(): void {
    this.unschedule(this.repeat);
  }

  private onCell({ horse, open }: HorseBagSlotInfo): void {
    playClick();
    if (!open) offerSlots();
    else if (horse && horse.hid !== this.hid)
      void ViewManager.Instance.showView(ViewConfig.HORSE_APPLY, { horseItem: horse, fightType: this.slot });
  }

  override onClickHandler(button: Button): void {
    super.onClickHandler(button);
    if (button === this.btnBreak) void ViewManager.Instance.showView(ViewConfig.HORSE_BREAK);
    else if (button === this.btnLeft) this.initView(this.viewInfo, { fightType: TEAM_SLOTS.at(this.slot - 2) });
    else if (button === this.btnRight) this.initView(this.viewInfo, { fightType: TEAM_SLOTS[this.slot % TEAM_SLOTS.length] });
  }
}
