/** What lies behind the main screen, and the small pictures that only it has. */
import { atlas, image } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { barGroove, lettering, rect } from "#content/art/kit";
import { picture, vertical } from "#content/art/paint";
import { cream, gold, lacquer, sky } from "#content/art/palette";
import { birds, cloud, gate, mist, pagoda, range, sun } from "#content/art/scenery";

const [width, height] = [750, 1624];

/** The city in the evening. It hangs from the lower edge of the screen, so that tower and gate always rise above the generals. */
function city(): Picture {
  const hills = (base: number, fill: string, seed: number, ...peaks: [x: number, height: number, reach: number][]): string =>
    range(
      peaks.map(([x, high, reach]) => ({ x, height: high, reach })),
      { width, base, bottom: height, fill, rough: 4, seed },
    );
  const svg = [
    `<rect width="${width}" height="${height}" fill="${vertical([sky[0], 0.16], ["#dfa468", 0.36], [sky[1], 0.5], [sky[2], 1])}"/>`,
    sun(556, 560, 62),
    cloud(120, 380, 210, "#fff0cc", 0.3),
    cloud(440, 590, 220, "#fff0cc", 0.3),
    birds(330, 560, 4, "#8a4a30"),
    hills(830, vertical("#c07a52", "#a65f42"), 1, [40, 190, 210], [370, 230, 260], [700, 200, 240]),
    mist(width, 660, 170, "#f0b67c", 0.45),
    pagoda(196, 770, 150, 5, "#7a412e"),
    gate(548, 770, 216, "#743c2b"),
    hills(800, vertical("#94503a", ["#7a3c2c", 0.3], "#5b2a20"), 3, [-30, 90, 260], [220, 70, 260], [560, 66, 250], [790, 100, 170]),
    mist(width, 790, 150, "#dd9666", 0.22),
    hills(980, vertical("#74372a", ["#63291f", 0.5], "#43201a"), 6, [60, 70, 300], [730, 78, 330]),
  ];
  return picture(width, height, svg.join(""));
}

const redPacket = picture(
  64,
  64,
  rect({ x: 10, y: 2, w: 44, h: 60, r: 6 }, `fill="${cream}"`) +
    `<path d="M10 16 Q32 30 54 16" fill="none" stroke="${lacquer[0]}" stroke-width="3"/><circle cx="32" cy="22" r="6" fill="${vertical(...gold)}" stroke="${lacquer[0]}" stroke-width="2.5"/>` +
    lettering("福", { x: 32, y: 55, size: 27, fill: lacquer[0] }),
);

/** Ink with a gold line and round ends, for a number. */
function pill(w: number, h: number): Picture {
  return picture(w, h, rect({ x: 1, y: 1, w: w - 2, h: h - 2, r: h / 2 - 1 }, `fill="#2a1b14" stroke="#c8964a" stroke-width="${h / 18}"`));
}

export default [
  image("ui/main/bg_hall", city()),
  atlas("ui/main/atlas/main", {
    red_packet: redPacket,
    plate_count: pill(160, 40),
    plate_time: pill(100, 24),
    merit_groove: barGroove(32),
    // Dark enough for the white numbers on it.
    merit_bar: picture(40, 26, rect({ x: 0, y: 0, w: 40, h: 26, r: 13 }, `fill="${vertical("#c24a22", "#7e1e10")}"`), {
      left: 14,
      right: 14,
      top: 12,
      bottom: 12,
    }),
    // Level and stars stand on it.
    card_foot: picture(
      8,
      100,
      `<rect width="8" height="100" fill="${vertical(["#140a08", 0, 0], ["#140a08", 0.5, 0.8], ["#140a08", 1, 0.9])}"/>`,
    ),
  }),
];
