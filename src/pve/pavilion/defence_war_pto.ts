import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { provideMissions } from "#missions/room_missions";
import { follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { FightBtnStatus } from "./pavilion_const";
import type { defenceWarCalls, DefenceWarInfo, DefenceWarProp, DefenceWarSetting } from "./schema";

type Calls = typeof defenceWarCalls;

/** The tower defence: how far the player is today, the additions held and offered, and the presets. */
export class DefenceWarPto {
  /** 1 while the presets are on. */
  static enableSetting: number | null = null;
  static sd: DefenceWarSetting | null = null;
  private static defenseInfo: DefenceWarInfo | null = null;
  private static propList: DefenceWarProp[] = [];
  private static propSelectList: DefenceWarProp[] = [];

  @c2s("question") static rpc_server_defence_war_info: Send<Calls, "rpc_server_defence_war_info">;
  @c2s() static rpc_server_defence_war_fight: Send<Calls, "rpc_server_defence_war_fight">;
  @c2s() static rpc_server_defence_war_fast_fight: Send<Calls, "rpc_server_defence_war_fast_fight">;
  @c2s() static rpc_server_defence_war_select_prop: Send<Calls, "rpc_server_defence_war_select_prop">;
  @c2s() static rpc_server_defence_war_swap_prop: Send<Calls, "rpc_server_defence_war_swap_prop">;
  @c2s() static rpc_server_defence_war_setting: Send<Calls, "rpc_server_defence_war_setting">;

  @s2c<Calls>()
  static rpc_client_defence_war_info(info: DefenceWarInfo): void {
    const isRecord = info.maxPassLayerId > (this.defenseInfo?.maxPassLayerId ?? Infinity);
    this.defenseInfo = info;
    this.updateRedDoc();
    EventManager.Instance.emit(EventConfig.DEFENSE_WAR_INFO);
    // Missions read the best wave at this event.
    if (isRecord) EventManager.Instance.emit(EventConfig.PLAYER_UP_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_defence_war_selected_props(props: DefenceWarProp[]): void {
    this.propList = [...props];
    EventManager.Instance.emit(EventConfig.DEFENSE_WAR_PROP_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_defence_war_can_select_props(props: DefenceWarProp[]): void {
    this.propSelectList = [...props];
    EventManager.Instance.emit(EventConfig.DEFENSE_WAR_PROP_LIST);
  }

  @s2c<Calls>()
  static rpc_client_defence_war_select_prop(_index: number, result: number): void {
    EventManager.Instance.emit(EventConfig.DEFENSE_WAR_SEL_PROP, result);
  }

  @s2c<Calls>()
  static rpc_client_defence_war_swap_prop(_index: number, _slot: number, result: number): void {
    EventManager.Instance.emit(EventConfig.DEFENSE_WAR_SWAP_PROP, result);
  }

  @s2c<Calls>()
  static rpc_client_defence_war_fast_fight(result: number): void {
    EventManager.Instance.emit(EventConfig.DEFENSE_WAR_FAST_FIGHT, result);
  }

  /** The battle announces itself. */
  @s2c<Calls>()
  static rpc_client_defence_war_fight(_result: number): void {}

  @s2c<Calls>()
  static rpc_client_defence_war_setting_info(enabled: number, setting: DefenceWarSetting): void {
    this.enableSetting = enabled;
    this.sd = setting;
    EventManager.Instance.emit(EventConfig.DEFENCE_SETTING_UPDATE);
  }

  /** The presets come in a message of their own. */
  @s2c<Calls>()
  static rpc_client_defence_war_setting(_result: number): void {}

  /** Null until the server has sent it. */
  static getDefenseInfo(): DefenceWarInfo | null {
    return this.defenseInfo;
  }

  static getCurPropList(): DefenceWarProp[] {
    return this.propList;
  }

  static getPropSelectList(): DefenceWarProp[] {
    return this.propSelectList;
  }

  /** The day that requests carry; 0, and a toast, while the server hasn't said. */
  static get dayNo(): number {
    if (!this.defenseInfo) TipsManager.Instance.showTips("数据异常，请重试");
    return this.defenseInfo?.dayNo ?? 0;
  }

  /** The wave to fight next, or the last one when all are passed. */
  static get curWave(): number {
    return Math.min(this.defenseInfo?.curLayerId ?? 1, this.InfoMisc()!.maxLayerId);
  }

  /** What the player can do next. */
  static get fightStatus(): FightBtnStatus {
    const { maxPassLayerId = 0, selectPropCnt = 0 } = this.defenseInfo ?? {};
    const { chapterLayerNum, maxLayerId } = this.InfoMisc()!;
    if (this.curWave === 1 && maxPassLayerId >= chapterLayerNum) return FightBtnStatus.FastFight;
    if (selectPropCnt > 0) return FightBtnStatus.SelProp;
    return maxPassLayerId >= maxLayerId ? FightBtnStatus.PassAll : FightBtnStatus.Fight;
  }

  /** A fast fight or a choice is waiting. */
  static get isWaiting(): boolean {
    return [FightBtnStatus.FastFight, FightBtnStatus.SelProp].includes(this.fightStatus);
  }

  static updateRedDoc(): void {
    if (this.defenseInfo && !Tools.openLock(UnLockConfig.SWJG)) setDot(RedDotConfig.DEFENSE_PAVILION, this.isWaiting);
  }

  /** The mode's rules. */
  static InfoMisc() {
    return TableManager.Instance.getTable(TableConfig.INFO_DEFENCE_WAR_MISC, 1);
  }

  static InfoChapter(cid: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_DEFENCE_WAR_CHAPTER, cid);
  }

  /** A wave. */
  static InfoLayer(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_DEFENCE_WAR_LAYER, id);
  }

  /** The chapter that opens a slot, counted from 1. */
  static InfoPropUnlock(slot: number): number {
    return TableManager.Instance.getTable(TableConfig.INFO_DEFENCE_PROP_LOCK, slot)?.unlock_chapter ?? 0;
  }
}

provideMissions({
  // At a login the missions come before this record, and keep what the server says.
  trackers: { DefenceMaxLayerTemplate: follows(EventConfig.PLAYER_UP_UPDATE, () => DefenceWarPto.getDefenseInfo()?.maxPassLayerId) },
});
