/*
 * Reveals the items of a draw and queues results that arrive meanwhile. initView takes the items
 * and deal() either fills the cards at once or drops them one by one; events then flip the cards
 * and report the end, and complete() allows closing. A filled items list marks the view as taken,
 * canClose holds back taps until the reveal is over, and again carries the wish for another draw
 * into onDestroy, where the request is sent.
 */
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { playClick } from "#core/audio/click_sound";
import { LocalStorageConfig } from "#core/catalogues/local_storage_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ButtonEvent } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { random } from "#engine/time/time";
import { skipsAnimation } from "#families/draw_face";
import { RecruitBtn } from "./recruit_btn";
import { RecruitPto } from "./recruit_pto";
import type { RecruitView } from "./recruit_view";
import { RecuritGeneralItem } from "./recurit_general_item";

export interface RecruitResultParams {
  items: RewardEntry[];
  /** The recruit screen is gone, so there is no drawing again. */
  exitFlag?: boolean;
}

/**
 * Seconds between the starts of two cards; the last of ten starts after 9 * 0.08 = 0.72.
 */
const DROP_GAP = 0.08;
/** Seconds after which a reveal whose effects don't load ends without them. */
const LONGEST_REVEAL = 6;

/** The numbers below `count` in a random order in which none keeps its place. */
function dropOrder(count: number): number[] {
  const order = Array.from({ length: count }, (_, i) => i);
  for (let at = count - 1; at > 0; at--) {
    // The pick is always below `at`, so an entry is never swapped with itself, which is what moves
    // every number. With picks 0 and 0, [0, 1, 2] becomes [2, 1, 0] and then [1, 2, 0]. A single
    // card skips the loop and keeps place 0.
    const other = Math.floor(random() * at);
    [order[at], order[other]] = [order[other]!, order[at]!];
  }
  return order;
}

/** What a draw has brought, card by card. */
@component("RecruitResultView")
export class RecruitResultView extends BaseView {
  @BindView(RecruitBtn) btnRecruit1!: RecruitBtn;
  @BindView() lblTips!: Node;
  @BindView() node1!: Node;
  @BindView() node10!: Node;
  @BindView(RecuritGeneralItem) item!: RecuritGeneralItem;
  @BindView() nodeMask!: Node;

  private items: RewardEntry[] = [];
  private cards: RecuritGeneralItem[] = [];
  private exitFlag = false;
  private recruitId = 0;
  private canClose = false;
  private again = false;
  /** Draws that came while this one is shown; each follows when the one before is closed. */
  private readonly waiting: RecruitResultParams[] = [];

  override onLoad(): void {
    super.onLoad();
    this.btnRecruit1.bindCallBack(this.recruitAgain, this);
    this.nodeMask.on(TouchEvent.END, this.tryClose, this);
    this.lblTips.on(ButtonEvent.CLICK, this.tryClose, this);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.RECRUIT_ANIMATION_EVENT, this.deal, this);
    events.on(EventConfig.RECRUIT_ANIMATION_PLAYFLIPEFT, this.flipAll, this);
    events.on(EventConfig.RECRUIT_ANIMATION_COMPLETE, this.complete, this);
  }

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, params: RecruitResultParams): void {
    super.initView(viewInfo, params);
    // The view is already showing a draw, so the new one waits and the repeat button goes until
    // the last result.
    if (this.items.length) {
      this.waiting.push(params);
      this.btnRecruit1.node.active = false;
      return;
    }
    this.items = params.items;
    this.exitFlag = !!params.exitFlag;
    // Copied now, so that drawing again uses this pool even if another one is chosen later.
    this.recruitId = RecruitPto.recruitId;
    this.btnRecruit1.node.active = this.lblTips.active = this.canClose = this.again = false;
    this.deal();
  }

  override onDestroy(): void {
    super.onDestroy();
    // Only recruitAgain sets this flag; an ordinary close sends nothing. The request waits for the
    // view's end because items is never emptied, and a result reaching this instance would merely
    // be queued.
    if (!this.again) return;
    // The screen, if still open, is told before the request goes out, so its buttons rest before
    // an answer can come.
    (ViewManager.Instance.getView(ViewConfig.RECRUIT_VIEW.viewName) as RecruitView | null)?.awaitDraw();
    RecruitPto.rpc_server_recruit(this.recruitId, this.items.length);
  }

  private deal(): void {
    const single = this.items.length === 1;
    this.node1.active = single;
    this.node10.active = !single;
    const slots = this.node10.getComponentsInChildren(RecuritGeneralItem);
    // Slots beyond the number of items are hidden; three items leave the first three.
    for (const [i, slot] of slots.entries()) slot.node.active = i < this.items.length;
    this.cards = single ? [this.item] : slots.slice(0, this.items.length);
    // An event can start the deal again, and the timer of the former run must not end the new one.
    this.unschedule(this.showAtOnce);
    if (skipsAnimation(LocalStorageConfig.RECRUIT_SKIP_ANI) || !this.cards.length) return this.showAtOnce();
    // The count is shared by all cards and would otherwise carry over from the last reveal.
    RecuritGeneralItem.playedCnt = 0;
    // The shuffle decides only when a card drops, not what it shows: the fourth turn starts after
    // 0.24 seconds, whichever card it is.
    for (const [turn, i] of dropOrder(this.cards.length).entries()) {
      this.cards[i]!.updateData(this.items[i]!, i, true);
      this.cards[i]!.playEft(DROP_GAP * turn, this.cards.length);
    }
    this.scheduleOnce(this.showAtOnce, LONGEST_REVEAL);
  }

  /**
   * A field rather than a method, so that schedule and unschedule get the same function with
   * `this` bound.
   */
  private readonly showAtOnce = (): void => {
    for (const [i, card] of this.cards.entries()) card.updateData(this.items[i]!, i, false);
    this.complete();
  };

  private flipAll(): void {
    for (const card of this.cards) card.playFlipEft();
  }

  private complete(): void {
    this.unschedule(this.showAtOnce);
    // The end can be reported by an event as well as by showAtOnce; the sound and the tips must
    // come once.
    if (this.canClose) return;
    this.canClose = true;
    AudioManager.ins.playSound(AudioConfig.DRAW_RESULT);
    const cost = RecruitPto.getCost(this.recruitId, this.items.length);
    // A pool without a cost gives no repeat button, nor does a result with others behind it.
    if (!this.exitFlag && !this.waiting.length && cost?.amount) {
      this.btnRecruit1.node.active = true;
      this.btnRecruit1.updateData(this.items.length);
      this.btnRecruit1.updatePrice(cost);
    }
    this.lblTips.active = true;
    EventManager.Instance.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, this.lblTips);
  }

  private tryClose(): void {
    if (!this.canClose) return;
    playClick();
    this.closeView();
    // The queue is emptied before anything is shown. The first result opens a view, and the others
    // wait in that one.
    for (const params of this.waiting.splice(0)) void ViewManager.Instance.showView(ViewConfig.RECRUIT_RESULT_VIEW, params);
  }

  private recruitAgain(): void {
    // A player short of tokens is led to them, and the result stays open.
    if (!RecruitPto.getRecuitInfo(this.recruitId) || !RecruitPto.canDraw(this.recruitId, this.items.length, true)) return;
    this.again = true;
    this.closeView();
  }
}
