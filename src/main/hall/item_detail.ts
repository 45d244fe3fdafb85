import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import type { Node } from "#engine/scene/node";
import { GeneralInfoType } from "#generals/general_const";
import { GeneralPto } from "#generals/general_pto";
import { MagicalPto } from "#growth/weapons/magical_pto";
import { ItemCategory, ItemPto } from "#items/item_pto";
import { LegionBossPto } from "#legion_events/legion_boss_pto";

/** Shows what an item is: a thing with a screen of its own there, anything else in the tips beside its icon. */
export function clickItemShowView(id: number, count: number | undefined, node: Node): void {
  const row = ItemPto.getTable(id);
  if (!row) return;
  const views = ViewManager.Instance;
  const extra = (row.extraData ?? {}) as Record<string, any>;
  if (id === LegionBossPto.legionBossMisc?.fightBoxItemId) {
    void views.showView(ViewConfig.LEGION_BOSS_HURT_REWARD_PRE);
  } else if (row.category === ItemCategory.general) {
    GeneralPto.lookGenInfo(extra["generalId"], extra["star"], extra["grade"], (gen, arrt) => {
      void views.showView(ViewConfig.GENERAL_DESC, { type: GeneralInfoType.WJ, gen, arrt });
    });
  } else if (row.category === ItemCategory.shenbing) {
    const type = MagicalPto.getMagicalTabel(extra["sbTmpId"])?.kind;
    void views.showView(ViewConfig.ATLAS_WEAPON, { id: "", type, general: row.extraData, isTabel: true });
  } else if (row.category === ItemCategory.zuoqi) {
    void views.showView(ViewConfig.HORSE_DESC, { hid: undefined, itemId: id, star: 0, lv: 1 });
  } else {
    const counts = count !== undefined && count >= 0 ? count : 1;
    void views.showView(ViewConfig.ITEM_COMMON_TIPS, { id, counts, pos: node.worldPosition, itemH: node.height * node.scaleY });
  }
}
