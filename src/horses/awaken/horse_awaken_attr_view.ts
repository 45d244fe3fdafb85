import type { ViewEntry } from "#core/catalogues/view_config";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { AwakenType } from "../horse_const";
import { HorseDialog } from "../horse_dialog";
import { HorsePto } from "../horse_pto";
import { awakenRow } from "../horse_rules";
import type { HorseRecord } from "../schema";
import { type ValueColor, colored, skillLevel, beside } from "../skill_texts";
import { STAGE_NAMES, stagesOf, bonusText, skillTextAt } from "./awaken_stages";

const [REACHED, AHEAD, GAINED] = ["#5e5550", "#797b71", "#19980B"];

/** What a stage brings of one kind. */
@component("HorseAwakenAttrItem")
export class HorseAwakenAttrItem extends ListItem {
  @BindView() imgReached!: Node;
  @BindView() imgAhead!: Node;
  @BindView(Label) lblNum!: Label;
  @BindView(RichText) lblStage!: RichText;
  @BindView(Label) lblKind!: Label;
  @BindView(RichText) lblDesc!: RichText;

  updateData(stage: number, type: AwakenType, horse: HorseRecord): void {
    const reached = horse.awakenLv >= stage;
    this.imgReached.active = reached;
    this.imgAhead.active = !reached;
    this.lblNum.text = stage;
    this.lblStage.text = `<color=#5e5550>觉醒${stage}阶</color>${reached ? "" : "<color=#ad3825>（未激活）</color>"}`;
    this.lblKind.text = type === AwakenType.ATTR ? "加成属性" : STAGE_NAMES[type];
    this.lblKind.color = reached ? REACHED : AHEAD;
    this.lblDesc.text = colored(gainText(stage, type, horse), reached ? (type === AwakenType.ATTR ? GAINED : REACHED) : AHEAD);
  }
}

function gainText(stage: number, type: AwakenType, horse: HorseRecord): string {
  if (type === AwakenType.ATTR) return bonusText(stage);
  if (type === AwakenType.SLOT) return "解锁新的坐骑效果槽位，开启后可融合坐骑获得新的坐骑效果";
  const changed: ValueColor = (value, i, { lvPropMapArr }) => {
    const other = beside(lvPropMapArr, awakenRow(stage)!.skillAddKey)?.[skillLevel(horse)]?.[i];
    return other && other !== value ? GAINED : REACHED;
  };
  return skillTextAt(horse, stage, horse.awakenLv >= stage ? changed : AHEAD);
}

/** The stages of one kind, reached and ahead. */
@component("HorseAwakenAttrView")
export class HorseAwakenAttrView extends HorseDialog {
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry, params: { type: AwakenType; hid: string }): void {
    super.initView(viewInfo, params);
    const { type, hid } = params;
    const horse = HorsePto.getHorseItem(hid);
    const stages = horse ? stagesOf(type) : [];
    this.bg.setTitle(STAGE_NAMES[type]);
    this.list.onRender = (cell, i) => cell.getComponent(HorseAwakenAttrItem)!.updateData(stages[i]!, type, horse!);
    this.list.count = stages.length;
    this.list.scrollTo(
      Math.max(
        0,
        stages.findLastIndex((stage) => stage <= horse!.awakenLv),
      ),
    );
  }
}
