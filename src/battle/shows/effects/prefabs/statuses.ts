/** What loops on a unit while a status lasts, drawn for a general's 120 pixels. */
import type { Shape } from "../art/shapes";
import { burst, fire, type Look, looping, once, shock } from "./recipes";
import { circling, each, FIRE, GOLD, ICE, rising, scatter, steady, VENOM, VIOLET, WHITE } from "./strokes";

/**
 * Without size or colour the picture keeps its own. It starts at 0.92, reaches 1.02 after 0.6
 * seconds and is back after 1.2, so the loop closes.
 */
const sign = (frame: Shape): Look => looping(steady(frame, { scale: [0.92, 1.02] }));

/** Attributes are shown at 0.3 of their size. */
const attribute = (color: string, up: boolean): Look =>
  looping(
    steady("wave", { color, size: 460, scale: [0.94, 1.04], opacity: 80 }),
    rising("chevron", 4, 380, { color, size: 2.6, speed: [200, 280], direction: up ? 90 : 270, angle: up ? 0 : 180, y: up ? -60 : 90 }),
  );

/**
 * Looks repeat every ROUND, except tx_jn_ty_bing_bao, which plays once. The spark on the ice jumps
 * back from 90 to 0 degrees at the end of a round, just when its scale is down to 0.2. The dizzy
 * pictures of tx_jn_ty_xuanyun are written as plain layers because steady can only swing a
 * position, not circle it. They keep a third of a round apart on a flat ellipse just inside the
 * ring, and shrink to 0.75 at its top and grow to 1.25 at its bottom, which reads as depth.
 */
export const statuses: Record<string, Look> = {
  tx_jn_ty_hd: looping(
    steady("bubble", { color: "#ffe49a", size: 150, scale: [0.98, 1.03] }),
    steady("edge", { color: WHITE, size: 164, angle: [0, -360], opacity: 170 }),
  ),
  tx_jn_ty_bing: looping(steady("ice"), steady("spark", { color: WHITE, x: -40, y: 40, scale: [0.2, 1], angle: [0, 90] })),
  tx_jn_ty_bing_bao: once(shock(ICE, 170), burst(ICE, 100), scatter("shard", 10, 90, { size: 1.3, spin: [-400, 400] })),
  tx_jn_ty_xuanyun: looping(
    steady("ring", { color: "#fff0a0", size: [104, 36], y: 62 }),
    each(3, (i) => ({
      frame: "dizzy",
      x: circling(i / 3, (_sin, cos) => cos * 46),
      y: circling(i / 3, (sin) => 62 + sin * 15),
      scale: circling(i / 3, (sin) => 1 - sin * 0.25),
    })),
  ),
  tx_jn_ty_debuff_huo: looping(fire(46, -26), rising("flame", 6, 100, { size: 0.5 })),
  tx_jn_ty_debuff_du: looping(
    steady("wave", { color: VENOM, size: 132, scale: [0.95, 1.05], opacity: 170 }),
    rising("bubble", 8, 96, { color: "#e0ff9a", size: 0.2 }),
  ),
  tx_jn_ty_gong_buff: attribute(FIRE, true),
  tx_jn_ty_gong_debuff: attribute(VIOLET, false),
  tx_jn_buff_jiaoxie: sign("sign_disarm"),
  tx_jn_buff_fanshang: sign("sign_rebound"),
  tx_jn_buff_chenmo: sign("sign_silence"),
  tx_jn_buff_xuedun: sign("sign_blood"),
  tx_jn_buff_qxd: looping(
    steady("glow", { color: GOLD, size: 64, y: 8, scale: [0.85, 1.1], beats: 2 }),
    steady("flame", { size: [15, 22], y: 14, scaleY: [0.85, 1.15], beats: 4 }),
    steady("lamp", { y: -4 }),
  ),
};
