import type { RewardMap } from "#core/data/records";
import { feature, type Player } from "#server/feature";
import { add, give } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { giftSeller } from "#server/world/gifts";
import { DiscountStatus } from "#shop/daily_discount/discount_status";
import { dailyDiscountCalls } from "#shop/daily_discount/schema";

const misc = () => serverTable("info_daily_discount_misc")[1]!;
const packs = () => Object.entries(serverTable("info_daily_discount")).map(([id, row]) => ({ id: Number(id), ...row }));

/** Packs that can be had once a day; while the continuous pack runs, the paid ones are claimed instead. */
const discount = feature({
  name: "daily_discount",
  calls: dailyDiscountCalls,
  state: () => ({ done: new Set<number>(), running: false, claimedDays: 0, countedToday: false }),
  handlers: {
    rpc_server_daily_discount_get_reward({ player, state, send }, giftId) {
      const all = giftId === misc().continueGiftId;
      const due = packs().filter(
        ({ id, productId }) => (all ? productId : id === giftId) && statusOf(player, id) === DiscountStatus.CLAIMABLE,
      );
      const rewards: RewardMap = {};
      for (const { id, productId, reward } of due) {
        state.done.add(id);
        add(rewards, reward);
        if (productId && !state.countedToday) Object.assign(state, { countedToday: true, claimedDays: state.claimedDays + 1 });
      }
      if (due.length) give(player, "dailyDiscount.reward", rewards);
      send.rpc_client_daily_discount_get_reward(due.length ? 1 : 0, giftId);
      tell(player);
    },
  },
  commands: { discount: { list: { 每日特惠连买7日: "" }, run: (player): void => startRun(player) } },
  onEnter: ({ player }) => tell(player),
  newDay(state) {
    state.done.clear();
    state.countedToday = false;
    if (state.claimedDays >= misc().duration) Object.assign(state, { running: false, claimedDays: 0 });
  },
  onDay: ({ player }) => tell(player),
});
export default discount;

function statusOf(player: Player, id: number): DiscountStatus {
  const { done, running } = player.of(discount);
  if (id === misc().continueGiftId) return running ? DiscountStatus.DONE : DiscountStatus.BUYABLE;
  if (done.has(id)) return DiscountStatus.DONE;
  return running || id === misc().freeGiftId ? DiscountStatus.CLAIMABLE : DiscountStatus.BUYABLE;
}

function startRun(player: Player): void {
  player.of(discount).running = true;
  tell(player);
}

function tell(player: Player): void {
  const list = packs().map(({ id }) => ({ giftId: id, status: statusOf(player, id) }));
  player.push(dailyDiscountCalls, "rpc_client_daily_discount_info", player.of(discount).claimedDays, list);
}

giftSeller({
  source: "dailyDiscount.buy",
  gifts: () => packs().flatMap(({ id, productId, reward }) => (productId ? [{ id, product: productId, reward }] : [])),
  isOffered: (player, { id }) => statusOf(player, id) === DiscountStatus.BUYABLE,
  onSold(player, { id }) {
    if (id === misc().continueGiftId) return startRun(player);
    player.of(discount).done.add(id);
    tell(player);
  },
});
