/*
 * Shows the horse of the chosen team slot on the general screen and opens the other horse pages
 * from its buttons. A tab choice stores the class in GeneralPto and in slot, then runs showDots
 * for the marks and refresh for the horse. refresh keeps the record it finds in horse, which
 * showCost and the click handler use afterwards. Events return to refresh or showCost, and red dot
 * changes to showDots, so nothing has to be passed along with them. describe builds the skill text
 * with changed values in green.
 */
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { HorseMenuType, ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TypeTapItem } from "#core/menus/type_tap_item";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { CollectType } from "#generals/general_const";
import { GeneralPto } from "#generals/general_pto";
import { awaitStep } from "#net/await_answer";
import { TEAM_SLOTS } from "../horse_const";
import { SLOT_LEAVES, slotDot } from "../horse_dots";
import { askLevelReset, levelCost, levelUp, showLevelUp } from "../horse_levels";
import { drawHorseStars, showHorseFigure, showHorseName } from "../horse_look";
import { HorsePto } from "../horse_pto";
import { awakenRow, canAwaken, effectSlots, knownHorse } from "../horse_rules";
import type { HorseRecord } from "../schema";
import { skillLevel, battleSkillText, beside } from "../skill_texts";
import { showAttrs } from "../widgets/horse_attr";
import { showEffects } from "../widgets/horse_skill_item";

/** The second page of the general screen: the horse of each team slot, and the way to all else that concerns horses. */
@component("HorseView")
export class HorseView extends BaseView {
  @BindView(List) itemTap!: List;
  @BindView() nodeHave!: Node;
  @BindView() nodeEmpty!: Node;
  @BindView(SpriteExtends) iconHorse!: SpriteExtends;
  @BindView() bgName!: Node;
  @BindView() nodeName!: Node;
  @BindView(SpriteExtends) quaName!: SpriteExtends;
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
  @BindView(Button) btnFusion!: Button;
  @BindView(Button) btnLvReset!: Button;
  @BindView(Button) btnSkillReset!: Button;
  @BindView(Button) btnAwaken!: Button;
  @BindView(Button) btnChange!: Button;
  @BindView(Button) btnHorse!: Button;
  @BindView(Button) btnMenu!: Button;
  @BindView(Button) btnCatch!: Button;
  @BindView(Button) btnOnhook!: Button;
  @BindView(Button) btnCollect!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnTips2!: Button;
  @BindView(Button) btnTips3!: Button;
  @BindView(Button) btnCloseChange!: Button;
  @BindView() chooseNode!: Node;
  @BindView() lvRed!: Node;
  @BindView() fusionRed!: Node;
  @BindView() changeRed!: Node;
  @BindView() menuRed!: Node;
  @BindView() catchRed!: Node;
  @BindView() onhookRed!: Node;
  @BindView() collectRed!: Node;

  /** The shown class, and its horse. */
  private slot = 1;
  private horse?: HorseRecord;

  get hid(): string {
    return HorsePto.getFormationHid(this.slot);
  }

