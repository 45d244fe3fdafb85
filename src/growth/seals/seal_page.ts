import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { heldText } from "#core/text/number_text";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { Toggle, ToggleEvent } from "#engine/input/toggle";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer, awaitStep } from "#net/await_answer";
import { showItemTips } from "../item_marks";
import { JiangyinPto } from "./jiangyin_pto";
import type { SealDevInfo } from "./schema";
import { SealItem } from "./seal_item";
import { isStepDue, nextState, totalLevel } from "./seal_rules";
import { gradeText, labelIn, ownAttribute, partsOf, stored } from "./seal_texts";

const SHORT = "#bb1f13";

function baseText(index: number, dev: SealDevInfo): string {
  const { baseAttrName, baseAttrVal } = JiangyinPto.printMiscTabel;
  const value = baseAttrVal[index]! + JiangyinPto.getPropTabel(dev.step)!.baseAttr[index]! * totalLevel(dev, JiangyinPto.steps);
  return JiangyinPto.getSpAttrDesc(baseAttrName[index]!, value, false);
}

/** The seal screen's first page: chooses, unlocks and uses a seal, and raises the level of all. */
@component("SealPage")
export class SealPage extends BaseComponent {
  @BindView(List) itemList!: List;
  @BindView(Label) lblSealType!: Label;
  @BindView(SpriteExtends) imgSeal!: SpriteExtends;
  @BindView(Label) lblSealEff!: Label;
  @BindView() usedNode!: Node;
  @BindView(Button) btnUse!: Button;
  @BindView(Button) btnUnlock!: Button;
  @BindView(SpriteExtends) imgUnlockCost!: SpriteExtends;
  @BindView(Label) lblLUnlockCostNum!: Label;
  @BindView() props!: Node;
  @BindView() baseAttr!: Node;
  @BindView(Label) lblGrade!: Label;
  @BindView(Label) lblCurStage!: Label;
  @BindView(Label) lblNextStage!: Label;
  @BindView(ProgressBar) pbUpgrade!: ProgressBar;
  @BindView(Label) lblExp!: Label;
  @BindView(Label) lblTips!: Label;
  @BindView() nodeUpgrade!: Node;
  @BindView() nodeFull!: Node;
  @BindView(SpriteExtends) imgLvUpCost!: SpriteExtends;
  @BindView(Label) lblLvUpCostNum!: Label;
  @BindView(Button) btnResIcon!: Button;
  @BindView(Button) btnLevelUp!: Button;
  @BindView(Button) btnStageUp!: Button;
  @BindView(Button) btnNextStageTips!: Button;
  @BindView(Toggle) tgQuick!: Toggle;

  private _selectSealId = 0;
  /** The material that the button below needs, and the price of the chosen seal. */
  private upgradeKey = 0;
  private upgradeNeed = 0;
  private unlockCostKey = 0;
  private unlockNeed = 0;

  /** Once, when the seals are known. */
  build(): void {
    const quick = stored("seal_quick_");
    this.tgQuick.checked = quick.get() === "1";
    this.tgQuick.node.on(ToggleEvent.CHANGED, () => {
      playClick();
      quick.set(this.tgQuick.checked ? 1 : 0);
      this.draw();
    });
    const ids = JiangyinPto.jiangyinList.map(({ idx }) => idx);
    if (!ids.length) return;
    const used = Math.max(0, ids.indexOf(JiangyinPto.useJiangyin ?? 0));
    this.itemList.onRender = (cell, i) => cell.getComponent(SealItem)!.updateData(ids[i]!);
    this.itemList.onSelect = (_, i, _previous, byTouch) => {
      if (byTouch) playClick();
      this._selectSealId = ids[i]!;
      this.draw();
    };
    this.itemList.count = ids.length;
    this.itemList.selectedIndex = used;
    this.itemList.scrollTo(used);
  }

  draw(): void {
    const dev = JiangyinPto.jiangyinDevInfo;
    if (!dev || !this._selectSealId) return;
    const isFull = dev.step >= JiangyinPto.printMiscTabel.maxStep && isStepDue(dev, JiangyinPto.steps);
    this.itemList.refresh();
    this.showSeal(dev.step);
    this.showAttributes(dev, isFull ? undefined : nextState(dev, JiangyinPto.steps));
    this.showRaise(dev);
    this.nodeUpgrade.active = !isFull;
    this.nodeFull.active = isFull;
  }

