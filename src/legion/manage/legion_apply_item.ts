import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { awaitAnswer } from "#net/await_answer";
import { LegionPersonCell } from "../legion_person_cell";
import { LegionPto } from "../legion_pto";
import { Legion_Op } from "../positions";
import type { LegionApplyEntry } from "../schema";

/** Somebody who asks to join. */
@component("LegionApplyItem")
export class LegionApplyItem extends LegionPersonCell<LegionApplyEntry> {
  @BindView(Button) btnAgree!: Button;
  @BindView(Button) btnRefuse!: Button;

  updateData(entry: LegionApplyEntry, canAnswer: boolean): void {
    this.showPerson(entry);
    this.btnAgree.interactable = this.btnRefuse.interactable = canAnswer;
  }

  override onClickHandler(button: Button): void {
    playClick();
    for (const either of [this.btnAgree, this.btnRefuse]) awaitAnswer(either, "rpc_client_legion_operate");
    LegionPto.rpc_server_legion_operate(button === this.btnAgree ? Legion_Op.Agree : Legion_Op.Reject, this.person!.uid, 0);
  }
}
