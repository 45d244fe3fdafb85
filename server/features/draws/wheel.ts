/*
 * Runs an event of seven themed days around a wheel that is turned for coupons. Each day has one
 * value, either counted from deeds or followed from another feature, and `completed` compares
 * these values with the targets. Targets pay once each; a treasure bowl, once bought, pays again
 * for the number of targets reached. Claims and prizes go through `pay`, which refuses when the
 * event is closed, so what is left at the end goes by mail instead. Most changes end in
 * `sendCounts` or `sendDay`, which keep the client's numbers fresh.
 */
import { BattleType } from "#battle/battle_const";
import type { RewardMap } from "#core/data/records";
import { getInt64, int64ToNumArr } from "#core/text/number_text";
import { rowsOf } from "#draws/table_rows";
import { type LotteryTargetRecord, targetLotteryCalls } from "#draws/wheel/schema";
import { onAdvert, onDeed, onItemsGained, onItemsSpent, onPurchase } from "#server/deliveries";
import { feature, type Player } from "#server/feature";
import { countOf, give, take, together } from "#server/features/items/items";
import ledger from "#server/features/mines/ledger";
import account from "#server/features/player/player";
import { clearedBy } from "#server/features/pve/campaign";
import defenceWar from "#server/features/pve/pavilion/defence_war";
import { mailLeftovers, ofEvent, wasThere } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { giftSeller } from "#server/world/gifts";
import { pickByWeight } from "./chance";
import { typedGifts } from "./typed_gifts";

/**
 * The id of the advert that pays for one turn without a coupon.
 */
const ADVERT = 15;
const DAYS = [1, 2, 3, 4, 5, 6, 7];

const misc = () => serverTable("info_draw_misc")[1]!;
const runOf = ({ server }: Player) => server.calendar.run("wheel");
const isOpen = (player: Player): boolean => runOf(player).isOpen && isUnlocked(player, "DBDB");
const targets = () => rowsOf(serverTable("info_draw_mission"));

/** The days whose theme is counted while the event runs; the others follow a value. */
const [FORGE, MANEUVER, INVASION] = [1, 2, 6];
/**
 * Keyed by day. `valueOf` asks these afresh each time, while the counted days have nothing here
 * and live in `values` alone.
 */
const FOLLOWED: Record<number, (player: Player) => number> = {
  3: (player) => clearedBy(player),
  // As last noted: reckoning it anew would call `onStanding` again.
  4: (player) => getInt64(player.of(account).info.force),
  5: (player) => player.of(ledger).collCount,
  7: (player) => player.of(defenceWar).best,
};

const fresh = (forged = 0) => ({
  values: { [FORGE]: forged } as Record<number, number>,
  claimed: new Set<number>(),
  bowl: { actTs: 0, ids: [] as number[] },
  remainCnt: misc().guarantee,
});

