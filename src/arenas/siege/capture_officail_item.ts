import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { SmallItemRender } from "#items/icons/small_item_render";
import type { OfficialRow } from "./tables/siege";

const WIDEST = 277;
const MARGIN = 14;

/** An official post with the score that it takes and its pay. */
@component("CaptureOfficailItem")
export class CaptureOfficailItem extends ListItem {
  @BindView() bgSelf!: Node;
  @BindView(SpriteExtends) imgOfficail!: SpriteExtends;
  @BindView(SpriteExtends) lblOfficail!: SpriteExtends;
  @BindView(Label) lblScore!: Label;
  @BindView(List) listItem!: List;

  initOfficailItem(score: number, { icon, nameIcon, reward, scoreRange: [lowest, highest] }: OfficialRow): void {
    this.bgSelf.active = lowest <= score && score <= highest;
    this.imgOfficail.loadSpriteFrame(icon, UrlConfig.CAPTURE_OFFICAIL_PATH);
    this.lblOfficail.loadSpriteFrame(nameIcon, UrlConfig.CAPTURE_OFFICAIL_PATH);
    this.lblScore.text = `${lowest}`;
    const items = reward.flatMap((pair) => Tools.rewardsToArray(pair));
    const list = this.listItem;
    list.onRender = (cell, i) => cell.getComponent(SmallItemRender)!.updateData(items[i]!.id, items[i]!.amount);
    list.node.width = Math.min(Math.max(0, items.length * (list.cellWidth + list.gapX) - list.gapX) + 1, WIDEST);
    list.node.x = this.node.width / 2 - MARGIN - list.node.width / 2;
    list.count = items.length;
    list.rewind();
  }
}
