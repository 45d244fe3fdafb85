/*
 * Draws one find of an appraisal: icon, name, amount, a background by quality and a shine from 30
 * fragments on. An item id is first traced to the treasure it is a fragment of; if there is none,
 * the plain item's row serves instead. The result view uses the same lookups to choose its opening
 * effect.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { TreasureMainPto } from "../treasure_main_pto";

/** So many fragments make a treasure. */
export const WHOLE = 30;

const treasureOf = (itemId: number) => TreasureMainPto.getTable(TreasureMainPto.getTreasureFragment(itemId));
/**
 * An id in neither table has quality 0, which `tierOf` turns into tier 1: -1 is raised to 0, then
 * 1 is added.
 */
export const qualityOfFind = (itemId: number): number => (treasureOf(itemId) ?? ItemPto.getTable(itemId))?.quality ?? 0;
/** The number of a quality's effects. */
export const tierOf = (quality: number): number => Math.max(0, [2, 3, 4, 5, 8].indexOf(quality)) + 1;

/** What one appraisal has found, on a hanging scroll; a whole treasure shines. */
@component("TreasureRecruitResultItem")
export class TreasureRecruitResultItem extends ListItem {
  @BindView(SpriteExtends) iconRes!: SpriteExtends;
  @BindView() iconFra!: Node;
  @BindView(Label) lblFragment!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(SpriteExtends) bgQua!: SpriteExtends;
  @BindView() nodeEft!: Node;

  /**
   * The result view takes its cells from a pool, so every part must be set again here, including
   * what a plain item leaves blank.
   */
  updateData(itemId: number, amount: number): void {
    const [treasure, quality] = [treasureOf(itemId), qualityOfFind(itemId)];
    this.iconRes.loadSpriteFrame(treasure ? UrlConfig.getTreasureIcon(treasure.icon) : UrlConfig.getItemIconById(itemId));
    this.iconFra.active = !!treasure;
    this.lblName.text = (treasure ?? ItemPto.getTable(itemId))?.name ?? "";
    this.lblFragment.text = amount;
    const look = TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, quality);
    this.bgQua.loadSpriteFrame(look?.trasureRecruitBg ?? "img_identify_bg01", UrlConfig.TREASURE_RECRUIT_PATH);
    // A reused cell may still carry the shine of its last find, which a single fragment must not
    // inherit.
    EffectManager.Instance.checkAndDelete(this.nodeEft);
    if (amount >= WHOLE) EffectManager.Instance.showEft(`tx_ui_bw_ck_0${tierOf(quality)}`, 0, null, EffectType.ACTION, this.nodeEft);
  }
}
