import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { showWithAtlas } from "#core/resources/rich_atlas";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ServerClock } from "#core/time/server_clock";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { random } from "#engine/time/time";
import { showRewards } from "#families/rewards";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { LegionPto } from "../legion_pto";
import { LegionBargainingItem } from "./legion_bargaining_item";
import { LegionBargainingPto } from "./legion_bargaining_pto";
import type { LegionBargainData, LegionBargainEntry } from "./schema";

/** Those who have bargained in the order in which they did, then the others by their power. */
function byTurn(a: LegionBargainEntry, b: LegionBargainEntry): number {
  if (a.ts >= 0 && b.ts >= 0) return a.ts - b.ts;
  return Number(a.ts < 0) - Number(b.ts < 0) || Tools.getInt64(b.force) - Tools.getInt64(a.force);
}

/** The merchant with his goods of the day, and what each member has bargained off their price. */
@component("LegionBargainingView")
export class LegionBargainingView extends BaseView {
  @BindView(Label) lblTips!: Label;
  @BindView(List) listItem!: List;
  @BindView(Label) lblOriginal!: Label;
  @BindView(Label) lblNow!: Label;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;
  @BindView(RichText) lblDesc!: RichText;
  @BindView(List) list!: List;
  /** Bargains. */
  @BindView(Button) btnClick!: Button;
  @BindView(Button) btnBuy!: Button;
  @BindView() getImg!: Node;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnClose!: Button;

  private members: LegionBargainEntry[] = [];
  private bargained = 0;
  private endTs = 0;

  override onLoad(): void {
    super.onLoad();
    this.list.onRender = (cell, index) => cell.getComponent(LegionBargainingItem)!.updateData(this.members[index]!);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_BARGAIN_DATA_UPDATE, this.showOffer, this);
    EventManager.Instance.on(EventConfig.LEGION_BARGAIN_ITEMS_UPDATE, this.showMembers, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    const { desc, itemId } = LegionBargainingPto.getMisc();
    this.lblTips.text = desc[Math.floor(random() * desc.length)]!;
    this.iconCost.loadSmallIcon(itemId);
    this.refill();
  }

  /** The pedlar says no other word for it. */
  override refill(): void {
    LegionBargainingPto.rpc_server_legion_bargaining_data();
    this.endTs = LegionBargainingPto.info?.endTs ?? 0;
    this.unschedule(this.closeWhenOver);
    if (this.endTs > ServerClock.serverTime) this.schedule(this.closeWhenOver, 1);
  }

  private readonly closeWhenOver = (): void => {
    if (ServerClock.serverTime <= this.endTs) return;
    this.unschedule(this.closeWhenOver);
    this.closeView();
  };

  private showOffer(): void {
    const { data } = LegionBargainingPto;
    const product = data && TableManager.Instance.getTable(TableConfig.INFO_LEGION_BARGAINING_PRODUCT, data.pid);
    if (!product) return;
    this.lblOriginal.text = product.price;
    this.lblNow.text = data.curPrice;
    showRewards(this.listItem, product.reward.flatMap(rewardsToArray));
    centre(this.listItem);
    const boughtHere = !!data.buyLegionId && data.buyLegionId === LegionPto.myInfo?.legionId;
    // The button that buys lies where the one that bargains was.
    tapGuard.screenChanged();
    this.btnClick.node.active = data.bargainingTs <= 0;
    this.btnBuy.node.active = data.bargainingTs > 0 && !boughtHere;
    this.getImg.active = boughtHere;
  }

  private showMembers(): void {
    if (!LegionBargainingPto.bitems) return;
    this.members = LegionBargainingPto.bitems.sort(byTurn);
    const cuts = this.members.filter(({ price }) => price >= 0);
    this.bargained = cuts.length;
    this.list.count = this.members.length;
    const [icon, atlas] = UrlConfig.getItemSmallIconById(LegionBargainingPto.getItemId());
    const count = `<color=#bd8a40>${cuts.length}/${this.members.length}</color>`;
    const sum = `<color=#3e8a64>${cuts.reduce((off, { price }) => off - price, 0)}</color>`;
    showWithAtlas(this.lblDesc, `<color=#5e5550>当前${count}人累计议价<img src='${icon}'/>${sum}</color>`, atlas);
  }

  override onClickHandler(button: Button): void {
    playClick();
    const { data } = LegionBargainingPto;
    if (button === this.btnClose) this.closeView();
    else if (button === this.btnTips) void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.LEGION_BARGAIN);
    else if (data && button === this.btnBuy) this.askToBuy(data);
    else if (data) {
      awaitAnswer(button, "rpc_client_legion_bargaining_bargaining");
      LegionBargainingPto.rpc_server_legion_bargaining_bargaining(data.ver, data.pid);
    }
  }

  /** What is confirmed is the offer that was asked about, even if the day turns meanwhile. */
  private askToBuy({ ver, pid, curPrice, buyLegionId }: LegionBargainData): void {
    if (buyLegionId && buyLegionId !== LegionPto.myInfo?.legionId) return TipsManager.Instance.showTips("您今日已购买过此类礼包！");
    const currency = LegionBargainingPto.getItemId();
    if (!ItemPto.checkItemEnough(currency, curPrice)) return;
    SureTipView.openSureTip({
      text: `确认以${curPrice}${ItemPto.getTable(currency)?.name}购买此礼包么？\n今日已议价次数：${this.bargained} / ${this.members.length}`,
      sureFun: () => {
        if (this.isValid) awaitAnswer(this.btnBuy, "rpc_client_legion_bargaining_buy");
        LegionBargainingPto.rpc_server_legion_bargaining_buy(ver, pid);
      },
    });
  }
}
