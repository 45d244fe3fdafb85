import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

/** How far the player has come in the tower defence. */
export const DefenceWarInfo = record("DefenceWarInfo", {
  dayNo: int,
  /** The wave to fight next; after the last one it may be beyond it. */
  curLayerId: int,
  maxPassLayerId: int,
  /** Additions that the player still has to choose. */
  selectPropCnt: int,
});
export type DefenceWarInfo = Rec<typeof DefenceWarInfo>;

/** An addition, held or offered. */
export const DefenceWarProp = record("DefenceWarProp", {
  /** A row of the buff descriptions. */
  id: str,
  /** An `AdditionType`. */
  type: int,
  qua: int,
  /** In hundredths of a percent. */
  val: int,
  lv: int,
});
export type DefenceWarProp = Rec<typeof DefenceWarProp>;

/** What one class keeps: an attribute of type 1 and one of type 2, each empty for none. */
export const DefenceWarPreset = record("DefenceWarPreset", { attrIds: list(str), isSet: int });

/** Shield, sword, bow, fan. */
export const DefenceWarSetting = record("DefenceWarSetting", { sets: list(DefenceWarPreset) });
export type DefenceWarSetting = Rec<typeof DefenceWarSetting>;

export const defenceWarCalls = calls("defence_war", {
  rpc_server_defence_war_info: [7300],
  rpc_server_defence_war_fight: [7302, { dayNo: int }],
  rpc_server_defence_war_fast_fight: [7303, { dayNo: int }],
  /** -1 gives the choice up. */
  rpc_server_defence_war_select_prop: [7304, { index: int }, { dayNo: int }],
  rpc_server_defence_war_swap_prop: [7305, { index: int }, { slot: int }, { dayNo: int }],
  /** Stores the presets, and switches them on or off. */
  rpc_server_defence_war_setting: [7306, { setting: DefenceWarSetting }],

  rpc_client_defence_war_info: [7301, { info: DefenceWarInfo }],
  rpc_client_defence_war_selected_props: [7310, { props: list(DefenceWarProp) }],
  rpc_client_defence_war_can_select_props: [7311, { props: list(DefenceWarProp) }],
  rpc_client_defence_war_select_prop: [7312, { index: int }, { result: int }],
  rpc_client_defence_war_swap_prop: [7313, { index: int }, { slot: int }, { result: int }],
  rpc_client_defence_war_fast_fight: [7314, { result: int }],
  rpc_client_defence_war_fight: [7315, { result: int }],
  rpc_client_defence_war_setting_info: [7316, { enabled: int }, { setting: DefenceWarSetting }],
  rpc_client_defence_war_setting: [7317, { result: int }],
});
