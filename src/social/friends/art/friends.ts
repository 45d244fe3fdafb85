/** The tabs of the friends' window, and the flags of the first three. */
import { atlas, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering } from "#content/art/kit";
import { picture, vertical } from "#content/art/paint";
import { cream, gold } from "#content/art/palette";

const tab = (symbol: string, name: string): Picture =>
  picture(220, 56, icon(symbol, { x: 10, y: 6, size: 44 }) + lettering(name, { x: 136, y: 40, size: 34, fill: cream }));

const flag = (color: string): Picture =>
  picture(
    56,
    72,
    `<path d="M4 3 H52 V68 L28 54 L4 68 Z" fill="${color}" stroke="${vertical(...gold)}" stroke-width="3" stroke-linejoin="round"/>`,
  );

export default [
  atlas("ui/friend/friend", {
    icon_friend_game: tab("three-friends", "我的好友"),
    icon_friend_recommend: tab("shaking-hands", "推荐好友"),
  }),
  atlas("ui/copy/atlas/copy", { img_qxzb_flag01: flag("#a8351f"), img_qxzb_flag02: flag("#5c3490"), img_qxzb_flag03: flag("#2f5c94") }),
];
