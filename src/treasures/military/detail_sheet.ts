import { BuildingType, WALL_ID } from "#battle/game_obj_const";
import { getFloorValue } from "#core/data/map_tools";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { heldText } from "#core/text/number_text";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { BuildingPto, buildingRow } from "#pve/city/building_pto";
import { DefensePto } from "#pve/city/defense_pto";
import type { BuildingInfo } from "#pve/city/schema";
import { type Bonus, bonusesAt, bonusName, bonusValue } from "./bonuses";
import { allowedOf, buildingLockText, isBuildingOpen, showBuildingPicture, soldierFigure, statsOf } from "./entries";
import { type SoldierRecord, UnlockState } from "./schema";
import { SoldierPto } from "./soldier_pto";
import { conditionOf, longCondition } from "./unlock_cond";

const ATTACK_TYPES = ["单个目标", "群体目标"];
const ATTACK_TARGETS = ["任何", "地面目标", "潜行目标"];
const ATTACK_HABITS = ["任何", "武将", "士兵"];
/** Where the training button stands, beside its items. */
const TRAIN_X = 194;
const [MET, UNMET] = ["#5A4C31", "#BD4727"];

/** The parts of the military detail window, and how a record is drawn on them. `MilitaryDetailView` acts and listens. */
export class DetailSheet extends BaseView {
  @BindView(CommonPopupBg1) common!: CommonPopupBg1;
  @BindView() pnlContent!: Node;
  @BindView(Button) btnPre!: Button;
  @BindView(Button) btnNext!: Button;
  @BindView(Button) btnArchive!: Button;
  @BindView() archiveRed!: Node;
  @BindView(Label) lblDesc!: Label;

  @BindView() buildingNode!: Node;
  @BindView(SpriteExtends) spBase!: SpriteExtends;
  @BindView(SpriteExtends) spItem!: SpriteExtends;
  @BindView(Label) lblGrade!: Label;
  @BindView(Label) lblPlace!: Label;

  @BindView() soldierNode!: Node;
  @BindView(SpriteExtends) spSoldier!: SpriteExtends;
  @BindView(Label) lblLevel!: Label;
  @BindView(ProgressBar) barExp!: ProgressBar;
  @BindView(Label) lblExp!: Label;
  @BindView(Button) btnActive!: Button;

  @BindView(Label) lblAtk!: Label;
  @BindView(Label) lblHp!: Label;
  @BindView() atkLevelUp!: Node;
  @BindView() hpLevelUp!: Node;
  @BindView(Label) lblRange!: Label;
  @BindView(Label) lblSpeed!: Label;
  @BindView(Label) lblAtkType!: Label;
  @BindView(Label) lblTarget!: Label;
  @BindView(Label) lblHabit!: Label;

  @BindView() lockNode!: Node;
  @BindView(Label) lblUnlockCond!: Label;
  @BindView(Label) lblUnlockVal!: Label;
  @BindView(Button) btnUnlock!: Button;

  @BindView() unlockNode!: Node;
  @BindView() bonusNode!: Node;
  @BindView() curBonus!: Node;
  @BindView() nextBonus!: Node;
  @BindView(Button) btnAddTips!: Button;
  @BindView() costNode!: Node;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView(List) upgradeItemList!: List;
  @BindView(Button) btnMultiCheck!: Button;
  @BindView() iconCheck!: Node;
  @BindView(Button) btnLevelUp!: Button;
  @BindView(Label) lblLevelUp!: Label;
  @BindView() levelUpRed!: Node;
  @BindView() tagMax!: Node;

  protected costItem = 0;
  protected costItemLeft = 0;

  protected drawBuilding(building: BuildingInfo): void {
    const { tmpId, grade } = building;
    const row = buildingRow(tmpId)!;
    const isWall = tmpId === WALL_ID;
    const placed = DefensePto.getDefenseData().filter((unit) => unit.tmpId === tmpId).length;
    this.describe(row, statsOf(building.extra));
    showBuildingPicture(this, tmpId, grade, 30);
    this.lblGrade.text = `等级：${grade}`;
    this.lblPlace.text = `摆放上限（${placed}/${isWall ? allowedOf(BuildingType.Wall) : row.maxAmount})`;
    this.lblAtkType.text = ATTACK_TYPES[row.attackType ?? 0] ?? "";
    this.lblTarget.text = ATTACK_TARGETS[row.attackTarget ?? 0] ?? "";
    this.lblHabit.text = ATTACK_HABITS[row.attackHabbit ?? 0] ?? "";
    if (isWall) for (const label of [this.lblAtk, this.lblRange, this.lblAtkType, this.lblTarget, this.lblHabit]) label.text = "-";
    if (!isBuildingOpen(building)) return this.drawLock([buildingLockText(tmpId), `(${BuildingPto.baseCampLv}/${row.openCond})`], false);

    const isMax = grade >= row.maxLV!;
    this.drawBonus(bonusesAt(row.cmderProps, grade)[0], isMax ? undefined : bonusesAt(row.cmderProps, grade + 1)[0]);
    this.costNode.active = !isMax;
    this.drawCost(building);
    this.drawLevelUp("升 级", 0, isMax);
  }

