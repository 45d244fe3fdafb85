/*
 * Offers the opening bonuses of a match and sends the chosen one to the server. The list's order
 * comes from misc.props and is the contract between the two classes: a cell's place is the index
 * that the server gets. Choosing doesn't close the dialog; it goes when a new player's record says
 * that no bonus is due, or when the brawl settles. Changes to the player's items recolour the
 * prices meanwhile.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { askToSpend } from "#families/ask_to_spend";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { costOf } from "../brawl_rules";
import { LegionBrawlPto } from "../legion_brawl_pto";
import { BrawlState } from "../schema";
import type { OpeningBonus } from "../tables/legion_brawl";

/**
 * One frame for each of the first three places; later places repeat the last.
 */
const FRAMES = ["frame_guard_level02", "frame_guard_level04", "frame_guard_level05"];

/** One opening bonus, known to the server by its place in the list. */
@component("LegionBrawlBuffItem")
export class LegionBrawlBuffItem extends ListItem {
  @BindView(SpriteExtends) imgBg!: SpriteExtends;
  @BindView(Label) lblBonus!: Label;
  @BindView(SpriteExtends) imgCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView(Button) btnSel!: Button;

  private percent = 0;
  private cost?: RewardEntry;

  /**
   * An entry is a bonus in hundredths of a percent with an optional price: 1500 gives 15%. Without
   * a price the cell says that it is free, hides the icon and skips loading one.
   */
  updateData([bonus, cost]: OpeningBonus): void {
    this.percent = bonus / 100;
    this.cost = cost ? costOf(cost) : undefined;
    this.lblBonus.text = `${this.percent}%`;
    this.imgBg.loadSpriteFrame(FRAMES[this.listId] ?? FRAMES.at(-1), UrlConfig.DEFENSE_PAVILION);
    this.imgCost.node.active = !!this.cost;
    this.lblCost.text = this.cost?.amount ?? "免费";
    // Has to follow the assignment of cost, which it compares with what the player owns.
    this.colourCost();
    if (!this.cost) return;
    this.imgCost.loadSmallIcon(this.cost.id);
  }

  /** The amount of an item has changed. */
  updateItem(id: number): void {
    // A free bonus has no cost id, so no item's change matches it.
    if (id === this.cost?.id) this.colourCost();
  }

  private colourCost(): void {
    // Red means too few: 50 owned against a price of 100 is red, exactly 100 is not.
    this.lblCost.color = this.cost && ItemPto.getItemCounts(this.cost.id) < this.cost.amount ? "#AD3825" : "#5A5036";
  }

  override onClickHandler(): void {
    playClick();
    // Read before the question is asked, so that a late consent still names the place that was
    // tapped.
    const index = this.listId;
    const send = (): void => {
      // The dialog may have closed while the question stood, for instance by settlement. Then
      // there is no button left to wait on.
      if (this.isValid) awaitAnswer(this.btnSel, "rpc_client_legion_brawl_select_prop");
      LegionBrawlPto.rpc_server_legion_brawl_select_prop(index);
    };
    if (this.cost) askToSpend(this.cost, `挑选【基础属性+${this.percent}%】?`, send);
    else send();
  }
}

/** The choice of a match's opening bonus. It stays until the server has accepted one. */
@component("LegionBrawlBuffSelView")
export class LegionBrawlBuffSelView extends BaseView {
  @BindView(List) list!: List;
  @BindView(RichText) lblAttr!: RichText;
  @BindView(Button) btnTips!: Button;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_ENEMY_INFO_UPDATE, this.fill, this);
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_SHOW_UPDATE, this.closeIfSettling, this);
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_USER_INFO_UPDATE, this.closeIfNotDue, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.onItems, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.fill();
  }

  /**
   * Runs again whenever the enemy's info arrives. The sum line starts at 0% because nothing is
   * chosen while this dialog stands.
   */
  private fill(): void {
    const { props } = LegionBrawlPto.misc;
    this.list.onRender = (cell, index) => cell.getComponent(LegionBrawlBuffItem)!.updateData(props[index]!);
    this.list.count = props.length;
    this.lblAttr.text = "<color=#62544E>基础属性加成：</color> <color=#35823A>0%</color>";
  }

  private closeIfSettling(): void {
    if (LegionBrawlPto.lbt?.state === BrawlState.SETTLE) this.closeView();
  }

  /** The answer to the choice may have been lost with the line, and so may the match's end. */
  private closeIfNotDue(): void {
    if (!LegionBrawlPto.isBonusDue) this.closeView();
  }

  private onItems(ids: number[]): void {
    // One update can name several items, so each cell is tried against each id.
    for (const cell of this.list.cells) for (const id of ids) cell.getComponent(LegionBrawlBuffItem)!.updateItem(id);
  }

  override onClickHandler(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.LEGION_BRAWL_ATT);
  }
}
