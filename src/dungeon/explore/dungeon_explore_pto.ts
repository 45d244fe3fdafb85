import { SettingExtraConfig } from "#core/catalogues/setting_extra_config";
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import type { NoticeExtra } from "#items/schema";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto } from "#player/basic_pto";
import { arm } from "../arm";
import { type DUNGEON_EVENT_TYPE, DUNGEON_STATE, eventTypeOf, isFight, type UpWay } from "../dungeon_const";
import { DungeonPhasePto } from "../dungeon_phase_pto";
import { canGoUp, canResolve, hasEnergy, layerRow } from "../dungeon_rules";
import type { dungeonCalls, DungeonHpStatus, DungeonScene } from "../schema";

type Calls = typeof dungeonCalls;

/** What a fight for a teammate has brought; the key tells whether it was won. */
export interface DungeonHelpReward {
  key: string;
  items: RewardEntry[];
  extra: NoticeExtra[];
}

const now = (): number => ServerClock.serverTime;
const toast = (text: string): void => TipsManager.Instance.showTips(text);

/** The player's way through the layers: the scene, its event, and what fights there have brought. */
export class DungeonExplorePto {
  static helpReward?: DungeonHelpReward;
  /** 1: fights against monsters are decided without being shown. */
  static skipFight = 0;

  private static _sceneInfo?: DungeonScene;
  /** The start of the event to which that scene belongs. */
  private static _sceneStart?: number;
  private static _tempSceneInfo?: DungeonScene;
  /** The layer from which the player has asked to go up. */
  private static leftLayer?: number;
  /** He may, and the scene of the next layer has yet to come. */
  private static entersUnseen = false;
  private static _monsterHp?: DungeonHpStatus;
  private static _playerHp?: DungeonHpStatus;
  private static _eventReward?: RewardEntry[];

  @c2s("question") static rpc_server_dungeon_user_scene: Send<Calls, "rpc_server_dungeon_user_scene">;
  @c2s() static rpc_server_dungeon_explore: Send<Calls, "rpc_server_dungeon_explore">;
  @c2s() static rpc_server_dungeon_op: Send<Calls, "rpc_server_dungeon_op">;
  @c2s() static rpc_server_dungeon_skip: Send<Calls, "rpc_server_dungeon_skip">;
  @c2s() static rpc_server_dungeon_mark_help: Send<Calls, "rpc_server_dungeon_mark_help">;
  @c2s() static rpc_server_dungeon_up_layer: Send<Calls, "rpc_server_dungeon_up_layer">;
  @c2s() static rpc_server_dungeon_use_energy_item: Send<Calls, "rpc_server_dungeon_use_energy_item">;

  static get sceneInfo() {
    return this._sceneInfo;
  }
  static get monsterHp() {
    return this._monsterHp;
  }
  static get playerHp() {
    return this._playerHp;
  }

  /** The scene as it was before a fight, until the fight's outcome has been shown. */
  static get tempSceneInfo(): DungeonScene | undefined {
    return this._tempSceneInfo;
  }
  static set tempSceneInfo(scene: DungeonScene | undefined) {
    this._tempSceneInfo = scene;
  }

  /** Of the last won fight, until it has been shown. */
  static get eventReward(): RewardEntry[] | undefined {
    return this._eventReward;
  }
  static set eventReward(items: RewardEntry[] | undefined) {
    this._eventReward = items;
  }

  @s2c<Calls>()
  static rpc_client_dungeon_user_scene(scene: DungeonScene): void {
    // That the next event begins on the first layer is no fall.
    const before = this._sceneStart === DungeonPhasePto.info?.actStartTime ? this._sceneInfo : undefined;
    if (before && scene.layer < before.layer) toast(`掉落到${layerRow(scene.layer)?.layerName ?? ""}`);
    this._sceneInfo = scene;
    this._sceneStart = DungeonPhasePto.info?.actStartTime;
    if (this.entersUnseen) this.nameLayer();
    this.entersUnseen = false;
    this.checkExploreRed();
    this.checkLogPersonRed();
    this.awaitEnergy();
    EventManager.Instance.emit(EventConfig.DUNGEON_SCENE_INFO_UPDATE);
  }

  /** Asks for the next layer. */
  static goUp(way: UpWay): void {
    this.leftLayer = this._sceneInfo?.layer;
    this.rpc_server_dungeon_up_layer(way);
  }

  /** The new scene follows by itself. */
  @s2c<Calls>()
  static rpc_client_dungeon_explore(_result: number): void {}

  @s2c<Calls>()
  static rpc_client_dungeon_op(result: number): void {
    if (result === 1 && this._sceneInfo && isFight(this._sceneInfo.eventIdx)) this._tempSceneInfo = this._sceneInfo;
  }

  @s2c<Calls>()
  static rpc_client_dungeon_skip(result: number): void {
    if (result) toast("已避开此次战斗");
  }