  private showSeal(step: number): void {
    const id = this._selectSealId;
    const { name, icon, unlockCost } = JiangyinPto.getPrintTabel(id)!;
    const isOwned = JiangyinPto.getJiangyinInfo(id)?.isUnlock === 1;
    const own = ownAttribute(id, step);
    this.lblSealType.text = name;
    this.imgSeal.loadSpriteFrame(UrlConfig.getItemIcon(icon));
    this.lblSealEff.text = own ? JiangyinPto.getSpAttrDesc(...partsOf(own)) : "无特殊属性";
    // "使 用" comes to lie where "解锁" was.
    if (isOwned && this.btnUnlock.node.active) tapGuard.targetChanged();
    this.usedNode.active = id === JiangyinPto.useJiangyin;
    this.btnUse.node.active = isOwned && !this.usedNode.active;
    this.btnUnlock.node.active = !isOwned;
    const [price] = Tools.rewardsToArray(unlockCost);
    if (isOwned || !price) return;
    [this.unlockCostKey, this.unlockNeed] = [price.id, price.amount];
    this.imgUnlockCost.loadSmallIcon(price.id);
    this.lblLUnlockCostNum.text = price.amount;
    this.lblLUnlockCostNum.color = ItemPto.getItemCounts(price.id) >= price.amount ? "#F8F9D6" : SHORT;
  }

  private showAttributes(dev: SealDevInfo, next?: SealDevInfo): void {
    const { specialAttr } = JiangyinPto.getPropTabel(dev.step)!;
    const { baseAttrName, maxStep } = JiangyinPto.printMiscTabel;
    this.lblGrade.text = this.lblCurStage.text = gradeText(dev);
    this.lblNextStage.text = next ? gradeText(next) : "-";
    this.btnNextStageTips.node.active = dev.step < maxStep;
    for (const [i, line] of this.props.children.entries()) {
      line.active = i < specialAttr.length;
      line.getComponent(Label)!.text = JiangyinPto.getSpAttrDesc(...partsOf(specialAttr[i]));
    }
    for (const [i, id] of baseAttrName.entries()) {
      labelIn(this.baseAttr, `lblBaseAttrName${i}`).text = JiangyinPto.getSpAttrName(id);
      labelIn(this.baseAttr, `lblBaseAttrCur${i}`).text = baseText(i, dev);
      labelIn(this.baseAttr, `lblBaseAttrNext${i}`).text = next ? baseText(i, next) : "-";
    }
  }

  private showRaise(dev: SealDevInfo): void {
    const { upgradeItem, upstepItem } = JiangyinPto.printMiscTabel;
    const { maxLevel, upstepCost = 0 } = JiangyinPto.getPrintQualityTabel(dev.step)!;
    const isDue = isStepDue(dev, JiangyinPto.steps);
    const need = TableManager.Instance.getTable(TableConfig.INFO_PRINT_LEVEL, 1000 * dev.step + dev.level)?.exp ?? 1;
    this.upgradeKey = isDue ? upstepItem : upgradeItem;
    this.upgradeNeed = isDue ? upstepCost : this.tgQuick.checked ? need - dev.exp : 1;
    const owned = ItemPto.getItemCounts(this.upgradeKey);
    this.imgLvUpCost.loadSmallIcon(this.upgradeKey);
    this.lblLvUpCostNum.text = heldText(owned, this.upgradeNeed);
    this.lblLvUpCostNum.color = isDue && owned < this.upgradeNeed ? SHORT : "#5A4C31";
    this.pbUpgrade.progress = isDue ? 1 : dev.exp / need;
    this.lblExp.text = `${dev.exp}/${need}`;
    this.lblTips.text = `所有将印等级共享，再提升${maxLevel - dev.level}级后将进阶`;
    for (const { node } of [this.lblExp, this.lblTips, this.tgQuick, this.btnLevelUp]) node.active = !isDue;
    this.btnStageUp.node.active = isDue;
  }

  override onClickHandler(button: Button): void {
    playClick();
    const id = this._selectSealId;
    if (button === this.btnResIcon) showItemTips(this.upgradeKey, this.imgLvUpCost.node);
    else if (button === this.btnNextStageTips) void ViewManager.Instance.showView(ViewConfig.SEAL_STAGE_UPGRADE_TIPS, { sealId: `${id}` });
    else if (button === this.btnUse) {
      JiangyinPto.rpc_server_jiangyin_use(id);
      awaitAnswer(button, "rpc_client_jiangyin_use");
    } else if (button === this.btnUnlock && ItemPto.checkItemEnough(this.unlockCostKey, this.unlockNeed)) {
      JiangyinPto.rpc_server_jiangyin_unlock(id);
      awaitAnswer(button, "rpc_client_jiangyin_unlock");
    } else if (button === this.btnLevelUp && ItemPto.checkItemEnough(this.upgradeKey, 1)) {
      JiangyinPto.rpc_server_jiangyin_upgrade(this.tgQuick.checked ? 1 : 0);
      awaitStep(button, "rpc_client_jiangyin_upgrade");
    } else if (button === this.btnStageUp && ItemPto.checkItemEnough(this.upgradeKey, this.upgradeNeed)) {
      JiangyinPto.rpc_server_jiangyin_upstep();
      awaitStep(button, "rpc_client_jiangyin_upstep");
    }
  }
}
