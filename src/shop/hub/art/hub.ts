import { atlas, image, images } from "#content/art/api";
import { picture } from "#content/art/paint";
import { behindWindow, type PlaceName } from "#content/art/places/place";
import { presenter, scenic, slogan } from "../../art/poster";
import { entrance } from "./entrance";

const top = (where: PlaceName, first: string, second: string, front = "") =>
  scenic(710, 250, where, { focus: 0.62, words: 230, front: slogan(first, 220, 112, 76) + slogan(second, 250, 180, 40) + front });

export default [
  image("ui/activity/bg_activities_hub", behindWindow("street")),
  ...images("ui/activity", {
    img_activities_03: top("market", "金玉满堂", "每档首充 元宝翻倍", presenter("caocao", "元宝", 580, 250, false, false)),
    img_activities_04: top("pass", "通行宝券", "礼包基金 一券通兑", presenter("guojia", "点券", 580, 250, false, false)),
    img_activities_05: top("camp", "犒赏三军", "好礼云集 日日上新"),
    img_activities_07: top("fields", "一本万利", "一次投入 步步有赏"),
    img_activities_pack: picture(260, 240, presenter("zhaoyun", "礼包", 130, 240, false, false)),
  }),
  atlas("ui/activity/atlas/activityShop", {
    btn_activities_zxlb: entrance({
      where: "orchard",
      who: "daqiao",
      item: "养成材料自选箱",
      title: "自选礼包",
      line: "心仪道具 随心挑选",
    }),
    btn_activities_czlb: entrance({
      where: "river",
      who: "sunshangxiang",
      item: "礼包",
      title: "超值礼包",
      line: "每日每周 免费有礼",
    }),
    btn_activities_jrtq: entrance({
      where: "market",
      who: "huangyueying",
      item: "孔明灯",
      title: "节日特权",
      line: "佳节犒军 限时开放",
    }),
    btn_activities_yk: entrance({
      where: "lake",
      who: "diaochan",
      item: "月卡",
      title: "月卡",
      line: "月俸丰厚 天天领赏",
      light: "night",
    }),
    btn_activities_zsk: entrance({ where: "summit", who: "liubei", item: "终身卡", title: "终身卡", line: "一次购买 终身享用" }),
    btn_activities_yx: entrance({ where: "palace", who: "sunquan", item: "传国玉玺", title: "传国玉玺", line: "受命于天 既寿永昌" }),
    btn_activities_fl: entrance({ where: "bamboo", who: "yuanshao", item: "金钱", title: "返利基金", line: "每日登录 超值返还" }),
  }),
];
