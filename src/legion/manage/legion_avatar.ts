import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { showEmblem } from "../legion_looks";
import { LegionPto } from "../legion_pto";

const emblems = () => TableManager.Instance.getWholeTable(TableConfig.INFO_LEGION_ICON) ?? {};

/** An emblem to choose; the one that the legion bears has a mark. */
@component("LegionAvatar")
export class LegionAvatar extends ListItem {
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView() imgCur!: Node;

  updateData(key: string): void {
    const { icon } = emblems()[key]!;
    showEmblem(this.headImg, icon);
    this.imgCur.active = LegionPto.inLegion() && icon === LegionPto.detailInfo?.icon;
  }
}

export function listEmblems(list: List): void {
  const keys = Object.keys(emblems());
  list.onRender = (cell, index) => cell.getComponent(LegionAvatar)!.updateData(keys[index]!);
  list.count = keys.length;
}

/** Nothing while none is selected. */
export const chosenEmblem = (list: List): string | undefined => Object.values(emblems())[list.selectedIndex]?.icon;
