import { playClick } from "#core/audio/click_sound";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import type { RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { numberToChinese } from "#core/text/number_text";
import { getTimeDesc, TimeType } from "#core/time/time_texts";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button, ButtonEvent } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { countDown } from "#families/countdown";
import { priceText, productOf } from "#families/price";
import { showRewards } from "#families/rewards";
import { GeneralInfoType } from "#generals/general_const";
import { GeneralPto } from "#generals/general_pto";
import { markSeen } from "#login/game/user_cmd_pto";
import { awaitAnswer } from "#net/await_answer";
import { PayPto } from "#sdk/pay_pto";
import { ActivityFristTapItem } from "../tabs/activity_frist_tap_item";
import { dotOf, GiftFirstPayPto } from "./gift_first_pay_pto";
import { type FirstPayTier, isClaimable } from "./schema";
import { shownTiers } from "./shown_tiers";

const rowOf = ({ giftId }: FirstPayTier) => TableManager.Instance.getTable(TableConfig.INFO_GIFT_FRIST, giftId)!;

/** The first purchase: one tier at a time, with what its three days bring. */
@component("NewPeopleGiftView")
export class NewPeopleGiftView extends BaseView {
  @BindView(SpriteExtends) bgImg!: SpriteExtends;
  @BindView(SpriteExtends) generalImg!: SpriteExtends;
  @BindView(Label) lblTop!: Label;
  @BindView(Label) lblBottom!: Label;
  @BindView() nodeTabs!: Node;
  @BindView() nodeDays!: Node;
  @BindView(Button) btnSure!: Button;
  @BindView(Label) lblSure!: Label;
  @BindView(RichText) lblTime!: RichText;
  @BindView(Button) btnDetail!: Button;
  @BindView(Button) btnClose!: Button;

  private tiers: FirstPayTier[] = [];
  private selected?: FirstPayTier;

  override onLoad(): void {
    super.onLoad();
    for (const [i, tab] of this.nodeTabs.children.entries()) {
      const choose = (): void => {
        playClick();
        this.select(this.tiers[i]!);
      };
      tab.on(ButtonEvent.CLICK, choose, this);
    }
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.GIFT_FRIST_UPDATE, this.rebuild, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    markSeen(RedDotConfig.GIFT_FRIST_ONE, CommonTipsConfig.GIFT_FRIST);
    this.rebuild();
  }

  /** The price of another tier may take the place of a reward that the player was about to claim. */
  private rebuild(): void {
    const before = this.selected?.giftId;
    this.tiers = shownTiers(GiftFirstPayPto.list ?? []).filter(rowOf);
    this.selected = this.tiers.find(({ bought }) => !bought) ?? this.tiers[0];
    if (before && before !== this.selected?.giftId) tapGuard.changesByItself();
    if (this.selected) this.select(this.selected);
    else this.closeView();
  }

  private select(tier: FirstPayTier): void {
    this.selected = tier;
    const { bg, topDesc, bottomDesc, productId, loginReward, extra } = rowOf(tier);
    const waits = !!tier.bought && !isClaimable(tier);
    this.showTabs();
    this.bgImg.src = `${UrlConfig.ACTIVITY_PATH}/${bg}`;
    this.generalImg.src = `${UrlConfig.GENERAL_BIG_IMG}/${GeneralPto.getGenResTable(extra.id)?.card}`;
    this.lblTop.text = tier.bought ? `第${tier.curDay === 1 ? "二" : "三"}天登录继续领超值奖励` : topDesc;
    this.lblBottom.text = bottomDesc;
    for (const [i, panel] of this.nodeDays.children.entries()) {
      showDay(panel, tier, i + 1, (i ? loginReward[i + 1] : productOf(productId)?.reward) ?? {});
    }
    this.btnSure.node.active = !waits;
    this.lblSure.text = tier.bought ? "领 取" : priceText(productId);
    this.lblTime.node.active = waits;
    countDown(this.lblTime, waits ? GiftFirstPayPto.nextTime : 0, {
      text: (left) => `<color=#afea49>${getTimeDesc(left, TimeType.TIME_5)}</color><color=#ffffff> 后可领取奖励</color>`,
      over: "奖励即将送达",
    });
  }

  private showTabs(): void {
    for (const [i, tab] of this.nodeTabs.children.entries()) {
      const tier = this.tiers[i];
      tab.active = !!tier && this.tiers.length > 1;
      if (!tier || !tab.active) continue;
      const cell = tab.getComponent(ActivityFristTapItem)!;
      cell.updateData(priceText(rowOf(tier).productId), dotOf(tier.giftId));
      cell.choose(tier === this.selected);
    }
  }

  override onClickHandler(button: Button): void {
    const tier = this.selected;
    if (button === this.btnSure && !tier) {
      TipsManager.Instance.showTips("数据异常，请重新打开页面尝试");
      return this.closeView();
    }
    playClick();
    if (button === this.btnClose || !tier) this.closeView();
    else if (button === this.btnDetail) this.showGeneral(tier);
    else if (!tier.bought) PayPto.createOrder(rowOf(tier).productId);
    else {
      awaitAnswer(this.btnSure, "rpc_client_gift_first_pay_info");
      GiftFirstPayPto.rpc_server_gift_first_pay_draw(tier.giftId);
    }
  }

  private showGeneral(tier: FirstPayTier): void {
    const { id, star, grade } = rowOf(tier).extra;
    GeneralPto.lookGenInfo(id, star, grade, (gen, arrt) => {
      if (this.isValid) void ViewManager.Instance.showView(ViewConfig.GENERAL_DESC, { type: GeneralInfoType.WJ, gen, arrt });
    });
  }
}

function showDay(panel: Node, { bought, curDay, drawedDay }: FirstPayTier, day: number, rewards: RewardMap): void {
  const claimed = !!bought && (day === 1 || drawedDay >= day);
  const reached = claimed || (!!bought && curDay >= day);
  const [lit, plain] = day === 1 ? ["bg_activities_01", "bg_activities_04"] : ["bg_activities_05", "bg_activities_02"];
  const label = panel.childByName("lblDay")!.getComponent(Label)!;
  label.text = claimed ? "已领取" : reached ? "立即领取" : `第${numberToChinese(day)}天`;
  label.color = reached ? "#D3FFC9" : "#FEEFAA";
  panel
    .childByName("img")!
    .getComponent(SpriteExtends)!
    .loadSpriteFrame(reached ? lit : plain, UrlConfig.GIFT_FRIST_ATLAS);
  showRewards(panel.childByName("list")!.getComponent(List)!, rewards);
}
