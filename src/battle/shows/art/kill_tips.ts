/** The pictures of the kill banner. */
import { atlas, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering } from "#content/art/kit";
import { horizontal, picture, radial, vertical } from "#content/art/paint";
import { gold, ink, ivory } from "#content/art/palette";
import { HEAD_FRAME } from "../../objects/units/unit_const";

const frame = (light: string, dark: string): Picture =>
  picture(
    116,
    116,
    `<circle cx="58" cy="58" r="57" fill="${ink[1]}"/><circle cx="58" cy="58" r="52" fill="${radial(light, dark)}" stroke="${vertical(...gold)}" stroke-width="6"/>`,
  );

/** Stands in for a head, so it lies where the bust of one does. */
const side = (symbol: string): Picture => picture(160, 160, icon(symbol, { x: 50, y: 50 + 160 * HEAD_FRAME.drop, size: 60, color: ivory }));

const fading = (color: string, opacity: number): string =>
  horizontal([color, 0, 0], [color, 0.18, opacity], [color, 0.82, opacity], [color, 1, 0]);

export default atlas("battle/view/atlas/battle_ui", {
  frame_kill_01: frame("#5cc08c", "#1f6a4a"),
  frame_kill_02: frame("#e0604a", "#7e1a10"),
  icon_kill_we: side("crossed-swords"),
  icon_kill_enemy: side("crossed-axes"),
  kill_band: picture(
    560,
    92,
    `<rect width="560" height="92" fill="${fading("#3a0f0a", 0.9)}"/>` +
      [2, 87].map((y) => `<rect y="${y}" width="560" height="3" fill="${fading(gold[1], 1)}"/>`).join(""),
  ),
  kill_word: picture(
    160,
    84,
    lettering("击破", { x: 80, y: 64, size: 68, fill: vertical("#fff6b0", "#ffc030", "#f07a20"), edge: ink[1], line: 7 }),
  ),
});
