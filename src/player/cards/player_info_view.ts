import { BattleType } from "#battle/battle_const";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { playClick } from "#core/audio/click_sound";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Tools } from "#core/data/tools";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { TouchEvent } from "#engine/input/touch";
import { GeneralInfoType } from "#generals/general_const";
import { GeneralItem } from "#generals/general_item";
import type { GeneralLookRecord, GeneralPropertyRecord } from "#generals/schema";
import { BoxEquipItem } from "#growth/slots/box_equip_item";
import { BoxItemType } from "#growth/slots/box_item_type";
import type { MagicalRecord } from "#growth/schema";
import { type CardView, showCard } from "./player_card";
import { PlayerActions } from "./player_actions";
import { PlayerType } from "./player_type";
import { type MagicalLoadout, type PlayerViewInfo, ViewPto } from "./view_pto";

export { PlayerType };

/** The height of the buttons at the foot, with the gap above them. */
const ACTIONS = 76;

/** Whose card to show, and the kind of list from which it was opened. */
export interface PlayerInfoParams {
  uid: number | string;
  type?: PlayerType;
}

/** Another player's card with generals and divine weapons; the player's own changes don't touch it. */
@component("PlayerInfoView")
export class PlayerInfoView extends BaseView implements CardView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(SpriteExtends) legionIcon!: SpriteExtends;
  @BindView(List) generalList!: List;
  @BindView() magicalNode!: Node;
  @BindView() forceNode!: Node;
  @BindView(Label) proNum!: Label;
  @BindView(Label) attack!: Label;
  @BindView(Label) playerName!: Label;
  @BindView(Label) severName!: Label;
  @BindView(Label) uidStr!: Label;
  @BindView(Label) legion!: Label;
  @BindView(Label) legionNum!: Label;
  @BindView(Label) legionLv!: Label;
  @BindView() noLegion!: Node;
  @BindView(PlayerActions) actions!: PlayerActions;

  private _viewUid?: number | string;
  private _generalIds: GeneralLookRecord[] = [];
  private _arrtInfos: GeneralPropertyRecord[] = [];
  /** Weapons, armours and accessories, by class minus 1. */
  private _ackInfo: (MagicalRecord | undefined)[] = [];
  private _defInfo: (MagicalRecord | undefined)[] = [];
  private _decInfo: (MagicalRecord | undefined)[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.generalList.select = "single";
    this.generalList.repeatSelect = true;
    this.generalList.onRender = (cell, i) => cell.getComponent(GeneralItem)!.updateData(this._generalIds[i]!, i + 1, false);
    this.generalList.onSelect = (_cell, i) => this.onSelectGeneral(i);
    for (const [i, group] of this.magicalNode.children.entries()) group.on(TouchEvent.END, () => this.onTouchWeapons(i), this);
  }

  override initView(viewInfo: ViewEntry, params: PlayerInfoParams): void {
    super.initView(viewInfo, params);
    const { uid, type } = params;
    this._viewUid = uid;
    this.bgCommon.setTitle(type === PlayerType.SHEILD ? "守卫信息" : "玩家信息");
    this.fit(this.actions.open(this, Number(uid), type));
    // The same dialog may have been opened for somebody else by the time of the answer.
    const isShown = (): boolean => this.isValid && this._viewUid === uid;
    ViewPto.getPlayerScInfo(
      uid,
      BattleType.Friend,
      (info) => isShown() && this.showInfo(info),
      (magicals) => isShown() && this.showWeapons(magicals),
    );
  }

  /** The card ends below the weapons when there is nothing to do with the player. */
  private fit(hasActions: boolean): void {
    const { node: frame } = this.bgCommon;
    const spare = hasActions ? 0 : ACTIONS;
    const panel = frame.parent!;
    frame.height = panel.height - spare;
    frame.y = spare / 2;
    panel.y = -spare / 2;
  }

  private showInfo({ vinfo, gis, pis }: PlayerViewInfo): void {
    this.actions.showCard(vinfo);
    this._generalIds = gis;
    this._arrtInfos = pis;
    showCard(this, vinfo);
    this.attack.text = Tools.getNumberSimplify(vinfo.force);
    this.generalList.count = gis.length;
    for (const [i, force] of this.forceNode.children.entries()) {
      force.getComponent(Label)!.text = Tools.getNumberSimplify(gis[i]?.force ?? 0);
    }
  }

  private showWeapons({ atkSbs, defSbs, decSbs, mis }: MagicalLoadout): void {
    const find = (ids: string[]) => ids.map((id) => mis.find(({ sbid }) => sbid === id));
    [this._ackInfo, this._defInfo, this._decInfo] = [find(atkSbs), find(defSbs), find(decSbs)];
    for (const [i, group] of this.magicalNode.children.entries()) {
      const [weapon, armour, accessory] = group.children.map((slot) => slot.getComponent(BoxEquipItem)!);
      weapon!.updateData(this._ackInfo[i], BoxItemType.ACK);
      armour!.updateData(this._defInfo[i], BoxItemType.DEF);
      accessory!.updateData(this._decInfo[i], BoxItemType.DEC);
    }
  }

  private onTouchWeapons(index: number): void {
    playClick();
    const weapons = { ackInfo: this._ackInfo[index], defInfo: this._defInfo[index], decInfo: this._decInfo[index] };
    if (Object.values(weapons).some(Boolean)) void ViewManager.Instance.showView(ViewConfig.MAGIC_DESC, weapons);
  }

  private onSelectGeneral(index: number): void {
    const gen = this._generalIds[index];
    if (!gen) return;
    playClick();
    if (gen.gid)
      void ViewManager.Instance.showView(ViewConfig.GENERAL_DESC, { type: GeneralInfoType.WJ, gen, arrt: this._arrtInfos[index] });
  }
}
