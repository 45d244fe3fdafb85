/** The emblems that a legion chooses from. */
import { images } from "#content/art/api";
import { roundButton } from "#content/art/kit";

export default images("ui/legion/icon", {
  img_juntuanqz1: roundButton(110, "tiger-head", ["#a8351f", "#5e140d"]),
  img_juntuanqz2: roundButton(110, "sea-dragon", ["#3f7a9c", "#173a52"]),
});
