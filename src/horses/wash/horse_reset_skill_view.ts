import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { tapGuard } from "#engine/input/tap_guard";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { showPrices, showItemTips } from "#growth/item_marks";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { HorseDialog } from "../horse_dialog";
import { fitRows } from "../horse_lists";
import { showHorseFigure } from "../horse_look";
import { HorsePto } from "../horse_pto";
import type { HorsePassiveSkill, HorseRecord } from "../schema";
import { HorseResetSkillItem } from "./horse_reset_skill_item";
import { filledEffects, HorseSkillVsView } from "./horse_skill_vs_view";

const WASH_RULES = 51;

/** Rolls a horse's unlocked effects anew, and lets the player keep the old ones or the new. */
@component("HorseResetSkillView")
export class HorseResetSkillView extends HorseDialog {
  @BindView(SpriteExtends) iconHorse!: SpriteExtends;
  @BindView() nodeLocks!: Node;
  @BindView(HorseSkillVsView) nodeVs!: HorseSkillVsView;
  @BindView(List) list!: List;
  @BindView() costNode!: Node;
  @BindView(Button) btnCost1!: Button;
  @BindView(Button) btnCost2!: Button;
  @BindView(Button) btnGet!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnTips1!: Button;

  private hid = "";
  private effects: HorsePassiveSkill[] = [];
  /** 1 for each locked one of them. */
  private flags: number[] = [];
  private costs: RewardEntry[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bg.setTitle("洗 炼");
    this.list.onRender = (cell, i) => cell.getComponent(HorseResetSkillItem)!.updateData(this.effects[i], this.flags[i]!, true);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.HORSE_SKILL_LOCK, this.onLock, this);
    EventManager.Instance.on(EventConfig.HORSE_ADD, this.onHorse, this);
    EventManager.Instance.on(EventConfig.HORSE_SKILL_VS_UPDATE, this.showPanel, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.showCosts, this);
  }

  override initView(viewInfo: ViewEntry, hid: string): void {
    super.initView(viewInfo, hid);
    this.hid = hid;
    this.flags = [];
    HorsePto.rpc_server_horse_op_notice("washPannel", "");
    showHorseFigure(this.iconHorse, HorsePto.getHorseItem(hid)?.tmpId ?? 0);
    this.showPanel(1);
  }

  /** The locks that are set stay. */
  override refill(): void {
    this.showPanel(1);
  }

  /** 1 asks for the comparison, which needs a result to compare. */
  private showPanel(compare: number): void {
    const washed = (compare && HorsePto.getHorseItem(this.hid)?.washedSkills) || [];
    this.nodeLocks.active = !washed.length;
    this.nodeVs.node.active = washed.length > 0;
    // The buttons that decide lie where the one that washes was.
    tapGuard.screenChanged();
    this.refresh();
    if (washed.length) this.nodeVs.updateData(this.hid, washed);
  }

  private onHorse({ hid }: HorseRecord): void {
    if (hid === this.hid) this.refresh();
  }

  private refresh(): void {
    this.effects = filledEffects(this.hid);
    this.flags = this.effects.map((_, i) => this.flags[i] ?? 0);
    HorsePto.skillNum = this.list.count = this.effects.length;
    fitRows(this.list);
    this.showCosts();
  }

  private onLock(index: number, state: number): void {
    this.flags[index] = state;
    this.showCosts();
    if (state) HorsePto.rpc_server_horse_op_notice("lockInWash", JSON.stringify({ lockCnt: HorsePto.lockNum }));
  }

  private showCosts(): void {
    const { washCost, lockCost } = HorsePto.getMisc();
    HorsePto.lockNum = this.flags.filter(Boolean).length;
    this.costs = [washCost, lockCost[HorsePto.lockNum]].flatMap((cost) => Tools.rewardsToArray(cost).slice(0, 1));
    showPrices(this.costNode, Object.fromEntries(this.costs.map(({ id, amount }) => [id, amount])), ["#5A4C31", "#AD3825"]);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnGet) this.wash();
    else if (button === this.btnTips) void ViewManager.Instance.showView(ViewConfig.HORSE_SKILL_SHOW);
    else if (button === this.btnTips1) void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, WASH_RULES);
    else showItemTips(this.costs[button === this.btnCost1 ? 0 : 1]!.id, button.node);
  }

  private wash(): void {
    if (!this.costs.every(({ id, amount }) => ItemPto.checkItemEnough(id, amount))) return;
    const locked = this.effects.filter((_, i) => this.flags[i]).map(({ uid }) => uid);
    HorsePto.rpc_server_horse_wash(this.hid, locked);
    awaitAnswer(this.btnGet, "rpc_client_horse_wash");
  }
}
