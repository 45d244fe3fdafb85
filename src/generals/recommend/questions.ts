/*
 * Holds two questions with a yes and a no, built on one base class that wires the close button and
 * sorts the clicks. Each subclass fills its content in initView and decides in confirm what a yes
 * does. One sends the present line-up as a recommendation; the other lists missing generals and
 * leads to recruiting.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { RichText } from "#engine/text/rich_text";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { GeneralPto } from "../general_pto";
import { currentLineup } from "./copying";
import { GeneralRecommendPto } from "./general_recommend_pto";
import { listGenerals } from "./recommend_gen_item";
import { lineupKey } from "./schema";

abstract class Question extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Button) btnCancel!: Button;
  @BindView(Button) btnSure!: Button;

  /**
   * Runs on btnSure only. The base does not close the view afterwards, so a subclass that wants
   * this must do it itself.
   */
  protected abstract confirm(): void;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }

  override onClickHandler(button: Button): void {
    playClick();
    // Any other button counts as a no and just closes.
    if (button === this.btnSure) this.confirm();
    else this.closeView();
  }
}

/** Whether the present line-up is to be recommended. */
@component("RecommendMyView")
export class RecommendMyView extends Question {
  @BindView(List) genList!: List;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    listGenerals(this.genList, currentLineup());
  }

  protected confirm(): void {
    // Compared with formationId below, so this works only while both are keys of the same form.
    const key = lineupKey(currentLineup());
    if (GeneralRecommendPto.recmInfos.some(({ formationId }) => formationId === key))
      return TipsManager.Instance.showTips("您最近已推荐过此阵容！");
    // Sends the template ids themselves, whereas copying a line-up sends its key.
    GeneralRecommendPto.rpc_server_general_recommend_add(currentLineup());
    this.closeView();
  }
}

/** Names the generals who are missing for a line-up, and leads to recruiting. */
@component("RecommendGoView")
export class RecommendGoView extends Question {
  @BindView(RichText) desc!: RichText;

  override initView(viewInfo: ViewEntry, missing: number[]): void {
    super.initView(viewInfo, missing);
    // An id without a row in the table appears as its number, so no missing general is dropped
    // from the text.
    const names = missing.map((id) => `${GeneralPto.getGenTable(id)?.name ?? id} `).join("");
    this.desc.text = `无法复制该阵容，您缺少以下武将：\n<size=32><color=#a03604>${names}</color></size>`;
  }

  protected confirm(): void {
    JumpViewUtils.goToRecurit();
  }
}
