/** The events' banners: words stand on their dark left, rewards on their dark foot. */
import { images, type Picture } from "#content/art/api";
import { rect } from "#content/art/kit";
import { horizontal } from "#content/art/paint";
import { wholeHorse } from "#horses/figures/horse";
import { LOOKS } from "#horses/figures/looks";
import { emblem, poster, presenter, type Tones, tones } from "#shop/art/poster";
import { furnace, glow, hangingLantern, many, placed } from "../../art/event_scenery";
import { backdrop, bamboo, cauldron, commander, cottage, digger, scholar, warFlag } from "../../weekly/art/props";

const [W, H] = [612, 252];

function banner(colors: Tones, subject: string): Picture {
  const shade = horizontal([colors[2], 0, 0.85], [colors[2], 0.4, 0.6], [colors[2], 0.68, 0]);
  return poster(W, H, 176, colors, rect({ x: 0, y: 0, w: W, h: H, r: 0 }, `fill="${shade}"`) + subject);
}

const host = (who: string, symbol: string): string => presenter(who, symbol, 536, 150, true);
const lanterns = (count: number, x: number, step: number, y: (i: number) => number, size: number): string =>
  many(
    count,
    (i) => `<path d="M${x + i * step} 0 V${y(i)}" stroke="#e3b355" stroke-width="2"/>${placed(x + i * step, y(i), size, hangingLantern())}`,
  );

function horse(): string {
  const { width, height, svg } = wholeHorse(Object.values(LOOKS).at(-1)!);
  const size = 150 / height;
  return placed(490 - (width * size) / 2, 20, size, svg);
}

export default images("ui/activity_entrance", {
  bg_festival: backdrop(
    tones.crimson,
    lanterns(6, 50, 130, (i) => 80 + (i % 2) * 30, 1),
  ),
  pic_activity_banner_plain: banner(tones.dusk, ""),
  pic_activity_banner01: banner(tones.crimson, placed(540, 164, 0.68, furnace()) + emblem("anvil-impact", 440, 112, 84)),
  pic_activity_banner02: banner(
    tones.violet,
    lanterns(4, 400, 56, (i) => [26, 62, 14, 50][i]!, 1.1),
  ),
  pic_activity_banner03: banner(tones.night, host("zhouyu", "scroll-unfurled")),
  pic_activity_banner03_1: banner(tones.violet, host("lusu", "porcelain-vase")),
  pic_activity_banner03_2: banner(tones.crimson, host("zhangliao", "gong")),
  pic_activity_banner03_3: banner(tones.jade, host("machao", "lasso")),
  pic_activity_banner04: banner(
    tones.jade,
    placed(592, 160, 0.9, bamboo()) + placed(526, 156, 0.95, cottage()) + placed(420, 162, 0.58, scholar()),
  ),
  pic_activity_banner05: banner(tones.dusk, horse()),
  pic_activity_banner06: banner(
    tones.dusk,
    placed(536, 162, 0.66, warFlag("#3f6ea8", "魏")) +
      placed(476, 170, 0.66, warFlag("#c8402a", "蜀")) +
      placed(412, 164, 0.56, commander()),
  ),
  pic_activity_banner07: banner(
    tones.night,
    glow(530, 104, 100, "#ffc860", 0.8) + placed(530, 156, 0.66, cauldron()) + placed(412, 162, 0.58, digger()),
  ),
});
