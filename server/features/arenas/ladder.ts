/*
 * Runs a ladder on which a won fight can take the rival's place. `ladder_places` holds the places;
 * the state here keeps what surrounds them: best place, last change, daily purchases, reports and
 * what the client was last shown. A challenge is checked against that view, then `fight` marks
 * both sides as busy until `settle` frees them, swaps places if needed and sends everyone
 * concerned the new standing. The order in `settle` matters: places are read before the swap,
 * `arrive` compares them after it, and reports copy the change that `arrive` has stored.
 */
import { matchCalls, type MatchFighter, type MatchReport, type MatchSeasonInfo } from "#arenas/ladder/schema";
import { Rank_Type } from "#arenas/rank/rank_type";
import { BattleType } from "#battle/battle_const";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { getFloorValue } from "#core/data/map_tools";
import { int64ToNumArr } from "#core/text/number_text";
import { ItemId } from "#items/item_const";
import { armyOf, isFighting, startFight } from "#server/battle/start_fight";
import { feature, type Player, wholeNumber } from "#server/feature";
import { countOf, give, take } from "#server/features/items/items";
import { setMark } from "#server/features/login/login";
import { followStanding } from "#server/features/missions/missions";
import { tell } from "#server/features/social/channels";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { dice } from "#server/world/dice";
import { type Person, personOf } from "#server/world/people";
import { shared } from "#server/world/shared";
import { DAY, HOUR, MINUTE, startOfDay, weekdayOf } from "#server/world/time";
import { BEYOND, holderOf, isCross, placeOf, PLACES, placesAround, seesAll, swapInto } from "./ladder_places";
import { rankWith } from "./rank_kinds";
import { file, payPlace, portraitOf } from "./reports";

const STAMINA = 5;
const VETERAN_PLACE = 386;
/** The day and the season are settled at 23:00; fights stop five minutes earlier. */
const SETTLED = 23 * HOUR;
/**
 * This is 22:55, counted from the start of the server's day.
 */
const LAST_FIGHT = SETTLED - 5 * MINUTE;
const [ATTACKED, DEFENDED] = [1, 2];
const [WON, LOST] = [1, 2];
/** The client shows nothing for it. */
const QUIETLY = "item.sysOpen";

interface State {
  /**
   * The lowest place number reached so far. It starts at `BEYOND`, so the first real place
   * replaces it.
   */
  best: number;
  /**
   * New place less old place, so a climb is negative: from 120 to 100 gives -20.
   */
  change: number;
  claimed: number[];
  bought: number;
  /** Today's, free and paid. */
  refreshes: number;
  /** The day on which stamina was last filled up. */
  filledOn: number;
  /**
   * 0 when free, 1 while attacking and 2 while being attacked.
   */
  fightStatus: number;
  reports: MatchReport[];
  /** Whom the player sees on which place. */
  seen: Map<number, number>;
  /** Who is shown to the player as being in a fight. */
  busy: number[];
}

const misc = () => serverTable("info_match_misc")[1]!;
const stateOf = (player: Player): State => player.of(ladder);
/** The uids without an account whom somebody challenges now: nobody else may move them meanwhile. */
const challenged = shared(() => new Set<number>());
/**
 * Accounts carry the status in their own state; the cast has none, so its members are looked up in
 * the shared set.
 */
const fightStatusOf = (server: GameServer, { uid, player }: Person): number =>
  player ? stateOf(player).fightStatus : Number(challenged(server).has(uid));
const timeOfDay = ({ server }: Player): number => server.now() - startOfDay(server.today());

function seasonOf(player: Player): MatchSeasonInfo {
  const { server } = player;
  const sunday = startOfDay(server.today() + 7 - weekdayOf(server.today()));
  const isAct = Number(server.now() < sunday + SETTLED);
  // Until Sunday 23:00 the season is active and ends at that hour; afterwards the end shown is the
  // following midnight. The remainder turns `BEYOND`, having no place, into 0.
  return { isAct, endTime: sunday + (isAct ? SETTLED : DAY), crossFlag: Number(isCross(player)), rank: placeOf(player) % BEYOND };
}

