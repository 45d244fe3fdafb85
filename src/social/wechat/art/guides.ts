/** Sketches of a phone that show where to tap. */
import { images, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering, rect } from "#content/art/kit";
import { picture, vertical } from "#content/art/paint";
import { lacquer, sky } from "#content/art/palette";

const words = (text: string, x: number, y: number, size = 22): string => lettering(text, { x, y, size, fill: "#3c2a22", title: false });
const ring = (x: number, y: number, w: number, h: number): string =>
  rect({ x, y, w, h, r: 14 }, `fill="none" stroke="#d6402c" stroke-width="5"`);

function phone(screen: string, fill = "#f4f1ea"): Picture {
  const body = rect({ x: 70, y: 4, w: 420, h: 432, r: 34 }, `fill="#2a1b14" stroke="#c8964a" stroke-width="3"`);
  return picture(560, 440, body + rect({ x: 84, y: 18, w: 392, h: 404, r: 22 }, `fill="${fill}"`) + screen);
}

/** A menu with one entry marked. */
function menu(title: string, entries: string[], marked: number, switches = false): Picture {
  const rows = entries.map((entry, i) => {
    const y = 92 + i * 78;
    const knob =
      rect({ x: 386, y: y + 18, w: 58, h: 30, r: 15 }, `fill="#4d9a3c"`) + `<circle cx="429" cy="${y + 33}" r="12" fill="#fff"/>`;
    return (
      rect({ x: 102, y, w: 356, h: 66, r: 12 }, `fill="#fff"`) + words(entry, 122 + entry.length * 12, y + 42, 24) + (switches ? knob : "")
    );
  });
  return phone(words(title, 280, 64, 26) + rows.join("") + ring(98, 88 + marked * 78, 364, 74));
}

/** The game's icon among others. */
function launcher(title: string, fill?: string): Picture {
  const tiles = Array.from({ length: 9 }, (_, i) =>
    rect(
      { x: 128 + (i % 3) * 112, y: 96 + Math.floor(i / 3) * 104, w: 80, h: 80, r: 18 },
      `fill="${i === 4 ? vertical(...lacquer) : "#d8d0c0"}"`,
    ),
  );
  return phone(words(title, 280, 64, 26) + tiles.join("") + icon("pagoda", { x: 250, y: 210, size: 60 }) + ring(230, 190, 100, 100), fill);
}

const capsule =
  rect({ x: 330, y: 40, w: 128, h: 46, r: 23 }, `fill="#fff" fill-opacity="0.9"`) +
  [350, 364, 378].map((x) => `<circle cx="${x}" cy="63" r="4.5" fill="#2a1710"/>`).join("") +
  `<circle cx="428" cy="63" r="11" fill="none" stroke="#2a1710" stroke-width="4"/>`;
const chats = [0, 1, 2, 3].map((i) => rect({ x: 102, y: 92 + i * 78, w: 356, h: 66, r: 12 }, `fill="#fff"`)).join("");
const arrow = `<path d="M280 120 V320 M236 274 L280 324 L324 274" fill="none" stroke="#d6402c" stroke-width="14" stroke-linecap="round" stroke-linejoin="round"/>`;
const more = ["转发给朋友", "添加到我的小程序", "添加到桌面", "设置"];

export default images("ui/wechat", {
  guide_more: phone(icon("pagoda", { x: 160, y: 150, size: 240, color: "#3c1a12" }) + capsule + ring(324, 32, 76, 62), vertical(...sky)),
  guide_add_list: menu("更多", more, 1),
  guide_add_desktop: menu("更多", more, 2),
  guide_settings: menu("更多", more, 3),
  guide_pull: phone(words("微信", 280, 64, 26) + chats + arrow),
  guide_enter_list: launcher("我的小程序"),
  guide_enter_desktop: launcher("手机桌面", vertical("#cfe0e8", "#8db8a5")),
  guide_messages: menu("设置", ["用户信息", "订阅消息", "关于"], 1),
  guide_switch: menu("订阅消息", ["接收通知", "可领取提醒", "被挑战提醒", "体力恢复提醒"], 0, true),
});
