import { atlas, image, images } from "#content/art/api";
import { picture } from "#content/art/paint";
import { emblem, poster, presenter, slogan, type Tones, tones } from "../../art/poster";
import { entrance } from "./entrance";

const top = (colors: Tones, first: string, second: string, front = "") =>
  poster(710, 250, 300, colors, slogan(first, 220, 112, 76) + slogan(second, 250, 180, 40) + front);

export default [
  image("ui/activity/bg_activities_hub", poster(750, 1624, 900, tones.dusk)),
  ...images("ui/activity", {
    img_activities_03: top(tones.dusk, "金玉满堂", "每档首充 元宝翻倍", presenter("caocao", "sycee", 580, 250)),
    img_activities_04: top(tones.violet, "通行宝券", "礼包基金 一券通兑", presenter("guojia", "paper-note", 580, 250)),
    img_activities_05: top(tones.crimson, "犒赏三军", "好礼云集 日日上新"),
    img_activities_07: top(tones.jade, "一本万利", "一次投入 步步有赏"),
    img_activities_pack: picture(260, 240, emblem("open-treasure-chest", 130, 120, 140)),
  }),
  atlas("ui/activity/atlas/activityShop", {
    btn_activities_zxlb: entrance(tones.jade, "daqiao", "swap-bag", "自选礼包", "心仪道具 随心挑选"),
    btn_activities_czlb: entrance(tones.dusk, "sunshangxiang", "present", "超值礼包", "每日每周 免费有礼"),
    btn_activities_jrtq: entrance(tones.crimson, "huangyueying", "asian-lantern", "节日特权", "佳节犒军 限时开放"),
    btn_activities_yk: entrance(tones.night, "diaochan", "moon", "月卡", "月俸丰厚 天天领赏"),
    btn_activities_zsk: entrance(tones.violet, "liubei", "sea-dragon", "终身卡", "一次购买 终身享用"),
    btn_activities_yx: entrance(tones.dusk, "sunquan", "bronze-seal", "传国玉玺", "受命于天 既寿永昌"),
    btn_activities_fl: entrance(tones.violet, "yuanshao", "coins-pile", "返利基金", "每日登录 超值返还"),
  }),
];
