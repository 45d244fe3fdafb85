import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { visibleText } from "#core/text/visible_text";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { FilterEditBox } from "#core/widgets/filter_edit_box";
import { Button } from "#engine/input/button";
import { EditBox } from "#engine/input/edit_box";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { askToSpend } from "#families/ask_to_spend";
import { awaitAnswer } from "#net/await_answer";
import { LegionPto } from "../legion_pto";
import { JoinRuleSelector, keepAboveZero, readForce } from "../manage/join_terms";
import { chosenEmblem, listEmblems } from "../manage/legion_avatar";

const costOf = (): RewardEntry => Tools.rewardsToArray(LegionPto.getMisc().createCost).at(-1)!;

/** Founds a legion: a page of the menu, or a window of its own when the list has led here. */
@component("LegionCreateView")
export class LegionCreateView extends BaseView {
  @BindView(List) list!: List;
  @BindView(List) listExamin!: List;
  @BindView(Button) btnLeft!: Button;
  @BindView(Button) btnRight!: Button;
  @BindView(Button) btnCreate!: Button;
  @BindView(Button) btnRevise!: Button;
  @BindView(Button) btnClose!: Button;
  @BindView(FilterEditBox) editName!: FilterEditBox;
  @BindView(EditBox) editPower!: EditBox;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView() nodeWindow!: Node;

  private rule!: JoinRuleSelector;

  override onLoad(): void {
    super.onLoad();
    this.rule = new JoinRuleSelector(this);
    this.editName.maxLength = LegionPto.getMisc().maxNameLen;
    keepAboveZero(this.editPower);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.nodeWindow.active = ViewManager.Instance.getView(viewInfo.viewName) === this;
    this.rule.setExaminListSelectIdx(0);
    listEmblems(this.list);
    this.list.selectedIndex = 0;
    // Nobody is to found a legion with the name that he typed before, and another emblem than he chose.
    this.editName.text = this.editPower.text = "";
    this.iconCost.loadSmallIcon(costOf().id);
    this.showCost();
  }

  private showCost(): void {
    const { id, amount } = costOf();
    this.lblCost.text = `${amount}`;
    this.lblCost.color = ItemPto.checkItemEnough(id, amount, false) ? "#fff263" : "#ff0000";
  }

  /** What has been filled in stays. */
  override refill(): void {}

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnCreate) this.create();
    else if (button === this.btnClose) this.closeView();
    else if (button !== this.btnRevise) this.rule.step(button);
  }

  private create(): void {
    const name = this.editName.text;
    if (!visibleText(name).trim()) return TipsManager.Instance.showTips("请输入军团名字");
    const joinForce = Tools.int64ToNumArr(readForce(this.editPower.text) ?? 0);
    const request = { icon: chosenEmblem(this.list)!, name, joinAuth: this.rule.type, joinForce };
    askToSpend(costOf(), "创建军团?", () => {
      if (!this.isValid) return;
      awaitAnswer(this.btnCreate, "rpc_client_legion_create");
      LegionPto.rpc_server_legion_create(request);
    });
  }
}
