import { image } from "#content/art/api";
import { poster, presenter, slogan } from "../../art/poster";

const front = presenter("zhangfei", "醒神汤", 506, 280) + slogan("军中开宴", 196, 130, 74) + slogan("一日三餐 按时领赏", 196, 196, 38);

export default image("ui/activity/bg_daily_reward", poster(630, 280, 280, "camp", front));
