/*
 * Pins the exact texts, lists and numbers that the text, time and map helpers return, mostly as
 * tables of input and expected result. Helpers that need the present read the shared static
 * ServerClock.serverTime, so it is set before each test and overwritten where a test needs another
 * moment. Two calendars are at work: date texts follow the device's time zone, while the server's
 * days and weeks follow UTC+8.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { dic2Arr, deepClone, getCeilValue, getFloorValue, rewardsToArray } from "../data/map_tools";
import { getInt64, getNumberSimplify, int64ToNumArr, numberToChinese } from "./number_text";
import { ServerClock } from "../time/server_clock";
import { StringUtils } from "./string_utils";
import { getMonthDayNum, getTimeDesc, getTodayTime, getWeekTime, isSameDay, timestampToTime, TimeDescStyle } from "../time/time_texts";
import { TimeUtils } from "../time/time_utils";

/** A moment on the device's calendar, in seconds. */
const at = (...fields: [number, number, number, number?, number?, number?]): number => new Date(...fields).getTime() / 1000;

beforeEach(() => {
  ServerClock.serverTime = at(2024, 1, 14, 15, 30);
});
afterEach(() => void vi.restoreAllMocks());

// Digits are cut, not rounded: 123456 is 12.3456万 and gives 12.34万. A minus takes the place of one
// digit, so -123456 keeps only 12.3.
test.each([
  [99999, "99999"],
  [100000, "10万"],
  [105000, "10.5万"],
  [100001, "10.00万"],
  [123456, "12.34万"],
  [99999999, "9999万"],
  [123456789, "1.234亿"],
  [2147483648, "21.47亿"],
  [-123456, "-12.3万"],
  [1234.7, "1234"],
  [-5, "-5"],
  [12345678901234, "123456亿"],
  [[0, 100000] as const, "10万"],
])("short number text of %j", (value, text) => expect(getNumberSimplify(value)).toBe(text));

test.each([
  [0, "零"],
  [10, "十"],
  [15, "十五"],
  [20, "二十"],
  [110, "一百一十"],
  [1005, "一千零五"],
  [10500, "一万零五百"],
  [100000, "十万"],
  [100010, "十万零一十"],
  [100000005, "一亿零五"],
])("%d in Chinese", (value, text) => expect(numberToChinese(value)).toBe(text));

test("large server numbers come as pairs", () => {
  expect(int64ToNumArr(2 ** 31 + 5)).toEqual([1, 5]);
  expect(getInt64([1, 5])).toBe(2 ** 31 + 5);
});

// The width includes the sign, so -42 in %05d becomes -0042, and a minus flag overrules zero
// padding. Precision cuts a string before the width pads it: abc in %5.2s is ab after three
// spaces. A missing argument makes the whole result undefined.
test.each([
  ["05:07", "%02d:%02d", 5, 7],
  ["3分钟9秒", "%d分钟%d秒", 3, 9],
  [" 3.14", "%5.2f", 3.14159],
  ["42   |", "%-5d|", 42],
  ["42   |", "%-05d|", 42],
  ["+5", "%+d", 5],
  ["  -42", "%5d", -42],
  ["-0042", "%05d", -42],
  ["-3", "%d", -3.9],
  ["ff 0XFF", "%x 0X%X", 255, 255],
  ["101 17 A", "%b %o %c", 5, 15, 65],
  ["   ab", "%5.2s", "abc"],
  ["50%", "%d%%", 50],
  ["100% of %y", "100%% of %y"],
  ["刚刚", "刚刚", 5],
  [undefined, "%d秒"],
  [undefined, undefined, 5],
])("%j is the format %j with %j %j %j", (text, format, ...args) => {
  expect(StringUtils.format(format, ...args)).toBe(text);
});

test("countdowns", () => {
  expect([0, 59, 3599, 3600, 3661, 90000].map((t) => TimeUtils.CD2StrNum(t))).toEqual([
    "00:00",
    "00:59",
    "59:59",
    "01:00:00",
    "01:01:01",
    "25:00:00",
  ]);
  expect([TimeUtils.CD2Str(90061), TimeUtils.CD2Str(90061, true), TimeUtils.CD2Str(86400)]).toEqual([
    "1天01:01:01",
    "1天 01:01:01",
    "1天00:00",
  ]);
  expect([59, 125, 7200].map((t) => TimeUtils.CD2StrNoSec(t))).toEqual(["刚刚", "2分钟前", "02:00:00前"]);
  expect([0, 600, 6000, -61].map((t) => TimeUtils.second2MS(t))).toEqual(["00:00", "10:00", "100:00", "01:01"]);
});

