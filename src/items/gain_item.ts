/*
 * Fills one row of the list of sources from the jump table, and takes the player there at a tap.
 * The id kept by updateData is what the click handler jumps to. The window closes only if the jump
 * succeeds, so a refused one leaves the other sources within reach.
 */
import { playClick } from "../core/click_sound";
import { BindView } from "../core/bind_view";
import { ListItem } from "../core/list_item";
import { SpriteExtends } from "../core/sprite_extends";
import { TableConfig } from "../core/table_config";
import { TableManager } from "../core/table_manager";
import { Tools } from "../core/tools";
import { UrlConfig } from "../core/url_config";
import { ViewConfig } from "../core/view_config";
import { ViewManager } from "../core/view_manager";
import { Button } from "../engine/button";
import { component } from "../engine/component";
import { Label } from "../engine/label";
import type { Node } from "../engine/node";
import { JumpViewUtils } from "../main/jump_view_utils";

/** One way to obtain an item, with the button that leads there. */
@component("GainItem")
export class GainItem extends ListItem {
  @BindView(SpriteExtends) bgIcon!: SpriteExtends;
  @BindView(Button) btnGo!: Button;
  @BindView(Label) vName!: Label;
  @BindView() line!: Node;

  /** The row of the jump table. */
  private _openId = 0;

  updateData(jumpId: number, separated: boolean): void {
    this._openId = jumpId;
    this.line.active = separated;
    const row = TableManager.Instance.getTable(TableConfig.INFO_JUMP, jumpId);
    if (!row) return;
    this.vName.text = row.desc ?? "";
    this.bgIcon.loadSpriteFrame(row.Icon, UrlConfig.ARRAY_ATLAS);
    // Grey needs both an openId and a lock reported for it; a row without an openId stays in
    // colour.
    this.btnGo.gray = !!row.openId && !!Tools.openLock(row.openId);
  }

  override onClickHandler(_button: Button): void {
    playClick();
    if (JumpViewUtils.gotoView(this._openId)) ViewManager.Instance.closeView(ViewConfig.GAIN_VIEW);
  }
}
