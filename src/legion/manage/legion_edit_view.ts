import { SureTipView } from "#core/tips/sure_tip_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { awaitAnswer } from "#net/await_answer";
import { LegionPto } from "../legion_pto";
import type { LegionEditor } from "../legion_screens";
import type { LegionEditRequest } from "../schema";

/** Base of the dialogs that change the legion: they close once the server has saved, and ask before they drop a change. */
export abstract class LegionEditView extends BaseView implements LegionEditor {
  @BindView(Button) btnSure!: Button;

  /** The player has saved, or has given the change up. */
  private _clickTag = false;

  protected abstract isChanged(): boolean;

  /** What has been changed stays until it is saved. */
  override refill(): void {
    this._clickTag = false;
  }

  protected save(change: Partial<LegionEditRequest>): void {
    const detail = LegionPto.detailInfo;
    if (!detail || !this.isChanged()) return this.leave();
    const { icon, intro, joinAuth, joinForce } = detail;
    this._clickTag = true;
    awaitAnswer(this.btnSure, "rpc_client_legion_edit");
    LegionPto.rpc_server_legion_edit({ icon, name: intro, joinAuth, joinForce, ...change });
  }

  onEditAnswer(saved: boolean): void {
    if (saved && this._clickTag) this.closeView();
    else this._clickTag = false;
  }

  override checkClose(): boolean {
    if (this._clickTag || !this.isChanged()) return true;
    SureTipView.openSureTip({ text: "您所修改的内容尚未保存，是否离开？", sureFun: () => this.leave() });
    return false;
  }

  private leave(): void {
    this._clickTag = true;
    if (this.isValid) this.closeView();
  }
}
