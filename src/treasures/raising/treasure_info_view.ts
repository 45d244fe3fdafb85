/*
 * Shows one treasure out of a list and lets the player compose it or raise its stage. Opening and
 * the arrows both go through show, which switches the treasure and its red dot callback and then
 * calls draw. From the holdings and rules draw works out the action and its cost, which raise
 * later uses as they stand. Nothing changes on sending: the answer's event draws the view afresh,
 * while item updates redraw only the fragments.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button, ButtonEvent } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { awaitStep } from "#net/await_answer";
import { Raise } from "../collection/stage_rules";
import { shownRow, showTreasure } from "../collection/treasure_look";
import { TreasureMainPto } from "../treasure_main_pto";
import { type AttrChange, changesOf, showChanges, TreasureInfoAttr, TreasureInfoSpAttr } from "./attr_cells";

/**
 * Names this view's red dot callback, so that the same callback can be removed by path and name
 * later.
 */
const VIEW = "TreasureInfo";

/** One treasure of a list, where it is composed and raised. */
@component("TreasureInfoView")
export class TreasureInfoView extends BaseView {
  @BindView(CommonPopupBg1) bg1!: CommonPopupBg1;
  @BindView(SpriteExtends) bg2!: SpriteExtends;
  @BindView(SpriteExtends) iconTreasure!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(SpriteExtends) fightType!: SpriteExtends;
  @BindView() nodeStep!: Node;
  @BindView(Label) stepLabel!: Label;
  @BindView(Button) btnLeft!: Button;
  @BindView(Button) btnRight!: Button;
  @BindView(Button) btnDesc!: Button;
  @BindView(Button) btnIconRes!: Button;
  @BindView(Label) lblHave!: Label;
  @BindView(Button) btnAdd!: Button;
  @BindView(List) listAttr!: List;
  @BindView(List) listSpAttr!: List;
  @BindView() arrow2!: Node;
  @BindView() nodePrice!: Node;
  @BindView(SpriteExtends) iconRes1!: SpriteExtends;
  @BindView(Label) lblPrice!: Label;
  @BindView(Button) btnUp!: Button;
  @BindView(Label) lblUp!: Label;
  @BindView() maxTag!: Node;
  @BindView() red!: Node;

