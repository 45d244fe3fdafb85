/*
 * Draws the parts that rows about players have in common and words how long somebody has been
 * away. A subclass passes its record to `showPerson`, which fills the labels and remembers the
 * person for later taps. Taps on the head are handled here and end in the player's card, while
 * other buttons are handed to `onAction`. The online helpers stand apart, since
 * `FriendApplyRecord`, the least a row needs, has no login time.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ServerClock } from "#core/time/server_clock";
import { TimeType } from "#core/time/time_texts";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { Label } from "#engine/text/label";
import { PlayerType } from "#player/cards/player_type";
import { FriendPto } from "./friend_pto";
import type { FriendApplyRecord } from "./schema";

/** "在线", or for how long somebody has been away. */
export function onlineText(lastLoginTime: number): string {
  if (!lastLoginTime) return "在线";
  const away = ServerClock.serverTime - lastLoginTime;
  // A month is 30 days here, so 45 days give floor(1.5) = 1 and 29 days still count as days.
  const months = Math.floor(away / (30 * 86400));
  // At least a minute is shown, which also covers a login time slightly ahead of the clock, where
  // `away` would be negative.
  return `离线\n${months >= 1 ? `${months}个月以上` : Tools.getTimeDesc(Math.max(60, away), TimeType.TIME_4)}`;
}

/**
 * Text and colour both depend on whether the time is 0, so they can't disagree.
 */
export function showOnline(label: Label, lastLoginTime: number): void {
  label.text = onlineText(lastLoginTime);
  label.color = lastLoginTime ? "#686868" : "#498246";
}

/** A row that shows a player: head, name, power and level. A tap on the head opens the player's card. */
export class PersonCell<Person extends FriendApplyRecord> extends ListItem {
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblPower!: Label;
  @BindView(Label) lv!: Label;
  @BindView(Button) btnHead!: Button;

  protected person!: Person;

  override onClickHandler(button: Button): void {
    playClick();
    // The sound has been played by now, so an override of `onAction` needn't play it again.
    if (button !== this.btnHead) return this.onAction(button);
    // Friendship is looked up at the tap and not when the row was drawn, so the card is right even
    // if it changed in between.
    const { uid } = this.person;
    // Only a friend can be deleted there.
    const type = FriendPto.friendInfos.some((friend) => friend.uid === uid) ? PlayerType.FRIEND : PlayerType.RANK;
    void ViewManager.Instance.showView(ViewConfig.PLAYER_INFO, { uid, type });
  }

  /** What the row's other buttons do. */
  protected onAction(_button: Button): void {}

  protected showPerson(person: Person): void {
    this.person = person;
    this.lblName.text = person.name;
    this.lblPower.text = Tools.getNumberSimplify(person.force);
    this.lv.text = `Lv.${person.level}`;
    this.headImg.loadHeadSpriteFrame(person.icon);
    this.imgFrame.loadAvatarFrame(0);
  }
}
