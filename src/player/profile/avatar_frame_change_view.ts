import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { playClick } from "#core/audio/click_sound";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import { awaitAnswer } from "#net/await_answer";
import { AvatarFrameChangeItem } from "./avatar_frame_change_item";
import { BasicPto } from "../basic_pto";

const CHOSEN_SIZE = 36;
const CONDITION_SIZE = 24;

const wornFrame = (): number => Number(BasicPto.playerInfo?.avatarFrame);

/** Lets the player choose the frame around the head. */
@component("AvatarFrameChangeView")
export class AvatarFrameChangeView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) styleList!: List;
  @BindView(Button) btnSure!: Button;
  @BindView(Label) getLa!: Label;

  /** All frames, what the player has first. */
  private _infos: number[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("更换头像框");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.styleList.select = "single";
    this.styleList.repeatSelect = true;
    this.styleList.onRender = (cell, i) => cell.getComponent(AvatarFrameChangeItem)!.updateData(this._infos[i]!);
    this.styleList.onSelect = (_cell, i, _previous, byTouch) => this.onSelect(i, byTouch);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.PLAYER_HEAD_FRAME_CHANGE, this.refresh, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_PLAYER_AVATAR_FRAME) ?? {});
    const missing = (id: string): number => (BasicPto.frameIds.includes(id) ? 0 : 1);
    this._infos = rows.sort(([a, rowA], [b, rowB]) => missing(a) - missing(b) || rowA.order - rowB.order).map(([id]) => Number(id));
    this.styleList.count = this._infos.length;
    this.styleList.selectedIndex = this._infos.indexOf(wornFrame());
    setDot(RedDotConfig.AVATAR_FRAME, false);
  }

  private refresh(): void {
    this.styleList.count = this._infos.length;
    this.showState(this._infos[this.styleList.selectedIndex]);
  }

  private onSelect(index: number, byTouch: boolean): void {
    if (byTouch) playClick();
    this.showState(this._infos[index]);
  }

  private showState(id: number | undefined): void {
    if (id === undefined) return;
    const worn = id === wornFrame();
    const owned = BasicPto.frameIds.includes(`${id}`);
    this.getLa.text = worn ? "已选中" : (TableManager.Instance.getTable(TableConfig.INFO_PLAYER_AVATAR_FRAME, id)?.conditionDesc ?? "");
    this.getLa.size = worn ? CHOSEN_SIZE : CONDITION_SIZE;
    this.getLa.node.active = worn || !owned;
    this.btnSure.node.active = owned && !worn;
  }

  override onClickHandler(_button: Button): void {
    const id = this._infos[this.styleList.selectedIndex];
    if (id !== undefined) {
      awaitAnswer(this.btnSure, "rpc_client_player_set_avatar_frame");
      BasicPto.rpc_server_player_set_avatar_frame(`${id}`);
    }
    playClick();
  }
}
