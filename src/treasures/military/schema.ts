import { calls, int, list, record, type Rec } from "#net/schema_dsl";

export enum UnlockState {
  Locked = 0,
  /** The condition is met; the player has yet to unlock it. */
  Ready = 1,
  Unlocked = 2,
}

/** One kind of soldier of the player. */
export const SoldierRecord = record("SoldierRecord", {
  sid: int,
  unlockState: int,
  grade: int,
  /** Towards the next level. */
  exp: int,
  hp: int,
  attack: int,
  /** Levels whose reward has been taken. */
  levelReward: list(int),
});
export type SoldierRecord = Rec<typeof SoldierRecord>;

export const SoldierListInfo = record("SoldierListInfo", { soldiers: list(SoldierRecord), selectSoldier: int });
export type SoldierListInfo = Rec<typeof SoldierListInfo>;

/** What a training would make of a soldier. */
export const SoldierUpgradePreview = record("SoldierUpgradePreview", {
  oldLevel: int,
  newLevel: int,
  oldAttack: int,
  newAttack: int,
  oldHp: int,
  newHp: int,
});
export type SoldierUpgradePreview = Rec<typeof SoldierUpgradePreview>;

/** How far the player is in each kind of condition: a stage, a rank, a chapter, or a count. */
export const SoldierUnlockProgress = record("SoldierUnlockProgress", {
  minerNum: int,
  pvpWinCount: int,
  defenceWar: int,
  trialMingjiang: int,
  pve: int,
  lordLv: int,
});
export type SoldierUnlockProgress = Rec<typeof SoldierUnlockProgress>;

export const soldierCalls = calls("soldier", {
  rpc_server_soldier_list: [11400],
  rpc_server_soldier_item_unlock_data: [11401],
  rpc_server_soldier_item_unlock: [11402, { sid: int }],
  rpc_server_soldier_upgrade: [11403, { sid: int }, { itemId: int }, { count: int }],
  rpc_server_soldier_upgrade_preview: [11404, { sid: int }, { itemId: int }, { count: int }],
  rpc_server_soldier_select: [11405, { sid: int }],
  rpc_server_soldier_level_reward_do: [11406, { sid: int }, { level: int }],

  rpc_client_soldier_list: [11420, { info: SoldierListInfo }],
  rpc_client_soldier_item_unlock_data: [11421, { progress: SoldierUnlockProgress }],
  rpc_client_soldier_item_unlock: [11422, { sid: int }, { result: int }],
  rpc_client_soldier_upgrade: [11423, { sid: int }, { result: int }],
  rpc_client_soldier_upgrade_preview: [11424, { preview: SoldierUpgradePreview }],
  rpc_client_soldier_select: [11425, { sid: int }, { success: int }],
  rpc_client_soldier_level_reward_do: [11426, { sid: int }, { level: int }, { result: int }],
  rpc_client_soldier_single: [11427, { soldier: SoldierRecord }],
});
