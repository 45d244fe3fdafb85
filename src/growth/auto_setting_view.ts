import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { PageSelectView } from "#core/menus/page_select_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import type { Node } from "#engine/scene/node";
import { attributeName, colorOnDark } from "./attribute_texts";
import { GrowthDialog } from "./growth_dialog";

/** The classes that are filtered, two wished attributes for each, only stronger ones, several at once, faster. */
export type AutoTicks = Record<"type" | "tapIdx" | "zl" | "dz" | "js", string[]>;

/** The lowest quality that is kept, and how many come at once. */
export interface AutoChoice {
  qua: number;
  count: number;
}

/** What the form offers to the player as he is now. */
export interface AutoOffer {
  qualities: number[];
  /** What a class's first and second wish can be. */
  attributes: [string[], string[]];
  /** How many can come at once, each with the level that it needs. */
  batches: Record<string, number>;
  level: number;
  /** The kind of that level, as the drop-down knows it. */
  lockType: number;
  lockText(level: number): string;
  /** A card allows the faster speed. */
  mayHasten: boolean;
}

/** The drop-downs between these two are the wishes, two for each class. */
const [QUALITY, BATCH] = [0, 9];

export const markOf = (button: Button): Node => button.node.children[1]!;
export const tickOf = (button: Button): string[] => (markOf(button).active ? ["1"] : []);

/** The form that sets up forging or comprehending by itself, laid out by `AutoForm`; nothing counts before the start. */
export abstract class AutoSettingView extends GrowthDialog {
  @BindView(Button) btnTickD!: Button;
  @BindView(Button) btnTickJ!: Button;
  @BindView(Button) btnTickG!: Button;
  @BindView(Button) btnTickS!: Button;
  @BindView(Button) btnForceTaick!: Button;
  @BindView(Button) btnSpeedTick!: Button;
  @BindView(Button) btnNumTick!: Button;
  @BindView(Button) btnPage!: Button;
  @BindView(Button) btnStart!: Button;
  @BindView() tog!: Node;
  @BindView() speedLabel!: Node;

  private selects: PageSelectView[] = [];
  private choice: AutoChoice = { qua: 0, count: 0 };
  private qualities: number[] = [];
  private wishes: string[] = [];

  protected abstract get offer(): AutoOffer;
  /** The settings that the server holds. */
  protected abstract get stored(): AutoChoice;
  protected abstract getTick(key: keyof AutoTicks): string[];
  /** Leads to the card that allows the faster speed. */
  protected abstract offerCard(): void;
  protected abstract send(choice: AutoChoice, ticks: AutoTicks): void;

  private get classTicks(): Button[] {
    return [this.btnTickD, this.btnTickJ, this.btnTickG, this.btnTickS];
  }

  private get batches(): { size: number; lock: number }[] {
    return Object.entries(this.offer.batches).map(([size, lock]) => ({ size: Number(size), lock }));
  }

  override onLoad(): void {
    super.onLoad();
    this.selects = this.tog.children.flatMap((child) => child.getComponent(PageSelectView) ?? []);
    for (const [i, select] of this.selects.entries()) select.setSelectHandler(this, (option) => this.onSelect(i, option), this.btnPage);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MONTH_CARD_UPDATE, this.showCardNote, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.choice = this.stored;
    this.showQualities();
    this.showWishes();
    this.showBatches();
    this.showCardNote();
    for (const [i, button] of this.classTicks.entries()) markOf(button).active = !!this.getTick("type")[i];
    markOf(this.btnForceTaick).active = !!this.getTick("zl")[0];
    markOf(this.btnNumTick).active = !!this.getTick("dz")[0];
    markOf(this.btnSpeedTick).active = !!this.getTick("js")[0] && this.offer.mayHasten;
  }

  /** What the player has arranged stays. */
  override refill(): void {
    this.showBatches();
    this.showCardNote();
  }

  private showQualities(): void {
    this.qualities = this.offer.qualities;
    const chosen = Math.max(0, this.qualities.indexOf(this.choice.qua));
    const options = this.qualities.map((qua) => ({ str: `${Tools.getQualityName(qua)}以上`, color: colorOnDark(qua) }));
    this.onSelect(QUALITY, chosen);
    this.selects[QUALITY]!.setInfos(options, chosen);
  }

  private showWishes(): void {
    this.wishes = Array.from({ length: BATCH - 1 }, (_, i) => this.getTick("tapIdx")[i] ?? "");
    for (const [i, wish] of this.wishes.entries()) {
      const ids = this.offer.attributes[i % 2]!;
      const options = ["未选择", ...ids.map(attributeName)].map((str) => ({ str }));
      this.selects[i + 1]!.setInfos(options, ids.indexOf(wish) + 1);
    }
  }

  protected showBatches(): void {
    const { level, lockType } = this.offer;
    const options = this.batches.map(({ size, lock }) => ({
      ...(level < lock ? { str: `${size}(Lv.${lock})`, color: "#fe4e37" } : { str: `${size}`, color: "#FFFFFF" }),
      lockType,
      lock,
    }));
    const chosen = this.batches.findIndex(({ size }) => size === this.choice.count);
    this.selects[BATCH]!.setInfos(options, Math.max(0, chosen));
  }

  private showCardNote(): void {
    this.speedLabel.active = !this.offer.mayHasten;
  }

  private onSelect(select: number, option: number): void {
    if (select === QUALITY) this.choice.qua = this.qualities[option]!;
    else if (select === BATCH) this.choice.count = this.batches[option]!.size;
    else this.wishes[select - 1] = this.offer.attributes[(select - 1) % 2]![option - 1] ?? "";
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnStart) this.begin();
    else if (button === this.btnPage) for (const select of this.selects) select.setArrow(false);
    else if (button === this.btnSpeedTick && !this.offer.mayHasten) this.offerCard();
    else if (button !== this.btnNumTick || this.allowBatches()) markOf(button).active = !markOf(button).active;
  }

  /** Opens the screen of a feature, or says what it waits for. */
  protected visit(code: string, entry: ViewEntry, params?: unknown): void {
    const lock = Tools.openLock(code);
    if (lock) TipsManager.Instance.showTips(lock);
    else void ViewManager.Instance.showView(entry, params);
  }

  private allowBatches(): boolean {
    const { size, lock } = this.batches[0]!;
    const isOpen = this.offer.level >= lock;
    if (isOpen) this.choice.count = Math.max(size, this.choice.count);
    else TipsManager.Instance.showTips(this.offer.lockText(lock));
    return isOpen;
  }

  private begin(): void {
    this.send(this.choice, {
      type: this.classTicks.map((button) => tickOf(button)[0] ?? ""),
      tapIdx: this.wishes,
      zl: tickOf(this.btnForceTaick),
      dz: tickOf(this.btnNumTick),
      js: tickOf(this.btnSpeedTick),
    });
  }
}
