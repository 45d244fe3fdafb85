/** The events' banners: words stand on their dark left, rewards on their dark foot. */
import { images, type Picture } from "#content/art/api";
import { rect } from "#content/art/kit";
import { horizontal, vertical } from "#content/art/paint";
import type { LightName } from "#content/art/places/light";
import { behindWindow, lightOf, type PlaceName } from "#content/art/places/place";
import { wholeHorse } from "#horses/figures/pieces/horse";
import { LOOKS } from "#horses/figures/pieces/looks";
import { presenter, scenic } from "#shop/art/poster";
import { furnace, glow, hangingLantern, many, placed } from "../../art/event_scenery";
import { seal } from "../../seal/art/seal_score";
import { cauldron, commander, digger, scholar } from "../../weekly/art/props";

const [W, H] = [612, 252];

function banner(where: PlaceName, subject = "", light?: LightName): Picture {
  const { dark } = lightOf(where, light);
  const cover = (fill: string) => rect({ x: 0, y: 0, w: W, h: H, r: 0 }, `fill="${fill}"`);
  const front =
    cover(horizontal([dark, 0, 0.9], [dark, 0.4, 0.62], [dark, 0.66, 0])) + subject + cover(vertical([dark, 0.56, 0], [dark, 0.74, 0.85]));
  return scenic(W, H, where, { focus: 0.86, horizon: 0.56, light, front });
}

const host = (who: string, item: string): string => presenter(who, item, 520, 172, false, false);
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
  bg_festival: behindWindow(
    "market",
    lanterns(6, 50, 130, (i) => 80 + (i % 2) * 30, 1),
  ),
  pic_activity_banner_plain: banner("street", host("liubei", "求贤令")),
  pic_activity_banner01: banner("mine", placed(420, 164, 0.6, furnace()) + host("huangyueying", "神匠印")),
  pic_activity_banner02: banner("market", host("daqiao", "青龙祈福符")),
  pic_activity_banner03: banner("river", host("zhouyu", "山河社稷图")),
  pic_activity_banner03_1: banner("lake", host("lusu", "甘露瓶")),
  pic_activity_banner03_2: banner("camp", host("zhangliao", "东皇钟")),
  pic_activity_banner03_3: banner("fields", host("machao", "套马索")),
  pic_activity_banner04: banner("bamboo", placed(430, 156, 0.58, scholar())),
  pic_activity_banner05: banner("desert", horse()),
  pic_activity_banner06: banner("council", placed(412, 164, 0.56, commander())),
  pic_activity_banner07: banner(
    "street",
    glow(530, 104, 100, "#ffc860", 0.8) + placed(530, 156, 0.66, cauldron()) + placed(412, 162, 0.58, digger()),
    "night",
  ),
  pic_activity_banner08: banner("orchard", placed(362, -44, 0.66, seal.svg) + placed(0, 14, 1, host("guanyu", "元宝"))),
});
