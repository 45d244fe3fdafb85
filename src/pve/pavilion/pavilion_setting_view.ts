/*
 * Lets the player edit the addition presets on a copy and sends the whole copy back with one
 * button. The first refresh that finds the server's presets copies them and fills the selectors;
 * later ones only renew the button's text. Selections and ticks write into the copy, and nothing
 * is sent until btnStart is pressed. Opening the view again drops the copy and starts from what
 * DefenceWarPto holds.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { PageSelectView } from "#core/menus/page_select_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { coverUntilPassed } from "#net/await_answer";
import { DefenceWarPto } from "./defence_war_pto";
import { attributeName } from "./pavilion_addition_item";
import type { DefenceWarSetting } from "./schema";

/** The attributes that a class's first (0) or second (1) filter may name, after the empty text for none. */
function choicesOf(position: number): string[] {
  const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_DEFENCE_WAR_ATTR) ?? {});
  // Type 1 goes to the first filter and any other type to the second, as both comparisons must
  // agree. The pavilion's own table gives the first five ids and the second four, each after the
  // empty text.
  return ["", ...rows.filter(([, { type }]) => (type === 1) === (position === 0)).map(([id]) => id)];
}

/** The presets by which additions are chosen for the player: two attributes and a tick for each class. */
@component("PavilionSettingView")
export class PavilionSettingView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView() tog!: Node;
  @BindView(Button) btnPage!: Button;
  @BindView(Button) btnStart!: Button;
  @BindView(Label) lblBtn!: Label;
  @BindView(Button) btnTickD!: Button;
  @BindView(Button) btnTickJ!: Button;
  @BindView(Button) btnTickG!: Button;
  @BindView(Button) btnTickS!: Button;
  @BindView() dTick!: Node;
  @BindView() jTick!: Node;
  @BindView() gTick!: Node;
  @BindView() sTick!: Node;

  /** Two for each class. Kept here, since the open one moves to the front of its siblings. */
  private selectors: PageSelectView[] = [];
  private setting?: DefenceWarSetting;

  override onLoad(): void {
    this.bgCommon.hideTitle();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.selectors = this.tog.getComponentsInChildren(PageSelectView);
    for (const [n, selector] of this.selectors.entries()) selector.setSelectHandler(this, (option) => this.choose(n, option), this.btnPage);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DEFENCE_SETTING_UPDATE, this.refresh, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // With the old copy still here, refresh would stop early, keeping the last visit's edits and
    // the button that send switched off.
    this.setting = undefined;
    this.refresh();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnPage) for (const selector of this.selectors) selector.setArrow(false);
    else if (button === this.btnStart) this.send();
    else {
      // A button that is none of the four gives index -1, which finds no preset, so nothing
      // changes.
      const preset = this.setting?.sets[[this.btnTickD, this.btnTickJ, this.btnTickG, this.btnTickS].indexOf(button)];
      if (preset) preset.isSet = Number(preset.isSet !== 1);
      this.showTicks();
    }
  }

  override refill(): void {
    this.refresh();
  }

  /** What the player has arranged stays when the server speaks again. */
  private refresh(): void {
    const { sd, enableSetting } = DefenceWarPto;
    this.lblBtn.text = enableSetting === 1 ? "关闭预设" : "启动预设";
    if (this.setting) return;
    this.btnStart.interactable = !!sd;
    if (!sd) return;
    // Presets and their lists are copied, so edits leave DefenceWarPto.sd alone. Each list is
    // brought to two texts: one with a single id gains an empty second.
    this.setting = { ...sd, sets: sd.sets.map((preset) => ({ ...preset, attrIds: [preset.attrIds[0] ?? "", preset.attrIds[1] ?? ""] })) };
    for (const [n, selector] of this.selectors.entries()) {
      const ids = choicesOf(n % 2);
      const options = ids.map((id) => ({ str: id ? attributeName(id) : "未选择" }));
      // A stored id that is not among the choices gives -1, raised to 0, the entry for none.
      selector.setInfos(options, Math.max(0, ids.indexOf(this.presetOf(n)?.attrIds[n % 2] ?? "")));
    }
    this.showTicks();
  }

  private presetOf(selector: number) {
    // Selector 5 gives floor(5 / 2) = 2, the third class, and 5 % 2 = 1, its second filter. This
    // holds only while the prefab lists the selectors class by class.
    return this.setting?.sets[Math.floor(selector / 2)];
  }

  private choose(selector: number, option: number): void {
    const preset = this.presetOf(selector);
    // The options were built from the same choicesOf, so an option's index finds its id again.
    if (preset) preset.attrIds[selector % 2] = choicesOf(selector % 2)[option]!;
  }

  private showTicks(): void {
    for (const [i, mark] of [this.dTick, this.jTick, this.gTick, this.sTick].entries()) mark.active = this.setting?.sets[i]?.isSet === 1;
  }

  private send(): void {
    // Switched off first, so that a second press cannot send the presets twice.
    this.btnStart.interactable = false;
    this.closeView();
    DefenceWarPto.rpc_server_defence_war_setting(this.setting!);
    coverUntilPassed();
  }
}
