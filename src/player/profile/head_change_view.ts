import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { playClick } from "#core/audio/click_sound";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpineExtends } from "#core/resources/spine_extends";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto } from "../basic_pto";
import { HeadChangeItem, wornAvatar } from "./head_change_item";
import { showPortrait } from "../cards/player_card";

/** Lets the player choose a head among those of the generals that were won. */
@component("HeadChangeView")
export class HeadChangeView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView(Button) btnSure!: Button;
  @BindView(Label) getLa!: Label;
  @BindView(SpriteExtends) genImg!: SpriteExtends;
  @BindView(SpineExtends) genSpine!: SpineExtends;

  /** The ids that are offered, what the player has first. */
  private _infos: string[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("更换形象");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.list.select = "single";
    this.list.repeatSelect = true;
    this.list.onRender = (cell, i) => cell.getComponent(HeadChangeItem)!.updateData(this._infos[i]!);
    this.list.onSelect = (_cell, i, _previous, byTouch) => this.onSelect(i, byTouch);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.PLAYER_HEAD_CHANGE, this.refresh, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_PLAYER_AVATAR) ?? {});
    const missing = (id: string): number => (BasicPto.avatarIds.includes(id) ? 0 : 1);
    this._infos = rows
      .filter(([, row]) => row.isShow === 1)
      .map(([id]) => id)
      .sort((a, b) => missing(a) - missing(b) || Number(a) - Number(b));
    this.refresh();
  }

  private refresh(): void {
    const { list } = this;
    list.count = this._infos.length;
    list.selectedIndex = list.selectedIndex > 0 ? list.selectedIndex : this._infos.indexOf(wornAvatar());
  }

  private onSelect(index: number, byTouch: boolean): void {
    if (byTouch) playClick();
    // A head that is somebody's picture is not in the list.
    const id = this._infos[index] ?? wornAvatar();
    const worn = id === wornAvatar();
    const owned = BasicPto.avatarIds.includes(id);
    this.getLa.text = worn ? "穿戴中" : (TableManager.Instance.getTable(TableConfig.INFO_PLAYER_AVATAR, id)?.conditionDes ?? "");
    this.getLa.node.active = worn || !owned;
    this.btnSure.node.active = owned && !worn;
    showPortrait(id, this.genImg, this.genSpine);
  }

  override onClickHandler(_button: Button): void {
    const id = this._infos[this.list.selectedIndex];
    if (id !== undefined) {
      awaitAnswer(this.btnSure, "rpc_client_player_set_avatar");
      BasicPto.rpc_server_player_set_avatar(id);
    }
    playClick();
  }
}
