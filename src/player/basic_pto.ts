import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { UploadRoleType } from "#core/settings/sdk_const";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { TextTools } from "#core/text/text_tools";
import { Tools } from "#core/data/tools";
import { UnLockData } from "#core/data/unlock_data";
import { UrlConfig } from "#core/catalogues/url_config";
import { provideFacts } from "#core/data/facts";
import { host } from "#host/host";
import { provideMissions } from "#missions/room_missions";
import { follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { defaultSetting, settingKeys, setType } from "./player_settings";
import { reportRole } from "./role_report";
import type { PlayerBasicInfo, playerCalls, SettingPair } from "./schema";

export { setType };
export type { PlayerBasicInfo, SettingPair };

type Calls = typeof playerCalls;

/** Holds "1" once the game's description has been opened on this device. */
export const DESCRIPTION_READ = "delete_files";
/** Most that the server stores of an extra setting. */
const MOST_KEY = 10;
const MOST_VALUE = 50;

/** The player's own record and settings. Every feature reads them; only the server's messages change the record. */
export class BasicPto {
  /** Nothing until the first message arrives at login. */
  static playerInfo?: PlayerBasicInfo;
  static settingInfo = new Map<setType, SettingPair>();
  static settingExtra = new Map<string, SettingPair>();
  /** Jump ids and unlock codes whose screens and notices wait until the main screen is shown. */
  static funcShowViewlist: number[] = [];
  static funcOpenTipslist: string[] = [];
  /** What the player owns, by row id. */
  static avatarIds: string[] = [];
  static frameIds: string[] = [];
  private static pendingName = "";

  @c2s() static rpc_server_player_rename: Send<Calls, "rpc_server_player_rename">;
  @c2s() static rpc_server_set_setting: Send<Calls, "rpc_server_set_setting">;
  @c2s() static rpc_server_set_setting_extra: Send<Calls, "rpc_server_set_setting_extra">;
  @c2s() static rpc_server_player_set_avatar: Send<Calls, "rpc_server_player_set_avatar">;
  @c2s() static rpc_server_player_set_avatar_frame: Send<Calls, "rpc_server_player_set_avatar_frame">;
  @c2s() static rpc_server_upload_cdkey: Send<Calls, "rpc_server_upload_cdkey">;

  // --- the record ---------------------------------------------------------------------------------------------------

  @s2c<Calls>()
  static rpc_client_basic_info(info: PlayerBasicInfo): void {
    const before = this.playerInfo;
    const risen = !!before && info.grade > before.grade;
    if (!before) {
      reportRole(UploadRoleType.EnterServer, info);
      // The flag stands until the first main mission, and is told again after a broken line.
      if (info.firstLoginFlag) reportRole(UploadRoleType.CreateRole, info);
    }
    if (risen) {
      AudioManager.ins.playSound(AudioConfig.OBJ_LEVEL_UP);
      reportRole(UploadRoleType.LevelUp, info);
    }
    this.playerInfo = info;
    if (!before) {
      setDot(RedDotConfig.GAME_DESC, !host().storage.get(DESCRIPTION_READ));
      UnLockData.markOpened();
    }
    // The answer to such a change may have been lost with the line, or have come before the record.
    if (before && before.name !== info.name) EventManager.Instance.emit(EventConfig.PLAYER_NAME_CHANGE);
    if (before && before.avatar !== info.avatar) EventManager.Instance.emit(EventConfig.PLAYER_HEAD_CHANGE);
    if (before && before.avatarFrame !== info.avatarFrame) EventManager.Instance.emit(EventConfig.PLAYER_HEAD_FRAME_CHANGE);
    if (risen) {
      EventManager.Instance.emit(EventConfig.PLAYER_GRADE_UP);
      this.playerGradeUp(info.grade);
    }
    EventManager.Instance.emit(EventConfig.PLAYER_EXP_UP);
  }

  /** Offers what belongs to a level; the cards hand it in. */
  static offerAt: (level: number) => void = () => {};

  /** Announces the features that this level opens, and offers the cards that belong to it. */
  static playerGradeUp(level: number): void {
    UnLockData.announce("unlockCondition");
    this.offerAt(level);
  }

  /** An avatar id or the address of a picture. */
  static get headUrl(): string {
    return this.playerInfo?.avatar || UrlConfig.headUrl;
  }

  /** Asks for another name. The platform of the mini game checks names itself. */
  static changeName(name: string): void {
    this.pendingName = host().platform === "wechat" ? name : TextTools.fliterStr(name);
    this.rpc_server_player_rename(this.pendingName);
  }

  @s2c<Calls>()
  static rpc_client_player_rename(result: number): void {
    if (result !== 1 || !this.playerInfo) return;
    this.playerInfo.name = this.pendingName;
    this.playerInfo.firstRename = 1;
    EventManager.Instance.emit(EventConfig.PLAYER_NAME_CHANGE);
  }

  @s2c<Calls>()
  static rpc_client_player_avatar_list(ids: string[]): void {
    this.avatarIds = ids;
    EventManager.Instance.emit(EventConfig.PLAYER_HEAD_CHANGE);
  }

  @s2c<Calls>()
  static rpc_client_player_set_avatar(result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.PLAYER_HEAD_CHANGE);
  }

  @s2c<Calls>()
  static rpc_client_player_avatar_frame_list(ids: string[]): void {
    // The first list of a login brings nothing new.
    if (this.frameIds.length && ids.length > this.frameIds.length) setDot(RedDotConfig.AVATAR_FRAME, true);
    this.frameIds = ids;
    EventManager.Instance.emit(EventConfig.PLAYER_HEAD_FRAME_CHANGE);
  }

  @s2c<Calls>()
  static rpc_client_player_set_avatar_frame(result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.PLAYER_HEAD_FRAME_CHANGE);
  }

  /** Gives the platform what the player's friends see in their ranking. */
  static async putWxCloudStorage({ name, grade, force }: PlayerBasicInfo): Promise<void> {
    const { wechat } = host();
    if (!wechat) return;
    console.log("---- write user info to wx ----");
    const values = { name, grade: `${grade}`, power: Tools.getNumberSimplify(force) };
    try {
      await wechat.setUserCloudStorage(Object.entries(values).map(([key, value]) => ({ key, value })));
      console.log("---- write success ----");
    } catch (error) {
      console.warn(`---- write fail: ${(error as { errMsg?: string }).errMsg} ----`);
    }
  }

  // --- settings -----------------------------------------------------------------------------------------------------

  @s2c<Calls>()
  static rpc_client_setting_info(settings: SettingPair[]): void {
    for (const key of settingKeys) {
      const stored = settings.find(({ k }) => k === `${key}`)?.v;
      this.setUp(key, stored || defaultSetting(key), false);
    }
  }

  /** Changes a setting here and, unless it came from there, on the server. */
  static setUp(key: setType, value: string, send = true): void {
    // Told again after a broken line it would put the main music in place of a battle's.
    if (key === setType.MUSIC && this.settingInfo.get(key)?.v !== value) AudioManager.ins.setMusicStatus(value === "true");
    if (key === setType.SOUND) AudioManager.ins.setSoundStatus(value === "true");
    this.settingInfo.set(key, { k: `${key}`, v: value });
    if (send) this.rpc_server_set_setting(`${key}`, value);
    EventManager.Instance.emit(EventConfig.SET_UP_UPDATE);
  }

  /** Whatever is not "true" counts as off. */
  static isOn(key: setType): boolean {
    return this.settingInfo.get(key)?.v === "true";
  }

  static get fightGuide(): boolean {
    return this.isOn(setType.FIGHT_GUIDE);
  }
  static get isTick(): boolean {
    return this.isOn(setType.VS_TICK);
  }
  static get isTalentTick(): boolean {
    return this.isOn(setType.TALENT_VS_TICK);
  }
  static get isZhanfaMove(): boolean {
    return this.isOn(setType.ZHANFA_MOVE);
  }
  static get isZhanfaAct(): boolean {
    return this.isOn(setType.ZHANFA_ACT);
  }
  static get isHideHurtFloat(): boolean {
    return this.isOn(setType.HIDE_HURT_FLOAT);
  }
  static get isAutoOpenStatics(): boolean {
    return this.isOn(setType.AUTO_FIGHT_STATICS);
  }
  static get isActDrawAMove(): boolean {
    return this.isOn(setType.ACT_DRAW_MOVE);
  }
  static get isActDrawAct(): boolean {
    return this.isOn(setType.ACT_DRAW_ACT);
  }
  static get isActPjzjAct(): boolean {
    return this.isOn(setType.ACT_PJZJ_ACT);
  }
  static get isActPjzjAll(): boolean {
    return this.isOn(setType.ACT_PJZJ_ALL);
  }
  /** Bits of the red marks that have been seen on the defence layout. */
  static get defenseFlag(): number {
    return Number(this.settingInfo.get(setType.DEFENSE_RED_FLAG)?.v ?? 0);
  }

  @s2c<Calls>()
  static rpc_client_setting_info_extra(settings: SettingPair[]): void {
    for (const setting of settings) this.settingExtra.set(setting.k, setting);
  }

  static getSettingExtra(key: string): SettingPair | undefined {
    return this.settingExtra.get(key);
  }

  /** Keeps a feature's own mark on the server, under a key of `SettingExtraConfig`. */
  static setSettingExtra(key: string, value: string): void {
    if (key.length > MOST_KEY) return console.error("服务端要求k字符串长度不能超过10");
    if (value.length > MOST_VALUE) return console.error("服务端要求v字符串长度不能超过50");
    this.settingExtra.set(key, { k: key, v: value });
    this.rpc_server_set_setting_extra(key, value);
  }

  // --- tables -------------------------------------------------------------------------------------------------------

  /** The rules of the player's record. */
  static get getPlayerTabel() {
    return TableManager.Instance.getTable(TableConfig.INFO_PLAYER_INFO, 1);
  }
  static getPlayerLvTabel(level: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_PLAYER_LV, level);
  }
  static getLockLvTabel(code: string) {
    return TableManager.Instance.getTable(TableConfig.INFO_LOCK_LV, code);
  }
  /** The figure of an avatar; nothing when it has only a picture. */
  static getPlayerSpine(avatar: string | number): string | undefined {
    return avatarRow(avatar)?.anima;
  }
  /** The full-body picture of an avatar. */
  static getPlayerBody(avatar: string | number): string | undefined {
    return avatarRow(avatar)?.body;
  }
}

/** The address of a remote head, which has no figure of its own, counts as avatar 0. */
function avatarRow(avatar: string | number) {
  const id = Number.parseInt(String(avatar), 10);
  return TableManager.Instance.getTable(TableConfig.INFO_PLAYER_AVATAR, Number.isNaN(id) ? 0 : id);
}

provideFacts({
  playerId: () => BasicPto.playerInfo?.uid ?? 0,
  playerLevel: () => BasicPto.playerInfo?.grade ?? 0,
  avatarLook: (avatar) => ({ figure: BasicPto.getPlayerSpine(avatar), body: BasicPto.getPlayerBody(avatar) }),
});

provideMissions({
  trackers: {
    LvUpTemplate: follows(EventConfig.PLAYER_GRADE_UP, () => BasicPto.playerInfo?.grade),
    ForceUpTemplate: follows(EventConfig.FORCE_UPDATE, (mission) => {
      const force = BasicPto.playerInfo?.force;
      return force ? Math.max(Tools.getInt64(force), mission.getProgress()) : undefined;
    }),
  },
});
