/*
 * Shows the suit skills a class can earn, one row for each quality, and scrolls to the best one
 * reached. The dialog takes the rows from the table and lets each cell fill itself by the row's
 * id. The cell asks `TalentPto` for the summed levels and the lowest quality of the class, which
 * decide the strength shown and which row is lit.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { GeneralPto } from "#generals/general_pto";
import { fillDesc } from "#generals/skills/skills";
import { TalentPto } from "./talent_pto";
import { GrowthDialog } from "../growth_dialog";
import { colorOnDark } from "../attribute_texts";

const LOCKED = "#686868";

/** The suit skill of one quality. */
@component("TalentBuffItem")
export class TalentBuffItem extends ListItem {
  @BindView(Label) buffName!: Label;
  @BindView(Label) lv!: Label;
  @BindView(RichText) desc!: RichText;
  @BindView(Label) lockLabel!: Label;
  /** Marks the skill that is active, and lies behind its texts. */
  @BindView() lock!: Node;

  updateData(id: number, fightType: number): void {
    const { name, activeQuality, buffArgs } = TalentPto.getTalentSuitSkill(id)!;
    const [buffId, args] = Object.entries(buffArgs[fightType]!)[0]!;
    const buff = GeneralPto.getBuffDescTabel(buffId);
    // The last argument is the factor for each level, in hundredths of a percent. A factor of 170
    // with 30 levels gives 5100, shown as 51. A class without talents is shown as if it had one
    // level, not as 0.
    const share = Math.floor(args.at(-1)! * (TalentPto.getLv(fightType) || 1)) / 100;
    // Only the exact quality lights up, so at most one row is active and the lower ones count as
    // locked too.
    const active = TalentPto.getBuffNum(fightType) === activeQuality;
    this.buffName.text = name;
    this.buffName.color = colorOnDark(activeQuality);
    this.lv.text = `Lv.${id}`;
    this.lock.active = active;
    this.lockLabel.node.active = !active;
    this.lockLabel.text = `${Tools.getFightName(fightType)}将天赋均为${Tools.getQualityName(activeQuality)}解锁`;
    this.desc.text = `<color=${active ? "#FFFFFF" : LOCKED}>${buff ? fillDesc(buff, [...args.slice(0, -1), share]) : ""}</color>`;
    // Must come after the text is set, because the row grows with it.
    this.node.height = this.desc.node.height + 61;
  }
}

/** What a class earns when its three talents share a quality. */
@component("TalentBuffView")
export class TalentBuffView extends GrowthDialog {
  @BindView(Label) fightName!: Label;
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry, fightType: number): void {
    super.initView(viewInfo, fightType);
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_TALENT_SUIT_SKILL) ?? {});
    this.fightName.text = `${Tools.getFightName(fightType)}将天赋技能`;
    this.list.onRender = (cell, i) => cell.getComponent(TalentBuffItem)!.updateData(Number(rows[i]![0]), fightType);
    this.list.count = rows.length;
    // With a lowest quality of 6 this is the third row, since the first asks for 4. Below 4
    // nothing is found, and the -1 becomes the top of the list.
    this.list.scrollTo(
      Math.max(
        0,
        rows.findLastIndex(([, { activeQuality }]) => activeQuality <= TalentPto.getBuffNum(fightType)),
      ),
    );
  }
}
