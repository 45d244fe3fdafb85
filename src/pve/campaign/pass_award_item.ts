/*
 * Shows a stage's extra reward in one of three states: claimed, ready to claim, or not yet earned.
 * The state comes from PvePto on each update, and a tap sends the claim for the stage that was
 * filled in last.
 */
import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { awaitAnswer } from "#net/await_answer";
import { PvePto } from "./pve_pto";

/** One stage's extra reward. */
@component("PassAwardItem")
export class PassAwardItem extends ListItem {
  @BindView(Label) desc!: Label;
  @BindView(List) itemList!: List;
  @BindView(Button) btnGet!: Button;
  @BindView(Label) canImg!: Label;
  @BindView() getImg!: Node;

  private _passId = 0;

  updateDate(passId: number): void {
    this._passId = passId;
    const { cid, lid, extraReward = {} } = PvePto.getPassTable(passId)!;
    const [isTaken, isCleared] = [PvePto.isExtraTaken(passId), passId <= PvePto.pvePassId];
    this.desc.text = `通关${PvePto.getChapterTable(cid)!.name}${cid}-${lid}`;
    showRewards(this.itemList, extraReward);
    this.getImg.active = isTaken;
    this.btnGet.node.active = !isTaken;
    this.btnGet.gray = !isCleared;
    this.canImg.text = isCleared ? "领 取" : "未完成";
  }

  override onClickHandler(): void {
    playClick();
    // An unearned reward's button is only grey and still takes taps, so the claim has to be
    // stopped here.
    if (this._passId > PvePto.pvePassId) return;
    // The wait for the answer is set up before the request goes out.
    awaitAnswer(this.btnGet, "rpc_client_pve_take_level_extra_reward");
    PvePto.rpc_server_pve_take_level_extra_reward(this._passId);
  }
}
