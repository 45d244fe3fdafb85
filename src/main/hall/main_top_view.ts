import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ClientConfig } from "#core/settings/client_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ServerClock } from "#core/time/server_clock";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Tools } from "#core/data/tools";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { TouchEvent } from "#engine/input/touch";
import { ItemId } from "#items/item_const";
import { ResItem } from "#items/icons/res_item";
import { BasicPto } from "#player/basic_pto";
import { GameForcePto } from "#player/power/game_force_pto";

/** So many taps on the name within so many seconds open the debug console. */
const TAPS = 5;
const TAP_SECONDS = 2;

/** The upper bar of the main screen: who the player is, the power, and two currencies. */
@component("MainTopView")
export class MainTopView extends BaseView {
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView() resIcon!: Node;
  @BindView(Label) playerName!: Label;
  @BindView(Label) attack!: Label;

  /** When the series of taps began, and how many there are. */
  private firstTap = 0;
  private taps = 0;

  override onLoad(): void {
    this.playerName.node.on(TouchEvent.END, this.onName, this);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.PLAYER_NAME_CHANGE, this.showName, this);
    events.on(EventConfig.FORCE_UPDATE, this.showForce, this);
    events.on(EventConfig.PLAYER_HEAD_CHANGE, this.showHead, this);
    events.on(EventConfig.PLAYER_HEAD_FRAME_CHANGE, this.showFrame, this);
    this.showHead();
    this.showFrame();
    const [ingots, coins] = this.resIcon.children;
    ingots?.getComponent(ResItem)?.setResType(ItemId.yuanbao);
    coins?.getComponent(ResItem)?.setResType(ItemId.jinBi);
    this.showName();
    this.showForce();
  }

  private showHead(): void {
    this.img.loadHeadSpriteFrame(BasicPto.headUrl);
  }
  private showFrame(): void {
    this.imgFrame.loadAvatarFrame(BasicPto.playerInfo?.avatarFrame || 0);
  }
  private showName(): void {
    this.playerName.text = BasicPto.playerInfo?.name ?? "";
  }
  private showForce(): void {
    this.attack.text = Tools.getNumberSimplify(GameForcePto.total);
  }

  private onName(): void {
    if (ClientConfig.isRelease) return;
    const { serverTime } = ServerClock;
    if (serverTime - this.firstTap > TAP_SECONDS) {
      this.firstTap = serverTime;
      this.taps = 0;
    }
    if (++this.taps < TAPS) return;
    this.firstTap = serverTime;
    this.taps = 0;
    void ViewManager.Instance.showView(ViewConfig.DEBUG);
  }
}
