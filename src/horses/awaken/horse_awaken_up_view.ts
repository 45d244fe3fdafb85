import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { AwakenType } from "../horse_const";
import { HorseDialog } from "../horse_dialog";
import { showHorseFigure } from "../horse_look";
import { HorsePto } from "../horse_pto";
import { stagesOf } from "./awaken_stages";

/** Shows a horse as the peerless one that it will become. */
@component("HorseAwakenUpView")
export class HorseAwakenUpView extends HorseDialog {
  @BindView(SpriteExtends) iconHorse!: SpriteExtends;
  @BindView(SpriteExtends) quaFrame!: SpriteExtends;
  @BindView(SpriteExtends) quaBg!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblDesc!: Label;

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, hid: string): void {
    super.initView(viewInfo, hid);
    const tmpId = HorsePto.getHorseItem(hid)?.tmpId ?? 0;
    showHorseFigure(this.iconHorse, tmpId);
    this.quaFrame.loadSpriteFrame(Tools.getGenTopQuaBg(GeneralQuality.RED), UrlConfig.GENERAL_ATLAS);
    this.quaBg.loadSpriteFrame(Tools.getWarBgByQua(GeneralQuality.RED), UrlConfig.QUALITY_ATLAS);
    this.lblName.text = HorsePto.getHorseTmp(tmpId)?.name ?? "";
    this.lblName.color = Tools.getQualityColor(GeneralQuality.RED);
    this.lblDesc.text = `觉醒${stagesOf(AwakenType.QUA)[0]}阶坐骑将晋升为无双品质`;
  }
}
