import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { PlayerActor } from "#core/widgets/player_actor";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { stopTweens, tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { escapeRichText } from "#engine/text/rich_text_markup";
import { awaitAnswer, coverUntilPassed } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { DUNGEON_EVENT_TYPE, eventTypeOf, isFight } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import { affordsAttack, eventDataOf } from "../dungeon_rules";
import { ShopOpening } from "../finds/dungeon_shop_view";
import { healthOf, percentOf, withServer } from "../health";
import type { DungeonEventData, DungeonScene } from "../schema";
import { lookOf } from "./event_look";
import { maySkip } from "./skip_rule";

/** Seconds in which a whole bar of health runs out. */
const DRAINING = 0.5;

const toast = (text: string): void => TipsManager.Instance.showTips(text);
const show = (view: ViewEntry, params: unknown): void => void ViewManager.Instance.showView(view, params);

/** Somebody else fights the rival at this moment. */
const isHelped = ({ fightUid = 0 }: DungeonEventData): boolean => fightUid > 0 && fightUid !== BasicPto.playerInfo?.uid;

const helpingText = (data: DungeonEventData): string => `${withServer(data.fightServerName, data.fightUserName)}协助中`;

/** What waits for the player in the cave, and what can be done about it. */
@component("EventPanel")
export class EventPanel extends BaseComponent {
  @BindView(SpriteExtends) imgEvent!: SpriteExtends;
  @BindView(PlayerActor) playerActor!: PlayerActor;
  @BindView(Label) lblInfo!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblAction!: Label;
  @BindView(ProgressBar) barHp!: ProgressBar;
  @BindView(Label) lblHp!: Label;
  @BindView(Label) lblHelping!: Label;
  @BindView() bgHelping!: Node;
  @BindView() lblTick!: Node;
  @BindView() tick!: Node;
  @BindView(Button) btnClick!: Button;
  @BindView(Button) btnSkip!: Button;
  @BindView(Button) btnShare!: Button;
  @BindView(Button) btnTick!: Button;
  @BindView(Button) btnTips1!: Button;

  /** A foe who has been attacked costs energy to attack again, and can be bypassed; unless somebody else fights him. */
  get costsEnergy(): boolean {
    return this.btnSkip.node.active;
  }

  updateFight(scene: DungeonScene): void {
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
    this.btnSkip.node.active = fights && !!data.hasAttack && !isTaken;
    this.btnShare.node.active = isRival && !!data.hasAttack && !data.hasMark;
    this.btnTick.node.active = this.lblTick.active = type === DUNGEON_EVENT_TYPE.MONSTER;
    this.bgHelping.active = this.lblHelping.node.active = isTaken;
    this.lblHelping.text = helpingText(data);
    this.btnClick.interactable = true;
    this.updateTick();
  }

  /** Empties the bar after a fight, from one share of the whole health to another. */
  drain(start: number, end: number, onEnd: () => void): void {
    tween(this.barHp)
      .to(DRAINING * Math.abs(start - end), { progress: end }, { onUpdate: (bar) => this.showHealth(bar.progress) })
      .call(onEnd)
      .start();
  }

  stopDraining(): void {
    stopTweens(this.barHp);
  }

  private showHealth(share: number): void {
    this.barHp.progress = share;
    this.lblHp.text = `血量：${percentOf(share)}`;
  }

  private updateTick(): void {
    this.tick.active = DungeonPto.skipFight === 1;
  }

  override onClickHandler(button: Button): void {
    playClick();
    const scene = DungeonPto.sceneInfo;
    if (!scene) return;
    if (button === this.btnClick) this.act(scene);
    else if (button === this.btnSkip) this.bypass(scene);
    else if (button === this.btnShare) this.askForHelp();
    else if (button === this.btnTick) this.switchSkipping(scene);
    else {
      const { card } = lookOf(scene);
      if (card && card.uid > 0) show(ViewConfig.PLAYER_INFO, card);
    }
  }

  private act(scene: DungeonScene): void {
    const type = eventTypeOf(scene.eventIdx);
    const data = eventDataOf(scene);
    if (type === DUNGEON_EVENT_TYPE.TRADER)
      return show(ViewConfig.DUNGEON_SHOP, {
        type: ShopOpening.MET,
        traders: scene.traders.filter(({ eventId }) => eventId === scene.eventId),
      });
    if (isFight(scene.eventIdx)) {
      if (!DungeonPto.checkActTime()) return;
      if (data.fightUid) return toast(`${escapeRichText(helpingText(data))}，不能攻击`);
      if (!affordsAttack(scene)) return toast("体力不足");
    }
    const skips = type === DUNGEON_EVENT_TYPE.MONSTER && DungeonPto.skipFight === 1;
    if (skips && !maySkip(Tools.getInt64(scene.force), Tools.getInt64(data.robotForce ?? [0, 0]))) return this.refuseSkipping();
    awaitAnswer(this.btnClick, "rpc_client_dungeon_op");
    DungeonPto.rpc_server_dungeon_op(skips ? JSON.stringify({ skipFight: 1 }) : "");
    if (isFight(scene.eventIdx)) coverUntilPassed();
  }

  private refuseSkipping(): void {
    SureTipView.openSureTip({
      text: "战力差距过大无法跳过战斗，请主动发起攻击",
      btnCount: 1,
      hideCloseBtn: true,
      showMask: true,
      sureFun: () => {
        DungeonPto.skipFight = 0;
        if (this.isValid) this.updateTick();
      },
    });
  }

  private switchSkipping({ layerWinCount }: DungeonScene): void {
    const missing = DungeonPto.misc.skipFightWinTimes - layerWinCount;
    if (!DungeonPto.skipFight && missing > 0) return toast(`还需要战斗胜利${missing}场才能跳过战斗`);
    DungeonPto.skipFight = DungeonPto.skipFight ? 0 : 1;
    this.updateTick();
  }

  private bypass(scene: DungeonScene): void {
    const data = eventDataOf(scene);
    if (isHelped(data)) return toast(`${escapeRichText(helpingText(data))}，不能绕过`);
    awaitAnswer(this.btnSkip, "rpc_client_dungeon_skip");
    DungeonPto.rpc_server_dungeon_skip();
  }

  private askForHelp(): void {
    awaitAnswer(this.btnShare, "rpc_client_dungeon_mark_help");
    DungeonPto.rpc_server_dungeon_mark_help();
  }
}
