import { getFloorValue } from "#core/data/map_tools";
import { MINE_ADVERT, MINE_DIS_RET, type MineDispatchOrder, PointKind, mineCalls } from "#mines/schema";
import { onAdvert } from "#server/deliveries";
import { type Player, feature, wholeNumber } from "#server/feature";
import { give, take } from "#server/features/items/items";
import { followStanding } from "#server/features/missions/missions";
import { personOf, rivalsOf } from "#server/world/people";
import { type Area, areaOf, dispatchesOf, drawPoint, homeOf, idOf, isWorked, renew, replan, sendHomeArea, tellOf } from "./areas";
import { collectionOf, mineMisc, minersOf } from "./ledger";

import ledger from "./ledger";

const RET = MINE_DIS_RET;
/** One of the cast turns up so many seconds after every fourth dispatch, from the second on. */
const ROBBER_AFTER = 20;

function refusal(player: Player, area: Area | undefined, { oneId, mineType, idx, num }: Omit<MineDispatchOrder, "from">): MINE_DIS_RET {
  const point = area?.points[idx];
  if (!point || mineType !== PointKind.PUBLIC) return RET.DIS_RET_CAN_SEE;
  if (point.isEnd) return RET.DIS_RET_END;
  if (num < 0) return RET.DIS_RET_INVALID_MINER;
  if (num > collectionOf(point.mineTmp).dispatchMiner) return RET.DIS_RET_TOO_MANY_MINER;
  const id = idOf(player);
  const all = dispatchesOf(player.server, id);
  const elsewhere = all.filter((other) => other.oneId !== oneId || other.idx !== idx);
  if (!num && elsewhere.length === all.length) return RET.DIS_RET_WITHDRAW_NO_ROB;
  if (oneId !== id) {
    const { nearby, enemies } = player.of(ledger);
    if (point.ownerColl || ![...nearby, ...enemies, ...all.map((other) => other.oneId)].includes(oneId)) return RET.DIS_RET_CAN_SEE;
    if (point.robOneId && point.robOneId !== id) return RET.DIS_RET_OTHER_ROB;
    if (elsewhere.some((other) => other.oneId === oneId)) return RET.DIS_RET_HAS_ROB;
  }
  return elsewhere.reduce((sum, other) => sum + other.num, num) > minersOf(player) ? RET.DIS_RET_NO_MINER : RET.DIS_RET_SUCC;
}

/** Carries out an order if it can be; `tell` then lets everyone concerned know. */
function obey(player: Player, order: Omit<MineDispatchOrder, "from">): { ret: MINE_DIS_RET; tell?: () => void } {
  const area = areaOf(player.server, order.oneId);
  const ret = refusal(player, area, order);
  if (!area || ret !== RET.DIS_RET_SUCC) return { ret };
  const id = idOf(player);
  const point = area.points[order.idx]!;
  replan(area, point, area.oneId === id ? { dispatchNum: order.num } : { robNum: order.num, robOneId: id, robName: personOf(player).name });
  return { ret, tell: () => tellOf(area, point.robOneId || id) };
}

/** One of the cast goes for the point with this index, or for the first that is left alone. */
function beRobbed(player: Player, idx?: number): string | void {
  const area = homeOf(player);
  const point = area.points.find(
    (one, i) => !one.isEnd && !one.robNum && !one.ownerColl && (idx === undefined ? !one.dispatchNum : i === idx),
  );
  const idle = rivalsOf(player).filter((one) => !one.player && !area.points.some(({ robOneId }) => robOneId === String(one.uid)));
  const robber = idle[area.roll(Math.min(8, idle.length))];
  if (!point || !robber) return "there is nothing to rob";
  replan(area, point, { robNum: 2, robOneId: String(robber.uid), robName: robber.name });
  tellOf(area);
}

/** Answers with the number of dispatches. The first turns up the price of the first hire, which the guide goes on to. */
function countDispatch(player: Player): number {
  const state = player.of(ledger);
  if (++state.dispatches === 1) give(player, "mine.getSettle", mineMisc().unlockMinerCost[state.bought + 1] ?? {});
  return state.dispatches;
}

