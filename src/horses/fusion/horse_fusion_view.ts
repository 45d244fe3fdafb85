/*
 * Lets the player choose a horse to be used up by the one the view was opened for, and lock
 * effects of the kept horse beforehand. Refresh reads the kept horse and fills both lists. Lock
 * changes collect in a local draft, which goes to the server when the view closes or just before a
 * fusion. A click passes checks and perhaps a question before the request is sent, and the horse
 * to be fed is checked again after the answer.
 */
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { GeneralQuality } from "#core/data/tool_const";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { showRows, fitRows } from "../horse_lists";
import { showHorseHead } from "../horse_look";
import { HorsePto } from "../horse_pto";
import { effectSlots } from "../horse_rules";
import type { HorsePassiveSkill, HorseRecord } from "../schema";
import { HorseApplyItem } from "../team/horse_apply_item";
import { HorseResetSkillItem } from "../wash/horse_reset_skill_item";

/** Feeds a horse to another of its kind; the kept horse's effects can be locked against being replaced. */
@component("HorseFusionView")
export class HorseFusionView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(SpriteExtends) imgPlate!: SpriteExtends;
  @BindView(SpriteExtends) imgQuality!: SpriteExtends;
  @BindView(SpriteExtends) iconHorse!: SpriteExtends;
  @BindView() starNode!: Node;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblLv!: Label;
  @BindView(List) listSkill!: List;
  @BindView() nodeFed!: Node;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(Button) btnFusion!: Button;
  @BindView(Button) btnTips!: Button;

  private hid = "";
  /**
   * Effects by place, with gaps for empty slots; the index in a lock event points into this.
   */
  private slots: (HorsePassiveSkill | undefined)[] = [];
  /**
   * The draft of locked uids, which can differ from the horse's record until sendLocks.
   */
  private locks: string[] = [];
  private candidates: HorseRecord[] = [];
  /** The height that the kept horse and the candidates share. */
  private room = 0;

  override onLoad(): void {
    super.onLoad();
    // The sum of both heights as laid out; shareRoom divides it anew whenever the number of
    // effects changes.
    this.room = this.listSkill.node.height + this.list.node.height;
    this.bg.setCloseCallBack(this.leave, this);
    this.listSkill.onRender = (cell, i) =>
      cell.getComponent(HorseResetSkillItem)!.updateData(this.slots[i], Number(this.isLocked(this.slots[i])));
    this.list.onRender = (cell, i) => cell.getComponent(HorseApplyItem)!.updateData({ fightType: 0, horseItem: this.candidates[i]! });
    this.list.onSelect = playClick;
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.HORSE_UPDATE_INFO, this.onHorses, this);
    EventManager.Instance.on(EventConfig.HORSE_SKILL_LOCK, this.onLock, this);
  }

  override initView(viewInfo: ViewEntry, hid: string): void {
    super.initView(viewInfo, hid);
    this.hid = hid;
    this.refresh();
  }

  /** The locks that are set stay. */
  override refill(): void {
    // Refresh replaces the locks with those of the record, so the draft is held aside and put
    // back. The cells are then redrawn, since they may have been rendered with the others.
    const { locks } = this;
    super.refill();
    this.locks = locks;
    this.listSkill.refresh();
  }

  /** A touch beside the dialog closes it too. */
  override onDestroy(): void {
    super.onDestroy();
    this.sendLocks();
  }

  private leave(): void {
    this.sendLocks();
    this.closeView();
  }

  private sendLocks(): void {
    // The kept horse may be gone by the time the view closes; then there is nothing to lock.
    if (HorsePto.getHorseItem(this.hid)) HorsePto.rpc_server_horse_lock_skill(this.hid, this.locks);
  }

  private isLocked(effect?: HorsePassiveSkill): boolean {
    return !!effect && this.locks.includes(effect.uid);
  }

  private onLock(index: number): void {
    const effect = this.slots[index];
    // Toggles one uid and builds a new array instead of changing the old. With a and b locked, an
    // event for a leaves b. An event for an empty slot does nothing.
    if (effect) this.locks = this.isLocked(effect) ? this.locks.filter((uid) => uid !== effect.uid) : [...this.locks, effect.uid];
  }

  private onHorses(hids: readonly string[]): void {
    // News about other horses is passed over, so a candidate that has gone is noticed in isFree,
    // on the click.
    if (hids.includes(this.hid)) this.refresh();
  }

  private refresh(): void {
    const horse = HorsePto.getHorseItem(this.hid);
    if (!horse) return;
    showHorseHead(this, horse, "\n");
    // The record's locks replace the draft here, also when news of the horse arrives.
    this.locks = [...horse.lockSkills];
    this.slots = effectSlots(horse);
    // The count has to be set before shareRoom, which fits the list's height to its rows and gives
    // the rest to the candidates.
    this.listSkill.count = this.slots.length;
    this.shareRoom();
    this.showCandidates();
  }

  /** The candidates get what the effects leave. */
  private shareRoom(): void {
    const tall = this.slots.length > HorsePto.getMisc().initMaxHorseSkills;
    this.imgPlate.loadSpriteFrame(tall ? "frame_horse_plate15" : "frame_horse_plate09", UrlConfig.HORSE_ATLAS);
    fitRows(this.listSkill);
    // With a room of 700 and effects 250 tall, the candidates get 450.
    this.nodeFed.height = this.list.node.height = this.room - this.listSkill.node.height;
  }

  private showCandidates(): void {
    // Lowest level first, so the candidate selected beforehand is the least developed by level.
    this.candidates = HorsePto.getFusionList(this.hid).sort((a, b) => a.lv - b.lv);
    showRows(this.list, this.candidates.length, this.nodeEmpty);
    this.list.selectSilently(0);
    // Nobody is to feed a horse that he doesn't see.
    this.list.scrollTo(0);
    this.btnFusion.gray = !this.candidates.length;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnTips) return void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.HORSE_FUSION);
    const fed = this.candidates[this.list.selectedIndex];
    // With no candidates the index finds nothing, and the click ends here.
    if (!fed || !this.isFree(fed)) return;
    const sureFun = (): void => this.fuse(fed);
    // At most one question is asked. An awakened horse to be fed comes first, and its question
    // then stands in for the one about unlocked effects of orange quality or above.
    if (fed.awakenLv > 0) SureTipView.openSureTip({ text: "当前消耗的坐骑觉醒等阶大于0，是否继续融合?", sureFun });
    else if (this.slots.some((effect) => effect?.id && effect.qua >= GeneralQuality.ORANGE && !this.isLocked(effect)))
      SureTipView.openSureTip({ text: "当前坐骑有高品质效果未锁定，是否进行融合?", showTickKey: "horse_fusion_view", sureFun });
    else sureFun();
  }

  /** A candidate may have gone, or gone on patrol, since the list was made. */
  private isFree({ hid }: HorseRecord): boolean {
    // A horse that has gone gets no message, but the list is built anew without it; one on patrol
    // stays listed and a tip gives the reason.
    if (!HorsePto.getHorseItem(hid)) this.showCandidates();
    else if (HorsePto.hookIds.includes(hid)) TipsManager.Instance.showTips("该坐骑正在巡视中,无法融合");
    else return true;
    return false;
  }

  private fuse(fed: HorseRecord): void {
    // The answer to a question can come much later, when the view is closed or the horse has gone
    // or left on patrol.
    if (!this.isValid || !this.isFree(fed)) return;
    // The locks go ahead of the fusion, so that the server hears of them before it is asked to
    // replace effects.
    this.sendLocks();
    HorsePto.rpc_server_horse_fusion(this.hid, fed.hid);
    awaitAnswer(this.btnFusion, "rpc_client_horse_fusion");
  }
}
