/** A phone that shows where to tap, with the game, the platform's menus or the home screen on it. */
import { images, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering, rect } from "#content/art/kit";
import { picture, vertical } from "#content/art/paint";
import { brown, cream, gold, ink, lacquer, sky } from "#content/art/palette";
import { pagoda, sun } from "#content/art/scenery";

/** The screen of the phone. */
const [LEFT, TOP, W, H] = [135, 14, 290, 412];
/**
 * The phone's middle, 135 + 145 = 280, is also half of the picture's width of 560, so the phone
 * stands in the centre.
 */
const MIDDLE = LEFT + W / 2;
const RED = "#d6402c";

/**
 * `x` is the middle of the text, not its start: titles pass MIDDLE, and rows add half of the
 * text's width to the place where it should begin.
 */
const words = (text: string, x: number, y: number, size = 22, fill = "#3c2a22"): string =>
  lettering(text, { x, y, size, fill, title: false });
const disc = (x: number, y: number, r: number, fill: string): string => `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"/>`;
/**
 * Takes the centre of the icon and works out its upper left corner, so that a sign can share
 * coordinates with the disc behind it.
 */
const sign = (name: string, x: number, y: number, size: number, color: string = cream): string =>
  icon(name, { x: x - size / 2, y: y - size / 2, size, color });

/** A ring around the place, and a finger on it. */
const marked = (x: number, y: number, w: number, h: number): string =>
  rect({ x, y, w, h, r: Math.min(14, h / 2) }, `fill="none" stroke="${RED}" stroke-width="5"`) +
  sign("click", x + w - Math.min(30, w / 4), y + h + (w < 100 ? 12 : 4), 56, "#fff") +
  sign("click", x + w - Math.min(30, w / 4), y + h + (w < 100 ? 12 : 4), 48, "#5e140d");

/** Its case lies over the edges of what it shows. */
function phone(screen: string, fill: string): Picture {
  // The screen's outline pushed out by `grow` on every side. The radius grows with it, which keeps
  // the outlines parallel at the corners: 3 gives x 132, width 296 and radius 33.
  const frame = (grow: number) => ({ x: LEFT - grow, y: TOP - grow, w: W + 2 * grow, h: H + 2 * grow, r: 30 + grow });
  const edge = (grow: number, color: string, line: number): string =>
    rect(frame(grow), `fill="none" stroke="${color}" stroke-width="${line}"`);
  // The side keys begin 9 outside the screen, and the outer line of the case, 2.5 wide at 8,
  // reaches 9.25, so no gap shows between them.
  const keys =
    rect({ x: LEFT + W + 9, y: 110, w: 5, h: 56, r: 2 }, `fill="#4a352a"`) +
    rect({ x: LEFT - 14, y: 96, w: 5, h: 38, r: 2 }, `fill="#4a352a"`);
  // The three bars share a foot at TOP + 22, since each starts 3 higher than the one before and is
  // 3 taller.
  const status =
    rect({ x: MIDDLE - 36, y: TOP + 8, w: 72, h: 15, r: 7 }, `fill="#1c120e"`) +
    rect({ x: LEFT + W - 50, y: TOP + 11, w: 22, h: 10, r: 3 }, `fill="#6fae5a" stroke="#3c2a22" stroke-width="1.5"`) +
    [0, 1, 2].map((i) => rect({ x: LEFT + 28 + i * 6, y: TOP + 18 - i * 3, w: 4, h: 4 + i * 3, r: 1 }, `fill="#3c2a22"`)).join("");
  const glass = rect({ x: LEFT, y: TOP, w: W, h: H, r: 26 }, `fill="${fill}"`);
  // Later parts cover earlier ones. The status marks follow the screen so that its content can't
  // hide them, and the two lines of the case overlap a little, so that nothing shows between them.
  return picture(560, 440, keys + glass + screen + status + edge(3, "#2a1b14", 9) + edge(8, "#c8964a", 2.5));
}

