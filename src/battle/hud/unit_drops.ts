/*
 * Turns touches and the order to drop the whole army into units on the map. Every drop ends in
 * `dropOneSoldier`, which makes the unit, keeps it as waiting, tells the server and reports to the
 * HUD. When the server's answer comes, `confirm` finds the waiting unit, gives it its id and
 * registers it with the layer. Single touches and the full drop exclude each other through
 * `doDropAllSoldier`, and `canDrop` is asked again before delayed drops because the battle may
 * have ended by then.
 */
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { Queue } from "#core/time/queue";
import { TipsManager } from "#core/tips/tips_manager";
import { type Touch, TouchEvent } from "#engine/input/touch";
import { Component, component } from "#engine/scene/component";
import { clamp } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import type { CreateCmd } from "../commands";
import { SfightUserPto } from "../flow/sfight_user_pto";
import { FightSide, FightType } from "../game_obj_const";
import { isDropTile, type Tile, type TilePair } from "../grid";
import { MapUtil } from "../map_util";
import { BattleObjectLayer, type Drops } from "../objects/battle_object_layer";
import type { General } from "../objects/units/general";
import type { Soldier } from "../objects/units/soldier";
import type { FightGeneralInfo, FightSoldierInfo } from "../schema";
import { BattleUiView } from "./battle_ui_view";
import type { DropItem } from "./drop_list";

/** Seconds until a finger counts as held, and between its drops. */
const HOLD = 0.5;
const HOLD_STEP = 0.2;
/** When the whole army is dropped: seconds from the soldiers to the generals, and between two generals. */
const GENERALS_AFTER = 1;
const GENERAL_STEP = 0.1;

/**
 * Pairs hold the column first, the same order in which the drops are sent to the server.
 */
const tileOf = ([col, row]: TilePair): Tile => ({ col, row });

/**
 * The player's drops, on the node of the object layer: by a tap, by a finger that is held, or all at once. A unit lands at once and
 * waits there until the server's Create gives it its id.
 */
@component("UnitDrops")
export class UnitDrops extends Component implements Drops {
  /** Wider than the map: a tap beside it is refused, not ignored. */
  touchArea: Node | null = null;

  private layer!: BattleObjectLayer;
  /**
   * Generals on the map without an id yet, by `gid`; one can wait for each.
   */
  private readonly dropGenerals = new Map<number, General>();
  /**
   * Several soldiers of one kind can wait at once, so each `sid` has a queue and the answers are
   * matched in the order of the drops.
   */
  private readonly dropSoldiers = new Map<number, Queue<Soldier>>();
  /**
   * The one finger that drops; a newer one takes its place.
   */
  private touch?: Touch;
  private holdTime = 0;
  private longTouching = false;
  private doDropAllSoldier = false;
  /** Generals are drawn below so many of the layer's last children. */
  private inWarSoldierNum = 0;

