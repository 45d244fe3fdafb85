/** The truce over a protected city, the flags of a report and the seals of the official posts. */
import { pass } from "#battle/objects/art/maps";
import { atlas, image, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lacquerPlate, lettering, roundButton } from "#content/art/kit";
import { mix, picture, radial } from "#content/art/paint";
import { brown, cream, qualityColor } from "#content/art/palette";
import { POSTS } from "../tables/siege";

const dome = picture(
  210,
  210,
  `<circle cx="105" cy="105" r="102" fill="${radial(["#ffe9a0", 0, 0], ["#ffe9a0", 0.7, 0.16], ["#fff3c8", 1, 0.7])}" stroke="#fff6d8" stroke-width="2.5"/>` +
    `<path d="M34 70 A80 80 0 0 1 80 28" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".7"/>`,
);

const board = lacquerPlate(116, 62, 14);
const truce = { width: 116, height: 62, svg: board.svg + lettering("免战", { x: 58, y: 43, size: 36, fill: cream }) };

const flag = (color: string): Picture => picture(52, 52, icon("flying-flag", { x: 2, y: 2, size: 48, color }));

const SIGNS = ["round-shield", "broadsword", "spears", "bow-arrow", "drum", "flying-flag", "gong", "tiger-head", "sea-dragon"];

const posts = POSTS.flatMap(([name], i) => {
  const color = qualityColor(Math.max(1, i));
  const width = name.length * 40;
  return [
    [`icon_position0${i + 1}`, roundButton(92, SIGNS[i], [mix(color, "#2b1a14", 0.25), mix(color, "#2b1a14", 0.65)])],
    [`font_position_0${i + 1}`, picture(170, 52, lettering(name, { x: width / 2 + 2, y: 40, size: 40, fill: brown }))],
  ];
});

export default [
  image("ui/capture/bg_pass", pass()),
  atlas("ui/capture/atlas/capture", { dome, truce }),
  atlas("common/atlas/common", { icon_log_flag01: flag("#b8301a"), icon_log_flag02: flag("#cdbfa4") }),
  atlas("ui/offices/offices", Object.fromEntries(posts)),
];
