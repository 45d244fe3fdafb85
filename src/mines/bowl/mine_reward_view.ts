import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { priceText, productOf } from "#families/price";
import { ItemBase } from "#items/icons/item_base";
import { ItemId } from "#items/item_const";
import { awaitAnswer } from "#net/await_answer";
import { PayPto } from "#sdk/pay_pto";
import { MineDialog } from "../mine_dialog";
import { MineRewardPto, tierRow } from "./mine_reward_pto";
import { MineRewardTap } from "./mine_reward_tap";
import type { MineBowlTier } from "./schema";

/** The treasure bowl's tiers: how full each is, and what it pays. */
@component("MineRewardView")
export class MineRewardView extends MineDialog {
  @BindView(List) itemTap!: List;
  @BindView() nodeTier!: Node;
  @BindView(RichText) lblTips!: RichText;
  @BindView(SpriteExtends) imgBowl!: SpriteExtends;
  @BindView() nodeRebate!: Node;
  @BindView(Label) lblRebate!: Label;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(ProgressBar) barProgress!: ProgressBar;
  @BindView(Label) lblProgress!: Label;
  @BindView(Button) btnGet!: Button;
  @BindView() nodeClaimed!: Node;
  @BindView(Button) btnGo!: Button;
  @BindView(Button) btnBuy!: Button;
  @BindView(Label) lblPrice!: Label;
  @BindView() nodeBonus!: Node;
  @BindView(Label) lblBonus!: Label;

  private tiers: MineBowlTier[] = [];

  private get tier(): MineBowlTier | undefined {
    return this.tiers[this.itemTap.selectedIndex];
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MINE_REWARD_UPDATE, this.updateInfo, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.itemTap.onRender = (cell, index) =>
      cell.getComponent(MineRewardTap)!.updateData(this.tiers[index]!.idx, index === this.tiers.length - 1);
    this.itemTap.onSelect = () => {
      playClick();
      this.updateDetails();
    };
    MineRewardPto.rpc_server_mine_reward_info();
    this.updateInfo();
  }

  private updateInfo(): void {
    this.tiers = (MineRewardPto.infos ?? []).filter(({ idx }) => tierRow(idx)).sort((a, b) => a.idx - b.idx);
    this.itemTap.count = this.tiers.length;
    if (!this.tier)
      this.itemTap.selectSilently(
        Math.max(
          0,
          this.tiers.findIndex(({ isReward }) => !isReward),
        ),
      );
    this.updateDetails();
  }

  private updateDetails(): void {
    this.nodeTier.active = !!this.tier;
    if (!this.tier) return;
    const { idx, isOpen, isReward, progress } = this.tier;
    const { icon, isFree, onceProgress, maxProgress, rebate = 0, reward, productId = "" } = tierRow(idx)!;
    const opened = isOpen === 1 || isFree === 1;
    const claimable = !isReward && opened && progress >= maxProgress;
    this.lblTips.text = `<color=#4a3c35>每次成功抢夺他人矿区资源能增加<color=#3e8a64>${(onceProgress * 100) / maxProgress}%</color>聚宝进度</color>`;
    this.imgBowl.src = `${UrlConfig.UI}/mine/${icon}`;
    this.nodeRebate.active = rebate > 0;
    this.lblRebate.text = `${rebate}%\n超值返利!`;
    const [prize] = rewardsToArray(reward);
    if (prize) this.item.updateData(prize.id, prize.amount);
    this.item.updateEft(claimable);
    this.barProgress.progress = progress / maxProgress;
    this.lblProgress.text = `${Math.floor((progress * 10000) / maxProgress) / 100}%`;

    this.btnGet.node.active = claimable;
    this.nodeClaimed.active = isReward === 1;
    this.btnGo.node.active = !isReward && opened;
    this.btnBuy.node.active = !isReward && !opened;
    const miners = opened ? 0 : (productOf(productId)?.reward?.[ItemId.miner] ?? 0);
    if (!opened) this.lblPrice.text = priceText(productId);
    this.nodeBonus.active = miners > 0;
    this.lblBonus.text = `矿工×${miners}`;
  }

  override onClickHandler(button: Button): void {
    playClick();
    const { idx } = this.tier!;
    const { productId } = tierRow(idx)!;
    if (button === this.btnGet) this.onClickGet(idx);
    else if (button === this.btnGo) {
      void ViewManager.Instance.showView(ViewConfig.MINE_ROB);
      this.closeView();
    } else if (productId) PayPto.createOrder(productId);
  }

  private onClickGet(idx: number): void {
    awaitAnswer(this.btnGet, "rpc_client_mine_rewrad_do");
    MineRewardPto.rpc_server_mine_reward_do(idx);
  }
}
