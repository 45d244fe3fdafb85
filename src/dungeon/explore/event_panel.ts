import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { PlayerActor } from "#core/widgets/player_actor";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { BasicPto } from "#player/basic_pto";
import { DUNGEON_EVENT_TYPE, eventTypeOf, isFight } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import { eventDataOf } from "../dungeon_rules";
import { healthOf, percentOf, withServer } from "../health";
import type { DungeonEventData, DungeonScene } from "../schema";
import { lookOf } from "./event_look";

/** Somebody else fights the rival at this moment. */
export const isHelped = ({ fightUid = 0 }: DungeonEventData): boolean => fightUid > 0 && fightUid !== BasicPto.playerInfo?.uid;

export const helpingText = (data: DungeonEventData): string => `${withServer(data.fightServerName, data.fightUserName)}协助中`;

/** The half of `DungeonExploreView` that draws the event before the player. */
export class EventPanel extends BaseView {
  @BindView(SpriteExtends) imgEvent!: SpriteExtends;
  @BindView(PlayerActor) playerActor!: PlayerActor;
  @BindView(Label) lblInfo!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblAction!: Label;
  @BindView(ProgressBar) barHp!: ProgressBar;
  @BindView(Label) lblHp!: Label;
  @BindView(Label) lblHelping!: Label;
  @BindView() bgHelping!: Node;
  @BindView() nodeEnergy!: Node;
  @BindView() lblTick!: Node;
  @BindView() tick!: Node;
  @BindView(Button) btnClick!: Button;
  @BindView(Button) btnSkip!: Button;
  @BindView(Button) btnShare!: Button;
  @BindView(Button) btnTick!: Button;
  @BindView(Button) btnTips1!: Button;

  protected updateFight(scene: DungeonScene): void {
    const type = eventTypeOf(scene.eventIdx);
    const data = eventDataOf(scene);
    const { action, picture, scale = 1, info = "", name = "" } = lookOf(scene);
    const fights = isFight(scene.eventIdx);
    const isRival = type === DUNGEON_EVENT_TYPE.PVP;
    const isTaken = isRival && isHelped(data);

    this.imgEvent.src = "";
    this.imgEvent.raw = true;
    if (picture) this.imgEvent.loadSpriteFrame(...picture);
    this.imgEvent.node.scale = scale;
    this.playerActor.node.active = isRival;
    if (isRival) this.playerActor.updateInfo(data.targetUserAvatar ?? "");
    this.lblInfo.text = info;
    this.lblName.text = name;
    this.lblName.node.active = !!name;
    this.barHp.node.active = fights && !!data.hpPercent;
    this.showHealth(healthOf(data.hpPercent));

    this.btnClick.getComponent(SpriteExtends)!.loadSpriteFrame(action[0], UrlConfig.DUNGEON_ATLAS);
    this.lblAction.text = action[1];
    this.btnClick.node.active = !isTaken;
    this.btnTips1.node.active = fights;
    this.btnSkip.node.active = this.nodeEnergy.active = fights && !!data.hasAttack && !isTaken;
    this.btnShare.node.active = isRival && !!data.hasAttack && !data.hasMark;
    this.btnTick.node.active = this.lblTick.active = type === DUNGEON_EVENT_TYPE.MONSTER;
    this.bgHelping.active = this.lblHelping.node.active = isTaken;
    this.lblHelping.text = helpingText(data);
    this.updateTick();
  }

  protected showHealth(share: number): void {
    this.barHp.progress = share;
    this.lblHp.text = `血量：${percentOf(share)}`;
  }

  protected updateTick(): void {
    this.tick.active = DungeonPto.skipFight === 1;
  }
}
