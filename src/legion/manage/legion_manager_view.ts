import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { FilterEditBox } from "#core/widgets/filter_edit_box";
import { Button } from "#engine/input/button";
import { EditBox, EditEvent } from "#engine/input/edit_box";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { LegionPto } from "../legion_pto";
import type { LegionDetailInfo } from "../schema";
import { JoinRuleSelector, keepAboveZero, readForce } from "./join_terms";
import { LegionEditView } from "./legion_edit_view";

/** Changes the legion's notice, its rule for joining, and the power that it asks for. */
@component("LegionManagerView")
export class LegionManagerView extends LegionEditView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Button) btnLeft!: Button;
  @BindView(Button) btnRight!: Button;
  @BindView(Button) btnRevise!: Button;
  @BindView(EditBox) editBox!: EditBox;
  @BindView(FilterEditBox) editNotice!: FilterEditBox;
  @BindView(Label) lblNotice!: Label;
  @BindView() scrollerNotice!: Node;
  @BindView(List) listExamin!: List;

  private rule!: JoinRuleSelector;
  /** As they were when the dialog was last filled. */
  private settings?: LegionDetailInfo;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.rule = new JoinRuleSelector(this);
    this.editNotice.maxLength = LegionPto.getMisc().maxIntroLen;
    keepAboveZero(this.editBox);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_DETAIL_INFO_UPDATE, this.fill, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // Only now, so that the editor has masked its text before it is shown.
    this.editNotice.node.on(EditEvent.ENDED, this.showNotice, this);
    this.showNotice();
    this.fill();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnSure) this.onSave();
    else if (button === this.btnRevise) this.revise();
    else this.rule.step(button);
  }

  /** Another officer may save meanwhile: what the player hasn't changed follows. */
  private fill(): void {
    const [before, now] = [this.settings, LegionPto.detailInfo];
    if (!now) return;
    this.settings = now;
    if (!before || this.editNotice.text === before.intro) this.lblNotice.text = this.editNotice.text = now.intro;
    if (!before || this.rule.type === before.joinAuth) this.rule.setExaminListSelectIdx(now.joinAuth === 1 ? 1 : 0);
    if (!before || readForce(this.editBox.text) === Tools.getInt64(before.joinForce))
      this.editBox.text = `${Tools.getInt64(now.joinForce)}`;
  }

  private showNotice(): void {
    this.editNotice.node.active = false;
    this.scrollerNotice.active = true;
    this.lblNotice.text = this.editNotice.text;
  }

  private revise(): void {
    this.scrollerNotice.active = false;
    this.editNotice.node.active = true;
    this.editNotice.focus();
  }

  private onSave(): void {
    this.editNotice.blur();
    const force = readForce(this.editBox.text);
    if (force === undefined) return TipsManager.Instance.showTips("战力限制请填写数字");
    this.save({ name: this.editNotice.text, joinAuth: this.rule.type, joinForce: Tools.int64ToNumArr(force) });
  }

  protected isChanged(): boolean {
    return !!this.settings && this.differsFrom(this.settings);
  }

  private differsFrom({ intro, joinAuth, joinForce }: LegionDetailInfo): boolean {
    return this.rule.type !== joinAuth || this.editNotice.text !== intro || readForce(this.editBox.text) !== Tools.getInt64(joinForce);
  }
}
