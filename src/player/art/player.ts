/** The profile's buttons and the plates of the lord's tasks. */
import { atlas } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { lettering, pillButton, rect, roundButton } from "#content/art/kit";
import { picture, vertical } from "#content/art/paint";
import { gold } from "#content/art/palette";

const actions: Record<string, [symbol: string, text: string]> = {
  set: ["gears", "设置"],
  exchange: ["present", "礼包码"],
  privacy: ["stitched-book", "隐私政策"],
  agreement: ["scroll-unfurled", "用户协议"],
  game: ["three-friends", "游戏圈"],
  MiniProgram: ["round-star", "添加小程序"],
  add: ["magic-portal", "添加桌面"],
  share: ["public-speaker", "分享"],
  service: ["chat-bubble", "客服"],
  remind: ["ringing-bell", "消息订阅"],
};

/** A round button with its name below it, in ink: it stands on paper. */
function action(symbol: string, text: string): Picture {
  const { width, svg } = roundButton(76, symbol);
  return picture(
    112,
    116,
    `<g transform="translate(${56 - width / 2} -3)">${svg}</g>${lettering(text, { x: 56, y: 108, size: 22, fill: "#70594d", title: false })}`,
  );
}

export default [
  atlas("ui/personal_info/atlas/personal_info", {
    ...Object.fromEntries(Object.entries(actions).map(([name, [symbol, text]]) => [`icon_personal_${name}`, action(symbol, text)])),
    // What lies behind a head in its frame.
    head_disc: picture(112, 112, `<circle cx="56" cy="56" r="56" fill="${vertical("#8a5a3a", "#3c2a22")}"/>`),
    // The groove of a switch that is on.
    switch_on: picture(
      118,
      46,
      rect({ x: 0, y: 0, w: 118, h: 46, r: 23 }, `fill="${vertical(...gold)}"`) +
        rect({ x: 2, y: 2, w: 114, h: 42, r: 21 }, `fill="${vertical("#2c5a24", "#4f8c3c")}"`),
    ),
  }),
  atlas("atlas/zhugong", {
    // Under way, claimable, claimed.
    bg_position_04: pillButton(["#8fa8a0", "#5f827a", "#3c5c56"], "#24322e", 150, 64),
    bg_position_05: pillButton(["#f0b850", "#cf8a2c", "#9c5c1c"], "#5a2d12", 150, 64),
    bg_position_06: pillButton(["#a99c8a", "#84786a", "#5f554a"], "#3a322a", 150, 64),
  }),
];
