/*
 * Draws treasures as cells at two sizes and arranges the larger ones on shelves. A
 * `TreasureDetailsItem` takes up to `PER_ROW` ids, matches its number of children to them through
 * the node pool of `TreasureMainPto`, and lets each `TreasureCommonItem` draw itself. Cells are
 * reused for other treasures, so an update must first undo what the last one bound. The position
 * that a cell keeps counts through all shelves and is valid for the `treasureShowList` from which
 * the shelves were filled.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { heldText } from "#core/text/number_text";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { ButtonEvent } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { TreasureMainPto } from "../treasure_main_pto";
import { shownRow, showTreasure } from "./treasure_look";

/**
 * The view cuts its list by this number and the shelf derives positions from it, so both must use
 * the same one.
 */
export const PER_ROW = 3;
/**
 * The order gives the number of the background picture: quality 2 takes 10, quality 5 takes 13 and
 * quality 8 takes 14.
 */
const QUALITIES = [2, 3, 4, 5, 8];
const PIP = 20;

/** A treasure in its niche: with its stage, or with the fragments that it still needs. */
@component("TreasureCommonItem")
export class TreasureCommonItem extends ListItem {
  @BindView(SpriteExtends) iconRes!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(SpriteExtends) imgQua!: SpriteExtends;
  @BindView() fraNode!: Node;
  @BindView() iconFra!: Node;
  @BindView(Label) lblFragment!: Label;
  @BindView(ProgressBar) progress!: ProgressBar;
  @BindView() nodeJie!: Node;
  @BindView(Label) numLabal!: Label;
  @BindView() red!: Node;

  _tid = 0;
  /**
   * Set only while the treasure is not owned and left as it is afterwards, so check ownership
   * before relying on it.
   */
  _fraId = 0;
  /** Its place in `TreasureMainPto.treasureShowList`. */
  _listIdx = 0;

  updateData(tid: number, position: number, interactive = true): void {
    // Must run while `_tid` still names the former treasure, or its red dot callback would stay
    // registered on a cell that now shows another.
    this.deleteCb(TreasureMainPto.getTreasureKey(this._tid), "TreasureCommonItem");
    this._tid = tid;
    this._listIdx = position;
    this.red.active = false;
    // Taken off first, since the cell may be bound from an earlier update and one click would
    // otherwise open the details more than once.
    this.node.off(ButtonEvent.CLICK, this.openDetail, this);
    if (interactive) {
      const path = TreasureMainPto.getTreasureKey(tid);
      this.setRedCb(path, "TreasureCommonItem", () => (this.red.active = RedDotManager.Instance.isRedDot(path)));
    }
    const row = shownRow(tid);
    // Leaves before the click is bound, so a treasure without a row cannot be opened.
    if (!row) return;
    const owned = TreasureMainPto.getTreasure(tid);
    showTreasure(this.iconRes, tid);
    this.lblName.text = row.name;
    this.imgQua.loadSpriteFrame(`img_treasure_bg${10 + QUALITIES.indexOf(row.quality)}`, UrlConfig.TREASURE_ATLAS);
    this.fraNode.active = !owned;
    // Hidden at stage 0 as well as for a treasure that is not owned.
    this.nodeJie.active = !!owned?.star;
    if (owned) this.numLabal.text = `${owned.star}\n阶`;
    else this.updateFra();
    if (interactive) this.node.on(ButtonEvent.CLICK, this.openDetail, this);
  }

  /**
   * Also called by the view when fragments change, without a full update. With 12 of 30 fragments
   * the bar stands at 0.4 and the text is red; with 45 the bar is held at 1 and the text is white.
   */
  updateFra(): void {
    this._fraId = TreasureMainPto.getTable(this._tid)!.fragmentId;
    const need = TreasureMainPto.getRules(this._tid)!.composeCost;
    const have = ItemPto.getItemCounts(this._fraId);
    this.lblFragment.text = heldText(have, need);
    this.lblFragment.color = have < need ? "#ff503a" : "#ffffff";
    this.progress.progress = Math.min(1, have / need);
  }

  private openDetail(): void {
    void ViewManager.Instance.showView(ViewConfig.TREASURE_INFO_VIEW, {
      id: this._tid,
      idx: this._listIdx,
      list: TreasureMainPto.treasureShowList,
    });
    playClick();
  }
}

/** A shelf; it borrows its cells from the pool. */
@component("TreasureDetailsItem")
export class TreasureDetailsItem extends ListItem {
  @BindView() nodeItem!: Node;

  ids: readonly number[] = [];

  get cells(): TreasureCommonItem[] {
    return this.nodeItem.children.map((node) => node.getComponent(TreasureCommonItem)!);
  }

  updateData(ids: readonly number[]): void {
    const shelf = this.nodeItem;
    this.ids = ids;
    // Surplus cells go back to the pool from the end. The loop relies on `recoveryNode` taking the
    // node off the shelf.
    while (shelf.children.length > ids.length) TreasureMainPto.recoveryNode(shelf.children.at(-1));
    while (shelf.children.length < ids.length) shelf.addChild(TreasureMainPto.getNode());
    for (const [i, cell] of this.cells.entries()) {
      // The guide finds a treasure's cell by this name.
      cell.node.name = `item_${i}`;
      // Centres the middle cell: on a shelf 600 wide the three stand at -200, 0 and 200.
      cell.node.setPosition(((i - 1) * shelf.width) / PER_ROW, 0);
      // The second cell of the shelf with `listId` 2 gets position 7.
      cell.updateData(ids[i]!, this.listId * PER_ROW + i);
    }
  }
}

/** A treasure as small as an item, with a pip for each of its first five stages. */
@component("TreasureItem")
export class TreasureItem extends ListItem {
  @BindView(SpriteExtends) iconRes!: SpriteExtends;
  @BindView(SpriteExtends) imgQuality!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView() starNode!: Node;

  updateData(tid: number): void {
    if (!shownRow(tid)) return;
    const { icon, quality } = ItemPto.getTable(tid)!;
    const owned = TreasureMainPto.getTreasure(tid);
    this.iconRes.loadSpriteFrame(UrlConfig.getItemIcon(icon));
    this.imgQuality.loadSpriteFrame(...UrlConfig.getQualityFrame(quality));
    this.imgFrame.loadSpriteFrame(...UrlConfig.getQualityFrame2(quality));
    this.starNode.active = !!owned;
    // Stage 3 gives the first three pips their width and the rest none; a stage beyond the number
    // of pips fills them all.
    for (const [i, pip] of this.starNode.children.entries()) pip.width = (owned?.star ?? 0) > i ? PIP : 0;
  }
}
