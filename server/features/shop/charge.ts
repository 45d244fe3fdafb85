import { feature, type Player, wholeNumber } from "#server/feature";
import { give } from "#server/features/items/items";
import { LeftBy, mailLeftovers } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { milestonesOf, NEWCOMERS } from "#shop/charge/milestones";
import { chargeCalls } from "#shop/charge/schema";
import { onRecharge, roundOf } from "./recharges";

type Ladder = "amount" | "days";

const TABLES = { amount: ["info_charge_new", "info_charge_all"], days: ["info_charge_days_new", "info_charge_days_all"] } as const;
const FOR_ALL = 2;

const runOf = (player: Player) => roundOf(player, serverTable("info_charge_misc")[1]!.newbie_open_days);
const fresh = (round: number, yuan = 0, days = 0) => ({
  round,
  amount: { cnt: yuan, ids: [] as number[] },
  days: { cnt: days, ids: [] as number[] },
  countedDay: 0,
});

/** Both ladders of the accumulated recharge. They begin anew each week; a host's first week has the newcomers' tables. */
const charge = feature({
  name: "accumulated_charge",
  calls: chargeCalls,
  state: (player) => (player.isVeteran ? fresh(runOf(player).round, 68, 1) : fresh(runOf(player).round)),
  handlers: {
    rpc_server_accumulated_charge_amount_pick_reward: ({ player }, id) => pick(player, "amount", id),
    rpc_server_accumulated_charge_days_pick_reward: ({ player }, id) => pick(player, "days", id),
  },
  commands: {
    charge: {
      list: { "累充 2000元": "2000" },
      run(player, word): string | void {
        const yuan = wholeNumber(word, 1, 100000);
        return yuan ? count(player, yuan) : "the amount must be from 1 to 100000";
      },
    },
  },
  onEnter: ({ player }) => tell(player),
  newDay(state, player) {
    const { round } = runOf(player);
    if (round === state.round) return;
    // The top rewards ask for nothing: they are for who comes.
    const left = (["amount", "days"] as const).flatMap((ladder) => dueOf(state, ladder).filter(({ demand }) => demand));
    mailLeftovers(
      player,
      [LeftBy.RECHARGE],
      left.map(({ reward }) => reward),
    );
    Object.assign(state, fresh(round));
  },
  onDay: ({ player }) => tell(player),
});
export default charge;

/** What is reached and unclaimed. */
function dueOf(state: ReturnType<typeof fresh>, ladder: Ladder) {
  const { cnt, ids } = state[ladder];
  return milestonesOf(serverTable(TABLES[ladder][state.round ? 1 : 0])).filter(({ id, demand }) => demand <= cnt && !ids.includes(id));
}

function pick(player: Player, ladder: Ladder, id: number): void {
  const state = player.of(charge);
  const row = dueOf(state, ladder).find((milestone) => milestone.id === id);
  if (row) {
    state[ladder].ids.push(id);
    give(player, "accumulatedCharge.reward", row.reward);
  }
  tell(player);
}

function count(player: Player, yuan: number): void {
  const state = player.of(charge);
  state.amount.cnt += yuan;
  if (state.countedDay !== player.worldDay) state.days.cnt++;
  state.countedDay = player.worldDay;
  tell(player);
}

function tell(player: Player): void {
  const state = player.of(charge);
  for (const ladder of ["amount", "days"] as const) {
    const { cnt, ids } = state[ladder];
    player.push(
      chargeCalls,
      `rpc_client_accumulated_charge_${ladder}_act_info`,
      state.round ? FOR_ALL : NEWCOMERS,
      runOf(player).endTime,
      cnt,
      ids,
    );
  }
}

onRecharge(count);
