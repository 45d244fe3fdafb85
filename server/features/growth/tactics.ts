/*
 * Keeps a player's war tactics: the levels of those learned, the one worn for a class, and the
 * counters of the research that pays out fragments. Research gives fragments, an upgrade spends
 * them on a level, and levels feed the suit totals, the bonds and the power of a class. Handlers
 * check a request with `take` as the last condition, change the state, and then push the new
 * figures, because sendSuits reads the state as it stands. An advert leads into the same
 * `research` as a paid draw.
 */
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { random } from "#engine/time/time";
import { CollectType } from "#generals/general_const";
import { RESEARCH_AD, ZhanfaDrawInfo, ZhanfaRecord, zhanfaCalls } from "#growth/tactics/schema";
import { FIGHT_TYPES } from "#growth/talents/talent_rules";
import { onAdvert } from "#server/deliveries";
import { type Player, feature } from "#server/feature";
import { bondMembers } from "#server/features/generals/bonds";
import { sendPower } from "#server/features/generals/lineup";
import { type Boost, boostOf } from "#server/features/generals/strength";
import { giveEach, take } from "#server/features/items/items";
import { advance, followStanding } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";

interface Tactics {
  levels: Record<number, number>;
  /** By class minus 1. */
  worn: number[];
  research: ZhanfaDrawInfo;
}

const VETERAN = { 261001: 9, 261002: 6, 261003: 5, 261005: 3, 262001: 4, 262004: 5, 262007: 2, 263002: 7, 263003: 3, 263006: 1 };

const rows = () => serverTable("info_zhanfa_zhanfa");
const misc = () => serverTable("info_zhanfa_misc")[1]!;
/**
 * The ids come from the keys of `levels`, so a tactic counts from its first upgrade on. An id
 * without a row would throw here, which is why the upgrade handler looks for the row before it
 * stores a level.
 */
const activated = ({ levels }: Tactics, fightType: number): number[] =>
  Object.keys(levels)
    .map(Number)
    .filter((id) => rows()[id]!.fightType === fightType);
const totalOf = (state: Tactics, fightType: number): number => activated(state, fightType).reduce((sum, id) => sum + state.levels[id]!, 0);

/** Every level adds the same. */
const totalsAt = (id: number, lv: number): Record<string, number> =>
  Object.fromEntries(Object.entries(rows()[id]!.upGradeInfo[lv]!.props).map(([key, [gain]]) => [key, gain * lv]));

const recordOf = (zfid: number, lv: number): ZhanfaRecord => ({
  zfid,
  lv,
  props: Object.entries(totalsAt(zfid, lv)).map(([id, value]) => ({ id, args: [value] })),
});

function sendSuits(owner: Player): void {
  owner.push(
    zhanfaCalls,
    "rpc_client_zhanfa_suit_info",
    FIGHT_TYPES.map((fightType) => ({ fightType, lv: totalOf(owner.of(tactics), fightType) })),
  );
}

/**
 * Counts the draw first: with a guarantee of 80 and `cnt` at 79, this one is the 80th and takes
 * the best quality outright. Otherwise `at` runs down the weights: 6500 against 6000, 3000 and
 * 1000 leaves 500, then -2500, and the second wins. The weights must add up to 10000, or a high
 * roll finds no entry and throws. A best quality that came by luck restarts the count as well.
 */
function researchOne(info: ZhanfaDrawInfo): RewardMap {
  const [guarantee, [[, best]]] = Object.entries(misc().guaranteeRule)[0] as [string, [[number, number]]];
  let at = random() * 10000;
  const quality = ++info.cnt >= Number(guarantee) ? best : misc().qualityWeight.find(([chance]) => (at -= chance) < 0)![1];
  if (quality === best) info.cnt = 0;
  info.totalCnt++;
  const pool = Object.values(rows()).filter((row) => row.quality === quality);
  // The higher the quality, the fewer fragments: quality 3 gives 3, quality 5 gives 1, and above
  // that it stays at 1.
  return { [pool[Math.floor(random() * pool.length)]!.fragItemId]: Math.max(1, 6 - quality) };
}

function research(owner: Player, count: number): void {
  const info = owner.of(tactics).research;
  giveEach(
    owner,
    "zhanfa.draw",
    Array.from({ length: count }, () => researchOne(info)),
  );
  advance(owner, "ZhanfaDrawTemplate", count);
  followStanding(owner);
  owner.push(zhanfaCalls, "rpc_client_zhanfa_draw_info", info);
  owner.push(zhanfaCalls, "rpc_client_zhanfa_draw", 1, count);
}

