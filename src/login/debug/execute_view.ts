import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { EditBox } from "#engine/input/edit_box";
import type { Cmd } from "./cmd_history";
import { CmdUtil } from "./cmd_util";
import { TestCmdPto } from "./test_cmd_pto";

/** Runs one command of the debug console, also several times, or shares it with the other testers. */
@component("ExecuteView")
export class ExecuteView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Button) btnExecute!: Button;
  @BindView(Button) btnUpLoad!: Button;
  @BindView(EditBox) editboxDesc!: EditBox;
  @BindView(EditBox) editboxCmd!: EditBox;
  @BindView(EditBox) editboxDelay!: EditBox;
  @BindView(EditBox) editboxLoopCnt!: EditBox;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("execute");
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }

  override initView(viewInfo: ViewEntry, record?: Cmd): void {
    super.initView(viewInfo, record);
    this.editboxDesc.text = record?.name ?? "";
    this.editboxCmd.text = record?.cmd ?? "";
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnUpLoad) TestCmdPto.rpc_server_test_cmd_add(this.editboxDesc.text, this.editboxCmd.text);
    else if (this.editboxCmd.text) this.execute();
  }

  private execute(): void {
    const name = this.editboxDesc.text;
    const cmd = this.editboxCmd.text;
    const count = Math.max(1, Number.parseInt(this.editboxLoopCnt.text, 10) || 1);
    const delay = Number.parseFloat(this.editboxDelay.text) || 0;
    // A function of its own: another command may still be running.
    const run = (): void => CmdUtil.sendCmd(name, cmd);
    if (delay > 0) this.schedule(run, delay, count - 1);
    else for (let i = 0; i < count; i++) run();
    for (const box of [this.editboxDesc, this.editboxCmd, this.editboxDelay, this.editboxLoopCnt]) box.blur();
  }
}
