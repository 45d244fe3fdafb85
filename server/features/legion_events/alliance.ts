/*
 * Runs the alliance event, in which members of any legion spend items on builds that raise one
 * tent shared by the whole server. Builds count towards a player's own achievements and rank, the
 * tent's level towards the allied achievements, and the vault opens level by level as exchanges
 * are made. Handlers change the player's state first, then push the affected parts and answer with
 * 1 or 0. The calendar's run decides when taking part is possible. When it is over, rank rewards
 * and unclaimed achievements go out by mail, and the next opening starts the state afresh.
 */
import { Rank_Type } from "#arenas/rank/rank_type";
import { getFloorValue } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { archRows, ArchStatus } from "#legion_events/alliance/achievements";
import { legionAllyCalls } from "#legion_events/alliance/schema";
import type { AllyAchievementRow } from "#legion_events/alliance/tables/bhhm";
import { Mission_Type } from "#missions/mission_const";
import { feature, type Player, wholeNumber } from "#server/feature";
import { rankBoardOf, rankBy } from "#server/features/arenas/rank_kinds";
import { typedGifts } from "#server/features/draws/typed_gifts";
import { give, take, together } from "#server/features/items/items";
import { addMissions, renewMissions, sendMissions } from "#server/features/missions/missions";
import { idsOfType } from "#server/features/missions/rules";
import { LeftBy, mailLeftovers } from "#server/features/social/leftovers";
import { sendMail } from "#server/features/social/mail";
import { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { giftSeller } from "#server/world/gifts";
import { FAR_HOSTS, HOSTS } from "#server/world/hosts";
import { legionOf } from "#server/world/legions";
import { auraGainsOf, raiseTent, tentOf } from "./tent";

const { BHHM_MISSIPN } = Mission_Type;
const EXP_OF_A_BUILD = 50;
/** By then the client's clock has surely passed the window's start. */
const CLOCK_LAG = 2;

const misc = () => serverTable("info_bhhm_misc")[1]!;
const isMember = ({ server, uid }: Player): boolean => !!legionOf(server, uid);
/**
 * Asked anew at each request, so leaving the legion or the end of the run shuts a player out at
 * once, whatever his client still shows.
 */
const takesPart = (player: Player): boolean => isMember(player) && player.server.calendar.run("alliance").isOpen;
const tasksOf = (player: Player): string[] => (takesPart(player) ? idsOfType(BHHM_MISSIPN) : []);
/**
 * A function rather than a constant, so that each player and each run gets a map and arrays of its
 * own; these are changed in place and would otherwise be shared.
 */
const untouched = () => ({
  buildCnt: 0,
  unlockLv: 1,
  made: new Map<number, number>(),
  personClaims: [] as number[],
  allyClaims: [] as number[],
});
type State = ReturnType<typeof untouched>;

const packs = () => typedGifts(serverTable("info_bhhm_gift"));
const gifts = giftSeller({ source: "legionAlly.gift", gifts: packs, isOffered: takesPart, onSold: (player): void => sendGifts(player) });

function sendGifts(player: Player): void {
  player.push(
    legionAllyCalls,
    "rpc_client_legion_ally_gift_info",
    packs().map(({ id }) => ({ giftId: id, cnt: gifts.bought(player, id) })),
  );
}

/**
 * What goes out as leftCnt is the number of exchanges already made, counted up from 0. An exchange
 * not yet made has no entry in the list.
 */
function sendVault(player: Player): void {
  const { unlockLv, made } = player.of(alliance);
  player.push(
    legionAllyCalls,
    "rpc_client_legion_ally_exchange_info",
    unlockLv,
    [...made].map(([exchangeId, leftCnt]) => ({ exchangeId, leftCnt })),
  );
}

function sendAchievements(player: Player): void {
  const { buildCnt, personClaims, allyClaims } = player.of(alliance);
  player.push(legionAllyCalls, "rpc_client_legion_ally_person_arch_info", { ids: personClaims, buildCnt });
  player.push(legionAllyCalls, "rpc_client_legion_ally_ally_arch_info", { ids: allyClaims });
}

function sendTent(player: Player): void {
  if (!isMember(player)) return;
  const { lv, exp } = tentOf(player.server);
  player.push(legionAllyCalls, "rpc_client_legion_ally_ally_info", { lv, exp, usedCnt: auraGainsOf(player) });
}

/** The flag comes before the window, and the tent, on which the screen is drawn, last. */
function sendAll(player: Player): void {
  // Its button leads those without a legion to one, so it has to wait for the legions.
  player.push(legionAllyCalls, "rpc_client_legion_ally_area_combine", Number(isUnlocked(player, "LEGION")));
  // Sent before the check for a legion, so that those without one learn of the window too.
  player.push(legionAllyCalls, "rpc_client_legion_ally_time_info", player.server.calendar.run("alliance"));
  if (!isMember(player)) return;
  player.push(
    legionAllyCalls,
    "rpc_client_legion_ally_host_info",
    [...FAR_HOSTS, ...HOSTS].map(({ name }) => ({ hostName: name })),
  );
  for (const send of [sendVault, sendAchievements, sendGifts, sendTent]) send(player);
}

/**
 * The tent belongs to the server and not to a legion, so a build by one player has to be shown to
 * all; sendTent itself skips those without a legion.
 */
function raise(server: GameServer, exp: number): void {
  raiseTent(server, exp);
  for (const player of server.players) sendTent(player);
}

/** Marks every row that is reached as claimed, and answers with the rewards. */
function takeRows(table: Readonly<Record<string, AllyAchievementRow>>, progress: number, claimed: number[]): RewardMap[] {
  const due = archRows(table, progress, claimed).filter(({ status }) => status === ArchStatus.CLAIMABLE);
  // The array is the one in the player's state and has to be extended in place, since that is what
  // records the claim. The rows count as claimed from here on, so the caller must hand out
  // everything that is returned.
  claimed.push(...due.map(({ id }) => id));
  return due.map(({ id }) => table[id]!.reward);
}
const takeOwn = ({ buildCnt, personClaims }: State): RewardMap[] => takeRows(serverTable("info_bhhm_player_cj"), buildCnt, personClaims);
const takeAllys = ({ allyClaims }: State, { lv }: { lv: number }): RewardMap[] =>
  takeRows(serverTable("info_bhhm_legion_cj"), lv, allyClaims);

/** Answers 1 if there was something. */
function pay(player: Player, rewards: RewardMap[]): number {
  if (!rewards.length) return 0;
  give(player, "legionAlly.achievement", together(rewards));
  sendAchievements(player);
  return 1;
}

function mailPlaces(player: Player): void {
  for (const [kind, table, whose] of [
    [Rank_Type.BHHM_PLAYER, "info_bhhm_player_rank", "个人"],
    [Rank_Type.BHHM_LEGION, "info_bhhm_legion_rank", "军团"],
  ] as const) {
    const { rankOrder } = rankBoardOf(player, kind).mine;
    const reward = getFloorValue(rankOrder, serverTable(table))?.reward;
    // A place for which the table yields no reward gets no mail.
    if (reward)
      sendMail(player, {
        title: `八荒会盟${whose}排行奖励`,
        text: `本期八荒会盟，主公的${whose}功绩名列第${rankOrder}名，特此奉上奖励。`,
        reward,
      });
  }
}

/** The alliance: builds, the vault, achievements, daily missions and gifts while it runs, and rank rewards at its end. */
const alliance = feature({
  name: "legion_alliance",
  calls: legionAllyCalls,
  state: ({ isVeteran }) => ({ ...untouched(), hasLegions: isVeteran }),
  handlers: {
    rpc_server_legion_ally_info: ({ player }): void => sendAll(player),
    rpc_server_legion_ally_build({ player, state, server, send }, count): void {
      const { drawMax, buildCostItemId, buildReward } = misc();
      // The cost is taken last, so a player who may not build, or a count outside 1 to drawMax,
      // costs nothing.
      const built = takesPart(player) && count >= 1 && count <= drawMax && take(player, { [buildCostItemId]: count });
      if (built) {
        state.buildCnt += count;
        // The table holds the reward of a single build: with 20 of an item in it, 3 builds give
        // 60.
        give(player, "legionAlly.build", Object.fromEntries(Object.entries(buildReward).map(([id, amount]) => [id, amount * count])));
        sendAchievements(player);
        raise(server, count * EXP_OF_A_BUILD);
      }
      send.rpc_client_legion_ally_build(Number(built), count);
    },
    rpc_server_legion_ally_exchange({ player, state, send }, id): void {
      const row = serverTable("info_bhhm_exchange")[id];
      const made = state.made.get(id) ?? 0;
      // Paying is again the last condition, so a locked or exhausted row is refused before
      // anything is spent.
      if (!row || !takesPart(player) || row.productLv > state.unlockLv || made >= row.limit || !take(player, row.cost))
        return send.rpc_client_legion_ally_exchange(0, id);
      state.made.set(id, made + 1);
      // One exchange at the highest open level opens the next: from unlockLv 1, a row of productLv
      // 1 leads to 2. Going back to a lower row changes nothing, as with unlockLv 3 the same row
      // gives max(3, 2) = 3.
      state.unlockLv = Math.max(state.unlockLv, row.productLv + 1);
      give(player, "legionAlly.exchange", row.good);
      sendVault(player);
      send.rpc_client_legion_ally_exchange(1, id);
    },
    // The id is merely echoed to the client. A claim pays all rows that are due at once, so a
    // second request right after it is answered with 0.
    rpc_server_legion_ally_person_arch: ({ player, state, send }, id): void =>
      send.rpc_client_legion_ally_person_arch(pay(player, takesPart(player) ? takeOwn(state) : []), id),
    rpc_server_legion_ally_ally_arch: ({ player, state, server, send }, id): void =>
      send.rpc_client_legion_ally_ally_arch(pay(player, takesPart(player) ? takeAllys(state, tentOf(server)) : []), id),
    rpc_server_legion_ally_buy_gift: ({ player, send }, id): void =>
      send.rpc_client_legion_ally_buy_gift(Number(gifts.buy(player, id)), id),
  },
  commands: {
    tent: {
      list: { "联盟大帐增加 3 万经验": "30000" },
      run({ server }, word): string | void {
        const exp = wholeNumber(word, 1, 1_000_000);
        return exp ? raise(server, exp) : "经验是 1 到 100 万";
      },
    },
  },
  onEnter({ player }): void {
    addMissions(player, tasksOf(player));
    sendAll(player);
  },
  onStanding(player): void {
    const state = player.of(alliance);
    // hasLegions lets this pass once for a player, at the moment when legions unlock for him;
    // without it everything would be sent again at each later call.
    if (state.hasLegions || !isUnlocked(player, "LEGION")) return;
    state.hasLegions = true;
    sendAll(player);
  },
  // What was done and taken today stays so in another legion.
  onLegion(player): void {
    sendMissions(player, addMissions(player, tasksOf(player)));
    sendAll(player);
  },
  newDay: (_, player): void => renewMissions(player, BHHM_MISSIPN, tasksOf(player)),
  onDay: ({ player }): void => sendAll(player),
  events: ["alliance"],
  newPhase(state, player, run): void {
    const { phase, isOpen } = run;
    // Whoever hasn't built gets neither rank mail nor leftovers, even if the tent has reached
    // levels that carry rewards.
    if (phase === "over" && state.buildCnt) {
      mailPlaces(player);
      // The rows are taken without asking takesPart, which the handlers do and which needs an open
      // run and a legion. The tent is looked up for the run that was passed in.
      mailLeftovers(player, [LeftBy.ALLIANCE], [...takeOwn(state), ...takeAllys(state, tentOf(player.server, run))]);
    }
    // Cleared at the opening and not at the end, so that the final build count is still there for
    // the mails and the ranking. hasLegions is no part of untouched and survives.
    if (isOpen) Object.assign(state, untouched());
    renewMissions(player, BHHM_MISSIPN, isOpen ? tasksOf(player) : []);
  },
  onPhase({ player, server }, { isOpen }): void {
    sendAll(player);
    // Sent a second time after the lag, because a client whose clock is slightly behind may have
    // judged the window still closed at the first.
    if (isOpen) server.after(CLOCK_LAG, () => sendAll(player));
  },
});
export default alliance;

// Both boards read the player's own build count, the same number that decides whether he gets mail
// at the end.
for (const kind of [Rank_Type.BHHM_PLAYER, Rank_Type.BHHM_LEGION])
  rankBy(kind, { value: (player) => player.of(alliance).buildCnt, cast: [2, 60], during: ({ calendar }) => calendar.run("alliance") });
