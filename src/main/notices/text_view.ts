/*
 * Shows a long text as a list of numbered pictures. Opening the view picks the title, the picture
 * name and the count; the list then asks for each cell, and the cell loads its own picture.
 */
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { List } from "#engine/lists/list";

export enum TextType {
  /** The user agreement. */
  USER = 0,
  /** The privacy policy. */
  CONCEAL = 1,
}

/** Prepared pictures, numbered from 1. */
const pages = {
  [TextType.USER]: { title: "用户协议", name: "img_agreement", count: 13 },
  [TextType.CONCEAL]: { title: "隐私政策", name: "img_privacy", count: 14 },
};

/** One picture of a text. */
@component("TextItem")
export class TextItem extends ListItem {
  override onLoad(): void {
    super.onLoad();
    // Each text is as high as its picture.
    this.getComponent(SpriteExtends)!.raw = true;
  }

  updateData(name: string): void {
    this.getComponent(SpriteExtends)!.src = `${UrlConfig.TEXT_PATH}/${name}`;
  }
}

/** Shows the user agreement or the privacy policy: `showView(ViewConfig.TEXT_VIEW, TextType.USER)`. */
@component("TextView")
export class TextView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;

  private _strName = "";

  /**
   * The render callback reads `_strName` when a cell is drawn, so one callback serves both texts.
   * The list counts from 0 and the pictures from 1: index 0 of the user agreement gives
   * `img_agreement1`.
   */
  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.list.onRender = (cell, index) => cell.getComponent(TextItem)!.updateData(`${this._strName}${index + 1}`);
  }

  override initView(viewInfo: ViewEntry, type: TextType): void {
    super.initView(viewInfo, type);
    // Any type other than `USER`, even a missing one, falls to the privacy policy.
    const { title, name, count } = type === TextType.USER ? pages[TextType.USER] : pages[TextType.CONCEAL];
    this.bgCommon.setTitle(title);
    // The name goes in before the count, because cells that render need it.
    this._strName = name;
    this.list.count = count;
  }
}