/** The game's own picture in the upper part of the screen. */
const game = (height: number): string =>
  `<g transform="translate(${LEFT} 0)">` +
  rect({ x: 0, y: TOP, w: W, h: height, r: 24 }, `fill="${vertical(...sky)}"`) +
  sun(214, TOP + height * 0.42, 24) +
  `<path d="M12 ${TOP + height}L0 ${TOP + height - 16}V${TOP + height * 0.78}l52 ${-height * 0.24}l58 ${height * 0.2}l40 ${-height * 0.12}l26 ${height * 0.1}l50 ${-height * 0.3}l64 ${height * 0.34}V${TOP + height - 16}l-12 16Z" fill="#8a4a3c"/>` +
  pagoda(112, TOP + height, height * 0.3, 4, "#3c1a12") +
  "</g>";

/**
 * The x values are places in the whole picture, not offsets from LEFT, so moving the phone means
 * changing them too. The ring of `guide_more` spans 318 to 368: it takes in the three dots and
 * stops just before the dividing line at 369.
 */
const capsule = (y: number): string =>
  rect({ x: 322, y, w: 88, h: 34, r: 17 }, `fill="#fff" fill-opacity="0.94"`) +
  [338, 348, 358].map((x) => disc(x, y + 17, 3.4, "#2a1710")).join("") +
  `<path d="M369 ${y + 9}v16" stroke="#c9bfae" stroke-width="1.5"/><circle cx="390" cy="${y + 17}" r="8" fill="none" stroke="#2a1710" stroke-width="3.4"/>`;

type Entry = [text: string, icon: string, color: string];

/**
 * Drawn at height 0 and moved down by each row that shows it; 13 below the row's top centres its
 * 22 in the row's 48.
 */
const SWITCH = rect({ x: 372, y: 0, w: 40, h: 22, r: 11 }, `fill="#4d9a3c"`) + disc(401, 11, 8.5, "#fff");

/** Rows from `top` on, with one of them marked. */
function rows(entries: readonly Entry[], top: number, at: number, switches = false): string {
  const row = ([text, name, color]: Entry, i: number): string => {
    // A row is 48 high in a step of 54, which leaves a gap of 6.
    const y = top + i * 54;
    const size = 20;
    return (
      rect({ x: LEFT + 10, y, w: W - 20, h: 48, r: 10 }, `fill="#fff"`) +
      disc(LEFT + 34, y + 24, 16, color) +
      sign(name, LEFT + 34, y + 24, 21) +
      words(text, LEFT + 58 + (text.length * size) / 2, y + 31, size) +
      (switches ? `<g transform="translate(0 ${y + 13})">${SWITCH}</g>` : "")
    );
  };
  // Drawn after the rows, so that none covers the ring, which stands 3 outside its row on each
  // side. `at` counts from 0: with `top` 96 and `at` 1 the ring starts at 96 - 3 + 54 = 147.
  return entries.map(row).join("") + marked(LEFT + 7, top - 3 + at * 54, W - 14, 54);
}

/**
 * `menu` rings an entry by its index, and the guides use 1, 2 and 3, so moving an entry means
 * changing those calls too.
 */
const MORE: readonly Entry[] = [
  ["转发给朋友", "share", "#6fae5a"],
  ["添加到我的小程序", "round-star", "#e0a63a"],
  ["添加到桌面", "smartphone", "#4c8fd0"],
  ["设置", "gears", "#8c7f6e"],
];

/** The menu that rises from the foot of the screen, over the game. */
function menu(at: number): Picture {
  // The sheet runs from 162 to the screen's foot at 426. The game reaches down to 184, so it still
  // shows behind the sheet's rounded upper corners.
  const top = TOP + H - 264;
  return phone(
    game(170) +
      rect({ x: LEFT, y: TOP, w: W, h: 170, r: 24 }, `fill="#140a08" fill-opacity="0.4"`) +
      rect({ x: LEFT, y: top, w: W, h: 264, r: 26 }, `fill="#ece6da"`) +
      words("更多", MIDDLE, top + 30) +
      rows(MORE, top + 42, at),
    "#ece6da",
  );
}

const page = (title: string, content: string): Picture => phone(words(title, MIDDLE, TOP + 58, 24) + content, "#ece6da");

/**
 * The order matters: the launcher rings the fifth tile, the pagoda, and the chat list borrows the
 * first four with their colours.
 */
const APPS: readonly [icon: string, color: string][] = [
  ["envelope", "#4c8fd0"],
  ["musical-notes", "#e06aa0"],
  ["compass", "#5c9ca8"],
  ["conversation", "#6fae5a"],
  ["pagoda", ""],
  ["sun", "#e0a63a"],
  ["house", "#9a5fd0"],
  ["shop", "#e08a34"],
  ["gears", "#8c7f6e"],
];

