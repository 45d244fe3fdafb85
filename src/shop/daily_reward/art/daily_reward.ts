import { image } from "#content/art/api";
import { emblem, poster, slogan, tones } from "../../art/poster";

const front = emblem("bowl-of-rice", 496, 150, 160) + slogan("犒赏三军", 196, 130, 74) + slogan("一日三餐 准时开宴", 196, 196, 38);

export default image("ui/activity/bg_daily_reward", poster(630, 280, 280, tones.dusk, front));
