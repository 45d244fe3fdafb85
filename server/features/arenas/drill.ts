/*
 * Runs a weekly contest by score, in which accounts and computed cast members share one board. A
 * challenge passes `whyNot`, which takes the ticket, then `fight`, whose `settle` notes the result
 * for the player and, if the rival has an account, for the rival too. An account's score is
 * stored, while the cast's is worked out from the hour of the week whenever it is asked for. A
 * score of 0 means not on the board, so the code keeps fought scores at 1 or more. Daily and
 * weekly pay read the board before the new week clears the scores.
 */
import { CardType } from "#shop/cards/schema";
import { maneuverCalls, type ManeuverReport, WinFlag } from "#arenas/drill/schema";
import { Rank_Type } from "#arenas/rank/rank_type";
import { BattleType } from "#battle/battle_const";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { int64ToNumArr } from "#core/text/number_text";
import { armyOf, GUARD, isFighting, startFight } from "#server/battle/start_fight";
import { onDeed } from "#server/deliveries";
import { feature, type Player } from "#server/feature";
import type { GameServer } from "#server/game_server";
import { countOf, give, take } from "#server/features/items/items";
import { setMark } from "#server/features/login/login";
import { knowRobots } from "#server/features/player/cards";
import { hasCard } from "#server/features/shop/cards";
import { tell } from "#server/features/social/channels";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { robot, theCast, weaker } from "#server/world/cast";
import { dice } from "#server/world/dice";
import { people, type Person, findPerson, personOf } from "#server/world/people";
import { dayOf, HOUR, startOfDay, WEEK, weekdayOf } from "#server/world/time";
import { rankBoardOf, rankBy } from "./rank_kinds";
import { file, payPlace, portraitOf } from "./reports";

/** Everybody's score before the week's first fight; an account is on the board from that fight on. */
const START = 1000;
const OFFERED = 5;
/**
 * Both sides change by their own result, so a fight between two accounts adds 3 points in total
 * unless the lower limit of 1 steps in.
 */
const [WIN, LOSS] = [15, -12];
const GUARDS = 4;
const TICKETS = "mbox.sellRandReward";
/** The client shows nothing for it. */
const QUIETLY = "maneuver.fightEnd";
/** So many forgings bring a ticket. */
const FORGINGS = 10;
/** The cast drills from the same level as everybody. */
const LEAST_LEVEL = 60;
/** Robots who have just come to that level: of the cast, nobody there is as weak. Their numbers give names that the cast leaves free. */
const [FIRST_BEGINNER, BEGINNERS] = [2_200_177, 20];

interface State {
  /** 0 while the player hasn't fought this week. */
  score: number;
  /** Chooses the opponents. */
  round: number;
  /**
   * Forgings counted towards the next ticket; what exceeds a ticket's worth is carried over.
   */
  forged: number;
  /** The first tickets have been given. */
  invited: boolean;
  reports: ManeuverReport[];
  /**
   * Goes on counting when the weekly reset empties the reports, so a new report doesn't take the
   * id of an old one.
   */
  lastId: number;
}

const misc = () => serverTable("info_maneuver_misc")[1]!;
const stateOf = (player: Player): State => player.of(drill);
/**
 * What somebody has who wins so much by Sunday: some of it each hour, as all begin anew on Monday. The places of a day are paid as
 * its last hour shows them.
 */
function risen(server: GameServer, gain: number): number {
  // While the server settles, the clock is put just before today's start, which makes it the last
  // hour of the day being paid. On a Monday that is hour 168 of the old week, so the full gain
  // counts.
  const now = server.isSettling ? startOfDay(server.today()) - 1 : server.now();
  const monday = startOfDay(dayOf(now) + 1 - weekdayOf(dayOf(now)));
  // The hour under way counts as complete. With a gain of 680 on Wednesday at 12:30, 61 hours
  // count: 680 * 61 / 168 is about 247, so the score is 1247.
  return START + Math.round((gain * HOUR * (Math.floor((now - monday) / HOUR) + 1)) / WEEK);
}
/**
 * Below the least level the score is 0, which keeps the person off the board and out of the
 * opponents. At grade 70 the weekly gain is 120 plus the dice keyed by the uid.
 */
const castScore = ({ uid, grade }: Person, server: GameServer): number =>
  grade < LEAST_LEVEL ? 0 : risen(server, (grade - LEAST_LEVEL) * 12 + dice("drill", uid)(90));
const scoreOf = (person: Person, server: GameServer): number => (person.player ? stateOf(person.player).score : castScore(person, server));

function beginner(uid: number): Person | undefined {
  const i = uid - FIRST_BEGINNER;
  // The twenty uids spread over grades 60 to 64 and strengths from 0.25 to 0.63. Number 7, for
  // example, has grade 62 and 0.25 + 0.14 = 0.39. Any other uid gives undefined.
  return i >= 0 && i < BEGINNERS ? weaker(robot(uid, LEAST_LEVEL + (i % 5)), 0.25 + i / 50) : undefined;
}
knowRobots(beginner);
const rivalOf = (server: GameServer, uid: number): Person | undefined => findPerson(server, uid) ?? beginner(uid);

