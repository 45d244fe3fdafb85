import { playClick } from "#core/audio/click_sound";
import type { RewardMap } from "#core/data/records";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { awaitAnswer } from "#net/await_answer";
import { BuildingPto, buildingRow } from "#pve/city/building_pto";
import { showBuildingPicture, showSoldierHead } from "../entries";
import { ArchiveStatus, MilitaryShowType } from "../military_const";
import { SoldierPto } from "../soldier_pto";

/** The reward for one level of a building or a soldier. */
@component("MilitaryArchiveItem")
export class MilitaryArchiveItem extends ListItem {
  @BindView(SpriteExtends) spBase!: SpriteExtends;
  @BindView(SpriteExtends) spItem!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblGrade!: Label;
  @BindView(List) listReward!: List;
  @BindView(Button) btnGet!: Button;
  @BindView() spHaveGot!: Node;
  @BindView() nodeUnlock!: Node;
  @BindView(Label) lblCondition!: Label;

  private type = MilitaryShowType.Building;
  private entryId = 0;
  private grade = 0;

  updateData(type: MilitaryShowType, id: number, grade: number, rewards: RewardMap, status: ArchiveStatus): void {
    [this.type, this.entryId, this.grade] = [type, id, grade];
    const soldier = type === MilitaryShowType.Soldier ? SoldierPto.getSoldierTable(id) : undefined;
    if (soldier) showSoldierHead(this, soldier);
    else showBuildingPicture(this, id, grade, 18);
    const name = (soldier ?? buildingRow(id))?.name ?? "";
    this.lblName.text = name;
    this.lblGrade.text = `${grade}级`;
    this.lblCondition.text = `${name}${grade}级`;
    showRewards(this.listReward, rewards);
    this.btnGet.node.active = status === ArchiveStatus.UnLock;
    this.nodeUnlock.active = status === ArchiveStatus.Lock;
    this.spHaveGot.active = status === ArchiveStatus.Got;
  }

  override onClickHandler(): void {
    this.clickGotRewad();
  }

  clickGotRewad(): void {
    playClick();
    if (this.type === MilitaryShowType.Building) {
      awaitAnswer(this.btnGet, "rpc_client_building_get_achievement_reward");
      BuildingPto.rpc_server_building_get_achievement_reward(this.entryId, this.grade);
    } else {
      awaitAnswer(this.btnGet, "rpc_client_soldier_level_reward_do");
      SoldierPto.rpc_server_soldier_level_reward_do(this.entryId, this.grade);
    }
  }
}
