import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { showRewards } from "#families/rewards";
import type { NoticeExtra } from "#items/schema";
import { LegionPto } from "../legion_pto";
import type { LegionRedPackRecord } from "../perks/schema";
import { PacketView } from "./packet_view";

export interface RedPackResultParams {
  /** What the packet held, and the entries "uid", "name" and "avatar" of its giver. */
  items?: RewardEntry[];
  extra?: NoticeExtra[];
  /** The packet that could not be opened. */
  player?: LegionRedPackRecord;
}

/** An opened packet, full or empty; its button leads on to the next one. */
@component("LegionRedPacketResultView")
export class LegionRedPacketResultView extends PacketView {
  @BindView() nodeContent!: Node;
  @BindView(List) itemList!: List;
  /** The light behind a full packet, its words and its coins. */
  @BindView() effNode!: Node;
  @BindView() imgSucceed!: Node;
  @BindView() imgSuccess!: Node;
  @BindView() imgFail!: Node;
  @BindView(Button) btnThanks!: Button;
  @BindView(SpriteExtends) sureLabel!: SpriteExtends;

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo?: ViewEntry, params: RedPackResultParams = {}): void {
    super.initView(viewInfo, params);
    const { items, extra, player } = params;
    this.nodeContent.active = true;
    for (const node of [this.itemList.node, this.effNode, this.imgSucceed, this.imgSuccess]) node.active = !!items;
    this.imgFail.active = !items;
    this.sureLabel.loadSpriteFrame(`${UrlConfig.LEGION_PATH}/${items ? "btn_legion_plate21" : "btn_legion_plate16"}`);
    this.showGiver(items ? Tools.itemTipExtraToObj(extra) : player);
    if (!items) return;
    showRewards(this.itemList, items);
    centre(this.itemList);
  }

  protected override onButton(): void {
    this.closeView();
    if (LegionPto.hasRedPacket()) void ViewManager.Instance.showView(ViewConfig.LEGION_RED_PACKET_OPEN);
  }
}
