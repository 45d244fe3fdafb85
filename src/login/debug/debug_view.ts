import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { EventManager } from "#core/events/event_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { EditBox } from "#engine/input/edit_box";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import type { Cmd } from "./cmd_history";
import { CmdItem } from "./cmd_item";
import { CmdUtil, TYPE_COMMON, TYPE_RECORD, TYPE_SERVER } from "./cmd_util";
import { TestCmdPto } from "./test_cmd_pto";

/** The debug console: finds and runs commands for testers. */
@component("DebugView")
export class DebugView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(EditBox) edUser!: EditBox;
  @BindView(Button) btnSearch!: Button;
  @BindView(Button) btnExecute!: Button;
  @BindView(Button) btnTab1!: Button;
  @BindView(Button) btnTab2!: Button;
  @BindView(Button) btnTab3!: Button;
  @BindView(List) lvList!: List;
  @BindView() nodeEmpty!: Node;

  private type = TYPE_COMMON;
  private shown: Cmd[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("GM");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.lvList.select = "single";
    this.lvList.repeatSelect = true;
    this.lvList.onRender = (cell, i) => cell.getComponent(CmdItem)!.setCmd(this.shown[i]!);
    this.lvList.onSelect = (_cell, i, _previous, byTouch) => {
      if (!byTouch) return;
      click();
      void ViewManager.Instance.showView(ViewConfig.EXCUTE, this.shown[i]);
    };
  }

  override onEnable(): void {
    EventManager.Instance.on("rpc_client_test_cmd_info", this.showType, this);
  }

  private show(commands: Cmd[]): void {
    this.shown = commands;
    this.lvList.selectSilently(-1);
    this.lvList.count = commands.length;
    this.nodeEmpty.active = !commands.length;
  }

  private choose(tab: Button, type: number): void {
    this.type = type;
    for (const other of [this.btnTab1, this.btnTab2, this.btnTab3]) other.node.childByName("choose")!.active = other === tab;
    // What the server has sent before stands until its answer comes.
    this.showType();
  }

  private showType(): void {
    this.show(CmdUtil.getCmdListByType(this.type));
  }

  override onClickHandler(button: Button): void {
    const { text } = this.edUser;
    if (button === this.btnTab1) {
      this.choose(button, TYPE_SERVER);
      TestCmdPto.rpc_server_test_cmd_info();
    } else if (button === this.btnTab2) this.choose(button, TYPE_RECORD);
    else if (button === this.btnTab3) this.choose(button, TYPE_COMMON);
    else if (!text) return;
    else if (button === this.btnExecute) {
      this.edUser.blur();
      CmdUtil.sendCmd(text, text);
    } else this.show(CmdUtil.getSearchCmds(text, this.type));
    click();
  }
}

const click = (): void => playClick();
