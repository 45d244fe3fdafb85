/** What each general looks like, by the key of the roster. */
import type { Look } from "./figure/look";

const white = "#e6dfd2";
const grey = "#a59c92";
const tan = "#dca878";

type Own = Omit<Look, "camp" | "sign">;

export const looks: Record<string, Own> = {
  // 魏
  caoren: { weapon: "sabre", other: "shield", dress: "armour", hat: "helmet", beard: "moustache", accent: "#c9a14a", cloth: "#41618f" },
  xuchu: { weapon: "sabre", dress: "hide", hat: "topknot", beard: "full", skin: tan, accent: "#a8351f", cloth: "#b9853c", mood: "fierce", mark: "scar" },
  dianwei: { weapon: "axe", other: "axe", dress: "armour", hat: "band", beard: "bristle", skin: "#c68f62", accent: "#6a3f8f", cloth: "#4b4047", mood: "fierce" },
  xiahoudun: { weapon: "sabre", other: "arrow", dress: "armour", hat: "crown", beard: "goatee", accent: "#3f6fb6", cloth: "#39496b", mood: "fierce", mark: "eyepatch" },
  xuhuang: { weapon: "axe", dress: "armour", hat: "scarf", beard: "full", accent: "#e8dcc0", cloth: "#5a6f86", mood: "calm" },
  zhangliao: { weapon: "glaive", dress: "armour", hat: "lion", beard: "scholar", accent: "#2f7fb4", cloth: "#37598c", mood: "fierce" },
  lidian: { weapon: "bow", dress: "armour", hat: "crown", beard: "none", accent: "#5f97c9", cloth: "#8d9db0", mood: "kind" },
  zhanghe: { weapon: "bow", other: "arrow", dress: "armour", hat: "wings", beard: "moustache", accent: "#8a5fc0", cloth: "#4d4a86", mood: "sly" },
  xiahouyuan: { weapon: "bow", dress: "armour", hat: "helmet", beard: "full", accent: "#e0762c", cloth: "#8c3a24", mood: "fierce" },
  xunyu: { weapon: "scroll", dress: "robe", hat: "minister", beard: "goatee", accent: "#3f6fb6", cloth: "#7d98bd", mood: "kind" },
  guojia: { weapon: "feather", other: "pill", dress: "robe", hat: "topknot", accent: "#3c5f9c", cloth: "#aebdd6", mood: "sly" },
  simayi: { weapon: "feather", dress: "robe", hat: "minister", beard: "scholar", hair: grey, accent: "#5b4a92", cloth: "#3d3858", mood: "sly" },
  // 蜀
  liaohua: { weapon: "sword", other: "shield", dress: "armour", hat: "helmet", beard: "full", hair: grey, accent: "#c8742c", cloth: "#5d7d4c" },
  weiyan: { weapon: "sabre", other: "shield", dress: "armour", hat: "lion", beard: "full", skin: "#b5634a", accent: "#b03a26", cloth: "#4a3b36", mood: "fierce" },
  zhangfei: { weapon: "snake", dress: "armour", hat: "band", beard: "bristle", skin: "#b98260", accent: "#c2452c", cloth: "#3b3436", mood: "fierce" },
  machao: { weapon: "spear", dress: "armour", hat: "lion", accent: "#f0ead8", cloth: "#c9a85a", mood: "fierce" },
  zhaoyun: { weapon: "spear", dress: "armour", hat: "helmet", accent: "#4a8fd0", cloth: "#b9c6cf" },
  guanyu: { weapon: "glaive", dress: "armour", hat: "scarf", beard: "long", skin: "#d9694a", accent: "#3d8a55", cloth: "#3f7a4c", mood: "fierce" },
  wangping: { weapon: "bow", dress: "armour", hat: "band", beard: "moustache", skin: tan, accent: "#7c9a3e", cloth: "#6d6a44" },
  huangzhong: { weapon: "bow", other: "arrow", dress: "armour", hat: "wings", beard: "full", hair: white, accent: "#d8a032", cloth: "#a97a2c" },
  madai: { weapon: "bow", dress: "armour", hat: "crown", accent: "#6fb6d8", cloth: "#5f8798", mood: "sly" },
  masu: { weapon: "scroll", dress: "robe", hat: "crown", beard: "moustache", accent: "#3f8a66", cloth: "#a9c39a", mood: "sly" },
  huangyueying: { weapon: "scroll", other: "lamp", dress: "gown", hat: "buns", hair: "#8a5228", accent: "#e0a034", cloth: "#5d9a72", mark: "blush" },
  zhugeliang: { weapon: "feather", dress: "robe", hat: "scholar", beard: "scholar", accent: "#4b8d8a", cloth: "#dfe6da", mood: "kind" },
  // 吴
  panzhang: { weapon: "mace", other: "shield", dress: "armour", hat: "band", beard: "moustache", skin: tan, accent: "#d08a34", cloth: "#77403a", mood: "fierce" },
  huanggai: { weapon: "mace", other: "mace", dress: "armour", hat: "helmet", beard: "full", hair: white, accent: "#d6402c", cloth: "#8a4a2c", mood: "fierce" },
  zhoutai: { weapon: "sabre", other: "shield", dress: "hide", hat: "band", beard: "goatee", skin: tan, accent: "#b03a26", cloth: "#8a6a4a", mood: "fierce", mark: "scar" },
  lingtong: { weapon: "sword", other: "sword", dress: "armour", hat: "band", accent: "#e0803a", cloth: "#a9533c" },
  ganning: { weapon: "sabre", dress: "armour", hat: "pheasant", beard: "moustache", accent: "#e0a034", cloth: "#b4402c", mood: "sly", mark: "tattoo" },
  sunce: { weapon: "spear", dress: "armour", hat: "crown", accent: "#f0b93a", cloth: "#c0452c", mood: "fierce" },
  handang: { weapon: "bow", dress: "armour", hat: "helmet", beard: "full", hair: grey, accent: "#d8683a", cloth: "#7d5a44" },
  sunshangxiang: { weapon: "bow", dress: "war_gown", hat: "buns", accent: "#f0a0a8", cloth: "#c8432f", mark: "blush", mood: "kind" },
  taishici: { weapon: "bow", other: "mace", dress: "armour", hat: "wings", beard: "goatee", accent: "#d6402c", cloth: "#6c7c8a", mood: "fierce" },
  lusu: { weapon: "scroll", dress: "robe", hat: "minister", beard: "full", accent: "#b8452c", cloth: "#c9a27a", mood: "kind" },
  daqiao: { weapon: "round_fan", dress: "gown", hat: "phoenix", accent: "#e0703a", cloth: "#d9604a", mark: "blush", mood: "kind" },
  zhouyu: { weapon: "feather", other: "sword", dress: "robe", hat: "crown", accent: "#c0301c", cloth: "#d9765a" },
  // 群
  huaxiong: { weapon: "glaive", dress: "armour", hat: "wings", beard: "full", accent: "#8a3a5a", cloth: "#5c4a6c", mood: "fierce" },
  yanliang: { weapon: "glaive", dress: "armour", hat: "helmet", beard: "moustache", skin: tan, accent: "#e0a034", cloth: "#8c6a2c", mood: "fierce" },
  dongzhuo: { weapon: "sword", dress: "robe", hat: "emperor", beard: "bristle", accent: "#c0301c", cloth: "#4a3450", mood: "fierce", bulk: 1.05 },
  zhangxiu: { weapon: "spear", dress: "armour", hat: "crown", beard: "goatee", accent: "#7ab0a0", cloth: "#6a7c74" },
  wenchou: { weapon: "spear", dress: "armour", hat: "helmet", beard: "bristle", skin: "#c48a64", accent: "#4d8fd0", cloth: "#4c4a5c", mood: "fierce" },
  lvbu: { weapon: "halberd", dress: "armour", hat: "pheasant", accent: "#d6402c", cloth: "#8a2b2c", mood: "fierce" },
  zhangren: { weapon: "bow", dress: "armour", hat: "helmet", beard: "goatee", accent: "#b99a4a", cloth: "#6c5a7c" },
  gongsunzan: { weapon: "bow", dress: "armour", hat: "lion", beard: "moustache", accent: "#f4efe2", cloth: "#aab4bd" },
  zhurong: { weapon: "bow", other: "arrow", dress: "war_gown", hat: "feathers", skin: "#dca070", accent: "#e0582c", cloth: "#b4502c", mood: "fierce", mark: "tattoo" },
  chengong: { weapon: "scroll", dress: "robe", hat: "scarf", beard: "scholar", accent: "#6a5a86", cloth: "#b6a8c6" },
  diaochan: { weapon: "round_fan", dress: "gown", hat: "flower", accent: "#e06a96", cloth: "#c85c8c", mark: "blush" },
  huatuo: { weapon: "staff", other: "pill", dress: "robe", hat: "topknot", beard: "long", hair: white, accent: "#5f9a6c", cloth: "#c9d3b4", mood: "kind" },
  // 异族与诸侯
  maogan: { weapon: "sabre", dress: "hide", hat: "skull", beard: "full", skin: "#c98a5c", accent: "#8c2f24", cloth: "#8a6a4a", mood: "fierce", mark: "scar" },
  yufulo: { weapon: "mace", dress: "hide", hat: "band", beard: "goatee", skin: "#c98a5c", accent: "#3f6fb6", cloth: "#a59078", mood: "sly" },
  doubin: { weapon: "axe", dress: "armour", hat: "skull", beard: "bristle", skin: "#b9805a", accent: "#c8742c", cloth: "#5c4632", mood: "fierce" },
  tadun: { weapon: "bow", other: "arrow", dress: "hide", hat: "feathers", beard: "moustache", skin: "#c98a5c", accent: "#4d8f52", cloth: "#8f7a52", mood: "fierce", mark: "tattoo" },
  muludawang: { weapon: "staff", dress: "hide", hat: "skull", beard: "long", hair: white, skin: "#a86c44", accent: "#7a4aa0", cloth: "#d0a040", mood: "sly", mark: "tattoo" },
  shamoke: { weapon: "club", dress: "hide", hat: "feathers", beard: "bristle", skin: "#b2543c", accent: "#4a7ab0", cloth: "#6c7a4a", mood: "fierce", mark: "tattoo" },
  wutugu: { weapon: "club", other: "shield", dress: "hide", hat: "skull", beard: "bristle", skin: "#8fa05c", accent: "#c8742c", cloth: "#6a4a32", mood: "fierce", bulk: 1.06 },
  menghuo: { weapon: "club", dress: "hide", hat: "feathers", beard: "full", skin: "#c98556", accent: "#d0452c", mood: "fierce" },
  caocao: { weapon: "sword", dress: "robe", hat: "emperor", beard: "scholar", skin: "#f6e6d0", accent: "#b03a26", cloth: "#33476e", mood: "sly" },
  liubei: { weapon: "sword", other: "sword", dress: "robe", hat: "emperor", beard: "goatee", accent: "#d9b04a", cloth: "#3d7a4c", mood: "kind" },
  sunquan: { weapon: "sword", dress: "robe", hat: "emperor", beard: "scholar", hair: "#6a3a5a", accent: "#e0b040", cloth: "#a8351f" },
  yuanshao: { weapon: "sword", dress: "robe", hat: "emperor", beard: "moustache", accent: "#d9a23a", cloth: "#7a5a3a", mood: "sly" },
};
