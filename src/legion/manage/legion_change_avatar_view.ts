import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { LegionPto } from "../legion_pto";
import { chosenEmblem, listEmblems } from "./legion_avatar";
import { LegionEditView } from "./legion_edit_view";

/** Gives the legion another emblem. */
@component("LegionChangeAvatarView")
export class LegionChangeAvatarView extends LegionEditView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.bg.setCloseCallBack(this.closeView, this);
    listEmblems(this.list);
  }

  override onClickHandler(): void {
    playClick();
    this.save({ icon: chosenEmblem(this.list) });
  }

  protected isChanged(): boolean {
    const [chosen, borne] = [chosenEmblem(this.list), LegionPto.detailInfo?.icon];
    return !!chosen && !!borne && chosen !== borne;
  }
}