  /**
   * `touchArea` must be set before this runs. A cancelled touch ends like a lifted one, or the
   * held drops would go on.
   */
  override onLoad(): void {
    this.layer = this.getComponent(BattleObjectLayer)!;
    this.layer.drops = this;
    this.touchArea!.on(TouchEvent.START, this.onLayerTouchStart, this);
    this.touchArea!.on(TouchEvent.END, this.onLayerTouchEnd, this);
    this.touchArea!.on(TouchEvent.CANCEL, this.onLayerTouchEnd, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.BATTLE_DROP_ALL_SOLDIER, this.onDropAllSoldier, this);
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  /**
   * Returns false if no drop of that type is waiting, which leaves the Create to the caller.
   */
  confirm({ id, type, gid = 0, sid = 0, pos }: CreateCmd): boolean {
    if (type === FightType.General && this.dropGenerals.size) {
      const general = this.dropGenerals.get(gid);
      this.dropGenerals.delete(gid);
      general?.battleDropSuccess(id);
      if (general) this.layer.registerGeneral(general, tileOf(pos));
      return true;
    }
    if (type !== FightType.Solder || !this.dropSoldiers.size) return false;
    const queue = this.dropSoldiers.get(sid);
    const soldier = queue?.dequeue();
    // An emptied queue is removed, so that the map's size tells whether any soldier still waits.
    if (queue?.isEmpty()) this.dropSoldiers.delete(sid);
    soldier?.battleDropSuccess(id);
    if (soldier) this.layer.registerSoldier(soldier);
    return true;
  }

  /**
   * The beat that reaches HOLD only fills the time; the next one starts the repeated drops. With
   * beats of 0.25 that is the third. After that `longTouching` keeps a second timer from starting.
   */
  battleHeartbeat(dt: number): void {
    if (!this.touch || this.longTouching) return;
    if (this.holdTime < HOLD) this.holdTime += dt;
    else {
      this.longTouching = true;
      this.schedule(this.longTouchDrop, HOLD_STEP);
    }
  }

  /**
   * The counterpart of the increment in `dropOneSoldier`.
   */
  onSoldierDie(): void {
    this.inWarSoldierNum--;
  }

  /**
   * Forgets the units still waiting, so a late Create finds none of them. The soldier count stays,
   * as only `resetAll` clears it.
   */
  onBattleEnd(): void {
    this.unscheduleAll();
    this.endTouch();
    this.doDropAllSoldier = false;
    this.dropGenerals.clear();
    this.dropSoldiers.clear();
  }

  resetAll(): void {
    this.onBattleEnd();
    this.inWarSoldierNum = 0;
  }

  private get canDrop(): boolean {
    return this.layer.battlePrepared && !this.layer.serverEnd && !this.layer.isTowerDefence;
  }

  /**
   * Ending the former touch first stops its timer and sets the hold time back to 0 for the new
   * finger.
   */
  private onLayerTouchStart(touch: Touch): void {
    if (!this.canDrop || this.doDropAllSoldier) return;
    this.endTouch();
    // The touch follows its finger by itself.
    this.touch = touch;
    this.tryDropItem(touch);
  }

  /**
   * Lifting a finger that has been replaced must not stop the present one.
   */
  private onLayerTouchEnd(touch: Touch): void {
    if (touch === this.touch) this.endTouch();
  }

  private endTouch(): void {
    this.unschedule(this.longTouchDrop);
    this.touch = undefined;
    this.longTouching = false;
    this.holdTime = 0;
  }

  /**
   * A field and not a method, so that `schedule` and `unschedule` get the same bound function. The
   * `!` holds because `endTouch` stops the timer before it clears the touch.
   */
  private readonly longTouchDrop = (): void => {
    if (this.canDrop) this.tryDropItem(this.touch!);
  };

  /**
   * Reads the location anew at each call, so held drops follow the finger. Of the two empty
   * answers for the item only null brings the tip that all have left; undefined is passed over in
   * silence.
   */
  private tryDropItem({ location }: Touch): void {
    const tile = MapUtil.xy2rowCol(this.node.toLocal(location));
    if (!isDropTile(tile.row, tile.col)) return TipsManager.Instance.showTips("此区域不可下兵");
    const item = BattleUiView.ins!.getCurDropItem(this.longTouching);
    if (item) this.dropOneSoldier(tile, item, false);
    else if (item === null) TipsManager.Instance.showTips("所有武将和士兵均已出征");
  }

  private dropOneSoldier(tile: Tile, item: FightGeneralInfo | FightSoldierInfo, auto: boolean): void {
    EventManager.Instance.emit(EventConfig.BATTLE_HANDLE_DROP_SOLDIER);
    const { col, row } = tile;
    if ("gid" in item) {
      const general = this.layer.maker.general(0, FightSide.SideAttack, item, tile);
      // Stored before the sorting below, which reads this map and would otherwise leave out the
      // new general.
      this.dropGenerals.set(item.gid, general);
      // A full drop skips this for each general and sorts once in `endDropGeneral`.
      if (!auto) this.adapterGeneralLevel();
      general.battleHandleDrop(tile, { col, row: row + 3 }, auto);
      SfightUserPto.rpc_server_sfight_user_assign_general(item.gid, [col, row]);
    } else {
      const soldier = this.layer.maker.soldier(0, FightSide.SideAttack, item, tile);
      if (!this.dropSoldiers.has(item.sid)) this.dropSoldiers.set(item.sid, new Queue());
      this.dropSoldiers.get(item.sid)!.enqueue(soldier);
      soldier.battleHandleDrop(tile, { col, row: row + 5 }, auto);
      SfightUserPto.rpc_server_sfight_user_assign_soldier(item.sid, [col, row]);
      this.inWarSoldierNum++;
    }
    BattleUiView.ins!.onDropItemFinish(auto);
  }

  /**
   * The selected entry decides what goes first. With soldiers selected, one batch drops at once
   * and the first general follows after 0.1 + 1 = 1.1 seconds; otherwise the generals begin after
   * 0.1.
   */
  private onDropAllSoldier(): void {
    if (!this.canDrop || this.doDropAllSoldier) return;
    this.doDropAllSoldier = true;
    AudioManager.ins.playSound(AudioConfig.BATTLE_DROP_ALL);
    const soldiersFirst = BattleUiView.ins!.getCurDropType() !== FightType.General;
    if (soldiersFirst) this.dropBatch();
    this.schedule(this.scheduleDropGeneral, GENERAL_STEP, Number.POSITIVE_INFINITY, GENERAL_STEP + (soldiersFirst ? GENERALS_AFTER : 0));
  }

  /**
   * Drops one general at each step. An entry of soldiers is only looked at here; `dropBatch` asks
   * for it again.
   */
  private readonly scheduleDropGeneral = (): void => {
    const item = this.nextItem();
    if (item && "gid" in item) this.dropOneSoldier(tileOf(item.dropPos), item, true);
    else this.endDropGeneral();
  };

  /**
   * Returning early leaves the timer running, so the next step takes the next entry. Once nothing
   * is left or dropping is no longer allowed, the timer stops and touches count again.
   */
  private endDropGeneral(): void {
    this.adapterGeneralLevel();
    this.dropBatch();
    // More kinds of soldiers than the formation has places for follow, as the button is gone.
    if (this.canDrop && BattleUiView.ins!.hasDropsLeft) return;
    this.unschedule(this.scheduleDropGeneral);
    this.doDropAllSoldier = false;
  }

  private nextItem(): DropItem | null | undefined {
    return this.canDrop ? BattleUiView.ins!.getCurDropItem(true) : null;
  }

  /** All that is left of the next entry. */
  private dropBatch(): void {
    // The other soldiers of the entry are fetched before the first drop, because that drop already
    // reports to the view that supplies them.
    const item = this.nextItem();
    if (!item) return;
    const others = BattleUiView.ins!.getSoldiers();
    this.dropOneSoldier(tileOf(item.dropPos), item, true);
    for (const { centerTile, soldier } of others) this.dropOneSoldier(centerTile, soldier, true);
  }

  /** Draws the generals above the buildings, the best on top. */
  private adapterGeneralLevel(): void {
    const { atkGenerals, defGenerals } = this.layer;
    // Generals still waiting for their id count too. `filter` makes a new array, so the sort below
    // changes nothing that is shared.
    const generals = [...this.dropGenerals.values(), ...atkGenerals.values(), ...defGenerals.values()].filter(({ isDie }) => !isDie);
    const last = this.node.children.length - 1;
    // With 20 children and 5 soldiers the best general gets 19 - 5 - 0 = 14 and the next 13. The
    // clamp keeps the index at 0 or more when soldiers and generals outnumber the places.
    for (const [rank, { node }] of generals.sort((a, b) => b.quality - a.quality).entries())
      node.siblingIndex = clamp(last - this.inWarSoldierNum - rank, 0, last);
  }
}
