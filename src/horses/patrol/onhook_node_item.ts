import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { colorPriceOnDark } from "#core/text/dark_price";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { askToSpend, Purchases } from "#families/ask_to_spend";
import { LOCKED_STALL } from "../horse_const";
import { showHorseFigure } from "../horse_look";
import { HorsePto } from "../horse_pto";
import { incomeOf, matchedTimes, unlockCost } from "./patrol_rules";

const RED_KEY = "OnhookNodeItem";

/** A slot of a stable: locked, empty, or with its horse. */
@component("OnhookNodeItem")
export class OnhookNodeItem extends ListItem {
  @BindView(SpriteExtends) bgIcon!: SpriteExtends;
  @BindView() horseNode!: Node;
  @BindView(SpriteExtends) horseImg!: SpriteExtends;
  @BindView() twoNode!: Node;
  @BindView(Label) numLabel!: Label;
  @BindView(Label) addNum!: Label;
  @BindView() add!: Node;
  @BindView() lock!: Node;
  @BindView(SpriteExtends) resIcon!: SpriteExtends;
  @BindView(Label) lockNum!: Label;
  @BindView(Button) btnHorse!: Button;
  @BindView() red!: Node;

  private hid = "";
  private quality = 0;
  private slot = 0;
  private cost?: RewardEntry;

  private get dot(): string {
    return HorsePto.getHookRedKey(this.quality, this.slot - 1);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ITEM_COUNTS_UPDATE, this.showCost, this);
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  /** Slots count from 1. */
  updateData(hid: string, quality: number, slot: number): void {
    this.deleteCb(this.dot, RED_KEY);
    [this.hid, this.quality, this.slot, this.cost] = [hid, quality, slot, unlockCost(quality, slot)];
    const horse = HorsePto.getHorseItem(hid);
    this.red.active = false;
    this.add.active = !hid;
    this.lock.active = hid === LOCKED_STALL;
    this.horseNode.active = !!horse;
    this.bgIcon.loadSpriteFrame(horse ? "frame_horse_plate11" : "frame_horse_plate12", UrlConfig.HORSE_ATLAS);
    if (horse) {
      showHorseFigure(this.horseImg, horse.tmpId);
      this.twoNode.active = horse.qua === quality;
      this.numLabel.text = matchedTimes(quality);
      this.addNum.text = `+${incomeOf(horse, quality)}`;
    }
    if (this.lock.active) this.showCost();
    else this.setRedCb(this.dot, RED_KEY, () => (this.red.active = RedDotManager.Instance.isRedDot(this.dot)));
  }

  private showCost(): void {
    if (!this.lock.active || !this.cost) return;
    const { id, amount } = this.cost;
    this.resIcon.loadSmallIcon(id);
    this.lockNum.text = amount;
    colorPriceOnDark(this.lockNum, ItemPto.checkItemEnough(id, amount, false), "#FFFFFF");
  }

  override onClickHandler(): void {
    const { hid, quality } = this;
    playClick();
    if (this.add.active) void ViewManager.Instance.showView(ViewConfig.HORSE_HOOK_ADD, quality);
    else if (this.lock.active) this.offerSlot();
    else if (this.horseNode.active) {
      const text = "坐骑脱离马厩后将不再产生收益，是否确定脱离？";
      SureTipView.openSureTip({ text, sureFun: () => HorsePto.rpc_server_horse_hook_down(hid) });
    }
  }

  /** Slots open in their order, whichever is tapped. */
  private offerSlot(): void {
    const { quality } = this;
    const slots = HorsePto.hookList?.find(({ slotType }) => slotType === quality)?.hidList ?? [];
    const cost = unlockCost(quality, slots.indexOf(LOCKED_STALL) + 1);
    const buy = (): void => HorsePto.rpc_server_horse_hook_extend(quality);
    if (cost && ItemPto.checkItemEnough(cost.id, cost.amount))
      askToSpend(cost, "永久开启巡视位置", () => Purchases.buyOnce("rpc_client_horse_hook_extend", buy));
  }
}
