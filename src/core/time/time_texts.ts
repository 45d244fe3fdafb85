import { ServerClock } from "./server_clock";
import { TimeUtils } from "./time_utils";

/** The styles of `Tools.getTimeDesc`. */
export enum TimeType {
  /** "1天1时1分", "0分" below a minute. */
  TIME_0 = 0,
  /** "1天前", "1小时前", "刚刚". */
  TIME_1 = 1,
  /** "05:07", "123:00:00". */
  TIME_2 = 2,
  /** "1天1时1分1秒". */
  TIME_3 = 3,
  /** The largest unit alone: "1天", "1小时", "1分钟", "1秒". */
  TIME_4 = 4,
  /** As `TIME_0`, but "59秒" below a minute. */
  TIME_5 = 5,
  /** As `TIME_1`, with "2分钟前". */
  TIME_6 = 6,
}

/** The styles of `Tools.timestampToTime`. */
export enum TimeDescStyle {
  /** "08:05" */
  STYLE_0 = 0,
  /** "2024年03月5日08:05:09" */
  STYLE_1 = 1,
}

const WEEK = ["周日", "周一", "周二", "周三", "周四", "周五", "周六"];
const UTC8 = 8 * TimeUtils.ONE_HOUR_SEC;
const pad = TimeUtils.formateSingleDigits;

/** What the server's calendar shows at a moment, now by default: read its UTC fields. Days and weeks begin by it, wherever the device is. */
export const serverDate = (seconds = ServerClock.serverTime): Date => new Date((seconds + UTC8) * 1000);

export function getTimeDesc(t: number, type: TimeType): string {
  const d = Math.floor(t / 86400);
  const h = Math.floor(t / 3600) % 24;
  const m = Math.floor(t / 60) % 60;
  const s = t % 60;
  const long = (d ? `${d}天` : "") + (h ? `${h}时` : "") + (m ? `${m}分` : "");
  const ago = d > 0 ? `${d}天前` : h > 0 ? `${h}小时前` : "";
  switch (type) {
    case TimeType.TIME_0:
      return t < 60 ? "0分" : long;
    case TimeType.TIME_1:
      return ago || "刚刚";
    case TimeType.TIME_2: {
      const hours = h + 24 * d;
      return `${hours > 0 ? `${pad(hours)}:` : ""}${pad(m)}:${pad(s)}`;
    }
    case TimeType.TIME_3:
      return `${long}${s}秒`;
    case TimeType.TIME_4:
      return d > 0 ? `${d}天` : h > 0 ? `${h}小时` : m > 0 ? `${m}分钟` : `${t}秒`;
    case TimeType.TIME_5:
      return t < 60 ? `${t}秒` : long;
    case TimeType.TIME_6:
      return ago || (m > 0 ? `${m}分钟前` : "刚刚");
    default:
      return `${t}秒`;
  }
}

export function timestampToTime(seconds: number, style: TimeDescStyle): string | undefined {
  const date = new Date(seconds * 1000);
  const minutes = `${pad(date.getHours())}:${pad(date.getMinutes())}`;
  if (style === TimeDescStyle.STYLE_0) return minutes;
  if (style !== TimeDescStyle.STYLE_1) return undefined;
  return `${date.getFullYear()}年${pad(date.getMonth() + 1)}月${date.getDate()}日${minutes}:${pad(date.getSeconds())}`;
}

/** The server's moment of today at a time of day, in milliseconds; hour 24 is the midnight to come. */
export const getTodayTime = (hour: number, minute = 0, second = 0): number =>
  serverDate().setUTCHours(hour, minute, second, 0) - UTC8 * 1000;

export const getGMT8TodayTime = getTodayTime;

/** A time of the server's day as the device's clock shows it, like the dates beside it: "08:05". */
export const deviceTime = (hour: number, minute: number): string =>
  timestampToTime(getTodayTime(hour, minute) / 1000, TimeDescStyle.STYLE_0)!;

/** The midnight that ends a weekday (0 is Sunday, the week's last) of the current week, in seconds. */
export function getWeekTime(weekday: number): number {
  const today = serverDate().getUTCDay();
  return getTodayTime(24) / 1000 + TimeUtils.ONE_DAY_SEC * ((weekday || 7) - (today || 7));
}

/** Days change at 00:00 UTC here. */
export const isSameDay = (a: number, b: number): boolean => Math.floor(a / TimeUtils.ONE_DAY_SEC) === Math.floor(b / TimeUtils.ONE_DAY_SEC);

export const getWeek = (weekday: number): string | undefined => WEEK[weekday];

/** Year, month (1 to 12), its number of days and today's day of the month, by the server's calendar. */
export function getMonthDayNum(): { year: number; month: number; day: number; monthDay: number } {
  const today = serverDate();
  const [year, month] = [today.getUTCFullYear(), today.getUTCMonth() + 1];
  return { year, month, day: new Date(Date.UTC(year, month, 0)).getUTCDate(), monthDay: today.getUTCDate() };
}
