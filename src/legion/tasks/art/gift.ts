import { image } from "#content/art/api";
import { emblem, poster, slogan, tones } from "#shop/art/poster";

const front = emblem("present", 486, 150, 160) + slogan("众志成城", 196, 130, 74) + slogan("军团越活跃 礼包越实惠", 206, 196, 34);

export default image("ui/legion/bg_legion_gift", poster(630, 280, 280, tones.crimson, front));
