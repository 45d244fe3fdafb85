import { images } from "#content/art/api";
import { tones, welfareBanner } from "../../art/poster";

export default images("ui/activity/recharge", {
  img_recharge_01: welfareBanner(tones.jade, "积日成厚礼"),
  img_recharge_02: welfareBanner(tones.crimson, "累充赠豪礼"),
});
