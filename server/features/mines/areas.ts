import { MINE_RPC_OP, type MineDispatch, type MineInfo, type MinePoint, PointKind, mineCalls } from "#mines/schema";
import { efficiency, endAt, nextHour, progressAt, speedOf } from "#mines/work_rules";
import type { Player } from "#server/feature";
import { give } from "#server/features/items/items";
import { advance, followStanding } from "#server/features/missions/missions";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { theCast } from "#server/world/cast";
import { dice } from "#server/world/dice";
import { type Person, findPerson } from "#server/world/people";
import { shared } from "#server/world/shared";
import { LogKind, collectionOf, logEntry, mineMisc, minersOf, writeLog } from "./ledger";

import ledger from "./ledger";

/** The energy that a point takes for each of its levels. */
const TOIL = 10;
/** The levels that a veteran finds at first, and that the cast has. */
const RICH = [3, 1, 4, 2, 5, 2];

export interface Area {
  readonly server: GameServer;
  readonly oneId: string;
  readonly points: MinePoint[];
  readonly roll: (sides: number) => number;
  refreshTime: number;
}

const allAreas = shared(() => new Map<string, Area>());

export const idOf = (player: Player): string => String(player.uid);
const accountOf = (server: GameServer, oneId: string): Player | undefined => server.players.find((player) => idOf(player) === oneId);
export const ownerOf = ({ server, oneId }: Area): Person => findPerson(server, Number(oneId))!;

export const newPoint = (mineTmp: number): MinePoint => ({
  mineTmp,
  endTime: 0,
  totalSpeed: 0,
  totalProcess: 0,
  lastUpdateTime: 0,
  dispatchNum: 0,
  robNum: 0,
  robOneId: "",
  robName: "",
  ownerPower: 0,
  robPower: 0,
  isEnd: 0,
  ownerColl: 0,
  redList: [],
});

/** A point by the table's odds, of any level or of this one. */
export function drawPoint({ roll }: Area, lv?: number): MinePoint {
  const odds = Object.entries(serverTable("info_mine")["1"]!.qualityRatio).filter(([id]) => !lv || collectionOf(Number(id)).lv === lv);
  let at = roll(odds.reduce((sum, [, weight]) => sum + weight, 0));
  return newPoint(Number(odds.find(([, weight]) => (at -= weight) < 0)![0]));
}

export const isWorked = ({ endTime }: MinePoint): boolean => endTime > 0;

/**
 * Replaces the points that nobody works. One of the cast sets to work on one of them at once, but for the first: that is
 * poor, so that who is led there to rob it has it in a minute.
 */
export function renew(area: Area, levels?: readonly number[]): void {
  const isCast = !accountOf(area.server, area.oneId);
  area.points.forEach((point, idx) => {
    if (!isWorked(point)) area.points[idx] = drawPoint(area, isCast ? (idx ? RICH[area.roll(RICH.length)] : 1) : levels?.[idx]);
  });
  const chosen = area.points[1 + area.roll(area.points.length - 1)]!;
  if (isCast && !isWorked(chosen)) replan(area, chosen, { dispatchNum: 1 + area.roll(2) });
}

/** Someone's area as it is now; nothing for an id that is nobody's. */
export function areaOf(server: GameServer, oneId: string): Area | undefined {
  let area = allAreas(server).get(oneId);
  const isNew = !area;
  if (!area) {
    if (!accountOf(server, oneId) && !theCast().some(({ uid }) => String(uid) === oneId)) return undefined;
    area = { server, oneId, points: RICH.map(() => newPoint(0)), roll: dice("mine", oneId), refreshTime: 0 };
    allAreas(server).set(oneId, area);
  }
  if (server.now() >= area.refreshTime) {
    area.refreshTime = nextHour(server.now() + 1, mineMisc().refreshTime);
    renew(area, isNew && accountOf(server, oneId)?.isVeteran ? RICH : undefined);
  }
  return area;
}

export const homeOf = (player: Player): Area => areaOf(player.server, idOf(player))!;

