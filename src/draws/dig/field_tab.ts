import { playClick } from "#core/audio/click_sound";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { colorPriceOnDark } from "#core/text/dark_price";
import { heldText } from "#core/text/number_text";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { Toggle } from "#engine/input/toggle";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { afterAnswer, awaitAnswer, coverUntilPassed } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { setType } from "#player/player_settings";
import { storeTick } from "../stored_tick";
import { DigStripItem } from "./dig_cells";
import { DigField } from "./dig_field";
import { digMisc } from "./layers";
import type { DigCellReward } from "./schema";
import { DigChange, ThornsPto } from "./thorns_pto";

/** The first tab of `actPjzjView`: the field with its buttons. It is locked from a dig's request until its last cell is uncovered. */
@component("DigFieldTab")
export class DigFieldTab extends BaseComponent {
  @BindView(DigField) field!: DigField;
  @BindView() nodeStrip!: Node;
  @BindView() nodeDig!: Node;
  @BindView() nodeCleared!: Node;
  @BindView(Button) btnDig!: Button;
  @BindView(Button) btnNext!: Button;
  @BindView(Button) btnBlocker!: Button;
  @BindView(SpriteExtends) imgCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView(Toggle) tgSkip!: Toggle;
  @BindView(Toggle) tgAll!: Toggle;

  private isAsking = false;
  private isUncovering = false;
  /** The tick as it was when the dig was sent. */
  private inOneGo = false;
  /** The layer whose cells have been built. */
  private builtLayer = 0;

  /** It listens while other tabs show, too: a dig's answer may come then. */
  override onLoad(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.ACT_PJZJ_UPDATE, this.showLayer, this);
    events.on(EventConfig.ACT_PJZJ_RETURN, this.uncover, this);
    events.on(EventConfig.ITEM_COUNTS_UPDATE, (id: number) => Number(id) === digMisc().drawItemId && this.showCost(), this);
    events.on(EventConfig.ACT_PJZJ_BEGIN, () => this.showLayer(), this);
    storeTick(this.tgSkip, setType.ACT_PJZJ_ACT);
    storeTick(this.tgAll, setType.ACT_PJZJ_ALL);
    this.tgSkip.checked = BasicPto.isActPjzjAct;
    this.tgAll.checked = BasicPto.isActPjzjAll;
    this.imgCost.loadSmallIcon(digMisc().drawItemId);
  }

  override onDestroy(): void {
    EventManager.Instance.removeAll(this);
  }

  /** Draws the layer as the server last told it; during a dig that waits for its end. */
  showLayer(change?: DigChange): void {
    const info = ThornsPto.tlInfo;
    if (this.isUncovering) return;
    this.nodeCleared.active = !!info?.next;
    this.nodeStrip.active = !!info;
    this.nodeDig.active = this.field.node.active = !!info && !info.next;
    if (!info) return;
    for (const [i, entry] of this.nodeStrip.children.entries())
      entry.getComponent(DigStripItem)!.updateData(info.layer + i - 1, i === 1 && !!info.next);
    if (info.next) return;
    if (change === DigChange.NEW_LAYER || info.layer !== this.builtLayer) this.field.build(info.layer);
    this.builtLayer = info.layer;
    this.field.showStanding(info);
    this.showCost();
  }

  private showCost(): void {
    const { id, amount } = ThornsPto.digCost;
    const owned = ItemPto.getItemCounts(id);
    this.lblCost.text = heldText(owned, amount);
    colorPriceOnDark(this.lblCost, owned >= amount, "#f4e6c0");
  }

  private dig(): void {
    const { id, amount } = ThornsPto.digCost;
    if (!ItemPto.checkItemEnough(id, amount)) return;
    this.isAsking = true;
    this.inOneGo = this.tgAll.checked;
    afterAnswer("rpc_client_thorns_draw", () => (this.isAsking = false));
    ThornsPto.rpc_server_thorns_draw(Number(this.inOneGo));
    coverUntilPassed();
  }

  private uncover(dug: number[], rewards: DigCellReward[]): void {
    if (!ThornsPto.tlInfo) return;
    this.isUncovering = this.btnBlocker.node.active = true;
    this.field.uncover(ThornsPto.tlInfo, { dug, rewards, inOneGo: this.inOneGo, skip: this.tgSkip.checked }, () => {
      this.isUncovering = this.btnBlocker.node.active = false;
      this.showLayer();
    });
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnNext) {
      awaitAnswer(button, "rpc_client_thorns_layer");
      ThornsPto.rpc_server_thorns_next_layer();
    } else if (this.isAsking || this.isUncovering) TipsManager.Instance.showTips("正在开垦");
    else this.dig();
  }
}
