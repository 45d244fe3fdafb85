import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { GeneralPto } from "../general_pto";
import { showGeneralHead } from "../portrait";

/** A general's head in a frame, or an empty frame for an id that names none. */
@component("GeneralAvater")
export class GeneralAvater extends ListItem {
  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView(SpriteExtends) frameImg!: SpriteExtends;
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView() starNode!: Node;
  @BindView() bgStar!: Node;

  updateData(gTmpId: number): void {
    const row = GeneralPto.getGenTable(gTmpId);
    for (const node of [this.frameImg.node, this.img.node, this.starNode, this.bgStar]) node.active = !!row;
    this.bg.loadSpriteFrame(Tools.getQualityBagFrame(row?.quality ?? 0), UrlConfig.COMMON_ATLAS);
    if (row) showGeneralHead(this.img, gTmpId);
  }
}
