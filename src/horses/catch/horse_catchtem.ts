import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { percentText } from "#families/odds_face";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { buySlots, slotQuestion } from "../bag/bag_slots";
import { showHorseFigure } from "../horse_look";
import { HorsePto } from "../horse_pto";
import { kindQuality, qualityRow } from "../horse_rules";
import type { HorseRecord } from "../schema";

const NAME_COLORS: Record<number, string> = { 2: "#628141", 3: "#4b75c1", 4: "#9863b3", 5: "#cc8831" };

/** A price on paper, red while it is not at hand. */
export function showCost(icon: SpriteExtends, label: Label, { id, amount }: RewardEntry, text = `${amount}`): void {
  icon.loadSmallIcon(id);
  label.text = text;
  label.color = ItemPto.checkItemEnough(id, amount, false) ? "#5a4c31" : "#AD3825";
}

/** Leads to the bag or sells more of it, while it can grow. */
function sayBagIsFull(): void {
  if (HorsePto.getHorseList().length >= HorsePto.getMisc().maxSlotCnt) return TipsManager.Instance.showTips("当前坐骑背包已满");
  SureTipView.openSureTip({
    ...slotQuestion(),
    sureStr: "前往背包",
    sureFun: () => void ViewManager.Instance.showView(ViewConfig.HORSE_BAG),
    cancelStr: "开启空位",
    cancelFun: buySlots,
  });
}

/** A wild horse on offer, with its signboard. */
@component("HorseCatchtem")
export class HorseCatchtem extends ListItem {
  @BindView(SpriteExtends) imgBg!: SpriteExtends;
  @BindView(SpriteExtends) iconHorse!: SpriteExtends;
  @BindView(Label) lblLv!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(SpriteExtends) quaName!: SpriteExtends;
  @BindView() imgHave!: Node;
  @BindView(Label) lblAttr1!: Label;
  @BindView(Label) lblAttrVal1!: Label;
  @BindView(Label) lblAttr2!: Label;
  @BindView(Label) lblAttrVal2!: Label;
  @BindView() nodeCost!: Node;
  @BindView(SpriteExtends) iconRes!: SpriteExtends;
  @BindView(Label) lblRes!: Label;
  @BindView(Button) btnCatch!: Button;
  @BindView() imgCatched!: Node;
  @BindView(Button) btnTips!: Button;
  @BindView() catchRed!: Node;

  private offer?: HorseRecord;
  private position = 0;
  private cost?: RewardEntry;

  private get isOwned(): boolean {
    return HorsePto.getHorseList().some(({ tmpId }) => tmpId === this.offer?.tmpId);
  }

  override onLoad(): void {
    super.onLoad();
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.showPrice, this);
    EventManager.Instance.on(EventConfig.HORSE_UPDATE_INFO, this.showOwned, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    EventManager.Instance.removeAll(this);
  }

  updateData(offer: HorseRecord, position: number): void {
    const quality = kindQuality(offer);
    const row = qualityRow(quality);
    const dot = `${RedDotConfig.HORSE_CATCH}|${position}`;
    [this.offer, this.position, this.cost] = [offer, position, Tools.rewardsToArray(row?.pickCost).at(-1)];
    this.imgBg.loadSpriteFrame(row?.catchQuaBg, UrlConfig.HORSE_ATLAS);
    this.quaName.loadSpriteFrame(Tools.getWarBgByQua(quality), UrlConfig.QUALITY_ATLAS);
    showHorseFigure(this.iconHorse, offer.tmpId);
    this.lblName.text = HorsePto.getHorseTmp(offer.tmpId)?.name ?? "";
    this.lblName.color = NAME_COLORS[quality] ?? "#E0E0E0";
    this.lblLv.text = `${offer.lv}级`;
    [this.lblAttr1.text, this.lblAttrVal1.text] = ["攻击", `+${percentText(offer.atk)}`];
    [this.lblAttr2.text, this.lblAttrVal2.text] = ["血量", `+${percentText(offer.hp)}`];
    this.showOwned();
    this.imgCatched.active = !!offer.hid;
    this.nodeCost.active = this.btnCatch.node.active = !offer.hid;
    EventManager.Instance.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, this.btnCatch.node);
    this.setRedCb(dot, `HorseCatchtem${position}`, () => (this.catchRed.active = RedDotManager.Instance.isRedDot(dot)));
    this.showPrice();
  }

  private showOwned(): void {
    this.imgHave.active = this.isOwned;
  }

  private showPrice(): void {
    if (this.cost) showCost(this.iconRes, this.lblRes, this.cost);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (!HorsePto.catchInfo) return;
    if (button === this.btnTips) void ViewManager.Instance.showView(ViewConfig.HORSE_CATCH_PRE, this.offer);
    else if (HorsePto.isBagFulled()) sayBagIsFull();
    else if (this.cost && ItemPto.checkItemEnough(this.cost.id, this.cost.amount)) this.askToTame();
  }

  private askToTame(): void {
    const tame = (): void => {
      awaitAnswer(this.btnCatch, "rpc_client_horse_accquire");
      HorsePto.rpc_server_horse_accquire(this.position + 1);
    };
    const text = "已拥有该坐骑，同名坐骑用于【融合】，提升坐骑星级与技能等级";
    if (this.isOwned) SureTipView.openSureTip({ text, showTickKey: "horse_catch_tips", sureFun: tame });
    else tame();
  }
}
