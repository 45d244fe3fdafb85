import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UrlConfig } from "#core/catalogues/url_config";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { GeneralPto } from "#generals/general_pto";
import type { GeneralLookRecord } from "#generals/schema";

/** One general of a visited city. */
@component("VisitGeneralItem")
export class VisitGeneralItem extends ListItem {
  @BindView(SpriteExtends) imgHeadBg!: SpriteExtends;
  @BindView(SpriteExtends) imgHead!: SpriteExtends;
  @BindView(SpriteExtends) quaFrame!: SpriteExtends;
  @BindView(SpriteExtends) typeImg!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblGrade!: Label;
  @BindView() typeNode!: Node;

  updateData({ gTmpId, name, grade }: GeneralLookRecord): void {
    const row = GeneralPto.getGenTable(gTmpId);
    this.imgHead.loadSpriteFrame(TableManager.Instance.getTable(TableConfig.INFO_GENERALS_RES, gTmpId)?.head, UrlConfig.GENERAL_HEAD_ATLAS);
    this.typeImg.loadSpriteFrame(row && Tools.getTroopsFightByType(row.fightType), UrlConfig.COMMON_ATLAS);
    this.quaFrame.loadSpriteFrame(row && Tools.getQualityFrame(row.quality), UrlConfig.ARRAY_ATLAS);
    this.imgHeadBg.loadSpriteFrame(row && Tools.getQualityBg(row.quality), UrlConfig.ARRAY_ATLAS);
    this.lblName.text = name || row?.name || "";
    this.lblGrade.text = `Lv.${grade}`;
    this.typeNode.active = true;
  }
}