function sendUser(player: Player): void {
  const state = stateOf(player);
  // This also fills up stamina, once a day after the unlock. Somebody with 3 gets 2, and somebody
  // with 7 keeps them. The day is noted even when nothing was missing, and `pay` takes it as the
  // sign that the ladder has been opened.
  if (state.filledOn !== player.worldDay && isUnlocked(player, "QXZB")) {
    state.filledOn = player.worldDay;
    const missing = STAMINA - countOf(player, ItemId.PVPZL);
    if (missing > 0) give(player, QUIETLY, { [ItemId.PVPZL]: missing });
  }
  // One counter covers both kinds. With 3 free refreshes and 5 made this is -2, shown as 0 free
  // ones left and 2 bought.
  const free = misc().freeRefreshCnt - state.refreshes;
  player.push(matchCalls, "rpc_client_match_user_info", {
    tili: countOf(player, ItemId.PVPZL),
    buyTili: state.bought,
    refrechCnt: Math.max(0, free),
    buyRefreshCnt: Math.max(0, -free),
    historyRankNo: state.best,
    achGetRecord: state.claimed,
    fightStatus: state.fightStatus,
  });
}

const entryOf = (person: Person) => ({
  ...portraitOf(person),
  force: int64ToNumArr(person.force),
  grade: person.grade,
  lordLv: person.lordLv,
});

/** After every other refresh the fourth of the list is in a fight, unless an account holds that place or no refresh is left to free him. */
function fightersOf(player: Player): MatchFighter[] {
  const { refreshes } = stateOf(player);
  const own = placeOf(player);
  return placesAround(own, refreshes).map((rank, i) => {
    // A place that nobody holds shows the player himself; challenging it is then refused, since
    // the uid is his own.
    const person = holderOf(player, rank) ?? personOf(player);
    const isShown = !person.player && i === 3 && refreshes % 2 === 1 && !seesAll(own);
    const fightStatus = isShown ? 1 : fightStatusOf(player.server, person);
    return { ...entryOf(person), rank, hosts: { name: person.host.name }, fightStatus };
  });
}

function sendFighters(player: Player): void {
  const [state, fighters] = [stateOf(player), fightersOf(player)];
  // The fight handler compares `seen` with the present holders, and `tellWaiting` reads `busy`.
  // Both describe the latest list, so they are replaced whenever one is sent.
  state.seen = new Map(fighters.map(({ rank, uid }) => [rank, uid]));
  state.busy = fighters.flatMap(({ uid, fightStatus }) => (fightStatus ? [uid] : []));
  player.push(matchCalls, "rpc_client_match_fight_list", placeOf(player), state.change, fighters);
}

function sendAll(player: Player): void {
  player.push(matchCalls, "rpc_client_match_season_info", seasonOf(player));
  sendUser(player);
  sendFighters(player);
}

const leaders = (player: Player) =>
  Array.from({ length: 50 }, (_, i) => {
    const person = holderOf(player, i + 1)!;
    // An account shows its real change, a cast member one from the dice. Taking off 6 instead of 3
    // shifts the first three further towards a climb.
    const rankChange = person.player ? stateOf(person.player).change : dice("change", person.uid)(7) - (i < 3 ? 6 : 3);
    return { ...entryOf(person), rankOrder: i + 1, rankChange };
  });

/** Notes that the player has come from one place to the present one. */
function arrive(player: Player, from: number): void {
  const state = stateOf(player);
  const place = placeOf(player);
  state.change = place - from;
  state.best = Math.min(state.best, place);
  followStanding(player);
}

function report(player: Player, other: Person, fight: Pick<MatchReport, "side" | "ret">, age = 0): void {
  const { reports, change } = stateOf(player);
  file(reports, { ...portraitOf(other), ...fight, createTime: player.server.now() - age, rankChange: change });
}

/**
 * `from` is the defender's place before the swap; by now `placeOf` gives the new one.
 */
function defend(player: Player, attacker: Person, from: number, held: boolean): void {
  arrive(player, from);
  report(player, attacker, { side: DEFENDED, ret: held ? WON : LOST });
  setMark(player, CommonTipsConfig.MATCH_DEF_REPORT);
  sendAll(player);
}

function whyNot(player: Player, target?: Pick<MatchFighter, "uid" | "fightStatus">): string {
  if (timeOfDay(player) >= LAST_FIGHT) return "排名结算中，明日0点再战";
  if (!isUnlocked(player, "QXZB") || !target || target.uid === player.uid) return "对手的排名已变化";
  if (target.fightStatus || stateOf(player).fightStatus || isFighting(player)) return "战斗中，无法挑战";
  // Stamina is taken after the other checks, so a refused challenge costs none. An empty text
  // means accepted and paid.
  return take(player, { [ItemId.PVPZL]: 1 }) ? "" : "出征令不足";
}

