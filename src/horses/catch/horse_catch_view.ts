import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ClientConfig } from "#core/settings/client_config";
import { heldText } from "#core/text/number_text";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BindView } from "#core/views/bind_view";
import { NodeUtils } from "#core/views/node_utils";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { watchAdvert } from "#families/price";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { REFRESH_AD } from "../horse_const";
import { HorseDialog } from "../horse_dialog";
import { showHorseIcon } from "../horse_look";
import { HorsePto } from "../horse_pto";
import { kindQuality, qualityRow } from "../horse_rules";
import { fitIntoMenu } from "../menu_page";
import { HorseCatchtem, showCost } from "./horse_catchtem";
import { NEW_OFFERS, RefreshKind } from "./schema";

const DOTS = [RedDotConfig.HORSE_CATCH_FREE, RedDotConfig.HORSE_CATCH_AD];

const refreshCost = (): RewardEntry => Tools.rewardsToArray(HorsePto.getMisc().refreshCost).at(-1)!;

/** A tamed horse and a wish also bring the state of the field, with the offers that were there. */
const hasNewOffers = (): boolean => {
  const { listUpdate, hList } = HorsePto.catchInfo!;
  return listUpdate === NEW_OFFERS && hList.every(({ hid }) => !hid);
};

/** The taming field: three wild horses on offer, and the ways to call others. */
@component("HorseCatchView")
export class HorseCatchView extends HorseDialog {
  @BindView(HorseCatchtem) item1!: HorseCatchtem;
  @BindView(HorseCatchtem) item2!: HorseCatchtem;
  @BindView(HorseCatchtem) item3!: HorseCatchtem;
  @BindView(Button) btnCommon!: Button;
  @BindView(Label) txtCommon!: Label;
  @BindView(Label) lblFree!: Label;
  @BindView() nodeAd!: Node;
  @BindView() catchRed!: Node;
  @BindView(Button) btnAdvance!: Button;
  @BindView(SpriteExtends) iconAdvance!: SpriteExtends;
  @BindView(Label) lblAdvance!: Label;
  /** Leads to the wish. */
  @BindView(Button) btnBreak!: Button;
  @BindView() mountMask!: Node;
  @BindView(SpriteExtends) iconWish!: SpriteExtends;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnTips1!: Button;
  @BindView(RichText) lblDesc!: RichText;

  override onLoad(): void {
    super.onLoad();
    const showDot = () => (this.catchRed.active = DOTS.some((dot) => RedDotManager.Instance.isRedDot(dot)));
    for (const dot of DOTS) this.setRedCb(dot, "HorseCatchView", showDot);
    const plays = (): number => RewardAdHandler.getAdInfoById(REFRESH_AD)?.cnt ?? 0;
    let before = plays();
    RewardAdHandler.addAdInfoUpdate(this, () => {
      this.showCommon();
      // Other adverts and the next day bring no other horses.
      const isRefresh = plays() > before;
      before = plays();
      if (isRefresh) EventManager.Instance.emit(EventConfig.HORSE_REFRESH_BACK_MISSION);
    });
    this.showCommon();
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.HORSE_CATCH_INFO, this.showField, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.showAdvanced, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    fitIntoMenu(this.bg);
    this.rest();
    HorsePto.rpc_server_horse_catch_info();
  }

  override onDestroy(): void {
    super.onDestroy();
    RewardAdHandler.removeAdInfoUpdate(this);
  }

  private showField(): void {
    if (!HorsePto.catchInfo) return;
    const { hList, wishTmpId, paiedCnt } = HorsePto.catchInfo;
    for (const [i, cell] of [this.item1, this.item2, this.item3].entries()) {
      cell.node.active = !!hList[i];
      if (hList[i]) cell.updateData(hList[i], i);
    }
    this.showCommon();
    this.showAdvanced();
    this.mountMask.active = wishTmpId > 0;
    if (wishTmpId > 0) showHorseIcon(this.iconWish, wishTmpId);
    const left = HorsePto.getMisc().safeTriggerTimes - (YuekaPto.isOpenForever ? paiedCnt : 0);
    const hint = YuekaPto.isOpenForever ? "" : "(开通终身卡权益)";
    const quality = qualityRow(GeneralQuality.ORANGE)?.name;
    this.lblDesc.text = `<color=#5e5550>刷新<color=#af6045>${left}</color>次后，必定出现${quality}坐骑${hint}</color>`;
  }

  private showCommon(): void {
    if (!HorsePto.catchInfo) return;
    const { maxADRefresh } = HorsePto.getMisc();
    const free = HorsePto.catchInfo.freeCnt === 0;
    const left = Math.max(0, maxADRefresh - HorsePto.catchInfo.adCnt);
    const adverts = ClientConfig.isSupportAds;
    this.txtCommon.text = free ? "本次免费" : "普通刷新";
    this.txtCommon.node.active = free || !adverts;
    this.nodeAd.active = !free && adverts;
    this.lblFree.node.active = !free;
    this.lblFree.text = adverts ? `${left}/${maxADRefresh}` : "0/1";
    this.btnCommon.interactable = free || left > 0;
    NodeUtils.setGray(this.btnCommon.node, !free && (!left || !adverts));
  }

  private showAdvanced(): void {
    const cost = refreshCost();
    showCost(this.iconAdvance, this.lblAdvance, cost, heldText(ItemPto.getItemCounts(cost.id), cost.amount));
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnBreak) void ViewManager.Instance.showView(ViewConfig.HORSE_WISH);
    else if (button === this.btnCommon) this.askToRefresh(() => this.refreshCommon());
    else if (button !== this.btnAdvance) void ViewManager.Instance.showView(ViewConfig.HORSE_CATCH_RATE);
    else if (ItemPto.checkItemEnough(refreshCost().id, refreshCost().amount)) this.askToRefresh(() => this.refresh(RefreshKind.ADVANCED));
  }

  /** A legendary horse is not sent away without a word. */
  private askToRefresh(refresh: () => void): void {
    const offers = HorsePto.catchInfo?.hList;
    if (offers?.some((offer) => !offer.hid && kindQuality(offer) === GeneralQuality.ORANGE))
      SureTipView.openSureTip({ text: "存在可驯服的橙色坐骑，是否继续刷新", sureFun: refresh });
    else if (offers) refresh();
  }

  private refreshCommon(): void {
    if (HorsePto.catchInfo?.freeCnt === 0) this.refresh(RefreshKind.FREE);
    else if (ClientConfig.isSupportAds) watchAdvert(REFRESH_AD, () => this.isValid && this.rest(hasNewOffers));
  }

  private refresh(kind: RefreshKind): void {
    this.rest(hasNewOffers);
    HorsePto.rpc_server_horse_catch_list_refresh(kind);
  }

  /** Until the offers have come, or a refresh could replace some that were never seen, and whoever tames would get another horse. */
  private rest(isAnswered?: () => boolean): void {
    const shown = [this.item1, this.item2, this.item3].filter(({ node }) => node.active);
    const offers = shown.map(({ btnCatch }) => btnCatch);
    for (const button of [this.btnCommon, this.btnAdvance, ...offers])
      if (button.interactable) awaitAnswer(button, "rpc_client_horse_catch_info", isAnswered);
  }
}
