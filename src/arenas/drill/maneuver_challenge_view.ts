import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { host } from "#host/host";
import { ResItem } from "#items/icons/res_item";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { GameForcePto } from "#player/power/game_force_pto";
import { ManeuverChallengeItem } from "./maneuver_challenge_item";
import { AUTO_DROP_KEY, ManeuverPto } from "./maneuver_pto";
import { countTickets, showCost } from "./tickets";

const refreshCost = (): RewardEntry | undefined => Tools.rewardsToArray(ManeuverPto.misc.refreshCost)[0];

/** The opponents that the server offers for a drill. */
@component("ManeuverChallengeView")
export class ManeuverChallengeView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView(Label) attack!: Label;
  @BindView(ResItem) res!: ResItem;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView(Button) btnRefresh!: Button;
  @BindView(Button) btnAck!: Button;
  @BindView() ackTick!: Node;

  override onLoad(): void {
    this.bg.setCloseCallBack(this.closeView, this);
    this.list.onRender = (cell, i) => cell.getComponent(ManeuverChallengeItem)!.updateData(ManeuverPto.fightList![i]!);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.MANEUVER_FIGHT_LIST_UPDATE, this.showOpponents, this);
    events.on(EventConfig.FORCE_UPDATE, this.showPower, this);
    events.on(EventConfig.ITEM_UPDATE, this.showFee, this);
    countTickets(this, this.res);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.ackTick.active = host().storage.get(AUTO_DROP_KEY) === "1";
    ManeuverPto.rpc_server_maneuver_fight_list();
    this.showOpponents();
    this.showFee();
    this.showPower();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnAck) {
      this.ackTick.active = !this.ackTick.active;
      return host().storage.set(AUTO_DROP_KEY, this.ackTick.active ? "1" : "0");
    }
    const cost = refreshCost();
    if (!cost || !ItemPto.checkItemEnough(cost.id, cost.amount)) return;
    awaitAnswer(button, "rpc_client_maneuver_refresh_fight_list");
    ManeuverPto.rpc_server_maneuver_refresh_fight_list();
  }

  private showOpponents(): void {
    if (!ManeuverPto.fightList) return;
    this.list.count = ManeuverPto.fightList.length;
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
  }

  private showFee(): void {
    const cost = refreshCost();
    if (!cost) return;
    showCost(this, cost);
    this.lblCost.text = `${Tools.getNumberSimplify(ItemPto.getItemCounts(cost.id))}/${cost.amount}`;
  }

  private showPower(): void {
    this.attack.text = Tools.getNumberSimplify(GameForcePto.total);
  }
}
