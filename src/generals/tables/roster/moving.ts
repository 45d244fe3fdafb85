/** Generals who have a moving figure in "char/generalSpine/<key>/<key>", by class and camp. */
export const moving: readonly string[] = [
  ...["dianwei", "zhangfei", "zhoutai", "dongzhuo"],
  ...["zhangliao", "zhaoyun", "guanyu", "sunce", "lvbu"],
  ...["xiahouyuan", "huangzhong", "sunshangxiang", "zhurong"],
  ...["simayi", "zhugeliang", "zhouyu", "diaochan"],
];
