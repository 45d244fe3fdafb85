/*
 * Offers one product a day, whose price the members of a legion lower together before each buys it
 * at what is left. The cuts lie in a book shared by the whole server, one map for each legion and
 * day, while each player's own state records whether he has bargained and bought. Requests to do
 * either pass through attempt, which checks legion, day and product before it runs haggle or buy.
 * A new cut goes into the shared map first and is then pushed, with the recomputed price, to the
 * legion's accounts.
 */
import { int64ToNumArr } from "#core/text/number_text";
import { legionBargainCalls, type LegionBargainData, type LegionBargainEntry } from "#legion/bargain/schema";
import { feature, type Player } from "#server/feature";
import { add, give, take } from "#server/features/items/items";
import { tell } from "#server/features/social/channels";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { dice } from "#server/world/dice";
import { type Legion, legionOf, uidsOf } from "#server/world/legions";
import { findPerson, type Person, personOf } from "#server/world/people";
import { shared } from "#server/world/shared";
import { startOfDay } from "#server/world/time";
import { playersOf } from "../roster";
import { castOf } from "./members";

type Cuts = Map<number, { price: number; ts: number }>;

const products = () => serverTable("info_legion_bargaining_product");
/**
 * Goes through the products in turn by day number: with 7 rows, day 13 gives 13 % 7 + 1 = 7 and
 * day 14 gives 1. The rows must therefore be numbered from 1 without gaps, or the lookups by this
 * id fail.
 */
const pidOf = (server: GameServer): number => (server.today() % Object.keys(products()).length) + 1;
const listPrice = (server: GameServer): number => products()[pidOf(server)]!.price;
/** By legion and day. */
const books = shared(() => new Map<string, Cuts>());

/** So many percent of the list price, and up to four more. */
const cutOf = (server: GameServer, uid: number, percent: number): number =>
  Math.round((listPrice(server) * (100 * percent + dice("bargain", uid, server.today())(400))) / 10000);

/** Today's bargains by uid; the two in three of the cast who were in the game last have made theirs at midnight. */
function cutsOf(server: GameServer, legion?: Legion): Cuts {
  // Without a legion castOf finds nobody, so an empty map is stored under this key and the list
  // price stands.
  const key = `${legion?.id}/${server.today()}`;
  // Filled at the first request of the day. Later calls get the same live map, so a cut entered by
  // one member counts for all the others.
  if (!books(server).has(key)) {
    // castOf returns a fresh array, so sorting in place disturbs nobody else. The smallest awayFor
    // comes first, and rounding up picks 3 of 4, or a lone one.
    const cast = castOf(legion).sort((a, b) => a.awayFor - b.awayFor);
    const early = cast.slice(0, Math.ceil((cast.length * 2) / 3));
    const ts = startOfDay(server.today());
    books(server).set(key, new Map(early.map(({ uid }) => [uid, { price: cutOf(server, uid, 4), ts }])));
  }
  return books(server).get(key)!;
}

function entryOf(cuts: Cuts, { uid, name, force }: Person): LegionBargainEntry {
  return { uid, name, force: int64ToNumArr(force), ...(cuts.get(uid) ?? { price: -1, ts: -1 }) };
}

function dataOf(member: Player): LegionBargainData {
  const { server, uid } = member;
  // The cuts may add up to more than the list price: at 1000 with cuts of 600 and 450, the current
  // price is -50.
  const off = [...cutsOf(server, legionOf(server, uid)).values()].reduce((sum, { price }) => sum + price, 0);
  return { ver: server.today(), pid: pidOf(server), curPrice: listPrice(server) - off, ...member.of(bargain) };
}

const sendData = (member: Player): void => member.push(legionBargainCalls, "rpc_client_legion_bargaining_data", dataOf(member));
const sendInfo = (member: Player): void =>
  member.push(legionBargainCalls, "rpc_client_legion_bargaining_info", { endTs: startOfDay(member.server.today() + 1) });

