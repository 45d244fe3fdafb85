/*
 * Draws the gift screen's banner: a presenter and two slogans on a 630 by 280 poster.
 */
import { image } from "#content/art/api";
import { poster, presenter, slogan } from "#shop/art/poster";

const front = presenter("liubei", "礼包", 506, 280) + slogan("众志成城", 196, 130, 74) + slogan("军团越活跃 礼包越实惠", 206, 196, 34);

export default image("ui/legion/bg_legion_gift", poster(630, 280, 280, "camp", front));
