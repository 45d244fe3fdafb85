import { generalCalls, type GeneralRecord } from "#generals/schema";
import { starCost } from "#generals/stars/star_rules";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";

type Start = readonly (readonly [gTmpId: number, star: number])[];

/** The first four are the line-up: 典韦, 关羽, 孙尚香 and 貂蝉. */
const VETERAN: Start = [
  [201008, 12],
  [202012, 17],
  [203006, 9],
  [204010, 14],
  [201009, 7],
  [202011, 5],
  [203008, 3],
  [204008, 10],
  [202008, 2],
  [202009, 0],
  [203010, 0],
  [204012, 1],
  [201003, 8],
  [201004, 4],
  [202003, 11],
  [203003, 6],
  [204004, 2],
  [201001, 6],
  [202001, 3],
  [202002, 0],
  [203001, 5],
  [203002, 1],
  [204001, 4],
];
const NEWCOMER: Start = [
  [201001, 0],
  [202001, 0],
  [203001, 0],
  [204001, 0],
];

/** The fragments that the star after this one costs. */
export const costAt = (gTmpId: number, star: number): number =>
  starCost(serverTable("info_general_star")[star], serverTable("info_generals")[gTmpId]!.quality);

/** The general who joins as the player's nth, as if its stars had been paid with its own fragments. */
export function recordOf(nth: number, gTmpId: number, star: number): GeneralRecord {
  const resetFragNum = Array.from({ length: star }, (_, below) => costAt(gTmpId, below)).reduce((sum, cost) => sum + cost, 0);
  return { gid: `g${nth}`, gTmpId, star, resetFragNum, resetSuperFragNum: 0 };
}

export const DEFAULT_FRAME = 1;

/** The generals whom the player owns, and the portrait frames that they wear. Apart from what changes them, because power reads them. */
const owned = feature({
  name: "generals",
  calls: generalCalls,
  order: 39,
  state: ({ isVeteran }) => ({
    generals: (isVeteran ? VETERAN : NEWCOMER).map(([gTmpId, star], i) => recordOf(i + 1, gTmpId, star)),
    /** By gid. */
    frames: new Map<string, number>(),
  }),
  handlers: {},
  onEnter: ({ send, state }) => send.rpc_client_general_list(state.generals),
});
export default owned;

export const generalsOf = (owner: Player): GeneralRecord[] => owner.of(owned).generals;

/** An owned general, by its gid or by its template's id. */
export const generalOf = (owner: Player, key: string | number): GeneralRecord | undefined =>
  generalsOf(owner).find(({ gid, gTmpId }) => gid === key || gTmpId === key);

export const frameOf = (owner: Player, gid: string): number => owner.of(owned).frames.get(gid) ?? DEFAULT_FRAME;