/** The coupon wheel. */
const wheel = feature({
  name: "target_lottery",
  calls: targetLotteryCalls,
  state: ({ isVeteran }) => fresh(isVeteran ? 250 : 0),
  handlers: {
    rpc_server_target_lottery_time: ({ player, send }): void => send.rpc_client_target_lottery_time(runOf(player)),
    rpc_server_target_lottery_info: ({ player }): void => sendRecords(player),
    rpc_server_target_lottery_draw({ player, send }, count): void {
      // Coupons are taken last, so a closed event or a count other than 1 or 10 costs nothing.
      const paid = isOpen(player) && [1, 10].includes(count) && take(player, { [misc().couponItemId]: count });
      // `spin` runs while the arguments are made, so the new counts leave before this answer does.
      send.rpc_client_target_lottery_draw(count, Number(paid), paid ? spin(player, count) : []);
    },
    rpc_server_target_lottery_get_target_reward({ player, state, send }, type, id): void {
      // An id of 0 asks for whatever is due of this type.
      const due = dueTargets(player).filter((row) => row.type === type && (!id || row.id === id));
      const paid = pay(player, "taglty.target", due);
      // Marked only after `pay` agreed, or a refused claim would be lost.
      if (paid) for (const row of due) state.claimed.add(row.id);
      send.rpc_client_target_lottery_one_target_get_record(recordOf(player, type));
      send.rpc_client_target_lottery_get_target_reward(type, id, Number(paid));
    },
    rpc_server_target_lottery_get_treasure_bowl_reward({ player, state: { bowl }, send }, id): void {
      const due = dueOfBowl(player).filter((row) => !id || row.id === id);
      const paid = pay(player, "taglty.bowl", due);
      if (paid) bowl.ids.push(...due.map((row) => row.id));
      send.rpc_client_target_lottery_treasure_bowl(bowl);
      send.rpc_client_target_lottery_get_treasure_bowl_reward(id, Number(paid));
    },
    rpc_server_target_lottery_gift_buy: ({ player, send }, id): void =>
      send.rpc_client_target_lottery_gift_buy(id, Number(gifts.buy(player, id))),
  },
  onEnter: ({ player }): void => sendAll(player),
  onStanding(player): void {
    if (!isOpen(player)) return;
    const { values } = player.of(wheel);
    // `sendDay` notes the value it sends, so a day is sent again only when it has grown. Days that
    // have not begun are passed over.
    for (const day of DAYS) if (day <= runOf(player).dayNo && day in FOLLOWED && valueOf(player, day) !== values[day]) sendDay(player, day);
  },
  events: ["wheel"],
  newPhase(state, player, run): void {
    // Mailed directly, as `pay` would refuse a run that is over. The day number comes from the run
    // handed in, and the reset below must wait until the dues are reckoned.
    if (run.phase === "over" && wasThere(player, run) && isUnlocked(player, "DBDB")) {
      const due = [...dueTargets(player, run.dayNo), ...dueOfBowl(player, run.dayNo)];
      mailLeftovers(
        player,
        ofEvent(run),
        due.map(({ reward }) => reward),
      );
    }
    if (run.isOpen) Object.assign(state, fresh());
  },
  onPhase: ({ player }): void => sendAll(player),
});
export default wheel;

function valueOf(player: Player, day: number): number {
  // The higher of the noted and the present value, so progress never falls back within an event:
  // with 500 noted and 450 now, it stays 500.
  return Math.max(player.of(wheel).values[day] ?? 0, FOLLOWED[day]?.(player) ?? 0);
}

/** The targets that are reached, of the days that have begun. */
function completed(player: Player, dayNo = runOf(player).dayNo) {
  // On day 3 this holds three values. A target of type 5 then finds none and counts as 0, even if
  // its deeds have been counted already.
  const values = DAYS.slice(0, dayNo).map((day) => valueOf(player, day));
  return targets().filter(({ type, condition }) => (values[type - 1] ?? 0) >= condition);
}

const dueTargets = (player: Player, dayNo?: number) => completed(player, dayNo).filter(({ id }) => !player.of(wheel).claimed.has(id));

/** What the bowl owes for the targets, if it has been bought. */
function dueOfBowl(player: Player, dayNo?: number) {
  // `actTs` is 0 until the bowl is bought. Afterwards reached targets count whether claimed or
  // not: with 12 reached, the unclaimed rows with a condition up to 12 are due.
  const { actTs, ids } = player.of(wheel).bowl;
  const done = actTs ? completed(player, dayNo).length : 0;
  return rowsOf(serverTable("info_draw_buy_award")).filter(({ id, condition }) => condition <= done && !ids.includes(id));
}

function recordOf(player: Player, type: number): LotteryTargetRecord {
  return { type, ids: [...player.of(wheel).claimed].filter((id) => serverTable("info_draw_mission")[id]!.type === type) };
}

function pay(player: Player, source: string, rows: { reward: RewardMap }[]): boolean {
  if (!rows.length || !isOpen(player)) return false;
  // Put together into one gift, so several rows reach the player under a single entry.
  give(player, source, together(rows.map(({ reward }) => reward)));
  return true;
}

/** Hands out so many prizes, and answers with their slots. */
function spin(player: Player, count: number): number[] {
  const state = player.of(wheel);
  const slots = rowsOf(serverTable("info_draw"));
  const won = Array.from({ length: count }, () => {
    // The count goes down before the test. With a guarantee of 3, two turns go by weight and the
    // third is sure to be the big prize.
    const slot = --state.remainCnt > 0 ? pickByWeight(slots) : slots.find(({ isBigReward }) => isBigReward)!;
    // A lucky big prize starts the count again too, even in the middle of ten turns.
    if (slot.isBigReward) state.remainCnt = misc().guarantee;
    return slot;
  });
  pay(player, "taglty.draw", won);
  sendCounts(player);
  return won.map(({ id }) => id);
}

