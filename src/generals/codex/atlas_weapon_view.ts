/*
 * Shows a divine weapon with its description, attributes and effects. The weapon is either handed
 * over whole or looked up by id among the player's own, and its table row supplies name and text.
 * Its attributes may come as JSON text or as an object; both are brought to one form before they
 * are listed, and turned back into text for the icon.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { parseNumbers } from "#core/data/json";
import { Tools } from "#core/data/tools";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { AttItem, type AttRow } from "#core/widgets/att_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import type { MagicalRecord } from "#growth/schema";
import { BoxItem, BoxScale } from "#growth/slots/box_item";
import { BoxItemType } from "#growth/slots/box_item_type";
import { MagicalPto } from "#growth/weapons/magical_pto";
import { attributeText, type AttributeValues } from "../attributes/attribute_values";
import { GeneralPto } from "../general_pto";

export interface AtlasWeaponParams {
  /** An owned weapon, for want of `general`. */
  id: string;
  /**
   * Also decides which attributes are listed: all for GEN, only attack and hp for the other types.
   */
  type: BoxItemType;
  /**
   * Takes precedence over id when it is given.
   */
  general?: Omit<MagicalRecord, "extra"> & { extra: string | AttributeValues };
  /** The weapon is a table's, whose attributes may stand there as an object. */
  isTabel?: boolean;
}

/**
 * Both lists go through here. The renderer is replaced before the count, so cells drawn for the
 * new count read the new rows.
 */
function listRows(list: List, rows: readonly AttRow[]): void {
  list.onRender = (cell, i) => cell.getComponent(AttItem)!.updateData(rows[i]!);
  list.count = rows.length;
}

/** A divine weapon, to look at only. */
@component("AtlasWeaponView")
export class AtlasWeaponView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(BoxItem) boxItem!: BoxItem;
  @BindView(List) list!: List;
  @BindView(List) listUp!: List;
  @BindView(RichText) magicDesc!: RichText;
  @BindView(Label) nName!: Label;
  @BindView() noEffects!: Node;

  override initView(viewInfo: ViewEntry, params: AtlasWeaponParams): void {
    super.initView(viewInfo, params);
    this.bgCommon.setCloseCallBack(this.closeView, this);
    const weapon = params.general ?? MagicalPto.getMagicalById(params.id);
    const row = weapon && MagicalPto.getMagicalTabel(weapon.sbTmpId);
    // Without a weapon or its row nothing more is filled in, but the window can already be closed,
    // since the callback is set above.
    if (!row) return;
    // An owned weapon carries its attributes as text, one from the tables perhaps as an object.
    const values = typeof weapon.extra === "string" ? parseNumbers(weapon.extra) : weapon.extra;
    this.bgCommon.setTitle(`${Tools.getFightName(row.fightType)}类神兵`);
    this.nName.text = row.name;
    this.nName.color = Tools.getQualityColor(weapon.qua);
    this.magicDesc.text = row.desc;
    // The icon expects a record whose extra is text, so the parsed values are written out again,
    // whichever form came in.
    this.boxItem.updateData({ ...weapon, extra: JSON.stringify(values) }, params.type, false, BoxScale.L);

    // The full attribute list is the starting point, so an attribute that the weapon lacks still
    // gets a row.
    const shown = GeneralPto.getBuffAttInfos(1).filter(
      ({ serverName }) => params.type === BoxItemType.GEN || ["attack", "hp"].includes(serverName),
    );
    listRows(
      this.list,
      shown.map((attribute) => ({ name: attribute.name, num: attributeText(attribute, values) })),
    );
    // Only the first argument of an effect is shown, in hundredths of a percent: 250 reads 2.5%. A
    // missing one reads 0%.
    listRows(
      this.listUp,
      weapon.isSkills.map(({ id, args }) => ({
        name: GeneralPto.getBuffDescTabel(id)?.name ?? "",
        num: `${(args[0] ?? 0) / 100}%`,
        color: "#37FA1C",
        isOther: true,
      })),
    );
    this.noEffects.active = !weapon.isSkills.length;
  }
}
