import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countText, showEmblem } from "../legion_looks";
import { LegionPto } from "../legion_pto";
import type { LegionDetailInfo, LegionMemberInfo } from "../schema";
import { applyTo } from "./applying";
import { LegionOtherItem } from "./legion_other_item";

/** Any legion by its id, with its notice and members; a player without one can apply to a recommended legion here. */
@component("LegionOtherView")
export class LegionOtherView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(List) list!: List;
  @BindView(Button) btnApply!: Button;
  @BindView(Label) lblNotice!: Label;
  @BindView(Label) lblCounts!: Label;
  @BindView(Label) lblName!: Label;
  @BindView() lblApplyed!: Node;
  @BindView() bgList!: Node;

  private legionId = "";

  override onLoad(): void {
    super.onLoad();
    this.bg.setCloseCallBack(this.closeView, this);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.LEGION_DETAIL_INFO_UPDATE, this.showHeader, this);
    events.on(EventConfig.LEGION_MEMBER_LIST_UPDATE, this.showMembers, this);
    events.on(EventConfig.LEGION_ITEM_UPDATE, this.showApplyArea, this);
  }

  override initView(viewInfo: ViewEntry, params?: { legionId: string }): void {
    super.initView(viewInfo, params);
    this.legionId = params?.legionId ?? "";
    LegionPto.rpc_server_legion_detail(this.legionId);
    LegionPto.rpc_server_legion_member(this.legionId);
  }

  override onClickHandler(button: Button): void {
    playClick();
    const entry = LegionPto.getLegionItem(this.legionId);
    if (entry) applyTo(button, entry.lsi);
  }

  private showHeader(detail: LegionDetailInfo, legionId: string): void {
    if (legionId !== this.legionId) return;
    showEmblem(this.headImg, detail.icon);
    this.lblNotice.text = detail.intro;
    this.lblCounts.text = `成员：${countText(detail)}`;
    this.lblName.text = detail.name;
    this.showApplyArea();
  }

  private showApplyArea(): void {
    const request = LegionPto.inLegion() ? undefined : LegionPto.getLegionItem(this.legionId)?.request;
    this.btnApply.node.active = request === 0;
    this.lblApplyed.active = request === 1;
    [this.list.node.height, this.bgList.height] = request === undefined ? [696, 720] : [616, 640];
    this.list.node.y = this.bgList.y - this.bgList.height / 2;
  }

  private showMembers(members: LegionMemberInfo[], legionId: string): void {
    if (legionId !== this.legionId) return;
    this.list.onRender = (cell, index) => cell.getComponent(LegionOtherItem)!.updateData(members[index]!);
    this.list.count = members.length;
  }
}
