/*
 * Offers the horses that can take a team slot and sends the chosen one to the server. `initView`
 * builds the entries for the slot and restores a selection; the list's handlers, set once in
 * `onLoad`, read those entries by index. A click sends the request, after a question if the horse
 * stands in another slot. The view closes when an event reports the answer for this slot, not when
 * the request is sent.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { TEAM_SLOTS } from "../horse_const";
import { HorseDialog } from "../horse_dialog";
import { showRows } from "../horse_lists";
import { HorsePto } from "../horse_pto";
import { byWorth } from "../horse_rules";
import type { HorseRecord } from "../schema";
import { type HorseApplyEntry, HorseApplyItem } from "./horse_apply_item";

export interface HorseApplyParams {
  fightType?: number;
  /** The slot's horse, or one to offer first. */
  horseItem?: HorseRecord;
}

/** Puts a horse into a team slot. */
@component("HorseApplyView")
export class HorseApplyView extends HorseDialog {
  @BindView(List) list!: List;
  @BindView(Button) btnSure!: Button;
  @BindView(Label) lblBtn!: Label;
  @BindView() nodeEmpty!: Node;

  private slot = 0;
  private entries: HorseApplyEntry[] = [];

  override onLoad(): void {
    super.onLoad();
    this.list.onRender = (cell, i) => cell.getComponent(HorseApplyItem)!.updateData(this.entries[i]!);
    this.list.onSelect = (_, _index, _previous, byTouch) => {
      if (byTouch) playClick();
      this.btnSure.gray = false;
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.HORSE_APPLY_BACK, this.onApplied, this);
    EventManager.Instance.on(EventConfig.HORSE_BREAK_BACK, this.closeView, this);
  }

  override initView(viewInfo: ViewEntry, params: HorseApplyParams = {}): void {
    super.initView(viewInfo, params);
    this.slot = params.fightType ?? 0;
    const present = HorsePto.getFormationHid(this.slot);
    this.lblBtn.text = present ? "更 换" : "上 阵";
    // Slot 0 stands for no slot and gives an empty list. The entries are replaced before
    // `showRows`, since rendering reads them.
    this.entries = this.slot ? candidates(present) : [];
    showRows(this.list, this.entries.length, this.nodeEmpty);
    // A horse that is not among the entries, such as the one already in the slot, gives -1:
    // nothing is selected and the button stays gray.
    const offered = this.entries.findIndex(({ horseItem }) => horseItem.hid === params.horseItem?.hid);
    this.list.selectSilently(offered);
    this.btnSure.gray = offered < 0;
    if (offered > 0) this.list.scrollTo(offered);
  }

  /**
   * The selected horse is looked up before `initView` replaces the entries, then found again by
   * its `hid`, so the choice survives a new order of rows.
   */
  override refill(): void {
    this.initView(this.viewInfo!, { fightType: this.slot, horseItem: this.entries[this.list.selectedIndex]?.horseItem });
  }

  /** A late answer may be for a slot that the player has left. */
  private onApplied(slot: number): void {
    if (slot === this.slot) this.closeView();
  }

  override onClickHandler(_button: Button): void {
    playClick();
    // With nothing selected the index finds no entry and the click ends here, whatever the
    // button's colour.
    const entry = this.entries[this.list.selectedIndex];
    if (!entry) return;
    const apply = (): void => {
      HorsePto.rpc_server_horse_apply(this.slot, entry.horseItem.hid);
      awaitAnswer(this.btnSure, "rpc_client_horse_apply");
    };
    if (entry.fightType) SureTipView.openSureTip({ text: "所选坐骑已出阵，是否需要进行切换", sureFun: apply });
    else apply();
  }
}

/** The team has one horse of a kind: a kind that stands in another slot is offered only as that horse. */
function candidates(present: string): HorseApplyEntry[] {
  const others = HorsePto.getAllHorse()
    .filter(({ hid }) => hid !== present)
    .map((horseItem) => ({ horseItem, fightType: HorsePto.formationMap.get(horseItem.hid) ?? 0 }));
  // Holds the kinds in the other slots only, as the present horse was filtered out before. If this
  // slot has kind 7 and another has kind 9, all other horses of kind 7 are offered, but of kind 9
  // just the one in the team.
  const ridden = new Set(others.filter(({ fightType }) => fightType).map(({ horseItem }) => horseItem.tmpId));
  // Slots count from 1, so 0 is moved behind the last one: with three slots a free horse sorts as
  // 4. Team horses thus come first by slot, and `byWorth` decides among equals.
  const place = ({ fightType }: HorseApplyEntry): number => fightType || TEAM_SLOTS.length + 1;
  return others
    .filter(({ fightType, horseItem }) => fightType || !ridden.has(horseItem.tmpId))
    .sort((a, b) => place(a) - place(b) || byWorth(a.horseItem, b.horseItem));
}
