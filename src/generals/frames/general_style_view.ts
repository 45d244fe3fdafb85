/*
 * Lists the frames that fit a general's class and lets the player wear one. initView clears the
 * new mark, fills the list and selects the worn frame. Selecting a cell only updates the button
 * and the text below; the button sends the request, and the server's answer comes back as
 * GENERAL_HEAD_UPDATE, which redraws the cells and that state.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { GeneralPto } from "../general_pto";
import { fitsClass } from "./frame_rules";
import { GeneralFramePto } from "./general_frame_pto";
import { frameState, GeneralStyleItem } from "./general_style_item";

/** The portrait frames that a general can wear; opened with the gid. */
@component("GeneralStyleView")
export class GeneralStyleView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) styleList!: List;
  @BindView(Button) btnSure!: Button;
  @BindView(Label) getLa!: Label;

  private gid = "";
  /**
   * Frame ids in the order of the cells: the list index is the only link between a cell and its
   * frame.
   */
  private frames: number[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("装 饰");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.styleList.onRender = (cell, i) => cell.getComponent(GeneralStyleItem)!.updateData(this.frames[i]!, this.gid);
    this.styleList.onSelect = () => {
      playClick();
      this.showState();
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.GENERAL_HEAD_UPDATE, this.onWorn, this);
  }

  override initView(viewInfo: ViewEntry, gid: string): void {
    super.initView(viewInfo, gid);
    this.gid = gid;
    // Asked first, so that the server hears of a viewing only when there was something new to see.
    if (GeneralFramePto.getRedInfo(gid)?.length) GeneralFramePto.look(gid);
    const fightType = GeneralPto.templateOf(gid)?.fightType;
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_GENERAL_HEAD) ?? {});
    // For class 2 this keeps the default frame 1 and the frames 5, 6 and 7. Without a class the
    // list stays empty.
    this.frames = rows.filter(([, row]) => fightType && fitsClass(row, fightType)).map(([id]) => Number(id));
    this.styleList.count = this.frames.length;
    // Follows the new count, since the index refers to the new list. A worn frame that is not
    // listed gives -1, which selects nothing.
    this.styleList.selectSilently(this.frames.indexOf(GeneralFramePto.getFrameIdByType(gid)));
    this.showState();
  }

  /**
   * Gives 0 when nothing is selected. The frame ids start at 1, so 0 finds no row, and showState
   * then hides the button and leaves the text empty.
   */
  private get frameId(): number {
    return this.frames[this.styleList.selectedIndex] ?? 0;
  }

  private onWorn(): void {
    this.styleList.refresh();
    this.showState();
  }

  /**
   * Either the button or the text is visible. The button appears for a frame that is unlocked but
   * not worn; otherwise the text says that it is worn or how to get it.
   */
  private showState(): void {
    const { frameId, gid } = this;
    const { row, unlocked, worn } = frameState(frameId, gid);
    this.btnSure.node.active = unlocked && !worn;
    this.getLa.node.active = !this.btnSure.node.active;
    this.getLa.text = worn ? "穿戴中" : (row?.gain_src ?? "");
  }

  /**
   * The frame does not change here: the cells wait for the server's answer, which the button waits
   * for as well.
   */
  override onClickHandler(button: Button): void {
    playClick();
    GeneralFramePto.rpc_server_general_frame_wear(this.gid, this.frameId);
    awaitAnswer(button, "rpc_client_general_frame_equiped_update");
  }
}