/** One of each fifth of those whom the player might beat, the weakest first. Each round brings others. */
function opponentsOf(player: Player): Person[] {
  const own = personOf(player).force;
  const all = people(player.server).filter((person) => person.uid !== player.uid && scoreOf(person, player.server));
  // With fewer than ten weaker people, the twenty beginners join in. This also guarantees enough
  // entries for the five picks below. `filter` has made a new array, so adding and sorting here
  // leave the result of `people` alone.
  if (all.filter(({ force }) => force < own).length < 2 * OFFERED)
    all.push(...Array.from({ length: BEGINNERS }, (_, i) => beginner(FIRST_BEGINNER + i)!));
  all.sort((a, b) => a.force - b.force);
  const reach = own * 1.2;
  // With 43 people in reach the share is 8, so the slices start at 0, 8, 16, 24 and 32. The
  // minimum of 1 keeps the five picks distinct when hardly anybody is in reach.
  const share = Math.max(1, Math.floor(all.filter(({ force }) => force <= reach).length / OFFERED));
  const draw = dice("opponents", player.uid);
  // Each slice gets its own starting offset from the dice, and the round moves it on by one,
  // wrapping within the slice. With a share of 8, an unchanged list repeats after eight rounds.
  return Array.from({ length: OFFERED }, (_, i) => all[i * share + ((draw(share) + stateOf(player).round) % share)]!);
}

const cardOf = (person: Person) => ({ ...portraitOf(person), force: int64ToNumArr(person.force) });

function sendOpponents(player: Player): void {
  const opponents = opponentsOf(player).map((person) => ({
    ...cardOf(person),
    score: scoreOf(person, player.server),
    serverName: person.host.name,
  }));
  player.push(maneuverCalls, "rpc_client_maneuver_fight_list", opponents);
}

function note(player: Player, other: Person, won: boolean, age = 0): void {
  const state = stateOf(player);
  const scoreDelta = won ? WIN : LOSS;
  // The first fight of the week starts from 1000, so it ends at 1015 or 988. The score stops at 1
  // because 0 would read as not having fought.
  state.score = Math.max(1, (state.score || START) + scoreDelta);
  const winFlag = won ? WinFlag.WON : WinFlag.LOST;
  file(state.reports, { ...cardOf(other), repId: ++state.lastId, winFlag, scoreDelta, isRevenge: 0, createTs: player.server.now() - age });
}

function defend(player: Player, attacker: Person, held: boolean): void {
  note(player, attacker, held);
  setMark(player, CommonTipsConfig.MANEUVER_REPORT);
}

/** A defeat is answered by the first blow. */
function fight(player: Player, rival: Person, defeat?: ManeuverReport): void {
  const own = personOf(player);
  startFight(player, {
    type: BattleType.Maneuver,
    attack: armyOf(own),
    defence: { ...armyOf(rival), soldiers: [{ sid: GUARD, grade: rival.grade, cnt: GUARDS }] },
    layout: rival.city,
    skip: own.force * 100 >= rival.force * (100 + misc().skipForceRate),
    settle({ stars, seconds }) {
      // One or two stars still count as a loss. The rival's score is read before `defend` changes
      // it, because the result message adds the change itself.
      const won = stars === 3;
      const theirs = scoreOf(rival, player.server) || START;
      // Without a blow nothing has happened but the march.
      if (!seconds) give(player, QUIETLY, { [misc().itemId]: 1 });
      else {
        // `defeat` is the entry in the player's own reports, so this flag makes the start handler
        // refuse a second revenge for it.
        if (defeat) defeat.isRevenge = 1;
        note(player, rival, won);
        if (rival.player) defend(rival.player, own, !won);
      }
      const side = ({ name, avatar, avatarFrame }: Person, score: number, delta: number) => ({
        name,
        avatar,
        avaFrame: avatarFrame,
        score,
        delta,
      });
      const [gain, loss] = !seconds ? [0, 0] : won ? [WIN, LOSS] : [LOSS, WIN];
      player.push(
        maneuverCalls,
        "rpc_client_maneuver_score_delta",
        side(own, stateOf(player).score, gain),
        side(rival, theirs + loss, loss),
      );
      // A march without a blow keeps the same opponents and brings no reward; the ticket has been
      // given back above.
      if (!seconds) return;
      // The round must move before the list is sent, or the player would be offered the same
      // places in the order again.
      stateOf(player).round++;
      sendOpponents(player);
      return { rewards: misc().fightReward };
    },
  });
}

function whyNot(player: Player, isOffered: boolean): string {
  const { server } = player;
  if (server.now() >= startOfDay(server.today() + 8 - weekdayOf(server.today())) - misc().settleProtectTime)
    return "本周演武结算中，请稍后再来";
  if (!isUnlocked(player, "YW") || !isOffered || isFighting(player)) return "现在无法挑战这位主公";
  // The ticket is taken last, so a refusal for another reason costs nothing. An empty text means
  // that the fight may start and has been paid for.
  return take(player, { [misc().itemId]: 1 }) ? "" : "战书不足";
}

