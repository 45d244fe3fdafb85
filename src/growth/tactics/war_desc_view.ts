/*
 * Shows one tactic with its attributes, battle effect and upgrade cost, and lets the player move
 * along a list of tactics. The list `ids` and the index `place` are the only state; the id, the
 * table row and the level row are derived from them at each use. Opening and the arrows both go
 * through `browse`, which sets the parts that differ by tactic and then calls `refresh` for those
 * that differ by level. An upgrade is only requested here: the screen changes when the update
 * event reaches `onLevel`.
 */
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { heldText } from "#core/text/number_text";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { AttItem } from "#core/widgets/att_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { GeneralPto } from "#generals/general_pto";
import { ItemPto } from "#items/item_pto";
import { awaitStep } from "#net/await_answer";
import { isRateAttribute } from "../talents/talent_look";
import type { ZhanfaLevel, ZhanfaRow } from "./tables/zhanfa";
import { effectOfTactic, showClassSign, showTacticIcon } from "./tactic_look";
import { ZhanfaPto } from "./zhanfa_pto";
import { GrowthDialog } from "../growth_dialog";
import { colorOnDark } from "../attribute_texts";

/** How far the attributes make way for their next values. */
const SHIFT = -90;

/**
 * Rate attributes are divided by 100 before display, the others are not: 250 becomes "2.5%" for a
 * rate and "250%" otherwise.
 */
const percent = (key: string, value: number): string => `${isRateAttribute(key) ? value / 100 : value}%`;

/** One tactic with its next level; the arrows browse its shelf. */
@component("WarDescView")
export class WarDescView extends GrowthDialog {
  @BindView(SpriteExtends) fightImg!: SpriteExtends;
  @BindView(SpriteExtends) icon!: SpriteExtends;
  @BindView(Label) nName!: Label;
  @BindView() attNode!: Node;
  @BindView() addNode!: Node;
  @BindView() imgNode!: Node;
  @BindView() buy!: Node;
  @BindView(SpriteExtends) resIcon!: SpriteExtends;
  @BindView(Label) resNum!: Label;
  @BindView() max!: Node;
  @BindView(Button) btnUp!: Button;
  @BindView(Label) lblUp!: Label;
  @BindView(Button) btnSkill!: Button;
  @BindView(Button) btnLeft!: Button;
  @BindView(Button) btnRight!: Button;
  @BindView(RichText) skillDesc!: RichText;
  @BindView() actNode!: Node;

  private ids: number[] = [];
  private place = 0;

  /**
   * Valid only once `initView` has filled `ids`. `row` and `step` depend on it, so they share that
   * precondition.
   */
  private get id(): number {
    return this.ids[this.place]!;
  }
  private get row(): ZhanfaRow {
    return ZhanfaPto.getZhanfaTable(this.id)!;
  }
  private get step(): ZhanfaLevel {
    return ZhanfaPto.getLevelRow(this.id)!;
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ZHANFA_UPDATE, this.onLevel, this);
    EventManager.Instance.on(EventConfig.ITEM_COUNTS_UPDATE, this.showCost, this);
  }

  /**
   * `list` is the shelf in the order in which the arrows should follow it.
   */
  override initView(viewInfo: ViewEntry, params: { zid: number; list: number[] }): void {
    super.initView(viewInfo, params);
    // A shelf without the tactic is replaced by a list of that tactic alone. This also ensures
    // that `indexOf` below finds it, and both arrows then stay hidden.
    this.ids = params.list.includes(params.zid) ? params.list : [params.zid];
    this.browse(this.ids.indexOf(params.zid));
  }

  private browse(place: number): void {
    // An index before the start or past the end yields undefined, so such a step leaves the screen
    // as it is.
    if (!this.ids[place]) return;
    this.place = place;
    // Keeps the parameters in line with the tactic now shown, rather than the one with which the
    // dialog was opened.
    this.viewParams = { zid: this.id, list: this.ids };
    this.btnLeft.node.active = place > 0;
    this.btnRight.node.active = place < this.ids.length - 1;
    showClassSign(this.fightImg, this.row.fightType);
    showTacticIcon(this.icon, this.id);
    this.resIcon.loadSmallIcon(this.row.fragItemId);
    this.refresh();
  }

  /**
   * The event names the tactic that changed. The texts are redrawn for any of them, but the effect
   * and the sound belong only to the one on show.
   */
  private onLevel(id: number): void {
    this.refresh();
    if (id !== this.id) return;
    EffectManager.Instance.showEft("tx_ui_zf_shengji", 1, null, EffectType.ACTION, this.actNode);
    AudioManager.ins.playSound(AudioConfig.BTN_EQUIP);
  }

  private refresh(): void {
    const { id, row, step } = this;
    const lv = ZhanfaPto.getLevel(id);
    // At the highest level there is nothing to buy or compare, so the cost, the button, the next
    // values and the arrows are hidden below, and the attributes move back to x 0.
    const full = lv >= row.maxGrade;
    this.nName.text = `${row.name}Lv.${lv}`;
    this.nName.color = colorOnDark(row.quality);
    this.lblUp.text = lv ? "升 级" : "激 活";
    this.max.active = full;
    for (const node of [this.buy, this.btnUp.node, this.addNode, this.imgNode]) node.active = !full;
    this.attNode.x = full ? 0 : SHIFT;
    // The entries are matched by position with those of the present level, so both rows must list
    // their attributes in the same order.
    const gains = Object.values(ZhanfaPto.getLevelRow(id, lv + 1)!.props);
    for (const [k, [key, [own]]] of Object.entries(step.props).entries()) {
      // The value in the player's record comes first. The table's own value stands in when there
      // is no record, as before activation, or when the record lacks this attribute.
      const value = ZhanfaPto.getZhanfaInfo(id)?.props.find((prop) => prop.id === key)?.args[0] ?? own;
      const gain = gains[k]?.[0] ?? 0;
      this.attNode.children[k]!.getComponent(AttItem)!.updateData({
        name: GeneralPto.getBuffDescTabel(key)?.name ?? "",
        num: percent(key, value),
      });
      // The next row's figure is added to the present value, not shown in its place: for a rate,
      // 300 with a gain of 50 reads "3%" and then "3.5%".
      this.addNode.children[k]!.getComponent(Label)!.text = percent(key, value + gain);
      this.addNode.children[k]!.active = this.imgNode.children[k]!.active = gain > 0;
    }
    // With grade 0 the effect of grade 1 is shown as a preview, in a different colour.
    this.skillDesc.text = `<color=${step.skillGrade ? "#5e5550" : "#484848"}>${effectOfTactic(id, step.skillGrade || 1).text}</color>`;
    this.showCost();
  }

  private showCost(): void {
    // Item counts can change before `initView` has filled the list, and `row` can't be read then.
    if (this.ids.length) this.resNum.text = heldText(ItemPto.getItemCounts(this.row.fragItemId), this.step.cost);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnSkill) void ViewManager.Instance.showView(ViewConfig.WAR_SKILL, this.id);
    else if (button !== this.btnUp) this.browse(this.place + (button === this.btnLeft ? -1 : 1));
    else if (ItemPto.checkItemEnough(this.row.fragItemId, this.step.cost)) {
      awaitStep(button, "rpc_client_zhanfa_upgrade");
      ZhanfaPto.rpc_server_zhanfa_upgrade(this.id);
    }
  }
}
