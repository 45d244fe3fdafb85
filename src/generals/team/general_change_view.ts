/*
 * Lets the player pick a general of one class, either to put into the line-up or as the target of
 * a convert. `initView` builds the candidates for the mode, and the list draws and selects them by
 * index. A tap goes through `onPick`, which either refuses it with a tip or shows the confirm
 * button. Confirming sends a request to the server in the one mode and emits an event with the
 * chosen record in the other.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { setDot } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { closeOnYes } from "#families/close_on_yes";
import { fitList } from "#items/fit_list";
import { GeneralPto } from "../general_pto";
import type { GeneralRecord } from "../schema";
import { GeneralChangeItem } from "./general_change_item";

/** What a general is picked for. */
export enum PickMode {
  SWITCH = 1,
  CONVERT = 2,
}

export interface GeneralChangeParams {
  /** The class. */
  type: number;
  /**
   * The mode, not an amount; it decides the candidates, the title and what confirming does.
   */
  num: PickMode;
  /** The general who is to be converted. */
  gen?: GeneralRecord;
}

/** An owned general, or the template's id of one who is not. */
export type Candidate = GeneralRecord | number;

/** Picks a general of one class: for the line-up, or as the target of a convert. */
@component("GeneralChangeView")
export class GeneralChangeView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) genBagList!: List;
  @BindView() nothing!: Node;
  @BindView(Button) btnSure!: Button;

  private params!: GeneralChangeParams;
  /**
   * Cells and selection refer to it by index, so its order must match what the list shows.
   */
  private candidates: Candidate[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.genBagList.onRender = (cell, i) => cell.getComponent(GeneralChangeItem)!.updateData(this.candidates[i]!);
    // Without an earlier pick the index becomes -1, which stands for no selection.
    this.genBagList.onSelect = (_, index, previous) => this.onPick(this.candidates[index]!, previous ?? -1);
  }

  override initView(viewInfo: ViewEntry, params: GeneralChangeParams): void {
    super.initView(viewInfo, params);
    this.params = params;
    const switches = params.num === PickMode.SWITCH;
    this.bgCommon.setTitle(switches ? "武将切换" : "武将选择");
    if (switches) setDot(GeneralPto.getGeneralChangeKey(params.type), false);
    // Set before the list is fitted, because `onRender` reads the candidates by index.
    this.candidates = inOrder(switches ? reserves(params.type) : convertTargets(params));
    this.genBagList.node.active = this.candidates.length > 0;
    fitList(this.genBagList, this.candidates.length, 3);
    this.genBagList.selectSilently(-1);
    this.nothing.active = !this.candidates.length;
    this.btnSure.node.active = false;
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.genBagList.node);
  }

  /** The picked general stays picked. */
  override refill(): void {
    // Remembered by gid, since an index may mean another general once the candidates are rebuilt.
    const picked = gidOf(this.candidates[this.genBagList.selectedIndex]);
    super.refill();
    // The check of `picked` is needed: candidates who aren't owned have no gid, so with nothing
    // picked, undefined would match the first of them.
    const index = this.candidates.findIndex((candidate) => picked && gidOf(candidate) === picked);
    if (index < 0) return;
    this.genBagList.selectSilently(index);
    this.btnSure.node.active = true;
  }

  private onPick(candidate: Candidate, previous: number): void {
    playClick();
    const refusal = this.refusalOf(candidate);
    if (refusal) {
      // The mark returns to the earlier pick, and the button is left as it was, so a refused tap
      // doesn't undo a valid choice.
      this.genBagList.selectSilently(previous);
      TipsManager.Instance.showTips(refusal);
    } else {
      this.btnSure.node.active = true;
      EventManager.Instance.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, this.btnSure.node);
    }
  }

  private refusalOf(candidate: Candidate): string {
    if (typeof candidate === "number") return "您还未获得过此武将！";
    // Refused only when both sides have 0 stars: a target with 0 stars is fine if `gen` has 3. A
    // missing `gen` counts as 0.
    return this.params.num === PickMode.CONVERT && !candidate.star && !this.params.gen?.star ? "当前武将均为0星，无需转换" : "";
  }

  override onClickHandler(button: Button): void {
    playClick();
    const picked = this.candidates[this.genBagList.selectedIndex];
    // Covers both no selection, where index -1 yields undefined, and a bare id.
    if (typeof picked !== "object") return;
    if (this.params.num === PickMode.SWITCH) {
      closeOnYes(this, button, "rpc_client_general_set", { refusal: "切换失败", resultAt: 1 });
      GeneralPto.rpc_server_general_set(this.params.type, picked.gid);
    } else {
      // No request is sent from here; the listener gets the record and the view closes at once.
      EventManager.Instance.emit(EventConfig.GENERAL_CONVER_CHOOSE, picked);
      this.closeView();
    }
  }
}

const gidOf = (candidate?: Candidate): string | undefined => (typeof candidate === "object" ? candidate.gid : undefined);

/**
 * The line-up has one slot per class, counted from 0: class 3 stands in slot 2. Whoever is already
 * there is left out.
 */
const reserves = (fightType: number): GeneralRecord[] =>
  (GeneralPto.generalInfos ?? []).filter(
    ({ gid }) => GeneralPto.templateOf(gid)?.fightType === fightType && gid !== GeneralPto.teamGenerals[fightType - 1]?.gid,
  );

/**
 * Goes through the whole table, not just the owned generals. One who is owned becomes a record,
 * the others stay ids, so they are shown but refused when tapped.
 */
const convertTargets = ({ type, gen }: GeneralChangeParams): Candidate[] =>
  Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_CARD_3) ?? {})
    .filter(({ gid }) => GeneralPto.getGenTable(gid)?.fightType === type && gid !== gen?.gTmpId)
    .map(({ gid }) => GeneralPto.getGeneralInfoByTmpId(gid) ?? gid);

/** The owned ones first, the best of them in front. */
function inOrder(candidates: Candidate[]): Candidate[] {
  const quality = ({ gTmpId }: GeneralRecord): number => GeneralPto.getGenTable(gTmpId)!.quality;
  // Stars only decide between equal qualities: quality 8 with 0 stars comes before quality 5 with
  // 4.
  const owned = candidates.filter((one) => typeof one === "object").sort((a, b) => quality(b) - quality(a) || b.star - a.star);
  return [...owned, ...candidates.filter((one) => typeof one === "number")];
}
