import type { ViewEntry } from "#core/catalogues/view_config";
import { parseObject } from "#core/data/json";
import { Tools } from "#core/data/tools";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { AttItem } from "#core/widgets/att_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { percentText } from "#families/odds_face";
import { GeneralPto } from "#generals/general_pto";
import { AwakenType } from "../horse_const";
import { HorsePto } from "../horse_pto";
import { HorseResult } from "../horse_result";
import { awakenRow } from "../horse_rules";
import type { HorsePassiveSkill, HorseRecord } from "../schema";
import { showEffects } from "../widgets/horse_skill_item";
import { STAGE_NAMES, stagesOf, bonusName, bonusUpTo, skillTextAt } from "./awaken_stages";

const OPEN_SLOT: HorsePassiveSkill = { uid: "", id: "", qua: 0, lv: 0, args: [] };

/** What comes with a rise of quality: values by their rows of the buff descriptions. */
type QualityRise = Partial<Record<"bpBefore" | "bpAfter", Record<string, number>>>;

/** One half of a stage's result: the horse before it, or after. */
@component("HorseAwakenSide")
export class HorseAwakenSide extends BaseComponent {
  @BindView(Label) lblStage!: Label;
  @BindView(Label) lblBonus!: Label;
  @BindView(List) listSlot!: List;
  @BindView(RichText) lblSkill!: RichText;
  @BindView() nodeAttrs!: Node;

  updateData(horse: HorseRecord, stage: number, type: AwakenType, attributes?: Record<string, number>): void {
    this.lblStage.text = `觉醒${stage}阶`;
    this.lblBonus.node.active = type === AwakenType.ATTR;
    this.listSlot.node.active = type === AwakenType.SLOT;
    this.lblSkill.node.active = type === AwakenType.SKILLADD;
    this.nodeAttrs.active = type === AwakenType.QUA;
    this.lblBonus.text = `${bonusName(stage)} +${percentText(bonusUpTo(stage))}`;
    this.lblSkill.text = `<outline color=#000000 width=2><color=#ffffff>${skillTextAt(horse, stage, "#90ff5f")}</color></outline>`;
    showEffects(
      this.listSlot,
      stagesOf(AwakenType.SLOT).map((_, i) => (i < awakenRow(stage)!.buffSlotAdd ? OPEN_SLOT : undefined)),
    );
    this.showAttributes(attributes);
  }

  private showAttributes(attributes?: Record<string, number>): void {
    const entries = Tools.dic2Arr(attributes);
    for (const [i, row] of this.nodeAttrs.children.entries()) {
      const entry = entries[i];
      const buff = entry && GeneralPto.getBuffDescTabel(`${entry.key}`);
      row.active = !!buff;
      if (buff) row.getComponent(AttItem)!.updateData({ name: buff.name, num: buff.descTag[0] ? percentText(entry.value) : entry.value });
    }
  }
}

/** What the stage that a horse has just reached has brought. */
@component("HorseAwakenEndView")
export class HorseAwakenEndView extends HorseResult {
  @BindView(Label) lblKind!: Label;
  @BindView(HorseAwakenSide) before!: HorseAwakenSide;
  @BindView(HorseAwakenSide) after!: HorseAwakenSide;
  @BindView(Button) btnClose!: Button;

  override initView(viewInfo: ViewEntry, params: { hid: string; extra: string }): void {
    super.initView(viewInfo, params);
    this.bg.setCloseCallBack(this.closeView, this);
    const horse = HorsePto.getHorseItem(params.hid);
    const row = horse?.awakenLv && awakenRow(horse.awakenLv);
    if (!row) return;
    const rise = parseObject<QualityRise>(params.extra);
    this.showHead("img_js_txt17", horse);
    this.lblKind.text = STAGE_NAMES[row.type];
    this.before.updateData(horse, horse.awakenLv - 1, row.type, rise?.bpBefore);
    this.after.updateData(horse, horse.awakenLv, row.type, rise?.bpAfter);
  }

  override onClickHandler(button: Button): void {
    this.bg.onClickHandler(button);
  }
}
