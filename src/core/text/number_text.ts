import type { Int64Pair } from "../data/records";

const LOW_RANGE = 2147483648;

/** 0 for a pair that has not come, or lacks its numbers. */
export function getInt64(pair: Int64Pair | readonly [] | null | undefined): number {
  const [high = 0, low = 0] = Array.isArray(pair) ? (pair as Int64Pair) : [];
  return high * LOW_RANGE + low;
}
export const int64ToNumArr = (value: number): Int64Pair => [Math.floor(value / LOW_RANGE), value % LOW_RANGE];

/** A short text for amounts: "99999", "10.5万", "1.234亿". Cuts, never rounds. */
export function getNumberSimplify(value: number | Int64Pair): string {
  const number = typeof value === "number" ? value : getInt64(value);
  const digits = String(Math.abs(Math.floor(number)));
  if (digits.length < 6) return number < 0 ? `-${digits}` : digits;
  const [divisor, unit] = digits.length < 9 ? [10000, "万"] : [100000000, "亿"];
  const text = String(number / divisor);
  const point = text.indexOf(".");
  if (point < 0 || text.length <= 5) return text + unit;
  return text.slice(0, Math.max(5, point)).replace(/\.$/, "") + unit;
}

/** What a player has of what a price takes: "10.5万/100". */
export const heldText = (held: number, needed: number): string => `${getNumberSimplify(held)}/${getNumberSimplify(needed)}`;

const DIGITS = ["零", "一", "二", "三", "四", "五", "六", "七", "八", "九"];
const POSITIONS = ["", "十", "百", "千"];
const SECTIONS = ["", "万", "亿", "万亿", "亿亿"];

function sectionToChinese(section: number): string {
  let text = "";
  let lower = 0;
  for (let rest = section, position = 0; rest > 0; rest = Math.floor(rest / 10), position++) {
    const digit = rest % 10;
    if (digit) text = DIGITS[digit]! + POSITIONS[position] + text;
    else if (lower) text = DIGITS[0] + text;
    lower = digit;
  }
  return text;
}

/** Chinese numerals of an integer from 0: 15 is "十五", 10500 "一万零五百". */
export function numberToChinese(n: number): string {
  if (n === 0) return DIGITS[0]!;
  let text = "";
  let lower = 0;
  for (let rest = n, index = 0; rest > 0; rest = Math.floor(rest / 10000), index++) {
    const section = rest % 10000;
    if (lower > 0 && lower < 1000) text = DIGITS[0] + text;
    if (section) text = sectionToChinese(section) + SECTIONS[index] + text;
    lower = section;
  }
  return text.replace(/^一十/, "十");
}
