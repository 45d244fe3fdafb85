import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { playClick } from "#core/audio/click_sound";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { FilterEditBox } from "#core/widgets/filter_edit_box";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { EditEvent } from "#engine/input/edit_box";
import { Label } from "#engine/text/label";
import { closeOnYes } from "#families/close_on_yes";
import { ItemPto } from "#items/item_pto";
import { BasicPto } from "../basic_pto";

const ICON_WIDTH = 42;

/** Gives the player another name: the first time for nothing, later for ingots. */
@component("PlayerReviseNameView")
export class PlayerReviseNameView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Button) btnSure!: Button;
  @BindView(FilterEditBox) editBox!: FilterEditBox;
  @BindView(SpriteExtends) icon!: SpriteExtends;
  @BindView(Label) sureLabel!: Label;
  @BindView(Label) numLabel!: Label;

  private _newName = "";
  private _needId = 0;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.bgCommon.setTitle("修 改");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    const { max_len, rename_cost } = BasicPto.getPlayerTabel!;
    this._needId = Number(Object.keys(rename_cost)[0]);
    this.editBox.maxLength = max_len;
    this.editBox.node.on(EditEvent.CHANGED, this.onTyped, this);
    // The filter may have masked words when the player has finished.
    this.editBox.node.on(EditEvent.ENDED, this.onTyped, this);
    const isPaid = !!BasicPto.playerInfo?.firstRename;
    this.numLabel.text = isPaid ? this.cost : "免 费";
    this.icon.node.width = isPaid ? ICON_WIDTH : 0;
    this.icon.loadSmallIcon(this._needId);
  }

  private get cost(): number {
    return BasicPto.getPlayerTabel?.rename_cost[this._needId] ?? 0;
  }

  private onTyped(): void {
    this._newName = this.editBox.text;
  }

  override onClickHandler(_button: Button): void {
    this.editBox.blur();
    if (!this._newName) TipsManager.Instance.showTips("名字不可为空");
    else if (!BasicPto.playerInfo?.firstRename) this.rename();
    else if (ItemPto.checkItemEnough(this._needId, this.cost)) this.confirm();
    playClick();
  }

  private confirm(): void {
    const [sprite, imageAtlasStr] = UrlConfig.getItemSmallIconById(this._needId);
    SureTipView.openSureTip({
      text: `是否花费<img src='${sprite}'/><color=#a03604>${this.cost}</color>修改名字?`,
      imageAtlasStr,
      sureFun: () => this.rename(),
    });
  }

  private rename(): void {
    closeOnYes(this, this.btnSure, "rpc_client_player_rename");
    BasicPto.changeName(this._newName);
  }
}
