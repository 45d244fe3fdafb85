/** What hangs beside and behind a figure. */
import { vertical } from "#content/art/paint";
import { plateOf } from "./armour";
import { frameOf } from "./frame";
import { campCloth, type Look } from "./look";
import { stanceOf } from "./pose";
import { at, cloth, darker, lighted, lighter, shape, stroke } from "./strokes";

const gold = "#f0c26a";

/** A cloak, or a lady's long ribbon. */
export function cape(look: Look): string {
  if (look.dress === "gown") {
    const ribbon = lighter(look.accent, 0.45);
    return (
      shape(
        "M-34 250 C-90 236 -126 274 -130 326 C-133 366 -108 388 -116 424 C-121 444 -134 456 -147 455 C-132 474 -102 464 -95 432 C-88 394 -110 372 -105 332 C-100 296 -76 272 -38 276 Z",
        cloth(ribbon),
      ) + shape("M40 262 C92 270 122 318 116 366 C112 402 128 424 150 428 C130 446 100 430 96 396 C94 350 82 304 38 290 Z", cloth(ribbon))
    );
  }
  const lord = look.hat === "emperor";
  // Light troops and scholars have none, unless they are given one.
  const light =
    look.dress === "hide" || (look.dress === "robe" && !lord) || (look.dress === "armour" && ["leather", "bare"].includes(plateOf(look)));
  if (look.cloak === "none" || (light && !look.cloak)) return "";
  const color = look.cloak ?? (lord ? look.accent : campCloth[look.camp]);
  const { shoulder } = frameOf(look);
  const left = shoulder + 84;
  const silk = vertical(lighter(color, 0.14), [darker(color, 0.08), 0.4], darker(color, 0.52));
  if (stanceOf(look).windy) {
    const hem = "C-182 288 -200 312 -180 342 C-158 348 -174 384 -150 410 C-122 404 -124 440 -96 456 C-66 444 -50 470 -16 460";
    return lighted(
      shape(`M${-shoulder + 4} 204 C${-shoulder - 20} 232 -130 262 -192 258 ${hem} L60 440 L${shoulder - 8} 206 Z`, silk) +
        stroke(
          `M${-shoulder - 6} 244 C-96 280 -130 300 -172 312 M${-shoulder - 4} 270 C-92 320 -120 350 -154 376 M${-shoulder + 4} 300 C-76 360 -92 400 -116 430`,
          darker(color, 0.62),
          3,
          0.7,
        ) +
        at(7, -4, stroke(`M-192 258 ${hem}`, gold, 3.4)),
    );
  }
  return lighted(
    shape(
      `M${-shoulder + 8} 206 C${-shoulder - 2} 290 ${-shoulder - 16} 350 ${-left - 14} 452 C${-left + 6} 444 ${-left + 14} 476 ${-left + 38} 470 C-70 462 -64 496 -36 488 C-8 480 4 500 30 488 ` +
        `C54 478 66 494 84 478 C100 466 108 470 118 462 C104 390 ${shoulder + 8} 330 ${shoulder - 8} 206 Z`,
      silk,
    ) +
      stroke(
        `M${-shoulder - 6} 330 C${-shoulder - 20} 380 ${-left + 30} 410 ${-left + 16} 452 M${-shoulder + 2} 330 C-76 400 -82 430 -84 466 M-36 440 V478 M30 440 V476 M${shoulder + 6} 300 C${shoulder + 26} 370 96 420 98 460`,
        darker(color, 0.62),
        3,
        0.7,
      ) +
      stroke(
        `M${-left - 10} 441 C${-left + 10} 434 ${-left + 16} 466 ${-left + 38} 460 C-70 452 -64 486 -36 478 C-8 470 4 490 30 478 C54 468 66 484 84 468 C100 456 108 460 116 453`,
        gold,
        3.4,
      ),
  );
}