/** The client draws its coupons when the second of these comes. */
function sendCounts(player: Player): void {
  const counts = { couponAmount: countOf(player, misc().couponItemId), targetAmount: completed(player).length };
  player.push(targetLotteryCalls, "rpc_client_target_lottery_coupon", counts);
  player.push(targetLotteryCalls, "rpc_client_target_lottery_lottery", { remainCnt: player.of(wheel).remainCnt });
}

function sendDay(player: Player, type: number): void {
  // Noted as well as sent, which is what `valueOf` and `onStanding` later compare with.
  const value = (player.of(wheel).values[type] = valueOf(player, type));
  // A higher value may have completed a target, so the counts go along.
  sendCounts(player);
  player.push(targetLotteryCalls, "rpc_client_target_lottery_one_target_val", { type, val: int64ToNumArr(value) });
}

function sendGifts(player: Player): void {
  const bought = typedGifts(serverTable("info_draw_gift")).map(({ id }) => ({ giftId: id, amount: gifts.bought(player, id) }));
  player.push(targetLotteryCalls, "rpc_client_target_lottery_gift", bought);
}

function sendRecords(player: Player): void {
  if (!isOpen(player)) return;
  // All seven days are sent, also those yet to begin; their targets are held back by `completed`.
  const values = DAYS.map((type) => ({ type, val: int64ToNumArr(valueOf(player, type)) }));
  const records = DAYS.map((type) => recordOf(player, type));
  player.push(targetLotteryCalls, "rpc_client_target_lottery_target_val", values, records);
  sendCounts(player);
  player.push(targetLotteryCalls, "rpc_client_target_lottery_treasure_bowl", player.of(wheel).bowl);
  sendGifts(player);
}

function sendAll(player: Player): void {
  player.push(targetLotteryCalls, "rpc_client_target_lottery_time", runOf(player));
  sendRecords(player);
}

const gifts = giftSeller({
  source: "taglty.gift",
  gifts: () => typedGifts(serverTable("info_draw_gift")),
  isOffered: isOpen,
  onSold: sendGifts,
});

/**
 * Leads from the battle type in a deed's `key` to the day that counts it; other types find no day
 * and are ignored.
 */
const FIGHT_DAYS: Record<number, number> = { [BattleType.Maneuver]: MANEUVER, [BattleType.AlienInvade]: INVASION };

onDeed((player, { tracker, amount, key = 0 }) => {
  const day = tracker === "OpenBoxTemplate" ? FORGE : tracker === "FightCountsTemplate" && FIGHT_DAYS[key];
  if (!day || !isOpen(player)) return;
  // Counted from the first day of the event on, though the target can't be claimed before its own
  // day begins.
  player.of(wheel).values[day] = valueOf(player, day) + amount;
  sendDay(player, day);
});

// Coupons come and go in other features too, so both directions are watched.
for (const onItems of [onItemsGained, onItemsSpent]) onItems((player, items) => misc().couponItemId in items && sendCounts(player));

onPurchase(
  (player, id) => {
    if (id !== misc().treasureBowlPid) return;
    const { bowl } = player.of(wheel);
    // Set before `dueOfBowl` is asked, which owes nothing for a bowl that has not been bought.
    bowl.actTs = player.server.now();
    give(player, "taglty.bowl", serverTable("info_ios_iap")[id]!.reward);
    // Ordered in time and paid for late, it still owes what the event has earned.
    const due = runOf(player).isOpen ? [] : dueOfBowl(player);
    // Noted as paid, so that these rows are not due a second time. During the event the list is
    // empty, and the player claims them by hand.
    bowl.ids.push(...due.map((row) => row.id));
    if (due.length) give(player, "taglty.bowl", together(due.map(({ reward }) => reward)));
    player.push(targetLotteryCalls, "rpc_client_target_lottery_treasure_bowl", bowl);
  },
  (player, id) => id !== misc().treasureBowlPid || (isOpen(player) && !player.of(wheel).bowl.actTs),
);

// Other adverts pass the second check untouched; this one needs an open event, as `pay` would
// otherwise withhold the prize.
onAdvert(
  (player, id) => id === ADVERT && player.push(targetLotteryCalls, "rpc_client_target_lottery_draw", 1, 1, spin(player, 1)),
  (player, id) => id !== ADVERT || isOpen(player),
);
