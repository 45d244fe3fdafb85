/*
 * Serves two draw games from one table of settings. A request goes to `play`, which takes the cost
 * through the game, draws the rewards, raises the stored number of plays, gives the rewards and
 * pushes the new number to the client. That number is also the player's value on the game's rank
 * board, so it has to last until the rank reward has been mailed at the end of a run.
 */
import { ACT_Id } from "#activities/act_id";
import { weeklyActCalls } from "#activities/weekly/schema";
import { Rank_Type } from "#arenas/rank/rank_type";
import { Mission_Type } from "#missions/mission_const";
import { feature, type Player } from "#server/feature";
import { rankBy } from "#server/features/arenas/rank_kinds";
import { drawByWeight, giveEach } from "#server/features/items/items";
import { mailRankReward, weeklyGame } from "./weekly_game";

/**
 * The keys double as the calendar's event names: they are passed as `events`, `run.event` is cast
 * back to them, and `calendar.run` looks them up. A renamed key must still match its event.
 */
const DRAWS = {
  treaHunt: {
    actId: ACT_Id.TREA_HUNT,
    game: weeklyGame(ACT_Id.TREA_HUNT, Mission_Type.TREA_HUNT_TASK, "TreaHuntCntTemplate"),
    source: "weekly_act.treaHunt_pick",
    board: Rank_Type.TREA_HUNT,
  },
  warSimulate: {
    actId: ACT_Id.WAR_SIMULATE,
    game: weeklyGame(ACT_Id.WAR_SIMULATE, Mission_Type.WAR_SIMULATE_TASK, "WarSimulateCntTemplate"),
    source: "weekly_act.warSimul_simu",
    board: Rank_Type.WAR_SIMULATE,
  },
};
type Draw = keyof typeof DRAWS;
const NAMES = Object.keys(DRAWS) as Draw[];

/** The treasure hunt and the war simulation: plain draws, ranked by their plays. Neither has a second round. */
const draws = feature({
  name: "weekly_draws",
  calls: weeklyActCalls,
  state: (): Record<Draw, number> => ({ treaHunt: 0, warSimulate: 0 }),
  handlers: {
    rpc_server_trea_hunting_hunt: ({ player, send }, type) => send.rpc_client_trea_hunting_hunt(type, play(player, "treaHunt", type)),
    rpc_server_war_simulate_simul: ({ player, send }, type) => send.rpc_client_war_simulate_simul(type, play(player, "warSimulate", type)),
    rpc_server_war_simulate_iterate: ({ send }) => send.rpc_client_war_simulate_iterate(0),
  },
  onEnter({ player }) {
    for (const name of NAMES) {
      DRAWS[name].game.enter(player);
      tell(player, name);
    }
  },
  newDay(_, player) {
    for (const name of NAMES) DRAWS[name].game.newDay(player);
  },
  events: NAMES,
  newPhase(plays, player, run) {
    const name = run.event as Draw;
    const { actId, game, board } = DRAWS[name];
    game.newPhase(player, run);
    // The board ranks by `plays[name]`, so the mail must go out before the next line can set the
    // number to 0. Whoever hasn't played gets no mail.
    if (run.phase === "over" && plays[name]) mailRankReward(player, actId, board);
    if (run.isOpen) plays[name] = 0;
  },
  onPhase: ({ player }, { event }) => tell(player, event as Draw),
});
export default draws;

for (const name of NAMES)
  rankBy(DRAWS[name].board, { value: (player) => player.of(draws)[name], during: ({ calendar }) => calendar.run(name) });

/** Answers with the result: 1 when it has been played. */
function play(player: Player, name: Draw, type: number): number {
  const { game, source } = DRAWS[name];
  // The cost is taken once for the whole request, then the rewards are drawn one play at a time.
  // With `multiTimes` at 10, a multi play makes ten draws and adds 10 to the number.
  const won = Array.from({ length: game.play(player, type) }, () => drawByWeight(game.rules().pickReward!));
  if (!won.length) return 0;
  player.of(draws)[name] += won.length;
  giveEach(player, source, won);
  tell(player, name);
  return 1;
}

function tell(player: Player, name: Draw): void {
  const plays = player.of(draws)[name];
  if (name === "treaHunt") player.push(weeklyActCalls, "rpc_client_trea_hunting_info", plays, 1, 0);
  else player.push(weeklyActCalls, "rpc_client_war_simulate_info", plays, plays, 1, 0);
}
