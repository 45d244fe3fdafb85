/*
 * Shows the giver of the first waiting packet and the number of openings left today, and asks the
 * server to open that packet. initView draws both through showNextPacket, the step that
 * LegionRedPacketView extends.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { LegionPto } from "../legion_pto";
import { PacketView } from "./packet_view";

/** The next packet, still sealed. The server's answer to its opening closes it. */
@component("LegionRedPacketOpenView")
export class LegionRedPacketOpenView extends PacketView {
  @BindView(Button) btnOpen!: Button;
  @BindView(Label) lblDailyCnt!: Label;

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.showNextPacket();
  }

  protected showNextPacket(): void {
    // The count is undefined until the server has sent it; that and a negative count are both
    // shown as 0.
    this.lblDailyCnt.text = `今日可开启红包：${Math.max(0, LegionPto.redPackDailyCnt ?? 0)}`;
    this.showGiver(LegionPto.packIdList?.[0]);
  }

  protected override onButton(_button: Button): void {
    // Read again at the press, because the list may have been replaced since the giver was drawn.
    const packet = LegionPto.packIdList?.[0];
    if (!packet) return TipsManager.Instance.showTips("没有可领取的红包");
    // A failed opening is answered by the same call with another result, so one name covers both
    // outcomes.
    awaitAnswer(this.btnOpen, "rpc_client_legion_redpack_draw");
    LegionPto.rpc_server_legion_redpack_draw(packet.packId);
  }
}
