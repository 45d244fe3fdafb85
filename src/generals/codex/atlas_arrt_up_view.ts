/*
 * Shows two columns of bonuses side by side, the one of the former level and the one of the level
 * now active. The former level comes from the opener, while the new one is read from CardPto, so
 * the server's honor record must have arrived before the window opens. Both columns are filled
 * once in initView, and refill is empty so that they stay as they were.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { WindowCommonBg } from "#core/menus/window_common_bg";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { fillAttRows } from "../attributes/attribute_values";
import { AtlasType } from "../general_const";
import { CardPto } from "./card_pto";
import { bonusRows } from "./codex_look";
import { bonusAt } from "./codex_rules";

function showBonus(parent: Node, bonus: Record<string, number>): void {
  const rows = bonusRows(bonus);
  // Rows that the bonus does not need are hidden, since a low level may have fewer attributes than
  // the parent has rows.
  for (const [i, row] of parent.children.entries()) row.active = i < rows.length;
  fillAttRows(parent, rows);
}

/** The generals' codex before and after an activation; it is opened with the former level minus 1. */
@component("AtlasArrtUpView")
export class AtlasArrtUpView extends BaseView {
  @BindView(WindowCommonBg) bgCommon!: WindowCommonBg;
  @BindView() arrtNode!: Node;
  @BindView() arrtUp!: Node;
  @BindView(Label) lv!: Label;
  @BindView(Label) nextLv!: Label;
  @BindView(Button) btnClose!: Button;

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, formerIndex: number): void {
    super.initView(viewInfo, formerIndex);
    this.bgCommon.setTitleImg("img_js_txt11");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    const levels = CardPto.getLevels(AtlasType.GENERAL);
    // Opened with 1, this shows level 2 as the former one; -1 stands for level 0, when nothing was
    // active yet.
    const [former, level] = [formerIndex + 1, CardPto.getActiveLevel(AtlasType.GENERAL)];
    const after = bonusAt(levels, level);
    this.lv.text = `${former}级`;
    this.nextLv.text = `${level}级`;
    // Level 0 has no bonus to look up, so the new level's attributes are listed with zeros and
    // both columns keep the same rows.
    showBonus(this.arrtNode, former ? bonusAt(levels, former) : Object.fromEntries(Object.keys(after).map((key) => [key, 0])));
    showBonus(this.arrtUp, after);
  }

  override onClickHandler(_button: Button): void {
    playClick();
    this.closeView();
  }
}
