import { WindowCommonBg } from "#core/menus/window_common_bg";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { SkillItem } from "../skills/skill_item";

export interface GeneralUpParams {
  gid: string;
  oldInfo: number;
  newInfo: number;
}

/** The window that sets a general's skill and bonuses before and after side by side; by itself it shows only its title. */
@component("GeneralUpEndView")
export class GeneralUpEndView extends BaseView {
  @BindView(WindowCommonBg) wBg!: WindowCommonBg;
  @BindView(SkillItem) skill!: SkillItem;
  @BindView(SkillItem) skillUp!: SkillItem;
  @BindView(Label) lv!: Label;
  @BindView(Label) lvUp!: Label;
  @BindView() arrtNode!: Node;
  @BindView() arrtUp!: Node;

  protected readonly title: string = "img_js_txt12";

  override onLoad(): void {
    super.onLoad();
    this.wBg.setTitleImg(this.title);
    this.wBg.setCloseCallBack(this.closeView, this);
  }
}
