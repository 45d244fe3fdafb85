import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { JiangyinPto } from "./jiangyin_pto";

/** A seal in the row of all seals. */
@component("SealItem")
export class SealItem extends ListItem {
  @BindView(SpriteExtends) imgIcon!: SpriteExtends;
  @BindView() imgLock!: Node;
  @BindView() lblUsed!: Node;

  updateData(sealId: number): void {
    this.imgIcon.loadSpriteFrame(UrlConfig.getItemIcon(JiangyinPto.getPrintTabel(sealId)!.icon));
    this.imgLock.active = JiangyinPto.getJiangyinInfo(sealId)?.isUnlock !== 1;
    this.lblUsed.active = JiangyinPto.useJiangyin === sealId;
  }
}
