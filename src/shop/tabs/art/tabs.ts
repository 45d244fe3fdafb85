/*
 * Draws the pictures that the tabs load by name; a key renamed here must be renamed in the tab
 * items too.
 */
import { atlas } from "#content/art/api";
import { lettering, roundButton } from "#content/art/kit";
import { picture } from "#content/art/paint";

/**
 * The text is set lower than the middle by about a third of its size, to look centred: 26 + 13.6
 * at the defaults.
 */
const words = (text: string, width = 170, height = 52, size = 40) =>
  picture(width, height, lettering(text, { x: width / 2, y: height / 2 + size * 0.34, size, fill: "#6e2410" }));

export default atlas("ui/activity/atlas/activity", {
  text_value_03: words("每日礼包"),
  text_value_04: words("每周礼包"),
  icon_value_01: roundButton(48, "sun"),
  icon_value_02: roundButton(48, "scroll-unfurled"),
  text_zhzs_01: words("任 务"),
  text_zhzs_03: words("战 力"),
  text_zhzs_05: words("礼 包"),
  ...Object.fromEntries(["一", "二", "三", "四"].map((day, i) => [`text_date0${i + 1}`, words(`第${day}天`, 100, 40, 30)])),
});
