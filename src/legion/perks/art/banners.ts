/*
 * Builds four pictures for ui/legion: three posters with a presenter, two of which carry a slogan
 * as well, and a smaller picture of 340 by 110 with a slogan alone.
 */
import { images } from "#content/art/api";
import { picture } from "#content/art/paint";
import { poster, presenter, slogan } from "#shop/art/poster";

export default images("ui/legion", {
  bg_legion_help: poster(606, 170, 190, "river", slogan("同袍相助", 200, 108, 66) + presenter("huangyueying", "神匠印", 490, 170)),
  bg_legion_shop: poster(630, 190, 210, "street", slogan("论功行赏", 200, 96, 64) + presenter("xunyu", "贡献", 530, 190)),
  bg_legion_sign01: poster(630, 260, 270, "camp", presenter("huanggai", "夔牛鼓", 496, 260)),
  text_legion_title08: picture(340, 110, slogan("击鼓点卯", 170, 82, 76)),
});
