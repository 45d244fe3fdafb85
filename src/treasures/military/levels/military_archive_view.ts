import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardMap } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { BuildingPto, buildingRow } from "#pve/city/building_pto";
import { ArchiveStatus, type MilitaryEntry, MilitaryShowType } from "../military_const";
import { levelRewardsOf, SoldierPto } from "../soldier_pto";
import { MilitaryArchiveItem } from "./military_archive_item";

interface RewardRow {
  grade: number;
  rewardCfg: RewardMap;
  status: ArchiveStatus;
}

/** The rewards for the levels of a building or a soldier, from the first that has not been claimed. */
@component("MilitaryArchiveView")
export class MilitaryArchiveView extends BaseView {
  @BindView(CommonPopupBg1) common!: CommonPopupBg1;
  @BindView(List) list!: List;

  private entry?: MilitaryEntry;
  private rows: RewardRow[] = [];

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.BUILDING_GET_ARCHIVE_REWARD, this.onGotReward, this);
    EventManager.Instance.on(EventConfig.SOLDIER_GET_ARCHIVE_REWARD, this.onGotReward, this);
  }

  override initView(viewInfo: ViewEntry, entry: MilitaryEntry): void {
    super.initView(viewInfo, entry);
    this.common.setTitle("成就");
    this.common.setCloseCallBack(this.closeView, this);
    this.entry = entry;
    this.rows = createList(entry);
    this.list.onRender = (cell, index) => {
      const { grade, rewardCfg, status } = this.rows[index]!;
      cell.getComponent(MilitaryArchiveItem)!.updateData(entry.showType, entry.id, grade, rewardCfg, status);
    };
    this.list.count = this.rows.length;
    this.list.scrollTo(this.rows.findIndex(({ status }) => status !== ArchiveStatus.Got));
  }

  /** The answer may be to a claim in an earlier window, for another entry. */
  private onGotReward(id: number, level: number, result: number): void {
    const index = this.rows.findIndex(({ grade }) => grade === level);
    if (result !== 1 || id !== this.entry?.id || index < 0) return;
    this.rows[index]!.status = ArchiveStatus.Got;
    this.list.refresh(index);
  }
}

function createList({ showType, id, grade: curGrade }: MilitaryEntry): RewardRow[] {
  const isBuilding = showType === MilitaryShowType.Building;
  const rewards = isBuilding ? buildingRow(id)?.achievement : levelRewardsOf(id);
  const claimed = isBuilding ? BuildingPto.getBuildingById(id)?.achRec : SoldierPto.getSoldierData(id)?.levelReward;
  return Object.entries(rewards ?? {}).map(([level, rewardCfg]) => {
    const grade = Number(level);
    const reached = claimed?.includes(grade) ? ArchiveStatus.Got : ArchiveStatus.UnLock;
    return { grade, rewardCfg, status: curGrade < grade ? ArchiveStatus.Lock : reached };
  });
}
