import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { BuildingPto } from "#pve/city/building_pto";
import type { BuildingInfo } from "#pve/city/schema";
import type { BuildingRow } from "#pve/city/tables/building";
import type { BonusLadder } from "#pve/city/tables/ladders";
import { bonusesAt, bonusName, bonusValue } from "./bonuses";
import { buildingLockText, isBuildingOpen, showBuildingPicture, showSoldierHead } from "./entries";
import { type SoldierRecord, UnlockState } from "./schema";
import { SoldierPto } from "./soldier_pto";
import type { CharacterRow } from "./tables/character";
import { conditionOf, shortCondition } from "./unlock_cond";

/** A building or a kind of soldier in the lists of the military screen. */
@component("MilitaryItem")
export class MilitaryItem extends ListItem {
  @BindView(SpriteExtends) spQuality!: SpriteExtends;
  @BindView(SpriteExtends) spBase!: SpriteExtends;
  @BindView(SpriteExtends) spItem!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblLevel!: Label;
  @BindView() propNode!: Node;
  @BindView(Label) lblProp!: Label;
  @BindView() spUse!: Node;
  @BindView() blockNode!: Node;
  @BindView() canUnlock!: Node;
  @BindView(Label) lblCondition!: Label;
  @BindView() redDot!: Node;

  setBuildItem(row: BuildingRow, building: BuildingInfo): void {
    this.describe(row, building.grade, row.cmderProps);
    showBuildingPicture(this, building.tmpId, building.grade, 15);
    this.spUse.active = this.canUnlock.active = false;
    this.blockNode.active = !isBuildingOpen(building);
    this.lblCondition.text = buildingLockText(building.tmpId);
    this.redDot.active = BuildingPto.checkBuildingRed(row, building);
  }

  setSoldierItem(row: CharacterRow, soldier: SoldierRecord): void {
    // First, as it may find the soldier ready to be unlocked.
    this.updateSoldierRed(soldier);
    this.describe(row, soldier.grade, row.buff);
    showSoldierHead(this, row);
    const condition = conditionOf(row);
    this.spUse.active = soldier.sid === SoldierPto.chooseSid;
    this.blockNode.active = !!condition && soldier.unlockState !== UnlockState.Unlocked;
    this.canUnlock.active = soldier.unlockState === UnlockState.Ready;
    this.lblCondition.text = condition && soldier.unlockState === UnlockState.Locked ? shortCondition(condition) : "";
  }

  updateSoldierRed(soldier: SoldierRecord): void {
    this.redDot.active = SoldierPto.isSoldierItemRed(soldier);
  }

  private describe({ name, quality = 2 }: BuildingRow | CharacterRow, grade: number, ladder?: BonusLadder): void {
    const [bonus] = bonusesAt(ladder, grade);
    this.lblName.text = name;
    this.lblLevel.text = `等级${grade}`;
    this.lblProp.text = bonus ? `${bonusName(bonus)} ${bonusValue(bonus)}` : "无";
    this.spQuality.loadSpriteFrame(Tools.getMilitaryQuaBg(quality), UrlConfig.MILITARY);
  }
}
