/*
 * Fills a dialog with the set tiers of one class. The view receives the class as `fightType`,
 * shows that class's sign and the total level that `ZhanfaPto` holds, and has the list draw one
 * cell for each row of the suit table. A cell gets only its tier number and the class, and looks
 * up the rest itself, so both classes read the same state in `ZhanfaPto`.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { showClassSign } from "./tactic_look";
import { ZhanfaPto } from "./zhanfa_pto";
import { GrowthDialog } from "../growth_dialog";

/** One tier of a class's sets. */
@component("WarArrtItem")
export class WarArrtItem extends ListItem {
  @BindView(Label) desc!: Label;
  @BindView(RichText) arrtDesc!: RichText;
  @BindView(Label) lv!: Label;
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView() act!: Node;

  /**
   * `id` is the tier, counted from 1, and also the key of its row in the suit table, so it must
   * exist there.
   */
  updateData(id: number, fightType: number): void {
    const { condition, desc } = ZhanfaPto.getZhanfaSuit(id)!;
    // Only the highest tier reached counts as active: at tier 3, cells 1 and 2 are drawn as
    // inactive too. At tier 0 no cell matches.
    const active = ZhanfaPto.getTier(fightType) === id;
    const effect = `效果：${desc[fightType]}`;
    this.lv.text = id;
    this.desc.text = `条件：${Tools.getFightName(fightType)}将战法总等级达到(${ZhanfaPto.getSuitLv(fightType) ?? 0}/${condition[fightType]})级`;
    this.desc.color = active ? "#ffe9c0" : "#70594d";
    this.act.active = active;
    this.img.loadSpriteFrame(active ? "bg_zhanfa_active02" : "bg_zhanfa_active01", UrlConfig.ZHANFA_ATLAS);
    if (active) this.bg.loadSpriteFrame("bg_position01", UrlConfig.CAPTURE_OFFICAIL_PATH);
    else this.bg.loadSpriteFrame("frame_common_extend01", UrlConfig.COMMON_ATLAS);
    this.arrtDesc.text = active
      ? `<outline color=#231f13 width=2><color=#90ff5f>${effect}</color></outline>`
      : `<color=#5e5550>${effect}</color>`;
  }
}

/** What the levels of a class's tactics earn together. */
@component("WarArrtView")
export class WarArrtView extends GrowthDialog {
  @BindView(List) list!: List;
  @BindView(SpriteExtends) fightImg!: SpriteExtends;
  @BindView(Label) allLv!: Label;

  override initView(viewInfo: ViewEntry, fightType: number): void {
    super.initView(viewInfo, fightType);
    showClassSign(this.fightImg, fightType);
    this.allLv.text = ZhanfaPto.getSuitLv(fightType) ?? 0;
    // Rows of the table start at 1 and cells at 0, hence `i + 1`.
    this.list.onRender = (cell, i) => cell.getComponent(WarArrtItem)!.updateData(i + 1, fightType);
    this.list.count = TableManager.Instance.getLength(TableConfig.INFO_ZHANFA_SUIT);
    // Brings the reached tier into sight: tier 3 is at index 2. Tier 0 would give -1, so it is
    // raised to 0.
    this.list.scrollTo(Math.max(0, ZhanfaPto.getTier(fightType) - 1));
  }
}
