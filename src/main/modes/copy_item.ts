import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Tools } from "#core/data/tools";
import type { UnLockCode } from "#core/data/unlock_config";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";

/** A game mode in one of the lists that lead to them: everything that its list knows of it. */
export interface ModeInfo {
  /** A picture of the atlas of modes. */
  btnName: string;
  toView: ViewEntry;
  params?: unknown;
  lock: UnLockCode;
  /** Any of these lights the mode's red dot. */
  red: readonly string[];
  /** Where the player stands in it, as a label and a value; nothing while the server hasn't said. */
  state?: () => [label: string, value: string | number] | null | undefined;
  /** The event on which the state changes. */
  event?: string;
}

/** The banner of a mode with its state; grey, with its condition, while the mode is locked. */
@component("CopyItem")
export class CopyItem extends ListItem {
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView() red!: Node;
  @BindView(RichText) desc!: RichText;
  @BindView() descPlate!: Node;
  @BindView() nodeLock!: Node;
  @BindView(Label) lblLock!: Label;

  /** Guides find a mode by it. */
  _info?: ModeInfo;

  get info(): ModeInfo | undefined {
    return this._info;
  }

  updateData(info: ModeInfo, red = false, locked = false): void {
    this._info = info;
    this.img.loadSpriteFrame(info.btnName, UrlConfig.COPY_ATLAS);
    this.img.gray = locked;
    this.red.active = red;
    const [label, value] = info.state?.() || [];
    this.desc.text = label ? `<color=#5E5550>${label}</color><color=#925a47>${value}</color>` : "";
    this.descPlate.active = !!label;
    this.nodeLock.active = locked;
    this.lblLock.text = locked ? Tools.openLock(info.lock) : "";
  }
}
