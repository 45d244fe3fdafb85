import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { awaitAnswer } from "#net/await_answer";
import { HorseDialog } from "../horse_dialog";
import { showHorseFigure } from "../horse_look";
import { HorsePto } from "../horse_pto";
import { qualityRow } from "../horse_rules";
import { colored, skillText } from "../skill_texts";
import { HorseRender } from "../widgets/horse_render";

const { ORANGE } = GeneralQuality;

/** Chooses the legendary kind that the taming field will offer in the end. */
@component("HorseWishView")
export class HorseWishView extends HorseDialog {
  @BindView(List) list!: List;
  @BindView(HorseRender) horseItem!: HorseRender;
  @BindView(SpriteExtends) imgFigure!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(RichText) lblDesc!: RichText;
  @BindView(RichText) lblTimes!: RichText;
  @BindView(Button) btnSure!: Button;

  private kinds: number[] = [];
  private chosen = 0;

  override onLoad(): void {
    super.onLoad();
    this.list.onRender = (cell, i) => {
      const icon = cell.getComponent(HorseRender)!;
      icon.updateByConfig(this.kinds[i]!);
      icon.updateSel(this.kinds[i] === this.chosen);
    };
    this.list.onSelect = (_, i, previous) => {
      if (previous !== undefined) playClick();
      this.choose(this.kinds[i]!);
    };
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const { wishTmpId = 0, wishTrigLeft = HorsePto.getMisc().wishTriggerTimes } = HorsePto.catchInfo ?? {};
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_HORSE) ?? {});
    this.kinds = rows.flatMap(([id, { quality }]) => (quality === ORANGE ? Number(id) : []));
    this.list.count = this.kinds.length;
    this.list.selectedIndex = Math.max(0, this.kinds.indexOf(wishTmpId));
    const promise = `${qualityRow(ORANGE)?.name}坐骑必定为心愿坐骑`;
    this.lblTimes.text = wishTrigLeft
      ? `<color=#484848>再出现<color=#029419>${wishTrigLeft}</color>次${promise}</color>`
      : `下次出现${promise}`;
  }

  private choose(tmpId: number): void {
    const level = Tools.getFloorValue(1, HorsePto.getMisc().lvSkillLvMap) ?? 1;
    this.chosen = tmpId;
    this.list.refresh();
    this.horseItem.updateByConfig(tmpId);
    showHorseFigure(this.imgFigure, tmpId);
    this.lblName.text = HorsePto.getHorseTmp(tmpId)?.name ?? "";
    this.lblName.color = Tools.getColorByQuality(ORANGE);
    this.lblDesc.text = colored(
      skillText(tmpId, ({ lvPropMapArr }) => lvPropMapArr[0]?.[level], "#019419"),
      "#484848",
    );
  }

  override onClickHandler(button: Button): void {
    playClick();
    awaitAnswer(button, "rpc_client_horse_catch_set");
    HorsePto.rpc_server_horse_catch_set(this.chosen);
  }
}
