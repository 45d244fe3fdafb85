/** Titles of the result windows, written with the brush. */
import { atlas } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { lettering } from "#content/art/kit";
import { horizontal, picture, shadow, vertical } from "#content/art/paint";

const titles: Record<number, string> = {
  1: "获得奖励",
  2: "挑战成功",
  3: "挑战失败",
  4: "战斗胜利",
  5: "战斗失败",
  6: "合成成功",
  7: "升星成功",
  8: "升阶成功",
  9: "突破成功",
  10: "强化成功",
  11: "图鉴升级",
  12: "武将升级",
  13: "激活成功",
  14: "解锁成功",
  15: "融合成功",
  16: "领取成功",
  17: "觉醒成功",
};

function title(text: string): Picture {
  const line = (y: number) =>
    `<rect x="20" y="${y}" width="320" height="2.5" fill="${horizontal(["#f6cf74", 0, 0], ["#f6cf74", 0.5], ["#f6cf74", 1, 0])}"/>`;
  const place = { x: 180, y: 66, size: 60 };
  return picture(
    360,
    96,
    `${line(6)}${line(88)}<g filter="${shadow({ y: 3, blur: 2 })}">` +
      `${lettering(text, { ...place, fill: "#5e140d", edge: "#5e140d", line: 10 })}</g>${lettering(text, { ...place, fill: vertical("#fff8d8", "#f6cf74", "#d08a34") })}`,
  );
}

export default [
  atlas(
    "atlas/settlement",
    Object.fromEntries(Object.entries(titles).map(([id, text]) => [`img_js_txt${id.padStart(2, "0")}`, title(text)])),
  ),
];
