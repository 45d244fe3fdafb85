/*
 * Runs a sign-in calendar for each month, in which cells are filled strictly in order, so `signed`
 * is both a count and the last filled day. The daily signing and the patches both go through
 * signNext, and milestones pay by the count reached. On days with a higher rate the second half of
 * the reward needs the month card; without it the day waits in `halves`. Entry and the change of
 * day run greet, which grants patches, and a new month mails what is due before the state is
 * replaced.
 */
import type { RewardMap } from "#core/data/records";
import { feature, type Player } from "#server/feature";
import { add, give, together } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { LeftBy, mailLeftovers } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { DAY } from "#server/world/time";
import { CardType } from "#shop/cards/schema";
import { monthlySignCalls } from "#shop/sign_in/schema";
import { hasCard } from "./cards";
import { onRecharge } from "./recharges";

const MOST_FREE_PATCHES = 10;
const YUAN_PER_PATCH = 6;

/** The game's date; `month` counts on over the years. */
function dateOf({ server }: Player): { month: number; day: number } {
  // today() counts days, which become milliseconds here. The UTC getters keep the host's time zone
  // from shifting the date.
  const date = new Date(server.today() * DAY * 1000);
  // January 2025 gives 2025 * 12 + 0 = 24300, so December and the next January are neighbours too.
  return { month: date.getUTCFullYear() * 12 + date.getUTCMonth(), day: date.getUTCDate() };
}
/**
 * Day 0 of the following month is the last day of this one: 24301 is February 2025, which gives
 * 28.
 */
const daysIn = (month: number): number => new Date(Date.UTC(Math.floor(month / 12), (month % 12) + 1, 0)).getUTCDate();

const rateOf = (day: number): number => serverTable("info_sign_daily")[day]?.rate ?? 1;
const daysUpTo = (last: number): number[] => Array.from({ length: last }, (_, i) => i + 1);

const newMonth = (player: Player, signed = 0) => ({
  month: dateOf(player).month,
  signed,
  signedToday: false,
  halves: daysUpTo(signed).filter((day) => rateOf(day) > 1),
  patches: 0,
  freePatches: 0,
  /** The day on which the player was last in the game. */
  seenOn: 0,
  yuan: 0,
  claimed: [] as number[],
});

/** The monthly sign-in. A veteran has missed two days of the month. */
const monthlySign = feature({
  name: "monthly_sign",
  calls: monthlySignCalls,
  // On the 10th a veteran starts with 7 cells filled; signing fills the 8th, and patches can fill
  // the 9th and 10th. Up to the 3rd nothing is filled.
  state: (player) => newMonth(player, player.isVeteran ? Math.max(0, dateOf(player).day - 3) : 0),
  handlers: {
    rpc_server_monthly_sign_info: ({ player }) => tell(player),
    rpc_server_monthly_sign_sign({ player, state, send }, ver, day) {
      const rewards: RewardMap = {};
      // `ver` is the month that the client shows; a request for another month gives nothing and is
      // answered with 0.
      if (ver === state.month) {
        // splice empties the list as it is read, so each half is paid once. It stands outside
        // canSign, so a new card holder can collect on a day that is already signed.
        if (hasCard(player, CardType.MONTH)) for (const half of state.halves.splice(0)) add(rewards, rewardOf(player, half));
        if (canSign(player)) {
          state.signedToday = true;
          add(rewards, signNext(player));
          advance(player, "SignTemplate");
        }
      }
      send.rpc_client_monthly_sign_sign(hand(player, rewards), ver, day);
      tell(player);
    },
    rpc_server_monthly_sign_patch({ player, state, send }, ver, day) {
      // Today's own signing comes first, and a patch fills only the next cell, never one beyond
      // today's date.
      const allowed =
        ver === state.month && state.signedToday && state.patches > 0 && day === state.signed + 1 && day <= dateOf(player).day;
      if (allowed) state.patches--;
      send.rpc_client_monthly_sign_patch(hand(player, allowed ? signNext(player) : {}), ver, day);
      tell(player);
    },
    rpc_server_monthly_sign_accumulate({ player, state, send }, ver) {
      send.rpc_client_monthly_sign_accumulate(hand(player, ver === state.month ? takeMilestones(player) : {}), ver);
      tell(player);
    },
  },
  onEnter: ({ player }) => greet(player),
  newDay(state, player) {
    if (state.month !== dateOf(player).month) {
      // The leftovers must be worked out before the state is replaced, as they depend on its
      // month, count and claims. Without the card the halves lapse.
      const halves = hasCard(player, CardType.MONTH) ? state.halves.map((day) => rewardOf(player, day)) : [];
      mailLeftovers(player, [LeftBy.ROUTINE, "每月签到"], [...halves, takeMilestones(player)]);
      return void Object.assign(state, newMonth(player));
    }
    state.signedToday = false;
  },
  onDay: ({ player }) => greet(player),
});
export default monthlySign;

