/*
 * Turns forgings into score while the weekly event counts, and lets players trade items for goods
 * in levels that open one after another. Box openings arrive through onDeed, which pays for
 * doubling, raises the score and advances missions; the exchange handler works on the same
 * per-player state. Both end in tellInfo once something has changed. When the run is over,
 * unclaimed rewards are mailed; an opening run starts the state afresh and moves the old score to
 * lastScore, which has a ranking of its own.
 */
import { ACT_Id } from "#activities/act_id";
import { forgeEventCalls } from "#activities/forge/schema";
import { Rank_Type } from "#arenas/rank/rank_type";
import { rewardsToArray } from "#core/data/map_tools";
import { Mission_Type } from "#missions/mission_const";
import { onDeed } from "#server/deliveries";
import { feature, type Player } from "#server/feature";
import { rankBy } from "#server/features/arenas/rank_kinds";
import { countOf, give, take } from "#server/features/items/items";
import { takeDone } from "#server/features/missions/claims";
import { addMissions, advance, renewMissions } from "#server/features/missions/missions";
import { idsOfType } from "#server/features/missions/rules";
import { mailLeftovers, ofEvent } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { HOUR } from "#server/world/time";
import { isRunning } from "./running";
import { mailRankReward } from "./weekly_game";
import { sendGiftsWith } from "./weekly_gifts";

const { MILLION_FORGE } = ACT_Id;
const { MILLION_FORGE_TASK } = Mission_Type;
const SCORE_A_FORGING = 10;

const misc = () => serverTable("info_million_forge_misc")[1]!;
const offers = () => Object.entries(serverTable("info_weekly_act_exchange")).filter(([, { actId }]) => actId === MILLION_FORGE);
/**
 * Builds a new Map on every call; a shared constant would mix the exchanges of different players.
 */
const period = (score = 0) => ({ score, round: 1, doubles: false, exchanged: new Map<number, number>() });

function isCounting(player: Player): boolean {
  // Scoring stops exStopHour hours before the run ends, while the exchange, which asks isRunning,
  // goes on until the close. With a value of 2, forgings in the last two hours give no score.
  const { isOpen, endTs } = player.server.calendar.run("millionForge");
  return isOpen && player.server.now() < endTs - misc().exStopHour * HOUR && isUnlocked(player, "BLCB");
}

const doubleCost = () => rewardsToArray(misc().doubleCost)[0]!;
/** How many forgings the player can pay to double. */
const doublesOf = (player: Player): number => Math.floor(countOf(player, doubleCost().id) / doubleCost().amount);

/** The forge event. An exchange at the highest level that is open opens the next one. */
const forgeEvent = feature({
  name: "million_forge",
  calls: forgeEventCalls,
  state: ({ isVeteran }) => ({ ...period(), lastScore: isVeteran ? 96_500 : 0 }),
  handlers: {
    rpc_server_million_forge_set_use_double({ player, state, send }, flag) {
      // Outside the counting time the flag stays as it was, and the answer reports the stored
      // value rather than the requested one.
      if (isCounting(player)) state.doubles = flag > 0 && doublesOf(player) > 0;
      send.rpc_client_million_forge_set_use_double(Number(state.doubles));
    },
    rpc_server_million_forge_exchange({ player, state, send }, exchangeId) {
      const row = offers().find(([id]) => Number(id) === exchangeId)?.[1];
      const had = state.exchanged.get(exchangeId) ?? 0;
      // take comes last, so the cost is paid only once the event, the row, its level and the
      // remaining count have all passed.
      const allowed =
        isRunning(player, MILLION_FORGE) && !!row && row.roundLimit <= state.round && had < row.afford && take(player, row.cost);
      send.rpc_client_million_forge_exchange(Number(allowed), exchangeId);
      if (!allowed) return;
      state.exchanged.set(exchangeId, had + 1);
      // At level 2, a row with roundLimit 2 gives 3, while a row with roundLimit 1 leaves it at 2.
      // The level never falls, and it stops at totalRound.
      state.round = Math.min(misc().totalRound, Math.max(state.round, row.roundLimit + 1));
      give(player, "weekly_act.exchange", row.good);
      tellInfo(player);
    },
    // Doubling is paid forging by forging, and rank rewards come by mail.
    rpc_server_million_forge_add_double: ({ send }) => send.rpc_client_million_forge_add_double(0, 0),
    rpc_server_million_forge_rank_draw: ({ send }) => send.rpc_client_million_forge_rank_draw(0),
  },
  onEnter({ player }) {
    if (isRunning(player, MILLION_FORGE)) addMissions(player, idsOfType(MILLION_FORGE_TASK));
    tell(player);
  },
  events: ["millionForge"],
  newPhase(state, player, run): void {
    const { phase, isOpen } = run;
    if (phase === "over") mailLeftovers(player, ofEvent(run), [takeDone(player, MILLION_FORGE_TASK)]);
    renewMissions(player, MILLION_FORGE_TASK, isOpen ? undefined : []);
    if (phase === "over" && state.score) mailRankReward(player, MILLION_FORGE, Rank_Type.MILLION_FORGE);
    // The last argument is built before anything is written, so lastScore receives the finished
    // run's score and not the zero from period().
    if (isOpen) Object.assign(state, period(), { lastScore: state.score });
  },
  onPhase: ({ player }) => tell(player),
});
export default forgeEvent;

rankBy(Rank_Type.MILLION_FORGE, {
  value: (player) => player.of(forgeEvent).score,
  cast: [200, 60_000],
  during: ({ calendar }) => calendar.run("millionForge"),
});
rankBy(Rank_Type.MILLION_FORGE_LAST, { value: (player) => player.of(forgeEvent).lastScore });
sendGiftsWith(MILLION_FORGE, (player, gifts) => player.push(forgeEventCalls, "rpc_client_million_forge_gift_list", gifts));

onDeed((player, { tracker, amount }) => {
  if (tracker !== "OpenBoxTemplate" || !isCounting(player)) return;
  const state = player.of(forgeEvent);
  // With 10 forgings and the means to double 4, the player pays for 4 and scores (10 + 4) * 10 =
  // 140; the missions still advance by 10.
  const doubled = state.doubles ? Math.min(amount, doublesOf(player)) : 0;
  if (doubled) take(player, { [doubleCost().id]: doubled * doubleCost().amount });
  // Turns doubling off as soon as not even one more can be paid.
  state.doubles &&= doublesOf(player) > 0;
  state.score += (amount + doubled) * SCORE_A_FORGING;
  advance(player, "MillionForgeCntTemplate", amount);
  tellInfo(player);
});

function tellInfo(player: Player): void {
  const { score, round, doubles } = player.of(forgeEvent);
  player.push(forgeEventCalls, "rpc_client_million_forge_info", score, round, 0, Number(doubles));
}

function tell(player: Player): void {
  const { exchanged } = player.of(forgeEvent);
  const list = offers().map(([id, { afford }]) => ({ exchangeId: Number(id), leftCnt: afford - (exchanged.get(Number(id)) ?? 0) }));
  tellInfo(player);
  player.push(forgeEventCalls, "rpc_client_million_forge_exchange_list", list);
}
