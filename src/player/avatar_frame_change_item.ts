/*
 * Shows one avatar frame as a list entry, with its lock, hint and tick. `updateData` sets all five
 * views from the id and the current state of `BasicPto`, so a second call with another id leaves
 * nothing of the first.
 */
import { BindView } from "../core/bind_view";
import { ListItem } from "../core/list_item";
import { SpriteExtends } from "../core/sprite_extends";
import { TableConfig } from "../core/table_config";
import { TableManager } from "../core/table_manager";
import { component } from "../engine/component";
import { Label } from "../engine/label";
import type { Node } from "../engine/node";
import { BasicPto } from "./basic_pto";

/** A frame to choose, around the player's own head. */
@component("AvatarFrameChangeItem")
export class AvatarFrameChangeItem extends ListItem {
  @BindView(SpriteExtends) spHeadBg!: SpriteExtends;
  @BindView(SpriteExtends) spHead!: SpriteExtends;
  @BindView() lock!: Node;
  @BindView(Label) desc!: Label;
  @BindView() tick!: Node;

  updateData(id: number): void {
    // `frameIds` is searched for text, as `includes` compares strictly and the number 7 would not
    // match "7".
    const owned = BasicPto.frameIds.includes(`${id}`);
    this.spHeadBg.loadAvatarFrame(id);
    this.spHead.loadHeadSpriteFrame(BasicPto.headUrl);
    this.lock.active = !owned;
    // The description shows only while the frame is locked; an id without a table row gives an
    // empty text.
    this.desc.text = owned ? "" : (TableManager.Instance.getTable(TableConfig.INFO_PLAYER_AVATAR_FRAME, id)?.desc ?? "");
    // Without player info this compares with NaN, which equals no id, so the tick stays hidden.
    this.tick.active = id === Number(BasicPto.playerInfo?.avatarFrame);
  }
}