function pay(player: Player, template: number, bands: "info_maneuver_daily_reward" | "info_maneuver_weekly_reward"): void {
  if (stateOf(player).score) payPlace(player, template, rankBoardOf(player, Rank_Type.MANEUVER).mine.rankOrder, serverTable(bands));
}

/** The weekly drill across hosts. What an account wins or loses leaves the cast's scores as they are. */
const drill = feature({
  name: "drill",
  calls: maneuverCalls,
  state: ({ isVeteran, server }): State => ({
    score: isVeteran ? risen(server, 680) : 0,
    round: 0,
    forged: 0,
    invited: isVeteran,
    reports: [],
    lastId: 0,
  }),
  newPlayer(player): void {
    stateOf(player);
    // The reports are 7, 4 and 1 hours old, filed from the oldest on. They run through `note`, so
    // win, loss and win also add 18 to the starting score.
    if (player.isVeteran)
      for (const [i, won] of [true, false, true].entries()) note(player, theCast()[20 + 9 * i]!, won, (7 - 3 * i) * HOUR);
  },
  handlers: {
    rpc_server_maneuver_fight_list: ({ player }): void => sendOpponents(player),
    rpc_server_maneuver_refresh_fight_list({ player, state, send }): void {
      const paid = take(player, misc().refreshCost);
      // The list is sent whether or not the cost was paid; without payment the round stays, and
      // with it the choice.
      if (paid) state.round++;
      sendOpponents(player);
      send.rpc_client_maneuver_refresh_fight_list(Number(paid));
    },
    rpc_server_maneuver_report_info: ({ state, send }): void => send.rpc_client_maneuver_report_info(state.reports),
    rpc_server_maneuver_start_fight({ player, state, server, send }, uid, kind, repId): void {
      const rival = uid === player.uid ? undefined : rivalOf(server, uid);
      const defeat = state.reports.find((one) => one.repId === repId && one.uid === uid && one.winFlag === WinFlag.LOST && !one.isRevenge);
      // A revenge needs an unanswered defeat by this very uid, even if the rival's score is 0 now.
      // A plain challenge needs a rival with a score. Either way a missing rival is refused, which
      // is why `rival!` holds below.
      const refusal = whyNot(player, !!rival && (kind ? !!defeat : scoreOf(rival, server) > 0));
      send.rpc_client_maneuver_start_fight(Number(!refusal), uid, kind, repId);
      if (refusal) return tell(player, refusal);
      fight(player, rival!, kind ? defeat : undefined);
    },
  },
  onStanding(player): void {
    const state = stateOf(player);
    if (state.invited || !isUnlocked(player, "YW")) return;
    // Set once and not cleared by the new week, so the first tickets come a single time. Veterans
    // start with it set.
    state.invited = true;
    give(player, TICKETS, { [misc().itemId]: misc().itemLimit });
  },
  endDay(_, player, endsWeek): void {
    pay(player, 7, "info_maneuver_daily_reward");
    if (endsWeek) pay(player, 8, "info_maneuver_weekly_reward");
  },
  newWeek(state, player): void {
    if (state.reports.length) setMark(player, CommonTipsConfig.MANEUVER_REPORT, false);
    // This wipes the scores on which `pay` depends, so the week must have been paid by `endDay`
    // first. The round and the forgings carry on.
    Object.assign(state, { score: 0, reports: [] });
  },
  commands: {
    drilled: {
      list: { 演武被人击败: "" },
      run: (player): void => defend(player, opponentsOf(player)[0]!, false),
    },
  },
});
export default drill;

rankBy(Rank_Type.MANEUVER, { value: (player) => stateOf(player).score, cast: castScore });

/**
 * The cards' extras add up: holding two kinds raises the limit by both amounts.
 */
function ticketCap(player: Player): number {
  const { itemLimit, yuekaAddItemLimit, zhongshenAddItemLimit, jrAddItemLimit } = misc();
  const more = (card: CardType, tickets: number): number => (hasCard(player, card) ? tickets : 0);
  return (
    itemLimit +
    more(CardType.MONTH, yuekaAddItemLimit) +
    more(CardType.FOREVER, zhongshenAddItemLimit) +
    more(CardType.FESTIVAL, jrAddItemLimit)
  );
}

onDeed((player, { tracker, amount }) => {
  // At the limit forgings aren't counted at all, so none are saved up for later.
  if (tracker !== "OpenBoxTemplate" || !isUnlocked(player, "YW") || countOf(player, misc().itemId) >= ticketCap(player)) return;
  const state = stateOf(player);
  state.forged += amount;
  if (state.forged < FORGINGS) return;
  // From 7 forged, 5 more make 12: one ticket, with 2 kept. A single deed gives one ticket at
  // most, and a larger remainder waits for the next deed.
  state.forged -= FORGINGS;
  give(player, TICKETS, { [misc().itemId]: 1 });
});
