import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ShopType, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonGameTap } from "#core/menus/common_game_tap";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ClientConfig } from "#core/settings/client_config";
import { GameConst } from "#core/settings/game_const";
import { CHANNEL_LIST } from "#core/settings/sdk_const";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { host } from "#host/host";
import { ResItem } from "#items/icons/res_item";
import { ItemId } from "#items/item_pto";
import { PayPto } from "#sdk/pay_pto";
import { RechargeItem } from "../recharge/recharge_item";
import { RechargeVoucherItem } from "../recharge/recharge_voucher_item";
import { ActivityItem } from "./activity_item";
import { fundButtons, HUB_DOTS, type HubButton, isAnyRed, lockOf, packButtons } from "./hub_buttons";

interface HubTab {
  id: ShopType;
  title: string;
  picture: string;
  /** The tabs without buttons sell products. */
  buttons?: () => HubButton[];
}

const TABS: readonly HubTab[] = [
  { id: ShopType.ACTIVITY_ID, title: "超值礼包", picture: "img_activities_05", buttons: packButtons },
  { id: ShopType.ACTIVITY_FUND, title: "基 金", picture: "img_activities_07", buttons: fundButtons },
  { id: ShopType.PAY_VIEW_ID, title: "元 宝", picture: "img_activities_03" },
  { id: ShopType.RECHANGE_ID, title: "点 券", picture: "img_activities_04" },
];

/** The SDKs of browsers and mini games may name channels that no table lists: these sell what the internal one does. */
function channelRow(key: string) {
  const rowOf = (channel: string) => TableManager.Instance.getTable(TableConfig.INFO_CHANNEL, channel);
  const row = rowOf(key) ?? (host().native ? undefined : rowOf(CHANNEL_LIST.INTERNAL));
  if (!row) console.log("---配置没有渠道---", key);
  return row;
}

/** The purchase hub: packs, funds, ingots and vouchers. Its parameter is the `ShopType` of the tab to begin with. */
@component("ActivityView")
export class ActivityView extends BaseView {
  @BindView(Button) btnClose!: Button;
  @BindView(Label) lblTitle!: Label;
  @BindView(ResItem) res_Item!: ResItem;
  @BindView(ResItem) res_Item1!: ResItem;
  @BindView(SpriteExtends) topImg!: SpriteExtends;
  @BindView() actImg!: Node;
  @BindView() djLabel!: Node;
  @BindView() nodeEmpty!: Node;
  @BindView(List) itemTap!: List;
  @BindView(List) actList!: List;
  @BindView(List) rechargeList!: List;
  @BindView(List) voucherList!: List;

  private tabs: HubTab[] = [];
  private tab?: HubTab;
  private buttons: HubButton[] = [];

