/*
 * Adds to the inherited packet display a line on how recharges bring packets, a row of possible
 * rewards and a help button. The inherited initView calls the showNextPacket overridden here, and
 * so does each LEGION_RED_PACKET_UPDATE, so opening and refreshing follow one path. The draw
 * answer closes LEGION_RED_PACKET_OPEN and not this screen, which therefore has to redraw itself
 * from the event.
 */
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { showRewards } from "#families/rewards";
import { LegionPto } from "../legion_pto";
import { LegionRedPacketOpenView } from "./legion_red_packet_open_view";

const green = (value: number): string => `<color=#019418>${value}</color>`;

/** The next packet, with how packets come about and what they may hold. */
@component("LegionRedPacketView")
export class LegionRedPacketView extends LegionRedPacketOpenView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(RichText) lblTips!: RichText;
  @BindView(List) itemList!: List;
  @BindView() lblNone!: Node;
  @BindView(Button) btnTips!: Button;

  override onLoad(): void {
    super.onLoad();
    this.bg.setCloseCallBack(this.closeView, this);
    const { redPackTriggerVal } = LegionPto.getMisc();
    // With a redPackTriggerVal of 100 the line says that each 100 yuan of accumulated recharge
    // gives every member 1 packet, both numbers in green.
    this.lblTips.text = `<color=#484848>累计充值金额每达到${green(redPackTriggerVal)}元为全体成员发放${green(1)}个红包</color>`;
  }

  override onEnable(): void {
    // LegionPto stores the new list, and with a server list the new daily count, before it emits
    // this, so the redraw reads current values.
    EventManager.Instance.on(EventConfig.LEGION_RED_PACKET_UPDATE, this.showNextPacket, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    // Each entry of redPackShowArr becomes an array of rewards, and flatMap joins these into the
    // one row.
    showRewards(this.itemList, LegionPto.getMisc().redPackShowArr.flatMap(rewardsToArray));
  }

  protected override showNextPacket(): void {
    super.showNextPacket();
    // A list not yet received counts as empty. The giver is hidden in the same case, so the text
    // and a name never show together.
    this.lblNone.active = !LegionPto.packIdList?.length;
  }

  protected override onButton(button: Button): void {
    // The head is dealt with in PacketView, so what arrives here is the help button or one meant
    // for the opening.
    if (button === this.btnTips) void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.LEGION_RED_PACKET);
    else super.onButton(button);
  }
}
