import { parseObject } from "#core/data/json";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { Queue } from "#core/time/queue";
import { c2s, s2c } from "#net/decorators";
import { NetName } from "#net/network_manager";
import type { Send } from "#net/schema_dsl";
import { BattleCmd } from "../battle_const";
import type { AddStatusCmd, AttrChangeCmd, Commands, CreateCmd, FrameEntry, HpUpdateCmd } from "../commands";
import type { FightGeneralInfo, FightSoldierInfo, sfightUserCalls } from "../schema";
import { GamePto } from "./game_pto";

type Fight = typeof sfightUserCalls;

/** The layers that the arguments of the special action "bossHpLayer" name; 1 if they name none. */
export function bossLayersOf(args: string): number {
  const layer = parseObject<{ layer?: unknown }>(args)?.layer;
  return typeof layer === "number" ? layer : 1;
}

const isRecord = (value: unknown): boolean => typeof value === "object" && value !== null && !Array.isArray(value);

/** The commands of a snapshot or a frame; nothing unless the text is an object of lists of records. */
function parseCommands(text: string): Commands | undefined {
  const commands = parseObject<Record<string, unknown>>(text);
  if (!commands || !isRecord(commands)) return undefined;
  for (const [key, list] of Object.entries(commands)) {
    // What stands under these kinds is not read, so it may be anything.
    if (Number(key) <= BattleCmd.BattleEnd) commands[key] = Array.isArray(list) ? list : [];
    else if (!Array.isArray(list) || !list.every(isRecord)) return undefined;
  }
  return commands;
}

/** The fight on the battle server: its snapshot, the frames that wait to be played, and the player's requests. */
export class SfightUserPto {
  /** Set just before a retreat that is meant to lead to the next siege. */
  static pvpSideSearchNextFlag = false;

  private static snapshot: Commands = {};
  private static _bossHpLayer = 0;
  private static readonly frames = new Queue<FrameEntry[]>();

  @c2s("command", NetName.BATTLE) static rpc_server_sfight_user_start_fight: Send<Fight, "rpc_server_sfight_user_start_fight">;
  @c2s("command", NetName.BATTLE) static rpc_server_sfight_user_retreat: Send<Fight, "rpc_server_sfight_user_retreat">;
  @c2s("command", NetName.BATTLE) static rpc_server_sfight_user_quick: Send<Fight, "rpc_server_sfight_user_quick">;
  @c2s("command", NetName.BATTLE) static rpc_server_sfight_user_unquick: Send<Fight, "rpc_server_sfight_user_unquick">;
  @c2s("command", NetName.BATTLE) static rpc_server_sfight_user_assign_general: Send<Fight, "rpc_server_sfight_user_assign_general">;
  @c2s("command", NetName.BATTLE) static rpc_server_sfight_user_assign_soldier: Send<Fight, "rpc_server_sfight_user_assign_soldier">;

  @s2c<Fight>(NetName.BATTLE)
  static rpc_client_sfight_user_auth(fightId: number): void {
    EventManager.Instance.emit(EventConfig.BATTLE_ROOM_USER_AUTH, fightId);
  }

  @s2c<Fight>(NetName.BATTLE)
  static rpc_client_sfight_user_init_fight(text: string, frameRate: number): void {
    const snapshot = parseCommands(text);
    if (!snapshot || frameRate <= 0) return EventManager.Instance.emit(EventConfig.BATTLE_DATA_UNREADABLE);
    this.snapshot = snapshot;
    const layers = snapshot[BattleCmd.SpecAction]?.findLast(({ key }) => key === "bossHpLayer");
    this._bossHpLayer = layers ? bossLayersOf(layers.args) : 0;
    EventManager.Instance.emit(EventConfig.BATTLE_FIGHT_SCENE_DATA_RECEIVE, frameRate);
  }

  @s2c<Fight>(NetName.BATTLE)
  static rpc_client_sfight_user_frame(frame: number, text: string): void {
    if (!text || text === "{}") return this.frames.enqueue([{ frame, key: BattleCmd.FrameUpdate, cmds: [] }]);
    const commands = parseCommands(text);
    if (!commands) return EventManager.Instance.emit(EventConfig.BATTLE_DATA_UNREADABLE);
    // Keys that are whole numbers come in ascending order, however they were written.
    this.frames.enqueue(Object.entries(commands).map(([key, cmds]) => ({ frame, key: Number(key), cmds })));
  }

  @s2c<Fight>(NetName.BATTLE)
  static rpc_client_sfight_user_dw_attack_info(generals: FightGeneralInfo[], soldiers: FightSoldierInfo[]): void {
    GamePto.defenceWarUpdateFight(generals, soldiers);
  }

  @s2c<Fight>(NetName.BATTLE)
  static rpc_client_sfight_user_retreat(): void {
    EventManager.Instance.emit(EventConfig.BATTLE_USER_RETREAT);
  }

  /** Takes the oldest frame. */
  static getServerCmd(): FrameEntry[] | undefined {
    return this.frames.dequeue();
  }

  static getCmdQueueSize(): number {
    return this.frames.size();
  }

  static clearCmdQueue(): void {
    this.frames.clear();
  }

  static getInitCreateData(): CreateCmd[] {
    return this.snapshot[BattleCmd.Create] ?? [];
  }

  static getInitAttrData(): AttrChangeCmd[] {
    return this.snapshot[BattleCmd.AttrChange] ?? [];
  }

  static getInitObjStatusData(): AddStatusCmd[] {
    return this.snapshot[BattleCmd.AddStatus] ?? [];
  }

  static getInitObjHpData(): HpUpdateCmd[] {
    return this.snapshot[BattleCmd.HpUpdate] ?? [];
  }

  static clearInitData(): void {
    this.snapshot = {};
  }

  /** How many layers of hit points the boss of the last snapshot has; 0 without one. */
  static get bossHpLayer(): number {
    return this._bossHpLayer;
  }
}
