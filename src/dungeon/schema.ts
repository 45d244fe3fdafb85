import type { Int64Pair, RewardMap } from "#core/data/records";
import { calls, int, int64, int64Pair, list, record, type Rec, str } from "#net/schema_dsl";

/** The event runs from its start until just before its end. */
const eventWindow = { actStartTime: int, actEndTime: int };
const portrait = { uid: int, name: str, avatar: str, avaFrame: str };

export const DungeonSimpleInfo = record("DungeonSimpleInfo", eventWindow);
export type DungeonSimpleInfo = Rec<typeof DungeonSimpleInfo>;

export const DungeonInfo = record("DungeonInfo", {
  ...eventWindow,
  state: int,
  stateEndTime: int,
  /** 0 is none. */
  teamId: int,
  /** Only the first team is free. */
  hasCreateTeam: int,
  silverBoxNum: int,
  goldBoxNum: int,
  serverNames: list(str),
});
export type DungeonInfo = Rec<typeof DungeonInfo>;

export const DungeonOpenTime = record("DungeonOpenTime", { startTs: int, endTs: int });
export type DungeonOpenTime = Rec<typeof DungeonOpenTime>;

// --- teams ----------------------------------------------------------------------------------------------------------

export const DungeonTeamBrief = record("DungeonTeamBrief", {
  teamId: int,
  leaderName: str,
  leaderServerName: str,
  totalForce: int64,
  /** The leader first. */
  memberIds: list(int),
  hostId: int,
  isRequest: int,
});
export type DungeonTeamBrief = Rec<typeof DungeonTeamBrief>;

export const DungeonTeamMember = record("DungeonTeamMember", {
  ...portrait,
  force: int64Pair,
  serverName: str,
  teamScore: int,
  layer: int,
});
export type DungeonTeamMember = Rec<typeof DungeonTeamMember>;

export const DungeonTeamShow = record("DungeonTeamShow", {
  teamId: int,
  leaderUid: int,
  rank: int,
  inviteCdEndTime: int,
  members: list(DungeonTeamMember),
});
export type DungeonTeamShow = Rec<typeof DungeonTeamShow>;

export const DungeonApplyEntry = record("DungeonApplyEntry", { ...portrait, lv: int, force: int64Pair, isView: int });
export type DungeonApplyEntry = Rec<typeof DungeonApplyEntry>;

// --- exploring ------------------------------------------------------------------------------------------------------

export const DungeonTrader = record("DungeonTrader", { eventId: int, eventIdx: int, endTime: int });
export type DungeonTrader = Rec<typeof DungeonTrader>;

export const DungeonScene = record("DungeonScene", {
  layer: int,
  energy: int,
  energyLastRecoverTime: int,
  /** This very meeting; 0 while the player stands before nothing. */
  eventId: int,
  /** Its row in the table of its kind. */
  eventIdx: int,
  /** `DungeonEventData` as JSON. */
  eventData: str,
  /** Kills of the monsters that open the next layer. */
  targetEventProcess: int,
  layerWinCount: int,
  /** Wins in a row. */
  winCount: int,
  /** Morale. */
  hp: int64Pair,
  maxHp: int64Pair,
  force: int64Pair,
  score: int,
  rank: int,
  logRed: int,
  traders: list(DungeonTrader),
});
export type DungeonScene = Rec<typeof DungeonScene>;

/** What each fighter of a side has left, in parts of 10000. */
export type HealthMap = Record<string, number>;

/** Which of these an event has depends on its kind. */
export interface DungeonEventData {
  hasAttack?: number;
  hpPercent?: HealthMap;
  robotForce?: Int64Pair;
  /** The teammates have been asked for help. */
  hasMark?: number;
  /** Who fights the rival now. */
  fightUid?: number;
  fightServerName?: string;
  fightUserName?: string;
  targetUid?: number;
  targetUserServer?: string;
  targetUserName?: string;
  targetUserAvatar?: string;
  /** Which of its row's rewards a box is. */
  reward?: string | number;
}

/** An event's `HealthMap` after a fight, as JSON. */
export interface DungeonHpStatus {
  id: number;
  status: string;
}

