/*
 * Fills one page of the book from an entry and sizes its scrolling content to fit. The picture,
 * title and rewards depend on the entry's kind, while the reward icons are kept, lent to a shared
 * pool or taken from it as their number changes. Measuring comes last, since it needs the final
 * icons and text.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import type { RewardMap } from "#core/data/records";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Layout } from "#engine/layout/layout";
import { ScrollView } from "#engine/lists/scroll_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import type { PrefabAsset } from "#engine/assets/assets";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";
import { type BookEntry, BookKind } from "./entries";

const LOOKS: Record<BookKind, { caption: string; scale: number }> = {
  [BookKind.MONSTER]: { caption: "击败奖励（概率获得）", scale: 0.55 },
  [BookKind.RIVAL]: { caption: "击败奖励（概率获得）", scale: 1 },
  [BookKind.BOX]: { caption: "奖励预览", scale: 1 },
  [BookKind.ROOM]: { caption: "奖励预览（概率获得）", scale: 0.4 },
};

const ICON_SCALE = 0.72;
/** Between the icons and the description. */
const GAP = 4;

/** One page of the intelligence book: a picture, what it is, and what it can give. */
@component("DungeonIntelligenceItem")
export class DungeonIntelligenceItem extends ListItem {
  @BindView(SpriteExtends) imgMonster!: SpriteExtends;
  @BindView(Label) lblTitle!: Label;
  @BindView(Label) lblTips!: Label;
  @BindView(Label) lblDesc!: Label;
  @BindView() nodeItem!: Node;
  @BindView() content!: Node;
  @BindView(ScrollView) itemList!: ScrollView;

  /** Icons come from the pool, which all cells share, before any is made from the prefab. */
  updateData({ type, config, id }: BookEntry, pool: Node[], prefab: PrefabAsset): void {
    const isBox = type === BookKind.BOX;
    // A box's id is looked up in the item table for its name, and the title is empty when no row
    // is found.
    this.lblTitle.text = isBox ? (ItemPto.getTable(id)?.name ?? "") : config.name;
    this.lblTips.text = LOOKS[type].caption;
    this.lblDesc.text = config.desc;
    this.imgMonster.raw = true;
    this.imgMonster.node.scale = LOOKS[type].scale;
    if (isBox) this.imgMonster.loadSpriteFrame(config.icon, UrlConfig.DUNGEON_ATLAS);
    else if (type === BookKind.MONSTER) this.imgMonster.loadSpriteFrame(`${UrlConfig.MONSTER_BIG_IMG}/${config.icon}`);
    else this.imgMonster.loadSpriteFrame(UrlConfig.getDungeonImg(config.icon));
    // A box holds a single reward map; the other kinds hold a collection whose values each carry
    // one.
    this.showIcons(isBox ? [config.reward] : Object.values(config.reward).map(({ reward }) => reward), pool, prefab);
    this.fit();
  }

  private showIcons(maps: RewardMap[], pool: Node[], prefab: PrefabAsset): void {
    const rewards = maps.flatMap((map) => Tools.rewardsToArray(map));
    // The slice is a copy, so removing children does not upset the loop. Reversed, the icons come
    // back from the pool in their old order: going from 4 to 2 pushes icon 3, then icon 2, and pop
    // returns icon 2 first.
    for (const icon of this.nodeItem.children.slice(rewards.length).reverse()) {
      icon.removeFromParent();
      pool.push(icon);
    }
    for (const [i, { id, amount }] of rewards.entries()) {
      // An icon already in place is reused before the pool is asked, and the prefab is the last
      // resort.
      const icon = this.nodeItem.children[i] ?? this.nodeItem.addChild(pool.pop() ?? instantiate(prefab));
      icon.scale = ICON_SCALE;
      icon.getComponent(ItemBase)!.updateData(id, amount);
    }
  }

  /**
   * The icons must be arranged and the label redrawn before their heights are read. With the icon
   * row at y = -100, height 80 and anchor 0.5, its bottom is -140, the label goes to -144, and a
   * label 60 high makes the content 60 + 144 = 204. Content that just fits does not scroll.
   */
  private fit(): void {
    const { nodeItem, lblDesc, content, itemList } = this;
    nodeItem.getComponent(Layout)!.arrange();
    lblDesc.redraw();
    lblDesc.node.y = nodeItem.y - nodeItem.height * nodeItem.anchorY - GAP;
    content.height = lblDesc.node.height - lblDesc.node.y;
    itemList.rewind();
    itemList.vertical = content.height > itemList.node.height;
  }
}
