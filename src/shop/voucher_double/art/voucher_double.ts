import { atlas, image } from "#content/art/api";
import { goldEdge, rect } from "#content/art/kit";
import { picture, radial, vertical } from "#content/art/paint";
import { lacquer, paperTones } from "#content/art/palette";
import { emblem, presenter, slogan, welfareBanner } from "../../art/poster";
import { voucherHeap } from "../../recharge/art/recharge";

const box = { x: 2, y: 2, w: 204, h: 436, r: 16 };
const card = (svg: string) => picture(208, 440, svg);
const red = rect(box, `fill="${vertical("#c8452a", ...lacquer)}"`);
const line = rect({ x: 14, y: 14, w: 180, h: 412, r: 9 }, `fill="none" stroke="#e3b355" stroke-width="1.5" stroke-opacity="0.7"`);
const glow = `<circle cx="104" cy="184" r="100" fill="${radial(["#ffe9a8", 0, 1], ["#ffd873", 0.6, 0.8], ["#ffd873", 1, 0])}"/>`;
const paper = `<path d="M4 268 Q104 236 204 268 V422 Q204 436 190 436 H18 Q4 436 4 422 Z" fill="${vertical(...paperTones)}" stroke="#e3b355" stroke-width="3"/>`;
/** One heap for all multipliers: any of them may fall to the smallest pack. */
const vouchers = voucherHeap([1, 2, 3]);

export default [
  image("ui/activity/bg_voucher_double", welfareBanner("stars", "鸿运当头", "点券最高可得双倍", presenter("zhouyu", "点券", 530, 220))),
  atlas("ui/activity/atlas/activity", {
    card_voucher_back: card(red + line + emblem("点券", 104, 170, 112) + slogan("？倍", 104, 340, 64) + goldEdge(box)),
    card_voucher_front: card(red + glow + paper + goldEdge(box)),
    card_voucher_chosen: card(
      rect({ x: 5, y: 5, w: 198, h: 430, r: 14 }, `fill="none" stroke="#e08a14" stroke-width="10"`) +
        rect({ x: 5, y: 5, w: 198, h: 430, r: 14 }, `fill="none" stroke="#fff263" stroke-width="5"`),
    ),
    icon_mrcz_01: vouchers,
    icon_mrcz_02: vouchers,
    icon_mrcz_03: vouchers,
  }),
];
