import { image } from "#content/art/api";
import { poster, presenter, slogan } from "../../art/poster";

export default image(
  "ui/shop/bg_black_market",
  // The night market itself lies behind the window: here its goods come ashore.
  poster(684, 220, 230, "river", presenter("lusu", "奇珍宝匣", 580, 220) + slogan("奇货可居 过时不候", 236, 116, 50), "night"),
);
