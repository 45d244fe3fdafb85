/** A horse gallops out of the dark, in the light of its quality. */
import { qualityColor } from "#content/art/palette";
import { effect, type Layer, sparks } from "#content/effect";

function arrival(name: string, quality: number, rank: number) {
  const color = qualityColor(quality);
  const end = 0.8 + rank * 0.1;
  const burst = end - 0.4;
  const ring = (start: number): Layer => ({
    frame: "ring",
    color: "#ffe6a0",
    scale: [
      [start, 4, "quadIn"],
      [start + 0.4, 0.6],
    ],
    opacity: [
      [start, 0],
      [start + 0.25, 220],
      [start + 0.4, 0],
    ],
  });
  return effect(name, {
    seconds: end,
    layers: [
      {
        frame: "rays",
        color,
        scale: [
          [0, 0.6],
          [end, 2 + rank * 0.5],
        ],
        angle: [
          [0, 0],
          [end, 60],
        ],
      },
      {
        frame: "glow",
        color,
        scale: [
          [0, 1],
          [end, 4.5],
        ],
      },
      {
        frame: "ui/horse/atlas/horse:img_horse_shadow",
        x: [
          [0, -300, "quadOut"],
          [end, 0],
        ],
        y: Array.from({ length: 7 }, (_, i) => [(end * i) / 6, i % 2 ? 22 : 0, "sineInOut"]),
        angle: Array.from({ length: 7 }, (_, i) => [(end * i) / 6, i % 2 ? 5 : -7, "sineInOut"]),
        scale: [
          [0, 0.6],
          [end, 1.8],
        ],
        opacity: [
          [0, 0],
          [0.2, 255],
        ],
      },
      Array.from({ length: rank }, (_, i) => ring(i * 0.14)),
      {
        frame: "glow",
        color: "#fff6dc",
        scale: [
          [burst, 0, "quadIn"],
          [end, 8],
        ],
      },
      sparks({ count: 6 + rank * 6, color, reach: 360, seconds: 0.35, delay: burst - 0.05, size: 0.9 }),
    ],
  });
}

export default [...[1, 2, 3, 4].flatMap((rank) => arrival(`tx_ui_ma_ck_0${rank}`, rank + 1, rank)), ...arrival("tx_ui_dj_ck_01", 8, 4)];
