import { atlas, images } from "#content/art/api";
import { goldEdge, panel, raisedPlate, rect } from "#content/art/kit";
import { horizontal, picture } from "#content/art/paint";
import type { PlaceName } from "#content/art/places/place";
import { poster, slogan } from "../../art/poster";

const tier = (where: PlaceName, title: string, name: string) =>
  poster(630, 1100, 440, where, slogan(title, 176, 100, 56) + slogan(name, 176, 206, 96));

/** A day's strip, coloured behind its name. */
function day(color: string) {
  const box = { x: 0, y: 0, w: 596, h: 124, r: 12 };
  return picture(
    596,
    124,
    rect(box, `fill="${horizontal([color, 0], [color, 0.2], ["#241610", 0.34], ["#241610", 1])}"`) + goldEdge(box, 2),
  );
}

export default [
  ...images("ui/activity", {
    bg_first_pay_01: tier("pass", "一身是胆", "赵子龙"),
    bg_first_pay_02: tier("cliffs", "运筹帷幄", "诸葛亮"),
    bg_first_pay_03: tier("desert", "天下无双", "吕奉先"),
  }),
  atlas("ui/activity/atlas/actFrist", {
    btn_sc_01: panel("#ffe9a0", "#e0701c", { size: 52, radius: 11, line: 4 }),
    btn_sc_02: raisedPlate("#dcc9a4", "#c4a878", "#7a5630"),
    bg_activities_01: day("#2f6238"),
    bg_activities_02: day("#6a3c20"),
    bg_activities_04: day("#962c18"),
    bg_activities_05: day("#2a5a4c"),
  }),
];
