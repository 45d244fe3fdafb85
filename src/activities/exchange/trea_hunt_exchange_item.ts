/** The two kinds of rows of a vault. */
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Layout } from "#engine/layout/layout";
import { Label } from "#engine/text/label";
import type { ExchangeEntry } from "../schema";
import { levelOf } from "../weekly/act_records";
import { WeeklyActPto } from "../weekly_act_pto";
import { type LevelRow, type TitleRow, vaultLockText } from "./offer";
import { WeeklyActExchangeItem } from "./weekly_act_exchange_item";

/**
 * Must equal the `columns` of the grid in `VaultLevel`, or the computed height won't fit the
 * lines.
 */
const PER_LINE = 3;

/** A level's name, or what opens it. */
@component("TreaHuntExchangeTitleItem")
export class TreaHuntExchangeTitleItem extends ListItem {
  @BindView(Label) lblTitle!: Label;

  updateData(actId: number, { round }: TitleRow): void {
    // With level 1 reached, round 1 reads "1级宝库" and round 2 "兑换1次1级宝库奖励解锁".
    this.lblTitle.text = levelOf(actId) >= round ? `${round}级宝库` : vaultLockText(round);
  }
}

/** A level's offers, in cells from the pool of `WeeklyActPto`; as high as they need. */
@component("TreaHuntExchangeItem")
export class TreaHuntExchangeItem extends ListItem {
  @BindView(Layout) nodeItems!: Layout;

  /**
   * Kept for `updateItem`, which is given an entry alone.
   */
  private actId = 0;

  updateData(actId: number, { list }: LevelRow): void {
    this.actId = actId;
    const { node: grid, gapY } = this.nodeItems;
    // Relies on `recoveryNode` taking the cell out of the grid; otherwise the loop would not end.
    while (grid.children.length > list.length) WeeklyActPto.recoveryNode(grid.children.at(-1));
    while (grid.children.length < list.length) grid.addChild(WeeklyActPto.getNode());
    for (const [i, cell] of grid.children.entries()) {
      // A pooled cell may come from another place or level, so it is named anew.
      cell.name = `item_${i}`;
      cell.getComponent(WeeklyActExchangeItem)!.updateData(actId, list[i]!);
    }
    const lines = Math.ceil(list.length / PER_LINE);
    // Seven offers make 3 lines: 3 * (304 + 8) - 8 = 928. With no offers the sum is negative and
    // becomes 0.
    this.node.height = grid.height = Math.max(0, lines * ((grid.children[0]?.height ?? 0) + gapY) - gapY);
  }

  updateItem(entry: ExchangeEntry): void {
    const cells = this.nodeItems.node.children.map((node) => node.getComponent(WeeklyActExchangeItem)!);
    // An offer that this level doesn't show is passed over.
    cells.find((cell) => cell._data?.exchangeId === entry.exchangeId)?.updateData(this.actId, entry);
  }
}
