import type { SpriteExtends } from "#core/resources/sprite_extends";
import type { Label } from "#engine/text/label";
import type { End } from "#families/countdown";
import { ACT_Id } from "../act_id";
import { countToEnd } from "../weekly/time_left";

/** The pictures of the weekly activities, as the entrance shows them too. */
const BANNERS: Readonly<Record<number, string>> = {
  [ACT_Id.GUY_HUNT]: "pic_activity_banner04",
  [ACT_Id.TREA_HUNT]: "pic_activity_banner07",
  [ACT_Id.WAR_SIMULATE]: "pic_activity_banner06",
  [ACT_Id.MILLION_FORGE]: "pic_activity_banner01",
};

export const bannerPath = (name: string): string => (name ? `ui/activity_entrance/${name}` : "");

/** Fills the head of a `ListTab` that serves all weekly activities: the picture of this one, and its time. */
export function showTabHead(tab: { imgBanner: SpriteExtends; lblTime: Label }, actId: number, end: End, over?: string): void {
  if (BANNERS[actId]) tab.imgBanner.loadSpriteFrame(bannerPath(BANNERS[actId]));
  countToEnd(tab.lblTime, end, over);
}
