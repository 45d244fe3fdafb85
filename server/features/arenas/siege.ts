/*
 * Lets a player besiege the cities of the cast and of other accounts, and keeps the score, reports
 * and daily boxes that result. A search or a checked revenge chooses the rival, `besiege` starts
 * the battle, and its `settle` writes the outcome into the attacker's state and, for an account,
 * the defender's. Score decides the reward row, the daily post and the place on the board. The
 * day's counts open boxes and limit paid wins until `newDay` clears them.
 */
import { Rank_Type } from "#arenas/rank/rank_type";
import { pvpCalls, type PvpDailyBox, type PvpReport } from "#arenas/siege/schema";
import { BattleType } from "#battle/battle_const";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { RewardMap } from "#core/data/records";
import { ItemId } from "#items/item_const";
import { armyOf, isFighting, startFight } from "#server/battle/start_fight";
import { feature, type Player, wholeNumber } from "#server/feature";
import { add, give, take } from "#server/features/items/items";
import { setMark } from "#server/features/login/login";
import { followStanding } from "#server/features/missions/missions";
import { knowRobots } from "#server/features/player/cards";
import { tell } from "#server/features/social/channels";
import { LeftBy, mailLeftovers } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { robot, theCast, weaker } from "#server/world/cast";
import { NEW_HOST } from "#server/world/hosts";
import { findPerson, type Person, personOf, rivalsOf } from "#server/world/people";
import { HOUR, MINUTE } from "#server/world/time";
import { rankBy } from "./rank_kinds";
import { file, mailPay } from "./reports";

/** A city that has fallen is left in peace so long. */
const SHIELD = 2 * HOUR;
/** So many of the nearest in power can be found, one after the other from the weakest; of those far above the player only the first few. */
const [FOUND, LEAST_FOUND, REACH] = [24, 5, 1.2];
/** A city with so much of the attacker's power falls. */
const FALLS = 0.7;
/** On a young host who has just begun could take no city: then these come first. Their numbers give names that the cast leaves free. */
const [FIRST_BEGINNER, BEGINNERS] = [2_200_241, 3];
const MERIT_A_STAR = 10;
const IRON = 104000;

interface State {
  score: number;
  /**
   * Sieges fought today, won or lost; this count opens the daily boxes.
   */
  atkCnt: number;
  /**
   * Today's sieges with at least one star. Once it reaches `dailyWinCnt`, further sieges bring
   * neither plunder nor score.
   */
  winCnt: number;
  /**
   * Sieges over all days: `newDay` leaves it alone and mails the post's pay only if it is above 0.
   */
  gameCnt: number;
  shieldEndTime: number;
  /** Somebody stands before the city, and nobody else finds it meanwhile. */
  isBesieged: boolean;
  claimed: number[];
  attacks: PvpReport[];
  defences: PvpReport[];
  /**
   * Counts the reports of both lists together, so a `repId` is never used twice for one player.
   */
  lastId: number;
  searches: number;
  /** The report whose revenge has been checked. */
  avenging?: PvpReport;
}

const misc = () => serverTable("info_pvp_misc")[1]!;
const stateOf = (player: Player): State => player.of(siege);
/**
 * People of the cast have no `player`, so their cities can be found at any time.
 */
const isShielded = ({ player }: Person): boolean =>
  !!player && (stateOf(player).isBesieged || stateOf(player).shieldEndTime > player.server.now());
/**
 * Integer keys come in ascending order, so the last one not above the score is the highest row
 * reached. The score never falls below 0, so a row 0 is enough to find one.
 */
const rewardRow = ({ score }: State): number =>
  Object.keys(serverTable("info_pvp_daily_win_reward"))
    .map(Number)
    .findLast((id) => id <= score)!;
const rewardsOf = (state: State) => serverTable("info_pvp_daily_win_reward")[rewardRow(state)]!.rewards;

/**
 * Status 2 is claimed, 1 is ready and 0 is not yet earned. A box's id is the number of sieges it
 * needs: after 3 sieges box 3 would be ready, and box 5 not.
 */
const boxesOf = (state: State): PvpDailyBox[] =>
  Object.keys(rewardsOf(state))
    .map(Number)
    .map((id) => ({ id, status: state.claimed.includes(id) ? 2 : Number(state.atkCnt >= id) }));

function sendInfo(player: Player): void {
  const state = stateOf(player);
  const { score, atkCnt, winCnt, gameCnt, shieldEndTime } = state;
  player.push(pvpCalls, "rpc_client_pvp_info", {
    score,
    atkCnt,
    winCnt,
    gameCnt,
    shieldEndTime,
    drId: rewardRow(state),
    drs: boxesOf(state),
  });
}

