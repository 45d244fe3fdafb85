import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { Layout } from "#engine/layout/layout";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import type { TextAlign } from "#engine/text/text_paint";
import { playClick } from "../audio/click_sound";
import { AwaitedCommands } from "../data/awaited_commands";
import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import { BaseView } from "../views/base_view";
import { BindView } from "../views/bind_view";
import { paperText } from "./paper_text";
import { CommonPopupBg1 } from "../menus/common_popup_bg1";
import { showWithAtlas } from "../resources/rich_atlas";
import { stepAside } from "./step_aside";
import { ViewConfig, type ViewEntry } from "../catalogues/view_config";
import { ViewManager } from "../views/view_manager";
import "../widgets/follow_height";
import "../widgets/scroll_text";
import "../widgets/url_click_handler";

/** What a confirm dialog says and does. */
export interface SureTipInfo {
  /** "提 示" by default. */
  title?: string;
  /** Rich text; what players wrote goes through `escapeRichText` first. */
  text?: string;
  /** Centred by default. */
  textHorizontal?: TextAlign;
  /** The atlas of the pictures in the text. */
  imageAtlasStr?: string;
  sureStr?: string;
  cancelStr?: string;
  /** 0: none, 1: only confirm, else both. */
  btnCount?: number;
  hideCloseBtn?: boolean;
  /** Darkens what lies behind the dialog on layers without a mask. */
  showMask?: boolean;
  /** Offers a tick under this key, after which the question is not asked again until the game restarts. */
  showTickKey?: string;
  /** A line below the text. */
  tipsStr?: string;
  /** Answers true to keep the dialog open. */
  sureFun?: () => boolean | void;
  /** The same for the cancel button. */
  cancelFun?: () => boolean | void;
  /** However the dialog was closed. */
  closeFun?: () => void;
}

/** The tick key of the treasure recruit. */
export const SureTipConfig = { TREASURE_RECRUIT: "treasure_recruit" } as const;

/** The keys with which a quick purchase goes on to the recruit that lacked something. */
export const FastBuyConfig = { TREASURE_RECRUIT_1: "treasure_recruit_1", TREASURE_RECRUIT_5: "treasure_recruit_5" } as const;

/** Where the confirm button stands beside the cancel button. */
const SURE_X = 132;

/** The one confirm and message dialog of the game: `SureTipView.openSureTip({ text: "是否离开？", sureFun: leave })`. */
@component("SureTipView")
export class SureTipView extends BaseView {
  /** The ticks of this run by key. */
  static readonly tickMap = new Map<string, boolean>();

  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(Button) btnCancel!: Button;
  @BindView(Button) btnSure!: Button;
  @BindView(RichText) desc!: RichText;
  @BindView(Label) cancelLabel!: Label;
  @BindView(Label) sureLabel!: Label;
  @BindView() bgMask!: Node;
  @BindView(Button) btnTick!: Button;
  @BindView() lblTick!: Node;
  @BindView() tick!: Node;
  @BindView(Label) lblTips!: Label;

  btnClose!: Node;
  private info: SureTipInfo = {};
  /** Of every question that this dialog has shown: a later one may have taken an earlier one's place. */
  private readonly ends = new Set<() => void>();

  /** Asks the player, or goes on at once when this question has been ticked away. */
  static openSureTip(info: SureTipInfo): void {
    if (info.showTickKey && SureTipView.tickMap.get(info.showTickKey)) {
      const { sureFun } = info;
      sureFun?.();
    } else void ViewManager.Instance.showView(ViewConfig.SURE_TIP, info);
  }

  override onLoad(): void {
    this.btnClose = this.bg.btnClose.node;
    this.bg.setCloseCallBack(this.closeView, this);
  }

  /** What it asks stays as it was asked. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, info: SureTipInfo = {}): void {
    super.initView(viewInfo, info);
    this.info = info;
    if (info.closeFun) this.ends.add(info.closeFun);
    this.bg.setTitle(info.title || "提 示");
    this.desc.align = info.textHorizontal ?? "center";
    this.showTips(info.tipsStr);
    this.showTick(info.showTickKey);
    this.showButtons(info);
    this.bgMask.active = !!info.showMask;
    showWithAtlas(this.desc, paperText(info.text ?? ""), info.imageAtlasStr);
    const { btnTick, btnSure } = this;
    // Where the other button does something too, neither may lie under the finger.
    const answers = info.cancelFun ? btnSure.node.parent! : btnSure.node;
    stepAside(this.node, answers, btnTick.node.active ? btnTick.node : answers);
  }

  /** For callers that wait for the opening and then leave the player no choice. */
  hideSureBtn(): void {
    this.btnSure.node.active = false;
  }

  /** Goes to where a button that the platform draws over the game, at this height above the middle, takes the place of its own. */
  standAround(buttonY: number): void {
    const row = this.node.find("rowButtons")!;
    row.active = true;
    row.parent!.getComponent(Layout)!.arrange();
    this.node.y = buttonY - row.y;
  }

  override onClickHandler(button: Button): void {
    // A second finger was still down when the first one answered.
    if (this.viewInfo?.closing) return;
    if (button === this.btnTick) this.flipTick();
    else this.answer(button === this.btnSure ? this.info.sureFun : this.info.cancelFun);
    playClick();
  }

  private answer(callback?: () => boolean | void): void {
    const asked = this.info;
    const stays = callback?.();
    if (AwaitedCommands.hasJustSent) EventManager.Instance.emit(EventConfig.QUESTION_SENT);
    // The answer may have put the next question into this dialog.
    if (!stays && this.info === asked) this.closeView();
  }

  override onDisable(): void {
    super.onDisable();
    ViewConfig.SURE_TIP.remainedOpen = false;
  }

  override onDestroy(): void {
    super.onDestroy();
    for (const end of this.ends) end();
  }

  private showButtons({ btnCount = 2, hideCloseBtn, cancelStr, sureStr }: SureTipInfo): void {
    this.cancelLabel.text = cancelStr || "取 消";
    this.sureLabel.text = sureStr || "确 认";
    const both = btnCount !== 0 && btnCount !== 1;
    for (const part of [this.btnCancel, this.cancelLabel]) part.node.active = both;
    for (const part of [this.btnSure, this.sureLabel]) part.node.active = btnCount !== 0;
    this.btnSure.node.x = both ? SURE_X : 0;
    // Without buttons the dialog needs no row for them.
    const row = this.node.find("rowButtons");
    if (row) row.active = btnCount !== 0;
    this.btnClose.active = !both && !hideCloseBtn;
  }

  private showTips(text = ""): void {
    this.lblTips.node.active = !!text;
    this.lblTips.text = text;
  }

  private showTick(key?: string): void {
    const offered = !!key && !SureTipView.tickMap.get(key);
    this.btnTick.node.active = offered;
    this.lblTick.active = offered;
    this.tick.active = false;
  }

  /** Counts at once, whichever button closes the dialog. */
  private flipTick(): void {
    const key = this.info.showTickKey!;
    const ticked = !SureTipView.tickMap.get(key);
    SureTipView.tickMap.set(key, ticked);
    this.tick.active = ticked;
  }
}
