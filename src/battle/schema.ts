import { RewardItem } from "#net/schema";
import { calls, int, int64, list, record, str, type Rec } from "#net/schema_dsl";

export const FightUserInfo = record("FightUserInfo", { name: str, avatar: str, avaFrame: str, totalForce: int64, grade: int });
export type FightUserInfo = Rec<typeof FightUserInfo>;

export const FightGeneralInfo = record("FightGeneralInfo", {
  /** A row of the table of generals; 0 in an empty slot. */
  gid: int,
  /** Empty when the general bears the name of its row. */
  name: str,
  grade: int,
  star: int,
  /** 1 or less is none. */
  headSkinId: int,
  /** In tenths of a tile. */
  bodyRadius: int,
  quality: int,
});
export type FightGeneralInfo = Rec<typeof FightGeneralInfo>;

/** A kind of soldiers, and how many of them the player may drop. */
export const FightSoldierInfo = record("FightSoldierInfo", { sid: int, grade: int, cnt: int });
export type FightSoldierInfo = Rec<typeof FightSoldierInfo>;

export const FightSideInfo = record("FightSideInfo", {
  userInfo: FightUserInfo,
  generals: list(FightGeneralInfo),
  soldiers: list(FightSoldierInfo),
});
export type FightSideInfo = Rec<typeof FightSideInfo>;

export const FightdServerInfo = record("FightdServerInfo", { url: str });
export type FightdServerInfo = Rec<typeof FightdServerInfo>;

export const BattleResult = record("BattleResult", {
  battleType: int,
  /** 0 to 3. */
  star: int,
  /** How much of the defence fell, 0 to 100. */
  percent: int,
  /** For each of the three stars 1 if it was earned. */
  starInfoList: list(int),
});
export type BattleResult = Rec<typeof BattleResult>;

/** What comes beside a result, as JSON. */
export interface BattleResultExt {
  /** Against bosses. */
  totalDamage?: number;
  /** In a raid. */
  totalAddScore?: number;
  /** 1 when the day changed during a tower defence. */
  crossDay?: number;
}

/** Whether fights of a type are decided at once (1) or played (0). */
export const SkipFightEntry = record("SkipFightEntry", { type: int, flag: int });
export type SkipFightEntry = Rec<typeof SkipFightEntry>;

export const FightdLoginRequest = record("FightdLoginRequest", { uid: int, roomId: int, pwd: str });
export type FightdLoginRequest = Rec<typeof FightdLoginRequest>;

/** A result below 0 refuses. */
export const FightdLoginReturn = record("FightdLoginReturn", { result: int, msg: str });
export type FightdLoginReturn = Rec<typeof FightdLoginReturn>;

/** What the game server says about a battle. */
export const gameCalls = calls("game", {
  rpc_client_sfight_loading: [5001, { value: int }],
  rpc_client_send_fight_info: [
    5002,
    { battleType: int },
    { roomId: int },
    { passwd: str },
    { attack: FightSideInfo },
    { defence: FightSideInfo },
    { serverInfo: FightdServerInfo },
  ],
  rpc_client_sfight_user_fight_result: [5003, { result: BattleResult }, { endReason: int }, { ext: str }],
  rpc_client_sfight_fight_reward: [5004, { items: list(RewardItem) }, { ext: str }],
  rpc_client_fight_plunder: [5005, { items: list(RewardItem) }],
  rpc_client_sfight_user_skip_fight_result: [5006, { result: BattleResult }, { ext: str }],
});

export const skipFightCalls = calls("skip_fight", {
  rpc_server_set_skip_fight: [5050, { type: int }, { flag: int }],

  rpc_client_skip_fight_info: [5051, { infoList: list(SkipFightEntry) }],
});

/** The door of a room on the battle server. */
export const fightdLoginCalls = calls("fightd_login", {
  rpc_server_fightd_login: [5100, { request: FightdLoginRequest }],

  rpc_client_fightd_login_return: [5110, { reply: FightdLoginReturn }],
  rpc_client_fightd_close_reason: [5111, { code: int }, { msg: str }],
  rpc_client_fightd_reserve: [5112, { value: int }],
});

/** The fight itself, on the battle server. Places are [col, row]; snapshots and frames are `Commands` as JSON. */
export const sfightUserCalls = calls("sfight_user", {
  rpc_server_sfight_user_start_fight: [5200],
  rpc_server_sfight_user_retreat: [5201],
  rpc_server_sfight_user_quick: [5202],
  rpc_server_sfight_user_unquick: [5203],
  rpc_server_sfight_user_assign_general: [5204, { gid: int }, { pos: list(int) }],
  rpc_server_sfight_user_assign_soldier: [5205, { sid: int }, { pos: list(int) }],

  rpc_client_sfight_user_auth: [5210, { fightId: int }],
  rpc_client_sfight_user_init_fight: [5211, { snapshot: str }, { frameRate: int }],
  rpc_client_sfight_user_frame: [5212, { frame: int }, { commands: str }],
  rpc_client_sfight_user_dw_attack_info: [5213, { generals: list(FightGeneralInfo) }, { soldiers: list(FightSoldierInfo) }],
  rpc_client_sfight_user_retreat: [5214, { value: int }],
});