/** A fight is over: whoever waits for one of the two sees how they stand now. */
function tellWaiting({ server }: Player, fighters: number[]): void {
  for (const other of server.players)
    if (!fighters.includes(other.uid) && stateOf(other).busy.some((uid) => fighters.includes(uid))) sendFighters(other);
}

function fight(player: Player, rival: Person, skip: boolean): void {
  // Holds the player and, if the rival has an account, the rival, in that order. The index plus
  // one therefore gives 1 to the attacker and 2 to the defender.
  const sides = [player, rival.player].flatMap((one) => one ?? []);
  for (const [i, side] of sides.entries()) stateOf(side).fightStatus = i + 1;
  challenged(player.server).add(rival.uid);
  startFight(player, {
    type: BattleType.PvPMatch,
    attack: { ...armyOf(player), soldiers: [] },
    defence: { ...armyOf(rival), soldiers: [] },
    skip,
    settle({ stars, seconds }) {
      for (const side of sides) stateOf(side).fightStatus = 0;
      challenged(player.server).delete(rival.uid);
      // Without a blow nothing has happened but the march.
      if (!seconds) {
        give(player, QUIETLY, { [ItemId.PVPZL]: 1 });
        sides.forEach(sendAll);
        return tellWaiting(player, [player.uid, rival.uid]);
      }
      // Places are read when the fight ends, as other fights may have moved either side since it
      // began.
      const [own, theirs] = [placeOf(player), placeOf(player, rival.uid)];
      // Any star wins here. Beating somebody who now stands lower changes no place, and `arrive`
      // then notes a change of 0.
      if (stars && theirs < own) swapInto(player, theirs);
      arrive(player, own);
      report(player, rival, { side: ATTACKED, ret: stars ? WON : LOST });
      if (rival.player) defend(rival.player, personOf(player), theirs, !stars);
      sendAll(player);
      tellWaiting(player, [player.uid, rival.uid]);
      return { rewards: { [ItemId.jinBi]: stars ? 5000 : 1000 } };
    },
  });
  // If `settle` has already run inside `startFight`, the status is 0 again and the rival has been
  // sent the result. Otherwise he learns here that he is under attack.
  if (rival.player && stateOf(player).fightStatus) sendAll(rival.player);
}

/** Whoever has no place yet is paid like the last, once the ladder has been open for a day. */
function pay(player: Player, template: number, bands: Parameters<typeof payPlace>[3]): void {
  const place = placeOf(player);
  // Without a place, a day noted in `filledOn` is needed; a player who hasn't opened the ladder
  // gets nothing.
  if (place < BEYOND) payPlace(player, template, place, bands);
  else if (stateOf(player).filledOn) payPlace(player, template, place, bands, `${PLACES}+`);
}

