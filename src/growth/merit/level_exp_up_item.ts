/*
 * Draws one tier of the merit bonus with its piece of the progress track. The stretch between two
 * tiers is split over neighbouring cells: the upper cell shows its first half in pro1, the lower
 * one its second half in pro0. Both take it from walked, so the two pieces meet without a gap.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { ImperialSealPto } from "./imperial_seal_pto";

/** The way from one tier to the next; each of the two rows shows half of it. */
const LINK = 146;
/**
 * Must match the 73 of the track pieces in the prefab, as LINK must match the cell's height of
 * 146.
 */
const HALF = LINK / 2;

/** How much of the way from this tier to the next one is behind the player. */
function walked(tier: number): number {
  // With needs of 100 and 300 and 50 items still to spend, 1 - 50 / 200 leaves three quarters of
  // 146, which is 109.5.
  const { lv = 0, nextLvItemCnt = 0 } = ImperialSealPto.info ?? {};
  const [from, to] = [tier, tier + 1].map((each) => ImperialSealPto.getTier(each));
  if (!from || !to || tier > lv) return 0;
  return tier < lv ? LINK : Math.max(0, LINK * (1 - nextLvItemCnt / (to.levelUpNeedCnt - from.levelUpNeedCnt)));
}

/** One tier of the bonus on merit, on the track that joins them. */
@component("LevelExpUpItem")
export class LevelExpUpItem extends ListItem {
  @BindView(SpriteExtends) bgImg!: SpriteExtends;
  @BindView() now!: Node;
  @BindView() lock!: Node;
  @BindView(Label) lv!: Label;
  @BindView(RichText) desc!: RichText;
  @BindView() numNode!: Node;
  @BindView(Label) num!: Label;
  @BindView(Label) fristDesc!: Label;
  @BindView() pro0!: Node;
  @BindView() proBg0!: Node;
  @BindView() pro1!: Node;
  @BindView() proBg1!: Node;

  updateData(tier: number): void {
    const { levelUpNeedCnt, upPercent, maxCnt } = ImperialSealPto.getTier(tier)!;
    const reached = ImperialSealPto.info?.lv ?? 0;
    const isFirst = tier === 1;
    this.now.active = tier === reached;
    this.lv.text = `${tier}级`;
    this.desc.text = `<color=#503f2c>锻造额外获取战功<color=#3e8a64>${upPercent}%</color>\n每日额外获取次数<color=#3e8a64>${maxCnt}</color></color>`;
    this.numNode.active = !isFirst;
    this.num.text = levelUpNeedCnt;
    this.fristDesc.node.active = isFirst;
    this.fristDesc.text = reached ? "已解锁" : "解锁后\n激活";
    this.bgImg.loadSpriteFrame(`${UrlConfig.MIN_ACT_PATH}/${isFirst || reached >= tier ? "bg_cgyx_02" : "bg_cgyx_03"}`);
    this.lock.active = reached < tier;
    // The first child is the shade over the row. The first tier keeps only the padlock, so its
    // text stays bright.
    this.lock.children[0]!.active = !isFirst;
    this.proBg0.active = !isFirst;
    this.proBg1.active = !!ImperialSealPto.getTier(tier + 1);
    // Of 109.5 walked, the cell above fills its 73 and this one the remaining 36.5; below 73 this
    // piece stays empty.
    this.pro0.height = Math.max(0, walked(tier - 1) - HALF);
    this.pro1.height = Math.min(HALF, walked(tier));
  }
}
