/*
 * Shows the strength and the provinces, sends the player travelling, and plays the walk before the
 * rewards are opened. A travel runs from `travel` through the server's answer to `onResult`, then
 * `walkTo`, and ends in `endTravel`; `isTravelling` blocks the buttons in between. The rewards are
 * already granted when the walk starts, so `unseen` holds them until a window shows them or the
 * view is destroyed. Strength is drawn only when an info event arrives, and the countdown asks for
 * the next one.
 */
import { WonItems } from "#activities/won_items";
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { heldText } from "#core/text/number_text";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button, ButtonEvent } from "#engine/input/button";
import { Toggle, ToggleEvent } from "#engine/input/toggle";
import { tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { host } from "#host/host";
import { afterAnswer } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { LordPto } from "#player/lord/lord_pto";
import { AdventurePto } from "./adventure_pto";

/** The buttons of the provinces end in their ids. */
const PLACE = "btnPlace";
/**
 * Holds the player's uid, so players on one device keep separate choices. It is a function because
 * the uid is read at the time of use.
 */
const batchKey = (): string => `adventure_batch_${BasicPto.playerInfo?.uid}`;
/**
 * As long as the player's info is absent, the level counts as 0.
 */
const mayBatch = (): boolean => (LordPto.info?.lv ?? 0) >= AdventurePto.misc.tenLevel;

/** The map of the thirteen provinces, to one of which each travel leads. */
@component("AdventureView")
export class AdventureView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView() nodeContent!: Node;
  @BindView() nodeEmpty!: Node;
  @BindView() placePos!: Node;
  @BindView(SpriteExtends) imgTraveller!: SpriteExtends;
  @BindView(Label) lblStrength!: Label;
  @BindView(Label) lblTime!: Label;
  @BindView(Toggle) tgBatch!: Toggle;
  @BindView(Button) btnAdventure!: Button;
  @BindView(Button) btnAddStrength!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView() red0!: Node;

  /** From the request until its result has been shown. */
  private isTravelling = false;
  /** What the running travel has brought, until the player sees it. */
  private unseen: RewardEntry[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    // The map stays hidden until the first strength arrives; `showStrength` swaps the two nodes.
    this.nodeContent.active = this.imgTraveller.node.active = false;
    this.nodeEmpty.active = true;
    // A stored tick is ignored below the required level. It is restored before the listener is
    // added, so this doesn't run `onBatch` with its click sound.
    this.tgBatch.checked = mayBatch() && host().storage.get(batchKey()) === "1";
    this.tgBatch.node.on(ToggleEvent.CHANGED, this.onBatch, this);
    // The province buttons are not bound to fields of this class, so they get their handler here.
    for (const place of this.placePos.children) place.on(ButtonEvent.CLICK, this.onClickHandler, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ADVENTURE_INFO, this.showStrength, this);
    EventManager.Instance.on(EventConfig.ADVENTURE_RESULT, this.onResult, this);
  }

  /** The player may leave before the traveller has arrived. */
  override onDestroy(): void {
    // After an arrival the list is empty, so rewards that a window has shown are not announced a
    // second time.
    WonItems.announce(this.unseen);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.initRedInfo(viewInfo.redDot);
    AdventurePto.rpc_server_adventure_info();
  }

  override updateARedPointNum(path: string): void {
    this.red0.active = RedDotManager.Instance.isRedDot(path);
  }

  override onClickHandler(button: Button): void {
    // While a travel runs this also holds back the tips and the previews. Closing goes through the
    // popup's own callback and stays possible.
    if (this.isTravelling) return;
    const views = ViewManager.Instance;
    // Whatever is none of the three named buttons is taken for a province: "btnPlace12" gives the
    // id "12". A new button therefore needs its own branch before the last one.
    if (button === this.btnAdventure) this.travel();
    else if (button === this.btnAddStrength) void views.showView(ViewConfig.ADVENTURE_USE_VIEW);
    else if (button === this.btnTips) void views.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.ADVENTURE);
    else void views.showView(ViewConfig.ADVENTURE_REWARD_PREVIEW, { placeId: button.node.name.slice(PLACE.length) });
    playClick();
  }

  private showStrength(): void {
    const { leftStrength, maxStrength, leftTime } = AdventurePto;
    this.nodeContent.active = true;
    this.nodeEmpty.active = false;
    this.lblStrength.text = `体力：${heldText(leftStrength, maxStrength)}`;
    // At full strength no point is awaited, so the time is hidden.
    this.lblTime.node.active = leftStrength < maxStrength;
    // Adding the current time to `leftTime` gives back the moment of the next point. When it is
    // reached, the server is asked, and its answer comes back here and starts the next countdown.
    countDown(this.lblTime, ServerClock.serverTime + leftTime, {
      text: (left) => `${TimeUtils.CD2StrNum(left)}后恢复1点体力`,
      onEnd: () => AdventurePto.rpc_server_adventure_info(),
    });
  }

  private onBatch(): void {
    playClick();
    // Only a permitted choice is stored. Below the level the player is told the rank that is
    // needed, and the tick is taken back.
    if (mayBatch()) return host().storage.set(batchKey(), this.tgBatch.checked ? "1" : "0");
    TipsManager.Instance.showTips(`达到${LordPto.getRank(AdventurePto.misc.tenLevel)?.name}解锁十连游历`);
    this.tgBatch.checked = false;
  }

  private travel(): void {
    if (AdventurePto.leftStrength < 1) return TipsManager.Instance.showTips("体力不足");
    // 1 asks for ten travels, 0 for one.
    AdventurePto.rpc_server_adventure(Number(this.tgBatch.checked));
    this.isTravelling = true;
    this.btnAdventure.rest(true);
    // The view may be gone when the answer comes, hence the check. If no figure is walking by
    // then, as after a refusal, nothing else would unlock the buttons, so the travel ends here.
    afterAnswer("rpc_client_adventure", () => {
      if (!this.isValid) return;
      this.btnAdventure.rest(false);
      // With a result the figure is on its way by then.
      if (!this.imgTraveller.node.active) this.endTravel();
    });
  }

  private endTravel(): void {
    this.isTravelling = this.imgTraveller.node.active = false;
  }

  private onResult(success: boolean, isTen: boolean, placeId: number, list: RewardEntry[]): void {
    const [reward] = list;
    // A success without rewards is treated like a failure, as there would be nothing to open at
    // the end of the walk.
    if (!success || !reward) return this.endTravel();
    this.isTravelling = true;
    // Kept before the walk starts, so that leaving halfway still lets `onDestroy` announce the
    // rewards.
    this.unseen = list;
    // Only a single travel can be a meeting, and only its first reward is compared. Ten travels
    // open the common list even if the jackpot item is among them.
    const isMeeting = !isTen && reward.id === AdventurePto.getPlace(placeId)?.jackpotItemId;
    this.walkTo(placeId, () => {
      this.unseen = [];
      if (isMeeting) void ViewManager.Instance.showView(ViewConfig.ADVENTURE_FOUND_SP_VIEW, { placeId, reward });
      else void ViewManager.Instance.showView(ViewConfig.ADVENTURE_FOUND_VIEW, { placeId, list });
      this.endTravel();
    });
  }

  /** The player's figure goes from the button to the province, and blinks there. */
  private walkTo(placeId: number, onArrival: () => void): void {
    const row = TableManager.Instance.getTable(TableConfig.INFO_PLAYER_AVATAR, BasicPto.playerInfo?.avatar ?? "");
    const place = this.placePos.childByName(`${PLACE}${placeId}`);
    // Without a picture or a target the walk is skipped, but the callback must still run: it opens
    // the rewards and unlocks the buttons.
    if (!row || !place) return onArrival();
    const { node } = this.imgTraveller;
    node.active = true;
    node.opacity = 255;
    node.worldPosition = this.btnAdventure.node.worldPosition;
    this.imgTraveller.loadSpriteFrame(`${UrlConfig.GENERAL_BIG_IMG}/${row.avatar.replace("head", "body")}`);
    // The province hangs from another parent than the figure, so its position is taken through
    // world space into the figure's own.
    const { x, y } = node.parent!.toLocal(place.worldPosition);
    const blink = tween(node).to(0.2, { opacity: 0 }).to(0.2, { opacity: 255 }).repeat(2);
    // The figure slides for 0.5 seconds, blinks, and rests 0.2 seconds before the rewards open.
    // The blink ends at full opacity.
    tween(node).to(0.5, { x, y }, { easing: "sineOut" }).then(blink).delay(0.2).call(onArrival).start();
  }
}