function cut(server: GameServer, legion: Legion, person: Person, percent: number): void {
  // Map.set returns the map itself, so the new cut is already in it when sendData sums up the
  // price for each player.
  const cuts = cutsOf(server, legion).set(person.uid, { price: cutOf(server, person.uid, percent), ts: server.now() });
  for (const member of playersOf(server, legion)) {
    sendData(member);
    member.push(legionBargainCalls, "rpc_client_legion_bargaining_item_add", entryOf(cuts, person));
  }
}

/** Does the deed for a member who means today's offer, and tells why when it can't be done; answers with the result. */
function attempt(member: Player, ver: number, pid: number, deed: (member: Player, legion: Legion) => string | void): number {
  const { server, uid } = member;
  const legion = legionOf(server, uid);
  // A deed returns nothing when it succeeds, so having no refusal becomes the result 1. The
  // comparison keeps a request made from yesterday's screen from touching today's offer.
  const refusal = !legion ? "请先加入军团" : ver === server.today() && pid === pidOf(server) ? deed(member, legion) : "商品已更换";
  if (refusal) tell(member, refusal);
  return refusal ? 0 : 1;
}

function haggle(member: Player, legion: Legion): string | void {
  const state = member.of(bargain);
  if (state.bargainingTs) return "今日已议价";
  // Set before the cut, because cut also sends this member his own state, which would otherwise
  // still show him as not having bargained.
  state.bargainingTs = member.server.now();
  cut(member.server, legion, personOf(member), 4);
}

/** A price below zero is paid to the buyer. */
function buy(member: Player, legion: Legion): string | void {
  const { pid, curPrice, bargainingTs, buyLegionId } = dataOf(member);
  const { itemId } = serverTable("info_legion_bargaining_misc")[1]!;
  if (!bargainingTs) return "议价后才能购买";
  if (buyLegionId) return "您今日已购买过此类礼包！";
  // Taking the payment is the last check, so no refusal can follow once it is spent. At a price of
  // exactly 0 nothing is taken and nothing paid out.
  if (curPrice > 0 && !take(member, { [itemId]: curPrice })) return "元宝不足";
  member.of(bargain).buyLegionId = legion.id;
  const goods = curPrice < 0 ? { [itemId]: -curPrice } : {};
  for (const reward of products()[pid]!.reward) add(goods, reward);
  give(member, "legion.bargainingBuy", goods);
  sendData(member);
}

/** One product a day, whose price each member lowers once for all. */
const bargain = feature({
  name: "legion_bargain",
  calls: legionBargainCalls,
  state: () => ({ bargainingTs: 0, buyLegionId: "" }),
  handlers: {
    rpc_server_legion_bargaining_info: ({ player }): void => sendInfo(player),
    rpc_server_legion_bargaining_data({ player, send, server }): void {
      const legion = legionOf(server, player.uid);
      const cuts = cutsOf(server, legion);
      // Whoever has left since has lowered the price all the same.
      const uids = legion ? new Set([...uidsOf(legion), ...cuts.keys()]) : [];
      sendData(player);
      send.rpc_client_legion_bargaining_item_list([...uids].map((uid) => entryOf(cuts, findPerson(server, uid)!)));
    },
    rpc_server_legion_bargaining_bargaining: ({ player, send }, ver, pid): void =>
      send.rpc_client_legion_bargaining_bargaining(attempt(player, ver, pid, haggle), ver, pid),
    rpc_server_legion_bargaining_buy: ({ player, send }, ver, pid): void =>
      send.rpc_client_legion_bargaining_buy(attempt(player, ver, pid, buy), ver, pid),
  },
  commands: {
    bargain: {
      list: { 军团其余成员大力砍价: "" },
      run({ server, uid }): string | void {
        const legion = legionOf(server, uid);
        if (!legion) return "请先加入军团";
        for (const person of castOf(legion)) if (!cutsOf(server, legion).has(person.uid)) cut(server, legion, person, 10);
      },
    },
  },
  newDay: (state) => void Object.assign(state, { bargainingTs: 0, buyLegionId: "" }),
  // The client's own timer doesn't notice when the clock is moved.
  onDay({ player }): void {
    sendInfo(player);
    sendData(player);
  },
});
export default bargain;
