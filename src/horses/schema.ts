import { calls, int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";

/** A horse's battle skill; each argument is 100 times the value of the table. */
export const HorseActiveSkill = record("HorseActiveSkill", { id: str, lv: int, args: list(int) });

/** A passive effect of a horse; `uid` is empty for an open slot. */
export const HorsePassiveSkill = record("HorsePassiveSkill", { uid: str, id: str, qua: int, lv: int, args: list(int) });

/** One horse, the player's own or another one's. */
export const HorseRecord = record("HorseRecord", {
  hid: str,
  tmpId: int,
  qua: int,
  lv: int,
  stars: int,
  /** What it gives its general, in hundredths of a percent. */
  atk: int,
  hp: int,
  force: int64Pair,
  awakenLv: int,
  hookTs: int,
  activeSkills: list(HorseActiveSkill),
  passiveSkills: list(HorsePassiveSkill),
  lockSkills: list(str),
  washedSkills: list(HorsePassiveSkill),
});
export type HorseRecord = Rec<typeof HorseRecord>;

export const horseCalls = calls("horse", {
  rpc_client_horse_list: [9050, { horses: list(HorseRecord) }],
  rpc_client_horse_formation: [9051, { hids: list(str) }],
});