  override onLoad(): void {
    super.onLoad();
    // initView may choose the tab that is already chosen, and both slot and contents are set in
    // onSelect.
    this.itemTap.repeatSelect = true;
    this.itemTap.onRender = (cell, i) => {
      // The tab gets its mark as a plain value at render time, so showDots has to refresh the list
      // to change it.
      const red = RedDotManager.Instance.isRedDot(slotDot(i + 1));
      cell.getComponent(TypeTapItem)!.updateDate(Tools.getTapFightByType(i + 1)!, UrlConfig.GENERAL_ATLAS, 80, red);
    };
    this.itemTap.onSelect = (_, index, _previous, byTouch) => {
      if (byTouch) playClick();
      // initView reads this back, so a reopened page returns to the same class.
      GeneralPto.tapFightType = index + 1;
      this.slot = index + 1;
      this.showDots();
      this.refresh();
    };
    // Slots that aren't shown matter here too, because showDots also redraws the marks on their
    // tabs.
    for (const slot of TEAM_SLOTS) for (const leaf of SLOT_LEAVES) this.setRedCb(slotDot(slot, leaf), "HorseView", this.showDots);
    for (const path of [RedDotConfig.HORSE_CATCH, RedDotConfig.HORSE_ONHOOK, RedDotConfig.HORSE_COLLECT])
      this.setRedCb(path, "HorseView", this.showDots);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.HORSE_MAINVIEW_UPDATE, this.refresh, this);
    EventManager.Instance.on(EventConfig.HORSE_UPDATE_INFO, this.refresh, this);
    // The feed is an item, so a change in the player's items needs just the price again, not the
    // whole page.
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.showCost, this);
    EventManager.Instance.on(EventConfig.FUNC_OPEN, this.refresh, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.itemTap.count = TEAM_SLOTS.length;
    // tapFightType may still be unset, and 0 then stands in; a class that isn't found gives -1,
    // raised to tab 0.
    this.itemTap.selectedIndex = Math.max(0, TEAM_SLOTS.indexOf(GeneralPto.tapFightType ?? 0));
  }

  private showDots(): void {
    const dots = RedDotManager.Instance;
    this.itemTap.refresh();
    this.lvRed.active = dots.isRedDot(slotDot(this.slot, "lvup"));
    this.fusionRed.active = dots.isRedDot(slotDot(this.slot, "fusion"));
    this.changeRed.active = dots.isRedDot(slotDot(this.slot, "apply"));
    // Without a leaf, slotDot gives the path for the slot as a whole, the same one its tab uses.
    this.menuRed.active = dots.isRedDot(slotDot(this.slot));
    this.catchRed.active = dots.isRedDot(RedDotConfig.HORSE_CATCH);
    this.onhookRed.active = dots.isRedDot(RedDotConfig.HORSE_ONHOOK);
    this.collectRed.active = dots.isRedDot(RedDotConfig.HORSE_COLLECT);
  }

  /**
   * In the prefab nodeHave doesn't hold the name plate, level, stars or help button, so these are
   * switched one by one. For an empty slot the old texts stay in the hidden nodes.
   */
  private refresh(): void {
    const { hid } = this;
    // The stable has the same help.
    for (const part of [this.nodeHave, this.starNode, this.bgName, this.nodeName, this.btnTips.node, this.lblLv.node]) part.active = !!hid;
    this.nodeEmpty.active = !hid;
    const horse = (this.horse = knownHorse(HorsePto.getHorseItem(hid)));
    if (!horse) return;
    showHorseFigure(this.iconHorse, horse.tmpId);
    showHorseName(this.lblName, horse);
    this.quaName.loadSpriteFrame(Tools.getWarBgByQua(horse.qua), UrlConfig.QUALITY_ATLAS);
    this.lblLv.text = `${horse.lv}级`;
    drawHorseStars(this.starNode, horse.stars);
    showAttrs(this.listAttr, horse);
    showEffects(this.listSkill, effectSlots(horse));
    this.lblDesc.text = describe(horse);
    this.btnAwaken.node.active = canAwaken(horse);
    // At level 1 there is nothing to reset.
    this.btnLvReset.node.active = horse.lv > 1;
    showLevelUp(this, horse);
    this.showCost();
  }

  /**
   * Runs on item events too, when there may be no horse or no further level; levelCost then gives
   * nothing and the old text stays.
   */
  private showCost(): void {
    const price = levelCost(this.horse);
    if (!price) return;
    this.lblCost.text = `${Tools.getNumberSimplify(price.owned)}/${price.cost}`;
    this.lblCost.color = price.owned >= price.cost ? "#5A4C31" : "#AD3825";
  }

  override onClickHandler(button: Button): void {
    playClick();
    const views = ViewManager.Instance;
    const { horse } = this;
    // These work for an empty slot too; btnChange then passes horseItem as undefined.
    if (button === this.btnChange) void views.showView(ViewConfig.HORSE_APPLY, { fightType: this.slot, horseItem: horse });
    else if (button === this.btnHorse) void views.showView(ViewConfig.HORSE_BAG);
    else if (button === this.btnMenu)
      void views.showView(ViewConfig.HORSE_MENU, { selectType: HorseMenuType.Strength, fightType: this.slot });
    else if (button === this.btnCatch) void views.showView(ViewConfig.HORSE_CATCH);
    else if (button === this.btnOnhook) void views.showView(ViewConfig.HORSE_ONHOOK);
    else if (button === this.btnCollect) void views.showView(ViewConfig.COLLECT, CollectType.Horse);
    else if (button === this.btnTips) void views.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.HORSE);
    else if (button === this.btnTips3) void views.showView(ViewConfig.HORSE_SKILL_SHOW);
    else if (button === this.btnCloseChange) this.chooseNode.active = false;
    // The buttons below need a horse, and their calls use it without a check.
    if (!horse) return;
    // awaitStep runs only after levelUp has returned true, since a request that wasn't sent would
    // bring no answer to wait for.
    if (button === this.btnStrength && levelUp(horse)) awaitStep(button, "rpc_client_horse_upgrade");
    else if (button === this.btnLvReset) askLevelReset(horse);
    else if (button === this.btnFusion) void views.showView(ViewConfig.HORSE_FUSION, horse.hid);
    else if (button === this.btnTips2) void views.showView(ViewConfig.HORSE_ACTIVE_SKILL_DETAILS, horse);
    else if (button === this.btnAwaken) this.openUnless(Tools.openLock(UnLockConfig.ZQJX), ViewConfig.HORSE_AWKEN);
    else if (button === this.btnSkillReset) {
      // With washNeed 5 and 3 stars, missing is 2 and the tip asks for two more fusions; with 5
      // stars it is 0 and the text is empty. The feature lock's own message comes first if there
      // is one.
      const missing = HorsePto.getMisc().washNeed - horse.stars;
      this.openUnless(Tools.openLock(UnLockConfig.ZQXL) || (missing > 0 ? `再融合${missing}次后解锁` : ""), ViewConfig.HORSE_SKILL_RESET);
    }
  }

  private openUnless(refusal: string, entry: ViewEntry): void {
    // Callers give their reason for refusing as text, and an empty text opens the page with the
    // current hid.
    if (refusal) TipsManager.Instance.showTips(refusal);
    else void ViewManager.Instance.showView(entry, this.hid);
  }
}

/** The values that levels and stages change stand out. */
function describe(horse: HorseRecord): string {
  const lv = skillLevel(horse);
  // -1 stands for a horse that can't be awakened; one that can but has no row for its stage gets
  // 0.
  const tier = canAwaken(horse) ? (awakenRow(horse.awakenLv)?.skillAddKey ?? 0) : -1;
  return battleSkillText(horse, "#685646", (value, i, { lvPropMapArr }) => {
    // Takes the value at the same index i from the row that beside picks by tier and level. A
    // value of 10 against 12 turns green; an equal, missing or zero one returns undefined and gets
    // no colour from here.
    const other = beside(beside(lvPropMapArr, tier), lv)?.[i];
    return other && other !== value ? "#19980B" : undefined;
  });
}
