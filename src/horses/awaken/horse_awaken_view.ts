import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { colorPriceOnDark } from "#core/text/dark_price";
import { heldText } from "#core/text/number_text";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showItemTips } from "#growth/item_marks";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { AwakenType } from "../horse_const";
import { HorseDialog } from "../horse_dialog";
import { showHorseFigure } from "../horse_look";
import { HorsePto } from "../horse_pto";
import { awakenRow } from "../horse_rules";
import { stagesOf } from "./awaken_stages";
import { HorseAwakenItem } from "./horse_awaken_item";

const AWAKEN_RULES = 50;

/** Takes a legendary horse through its stages, one at a time. */
@component("HorseAwakenView")
export class HorseAwakenView extends HorseDialog {
  @BindView(SpriteExtends) iconHorse!: SpriteExtends;
  @BindView(Label) lblStage!: Label;
  @BindView(List) list!: List;
  @BindView(Button) btnAttr1!: Button;
  @BindView(Button) btnAttr2!: Button;
  @BindView(Button) btnAttr3!: Button;
  @BindView(Button) btnAttr4!: Button;
  @BindView(Button) btnIcon!: Button;
  @BindView(SpriteExtends) imgCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView() lblMax!: Node;
  @BindView(Button) btnUp!: Button;
  @BindView(Button) btnChange!: Button;
  @BindView(Button) btnTips!: Button;

  private hid = "";
  private cost?: RewardEntry;

  private get kinds(): Map<Button, AwakenType> {
    return new Map([
      [this.btnAttr1, AwakenType.ATTR],
      [this.btnAttr2, AwakenType.SLOT],
      [this.btnAttr3, AwakenType.SKILLADD],
      [this.btnAttr4, AwakenType.QUA],
    ]);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.HORSE_AWAKEN, this.refresh, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.showCost, this);
  }

  override initView(viewInfo: ViewEntry, hid: string): void {
    super.initView(viewInfo, hid);
    this.hid = hid;
    HorsePto.rpc_server_horse_op_notice("awakenPannel", JSON.stringify({ hid }));
    this.refresh();
  }

  private refresh(): void {
    const horse = HorsePto.getHorseItem(this.hid);
    if (!horse) return;
    const { awakenLv } = horse;
    showHorseFigure(this.iconHorse, horse.tmpId);
    this.lblStage.text = `觉醒${awakenLv}阶`;
    this.cost = Tools.rewardsToArray(awakenRow(awakenLv + 1)?.cost)[0];
    this.showCost();
    for (const [button, type] of this.kinds) {
      const stages = stagesOf(type);
      button.node
        .childByName("lblCount")!
        .getComponent(Label)!.text = `${stages.filter((stage) => stage <= awakenLv).length}/${stages.length}`;
    }
    const track = stagesOf(AwakenType.ATTR).reverse();
    this.list.onRender = (cell, i) => cell.getComponent(HorseAwakenItem)!.updateData(track[i]!, this.hid);
    this.list.count = track.length;
    // The next stage comes to stand between its neighbours.
    this.list.scrollTo(Math.max(0, track.indexOf(awakenLv + 1) - 1));
  }

  private showCost(): void {
    const { cost } = this;
    this.btnIcon.node.active = this.btnUp.node.active = !!cost;
    this.lblMax.active = !cost;
    if (!cost) return;
    const owned = ItemPto.getItemCounts(cost.id);
    this.imgCost.loadSmallIcon(cost.id);
    this.lblCost.text = heldText(owned, cost.amount);
    colorPriceOnDark(this.lblCost, owned >= cost.amount, "#F1DFAD");
  }

  override onClickHandler(button: Button): void {
    playClick();
    const views = ViewManager.Instance;
    const { hid, cost } = this;
    const type = this.kinds.get(button);
    if (type === AwakenType.QUA) void views.showView(ViewConfig.HORSE_AWKEN_UP, hid);
    else if (type) void views.showView(ViewConfig.HORSE_AWKEN_ATTR, { type, hid });
    else if (button === this.btnChange) void views.showView(ViewConfig.HORSE_AWKEN_CHANGE, hid);
    else if (button === this.btnTips) void views.showView(ViewConfig.TIPS_TEXT_VIEW, AWAKEN_RULES);
    else if (cost && button === this.btnIcon) showItemTips(cost.id, this.imgCost.node);
    else if (cost && ItemPto.checkItemEnough(cost.id, cost.amount)) {
      HorsePto.rpc_server_horse_wake_up(hid);
      awaitAnswer(button, "rpc_client_horse_wake_up");
    }
  }
}
