/*
 * Runs the window that holds the three talent pages, with one tab for each. A selection in the tab
 * list goes through onTab, which checks the lock, records the page, swaps the title and shows and
 * starts the matching child of cView. Sales arrive as two events: one stores the gains, the other
 * starts the coins and, a little later, the labels that read those gains. The order of TABS, of
 * TalentPage and of the children of cView must agree, since one index serves them all.
 */
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonGameTap } from "#core/menus/common_game_tap";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { stopTweens, tween } from "#engine/motion/tween";
import { app } from "#engine/scene/app";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import { clone } from "#engine/scene/prefab";
import { Label } from "#engine/text/label";
import { random } from "#engine/time/time";
import { TalentPage } from "./talent_pto";

/**
 * An empty red means that the tab has no red dot. The rules belong to the help button, which opens
 * those of the page on show.
 */
const TABS = [
  { title: "天 赋", image: "font_talent_01", atlas: UrlConfig.TALENT_ATLAS, rules: TextConfig.TALENT, red: "" },
  { title: "战 法", image: "font_zhanfa_01", atlas: UrlConfig.ZHANFA_ATLAS, rules: TextConfig.ZHANFA, red: RedDotConfig.TALENT_ZHANFA },
  { title: "研 究", image: "font_zhanfa_02", atlas: UrlConfig.ZHANFA_ATLAS, rules: TextConfig.ZHANFA_DRAW, red: RedDotConfig.TALENT_DRAW },
];
/** Where the gains of a sale go. */
const PURSE_X = 225;

/**
 * A whole number that can equal least but not below: between(100, 300) gives 100 to 299.
 */
const between = (least: number, below: number): number => least + Math.floor(random() * (below - least));

/** Hosts talents, war tactics and research, and lets the coins of a sale fly. */
@component("GeneralTalentView")
export class GeneralTalentView extends BaseView {
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(List) tapList!: List;
  @BindView() cView!: Node;
  @BindView() sellNode!: Node;
  @BindView() LabelNode!: Node;
  @BindView() addNode!: Node;
  @BindView(SpriteExtends) imgTitle!: SpriteExtends;

  /**
   * Changes only once a tab has passed the lock check, so a refused tab leaves it at the page
   * still on show.
   */
  private page = TalentPage.TALENT;
  /**
   * Kept from the award event until the next one replaces it. The award must arrive before the
   * labels are built, 0.8 seconds after the sale's other event.
   */
  private gains: RewardEntry[] = [];
  /** How far the lower edge lies below that of the design. */
  private excess = 0;
  /**
   * The arrow reads addNode when a label is first needed, not while the view is being constructed.
   */
  private readonly labels = new NodePool(() => clone(this.addNode));

  get selectedId(): TalentPage {
    return this.page;
  }

  override onLoad(): void {
    super.onLoad();
    // Half of the extra height, as the page is centred: a visible height of 1624 gives (1624 -
    // 1340) / 2 = 142.
    this.excess = (app.visibleHeight - 1340) / 2;
    this.tapList.onRender = (cell, i) => {
      const { title, red } = TABS[i]!;
      // The flag before the width is true for each tab but the last. The test of red keeps an
      // empty name from reaching the red dot manager.
      cell.getComponent(CommonGameTap)!.updateData(title, i < TABS.length - 1, 198, !!red && RedDotManager.Instance.isRedDot(red));
    };
    this.tapList.onSelect = (cell, index, previous, byTouch) => this.onTab(cell, index, previous, byTouch);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.TALENT_SELL_AWARD, (gains: RewardEntry[]) => (this.gains = gains), this);
    EventManager.Instance.on(EventConfig.TALENT_SELL_ACT, this.playSale, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.labels.clear();
  }

