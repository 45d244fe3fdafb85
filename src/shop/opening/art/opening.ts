import { image } from "#content/art/api";
import { emblem, poster, slogan, tones } from "../../art/poster";

export default image(
  "ui/activity/bg_zhzs",
  poster(630, 170, 210, tones.crimson, slogan("群雄并起", 220, 84, 62) + emblem("flying-flag", 530, 85, 110)),
);
