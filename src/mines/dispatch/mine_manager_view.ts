/*
 * Draws the player's miner counts, energy and running dispatches from the area kept by MinePto,
 * and offers the purchase of one more miner. A MINE_INFO_UPDATE redraws the whole dialog, while an
 * ITEM_UPDATE redraws only the cost. The price picked while drawing the miners is shared state:
 * the cost label, the visibility of the buy button and the purchase click all depend on it.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { heldText } from "#core/text/number_text";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import type { PrefabAsset } from "#engine/assets/assets";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { askToSpend } from "#families/ask_to_spend";
import { MineDialog } from "../mine_dialog";
import { MinePto } from "../mine_pto";
import type { MineInfo } from "../schema";
import { MineManagerItem } from "./mine_manager_item";

/**
 * Keyed by the thresholds in misc.energyRatio; a threshold without an entry here gets no mark.
 */
const ENERGY_MARKS: Record<number, [text: string, color: string]> = {
  800: ["充沛", "#0b7a0e"],
  500: ["正常", "#b08810"],
  200: ["虚弱", "#a96407"],
  10: ["枯竭", "#ab2e1d"],
};

/** A mark on the energy bar. */
@component("MineManagerTxt")
export class MineManagerTxt extends BaseComponent {
  @BindView(Label) lblMark!: Label;

  updateData(text: string, color: string): void {
    this.lblMark.text = text;
    this.lblMark.color = color;
  }
}

/** The player's miners: how many, how tired, where they work, and the price of one more. */
@component("MineManagerView")
export class MineManagerView extends MineDialog {
  @BindView(Label) lblTotal!: Label;
  @BindView(Label) lblLeisure!: Label;
  @BindView() nodeCost!: Node;
  @BindView(SpriteExtends) imgCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView(Button) btnBuy!: Button;
  /** Covers the energy that is spent. */
  @BindView() barSpent!: Node;
  @BindView() nodeMarks!: Node;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(Button) btnCollect!: Button;
  markPrefab!: PrefabAsset;

  /**
   * Undefined when there is no price for a further miner, which hides the cost and the button and
   * disarms the purchase.
   */
  private price?: RewardEntry;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MINE_INFO_UPDATE, this.updateInfo, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.updateCost, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.updateInfo();
  }

  private updateInfo(): void {
    const info = MinePto.getMineInfo();
    if (!info) return;
    this.updateMiners(info);
    this.updateList(info);
    this.updateEnergy(info);
  }

  private updateMiners({ buyMinerNum }: MineInfo): void {
    this.lblTotal.text = `[${MinePto.getTotalMinder()}]`;
    this.lblLeisure.text = `[${MinePto.getLeftMiner()}]`;
    // Prices are keyed by the number of the purchase: with 2 miners bought, entry 3 is read.
    [this.price] = rewardsToArray(MinePto.misc.unlockMinerCost[buyMinerNum + 1]);
    this.nodeCost.active = this.btnBuy.node.active = !!this.price;
    this.updateCost();
  }

  private updateCost(): void {
    // Item updates can arrive before the first area, or when no further miner is for sale.
    if (!this.price) return;
    const { id, amount } = this.price;
    const owned = ItemPto.getItemCounts(id);
    this.imgCost.loadSmallIcon(id);
    this.lblCost.text = heldText(owned, amount);
    // Owning exactly the amount is enough; with 5 of 10 the text turns red.
    this.lblCost.color = owned >= amount ? "#5e5550" : "#ff4d37";
  }

  private updateEnergy({ energy }: MineInfo): void {
    const { maxEnergy, energyRatio } = MinePto.misc;
    const { width } = this.nodeMarks;
    // Full energy lies at the left end, so the result is also the width of what is spent. With a
    // width of 530 and a maximum of 1000, an energy of 800 gives 530 - 424 = 106. Energy above the
    // maximum is held at 0.
    const placeOf = (value: number): number => Math.max(0, width - (width * value) / maxEnergy);
    this.barSpent.width = placeOf(energy);
    // Later updates only resize the cover; without this check each one would add the marks again.
    if (this.nodeMarks.children.length) return;
    for (const threshold of energyRatio) {
      const words = ENERGY_MARKS[threshold];
      if (!words) continue;
      const mark = this.nodeMarks.addChild(instantiate(this.markPrefab));
      mark.setPosition(placeOf(threshold), 0);
      mark.getComponent(MineManagerTxt)!.updateData(...words);
    }
  }

  private updateList({ disInfos }: MineInfo): void {
    this.list.node.active = disInfos.length > 0;
    this.nodeEmpty.active = this.btnCollect.node.active = !disInfos.length;
    // Replaced with every update, so that rows drawn later read the newest dispatches.
    this.list.onRender = (cell, index) => cell.getComponent(MineManagerItem)!.updateData(disInfos[index]!);
    this.list.count = disInfos.length;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnCollect) {
      this.closeView();
      void ViewManager.Instance.showView(ViewConfig.MINE_ROB);
    } else if (this.price)
      askToSpend(this.price, "增加1个矿工?", () => {
        // The reply named here only brings a toast; the new count shows once MINE_INFO_UPDATE
        // follows.
        awaitAnswer(this.btnBuy, "rpc_client_buy_miner");
        MinePto.rpc_server_buy_miner();
      });
  }
}
