import { playClick } from "#core/audio/click_sound";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { showRewards } from "#families/rewards";
import { bannerPath } from "../tabs/tab_head";
import type { OpenEvent } from "./entrance_rows";

/** An open event's banner, with its time, its best rewards and its red dot. */
@component("ActivityEntranceItem")
export class ActivityEntranceItem extends ListItem {
  @BindView(Button) btnBg!: Button;
  @BindView(Button) btnGo!: Button;
  @BindView(SpriteExtends) imgBg!: SpriteExtends;
  /** What the words stand on when the event has no banner. */
  @BindView() imgPlain!: Node;
  @BindView(Label) lblReward!: Label;
  @BindView(Label) lblName!: Label;
  @BindView() nodeTime!: Node;
  @BindView(Label) lblTime!: Label;
  @BindView(List) itemList!: List;
  @BindView() red!: Node;

  updateData({ table, time, rewards, img }: OpenEvent): void {
    this.lblName.text = table.name;
    this.imgBg.loadSpriteFrame(bannerPath(img));
    this.imgPlain.active = !img;
    this.lblReward.node.active = rewards.length > 0;
    this.followDot((RedDotConfig as Record<string, string>)[table.red ?? ""]);
    this.nodeTime.active = time > ServerClock.serverTime;
    // A second longer, in which it shows 00:00.
    countDown(this.lblTime, this.nodeTime.active ? time + 1 : 0, { text: (left) => TimeUtils.CD2Str(left - 1, true) });
    showRewards(
      this.itemList,
      rewards.map((id) => ({ id, amount: 0 })),
    );
  }

  private followDot(path?: string): void {
    this.redDic?.clear();
    this.red.active = false;
    if (path) this.setRedCb(path, "ActivityEntranceItem", () => (this.red.active = RedDotManager.Instance.isRedDot(path)));
  }

  override onClickHandler(): void {
    playClick();
    EventManager.Instance.emit(EventConfig.ACT_ENTRANCE_CLICK, this.listId);
  }
}