  protected drawCost({ tmpId, grade }: BuildingInfo): void {
    const { costItemId = 0, costItemNum } = buildingRow(tmpId)!;
    const cost = BuildingPto.getMinValue(grade, costItemNum);
    this.costItem = costItemId;
    this.costItemLeft = ItemPto.getItemCounts(costItemId);
    this.iconCost.loadSmallIcon(costItemId);
    this.lblCost.text = heldText(this.costItemLeft, cost);
    this.levelUpRed.active = this.costItemLeft >= cost;
    this.lblCost.color = this.levelUpRed.active ? MET : UNMET;
  }

  protected drawSoldier(soldier: SoldierRecord): void {
    const { sid, grade, unlockState } = soldier;
    const row = SoldierPto.getSoldierTable(sid)!;
    const isMax = grade >= row.maxLv!;
    const need = getFloorValue(grade, row.needExp) ?? 1;
    const exp = isMax ? need : soldier.exp;
    this.describe(row, soldier);
    this.spSoldier.loadSpriteFrame(soldierFigure(row));
    this.lblSpeed.text = row.speed;
    this.lblLevel.text = `等级${grade}`;
    this.barExp.progress = exp / need;
    this.lblExp.text = `${exp}/${need}`;
    this.offer(this.btnActive, unlockState === UnlockState.Unlocked && sid !== SoldierPto.chooseSid);
    if (unlockState !== UnlockState.Unlocked) {
      const condition = conditionOf(row);
      const texts = condition ? longCondition(condition, SoldierPto.getSoldierUnlockData(condition.kind)) : [];
      return this.drawLock(texts, unlockState === UnlockState.Ready);
    }
    this.drawBonus(bonusesAt(row.buff, grade)[0]);
    this.upgradeItemList.node.active = this.btnMultiCheck.node.active = !isMax;
    this.drawLevelUp("训 练", TRAIN_X, isMax);
  }

  /** The next one shows beside the present one, if it is worth more. */
  protected drawBonus(now?: Bonus, next?: Bonus): void {
    const fill = (cell: Node, bonus: Bonus): void => {
      cell.find("lblName")!.getComponent(Label)!.text = bonusName(bonus);
      cell.find("lblValue")!.getComponent(Label)!.text = bonusValue(bonus);
    };
    this.bonusNode.active = !!now;
    this.nextBonus.active = !!next && next.val !== now?.val;
    this.curBonus.x = this.nextBonus.active ? -this.nextBonus.x : 0;
    if (now) fill(this.curBonus, now);
    if (next) fill(this.nextBonus, next);
  }

  /** What an attribute will be; without a value nothing shows. */
  protected drawNext(part: Node, value?: number): void {
    part.active = value !== undefined;
    part.find("lblNext")!.getComponent(Label)!.text = Tools.getNumberSimplify(value ?? 0);
  }

  /** Shows or hides a button, for which a guide may be waiting. */
  protected offer({ node }: Button, shown: boolean): void {
    node.active = shown;
    EventManager.Instance.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, node);
  }

  private describe(row: { name: string; desc?: string; attackRange?: number }, { hp, attack }: { hp: number; attack: number }): void {
    this.common.setTitle(row.name);
    this.lblDesc.text = row.desc ?? "";
    this.lblRange.text = row.attackRange ?? "";
    this.lblHp.text = Tools.getNumberSimplify(hp);
    this.lblAtk.text = Tools.getNumberSimplify(attack);
    this.atkLevelUp.active = this.hpLevelUp.active = false;
  }

  private drawLock([condition = "", value = ""]: readonly string[], isMet: boolean): void {
    this.unlockNode.active = false;
    this.lockNode.active = true;
    this.lblUnlockCond.text = condition;
    this.lblUnlockVal.text = value;
    this.lblUnlockVal.color = isMet ? MET : UNMET;
    this.offer(this.btnUnlock, isMet);
  }

  private drawLevelUp(caption: string, x: number, isMax: boolean): void {
    this.lockNode.active = false;
    this.unlockNode.active = true;
    this.tagMax.active = isMax;
    this.lblLevelUp.text = caption;
    this.btnLevelUp.node.x = x;
    this.offer(this.btnLevelUp, !isMax);
  }
}