/**
 * Alternates between reward sets 1 and 2 by the month's parity: 24300 gives 1 and 24301 gives 2.
 */
const turnOf = (player: Player): number => 1 + (player.of(monthlySign).month % 2);
const rewardOf = (player: Player, day: number): RewardMap => serverTable("info_sign_daily")[day]!.reward[turnOf(player)]!;

/** Marks the milestones that are reached as claimed, and answers with what they bring. */
function takeMilestones(player: Player): RewardMap {
  const { month, signed, claimed } = player.of(monthlySign);
  // A condition of 0 or less stands for the whole month, whatever its length.
  const due = Object.entries(serverTable("info_sign_daily_all")).filter(
    ([id, { condition }]) => !claimed.includes(Number(id)) && signed >= (condition > 0 ? condition : daysIn(month)),
  );
  claimed.push(...due.map(([id]) => Number(id)));
  return together(due.map(([, { reward }]) => reward[turnOf(player)]!));
}

function canSign(player: Player): boolean {
  const { signedToday, signed } = player.of(monthlySign);
  return !signedToday && signed < dateOf(player).day;
}

/** Fills the next cell and gives what it brings. */
function signNext(player: Player): RewardMap {
  const state = player.of(monthlySign);
  const day = ++state.signed;
  // A copy, because add changes its target and would otherwise write into the shared table.
  const rewards = { ...rewardOf(player, day) };
  if (rateOf(day) === 1) return rewards;
  if (hasCard(player, CardType.MONTH)) add(rewards, rewardOf(player, day));
  else state.halves.push(day);
  return rewards;
}

/** The request's result: 1 when there was something to give. */
function hand(player: Player, rewards: RewardMap): number {
  if (!Object.keys(rewards).length) return 0;
  give(player, "monthlySign.sign", rewards);
  return 1;
}

/** Each day in the game brings a patch, up to so many a month. */
function greet(player: Player): void {
  const state = player.of(monthlySign);
  const today = player.server.today();
  // Entry and the change of day may both come on one date; `seenOn` lets only the first grant a
  // patch.
  if (state.seenOn !== today && state.freePatches < MOST_FREE_PATCHES) {
    state.freePatches++;
    state.patches++;
  }
  state.seenOn = today;
  tell(player);
}

function tell(player: Player): void {
  // The client is shown no more patches than there are cells left: 5 patches with 29 of 30 cells
  // filled are sent as 1, while the state keeps 5.
  const { month, signed, halves, patches, claimed } = player.of(monthlySign);
  player.push(monthlySignCalls, "rpc_client_monthly_sign_info", {
    ver: month,
    turn: turnOf(player),
    signNum: signed,
    signedDays: daysUpTo(signed),
    canSignDays: canSign(player) ? [signed + 1] : [],
    unYueKaDays: halves,
    patchNum: Math.min(patches, daysIn(month) - signed),
    accumulateSigns: claimed,
  });
}

onRecharge((player, yuan) => {
  const state = player.of(monthlySign);
  // The remainder carries over within the month: 4 left from before and a recharge of 10 make 14,
  // which is 2 patches with 2 kept. These patches don't count against the free ones.
  state.yuan += yuan;
  state.patches += Math.floor(state.yuan / YUAN_PER_PATCH);
  state.yuan %= YUAN_PER_PATCH;
  tell(player);
});