/** War tactics: their levels and sets, the one of each class that goes to war, and the research. */
const tactics = feature({
  name: "tactics",
  calls: zhanfaCalls,
  // Before the bonds, which read the levels.
  order: 32,
  // `levels` is a copy, because an upgrade writes into it and would otherwise change the table
  // that later veterans start from.
  state: ({ isVeteran }): Tactics => ({
    levels: isVeteran ? { ...VETERAN } : {},
    worn: isVeteran ? [261005, 262007, 263003, 0] : [0, 0, 0, 0],
    research: { cnt: isVeteran ? 74 : 0, totalCnt: isVeteran ? 154 : 0, dailyFreeCnt: 0 },
  }),
  handlers: {
    rpc_server_zhanfa_draw_info: ({ send, state }) => send.rpc_client_zhanfa_draw_info(state.research),
    rpc_server_zhanfa_upgrade({ player, send, state }, id) {
      const [row, lv] = [rows()[id], state.levels[id] ?? 0];
      // The row at the present level holds the cost of the next one, so a tactic not yet learned
      // pays `upGradeInfo[0]` and becomes level 1.
      const allowed = !!row && lv < row.maxGrade && take(player, { [row.fragItemId]: row.upGradeInfo[lv]!.cost });
      if (allowed) {
        send.rpc_client_zhanfa_update(recordOf(id, (state.levels[id] = lv + 1)));
        sendSuits(player);
        sendPower(player);
      }
      send.rpc_client_zhanfa_upgrade(id, allowed ? 1 : 0);
    },
    rpc_server_zhanfa_fmt_apply({ player, send, state }, id) {
      if (!state.levels[id]) return send.rpc_client_zhanfa_fmt_apply(0);
      state.worn[rows()[id]!.fightType - 1] = id;
      send.rpc_client_zhanfa_fmt_list(state.worn);
      sendPower(player);
      send.rpc_client_zhanfa_fmt_apply(1);
    },
    rpc_server_zhanfa_draw({ player, send, state }, count) {
      // A free draw must be a single one. It skips `take` and counts against the day, while a paid
      // one leaves the daily count alone.
      const free = count === 1 && state.research.dailyFreeCnt < misc().dailyFreeCnt;
      const { id, amount } = rewardsToArray(misc().drawCost)[0]!;
      if ((count !== 1 && count !== 5) || !(free || take(player, { [id]: amount * count }))) return send.rpc_client_zhanfa_draw(0, count);
      if (free) state.research.dailyFreeCnt++;
      research(player, count);
    },
  },
  standings: { ZhanfaDrawTotalTemplate: (owner): number => owner.of(tactics).research.totalCnt },
  strengthens(owner, { fightType }): Boost[] {
    const state = owner.of(tactics);
    const total = totalOf(state, fightType);
    // The last row that is met wins, so the table has to run from low to high conditions: with 10,
    // 20 and 30 and a total of 25, the second applies.
    const suit = Object.values(serverTable("info_zhanfa_suit")).findLast(({ condition }) => condition[fightType]! <= total);
    const boosts = activated(state, fightType).map((id) => boostOf(totalsAt(id, state.levels[id]!)));
    if (suit) boosts.push(boostOf(suit.props[fightType]!));
    const worn = state.worn[fightType - 1]!;
    const row = rows()[worn];
    // The worn tactic adds power for its skill on top of the attributes above: a skillForce of
    // [1000, 200] at skillGrade 3 makes 1600.
    if (row) boosts.push({ force: row.skillForce[0] + row.skillForce[1] * row.upGradeInfo[state.levels[worn]!]!.skillGrade });
    return boosts;
  },
  newDay: (state) => void (state.research.dailyFreeCnt = 0),
  onEnter({ player, send, state }) {
    send.rpc_client_zhanfa_list(Object.entries(state.levels).map(([id, lv]) => recordOf(Number(id), lv)));
    send.rpc_client_zhanfa_fmt_list(state.worn);
    sendSuits(player);
    send.rpc_client_zhanfa_draw_info(state.research);
  },
});
export default tactics;

bondMembers(CollectType.War, (owner, id) => owner.of(tactics).levels[id]);
onAdvert((owner, id) => id === RESEARCH_AD && research(owner, 1));