/** The game's icon among others. */
function launcher(title: string, fill: string): Picture {
  const tile = ([name, color]: (typeof APPS)[number], i: number): string => {
    // Three columns 84 apart and rows 96 apart. Index 4 is the middle tile: x is 135 + 30 + 84 =
    // 249 and y is 14 + 92 + 96 = 202.
    const [x, y] = [LEFT + 30 + (i % 3) * 84, TOP + 92 + Math.floor(i / 3) * 96];
    // An entry without a colour is set apart by a gold edge and a lacquer gradient.
    const edge = color ? "" : ` stroke="${gold[1]}" stroke-width="3"`;
    return rect({ x, y, w: 62, h: 62, r: 15 }, `fill="${color || vertical(...lacquer)}"${edge}`) + sign(name, x + 31, y + 31, 42);
  };
  const foot = rect({ x: MIDDLE - 50, y: TOP + H - 14, w: 100, h: 5, r: 2 }, `fill="${ink[1]}" fill-opacity="0.6"`);
  // The ring has a fixed place that fits index 4 alone: it starts at 243, 196 and is 74 wide, 6
  // beyond the tile on each side.
  return phone(words(title, MIDDLE, TOP + 62, 24) + APPS.map(tile).join("") + marked(LEFT + 108, TOP + 182, 74, 74) + foot, fill);
}

/**
 * Remainders of the index vary the bars that stand for text, so the rows don't look alike: the
 * upper bar is 90 or 116 wide, the lower 150, 126 or 102.
 */
const chats = APPS.slice(0, 4).map(([name, color], i) => {
  const y = TOP + 80 + i * 80;
  return (
    rect({ x: LEFT + 10, y, w: W - 20, h: 70, r: 10 }, `fill="#fff"`) +
    rect({ x: LEFT + 20, y: y + 10, w: 50, h: 50, r: 10 }, `fill="${color}"`) +
    sign(name, LEFT + 45, y + 35, 36) +
    rect({ x: LEFT + 84, y: y + 18, w: 90 + (i % 2) * 26, h: 11, r: 5 }, `fill="${brown}" fill-opacity="0.5"`) +
    rect({ x: LEFT + 84, y: y + 42, w: 150 - (i % 3) * 24, h: 9, r: 4 }, `fill="#c9bfae"`)
  );
});
/**
 * `guide_pull` draws it twice, white at 24 and then red at 14, which leaves a white rim of 5 on
 * each side of the red.
 */
const pull = (color: string, line: number): string =>
  `<path d="M280 130V330M240 288L280 332L320 288" fill="none" stroke="${color}" stroke-width="${line}" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * `guide_messages` rings index 1, so 订阅消息 must stay second.
 */
const SETTINGS: readonly Entry[] = [
  ["用户信息", "general-helmet", "#4c8fd0"],
  ["订阅消息", "envelope", "#e0a63a"],
  ["关于", "info", "#8c7f6e"],
];
const NOTICES: readonly Entry[] = [
  ["接收通知", "envelope", "#4c8fd0"],
  ["可领取提醒", "present", "#e0a63a"],
  ["被挑战提醒", "crossed-swords", "#c9542c"],
  ["体力恢复提醒", "teapot", "#6fae5a"],
];

/**
 * The table's `steps` puts `guide_` before its short names, and a guide's page loads the result
 * from ui/wechat, so each key here must match a step in wechat_mise.
 */
export default images("ui/wechat", {
  guide_more: phone(game(H) + capsule(TOP + 36) + marked(318, TOP + 32, 50, 42), sky[2]!),
  guide_add_list: menu(1),
  guide_add_desktop: menu(2),
  guide_settings: menu(3),
  guide_pull: page("微信", chats.join("") + pull("#fff", 24) + pull(RED, 14)),
  guide_enter_list: launcher("我的小程序", "#ece6da"),
  guide_enter_desktop: launcher("手机桌面", vertical("#cfe0e8", "#8db8a5")),
  guide_messages: page("设置", rows(SETTINGS, TOP + 82, 1)),
  guide_switch: page("订阅消息", rows(NOTICES, TOP + 82, 0, true)),
});
