const pad = (n: number): string => TimeUtils.formateSingleDigits(n);

/** The device's calendar fields of a moment, each with two digits but the year. */
function fields(seconds: number) {
  const date = new Date(seconds * 1000);
  return {
    year: date.getFullYear(),
    month: pad(date.getMonth() + 1),
    day: pad(date.getDate()),
    hour: pad(date.getHours()),
    minute: pad(date.getMinutes()),
    second: pad(date.getSeconds()),
  };
}

/** Countdown and date texts. Durations and moments are in seconds; dates are in the device's time zone. */
export class TimeUtils {
  static readonly ONE_HOUR_SEC = 3600;
  static readonly ONE_DAY_SEC = 86400;
  static readonly ONE_DAY_MILLSEC = 86400000;

  static readonly STR_CD_SEC = "%d秒";
  static readonly STR_CD_MIN = "%d分钟%d秒";
  static readonly STR_CD_MIN_SHORT = "%d分钟";
  static readonly STR_CD_HOUR = "%d小时%d分钟";
  static readonly STR_CD_HOUR_SHORT = "%d小时";
  static readonly STR_CD_DAY = "%d天%d小时";
  static readonly STR_CD_DAY_SHORT = "%d天";

  /** "59:59", and from one hour on "25:00:00". */
  static CD2StrNum(t: number): string {
    return t >= TimeUtils.ONE_HOUR_SEC ? TimeUtils.second2HMS(t) : TimeUtils.second2MS(t);
  }

  /** "1天01:01:01"; with `spaced` a space stands after the days. */
  static CD2Str(t: number, spaced = false): string {
    const days = Math.floor(t / TimeUtils.ONE_DAY_SEC);
    if (days <= 0) return TimeUtils.CD2StrNum(t);
    return `${days}天${spaced ? " " : ""}${TimeUtils.CD2StrNum(t % TimeUtils.ONE_DAY_SEC)}`;
  }

  /** How long ago something was: "刚刚", "2分钟前", "02:00:00前". */
  static CD2StrNoSec(t: number): string {
    if (t < 60) return "刚刚";
    if (t < TimeUtils.ONE_HOUR_SEC) return `${Math.floor(t / 60)}分钟前`;
    return `${TimeUtils.CD2Str(t, true)}前`;
  }

  static second2MS(t: number): string {
    const seconds = Math.abs(Math.floor(t));
    return `${pad(Math.floor(seconds / 60))}:${pad(seconds % 60)}`;
  }

  static second2HMS(t: number): string {
    const seconds = Math.abs(Math.floor(t));
    return `${pad(Math.floor(seconds / TimeUtils.ONE_HOUR_SEC))}:${TimeUtils.second2MS(seconds % TimeUtils.ONE_HOUR_SEC)}`;
  }

  static formatRankTime(t: number): string {
    return `${Math.floor(t / 60)}分钟${t % 60}秒`;
  }

  /** "2024-03-05 08:05:09" */
  static toDateString(seconds: number): string {
    const f = fields(seconds);
    return `${f.year}-${f.month}-${f.day} ${f.hour}:${f.minute}:${f.second}`;
  }

  /** "03-05 08:05" */
  static toDateString2(seconds: number): string {
    const f = fields(seconds);
    return `${f.month}-${f.day} ${f.hour}:${f.minute}`;
  }

  /** "08:05:09" */
  static toDateString3(seconds: number): string {
    const f = fields(seconds);
    return `${f.hour}:${f.minute}:${f.second}`;
  }

  static formateSingleDigits(n: number): string {
    return n < 10 ? `0${n}` : String(n);
  }
}
