import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UrlConfig } from "#core/catalogues/url_config";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { ItemBase } from "#items/icons/item_base";
import { awaitAnswer } from "#net/await_answer";
import { SysOpenPto } from "./sys_open_pto";

/** In the order in which the list shows them. */
export enum PreviewState {
  CLAIMABLE = 0,
  LOCKED = 1,
  CLAIMED = 2,
}

export interface PreviewEntry {
  /** A row of the table of previews. */
  id: number;
  state: PreviewState;
  sort: number;
}

/** A feature to come, with the gift for its opening. */
@component("FuncPreviewItem")
export class FuncPreviewItem extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblDesc!: Label;
  @BindView(Label) lblLock!: Label;
  /** Marks a claimed gift. */
  @BindView() imgGet!: Node;
  @BindView(Button) btnClick!: Button;
  @BindView(SpriteExtends) imgBg!: SpriteExtends;
  @BindView(ItemBase) item!: ItemBase;

  private _data?: PreviewEntry;

  updateData(entry: PreviewEntry): void {
    this._data = entry;
    const row = TableManager.Instance.getTable(TableConfig.INFO_LOCK_PRE, entry.id)!;
    this.lblName.text = row.name;
    this.lblDesc.text = row.desc;
    this.lblLock.text = row.keyIndex ? Tools.openLock(row.keyIndex) : "敬请期待";
    this.lblLock.node.active = entry.state === PreviewState.LOCKED;
    this.btnClick.node.active = entry.state === PreviewState.CLAIMABLE;
    this.imgGet.active = entry.state === PreviewState.CLAIMED;
    const [gift] = Tools.dic2Arr(row.previewReward);
    if (gift) this.item.updateData(Number(gift.key), gift.value);
    this.imgBg.src = UrlConfig.getFuncPreIcon(row.icon);
  }

  override onClickHandler(button: Button): void {
    awaitAnswer(button, "rpc_client_sys_preview_get_reward");
    if (this._data) SysOpenPto.rpc_server_sys_preview_get_reward(this._data.id);
    playClick();
  }
}