  private _treasureList: readonly number[] = [];
  private _idx = 0;
  private _tid = 0;
  /**
   * The action that btnUp takes, set by draw; raise reads it to choose the call.
   */
  private _type = Raise.NONE;
  private _fragId = 0;
  /** The fragments that the action costs; nothing at the cap. */
  private _coinVal?: number;
  private curList: AttrChange[] = [];
  private spList: AttrChange[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bg1.setCloseCallBack(this.closeView, this);
    // The field is bound as a sprite, so the click is listened for on its node.
    this.fightType.node.on(ButtonEvent.CLICK, this.explainClass, this);
    this.iconRes1.loadSpriteFrame(...UrlConfig.getItemSmallIcon("icon_money03"));
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.TREASURE_UP_BACK, this.draw, this);
    // Only the count and the colour of the price depend on the fragments, so the rest is left
    // alone. Updates for other items are ignored.
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, (ids: number[]) => ids.includes(this._fragId) && this.drawFragments(), this);
  }

  override initView(viewInfo: ViewEntry, params: { id: number; idx: number; list: readonly number[] }): void {
    super.initView(viewInfo, params);
    this._treasureList = params.list;
    this.show(params.id, params.idx);
  }

  private show(tid: number, index: number): void {
    // The parameters follow the arrows, so they name the treasure now showing and not the one the
    // view was opened with.
    this.viewParams = { id: tid, idx: index, list: this._treasureList };
    const path = TreasureMainPto.getTreasureKey(tid);
    // Has to come before _tid changes, since the old id gives the path to remove. Otherwise the
    // dot of the previous treasure would still set red here.
    this.deleteCb(TreasureMainPto.getTreasureKey(this._tid), VIEW);
    this._tid = tid;
    this._idx = index;
    // The arrows disappear at the ends of the list; a list of one shows neither.
    this.btnLeft.node.active = index > 0;
    this.btnRight.node.active = index < this._treasureList.length - 1;
    this.setRedCb(path, VIEW, () => (this.red.active = RedDotManager.Instance.isRedDot(path)));
    this.draw();
  }

  private draw(): void {
    const tid = this._tid;
    const [row, rules, owned] = [shownRow(tid), TreasureMainPto.getRules(tid), TreasureMainPto.getTreasure(tid)];
    // Cleared before the early return, so that a treasure without a row or rules keeps no cost
    // from the one before, and raise does nothing.
    this._coinVal = undefined;
    if (!row || !rules) return;
    this._fragId = row.fragmentId;
    this.btnIconRes.getComponent(SpriteExtends)!.loadSmallIcon(row.fragmentId);
    showTreasure(this.iconTreasure, tid);
    this.bg2.loadSpriteFrame(...UrlConfig.getTreasureInner(row.quality));
    this.lblName.text = row.name;
    this.fightType.loadSpriteFrame(UrlConfig.getTresureType(row.type), UrlConfig.TREASURE_ATLAS);
    // Hidden both for a treasure not owned and for one at stage 0.
    this.nodeStep.active = !!owned?.star;
    this.stepLabel.text = owned?.star ?? 0;

    // With a maxStar of 100, a missing treasure is composed, one at 99 can be raised, and one at
    // 100 has nothing left to do.
    this._type = !owned ? Raise.COMPOSE : owned.star >= rules.maxStar ? Raise.NONE : Raise.STAGE;
    const capped = this._type === Raise.NONE;
    // The composing cost stands in when getStarCost has none to give. At the cap the cost stays
    // undefined, which also blocks raise.
    if (!capped) this._coinVal = TreasureMainPto.getStarCost(tid) ?? rules.composeCost;
    this.maxTag.active = capped;
    this.btnUp.node.active = this.nodePrice.active = !capped;
    this.btnUp
      .getComponent(SpriteExtends)!
      .loadSpriteFrame(owned ? "btn_treasure_upgrade" : "btn_treasure_compose", UrlConfig.TREASURE_ATLAS);
    this.lblUp.text = owned ? "升 阶" : "合 成";
    // Both calls come last because they read _fragId, _coinVal and _type, which are set above.
    this.drawFragments();
    this.drawAttributes();
  }

  private drawFragments(): void {
    const held = ItemPto.getItemCounts(this._fragId);
    this.lblHave.text = getNumberSimplify(held);
    this.lblPrice.text = this._coinVal ?? "";
    // A missing cost counts as 0, so the price is red only when there is one and the fragments
    // fall short: 29 held against 30 is red, 30 is white.
    this.lblPrice.color = held < (this._coinVal ?? 0) ? "#ff0000" : "#ffffff";
  }

  private drawAttributes(): void {
    const tid = this._tid;
    const owned = TreasureMainPto.getTreasure(tid);
    // A treasure not yet owned shows the special attributes of stage 1, as a preview of what
    // composing brings.
    const stage = owned?.star ?? 1;
    // Only a raise has something to compare with: at stage 5 the values of stage 6 stand beside
    // the present ones. When composing or at the cap it is undefined, so changesOf gives -1 and
    // the cells hide that part.
    const next = this._type === Raise.STAGE ? TreasureMainPto.getTreasureSpAttr(tid, stage + 1) : undefined;
    // No second argument, so these rows come without a next value.
    this.curList = changesOf(TreasureMainPto.getTreasureGradeAttr(tid, owned?.star ?? 0, owned?.grade ?? 0));
    this.spList = changesOf(TreasureMainPto.getTreasureSpAttr(tid, stage), next);
    showChanges(this.listAttr, this.curList, (cell, row) => cell.getComponent(TreasureInfoAttr)!.updateData(row));
    showChanges(this.listSpAttr, this.spList, (cell, row) => cell.getComponent(TreasureInfoSpAttr)!.updateData(row));
    this.arrow2.active = !!next;
  }

  private raise(): void {
    // Compares with undefined and not for truth, so a cost of 0 would still count as an action.
    if (this._coinVal === undefined || !ItemPto.checkItemEnough(this._fragId, this._coinVal)) return;
    const composes = this._type === Raise.COMPOSE;
    // Holds the button before the call is sent, until the answer named here; a second tap
    // meanwhile sends nothing. The name must belong to the call chosen below.
    awaitStep(this.btnUp, composes ? "rpc_client_treasure_compose" : "rpc_client_treasure_up_star");
    if (composes) TreasureMainPto.rpc_server_treasure_compose(this._tid);
    else TreasureMainPto.rpc_server_treasure_up_star(this._tid);
  }

  private explainClass(): void {
    const row = TreasureMainPto.getTable(this._tid);
    if (!row) return;
    const desc = `属性对${Tools.getTreasureName(row.type)}生效`;
    void ViewManager.Instance.showView(ViewConfig.BUFF_TIP, { desc, clickNode: this.fightType.node, x: -30, y: 20 });
  }

  private explainFragment(id: number): void {
    const { worldPosition: pos, height, scaleY } = this.btnIconRes.node;
    // The height is scaled because the tip needs the size of the icon as it appears, next to its
    // world position.
    void ViewManager.Instance.showView(ViewConfig.ITEM_COMMON_TIPS, { id, counts: ItemPto.getItemCounts(id), pos, itemH: height * scaleY });
  }

  override onClickHandler(button: Button): void {
    playClick();
    const row = TreasureMainPto.getTable(this._tid);
    if (button === this.btnLeft || button === this.btnRight) {
      const index = this._idx + (button === this.btnLeft ? -1 : 1);
      // An index outside the list gives undefined, and then the treasure showing stays.
      const tid = this._treasureList[index];
      if (tid) this.show(tid, index);
    } else if (button === this.btnUp) this.raise();
    else if (button === this.btnDesc) void ViewManager.Instance.showView(ViewConfig.TREASURE_DESC, this._tid);
    else if (row && button === this.btnAdd) void ViewManager.Instance.showView(ViewConfig.TREASURE_EXCHANGE, this._tid);
    else if (row) this.explainFragment(row.fragmentId);
  }
}
