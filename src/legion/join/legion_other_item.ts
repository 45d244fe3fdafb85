import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { LegionPersonCell } from "../legion_person_cell";
import { LegionPto } from "../legion_pto";
import { isOfficer } from "../positions";
import type { LegionMemberInfo } from "../schema";

const [OFFICER, MEMBER] = ["#a03604", "#70594d"];

/** A member of another legion. */
@component("LegionOtherItem")
export class LegionOtherItem extends LegionPersonCell<LegionMemberInfo> {
  @BindView(SpriteExtends) iconTime!: SpriteExtends;
  @BindView(Label) lblPos!: Label;
  @BindView(Label) lblOnline!: Label;

  updateData(member: LegionMemberInfo): void {
    const online = member.offlineTime === -1;
    this.showPerson(member);
    this.lblPos.text = LegionPto.getMisc().positionMp[member.position]?.name ?? "";
    this.lblPos.color = isOfficer(member.position) ? OFFICER : MEMBER;
    this.lblOnline.text = online ? "在线" : "离线";
    this.iconTime.loadSpriteFrame(online ? "icon_sign_online" : "icon_sign_offline", UrlConfig.COMMON_ATLAS);
  }
}
