/** The red packet, sealed and opened. */
import { images } from "#content/art/api";
import { icon } from "#content/art/icons";
import { drawingOf } from "#items/art/objects/objects";
import { lettering } from "#content/art/kit";
import { picture, radial, shadow, vertical } from "#content/art/paint";
import { brown, gold } from "#content/art/palette";
import { cloud } from "#content/art/scenery";
import { slogan } from "#shop/art/poster";

const [W, H] = [480, 620];
const trim = `stroke="${gold[1]}" stroke-width="4" stroke-linejoin="round"`;
const silk = () => vertical("#c23a22", "#8c1c10");
const clouds = (y: number) => cloud(34, y, 150, gold[1], 0.3) + cloud(300, y + 34, 150, gold[1], 0.3);

/** A coin with its square hole. */
const coin = (x: number, y: number, r: number, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})"><circle r="${r}" fill="${vertical(...gold)}" stroke="#7a4a16" stroke-width="2.5"/>` +
  `<rect x="${-r * 0.28}" y="${-r * 0.28}" width="${r * 0.56}" height="${r * 0.56}" fill="#7a2a12"/></g>`;

const sealed =
  `<rect x="10" y="8" width="460" height="598" rx="28" fill="${silk()}" ${trim} filter="${shadow()}"/>${clouds(470)}` +
  `<path d="M10 36 Q10 8 38 8 H442 Q470 8 470 36 V320 Q240 460 10 320 Z" fill="${vertical("#b8301c", "#9c2412")}" ${trim} filter="${shadow({ y: 6, blur: 5 })}"/>` +
  `<path d="M28 44 Q28 26 46 26 H434 Q452 26 452 44 V308 Q240 434 28 308 Z" fill="none" stroke="${gold[1]}" stroke-opacity="0.5" stroke-width="2"/>` +
  icon("dragon-spiral", { x: 193, y: 62, size: 94, color: "#e3b35566" }) +
  slogan("同袍同泽", 240, 310, 64);

/** A sheet stands out of it. */
const opened =
  `<rect x="10" y="150" width="460" height="456" rx="28" fill="#6e150b" ${trim}/>` +
  `<rect x="40" y="8" width="400" height="500" rx="18" fill="${vertical("#fff6de", "#f0d9a4")}" ${trim} filter="${shadow()}"/>` +
  `<path d="M10 410 Q240 520 470 410 V578 Q470 606 442 606 H38 Q10 606 10 578 Z" fill="${silk()}" ${trim} filter="${shadow({ y: -3 })}"/>`;

const seal =
  `<circle cx="80" cy="78" r="70" fill="${vertical(...gold)}" stroke="#7a4a16" stroke-width="3" filter="${shadow()}"/>` +
  `<circle cx="80" cy="78" r="58" fill="none" stroke="#a8702a" stroke-width="2.5"/>` +
  lettering("开", { x: 80, y: 106, size: 84, fill: "#7a1a0c" });

const rays = Array.from({ length: 18 }, (_, i) => `<path d="M0 0 L-30 -370 H30 Z" transform="rotate(${i * 20})"/>`).join("");
const light = `<mask id="rays"><g transform="translate(370 370)" fill="#fff">${rays}</g></mask><circle cx="370" cy="370" r="370" mask="url(#rays)" fill="${radial(["#ffe08a", 0.5, 0.8], ["#ffe08a", 1, 0])}"/>`;

const coins = [coin(52, 150, 30, 20), coin(30, 82, 20, -15), coin(76, 30, 15, 40), coin(508, 140, 28, -25), coin(530, 66, 21, 10)];
const words = (text: string, fill: string, y = 50) => lettering(text, { x: 170, y, size: 54, fill });
const caption = (text: string) => picture(160, 48, lettering(text, { x: 80, y: 35, size: 30, fill: brown, title: false }));

export default images("ui/legion", {
  img_redpacket_sealed: picture(W, H, sealed),
  img_redpacket_opened: picture(W, H, opened),
  btn_redpacket_open: picture(160, 160, seal),
  img_redpacket_light: picture(740, 740, light),
  img_redpacket_coins: picture(560, 190, coins.join("")),
  text_redpacket_succeed: picture(340, 68, words("恭喜获得", "#b3261a")),
  text_redpacket_fail: picture(
    340,
    190,
    words("红包未能开启", "#665a50") + `<g transform="translate(170 80) scale(1.05)">${drawingOf("皮水囊")}</g>`,
  ),
  btn_legion_plate21: caption("多谢赏赐"),
  btn_legion_plate16: caption("确 定"),
});
