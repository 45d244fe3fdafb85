import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { onPurchase } from "#server/deliveries";
import { feature, type Player } from "#server/feature";
import { give } from "#server/features/items/items";
import { setMark } from "#server/features/login/login";
import { LeftBy, mailLeftovers, wasThere } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { DAY, startOfDay } from "#server/world/time";
import { CardType, yuekaCalls } from "#shop/cards/schema";

/** How many days a card runs, and the start of its fields in the table. */
const KINDS = [
  { type: CardType.MONTH, days: 30, key: "yk" },
  { type: CardType.FOREVER, days: 36500, key: "zs" },
  { type: CardType.FESTIVAL, days: 7, key: "jr" },
] as const;
const FESTIVAL_SALE = 3 * DAY;

const row = () => serverTable("info_month_card")[1]!;

/** The three cards. Nobody holds one at first; the festival card is sold for a player's first days. */
const cards = feature({
  name: "yueka",
  calls: yuekaCalls,
  state: ({ server }) => ({
    /** By type: the first day without the card. */
    ends: new Map<number, number>(),
    claimed: new Set<number>(),
    stopBuyTime: server.now() + FESTIVAL_SALE,
  }),
  handlers: {
    rpc_server_yueka_info: ({ player }) => tell(player),
    rpc_server_yueka_draw_reward({ player, state }, type) {
      const kind = KINDS.find((one) => one.type === type);
      if (kind && hasCard(player, type) && !state.claimed.has(type)) {
        state.claimed.add(type);
        give(player, "yueka.dailyReward", row()[`${kind.key}_daily_reward`]);
      }
      tell(player);
    },
  },
  onEnter: ({ player }) => tell(player),
  newDay(state, player, days) {
    const today = player.server.today();
    const last = today - days;
    for (const { type, key } of KINDS) {
      const end = state.ends.get(type) ?? 0;
      // Whoever buys some days has paid for each of them; a card for life pays those who come.
      const until = type === CardType.FOREVER ? last + Number(wasThere(player, { startTs: startOfDay(last) })) : today;
      const missed = Math.min(until, end) - last - Number(state.claimed.has(type));
      if (missed > 0) mailLeftovers(player, [LeftBy.ROUTINE, "特权卡每日"], Array(missed).fill(row()[`${key}_daily_reward`]));
      if (type === CardType.MONTH && last < end && end <= today) setMark(player, CommonTipsConfig.MONTH_CARD);
    }
    state.claimed.clear();
  },
  onDay: ({ player }) => tell(player),
  commands: {
    card: {
      list: { 获得月卡: "1", 获得终身卡: "2", 获得节日特权: "3" },
      run(player, type): string | void {
        const kind = KINDS.find((one) => String(one.type) === type);
        return kind ? activate(player, kind) : "the card must be 1, 2 or 3";
      },
    },
  },
});
export default cards;

const daysLeft = (player: Player, type: number): number => Math.max(0, (player.of(cards).ends.get(type) ?? 0) - player.server.today());

/** For the perks that other features grant. */
export const hasCard = (player: Player, type: CardType): boolean => daysLeft(player, type) > 0;

const isOffered = (player: Player, type: CardType): boolean =>
  type !== CardType.FESTIVAL || player.server.now() < player.of(cards).stopBuyTime;

function tell(player: Player): void {
  const { claimed, stopBuyTime } = player.of(cards);
  const records = KINDS.filter(({ type }) => isOffered(player, type) || hasCard(player, type)).map(({ type }) => ({
    type,
    expireDay: daysLeft(player, type),
    rwrdDrawed: Number(claimed.has(type)),
    stopBuyTime: type === CardType.FESTIVAL ? stopBuyTime : 0,
  }));
  player.push(yuekaCalls, "rpc_client_yueka_info", records);
  // The client has a button for the festival card only with its record.
  if (!records.some(({ type }) => type === CardType.FESTIVAL)) setMark(player, CommonTipsConfig.FESTIVAL_RED, false);
}

function activate(player: Player, { type, days }: (typeof KINDS)[number]): void {
  player.of(cards).ends.set(type, player.server.today() + daysLeft(player, type) + days);
  tell(player);
}

const kindOf = (productId: string) => KINDS.find(({ key }) => row()[`${key}_product_id`] === productId);

onPurchase(
  (player, productId) => {
    const kind = kindOf(productId);
    if (!kind) return;
    give(player, "yueka.active", row()[`${kind.key}_active_reward`]);
    activate(player, kind);
  },
  (player, productId) => {
    const kind = kindOf(productId);
    return !kind || (isOffered(player, kind.type) && !hasCard(player, kind.type));
  },
);
