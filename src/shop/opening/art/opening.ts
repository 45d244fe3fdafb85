import { image } from "#content/art/api";
import { poster, presenter, slogan } from "../../art/poster";

export default image(
  "ui/activity/bg_zhzs",
  poster(630, 170, 210, "street", slogan("群雄并起", 220, 84, 62) + presenter("caocao", "出征令", 530, 170)),
);
