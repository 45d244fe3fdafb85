/*
 * Runs the appraisal's main screen on top of what `AppraisalScreen` provides. Opening it asks the
 * server for the current state and at once draws what the client already knows. It adds the count
 * of appraisals left until the guaranteed one, an advert button with its remaining plays, and two
 * buttons that open the odds. While enabled it also follows news of adverts and of the skip
 * setting.
 */
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ClientConfig } from "#core/settings/client_config";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { skipsAnimation } from "#families/draw_face";
import { watchAdvert } from "#families/price";
import { ResItem } from "#items/icons/res_item";
import { ItemId } from "#items/item_const";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { RewardAdPto } from "#sdk/reward_ad_pto";
import { APPRAISAL_AD } from "../collection/schema";
import { TreasureMainPto } from "../treasure_main_pto";
import { AppraisalScreen, SKIP_KEY } from "./appraisal_screen";

/** The appraiser's table, where stones bring the fragments of treasures to light. */
@component("TreasureRecruitView")
export class TreasureRecruitView extends AppraisalScreen {
  @BindView(ResItem) res!: ResItem;
  @BindView(ResItem) res1!: ResItem;
  @BindView(RichText) lblCounts!: RichText;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnTips1!: Button;
  @BindView(Button) btnAd!: Button;
  @BindView(Label) lblAd!: Label;

  protected readonly redKey = "TreasureRecruitView";

  override onLoad(): void {
    super.onLoad();
    this.res.setResType(TreasureMainPto.sundry.recruitItem);
    this.res.bindCallBack(() => void JumpViewUtils.gotoResHeiShi());
    this.res1.setResType(ItemId.yuanbao);
  }

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.RPC_CLIENT_ADS_INFO, this.drawAdvert, this);
    // The result window has a tick for the same setting and sends this event after a tap on it.
    // Here the tick is only redrawn from the stored value; nothing is written.
    EventManager.Instance.on(EventConfig.TREASURE_RECRUIT_SKIP_ANIMATION, () => (this.tick.active = skipsAnimation(SKIP_KEY)), this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    TreasureMainPto.rpc_server_treasure_recruit_info();
    this.drawState();
    this.drawAdvert();
  }

  protected override drawState(): void {
    super.drawState();
    const info = TreasureMainPto.recruitInfo;
    // Until the first state has come there is nothing to count from, so the text stays as it was.
    if (!info) return;
    const { superRecruit } = TableManager.Instance.getTable(TableConfig.INFO_TREASURE_RECRUIT, 1)!;
    // The promise names the lowest quality of the guaranteed pool; with the keys 4, 5 and 8 that
    // is 4. It follows the table if the pool changes.
    const quality = Tools.getQualityName(Math.min(...Object.keys(superRecruit).map(Number)));
    // Were the limit 10 with 3 already counted, the text would promise the treasure after 7 more.
    const left = TreasureMainPto.sundry.superRecruitCount - info.recruitCount;
    this.lblCounts.text = `<color=#F9EFCC>再鉴定${left}次，必定出现${quality}阶以上宝物碎片</color>`;
  }

  private drawAdvert(): void {
    // A client without adverts counts as having 0 plays left, which also hides the button below.
    const left = ClientConfig.isSupportAds ? RewardAdHandler.getAdLeftPlayCnt(APPRAISAL_AD) : 0;
    this.btnAd.node.active = left > 0;
    this.lblAd.text = `${left}/${RewardAdPto.getAdTabel(APPRAISAL_AD)?.count ?? 0}`;
  }

  override onClickHandler(button: Button): void {
    super.onClickHandler(button);
    if (button === this.btnAd) watchAdvert(APPRAISAL_AD);
    else if (button === this.btnTips || button === this.btnTips1) void ViewManager.Instance.showView(ViewConfig.TREASURE_RECRUIT_RATE);
  }
}
