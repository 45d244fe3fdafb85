/*
 * Fills one cell of the plunder list from a reward entry, with the amount in shortened form and
 * the small icon of its id. It keeps no state, so a cell can be filled again at will.
 */
import type { RewardEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";

/** Something that the fight can win. */
@component("BattleUiPlunderItem")
export class BattleUiPlunderItem extends ListItem {
  @BindView(SpriteExtends) iconCoin!: SpriteExtends;
  @BindView(Label) lblRobCoin!: Label;

  setItemData({ id, amount }: RewardEntry): void {
    this.lblRobCoin.text = Tools.getNumberSimplify(amount);
    this.iconCoin.loadSmallIcon(id);
  }
}