const canRenew = (player: Player): boolean => !homeOf(player).points.every(isWorked);

/** Dispatching, hiring and refreshing. */
export default feature({
  name: "mine",
  calls: mineCalls,
  handlers: {
    rpc_server_mine_info: ({ player }, op) => sendHomeArea(player, op),
    rpc_server_mine_dispatch({ player, send }, oneId, mineType, idx, num, op) {
      const { ret, tell } = obey(player, { oneId, mineType, idx, num });
      send.rpc_client_mine_dispatch(oneId, ret, op);
      tell?.();
      if (tell && num && countDispatch(player) % 4 === 2) player.server.after(ROBBER_AFTER, () => beRobbed(player));
    },
    rpc_server_mine_multi_dispatch({ player, send }, orders) {
      const results = orders.map((order) => {
        const { ret, tell } = obey(player, order);
        tell?.();
        if (tell && order.num) countDispatch(player);
        return { ...order, ret };
      });
      send.rpc_client_mine_multi_dispatch(results);
    },
    rpc_server_buy_miner({ player, send }) {
      const price = mineMisc().unlockMinerCost[player.of(ledger).bought + 1];
      if (!price || !take(player, price)) return send.rpc_client_buy_miner(0);
      player.of(ledger).bought++;
      followStanding(player);
      send.rpc_client_buy_miner(1);
      sendHomeArea(player);
    },
    rpc_server_refresh_all_mine({ player, send }) {
      const state = player.of(ledger);
      if (!canRenew(player) || !take(player, getFloorValue(state.refreshes + 1, mineMisc().refreshMineCost)!))
        return send.rpc_client_refresh_all_mine(0);
      state.refreshes++;
      renew(homeOf(player));
      send.rpc_client_refresh_all_mine(1);
      tellOf(homeOf(player));
    },
    rpc_server_mine_red_view({ player }, idx) {
      const point = homeOf(player).points[idx];
      if (point?.robOneId) point.redList.push(point.robOneId);
    },
    // No screen offers these three.
    rpc_server_mine_anti_rob: ({ send }) => send.rpc_client_mine_anti_rob(0),
    rpc_server_buy_energy: ({ send }) => send.rpc_client_buy_energy(0),
    rpc_server_unlock_pro_mine: ({ send }) => send.rpc_client_unlock_pro_mine(0),
  },
  newDay(_, player): void {
    Object.assign(player.of(ledger), { energy: mineMisc().maxEnergy, refreshes: 0 });
    // What tired miners have begun, they go on with rested.
    for (const { oneId, idx } of dispatchesOf(player.server, idOf(player))) {
      const area = areaOf(player.server, oneId)!;
      replan(area, area.points[idx]!, {});
    }
  },
  onDay: ({ player }): void => sendHomeArea(player),
  commands: {
    robbed: {
      list: { 矿区遭到抢夺: "" },
      run: (player, place) => beRobbed(player, place ? (wholeNumber(place, 1, 6) ?? 0) - 1 : undefined),
    },
    miners: {
      list: { 矿工体力枯竭: "10", 矿工体力充沛: "1000" },
      run(player, word): string | void {
        const energy = wholeNumber(word, 0, mineMisc().maxEnergy);
        if (energy === undefined) return "the energy must be from 0 to 1000";
        player.of(ledger).energy = energy;
        sendHomeArea(player);
      },
    },
  },
});

onAdvert(
  (player, id) => {
    if (id !== MINE_ADVERT) return;
    const area = homeOf(player);
    renew(area);
    const idx = area.points.findIndex((point) => !isWorked(point));
    if (idx >= 0) area.points[idx] = { ...drawPoint(area, 5), ownerColl: 1 };
    // The client expects the points after the advert's counter.
    player.server.after(0, () => tellOf(area));
  },
  (player, id) => id !== MINE_ADVERT || canRenew(player),
);
