/*
 * Runs an event in which a player pays to dig cells out of rings, ring by ring and layer by layer.
 * The state holds the present field and a count of paid digs; `digField` changes both in place,
 * and the handlers then send them to the client. The count earns step rewards, which are claimed
 * one at a time while the event is open and mailed when it is over. The calendar's run and the
 * player's unlocks together decide whether digging, claiming and buying are possible.
 */
import { getFloorValue, rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { type DigCellReward, type DigLayerInfo, thornsCalls } from "#draws/dig/schema";
import { Mission_Type } from "#missions/mission_const";
import { feature, type Player, wholeNumber } from "#server/feature";
import { add, give, take } from "#server/features/items/items";
import { addMissions, renewMissions } from "#server/features/missions/missions";
import { mailLeftovers, ofEvent } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { giftSeller } from "#server/world/gifts";
import { pickByWeight } from "./chance";
import { typedGifts } from "./typed_gifts";

const misc = () => serverTable("info_pjzj_misc")[1]!;
const runOf = ({ server }: Player) => server.calendar.run("dig");
const isOpen = (player: Player): boolean => runOf(player).isOpen && isUnlocked(player, "PJZJ");

const untouched = (layer: number): DigLayerInfo => ({ layer, ring: 1, next: 0, gridIdxs: [] });
const fresh = (layer = 1, digs = 0) => ({ field: untouched(layer), count: { id: 0, costAmount: digs } });

/** The dig event. */
const dig = feature({
  name: "thorns",
  calls: thornsCalls,
  // A veteran begins in layer 3 with 6 digs counted, so that there is progress to look at.
  state: ({ isVeteran }) => (isVeteran ? fresh(3, 6) : fresh()),
  handlers: {
    rpc_server_thorns_time: ({ player }): void => sendAll(player),
    rpc_server_thorns_draw({ player, state, send }, inOneGo): void {
      const { dug, rewards } = digField(player, !!inOneGo);
      send.rpc_client_thorns_draw(dug, rewards, Number(dug.length > 0));
      send.rpc_client_thorns_layer(state.field);
      send.rpc_client_thorns_cnt(state.count);
    },
    rpc_server_thorns_next_layer({ player, state, send }): void {
      // `next` is set once the last ring is cleared. The new field sets it back to 0, so a
      // repeated request can't jump over a layer.
      if (isOpen(player) && state.field.next) state.field = untouched(state.field.layer + 1);
      send.rpc_client_thorns_layer(state.field);
    },
    rpc_server_thorns_get_cnt_reward({ player, state: { count }, send }): void {
      // Takes the first unclaimed step. Since a claim raises `id` by one, the steps of the table
      // must be numbered without gaps.
      const [reward] = isOpen(player) ? dueOf(count) : [];
      if (reward) {
        count.id++;
        give(player, "thorns.count", reward);
      }
      send.rpc_client_thorns_cnt(count);
      send.rpc_client_thorns_get_cnt_reward(Number(!!reward));
    },
    rpc_server_thorns_gift_buy: ({ player, send }, id): void => send.rpc_client_thorns_gift_buy(id, Number(gifts.buy(player, id))),
  },
  commands: {
    dig: {
      list: { 开垦到第七层: "7", 开垦到循环层: "51" },
      run(player, word): string | void {
        const layer = wholeNumber(word, 1, 9999);
        if (!layer) return "the layer must be from 1 to 9999";
        // Replaces the field alone; the count of digs and the claimed steps stay.
        player.of(dig).field = untouched(layer);
        sendAll(player);
      },
    },
  },
  newDay: (_, player): void => renewTasks(player),
  onEnter({ player }): void {
    addMissions(player, taskIds(player));
    sendAll(player);
  },
  // The gifts renew by the day, so the client needs the new amounts.
  onDay: ({ player }): void => sendGifts(player),
  events: ["dig"],
  newPhase(state, player, run): void {
    // Must come before the reset below, which would wipe the count that the mail is reckoned from.
    if (run.phase === "over") mailLeftovers(player, ofEvent(run), dueOf(state.count));
    if (run.isOpen) Object.assign(state, fresh());
    renewTasks(player);
  },
  onPhase: ({ player }): void => sendAll(player),
});
export default dig;

/** What the digs have earned beyond the last claim, in its order. */
const dueOf = ({ id, costAmount }: ReturnType<typeof fresh>["count"]): RewardMap[] =>
  Object.entries(serverTable("info_pjzj_mission"))
    .filter(([step, { condition }]) => Number(step) > id && condition <= costAmount)
    .map(([, { reward }]) => reward);

const renewTasks = (player: Player): void => renewMissions(player, Mission_Type.PJZJ_TASK, taskIds(player));
/**
 * Empty while the event is closed, so that renewing then leaves no ids to hand out.
 */
const taskIds = (player: Player): string[] =>
  Object.entries(runOf(player).isOpen ? serverTable("info_mission") : {}).flatMap(([id, { type }]) =>
    type === Mission_Type.PJZJ_TASK ? id : [],
  );

/** Digs one cell of the present ring, or goes on until the ring is cleared or the axes are gone. */
function digField(player: Player, inOneGo: boolean): { dug: number[]; rewards: DigCellReward[] } {
  const { field, count } = player.of(dig);
  const { drawItemId, drawCostNum, layerLimit, matGridIndex } = misc();
  // Layers beyond `layerLimit` repeat the row of the last one, while the cost below still goes by
  // the true layer.
  const row = serverTable("info_pjzj")[Math.min(field.layer, layerLimit)]!;
  const rings = matGridIndex[row.matrix]!;
  const big = row.bigRewardIndex[field.ring]!.gridIndex;
  const entries = row[`ring${field.ring}Reward`]!;
  // Entry 1 belongs to the big cell, so that cell is put first. In a ring of 4, 5, 6 with 5 as the
  // big one, the order 5, 4, 6 takes entries 1, 2, 3.
  const cells = [big, ...rings[field.ring]!.filter((idx) => idx !== big)].map((idx, i) => ({ idx, ...entries[i + 1]! }));
  const standing = () => cells.filter(({ idx }) => !field.gridIdxs.includes(idx));
  const cost = { [drawItemId]: getFloorValue(field.layer, drawCostNum) ?? 0 };

  const dug: number[] = [];
  const opened: typeof cells = [];
  // `take` stands last, so nothing is paid when the event is closed, the ring is empty or the
  // single dig is done.
  while (isOpen(player) && standing().length && (inOneGo || !dug.length) && take(player, cost)) {
    const hit = pickByWeight(standing());
    // The big cell uncovers whatever still stands, itself included, which ends the loop.
    const uncovered = hit.idx === big ? standing() : [hit];
    dug.push(hit.idx);
    opened.push(...uncovered);
    field.gridIdxs.push(...uncovered.map(({ idx }) => idx));
  }
  if (!dug.length) return { dug, rewards: [] };
  // Counts paid digs, not opened cells: if the second dig in a ring of five hits the big cell,
  // this adds 2 though five rewards are given.
  count.costAmount += dug.length;
  // The big cell is the sole way out of a ring, as it would be the last one standing at the
  // latest. After the last ring `ring` stays, and nothing can be dug until the next layer is asked
  // for.
  if (dug.includes(big) && rings[field.ring + 1]) field.ring++;
  else if (dug.includes(big)) field.next = 1;
  const found: RewardMap = {};
  for (const { reward } of opened) add(found, reward[0]!);
  give(player, "thorns.draw", found);
  return { dug, rewards: opened.map(({ idx, reward }) => ({ gridIdx: idx, items: rewardsToArray(reward[0]!) })) };
}

function sendGifts(player: Player): void {
  if (!isOpen(player)) return;
  const bought = typedGifts(serverTable("info_pjzj_gift")).map(({ id }) => ({ giftId: id, amount: gifts.bought(player, id) }));
  player.push(thornsCalls, "rpc_client_thorns_gift", bought);
}

function sendAll(player: Player): void {
  const { field, count } = player.of(dig);
  // The time is sent even when the event is closed; the rest needs an open one.
  player.push(thornsCalls, "rpc_client_thorns_time", runOf(player));
  if (!isOpen(player)) return;
  player.push(thornsCalls, "rpc_client_thorns_layer", field);
  player.push(thornsCalls, "rpc_client_thorns_cnt", count);
  sendGifts(player);
}

const gifts = giftSeller({
  source: "thorns.gift",
  // A function, so the table is read when the gifts are needed and not while the module loads.
  gifts: () => typedGifts(serverTable("info_pjzj_gift")),
  isOffered: isOpen,
  onSold: sendGifts,
});