/** A ladder of a thousand places for each host. What is settled at 23:00 is mailed at midnight. */
const ladder = feature({
  name: "ladder",
  calls: matchCalls,
  state: (): State => ({
    best: BEYOND,
    change: 0,
    claimed: [],
    bought: 0,
    refreshes: 0,
    filledOn: 0,
    fightStatus: 0,
    reports: [],
    seen: new Map(),
    busy: [],
  }),
  newPlayer(player): void {
    const state = stateOf(player);
    if (!player.isVeteran) return;
    // Veterans line up behind one another: with two others already there, this one starts at 388.
    const place = VETERAN_PLACE + player.server.players.filter((other) => other !== player && other.isVeteran).length;
    swapInto(player, place);
    // These values belong together: -42 matches the first report, a win over whoever now stands 42
    // places lower. The change is then set to 0 because the two later reports moved nobody.
    Object.assign(state, { best: place, change: -42, claimed: [10] });
    report(player, holderOf(player, place + 42)!, { side: ATTACKED, ret: WON }, 15 * HOUR);
    state.change = 0;
    report(player, holderOf(player, 3)!, { side: ATTACKED, ret: LOST }, 14 * HOUR);
    report(player, holderOf(player, place + 7)!, { side: DEFENDED, ret: WON }, 2 * HOUR);
  },
  handlers: {
    rpc_server_match_info({ player, send }): void {
      send.rpc_client_match_season_info(seasonOf(player));
      sendUser(player);
    },
    rpc_server_match_fight_list: ({ player }): void => sendFighters(player),
    rpc_server_match_rank: ({ player, send }): void => send.rpc_client_match_rank(leaders(player)),
    rpc_server_match_reprot: ({ state, send }): void => send.rpc_client_match_report(state.reports),
    rpc_server_match_buy_tili({ player, state, send }): void {
      const price = getFloorValue(state.bought + 1, misc().tiliBuyCostYuanbao)!;
      // The price is that of the next purchase, so with 2 bought it is the third's. The limit is
      // tested first, so nothing is taken once it is reached.
      const sold = state.bought < misc().buyTiliCnt && take(player, { [ItemId.yuanbao]: price });
      if (sold) {
        state.bought++;
        give(player, QUIETLY, { [ItemId.PVPZL]: 1 });
      }
      sendUser(player);
      send.rpc_client_match_buy_tili(Number(sold));
    },
    rpc_server_match_refresh({ player, state, send }): void {
      // A player who already sees the whole top is turned away before any price is taken.
      if (seesAll(placeOf(player))) {
        tell(player, "前九名已全部列出，无需刷新");
        return send.rpc_client_match_refresh(0);
      }
      // With 3 free refreshes the fourth looks up step 1 of the prices, while the first three look
      // up -2 to 0. Where no price is found, the refresh is free.
      const price = getFloorValue(state.refreshes + 1 - misc().freeRefreshCnt, misc().refreshCntBuyCostYuanbao);
      const paid = !price || take(player, { [ItemId.yuanbao]: price });
      if (paid) state.refreshes++;
      sendAll(player);
      send.rpc_client_match_refresh(Number(paid));
    },
    rpc_server_match_get_achievement({ player, state, send }, id): void {
      const row = serverTable("info_match_achievement")[id];
      // The second number of the condition is the worst place that still counts. The best place
      // ever reached is compared, so falling back doesn't lose the reward.
      const due = !!row && state.best <= row.condition[1] && !state.claimed.includes(id);
      if (due) {
        state.claimed.push(id);
        give(player, "match.achievement", row.reward);
      }
      sendUser(player);
      send.rpc_client_match_get_achievement(Number(due), id);
    },
    rpc_server_match_fight({ player, state, server, send }, rank, skipFlag): void {
      const holder = holderOf(player, rank);
      const listed = fightersOf(player).find((fighter) => fighter.rank === rank);
      // Another player may have taken the place since.
      const isMeant = !state.seen.has(rank) || state.seen.get(rank) === holder?.uid;
      // The listed entry comes first because it carries the status as shown, including a cast
      // member who merely appears to be fighting. The fallback uses the real status.
      const target = listed ?? (holder && { uid: holder.uid, fightStatus: fightStatusOf(server, holder) });
      const refusal = whyNot(player, isMeant ? target : undefined);
      send.rpc_client_match_fight(Number(!refusal));
      if (refusal) {
        // The new list also refreshes `seen`, so the next attempt is checked against the present
        // holders.
        sendFighters(player);
        return tell(player, refusal);
      }
      // A holder is certain here: an empty place is either not found or lists the player himself,
      // and `whyNot` refuses both.
      fight(player, holder!, !!skipFlag);
      if (state.fightStatus) sendUser(player);
    },
  },
  newDay(state, player): void {
    // Stamina isn't filled here; `onDay` leads to `sendUser`, which does it by comparing days.
    Object.assign(state, { bought: 0, refreshes: 0 });
    pay(player, 4, serverTable(isCross(player) ? "info_match_cross_turn_reward" : "info_match_turn_reward"));
  },
  newWeek(_state, player): void {
    pay(player, 5, serverTable(isCross(player) ? "info_match_cross_season_reward" : "info_match_season_reward"));
  },
  onDay: ({ player }): void => sendAll(player),
  standings: { PvpMatchTotalRankTemplate: (player: Player): number => stateOf(player).best },
  commands: {
    ladder: {
      list: { 争霸第4名: "4", 争霸第150名: "150", 争霸被人击败: "beaten" },
      run(player, word): string | void {
        const own = placeOf(player);
        const place = word === "beaten" ? Math.min(PLACES, own + 5) : wholeNumber(word, 1, PLACES);
        if (!place) return `say "beaten", or a place from 1 to ${PLACES}`;
        // Looked up before the swap, after which the player himself holds this place. For "beaten"
        // the place lies 5 lower, but not past the last one.
        const rival = holderOf(player, place)!;
        swapInto(player, place);
        if (word === "beaten") return defend(player, rival, own, false);
        arrive(player, own);
        sendAll(player);
      },
    },
  },
});
export default ladder;

rankWith(Rank_Type.MATCH, (player) => ({
  board: leaders(player),
  mine: { ...entryOf(personOf(player)), rankOrder: placeOf(player) % BEYOND || -1 },
}));
