/*
 * Turns time into feed for the horses that stand in the stables, and keeps the week's total of
 * drawn feed with its milestone rewards. Income is not ticked: settled works out the periods that
 * have passed whenever someone asks, using the slots as they are at that moment. Whatever moves a
 * horse in or out must therefore settle first, then change the slots, then tell the client through
 * sendChange. The horse's own record carries hookTs as the mark that it is out, and must agree
 * with the slots.
 */
import type { RewardMap } from "#core/data/records";
import { LOCKED_STALL } from "#horses/horse_const";
import { patrolCalls } from "#horses/patrol/schema";
import type { HorseStableInfo } from "#horses/schema";
import { feature, type Player, wholeNumber } from "#server/feature";
import { give, take, together } from "#server/features/items/items";
import { followStanding } from "#server/features/missions/missions";
import { LeftBy, mailLeftovers } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { horseOf, onHorsesGone, saveHorse } from "./stable";

interface Patrol {
  /**
   * In a hidList, an empty string is an open slot, LOCKED_STALL one still to be bought, and
   * anything else the hid of a horse.
   */
  stables: HorseStableInfo[];
  waiting: number;
  /** This week. */
  drawn: number;
  /**
   * The thresholds already paid, so that each pays once a week.
   */
  claimed: number[];
  /** When the running period began. */
  since: number;
}

const SOURCE = "horse.getHookReward";
/** The open slots of a veteran's stables, by quality. */
const VETERAN: Record<number, string[]> = { 2: ["", "h8"], 3: ["h7", ""], 4: ["h3", ""], 5: ["h1"], 8: ["h2"] };

const misc = () => serverTable("info_horse_hook_misc")[1]!;
const stableRow = (quality: number) => serverTable("info_horse_hook_pua")[quality]!;
const horsesIn = ({ hidList }: HorseStableInfo): string[] => hidList.filter((hid) => hid && hid !== LOCKED_STALL);

/** Horses in the five stables bring feed. */
const patrol = feature({
  name: "horse_patrol",
  calls: patrolCalls,
  state: ({ isVeteran, server }): Patrol => ({
    stables: Object.keys(serverTable("info_horse_hook_pua")).map((quality) => {
      const open = isVeteran ? VETERAN[Number(quality)]! : [""];
      // An empty string is not nullish, so open slots stay open and only the positions past the
      // end of the list become locked.
      return { slotType: Number(quality), hidList: Array.from({ length: misc().maxSlotPerType }, (_, i) => open[i] ?? LOCKED_STALL) };
    }),
    waiting: isVeteran ? 2400 : 0,
    drawn: isVeteran ? 33000 : 0,
    claimed: isVeteran ? [15000] : [],
    since: server.now(),
  }),
  handlers: {
    rpc_server_horse_hook_info: ({ player }) => sendIncome(player),
    rpc_server_horse_hook_draw({ player, send, state }) {
      // settled returns the same object as state, so clearing waiting below also clears what was
      // just added.
      const feed = settled(player).waiting;
      state.waiting = 0;
      state.drawn += feed;
      if (feed) give(player, SOURCE, { [misc().hookRewardItemId]: feed });
      send.rpc_client_horse_hook_draw(feed ? 1 : 0);
      sendIncome(player);
    },
    rpc_server_horse_hook_draw_acc_reward({ player, send, state }) {
      const due = takeMilestones(state);
      if (due.length) give(player, SOURCE, together(due));
      send.rpc_client_horse_hook_draw_acc_reward(due.length ? 1 : 0);
      sendIncome(player);
    },
    rpc_server_horse_hook_up({ player, send }, hid, quality) {
      // Settling comes before the slot is filled, or the new horse would earn for periods before
      // it arrived.
      const slots = settled(player).stables.find(({ slotType }) => slotType === quality)?.hidList;
      const horse = horseOf(player, hid);
      // A hookTs other than 0 means the horse already stands in some stable. Its quality need not
      // match the stable's; that only affects the rate.
      if (!horse || horse.hookTs || !slots?.includes("")) return send.rpc_client_horse_hook_up(0);
      slots[slots.indexOf("")] = hid;
      saveHorse(player, { ...horse, hookTs: player.server.now() }, "horse.hook");
      send.rpc_client_horse_hook_up(1);
      sendChange(player);
    },
    rpc_server_horse_hook_down({ player, send }, hid) {
      const horse = horseOf(player, hid);
      if (!horse?.hookTs) return send.rpc_client_horse_hook_down(0);
      saveHorse(player, { ...horse, hookTs: 0 }, "horse.hook");
      send.rpc_client_horse_hook_down(1);
      // The horse is still in the slot here, so vacate settles its last periods before it clears
      // the slot.
      vacate(player, [hid]);
    },
    rpc_server_horse_hook_extend({ player, send, state }, quality) {
      const slots = state.stables.find(({ slotType }) => slotType === quality)?.hidList ?? [];
      const at = slots.indexOf(LOCKED_STALL);
      // Slots open from left to right, and costs are keyed by slot number from 1, so index 1 pays
      // the cost under 2. An unknown quality gives -1 and stops before its row is read.
      if (at < 0 || !take(player, stableRow(quality).slotUnlockCost[at + 1]!)) return send.rpc_client_horse_hook_extend(0);
      slots[at] = "";
      send.rpc_client_horse_hook_extend(1);
      sendStables(player);
    },
  },
  standings: { HorseOnhookTemplate: (owner): number => owner.of(patrol).stables.flatMap(horsesIn).length },
  commands: {
    patrol: {
      list: { 巡视收益已满: "10000 72000" },
      run(player, ...words): string | void {
        const [waiting, drawn] = [wholeNumber(words[0], 0, misc().maxHookIncome), wholeNumber(words[1], 0, 999999)];
        if (waiting === undefined || drawn === undefined) return "name the feed that waits and the feed drawn this week";
        // Settling first moves since forward, so periods already passed are not added on top of
        // the numbers given.
        Object.assign(settled(player), { waiting, drawn });
        sendIncome(player);
      },
    },
  },
  newPlayer(player): void {
    // The starting slots are filled without rpc_server_horse_hook_up, so the mark is set here.
    // Each hid in VETERAN must exist in the player's stable.
    for (const hid of player.of(patrol).stables.flatMap(horsesIn)) horseOf(player, hid)!.hookTs = player.server.now();
  },
  onEnter: ({ player }) => sendStables(player),
  newWeek(state, player) {
    // Rewards reached but not claimed are collected before drawn returns to 0, since afterwards
    // none would be due. Feed that still waits is kept and counts for the week in which it is
    // drawn.
    mailLeftovers(player, [LeftBy.ROUTINE, "坐骑巡视"], takeMilestones(state));
    Object.assign(state, { drawn: 0, claimed: [] });
  },
  onDay: ({ player }) => sendIncome(player),
});
export default patrol;