export const DungeonBuffEntry = record("DungeonBuffEntry", { itemId: int, num: int });
export type DungeonBuffEntry = Rec<typeof DungeonBuffEntry>;

/** A teammate's call for help against a rival. */
export const DungeonHelpEntry = record("DungeonHelpEntry", {
  findUid: int,
  findName: str,
  eventId: int,
  targetName: str,
  targetAvatar: str,
  targetHpPercent: str,
  /** Empty while nobody fights the rival. */
  fightName: str,
  fightServerName: str,
  helpCdEndTime: int,
});
export type DungeonHelpEntry = Rec<typeof DungeonHelpEntry>;

export const DungeonHelpTotal = record("DungeonHelpTotal", { helpTimes: int, infos: list(DungeonHelpEntry) });
export type DungeonHelpTotal = Rec<typeof DungeonHelpTotal>;

// --- logs, settlement and gifts ---------------------------------------------------------------------------------------

/** A template's row, and `DungeonLogArgs` as JSON. */
export const DungeonLogRecord = record("DungeonLogRecord", { logTmp: int, args: str });
export type DungeonLogRecord = Rec<typeof DungeonLogRecord>;

export interface DungeonLogArgs {
  /** The other player, or in the team's log the one who acted. */
  u?: number;
  /** The rival, the helper, and the one who asked for help. */
  tu?: number;
  hu?: number;
  mu?: number;
  /** Damage, in parts of 10000. */
  hp?: number;
  /** What a defeat cost: items, gems, and the layer fallen to. */
  d?: RewardMap;
  ts?: number;
  dl?: number;
  /** "monster", or else the foe was a player. */
  t?: string;
  /** The row of a monster or a trader. */
  e?: number;
  /** A reward, or the item of an opened box. */
  r?: RewardMap | number;
}

export const DungeonLogPlayer = record("DungeonLogPlayer", { ...portrait, host: str });
export type DungeonLogPlayer = Rec<typeof DungeonLogPlayer>;

export const DungeonSettleInfo = record("DungeonSettleInfo", {
  userRank: int,
  userScore: int,
  isUserReward: int,
  teamRank: int,
  teamScore: int,
  isTeamReward: int,
});
export type DungeonSettleInfo = Rec<typeof DungeonSettleInfo>;

export const DungeonGiftRecord = record("DungeonGiftRecord", { giftIdx: int, buyCount: int });
export type DungeonGiftRecord = Rec<typeof DungeonGiftRecord>;

