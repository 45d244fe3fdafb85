import { images } from "#content/art/api";
import { welfareBanner } from "../../art/poster";

export default images("ui/activity/recharge", {
  img_recharge_01: welfareBanner("orchard", "积日成厚礼"),
  img_recharge_02: welfareBanner("river", "累充赠豪礼"),
});