  override onLoad(): void {
    super.onLoad();
    this.itemTap.onRender = (cell, index) => this._onTapRender(cell, index);
    this.itemTap.onSelect = (_, index, _previous, byTouch) => this._onSelectTap(index, byTouch);
    this.actList.onRender = (cell, index) => this._onItemRender(cell, index);
    this.actList.onSelect = (_, index) => this.onClick(index);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DEVELOP_GIFT_UPDATE, this._updateList, this);
    EventManager.Instance.on(EventConfig.MONTH_CARD_UPDATE, this._updateList, this);
    EventManager.Instance.on(EventConfig.PAY_FIRST_DONATE, this._updateRechargeList, this);
    EventManager.Instance.on(EventConfig.RECHARGE_FIRST_DONATE, this._updateVoucherList, this);
  }

  override initView(viewInfo: ViewEntry, wanted?: ShopType): void {
    super.initView(viewInfo, wanted);
    this.res_Item.setResType(ItemId.yuanbao);
    this.res_Item.hidePlusBtn();
    this.res_Item1.setResType(ItemId.VOUCHER);
    this.res_Item1.hidePlusBtn();
    this.res_Item1.node.active = !ClientConfig.isVerify;
    this._init(wanted);
    // The dots above them change before theirs.
    for (const path of Object.values(HUB_DOTS)) this.setRedCb(path, "ActivityView", () => this.itemTap.refresh());
  }

  private _init(wanted?: ShopType): void {
    const { isSupportPayment, isVerify } = ClientConfig;
    this.tabs = TABS.filter(({ id }) => isSupportPayment && (!isVerify || id === ShopType.PAY_VIEW_ID));
    this.itemTap.count = this.tabs.length;
    const first = this.tabs.find(({ id }) => id === wanted) ?? this.tabs.find((tab) => this.checkTapRed(tab)) ?? this.tabs[0];
    this.nodeEmpty.active = !first;
    if (!first) return;
    const index = this.tabs.indexOf(first);
    this.itemTap.selectSilently(index);
    this._onSelectTap(index, false);
    this.itemTap.scrollTo(index, 0.2);
  }

  private checkTapRed({ buttons }: HubTab): boolean {
    return !!buttons && isAnyRed(buttons());
  }

  private _onTapRender(cell: Node, index: number): void {
    const { length } = this.tabs;
    const tab = this.tabs[index]!;
    cell.getComponent(CommonGameTap)!.updateData(tab.title, index < length - 1, length < 4 ? 200 : 155, this.checkTapRed(tab));
  }

  private _onSelectTap(index: number, byTouch: boolean): void {
    if (byTouch) playClick();
    const { id, title, picture, buttons } = (this.tab = this.tabs[index]!);
    this.lblTitle.text = title;
    this.topImg.src = `${UrlConfig.ACTIVITY_PATH}/${picture}`;
    this.actImg.active = !!buttons;
    this.actList.node.active = !!buttons;
    this.rechargeList.node.active = id === ShopType.PAY_VIEW_ID;
    this.voucherList.node.active = id === ShopType.RECHANGE_ID;
    this.djLabel.active = id === ShopType.RECHANGE_ID;
    this.nodeEmpty.active = false;
    if (buttons) {
      this._updateList();
      this.actList.scrollTo(0);
    } else if (id === ShopType.PAY_VIEW_ID && PayPto.firstDonate) this._updateRechargeList();
    else if (id === ShopType.RECHANGE_ID && PayPto.firstRecharge) this._updateVoucherList();
    else PayPto.rpc_server_pay_first_donate();
  }

  private _updateList(): void {
    if (!this.tab?.buttons) return;
    this.buttons = this.tab.buttons();
    this.actList.count = this.buttons.length;
    this.nodeEmpty.active = !this.buttons.length;
  }

  private _onItemRender(cell: Node, index: number): void {
    const button = this.buttons[index]!;
    cell.getComponent(ActivityItem)!.updateData(button, HUB_DOTS[button.unlock]!);
  }

  private onClick(index: number): void {
    const button = this.buttons[index]!;
    const lock = lockOf(button);
    if (lock) return TipsManager.Instance.showTips(lock);
    void ViewManager.Instance.showView(button.toView, button.param);
    playClick();
  }

  private _updateRechargeList(): void {
    if (this.tab?.id !== ShopType.PAY_VIEW_ID) return;
    const isReviewed = ClientConfig.isVerify && (host().platform === "ios" || GameConst.CHANNEL === CHANNEL_LIST.KEP_HUAWEI);
    const channel = channelRow(`${GameConst.CHANNEL}${isReviewed ? "_verify" : ""}`);
    if (!channel) return;
    const market = TableManager.Instance.getTable(TableConfig.INFO_MARKET, channel.market);
    if (!market) return console.log("---配置没有市场---", channel.market);
    this.rechargeList.onRender = (cell, index) => cell.getComponent(RechargeItem)!.updateData(market.product_id[index]!, channel.symbol);
    this.rechargeList.count = market.product_id.length;
  }

  private _updateVoucherList(): void {
    if (this.tab?.id !== ShopType.RECHANGE_ID) return;
    const channel = channelRow(GameConst.CHANNEL);
    if (!channel) return;
    const keys = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_RECHANGE_VOUCHER) ?? {});
    this.voucherList.onRender = (cell, index) => cell.getComponent(RechargeVoucherItem)!.updateData(keys[index]!, channel.symbol);
    this.voucherList.count = keys.length;
  }

  override onClickHandler(): void {
    playClick();
    this.closeView();
  }
}