/** Notes a siege for one of its sides; answers with the change of its score, which stays at 0 or above. */
function note(player: Player, list: "attacks" | "defences", { uid, name, avatar }: Person, { star = 0, merit = 0, age = 0 }): number {
  const state = stateOf(player);
  // With a score of 5, a merit of -10 takes only 5. At score 0 the maximum would be -0, which `||
  // 0` turns into a plain 0.
  const scoreChange = Math.max(merit, -state.score) || 0;
  state.score += scoreChange;
  // Only a defence that lost stars can be avenged; the flag stays 1 until a revenge has been
  // fought.
  const revengeFlag = Number(list === "defences" && star > 0);
  file(state[list], {
    repId: `r${++state.lastId}`,
    uid,
    name,
    avatar,
    star,
    scoreChange,
    revengeFlag,
    createTime: player.server.now() - age,
  });
  return scoreChange;
}

/**
 * Three stars bring 30; none costs 10, because 0 is replaced by -1. The defender gets the same
 * number with the opposite sign.
 */
const meritFor = (stars: number): number => (stars || -1) * MERIT_A_STAR;

function defend(player: Player, attacker: Person, star: number): void {
  note(player, "defences", attacker, { star, merit: -meritFor(star) });
  // A city that held gets no new shield and can be attacked again at once.
  if (star) stateOf(player).shieldEndTime = player.server.now() + SHIELD;
  setMark(player, CommonTipsConfig.PVP_DEF_REPORT);
  sendInfo(player);
}

function besiege(player: Player, rival: Person, avenged?: PvpReport): void {
  const state = stateOf(player);
  // Decided before the battle and used again in `settle`, so that plunder and score follow the
  // same answer even though `winCnt` rises in between.
  const counts = state.winCnt < misc().dailyWinCnt;
  // A rival of grade 85 holds 120 * 85 = 10200 of the first item and ceil(8.5) = 9 iron.
  const plunder: RewardMap = counts ? { [ItemId.jinBi]: 120 * rival.grade, [IRON]: Math.ceil(rival.grade / 10) } : {};
  // Whoever attacks gives up the rest of their own shield.
  state.shieldEndTime = 0;
  sendInfo(player);
  const besieged = rival.player && stateOf(rival.player);
  startFight(player, {
    type: BattleType.PvPSiege,
    attack: armyOf(player),
    defence: armyOf(rival),
    layout: rival.city,
    plunder,
    settle({ stars, percent, seconds }) {
      // This must come before the early return, or a city that was only looked at would stay
      // hidden from everybody's search.
      if (besieged) besieged.isBesieged = false;
      // The player has only looked at the city.
      if (!seconds) return;
      // The report is the same object as in `defences`, so clearing it here also ends the revenge
      // in the list.
      if (avenged) avenged.revengeFlag = 0;
      state.atkCnt++;
      state.gameCnt++;
      if (stars) state.winCnt++;
      const merit = note(player, "attacks", rival, { star: stars, merit: counts ? meritFor(stars) : 0 });
      if (rival.player && counts) defend(rival.player, personOf(player), stars);
      sendInfo(player);
      followStanding(player);
      // The share is rounded down: 50 percent of 9 iron gives 4.
      const loot = Object.entries(plunder).map(([id, amount]) => [id, Math.floor((amount * percent) / 100)]);
      return { rewards: { ...Object.fromEntries(loot), [ItemId.zhangong]: merit } };
    },
  });
  if (besieged) besieged.isBesieged = true;
}

function beginner(uid: number): Person | undefined {
  const i = uid - FIRST_BEGINNER;
  // The three uids from 2_200_241 on get the factors 0.1, 0.2 and 0.3, so the first is the
  // weakest. Any other uid is nobody here.
  return i >= 0 && i < BEGINNERS ? weaker(robot(uid, 1, NEW_HOST), 0.1 * (i + 1)) : undefined;
}
knowRobots(beginner);

const castOf = ({ host }: Player): Person[] => theCast().filter((person) => person.host === host);