  @s2c<Calls>()
  static rpc_client_dungeon_mark_help(result: number): void {
    if (result) toast("已向队友发出求助信息");
  }

  @s2c<Calls>()
  static rpc_client_dungeon_up_layer(_way: number, ok: number): void {
    if (!ok || ViewManager.Instance.closeIfOpen(ViewConfig.DUNGEON_NEXT_AREA)) return;
    this.entersUnseen = this._sceneInfo?.layer === this.leftLayer;
    if (!this.entersUnseen) this.nameLayer();
  }

  private static nameLayer(): void {
    const row = layerRow(this._sceneInfo?.layer ?? 0);
    if (row) toast(`进入到${row.layerName}`);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_event_monster_hp(id: number, status: string): void {
    this._monsterHp = { id, status };
  }

  @s2c<Calls>()
  static rpc_client_dungeon_event_player_hp(id: number, status: string): void {
    this._playerHp = { id, status };
  }

  static getEnentType(eventIdx: number): DUNGEON_EVENT_TYPE {
    return eventTypeOf(eventIdx);
  }

  /** Exchanges the scenes before and after a fight, if there are two. */
  static swapSceneInfo(clear = false): void {
    if (!this._tempSceneInfo) return;
    [this._sceneInfo, this._tempSceneInfo] = [this._tempSceneInfo, clear ? undefined : this._sceneInfo];
  }

  /** When the player was last asked to leave this layer for the next; 0 for never. */
  static getNextLayerTipsTime(layer: number): number {
    return Number(BasicPto.getSettingExtra(`${SettingExtraConfig.DUNGEON_NEXT_LAYER_TIPS}${layer}`)?.v) || 0;
  }

  static setNextLayerTipsTime(layer: number): void {
    BasicPto.setSettingExtra(`${SettingExtraConfig.DUNGEON_NEXT_LAYER_TIPS}${layer}`, `${now()}`);
  }

  static updateEventReward(items: RewardEntry[]): void {
    this._eventReward = items;
  }

  static updateHelpReward(key: string, items: RewardEntry[], extra: NoticeExtra[]): void {
    this.helpReward = { key, items, extra };
  }

  /** Between two scenes the client counts the energy up itself. */
  private static readonly awaitEnergy = (): void => {
    const scene = this._sceneInfo;
    const { maxEnergy, energyRecoverTime } = DungeonPhasePto.misc;
    arm(this.updateDungeonEnergy, scene && scene.energy < maxEnergy ? [scene.energyLastRecoverTime + energyRecoverTime] : []);
  };

  static readonly updateDungeonEnergy = (): void => {
    const scene = this._sceneInfo;
    const { maxEnergy, energyRecoverTime } = DungeonPhasePto.misc;
    if (scene) {
      // In the background several points may have come since.
      const points = Math.max(1, Math.floor((now() - scene.energyLastRecoverTime) / energyRecoverTime));
      scene.energy = Math.min(maxEnergy, scene.energy + points);
      if (scene.energy < maxEnergy) {
        scene.energyLastRecoverTime = points > 1 ? scene.energyLastRecoverTime + points * energyRecoverTime : now();
        GlobalSchedule.Instance.scheduleOnce(this.awaitEnergy);
      }
    }
    EventManager.Instance.emit(EventConfig.DUNGEON_SCENE_INFO_UPDATE);
  };

  static readPersonLog(): void {
    if (this._sceneInfo) this._sceneInfo.logRed = 0;
    this.checkLogPersonRed();
  }

  /** The scene, while the dungeon is being explored. */
  private static get played(): DungeonScene | undefined {
    return DungeonPhasePto.isIn(DUNGEON_STATE.PLAY) ? this._sceneInfo : undefined;
  }

  static checkExploreRed(): void {
    this.checkExploreDoRed();
    this.checkExploreEventingRed();
    this.checkNextLayerRed();
  }

  static checkExploreDoRed(): void {
    const scene = this.played;
    setDot(RedDotConfig.DUNGEON_EXPLORE_DO, !!scene && !scene.eventId && DungeonPhasePto.checkActTime(false) && hasEnergy(scene));
  }

  static checkExploreEventingRed(): void {
    const scene = this.played;
    setDot(RedDotConfig.DUNGEON_EXPLORE_EVENTING, !!scene && scene.eventId > 0 && canResolve(scene, DungeonPhasePto.checkActTime(false)));
  }

  static checkNextLayerRed(): void {
    const scene = this.played;
    setDot(RedDotConfig.DUNGEON_EXPLORE_NEXTLAYER, !!scene && !scene.eventId && DungeonPhasePto.checkActTime(false) && canGoUp(scene));
  }

  static checkLogPersonRed(): void {
    setDot(RedDotConfig.DUNGEON_EXPLORE_LOG_PERSON, this.played?.logRed === 1);
  }
}
