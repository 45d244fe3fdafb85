/*
 * Draws one resource point on its vertical track and lets it glide towards the side that pulls
 * harder. updateData places the point, the groups of miners and, while work goes on, the rope;
 * glide then starts a tween, and update compares that tween with the server clock. When the two
 * drift apart, the point is laid out anew from the clock. hide takes down what updateData put up,
 * and a tap opens the dispatch dialog unless refusalOf gives a reason against it.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import type { PrefabAsset } from "#engine/assets/assets";
import { ButtonEvent } from "#engine/input/button";
import { stopTweens, tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import type { MineCollectParams } from "../dispatch/mine_collect_view";
import { MinePto } from "../mine_pto";
import { pointReward, pointRow } from "../mine_rows";
import { MINE_RPC_OP, type MinePoint, PointKind } from "../schema";
import { progressAt } from "../work_rules";
import { AreaType } from "./area_type";
import { MineActor } from "./mine_actor";
import { WorkLine } from "./work_line";

/** From the ends of the track inwards to where a point arrives, and outwards to where the miners stand. */
const MINE_ITEM_MARGIN = 46;
/**
 * With a track 590 high its half is 295, so the owner's miners stand at -328 and the robbers at
 * 334.
 */
const ACTOR_MARGIN_BOTTOM = 33;
const ACTOR_MARGIN_TOP = 39;
/** So far from its end a point comes so near to the miners that time and arrow no longer fit between them. */
const NARROW = 64;
/** Seconds by which a gliding point may be off its countdown: frames stop in the background, and the clock goes on. */
const MOST_LAG = 2;

/** The layers of the scene that all points share. */
export interface MineStage {
  nodeLine: Node;
  nodeActorOwner: Node;
  nodeActorRob: Node;
  actorPrefab: PrefabAsset;
}

/** A point on its track: it glides down to the owner or up to the robber, whoever pulls harder. */
@component("MineItem1")
export class MineItem1 extends ListItem {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblCollTime!: Label;
  @BindView() bgTime!: Node;
  @BindView() imgArrow!: Node;
  @BindView(Label) lblLv!: Label;
  @BindView() red!: Node;
  @BindView() nodeOwn!: Node;

  private point?: MineCollectParams;
  private stage?: MineStage;
  private _ownActor?: MineActor;
  private _robActor?: MineActor;
  private _line?: WorkLine;
  private working = false;
  /** Seconds of game time until the point has glided to its end. */
  private wayLeft = 0;
  /** The visited area has been asked for at the end of this work. */
  private flag = false;

  get info(): MinePoint | undefined {
    return this.point?.info;
  }

  override onLoad(): void {
    super.onLoad();
    this.node.on(ButtonEvent.CLICK, this.onTap, this);
  }

