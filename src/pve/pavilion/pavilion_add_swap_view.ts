import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { awaitAnswer } from "#net/await_answer";
import { DefenceWarPto } from "./defence_war_pto";
import { PavilionAdditionItem } from "./pavilion_addition_item";
import { MAX_PROP_COUNT } from "./pavilion_const";

/** With all slots taken: which held addition gives way to the chosen one. */
@component("PavilionAddSwapView")
export class PavilionAddSwapView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) listAddition!: List;
  @BindView(Button) btnConfirm!: Button;
  @BindView(Button) btnCancel!: Button;

  private offered = 0;
  private marked = -1;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DEFENSE_WAR_SWAP_PROP, this.closeView, this);
  }

  override initView(viewInfo: ViewEntry, params: { curChpater: number; selectIndex: number }): void {
    super.initView(viewInfo, params);
    this.offered = params.selectIndex;
    this.marked = -1;
    this.bgCommon.setTitle("替换加成");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.listAddition.onRender = (cell, index) => {
      const item = cell.getComponent(PavilionAdditionItem)!;
      item.showHeld(index, params.curChpater);
      item.updateSelect(index === this.marked);
    };
    this.listAddition.onSelect = (_cell, index, _previous, byTouch) => {
      if (byTouch) playClick();
      if (index < DefenceWarPto.getCurPropList().length) this.marked = index;
      this.listAddition.refresh();
    };
    this.listAddition.count = MAX_PROP_COUNT;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnCancel) return this.closeView();
    if (!DefenceWarPto.getCurPropList()[this.marked]) return TipsManager.Instance.showTips("请选择要替换的加成效果");
    awaitAnswer(button, "rpc_client_defence_war_swap_prop");
    DefenceWarPto.rpc_server_defence_war_swap_prop(this.offered, this.marked, DefenceWarPto.dayNo);
  }
}
