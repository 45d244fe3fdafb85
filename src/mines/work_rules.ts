import { serverDate } from "#core/time/time_texts";
import { TimeUtils } from "#core/time/time_utils";
import type { MinePoint } from "./schema";
import type { MineMiscRow } from "./tables/mine";

/** The share of their power that miners have at this energy. */
export function efficiency(energy: number, { energyRatio, maxEnergy }: MineMiscRow): number {
  return (energyRatio.findLast((threshold) => energy <= threshold) ?? 0) / maxEnergy;
}

type Sides = Pick<MinePoint, "ownerPower" | "robPower" | "dispatchNum" | "robNum">;

/** Progress a second, above 0 towards the owner. Robbers who meet the owner's miners are weakened, and a near draw goes to the owner. */
export function speedOf({ ownerPower, robPower, dispatchNum, robNum }: Sides, misc: MineMiscRow): number {
  if (!dispatchNum || !robNum) return ownerPower - Math.floor(robPower);
  const percent =
    robNum <= dispatchNum
      ? (misc.lowRobNumRatio[robNum] ?? 100)
      : Math.min(100, misc.highRobNumRatio + (robNum - dispatchNum) * misc.highRobNumRatioAdd);
  const speed = ownerPower - Math.floor((robPower * percent) / 100);
  return Math.abs(speed) < misc.minPower ? misc.minPower : speed;
}

export const progressAt = (point: MinePoint, time: number): number => point.totalProcess + (time - point.lastUpdateTime) * point.totalSpeed;

/** When a point that goes on at this speed reaches an end; 0 is never. */
export function endAt(point: MinePoint, total: number, speed: number, now: number): number {
  const progress = progressAt(point, now);
  return speed && now + Math.ceil((speed > 0 ? total - progress : total + progress) / Math.abs(speed));
}

export type Course = Pick<MinePoint, "endTime" | "totalSpeed">;

interface Plan {
  robbing: boolean;
  miners: number;
  eff: number;
  total: number;
  now: number;
}

/** How a point would move with so many of the player's miners on it. */
export function estimate(point: MinePoint, { robbing, miners, eff, total, now }: Plan, misc: MineMiscRow): Course {
  if (miners === (robbing ? point.robNum : point.dispatchNum)) return { endTime: point.endTime, totalSpeed: point.totalSpeed };
  const own = robbing
    ? { robNum: miners, robPower: misc.normalPower * eff * miners }
    : { dispatchNum: miners, ownerPower: Math.floor(misc.ownerPower * eff * miners) };
  const totalSpeed = speedOf({ ...point, ...own }, misc);
  return { endTime: endAt(point, total, totalSpeed, now), totalSpeed };
}

/** The first of these hours of the server's day that is not before `now`. */
export function nextHour(now: number, hours: readonly number[]): number {
  const dayStart = now - ((serverDate(now).getTime() / 1000) % TimeUtils.ONE_DAY_SEC);
  const times = hours.map((hour) => dayStart + hour * TimeUtils.ONE_HOUR_SEC);
  return times.find((time) => time >= now) ?? times[0]! + TimeUtils.ONE_DAY_SEC;
}
