/*
 * Fills two dialogs with the passive effects of INFO_HORSE_BUFF, taking for each effect the value
 * at its highest level. `bestEffects` turns one quality into rows for `showEffects`: the tabbed
 * dialog calls it for the selected quality, the other joins the rows of all qualities in the order
 * `horseQualities` gives. Nothing is cached, so a new selection reads the table again.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { GeneralBagTap } from "#core/menus/general_bag_tap";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { HorseDialog } from "../horse_dialog";
import { qualityRow, horseQualities } from "../horse_rules";
import type { HorsePassiveSkill } from "../schema";
import { showEffects } from "../widgets/horse_skill_item";

const TAB_WIDTH = 126;

/** Every effect at its highest level in a quality. */
const bestEffects = (qua: number): HorsePassiveSkill[] =>
  Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_HORSE_BUFF) ?? {}).flatMap(([id, { quaPropMapArr }]) => {
    // Keys are strings, so they are turned into numbers first: level 10 beats level 9. An effect
    // without levels gives -Infinity, finds no value and is left out.
    const lv = Math.max(...Object.keys(quaPropMapArr).map(Number));
    const value = quaPropMapArr[lv]?.[qua];
    return value === undefined ? [] : { id, qua, lv, args: [100 * value], uid: "" };
  });

/** The passive effects at their best, a quality at a time. */
@component("HorseSkillShowView")
export class HorseSkillShowView extends HorseDialog {
  @BindView(List) list!: List;
  @BindView(List) tapList!: List;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const qualities = horseQualities();
    this.tapList.onRender = (cell, i) =>
      cell.getComponent(GeneralBagTap)!.updateData(qualityRow(qualities[i]!)!.name, i < qualities.length - 1, false, TAB_WIDTH);
    this.tapList.onSelect = (_, i, _previous, byTouch) => {
      if (byTouch) playClick();
      showEffects(this.list, bestEffects(qualities[i]!));
    };
    // Both handlers are in place before the count and the selection, because selecting the first
    // tab is what fills the effect list.
    this.tapList.count = qualities.length;
    this.tapList.selectedIndex = 0;
  }
}

/** The same in one list, from the lowest quality to the highest. */
@component("HorseSkillPreView")
export class HorseSkillPreView extends BaseView {
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // `flatMap` also passes an index, which `bestEffects` ignores; a second parameter added there
    // would receive it.
    showEffects(this.list, horseQualities().flatMap(bestEffects));
  }
}
