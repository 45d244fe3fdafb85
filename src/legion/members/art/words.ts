/** The words on a member's row and menu, the rows' plates, and the banner on which an emblem is shown. */
import { atlas, type Picture } from "#content/art/api";
import { lettering, panel } from "#content/art/kit";
import { picture, vertical } from "#content/art/paint";
import { brown, cream, gold, lacquer } from "#content/art/palette";

const word = (text: string, fill = brown, size = 28): Picture =>
  picture(text.length * size + 2, size + 8, lettering(text, { x: (text.length * size) / 2 + 1, y: size + 1, size, fill, title: false }));

const tag = (text: string, tones: readonly string[], fill = cream): Picture =>
  picture(
    100,
    40,
    `<path d="M12 2 H88 L98 20 L88 38 H12 L2 20Z" fill="${vertical(...tones)}" stroke="${gold[2]}" stroke-width="2"/>` +
      lettering(text, { x: 50, y: 28, size: 22, fill, title: false }),
  );

const banner = picture(
  190,
  264,
  `<path d="M45 18 L95 3 L145 18" fill="none" stroke="${brown}" stroke-width="2.5"/>` +
    `<path d="M22 22 H168 V226 L132 214 L95 258 L58 214 L22 226Z" fill="${vertical("#4a3328", "#22150f")}" stroke="${gold[1]}" stroke-width="3" stroke-linejoin="round"/>` +
    `<path d="M32 40 H158 V212 L129 203 L95 243 L61 203 L32 212Z" fill="none" stroke="${lacquer[0]}" stroke-width="3"/>` +
    `<rect x="6" y="16" width="178" height="11" rx="5" fill="${vertical(...gold)}" stroke="${brown}" stroke-width="1.5"/>` +
    [11, 179]
      .map((x) => `<path d="M${x} 27 V62" stroke="${lacquer[0]}" stroke-width="2"/><path d="M${x} 56 l6 34 h-12Z" fill="${lacquer[0]}"/>`)
      .join(""),
);

export default [
  atlas("ui/legion/atlas/legion", {
    text_legion_02: tag("军团长", lacquer),
    text_legion_01: tag("副团长", ["#3f6a9c", "#1d3558"]),
    text_legion_03: tag("团员", ["#efe0bc", "#dcc594"], brown),
    text_legion_06: word("离线", "#665a50", 24),
    text_legion_07: word("在线", "#2c611c", 24),
    btn_legion_plate05: word("转让团长"),
    btn_legion_plate17: word("查看信息"),
    btn_legion_plate22: word("副团长"),
    btn_legion_plate23: word("解除"),
    btn_legion_plate24: word("任命"),
    btn_legion_plate07: word("踢 出", cream),
    btn_legion_plate19: word("退 出", cream),
    btn_legion_plate20: word("抢 占", cream),
    emblem_banner: banner,
    frame_chosen: panel("#ffe3a0", "#d0741c", { line: 4 }),
  }),
  atlas("ui/legion_battle/legion_battle", {
    bg_jtz_bg01: panel("#fcf4e0", "#c9a970"),
    bg_jtz_my: panel("#ffeab4", "#d08a2c", { line: 3 }),
  }),
];
