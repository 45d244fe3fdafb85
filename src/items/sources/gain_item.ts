import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";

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
    this.btnGo.gray = !!row.openId && !!Tools.openLock(row.openId);
  }

  override onClickHandler(_button: Button): void {
    playClick();
    if (JumpViewUtils.gotoView(this._openId)) ViewManager.Instance.closeView(ViewConfig.GAIN_VIEW);
  }
}