/** Changes who works a point, and from there its speed and end. */
export function replan(area: Area, point: MinePoint, sides: Partial<MinePoint>): void {
  const { server } = area;
  const now = server.now();
  const misc = mineMisc();
  const { total } = collectionOf(point.mineTmp);
  const eff = (oneId: string): number => efficiency(accountOf(server, oneId)?.of(ledger).energy ?? misc.maxEnergy, misc);
  Object.assign(point, { totalProcess: Math.max(-total, Math.min(total, progressAt(point, now))), lastUpdateTime: now }, sides);
  if (!point.robNum) point.robOneId = point.robName = "";
  point.ownerPower = Math.floor(misc.ownerPower * eff(area.oneId) * point.dispatchNum);
  point.robPower = Math.floor(misc.normalPower * eff(point.robOneId) * point.robNum);
  point.totalSpeed = speedOf(point, misc);
  const end = (point.endTime = endAt(point, total, point.totalSpeed, now));
  if (end) server.after(end - now, () => point.endTime === end && finish(area, point));
}

/** The point has reached an end: whoever stands there has it. */
function finish(area: Area, point: MinePoint): void {
  const { server } = area;
  const { mineTmp, endTime, robOneId } = point;
  const owner = ownerOf(area);
  const robber = point.totalSpeed < 0 ? findPerson(server, Number(robOneId)) : undefined;
  Object.assign(point, newPoint(mineTmp), { isEnd: 1, endTime: -1 });

  const winner = (robber ?? owner).player;
  if (winner) {
    const state = winner.of(ledger);
    const { lv, rewardTotal } = collectionOf(mineTmp);
    state.energy = Math.max(0, state.energy - TOIL * lv);
    state[robber ? "robCount" : "collCount"]++;
    writeLog(
      winner,
      robber ? logEntry(LogKind.ROBBED_OTHER, endTime, mineTmp, robber, owner) : logEntry(LogKind.COLLECTED, endTime, mineTmp, owner),
    );
    give(winner, "mine.getSettle", rewardTotal);
    advance(winner, "MineCollectOrRobCompeteTemplate");
    followStanding(winner);
  }
  if (robber && owner.player) {
    const state = owner.player.of(ledger);
    state.enemies = [...state.enemies.filter((id) => id !== robOneId), robOneId].slice(-5);
    writeLog(owner.player, logEntry(LogKind.WAS_ROBBED, endTime, mineTmp, robber));
  }
  const loser = robber ? undefined : findPerson(server, Number(robOneId))?.player;
  if (loser) writeLog(loser, logEntry(LogKind.WAS_DRIVEN_OFF, endTime, mineTmp, owner, owner));
  tellOf(area, robOneId);
}

export function dispatchesOf(server: GameServer, id: string): MineDispatch[] {
  return [...allAreas(server).values()].flatMap((area) =>
    area.points.flatMap(({ mineTmp, endTime, totalSpeed, dispatchNum, robNum, robOneId, robName }, idx) => {
      const place = { oneId: area.oneId, mineType: PointKind.PUBLIC, idx, mineTmp, endTime, totalSpeed };
      if (area.oneId === id) return dispatchNum ? [{ ...place, num: dispatchNum, otherNum: robNum, otherName: robName }] : [];
      return robOneId === id ? [{ ...place, num: robNum, otherNum: dispatchNum, otherName: ownerOf(area).name }] : [];
    }),
  );
}

export function infoOf(area: Area): MineInfo {
  const { uid, name, grade, player } = ownerOf(area);
  const { bought = 0, energy = 0, refreshes = 0, autoEndTime = 0, useFreeAuto = 0, collCount = 0, robCount = 0 } = player?.of(ledger) ?? {};
  return {
    ownerOneId: area.oneId,
    ownerId: uid,
    ownerName: name,
    ownerGrade: grade,
    totalMinerNum: player ? minersOf(player) : 0,
    buyMinerNum: bought,
    energy,
    disInfos: dispatchesOf(area.server, area.oneId),
    publicMines: area.points,
    refreshMineTimes: refreshes,
    autoEndTime,
    useFreeAuto,
    proNum: bought,
    collCount,
    robCount,
  };
}

export function sendHomeArea(player: Player, op = MINE_RPC_OP.NORMAL): void {
  player.push(mineCalls, "rpc_client_mine_info", infoOf(homeOf(player)), op);
}

/** An area has changed: its owner, the robber concerned and its visitors hear of it. */
export function tellOf(area: Area, robber = ""): void {
  for (const player of area.server.players) {
    if ([area.oneId, robber].includes(idOf(player))) sendHomeArea(player);
    if (player.of(ledger).visiting === area.oneId) player.push(mineCalls, "rpc_client_goto_mine_info", 0, infoOf(area), MINE_RPC_OP.NORMAL);
  }
}