  updateData(point: MineCollectParams, stage: MineStage): void {
    const { node } = this;
    const { info, type } = (this.point = point);
    this.stage = stage;
    const row = pointRow(info.mineTmp);
    // The old glide must end first, or it would go on moving the node away from the position set
    // below.
    stopTweens(node);
    if (info.isEnd || !row) return this.hide();

    const now = ServerClock.serverTime;
    const half = stage.nodeActorOwner.height / 2;
    const reach = half - MINE_ITEM_MARGIN;
    this.working = info.endTime > now;
    this.flag = false;
    node.active = true;
    // Zero progress is the middle, and positive progress lies down towards the owner. With a reach
    // of 249, progress 50 of a total of 100 gives y = -124.5. Points without work use the stored
    // progress.
    node.y = (-reach * (this.working ? progressAt(info, now) : info.totalProcess)) / row.total;
    this.nodeOwn.active = info.ownerColl === 1;
    this.lblLv.text = `Lv.${row.lv}`;
    this.item.updateData(pointReward(info.mineTmp)!.id, 0, false);

    // Reuses a group that is there, creates one on first need, and for a count of zero removes it
    // and returns undefined, which clears the caller's field.
    const group = (actor: MineActor | undefined, count: number, layer: Node, y: number, name = ""): MineActor | undefined => {
      if (count <= 0) return void actor?.remove();
      actor ??= layer.addChild(instantiate(stage.actorPrefab)).getComponent(MineActor)!;
      actor.node.setPosition(node.x + 10, y);
      actor.updateData(type, layer === stage.nodeActorOwner, name);
      actor.updateNum(count);
      return actor;
    };
    const robber = type === AreaType.VISITED && MinePto.isOwnId(info.robOneId) ? "我" : "";
    this._ownActor = group(this._ownActor, info.dispatchNum, stage.nodeActorOwner, -half - ACTOR_MARGIN_BOTTOM);
    this._robActor = group(this._robActor, info.robNum, stage.nodeActorRob, stage.nodeActorRob.height / 2 + ACTOR_MARGIN_TOP, robber);

    this.lblCollTime.node.active = this.bgTime.active = this.imgArrow.active = this.working;
    if (this.working) this.glide(info, stage, reach);
    else this.removeLine();
    EventManager.Instance.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, node);
  }

  private glide(info: MinePoint, { nodeLine }: MineStage, reach: number): void {
    // Direction of y: 1 is up to the robbers, -1 down to the owner.
    const way = info.totalSpeed < 0 ? 1 : -1;
    const follow = (y: number): void => {
      line.follow(y);
      // Compares the distance still to go. On the way down at y = -100 it is 149, so time and
      // arrow lead below the point; at y = -200 it is 49, and they change to the side behind it.
      const side = reach - y * way > NARROW ? way : -way;
      this.lblCollTime.node.y = this.bgTime.y = 66 * side;
      this.imgArrow.y = 97 * side;
    };
    this.imgArrow.angle = way < 0 ? 90 : 270;
    // follow reads this const, so it may not run before this line.
    const line = (this._line ??= new WorkLine(nodeLine));
    line.lay(this.node.x, info);
    follow(this.node.y);
    // Game time and clock agree from here, so the update(0) below finds no lag and cannot lead
    // back into updateData.
    this.wayLeft = info.endTime - ServerClock.serverTime;
    tween(this.node)
      .to(this.wayLeft, { y: reach * way }, { onUpdate: ({ y }) => follow(y) })
      .start();
    this.update(0);
  }

  override update(dt: number): void {
    if (!this.working) return;
    this.wayLeft -= dt;
    const { info, type, ownId } = this.point!;
    const left = info.endTime - ServerClock.serverTime;
    // A visited area is asked for once when the time is up; the flag holds back repeats until
    // updateData resets it.
    if (left <= 0 && type === AreaType.VISITED && !this.flag) {
      this.flag = true;
      MinePto.rpc_server_goto_mine_info(ownId, 1, MINE_RPC_OP.NORMAL);
    }
    if (left < 0) this.hide();
    else if (left > 0 && Math.abs(this.wayLeft - left) > MOST_LAG) this.updateData(this.point!, this.stage!);
    else this.lblCollTime.text = TimeUtils.CD2StrNum(left);
  }

  /** Clears the track until the point is drawn again. */
  hide(): void {
    stopTweens(this.node);
    this.node.active = this.working = false;
    this._ownActor?.remove();
    this._robActor?.remove();
    this._ownActor = this._robActor = undefined;
    this.removeLine();
  }

  private removeLine(): void {
    this._line?.remove();
    this._line = undefined;
  }

  /** The point is new. */
  playEft(): void {
    EffectManager.Instance.showEft("tx_ui_msxf_bao", 1, null, EffectType.ACTION, this.node);
  }

  private onTap(): void {
    playClick();
    if (!this.point) return;
    const refusal = refusalOf(this.point);
    if (refusal) TipsManager.Instance.showTips(refusal);
    else void ViewManager.Instance.showView(ViewConfig.MINE_COLLECT, this.point);
  }
}

/**
 * An empty string means the tap is allowed. In the own area only a finished point is refused. In a
 * visited one the player may return to the point he is robbing, since a dispatch with the same idx
 * does not count as another.
 */
function refusalOf({ info, type, category, ownId, idx }: MineCollectParams): string {
  if (info.isEnd) return "资源点已完成采集";
  if (type === AreaType.OWN) return "";
  if (category === PointKind.EXCLUSIVE || info.ownerColl) return "专属矿不能抢夺";
  if (info.robOneId && !MinePto.isOwnId(info.robOneId)) return "资源点已被抢夺，无法继续抢夺";
  return MinePto.dispatchesIn(ownId).some((dispatch) => dispatch.idx !== idx) ? "同个矿区同时仅能对一个资源点发起抢夺" : "";
}
