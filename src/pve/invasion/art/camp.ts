/** The invaders' camp in the southern jungle, by torchlight. */
import { brazier, skull, tuft } from "#battle/objects/art/kit/props";
import { box, flag, oval, RED, ring, Scatter, shade, times } from "#battle/objects/art/kit/shapes";
import { image } from "#content/art/api";
import { picture, vertical } from "#content/art/paint";
import { mist, range, sun } from "#content/art/scenery";
import { at, both, cloth, shape, stroke, tone } from "#generals/art/figure/strokes";

const [W, H] = [596, 640];
const chance = new Scatter(412);

const frond = (x: number, y: number, turn: number, scale: number, color: string): string =>
  at(
    x,
    y,
    shape("M0 0Q30 -44 120 -16L100 -10L108 2L82 0L86 14L60 6L58 20L34 8Z", cloth(color), 1.6) +
      stroke("M4 -1Q50 -24 114 -15", "#1f3a28", 1.6),
    { turn, scale },
  );

const palm = (x: number, y: number, start: number): string =>
  times(5, (i) => frond(x, y, start + i * 28, 1.35 - (i % 2) * 0.25, i % 2 ? "#4f8448" : "#2f6440"));

const mask = (y: number, color: string): string =>
  box(-24, y, 48, 58, cloth(color), 1.8, 6) +
  both(shape(`M4 ${y + 22}L19 ${y + 12}V${y + 25}Z`, "#ffe070", 1.2)) +
  box(-14, y + 36, 28, 12, "#2a1710", 0) +
  times(4, (i) => tone(`M${i * 7 - 14} ${y + 36}h7l-3.5 8Z`, "#fff3d6"));

const totem =
  shade(4, 2, 34, 9) + mask(-58, "#8a5a34") + mask(-116, "#3f7a68") + mask(-174, RED) + at(0, -186, skull(0, 0, 0), { scale: 2 });

const fence = times(28, (i) => shape(`M${i * 22 - 6} 440v${-chance.span(70, 92)}l11 -20l11 20V440Z`, i % 2 ? "#5a3c28" : "#4a3020", 1.6));

const peaks = [
  { x: 50, height: 190, reach: 130 },
  { x: 220, height: 120, reach: 110 },
  { x: 420, height: 150, reach: 120 },
  { x: 570, height: 210, reach: 120 },
];

export default image(
  "ui/alien_invade/bg_camp",
  picture(
    W,
    H,
    `<rect width="${W}" height="${H}" fill="${vertical("#3a1c2c", "#a8402a", "#f0a050", "#f0a050")}"/>` +
      sun(298, 230, 110, "#ffc070") +
      range(peaks, { width: W, base: 350, bottom: 440, fill: vertical("#5a2c30", "#8a4430") }) +
      mist(W, 290, 110, "#f0a060", 0.5) +
      fence +
      `<rect y="436" width="${W}" height="204" fill="${vertical("#7a5636", "#3c2a1e")}"/>` +
      oval(298, 530, 200, 52, "#94704a") +
      ring(298, 530, 180, 43, "#c9482c", 5, "22 12") +
      shade(298, 534, 110, 20, 0.4) +
      times(26, () => tuft(chance.span(0, W), chance.span(450, 630), "#4f6434")) +
      at(W / 2, 0, both(at(226, 490, totem) + at(196, 590, brazier(0, 0), { scale: 1.5 }) + palm(310, -14, 92) + palm(316, 650, 176))) +
      flag(112, 440, 130, "#2f6440", { sign: "蛮" }) +
      flag(484, 440, 130, "#2f6440", { sign: "蛮", wind: -1 }),
  ),
);
