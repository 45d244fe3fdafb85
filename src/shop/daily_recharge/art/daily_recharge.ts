import { atlas, image } from "#content/art/api";
import { greyButton, mainButton } from "#content/art/kit";
import { welfareBanner } from "../../art/poster";

export default [
  image("ui/welfare/bg_daily_recharge", welfareBanner("lake", "天天得厚赏")),
  atlas("ui/welfare/atlas/actMrcz", { btn_recharge_yellow01: mainButton(280, 92), btn_recharge_yellow02: greyButton(280, 92) }),
];
