import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ServerClock } from "#core/time/server_clock";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { BasicPto } from "#player/basic_pto";
import { LegionPersonCell } from "../legion_person_cell";
import { LegionPto } from "../legion_pto";
import type { LegionMemberInfo } from "../schema";
import { awayText, type LegionMemberRow } from "./member_rules";

/** A member of the player's legion; its arrow opens the menu of what can be done. */
@component("LegionInfoItem")
export class LegionInfoItem extends LegionPersonCell<LegionMemberInfo> {
  @BindView(SpriteExtends) spBg!: SpriteExtends;
  @BindView(SpriteExtends) lblPos!: SpriteExtends;
  @BindView(SpriteExtends) lblOnline!: SpriteExtends;
  @BindView(Label) lblTime!: Label;
  @BindView() imgOnline!: Node;
  @BindView(Button) btnCheck!: Button;

  override onLoad(): void {
    super.onLoad();
    this.lblPos.node.on(TouchEvent.END, this.onClickCheck, this);
  }

  updateData({ info }: LegionMemberRow): void {
    const online = info.offlineTime === -1;
    const word = LegionPto.getMisc().positionMp[info.position]?.nameIcon;
    this.showPerson(info);
    this.spBg.loadSpriteFrame(info.uid === BasicPto.playerInfo?.uid ? "bg_jtz_my" : "bg_jtz_bg01", UrlConfig.LEGION_BATTLE_ATLAS);
    this.lblPos.node.active = !!word;
    if (word) this.lblPos.loadSpriteFrame(word, UrlConfig.LEGION_ATLAS);
    this.lblOnline.loadSpriteFrame(online ? "text_legion_07" : "text_legion_06", UrlConfig.LEGION_ATLAS);
    this.imgOnline.active = online;
    this.lblTime.node.active = !online;
    if (!online) this.lblTime.text = awayText(ServerClock.serverTime - info.offlineTime);
  }

  override onClickHandler(): void {
    this.onClickCheck();
  }

  onClickCheck(): void {
    if (!this.person) return;
    playClick();
    EventManager.Instance.emit(EventConfig.LEGION_OPERATE, this.person, this.btnCheck.node.worldPosition);
    this.btnCheck.node.angle = 180;
  }

  recoverCheck(): void {
    this.btnCheck.node.angle = 0;
  }
}
