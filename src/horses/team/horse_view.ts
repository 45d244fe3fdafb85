import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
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
import { CollectType } from "#generals/general_const";
import { GeneralPto } from "#generals/general_pto";
import { awaitAnswer } from "#net/await_answer";
import { TEAM_SLOTS } from "../horse_const";
import { slotDot } from "../horse_dots";
import { HorsePto } from "../horse_pto";
import { awakenRow, canAwaken } from "../horse_rules";
import type { HorseRecord } from "../schema";
import { skillLevel, battleSkillText, beside } from "../skill_texts";
import { HorseSlotPage } from "./horse_slot_page";

/** The second page of the general screen: the horse of each team slot, and the way to all else that concerns horses. */
@component("HorseView")
export class HorseView extends HorseSlotPage {
  @BindView(List) itemTap!: List;
  @BindView() bgName!: Node;
  @BindView() nodeName!: Node;
  @BindView(SpriteExtends) quaName!: SpriteExtends;
  @BindView(Button) btnLvReset!: Button;
  @BindView(Button) btnSkillReset!: Button;
  @BindView(Button) btnAwaken!: Button;
  @BindView(Button) btnChange!: Button;
  @BindView(Button) btnHorse!: Button;
  @BindView(Button) btnCatch!: Button;
  @BindView(Button) btnOnhook!: Button;
  @BindView(Button) btnCollect!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView() changeRed!: Node;
  @BindView() catchRed!: Node;
  @BindView() onhookRed!: Node;
  @BindView() collectRed!: Node;

  protected readonly effectPreview = ViewConfig.HORSE_SKILL_SHOW;

  override onLoad(): void {
    super.onLoad();
    this.itemTap.repeatSelect = true;
    this.itemTap.onRender = (cell, i) => {
      const red = RedDotManager.Instance.isRedDot(slotDot(i + 1));
      cell.getComponent(TypeTapItem)!.updateDate(Tools.getTapFightByType(i + 1)!, UrlConfig.GENERAL_ATLAS, 80, red);
    };
    this.itemTap.onSelect = (_, index, _previous, byTouch) => {
      if (byTouch) playClick();
      GeneralPto.tapFightType = index + 1;
      this.showSlot(index + 1);
    };
    for (const slot of TEAM_SLOTS) this.setRedCb(slotDot(slot), "HorseView", () => this.itemTap.refresh());
    this.followDot(RedDotConfig.HORSE_CATCH, this.catchRed);
    this.followDot(RedDotConfig.HORSE_ONHOOK, this.onhookRed);
    this.followDot(RedDotConfig.HORSE_COLLECT, this.collectRed);
  }

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.FUNC_OPEN, this.onFuncOpen, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.itemTap.count = TEAM_SLOTS.length;
    this.itemTap.selectedIndex = Math.max(0, TEAM_SLOTS.indexOf(GeneralPto.tapFightType ?? 0));
  }

  private onFuncOpen(code: string): void {
    if (code === UnLockConfig.ZQJX) this.refresh();
  }

  protected override followSlot(): void {
    super.followSlot();
    this.followLeaf("apply", this.changeRed);
  }

  protected override refresh(): void {
    for (const part of [this.starNode, this.bgName, this.nodeName, this.lblLv.node]) part.active = !!this.hid;
    super.refresh();
  }

  protected override draw(horse: HorseRecord): void {
    super.draw(horse);
    this.quaName.loadSpriteFrame(Tools.getWarBgByQua(horse.qua), UrlConfig.QUALITY_ATLAS);
    this.btnAwaken.node.active = canAwaken(horse);
    this.btnLvReset.node.active = horse.lv > 1;
  }

  protected showCost(owned: number, cost: number): void {
    this.lblCost.text = `${Tools.getNumberSimplify(owned)}/${cost}`;
    this.lblCost.color = owned >= cost ? "#5A4C31" : "#AD3825";
  }

  /** The values that levels and stages change stand out. */
  protected override describe(horse: HorseRecord): string {
    const lv = skillLevel(horse);
    const tier = canAwaken(horse) ? (awakenRow(horse.awakenLv)?.skillAddKey ?? 0) : -1;
    return battleSkillText(horse, "#685646", (value, i, { lvPropMapArr }) => {
      const other = beside(beside(lvPropMapArr, tier), lv)?.[i];
      return other && other !== value ? "#19980B" : undefined;
    });
  }

  override onClickHandler(button: Button): void {
    super.onClickHandler(button);
    const views = ViewManager.Instance;
    const { horse } = this;
    if (button === this.btnChange) void views.showView(ViewConfig.HORSE_APPLY, { fightType: this.slot, horseItem: horse });
    else if (button === this.btnHorse) void views.showView(ViewConfig.HORSE_BAG);
    else if (button === this.btnCatch) void views.showView(ViewConfig.HORSE_CATCH);
    else if (button === this.btnOnhook) void views.showView(ViewConfig.HORSE_ONHOOK);
    else if (button === this.btnCollect) void views.showView(ViewConfig.COLLECT, CollectType.Horse);
    else if (button === this.btnTips) void views.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.HORSE);
    if (!horse) return;
    if (button === this.btnStrength && this.levelUp()) awaitAnswer(button, "rpc_client_horse_upgrade");
    else if (button === this.btnLvReset) this.askLevelReset(horse);
    else if (button === this.btnAwaken) this.openUnless(Tools.openLock(UnLockConfig.ZQJX), ViewConfig.HORSE_AWKEN);
    else if (button === this.btnSkillReset) {
      const missing = HorsePto.getMisc().washNeed - horse.stars;
      this.openUnless(Tools.openLock(UnLockConfig.ZQXL) || (missing > 0 ? `再融合${missing}次后解锁` : ""), ViewConfig.HORSE_SKILL_RESET);
    }
  }

  private openUnless(refusal: string, entry: ViewEntry): void {
    if (refusal) TipsManager.Instance.showTips(refusal);
    else void ViewManager.Instance.showView(entry, this.hid);
  }
}
