import { calls, int, record, type Rec } from "#net/schema_dsl";

/** How far the bonus on merit has grown. */
export const ImperialSealInfo = record("ImperialSealInfo", {
  /** 0 until it has been bought. */
  lv: int,
  /** Forge items still to be spent for the next tier; 0 at the highest. */
  nextLvItemCnt: int,
  todayUsedCnt: int,
});
export type ImperialSealInfo = Rec<typeof ImperialSealInfo>;

export const imperialSealCalls = calls("imperial_seal", {
  rpc_server_imperial_seal_main: [8800],
  rpc_client_imperial_seal_main: [8850, { info: ImperialSealInfo }],
});
