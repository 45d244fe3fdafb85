import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { GrowthDialog } from "../growth_dialog";
import type { MagicalRecord } from "../schema";
import { BoxItem, BoxScale, BoxItemType } from "../slots/box_item";
import { carriedBy, baseOf } from "./carried";
import { MagicalPto } from "./magical_pto";
import { showRows, skillRow } from "./attribute_rows";
import { colorOnDark } from "../attribute_texts";

/** One of the player's classes, or the weapons of somebody else's. */
export interface MagicDescParams {
  fightType?: number;
  ackInfo?: MagicalRecord | null;
  defInfo?: MagicalRecord | null;
  decInfo?: MagicalRecord | null;
}

/** One weapon with its attributes. */
@component("MagicInfoItem")
export class MagicInfoItem extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView(BoxItem) boxItem!: BoxItem;
  @BindView() rows!: Node;

  updateData(magical: MagicalRecord, kind: BoxItemType): void {
    const { attack, hp } = baseOf(magical);
    this.lblName.text = MagicalPto.getMagicalTabel(magical.sbTmpId)?.name ?? "";
    this.lblName.color = colorOnDark(magical.qua);
    this.boxItem.updateData(magical, kind, false, BoxScale.M);
    showRows(this.rows, [
      { name: "攻击", num: attack },
      { name: "血量", num: hp },
      { name: "", num: "" },
      ...magical.isSkills.map(skillRow),
    ]);
  }
}

/** The three weapons of a class; from the player's own it leads to the armoury. */
@component("MagicDescView")
export class MagicDescView extends GrowthDialog {
  @BindView() items!: Node;
  @BindView(RichText) desc!: RichText;
  @BindView(Button) btnMagic!: Button;

  private fightType?: number;

  override initView(viewInfo: ViewEntry, params: MagicDescParams = {}): void {
    super.initView(viewInfo, params);
    const { fightType, ackInfo, defInfo, decInfo } = params;
    this.fightType = fightType;
    const magicals = fightType ? carriedBy(fightType) : [ackInfo, defInfo, decInfo];
    for (const [i, item] of this.items.children.entries()) {
      const magical = magicals[i];
      item.active = !!magical;
      if (magical) item.getComponent(MagicInfoItem)!.updateData(magical, i + 1);
    }
    const row = MagicalPto.getMagicalTabel(magicals.find(Boolean)?.sbTmpId ?? 0);
    if (row) this.bgCommon.setTitle(`${Tools.getFightName(row.fightType)}类神兵`);
    this.desc.text = row?.desc ?? "";
    this.btnMagic.node.active = !!fightType && !ViewManager.Instance.isOpen(ViewConfig.MAGIC.viewName);
    this.desc.node.y = this.btnMagic.node.active ? 50 : 0;
  }

  override onClickHandler(): void {
    playClick();
    this.closeView();
    void ViewManager.Instance.showView(ViewConfig.MAGIC, this.fightType);
  }
}