// Each text's index in its row is the style passed to getTimeDesc, so a row must follow the values
// of TimeType.
test.each([
  [0, ["0分", "刚刚", "00:00", "0秒", "0秒", "0秒", "刚刚"]],
  [61, ["1分", "刚刚", "01:01", "1分1秒", "1分钟", "1分", "1分钟前"]],
  [7200, ["2时", "2小时前", "02:00:00", "2时0秒", "2小时", "2时", "2小时前"]],
  [90061, ["1天1时1分", "1天前", "25:01:01", "1天1时1分1秒", "1天", "1天1时1分", "1天前"]],
])("%d seconds in all styles", (t, texts) => expect(texts.map((_, type) => getTimeDesc(t, type))).toEqual(texts));

test("dates are the device's, written in two styles", () => {
  const moment = at(2024, 2, 5, 8, 5, 9);
  expect(TimeUtils.toDateString(moment)).toBe("2024-03-05 08:05:09");
  expect(timestampToTime(moment, TimeDescStyle.STYLE_1)).toBe("2024年03月5日08:05:09");
  expect(timestampToTime(moment, TimeDescStyle.STYLE_0)).toBe("08:05");
});

test("days and weeks begin with the server's, whatever the device's calendar shows", () => {
  // With these device methods giving NaN, the results below come out right only if the code reads
  // UTC fields.
  for (const field of ["getFullYear", "getMonth", "getDate", "getDay", "getHours", "setHours"] as const) {
    vi.spyOn(Date.prototype, field).mockReturnValue(Number.NaN);
  }
  const inChina = (day: number, hour = 0, minute = 0): number => Date.UTC(2024, 1, day, hour - 8, minute) / 1000;
  for (const hour of [0, 9, 23]) {
    ServerClock.serverTime = inChina(14, hour);
    expect([getTodayTime(20, 15) / 1000, getTodayTime(24) / 1000]).toEqual([inChina(14, 20, 15), inChina(15)]);
    expect(getMonthDayNum()).toEqual({ year: 2024, month: 2, day: 29, monthDay: 14 });
    expect([1, 3, 0].map(getWeekTime)).toEqual([inChina(13), inChina(15), inChina(19)]);
  }
  // On a Sunday today counts as 7: Monday's end is the midnight of the 19th plus 1 - 7 days, the
  // 13th. Counted as 0, it would land in the next week.
  ServerClock.serverTime = inChina(18, 12);
  expect(getWeekTime(1)).toBe(inChina(13));
});

test("a same day is one in UTC", () => {
  expect(isSameDay(Date.UTC(2024, 1, 14, 23, 59, 59) / 1000, Date.UTC(2024, 1, 15) / 1000)).toBe(false);
});

test("maps become lists with integer keys first", () => {
  // A key that starts with digits comes out as that number, so "12abc" gives 12, yet it keeps its
  // place among the text keys.
  expect(dic2Arr({ abc: 1, "12abc": 2, 101: 3 })).toEqual([
    { key: 101, value: 3 },
    { key: "abc", value: 1 },
    { key: 12, value: 2 },
  ]);
  expect(rewardsToArray({ "103000": 1, "101000": 2 }).map((entry) => entry.id)).toEqual([101000, 103000]);
  expect([dic2Arr(null), rewardsToArray(undefined)]).toEqual([[], []]);
});

test("thresholds", () => {
  const map = { 10: "a", 20: "", 30: "c", x: "d" };
  // The empty text at 20 is a value like the others: 25 must find it from below and not fall
  // through to 10.
  expect([5, 10, 20, 25, 99].map((key) => getFloorValue(key, map))).toEqual([undefined, "a", "", "", "c"]);
  expect([5, 20, 25, 99].map((key) => getCeilValue(key, map))).toEqual(["a", "", "c", undefined]);
});

test("a deep copy shares nothing and keeps what only the target has", () => {
  const source = { list: [{ a: 1 }], none: null };
  const copy = deepClone(source, { own: true });
  source.list[0]!.a = 2;
  expect(copy).toEqual({ own: true, list: [{ a: 1 }], none: null });
  expect(deepClone([[1], { a: 2 }])).toStrictEqual([[1], { a: 2 }]);
});