/** Marks the week's milestones that are reached as claimed, and answers with their rewards. */
function takeMilestones({ drawn, claimed }: Patrol): RewardMap[] {
  const due = Object.entries(misc().extraHookRewardMap).filter(([at]) => +at <= drawn && !claimed.includes(+at));
  claimed.push(...due.map(([at]) => +at));
  return due.map(([, reward]) => reward);
}

/** The patrol with the feed of every period that has ended; ask for it before a slot changes. */
function settled(player: Player): Patrol {
  const state = player.of(patrol);
  const { base, hookIncomeRate, maxHookIncome } = misc();
  const periods = Math.floor((player.server.now() - state.since) / hookIncomeRate);
  // A horse whose quality equals the stable's earns matchedAddRate in ten-thousandths, so 15000
  // gives 1.5 shares; any other earns 1, even one already deleted from the stable.
  const shares = state.stables.flatMap((stable) =>
    horsesIn(stable).map((hid) => (horseOf(player, hid)?.qua === stable.slotType ? stableRow(stable.slotType).matchedAddRate / 10000 : 1)),
  );
  // With a base of 10, 3 periods and shares of 1.5 and 1, this adds 75. Feed above the maximum is
  // lost.
  state.waiting = Math.min(maxHookIncome, state.waiting + periods * base * shares.reduce((sum, share) => sum + share, 0));
  // Only whole periods are used up: with a rate of 60, 150 elapsed pays 2 and leaves 30 running.
  // Time with empty stables is used up too, so a horse sent out later earns nothing for it.
  state.since += periods * hookIncomeRate;
  return state;
}

function sendIncome(player: Player): void {
  const { waiting, drawn, claimed } = settled(player);
  player.push(patrolCalls, "rpc_client_horse_hook_info", waiting, drawn, claimed);
}

function sendStables(player: Player): void {
  const { stables } = player.of(patrol);
  const entries = stables.map((stable) => ({ hids: horsesIn(stable) }));
  player.push(patrolCalls, "rpc_client_horse_hook_list", stables);
  player.push(patrolCalls, "rpc_client_horse_on_hook_info", entries, entries.length);
}

/** The client counts the horses for its missions when it hears of the income. */
function sendChange(player: Player): void {
  sendStables(player);
  sendIncome(player);
  followStanding(player);
}

function vacate(player: Player, hids: readonly string[]): void {
  const stables = settled(player).stables.filter(({ hidList }) => hidList.some((hid) => hids.includes(hid)));
  // The slot becomes open again, not locked.
  for (const stable of stables) stable.hidList = stable.hidList.map((hid) => (hids.includes(hid) ? "" : hid));
  if (stables.length) sendChange(player);
}

// Without this, a horse that was released would keep its slot and go on earning.
onHorsesGone(vacate);
