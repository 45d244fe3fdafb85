/*
 * Lists the activated tactics of one class and sends the player's choice to the server. `initView`
 * builds `ids` once, and cells, selection and confirmation all use indexes into that array, so its
 * order must not change while the dialog is open. The confirm button works only while the
 * selection differs from the tactic already equipped.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { fitList } from "#items/fit_list";
import { effectOfTactic, qualityOfTactic, showTacticIcon } from "./tactic_look";
import { ZhanfaPto } from "./zhanfa_pto";
import { GrowthDialog } from "../growth_dialog";

/** An activated tactic with its present battle effect. */
@component("WarEquipItem")
export class WarEquipItem extends ListItem {
  @BindView(SpriteExtends) icon!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(RichText) desc!: RichText;
  @BindView() team!: Node;

  updateData(id: number): void {
    showTacticIcon(this.icon, id);
    this.lblName.text = `${ZhanfaPto.getZhanfaTable(id)?.name} Lv.${ZhanfaPto.getLevel(id)}`;
    // `equipIds` covers all classes, so a simple membership test is enough here.
    this.team.active = ZhanfaPto.equipIds.includes(id);
    this.desc.text = effectOfTactic(id, ZhanfaPto.getLevelRow(id)?.skillGrade ?? 1).text;
  }
}

/** Chooses the tactic that a class takes to war. */
@component("WarEquipView")
export class WarEquipView extends GrowthDialog {
  @BindView(Button) btnSure!: Button;
  @BindView(List) list!: List;
  @BindView() nothing!: Node;

  private ids: number[] = [];

  override initView(viewInfo: ViewEntry, fightType: number): void {
    super.initView(viewInfo, fightType);
    // The array starts at 0 and classes at 1: class 2 has its tactic at index 1.
    const worn = ZhanfaPto.equipIds[fightType - 1];
    // Level 0 means not activated, so such tactics are dropped. The equipped one comes first and
    // the others follow by falling quality. `getIds` returns a new array, so sorting it disturbs
    // nobody else.
    this.ids = ZhanfaPto.getIds(fightType)
      .filter((id) => ZhanfaPto.getLevel(id))
      .sort((a, b) => Number(b === worn) - Number(a === worn) || qualityOfTactic(b) - qualityOfTactic(a));
    this.bgCommon.setTitle("上阵战法");
    this.nothing.active = !this.ids.length;
    this.list.node.active = this.ids.length > 0;
    // Confirming stays off until a selection turns it on, and so remains off when the list is
    // empty.
    this.allow(false);
    this.list.onRender = (cell, i) => cell.getComponent(WarEquipItem)!.updateData(this.ids[i]!);
    this.list.onSelect = (_cell, i, _previous, byTouch) => {
      // The selection can also be set by code, as at the end of `initView`, and that should make
      // no click sound.
      if (byTouch) playClick();
      this.allow(this.ids[i] !== worn);
    };
    fitList(this.list, this.ids.length, 5);
    if (this.ids.length) this.list.selectedIndex = 0;
  }

  private allow(on: boolean): void {
    this.btnSure.interactable = on;
    this.btnSure.gray = !on;
  }

  /**
   * The confirm button is the only one handled here. It is clickable only after a selection, so
   * the index points to a tactic.
   */
  override onClickHandler(button: Button): void {
    playClick();
    // The wait for the answer is set up before the request that causes it.
    this.closeOnYes(button, "rpc_client_zhanfa_fmt_apply");
    ZhanfaPto.rpc_server_zhanfa_fmt_apply(this.ids[this.list.selectedIndex]!);
  }
}
