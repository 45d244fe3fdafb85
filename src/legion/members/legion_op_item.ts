import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { LegionPto } from "../legion_pto";
import type { LegionOpEntry } from "./member_rules";

/** A button of a member's menu. */
@component("LegionOpItem")
export class LegionOpItem extends ListItem {
  @BindView(SpriteExtends) lblName!: SpriteExtends;
  @BindView(SpriteExtends) lblName1!: SpriteExtends;
  @BindView(Button) btnOp!: Button;

  override onLoad(): void {
    super.onLoad();
    this.lblName.raw = this.lblName1.raw = true;
  }

  updateData({ id, pos, originPos }: LegionOpEntry): void {
    const { descIcon, btnStyle } = TableManager.Instance.getTable(TableConfig.INFO_LEGION_PRIVILEGE_POSITION, id)!;
    const word = pos && LegionPto.getMisc().positionMp[originPos || pos]?.nameIconOp;
    this.lblName.loadSpriteFrame(descIcon!, UrlConfig.LEGION_ATLAS);
    this.lblName1.node.active = !!word;
    if (word) this.lblName1.loadSpriteFrame(word, UrlConfig.LEGION_ATLAS);
    this.btnOp.getComponent(SpriteExtends)!.loadSpriteFrame(btnStyle === 1 ? "btn_common_10" : "btn_common_01", UrlConfig.COMMON_ATLAS);
  }

  override onClickHandler(): void {
    EventManager.Instance.emit(EventConfig.LEGION_OPERATE_SELECT, this.listId);
  }
}