  /**
   * Can run again on a view that was open before. Clearing the selection silently makes the next
   * assignment a real change, even for the same tab. A page outside TABS, such as 3, falls back to
   * talents.
   */
  override initView(viewInfo: ViewEntry, page = TalentPage.TALENT): void {
    super.initView(viewInfo, page);
    this.tapList.count = TABS.length;
    this.tapList.selectSilently(-1);
    this.tapList.selectedIndex = TABS[page] ? page : TalentPage.TALENT;
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.tapList.node);
  }

  /**
   * Drawing the cells again is enough, since onRender asks for the red dots afresh.
   */
  override updateARedPointNum(): void {
    this.tapList.refresh();
  }

  private onTab(cell: Node | null, index: TalentPage, previous: number | undefined, byTouch: boolean): void {
    // The talent tab is exempt, so there is always a page to fall back to. For the others a
    // non-empty result means locked and is itself the text of the tip.
    const locked = index !== TalentPage.TALENT && Tools.openLock(UnLockConfig.ZF);
    if (locked) {
      // With no earlier tab the talent tab is selected in the normal way, so that its page gets
      // started. Otherwise the old page is still on show, and only the mark in the list has to go
      // back.
      if (previous === undefined) this.tapList.selectedIndex = TalentPage.TALENT;
      else this.tapList.selectSilently(previous);
      return TipsManager.Instance.showTips(locked);
    }
    // Selections made by code, as in initView, stay without sound and sparkle.
    if (byTouch) {
      playClick();
      EffectManager.Instance.showEft("tx_ui_zr_dianji", 1, null, EffectType.ACTION, cell);
    }
    this.page = index;
    this.imgTitle.loadSpriteFrame(TABS[index]!.image, TABS[index]!.atlas);
    // The page is made active before its initView runs, and initView runs on every accepted
    // selection, not just the first.
    for (const [i, child] of this.cView.children.entries()) child.active = i === index;
    this.cView.children[index]!.getComponent(BaseView)!.initView();
  }

  private playSale(): void {
    // The coins need about 1 second in all, so the labels appear shortly before they land. The
    // page is tested again in showGains because the player may have changed tabs meanwhile.
    this.scheduleOnce(() => this.showGains(), 0.8);
    if (this.page === TalentPage.TALENT) for (const [i, coin] of this.sellNode.children.entries()) this.flyCoin(coin, 25 * (i + 1));
  }

  private showGains(): void {
    if (this.page !== TalentPage.TALENT) return;
    const holder = this.LabelNode;
    const clear = (): void => [...holder.children].forEach((label) => this.labels.put(label));
    // The old tween must stop first: its last step is a clear, which would otherwise sweep away
    // the labels of this sale. Clearing walks over a copy of the children, so that taking labels
    // out cannot disturb the loop.
    stopTweens(holder);
    clear();
    holder.setPosition(PURSE_X, -600 - this.excess);
    for (const { id, amount } of this.gains) {
      const label = holder.addChild(this.labels.get()!);
      label.active = true;
      label.find("addLabel")!.getComponent(Label)!.text = `+${amount}`;
      label.find("resIcon")!.getComponent(SpriteExtends)!.loadSmallIcon(id);
    }
    tween(holder).by(0.5, { y: 50 }).call(clear).start();
  }

  /** It jumps out of the stone, bounces and flies off the lower edge. */
  private flyCoin(coin: Node, reach: number): void {
    const trail = coin.childByName("tuowei")!;
    // Later coins have a larger reach and scatter wider, from 25 for the first to 150 for the
    // sixth. With dx = 10 the coin lands at x 60 and its second arc bends through x 60 + 10 + 200
    // = 270 before it turns to the purse. A dx of 0 counts as left. The end height subtracts
    // sellNode.y because coins move in that node's own coordinates.
    const dx = between(-reach, reach);
    const side = dx > 0 ? 1 : -1;
    const landing = { x: dx + 50 * side, y: -50 };
    stopTweens(coin);
    coin.setPosition(0, 0);
    coin.active = true;
    trail.active = false;
    tween(coin)
      .curve(0.2, { x: dx, y: between(100, 300) }, landing, { easing: "backIn" })
      .by(0.05, { y: 20 })
      .by(0.05, { y: -20 })
      .call(() => (trail.active = true))
      .delay(0.1)
      .curve(
        0.6,
        { x: landing.x + dx + 200 * side, y: landing.y },
        { x: PURSE_X, y: -900 - this.excess - this.sellNode.y },
        { easing: "backIn" },
      )
      .call(() => (coin.active = false))
      .start();
  }

  /**
   * Any button other than btnClose opens the rules, so a further button in this view needs a
   * branch of its own.
   */
  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClose) this.closeView();
    else void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TABS[this.page]!.rules);
  }
}
