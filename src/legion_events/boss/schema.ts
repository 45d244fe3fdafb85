import { RewardItem } from "#net/schema";
import { calls, int, int64Pair, list, type Rec, record, str } from "#net/schema_dsl";

export const LegionBossInfo = record("LegionBossInfo", {
  /** The row of "info_legion_boss" that the legion fights now, and what it has dealt to it. */
  targetBoss: int,
  totalDamage: int64Pair,
  lastChallengeTimes: int,
  /** A new member waits until then. */
  newFightTime: int,
  /** The legion's bonus: its end and its layers. */
  cheerEndTime: int,
  cheerTimes: int,
  /** The player's own cheers. */
  coinCheerTimes: int,
  goldCheerTimes: int,
  /** What waits to be claimed. */
  reward: list(RewardItem),
});
export type LegionBossInfo = Rec<typeof LegionBossInfo>;

export const LegionBossRankEntry = record("LegionBossRankEntry", {
  rank: int,
  uid: int,
  name: str,
  grade: int,
  totalDamage: int64Pair,
  avatar: str,
  avaFrame: int,
});
export type LegionBossRankEntry = Rec<typeof LegionBossRankEntry>;

/** The `args` of a line are JSON: `n` names the member. */
export enum LEGION_BOSS_LOG_TYPE {
  /** `d` is the damage of the fight, `r` its boxes. */
  HURT_BOX = 1,
  /** `i` is the boss's row. */
  KILL_BOSS = 2,
}

export const LegionBossLogEntry = record("LegionBossLogEntry", { type: int, args: str });
export type LegionBossLogEntry = Rec<typeof LegionBossLogEntry>;

export enum CheerKind {
  COIN = 1,
  GOLD = 2,
}

export const LegionBossCheerLogEntry = record("LegionBossCheerLogEntry", { name: str, cheerTime: int, type: int });
export type LegionBossCheerLogEntry = Rec<typeof LegionBossCheerLogEntry>;

export const legionBossCalls = calls("legion_boss", {
  rpc_server_legion_boss_info: [16000],
  rpc_server_legion_boss_fight: [16001],
  rpc_server_legion_boss_cheer: [16002, { kind: int }],
  rpc_server_legion_boss_reward: [16003],
  rpc_server_legion_boss_rank: [16004],
  rpc_server_legion_boss_log: [16005],
  rpc_server_legion_boss_cheer_log: [16006],
  rpc_client_legion_boss_info: [16050, { info: LegionBossInfo }],
  rpc_client_legion_boss_fight: [16051, { result: int }],
  rpc_client_legion_boss_cheer: [16052, { result: int }, { kind: int }],
  rpc_client_legion_boss_reward: [16053, { result: int }],
  rpc_client_legion_boss_rank: [16054, { entries: list(LegionBossRankEntry) }],
  rpc_client_legion_boss_log: [16055, { entries: list(LegionBossLogEntry) }],
  rpc_client_legion_boss_cheer_log: [16056, { entries: list(LegionBossCheerLogEntry) }],
});
