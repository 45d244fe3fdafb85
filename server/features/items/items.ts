import type { RewardEntry, RewardMap } from "#core/data/records";
import { rewardsToArray } from "#core/data/map_tools";
import { random } from "#engine/time/time";
import { ItemId, ItemOptType } from "#items/item_const";
import { itemCalls, type NoticeExtra } from "#items/schema";
import { announceItems, announceSpent, itemEffects } from "#server/deliveries";
import { feature, type Player, wholeNumber } from "#server/feature";
import { countItems } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";
import { admitGenerals } from "#server/features/generals/joining";
import { gainMerit } from "#server/features/player/lord";

/** What a veteran has from the start: something of every kind. */
const stock: RewardMap = {
  101000: 12800,
  101001: 1284000,
  101003: 328,
  101005: 6,
  103000: 1204,
  103001: 46,
  103002: 560,
  103003: 3260,
  103004: 24,
  103005: 85,
  103006: 132,
  103010: 7,
  103011: 30,
  103013: 12,
  103014: 3,
  103015: 3,
  103016: 14,
  103017: 4,
  103019: 2,
  103020: 18,
  103021: 5,
  103101: 34,
  103109: 12,
  103119: 8,
  103126: 40,
  103127: 21,
  103204: 1,
  103211: 1,
  104000: 210,
  104001: 14,
  105000: 63,
  105005: 5,
  105007: 9,
  105101: 12,
  105201: 30,
  105302: 9,
  105401: 4,
  105501: 2,
  105904: 3,
  105914: 2,
  106000: 900,
  106001: 860,
  107001: 5,
  107002: 2,
  108001: 5,
  108003: 11,
  109005: 5,
  109006: 3,
  109101: 20,
  109102: 8,
  109103: 6,
  103018: 1600,
  112017: 3,
  112018: 2,
  200003: 2,
  200100: 4,
  200151: 1,
  200181: 1,
  230100: 1,
  250011: 3,
  301009: 45,
  302011: 62,
  302012: 18,
  303008: 27,
  304008: 80,
};

/** Keeps what a player holds within the numbers that travel. */
const MOST_AT_ONCE = 10_000_000;

/** The player's items: using, choosing, composing; and the way in which all features give and take. */
const items = feature({
  name: "item",
  calls: itemCalls,
  order: 20,
  state: ({ isVeteran }) =>
    new Map(rewardsToArray(isVeteran ? stock : serverTable("info_player_info")["1"]!.born_reward).map(({ id, amount }) => [id, amount])),
  handlers: {
    rpc_server_item_use(session, id, count, extra) {
      const row = serverTable("info_items")[id];
      const allowed =
        row?.optType === ItemOptType.OPEN && count > 0 && count <= (row.usenum ?? count) && take(session.player, { [id]: count });
      session.send.rpc_client_item_use(allowed ? 1 : 0, id, count, extra);
      if (!allowed) return;
      const rewards: RewardMap = {};
      for (let i = 0; i < count; i++) add(rewards, itemEffects.get(id)?.(session.player) ?? draw(id));
      give(session.player, "item.use", rewards);
    },
    rpc_server_item_choose(session, id, choices, extra) {
      const entries = (serverTable("info_item_choose")[id]?.choose_item_list ?? []).flatMap(rewardsToArray);
      const count = choices.reduce((sum, { num }) => sum + num, 0);
      const allowed =
        choices.length > 0 && choices.every(({ idx, num }) => entries[idx] && num > 0) && take(session.player, { [id]: count });
      session.send.rpc_client_item_choose(allowed ? 1 : 0, id, choices, extra);
      if (!allowed) return;
      const rewards: RewardMap = {};
      for (const { idx, num } of choices) add(rewards, { [entries[idx]!.id]: entries[idx]!.amount * num });
      give(session.player, "item.choose", rewards);
    },
    rpc_server_item_compose(session, id, count, extra) {
      const row = serverTable("info_item_compose")[id];
      const allowed = !!row && count > 0 && count % row.num === 0 && take(session.player, { [id]: count });
      session.send.rpc_client_item_compose(allowed ? 1 : 0, id, count, extra);
      if (allowed) give(session.player, "item.compose", { [row.composeItemId]: count / row.num });
    },
  },
  commands: {
    give: {
      list: {
        "获得元宝 10000": "101000 10000",
        "获得金钱 100万": "101001 1000000",
        "获得点券 100000": "101003 100000",
        "获得战功 1000": "102000 1000",
      },
      run(player, id = "", word = "1"): string | void {
        if (!Object.hasOwn(serverTable("info_items"), id)) return `there is no item "${id}"`;
        const amount = wholeNumber(word, 1, MOST_AT_ONCE);
        return amount ? give(player, "test", { [id]: amount }) : `the amount must be from 1 to ${MOST_AT_ONCE}`;
      },
    },
  },
  onEnter: ({ send, state }) => send.rpc_client_item_list(entriesOf(state)),
});
export default items;

