import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { awaitAnswer } from "#net/await_answer";
import { attributeName } from "../attribute_texts";
import { showItemTips, showPrices } from "../item_marks";
import { JiangyinPto, JiangyinFightType } from "./jiangyin_pto";
import { RUNE_DOTS } from "./jiangyin_pto";
import { SealRuneItem } from "./seal_rune_item";
import { labelIn, stored } from "./seal_texts";

/** The seal screen's second page: engraves the runes of a class. */
@component("SealRunePage")
export class SealRunePage extends BaseComponent {
  @BindView(Button) btnType1!: Button;
  @BindView(Button) btnType2!: Button;
  @BindView(Button) btnType3!: Button;
  @BindView(Button) btnType4!: Button;
  @BindView() redRuneShield!: Node;
  @BindView() redRuneSword!: Node;
  @BindView() redRuneBow!: Node;
  @BindView() redRuneFan!: Node;
  @BindView() redRune!: Node;
  @BindView(List) runeList!: List;
  @BindView(RichText) rtAttr1!: RichText;
  @BindView(RichText) rtAttr2!: RichText;
  @BindView(Label) lblRuneTimes!: Label;
  @BindView() runeCostNode!: Node;
  @BindView(Button) btnRuneResIcon!: Button;
  @BindView(Button) btnRuneResIcon1!: Button;
  @BindView(Button) btnRune!: Button;
  @BindView(Button) btnRuneTips!: Button;

  /** Nothing until the page has been shown. */
  private _selectedType?: JiangyinFightType;

  private get typeButtons(): Button[] {
    return [this.btnType1, this.btnType2, this.btnType3, this.btnType4];
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.JIANGYIN_RUNE_UPDATE, this.onRuneInfoUpdate, this);
    EventManager.Instance.on(EventConfig.JIANGYIN_RUNE_LOCK_CHANGE, this.updateRuneCost, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.updateRuneCost, this);
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  /** At every showing. */
  initRune(): void {
    this.runeList.onRender = (cell, i) => cell.getComponent(SealRuneItem)!.updateData(this._selectedType!, i);
    this.onRuneTypeSelect(this.typeButtons[(this._selectedType ?? this.getDefaultType()) - 1]!);
  }

  /** The first class with something to do, else that of the last visit. */
  private getDefaultType(): JiangyinFightType {
    const last = Number(stored("seal_rune_").get());
    const lit = RUNE_DOTS.findIndex((path) => RedDotManager.Instance.isRedDot(path)) + 1;
    return lit || (last in JiangyinFightType ? last : JiangyinFightType.Sheild);
  }

  private onRuneTypeSelect(chosen: Button): void {
    for (const button of this.typeButtons) {
      labelIn(button.node, "lblText").color = button === chosen ? "#a92405" : "#5e5550";
      button.node.find("chosen")!.active = button === chosen;
    }
    this._selectedType = this.typeButtons.indexOf(chosen) + 1;
    stored("seal_rune_").set(this._selectedType);
    this.onRuneInfoUpdate();
  }

  private onRuneInfoUpdate(): void {
    this.updateAttrs();
    this.updateRuneList();
    this.updateRuneCost();
    this.updateRuneRed();
  }

  private updateRuneList(): void {
    this.runeList.count = JiangyinPto.getRuneSlotCnt();
  }

  private updateRuneRed(): void {
    const marks = [this.redRuneShield, this.redRuneSword, this.redRuneBow, this.redRuneFan];
    for (const [i, mark] of marks.entries()) mark.active = RedDotManager.Instance.isRedDot(RUNE_DOTS[i]!);
    this.redRune.active = marks[this._selectedType! - 1]!.active;
  }

  private updateAttrs(): void {
    const { baseAttrName, runeTimesMax } = JiangyinPto.printMiscTabel;
    const times = Math.min(JiangyinPto.getRuneTimes(), runeTimesMax);
    this.lblRuneTimes.text = `每次铭刻可额外获得加成 (${times}/${runeTimesMax})`;
    for (const [i, line] of [this.rtAttr1, this.rtAttr2].entries()) {
      line.text = `<color=#000000>将印${attributeName(baseAttrName[i]!)}</color><color=#00a000>+${JiangyinPto.getRuneAttrAddition(i)}%</color>`;
      const preview = labelIn(line.node, "Label");
      preview.node.active = line.node.find("Sprite")!.active = times < runeTimesMax && times % 2 === i;
      preview.text = `${JiangyinPto.getRuneAttrAddition(i, times + 1)}%`;
    }
  }

  private updateRuneCost(): void {
    const cost = JiangyinPto.printMiscTabel.runeCost[JiangyinPto.getEntryLockCnt(this._selectedType!)];
    showPrices(this.runeCostNode, cost, ["#5e5550", "#bb1f13"]);
  }

  override onClickHandler(button: Button): void {
    playClick();
    const price = Tools.rewardsToArray(JiangyinPto.printMiscTabel.runeCost[0])[[this.btnRuneResIcon, this.btnRuneResIcon1].indexOf(button)];
    if (price) showItemTips(price.id, button.node);
    else if (button === this.btnRune) this.askToEngrave(this._selectedType!);
    else if (button === this.btnRuneTips) void ViewManager.Instance.showView(ViewConfig.SEAL_RUNE_PREVIEW_VIEW);
    else this.onRuneTypeSelect(button);
  }

  private askToEngrave(fightType: JiangyinFightType): void {
    if (!JiangyinPto.getUnlockRuneSlotCnt()) return;
    if (!JiangyinPto.canPayEngraving(JiangyinPto.getEntryLockCnt(fightType))) return TipsManager.Instance.showTips("道具不足");
    const engrave = (): void => {
      EventManager.Instance.emit(EventConfig.JIANGYIN_RUNE_START);
      JiangyinPto.rpc_server_jiagnyin_rune(fightType, JiangyinPto.getEntryLockList(fightType));
      if (this.isValid) awaitAnswer(this.btnRune, "rpc_client_jiangyin_rune");
    };
    const runes = JiangyinPto.getRuneListByFightType(fightType);
    if (!runes.some(({ quality, slotIdx }) => quality >= GeneralQuality.RED && !JiangyinPto.isEntryLock(fightType, slotIdx)))
      return engrave();
    SureTipView.openSureTip({
      title: "铭刻",
      text: "当前较高品质的属性没有锁定，洗练后品质可能降低，是否确认进行铭刻？",
      showTickKey: "seal_rune",
      sureFun: engrave,
    });
  }
}
