/*
 * Gives a veteran three fixed horses whose numbers come from simple products, and gives other
 * players none. The state is the plain list itself, so a horse's position decides the class it
 * serves.
 */
import { getInt64, int64ToNumArr } from "#core/text/number_text";
import { horseCalls, type HorseRecord } from "#horses/schema";
import { feature } from "#server/feature";
import type { Boost } from "#server/features/generals/strength";

/** 绝影, 赤兔, 惊帆 and an empty stall. */
const stable = [
  [250503, 5, 46],
  [250501, 8, 61],
  [250402, 4, 33],
] as const;

/** The horses that the line-up rides, by class minus 1. */
const horses = feature({
  name: "horses",
  calls: horseCalls,
  order: 38,
  // At level 46 and quality 5, the first has 2760 attack, 2530 hp and a force of 207000.
  state: ({ isVeteran }) =>
    (isVeteran ? stable : []).map(([tmpId, qua, lv], i): HorseRecord => ({
      ...{
        hid: `h${i + 1}`,
        tmpId,
        qua,
        lv,
        stars: i + 1,
        atk: lv * 60,
        hp: lv * 55,
        force: int64ToNumArr(lv * qua * 900),
        awakenLv: 0,
        hookTs: 0,
      },
      ...{ activeSkills: [], passiveSkills: [], lockSkills: [], washedSkills: [] },
    })),
  handlers: {},
  strengthens(owner, { fightType }): Boost[] {
    // Classes count from 1; one without a horse gets no boost.
    const ridden = owner.of(horses)[fightType - 1];
    return ridden ? [{ attack: ridden.atk, hp: ridden.hp, force: getInt64(ridden.force) }] : [];
  },
  onEnter({ send, state }) {
    send.rpc_client_horse_list(state);
    // Pads the formation to four slots, with an empty string where nobody rides.
    send.rpc_client_horse_formation(Array.from({ length: 4 }, (_, i) => state[i]?.hid ?? ""));
  },
});
export default horses;