export const dungeonCalls = calls("dungeon", {
  // Teams, settlement, ranks and gifts.
  rpc_server_dungeon_gift_info: [13000],
  /** The source is 1 for a link in the chat, 0 for the list of teams. */
  rpc_server_dungeon_team_request: [13003, { teamId: int }, { source: int }],
  /** 1: the leader looks at them. */
  rpc_server_dungeon_team_request_list: [13004, { flag: int }],
  rpc_server_dungeon_team_show: [13005],
  rpc_server_dungeon_settle_show: [13006],
  rpc_server_dungeon_team_create: [13007],
  rpc_server_dungeon_team_list: [13008],
  rpc_server_dungeon_team_search: [13009, { teamId: int }],
  rpc_server_dungeon_team_revert_request: [13010, { teamId: int }],
  rpc_server_dungeon_team_request_list_op: [13011, { uid: int }, { op: int }],
  rpc_server_dungeon_team_kick: [13012, { uid: int }],
  rpc_server_dungeon_team_break: [13013],
  rpc_server_dungeon_team_leave: [13014],
  rpc_server_dungeon_team_invite: [13015],
  rpc_server_dungeon_player_rank: [13016],
  rpc_server_dungeon_team_rank: [13017],
  rpc_server_dungeon_settle_reward: [13018, { kind: int }],
  rpc_server_dungeon_gift_buy: [13019, { giftId: int }],

  rpc_client_dungeon_team_create: [13100, { ok: int }, { teamId: int }],
  rpc_client_dungeon_team_list: [13101, { teams: list(DungeonTeamBrief) }],
  rpc_client_dungeon_team_search: [13102, { teams: list(DungeonTeamBrief) }],
  rpc_client_dungeon_team_request: [13103, { teamId: int }, { source: int }, { result: int }],
  rpc_client_dungeon_team_revert_request: [13104, { teamId: int }, { result: int }],
  rpc_client_dungeon_team_request_list: [13105, { entries: list(DungeonApplyEntry) }],
  rpc_client_dungeon_team_request_list_op: [13106, { uid: int }, { op: int }, { result: int }],
  rpc_client_dungeon_team_show: [13107, { team: DungeonTeamShow }],
  rpc_client_dungeon_team_kick: [13108, { uid: int }, { result: int }],
  rpc_client_dungeon_team_be_kick: [13109],
  /** Goes to every member. */
  rpc_client_dungeon_team_break: [13110, { result: int }],
  rpc_client_dungeon_team_leave: [13111, { result: int }],
  rpc_client_dungeon_team_invite: [13112, { result: int }],
  rpc_client_dungeon_settle_show: [13113, { info: DungeonSettleInfo }],
  rpc_client_dungeon_settle_reward: [13114, { kind: int }, { result: int }],
  rpc_client_dungeon_gift_info: [13115, { gifts: list(DungeonGiftRecord) }],
  rpc_client_dungeon_gift_buy: [13116, { result: int }],

  // The event itself, exploring, finds and logs.
  rpc_server_dungeon_open_time: [13001],
  rpc_server_dungeon_use_energy_item: [13002, { count: int }],
  rpc_server_dungeon_info: [13500],
  rpc_server_dungeon_user_scene: [13501],
  rpc_server_dungeon_explore: [13502],
  /** Resolves the present event; empty, or `{"skipFight":1}` against a monster. */
  rpc_server_dungeon_op: [13503, { text: str }],
  rpc_server_dungeon_skip: [13504],
  rpc_server_dungeon_mark_help: [13505],
  rpc_server_dungeon_help_list: [13506],
  rpc_server_dungeon_help: [13507, { findUid: int }, { eventId: int }],
  rpc_server_dungeon_up_layer: [13508, { way: int }],
  rpc_server_dungeon_buff_item: [13509],
  rpc_server_dungeon_log: [13510],
  /** 1: the player reads it. */
  rpc_server_dungeon_player_log: [13511, { flag: int }],
  rpc_server_dungeon_open_box: [13512, { boxItemId: int }],
  rpc_server_sell_buy: [13513, { eventId: int }],

  rpc_client_dungeon_info: [13600, { info: DungeonInfo }],
  rpc_client_dungeon_user_scene: [13601, { scene: DungeonScene }],
  rpc_client_dungeon_explore: [13602, { result: int }],
  rpc_client_dungeon_op: [13603, { result: int }],
  rpc_client_dungeon_skip: [13604, { result: int }],
  rpc_client_dungeon_mark_help: [13605, { result: int }],
  rpc_client_dungeon_help_list: [13606, { total: DungeonHelpTotal }],
  rpc_client_dungeon_help: [13607, { findUid: int }, { eventId: int }, { result: int }],
  rpc_client_dungeon_up_layer: [13608, { way: int }, { ok: int }],
  rpc_client_dungeon_buff_item: [13609, { entries: list(DungeonBuffEntry) }],
  /** Both logs come with the oldest entry first. */
  rpc_client_dungeon_log: [13610, { entries: list(DungeonLogRecord) }, { players: list(DungeonLogPlayer) }],
  rpc_client_dungeon_player_log: [13611, { entries: list(DungeonLogRecord) }, { players: list(DungeonLogPlayer) }],
  rpc_client_dungeon_simple_info: [13620, { info: DungeonSimpleInfo }],
  rpc_client_dungeon_open_time: [13621, { time: DungeonOpenTime }],
  rpc_client_dungeon_event_monster_hp: [13622, { eventId: int }, { status: str }],
  rpc_client_dungeon_event_player_hp: [13623, { eventId: int }, { status: str }],
});