/** Sieges of the cast's cities and of other accounts'. Plunder costs the defender nothing. */
const siege = feature({
  name: "siege",
  calls: pvpCalls,
  state: ({ isVeteran }): State => ({
    ...(isVeteran ? { score: 1860, atkCnt: 2, winCnt: 1, gameCnt: 140 } : { score: 0, atkCnt: 0, winCnt: 0, gameCnt: 0 }),
    shieldEndTime: 0,
    isBesieged: false,
    claimed: [],
    attacks: [],
    defences: [],
    lastId: 0,
    searches: 0,
  }),
  newPlayer(player): void {
    stateOf(player);
    if (!player.isVeteran) return;
    const cast = castOf(player);
    // Each list is filled from the oldest report to the newest, since `file` puts the latest on
    // top. The four merits add up to 0, so the veteran still starts with 1860.
    note(player, "defences", cast[31]!, { star: 2, merit: -20, age: 9 * HOUR });
    note(player, "defences", cast[44]!, { star: 0, merit: 10, age: 5 * HOUR });
    note(player, "attacks", cast[2]!, { star: 0, merit: -10, age: 50 * MINUTE });
    note(player, "attacks", cast[17]!, { star: 2, merit: 20, age: 40 * MINUTE });
  },
  handlers: {
    rpc_server_pvp_search({ player, state }): void {
      if (isFighting(player)) return;
      const {
        searchCostItemId,
        searchCostFactor: { xfactor, yfactor },
      } = misc();
      // The price rises with the player's grade and is taken before a rival is chosen; whoever
      // can't pay gets no battle.
      if (!take(player, { [searchCostItemId]: Math.floor(personOf(player).grade / xfactor + yfactor) })) return tell(player, "金钱不足");
      const own = personOf(player).force;
      const open = rivalsOf(player).filter((rival) => !isShielded(rival));
      // The cut to 24 comes before the sorting, so it keeps the first that `rivalsOf` names. The
      // five weakest of them always stay; for a player of force 1000 the others may have at most
      // 1200.
      const rivals = open
        .slice(0, FOUND)
        .sort((a, b) => a.force - b.force)
        .filter(({ force }, i) => i < LEAST_FOUND || force <= own * REACH);
      // This also holds when `open` is empty, so the list has at least the beginners and the
      // remainder below never divides by 0.
      if (open.every(({ force }) => force > own * FALLS))
        rivals.unshift(...Array.from({ length: BEGINNERS }, (_, i) => beginner(FIRST_BEGINNER + i)!));
      besiege(player, rivals[state.searches++ % rivals.length]!);
    },
    rpc_server_pvp_report_info: ({ state, send }): void => send.rpc_client_pvp_report_info(state.attacks, state.defences),
    rpc_server_pvp_get_daily_reward({ player, state, send }, ids): void {
      // Going through the boxes rather than the ids asked for pays a box once, even if its id is
      // sent twice.
      const due = boxesOf(state).filter(({ id, status }) => status === 1 && ids.includes(id));
      const rewards: RewardMap = {};
      for (const { id } of due) {
        state.claimed.push(id);
        add(rewards, rewardsOf(state)[id]!);
      }
      if (due.length) give(player, "pvp.dailyReward", rewards);
      send.rpc_client_pvp_get_daily_reward(
        Number(due.length > 0),
        due.map(({ id }) => ({ id, status: 2 })),
      );
    },
    rpc_server_pvp_revenge_check({ player, state, server, send }, repId, uid): void {
      // Remembered for the start call that follows. A check that finds nothing clears the one
      // before.
      state.avenging = state.defences.find((report) => report.repId === repId && report.uid === uid && report.revengeFlag);
      if (state.avenging && isShielded(findPerson(server, uid)!)) {
        state.avenging = undefined;
        tell(player, "对方处于免战状态");
      }
      send.rpc_client_pvp_revenge_check(Number(!!state.avenging));
    },
    rpc_server_pvp_revenge_start({ player, state, server, send }, uid): void {
      const report = state.avenging;
      // The flag is looked at again, because a battle settled since the check may have used up
      // this revenge.
      const allowed = report?.uid === uid && !!report.revengeFlag && !isFighting(player);
      send.rpc_client_pvp_revenge_start(Number(allowed));
      if (allowed) besiege(player, findPerson(server, uid)!, report);
    },
  },
  onEnter: ({ player }): void => sendInfo(player),
  newDay(state, player): void {
    // Unclaimed boxes must be gathered before the reset below, which empties the counts they are
    // worked out from.
    const due = boxesOf(state).filter(({ status }) => status === 1);
    mailLeftovers(
      player,
      [LeftBy.ROUTINE, "攻城掠地"],
      due.map(({ id }) => rewardsOf(state)[id]!),
    );
    Object.assign(state, { atkCnt: 0, winCnt: 0, claimed: [] });
    const post = Object.values(serverTable("info_pvp_official")).findLast(({ scoreRange }) => scoreRange[0] <= state.score)!;
    if (state.gameCnt) mailPay(player, 2, post.desc, post.reward);
  },
  onDay: ({ player }): void => sendInfo(player),
  standings: { PvpChallengeCntTemplate: (player: Player): number => stateOf(player).gameCnt },
  commands: {
    besieged: {
      list: { 城池被攻破: "3", 守住城池: "0" },
      run(player, word): string | void {
        const stars = wholeNumber(word, 0, 3);
        if (stars === undefined) return "the stars must be from 0 to 3";
        // `lastId` grows with every report, so repeated commands go through the last 20 of the
        // cast, beginning with the very last.
        defend(player, castOf(player).at(-1 - (stateOf(player).lastId % 20))!, stars);
      },
    },
    sieges: {
      list: { 今日攻城12胜: "12", 今日攻城60胜: "60" },
      run(player, word): string | void {
        const wins = wholeNumber(word, 0, 999);
        if (wins === undefined) return "the wins must be from 0 to 999";
        Object.assign(stateOf(player), { atkCnt: wins, winCnt: wins });
        sendInfo(player);
      },
    },
  },
});
export default siege;

// Replaces the value guessed from the level and the cast's range of 717 to 8600; the board's
// fields stay as they were.
rankBy(Rank_Type.PVP, { value: (player) => stateOf(player).score, cast: [120, 5600] });