const entriesOf = (held: ReadonlyMap<number, number>): RewardEntry[] => [...held].map(([id, amount]) => ({ id, amount }));

/** Adds more to a sum of rewards. */
export function add(rewards: RewardMap, more: RewardMap): void {
  for (const [id, amount] of Object.entries(more)) rewards[id] = (rewards[id] ?? 0) + amount;
}

/** The sum of several rewards. */
export function together(rewards: readonly RewardMap[]): RewardMap {
  const sum: RewardMap = {};
  for (const reward of rewards) add(sum, reward);
  return sum;
}

/** One thing out of a box. */
const draw = (box: number): RewardMap => drawByWeight(serverTable("info_item_box")[box]?.rateReward ?? []);

/** One of these rewards, each as likely as its weight says. */
export function drawByWeight(contents: readonly (readonly [weight: number, reward: RewardMap])[]): RewardMap {
  let at = random() * contents.reduce((sum, [weight]) => sum + weight, 0);
  return contents.find(([weight]) => (at -= weight) < 0)?.[1] ?? {};
}

export const countOf = (player: Player, id: number): number => player.of(items).get(id) ?? 0;

/** A purse is full there: a larger number would reach the client as a debt. */
const MOST_HELD = 2 ** 31 - 1;

/** Changes what a player holds and tells the client. */
function alter(player: Player, changes: RewardMap, sign: 1 | -1): void {
  const held = player.of(items);
  const changed = rewardsToArray(changes).map(({ id, amount }) => ({
    id,
    amount: Math.min(MOST_HELD, countOf(player, id) + sign * amount),
  }));
  for (const { id, amount } of changed) {
    if (amount) held.set(id, amount);
    else held.delete(id);
  }
  player.push(itemCalls, "rpc_client_item_update", changed);
}

/** Pays a cost; answers false, and takes nothing, when anything is short. */
export function take(player: Player, cost: RewardMap): boolean {
  const payable = rewardsToArray(cost).every(({ id, amount }) => countOf(player, id) >= amount);
  if (!payable) return false;
  alter(player, cost, -1);
  announceSpent(player, cost, {});
  return true;
}

/** Answers with what the player is shown of the rewards. */
function hand(player: Player, rewards: RewardMap): RewardEntry[] {
  const handed = admitGenerals(player, rewards);
  const { [ItemId.zhanGong]: merit, ...kept } = handed.items;
  alter(player, kept, 1);
  if (merit) gainMerit(player, merit);
  return rewardsToArray(handed.shown);
}

/** Hands out rewards. The source, a text such as "mail.attach", decides how the client shows them. */
export function give(player: Player, source: string, rewards: RewardMap, extra: NoticeExtra[] = []): void {
  giveEach(player, source, [rewards], extra);
}

/** The same for draws, whose notice keeps them apart and in their order. */
export function giveEach(player: Player, source: string, draws: readonly RewardMap[], extra: NoticeExtra[] = []): void {
  const shown = draws.flatMap((rewards) => hand(player, rewards));
  player.push(itemCalls, "rpc_client_item_tips", source, shown, extra);
  countItems(player, source, shown);
  for (const rewards of draws) announceItems(player, rewards, {});
}
