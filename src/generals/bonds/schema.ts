import { calls, int, list, record, type Rec } from "#net/schema_dsl";

/** The level of a bond; 0 until it is activated. */
export const BondRecord = record("BondRecord", { bondId: int, lv: int });
export type BondRecord = Rec<typeof BondRecord>;

export const bondCalls = calls("bond", {
  rpc_server_bond_upgrade: [6700, { bondId: int }],

  rpc_client_bond_list: [6750, { type: int }, { bonds: list(BondRecord) }],
  rpc_client_bond_upgrade: [6751, { bond: BondRecord }, { result: int }],
});
