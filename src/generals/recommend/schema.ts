import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

export enum Vote {
  FOR = 1,
  AGAINST = 2,
}

/** Four generals whom a player recommends; only the hot list has popularity and votes. */
export const RecommendedLineup = record("RecommendedLineup", {
  /** The `lineupKey` of its generals. */
  formationId: str,
  gTmpIds: list(int),
  hot: int,
  support: int,
  anti: int,
  /** The player's own `Vote`, or 0. */
  myJudge: int,
});
export type RecommendedLineup = Rec<typeof RecommendedLineup>;

/** Names a line-up by its templates, in the order of the classes. */
export const lineupKey = (gTmpIds: readonly number[]): string => gTmpIds.join("_");

export const recommendCalls = calls("general_recommend", {
  rpc_server_general_recommend_list: [6600],
  rpc_server_general_recommend_add: [6601, { gTmpIds: list(int) }],
  rpc_server_general_recommend_del: [6602, { formationId: str }],
  rpc_server_general_recommend_hot: [6603],
  rpc_server_general_recommend_copy: [6604, { formationId: str }],
  rpc_server_general_recommend_judge: [6605, { formationId: str }, { vote: int }],

  rpc_client_general_recommend_list: [6650, { lineups: list(RecommendedLineup) }],
  rpc_client_general_recommend_add: [6651, { result: int }],
  rpc_client_general_recommend_del: [6652, { formationId: str }, { result: int }],
  rpc_client_general_recommend_hot: [6653, { lineups: list(RecommendedLineup) }],
  rpc_client_general_recommend_copy: [6654, { result: int }],
  rpc_client_general_recommend_judge: [6655, { formationId: str }, { vote: int }, { result: int }],
});
