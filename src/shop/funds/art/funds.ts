import { atlas, images } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { lacquerPlate, panel, rect } from "#content/art/kit";
import { picture } from "#content/art/paint";
import type { LightName } from "#content/art/places/light";
import type { PlaceName } from "#content/art/places/place";
import { poster, presenter, slogan } from "../../art/poster";
import { entrance } from "../../hub/art/entrance";

const FUNDS: { name: string; line: string; who: string; item: string; where: PlaceName; light?: LightName }[] = [
  { name: "等级基金", line: "加官进爵 级级有赏", who: "caocao", item: "战功", where: "street" },
  { name: "锻造基金", line: "炉火愈旺 回报愈丰", who: "zhangfei", item: "陨铁", where: "mine" },
  { name: "剑阁基金", line: "一夫当关 层层厚赏", who: "zhugeliang", item: "攻城战功", where: "cliffs" },
  { name: "天下基金", line: "攻城略地 关关犒军", who: "guanyu", item: "出征令", where: "redcliffs" },
];

/** A picture for each fund in each phase. */
const each = (prefix: string, draw: (fund: (typeof FUNDS)[number]) => Picture): Record<string, Picture> =>
  Object.fromEntries(
    FUNDS.flatMap((fund, i) => [
      [`${prefix}_${i + 1}_1`, draw(fund)],
      [`${prefix}_${i + 1}_2`, draw({ ...fund, name: `${fund.name}二期`, light: "spring" })],
    ]),
  );

export default [
  ...images(
    "ui/activity/gift_pack",
    // The button lies below the presenter.
    each("bg_fund", ({ where, light, who, item }) => poster(630, 290, 230, where, presenter(who, item, 510, 212), light)),
  ),
  atlas(
    "ui/activity/atlas/activityShop",
    each("btn_activities_fund", ({ name, ...fund }) => entrance({ ...fund, title: name })),
  ),
  atlas("ui/activity/atlas/giftPack", {
    ...each("text_fund", ({ name }) => picture(400, 84, slogan(name, 200, 62, 62))),
    bg_gift_01: panel("#ead6a6", "#c9a468"),
    bg_gift_02: panel("#e6d0d8", "#a884b0"),
    bg_gift_04: lacquerPlate(112, 60),
    bg_gift_05: picture(112, 56, rect({ x: 7, y: 7, w: 98, h: 42, r: 21 }, `fill="#5c5048" stroke="#3c322c" stroke-width="3"`)),
  }),
];
