/*
 * Dresses a day's tab from three values given by its caller: the day picks the picture, a locked
 * day is greyed under a lock, and the dot is set separately.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";

/** The tab of one day of the opening event. */
@component("ActivityTaskTapItem")
export class ActivityTaskTapItem extends ListItem {
  @BindView(SpriteExtends) bgImg!: SpriteExtends;
  @BindView(SpriteExtends) textImg!: SpriteExtends;
  @BindView() lock!: Node;
  @BindView() red!: Node;

  updateDate(day: number, unlocked = true, red = false): void {
    // The zero is fixed, so day 3 gives text_date03; the atlas has pictures for days 1 to 4.
    this.textImg.loadSpriteFrame(`text_date0${day}`, UrlConfig.ACTIVITY_ATLAS);
    this.lock.active = !unlocked;
    this.textImg.gray = !unlocked;
    this.bgImg.gray = !unlocked;
    this.red.active = red;
  }
}
