/*
 * Draws one wave of the pavilion from three separate calls: the wave's number gives title, boss
 * mark and rewards, the enemy generals fill a list, and the soldiers fill a single cell. Each call
 * writes its own widgets and they share no state, so they may come in any order. The wave's row is
 * looked up here, while generals and soldiers are handed in by the caller.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { StringUtils } from "#core/text/string_utils";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { GeneralInfoType } from "#generals/general_const";
import type { GeneralLookRecord, GeneralPropertyRecord } from "#generals/schema";
import { BoxItem, BoxItemType } from "#growth/slots/box_item";
import { DefenceWarPto } from "./defence_war_pto";
import { LayerType, rewardOfWave } from "./pavilion_const";

/** The soldiers that come with a wave. */
@component("PavilionFightItem")
export class PavilionFightItem extends ListItem {
  @BindView(SpriteExtends) imgHead!: SpriteExtends;
  @BindView(Label) lblGrade!: Label;

  setItemData(sid: number, grade: number): void {
    const head = TableManager.Instance.getTable(TableConfig.INFO_CHARACTER, sid)?.head;
    // Without a row or a head for the character no path is built, and the empty value itself goes
    // to loadSpriteFrame.
    this.imgHead.loadSpriteFrame(head && `${UrlConfig.SOLDIER_HEAD_PATH_PREFIX}/${StringUtils.format(head, 1)}`);
    this.lblGrade.text = `#${grade}`;
  }
}

/** One wave: its number, who comes, and what holding it pays. */
@component("PavilionLayerView")
export class PavilionLayerView extends BaseComponent {
  @BindView(Label) lblLevel!: Label;
  @BindView(List) listGenerals!: List;
  @BindView(List) listRewards!: List;
  @BindView(PavilionFightItem) soldierItem!: PavilionFightItem;
  @BindView(Label) lblSoldierNum!: Label;
  @BindView(Label) lblPassTip!: Label;
  @BindView() lblNoReward!: Node;
  @BindView() nodeBoss!: Node;

  setLayerInfo(wave: number, passedBefore: boolean): void {
    // The wave must have a row, since its chapter is read from it at once.
    const row = DefenceWarPto.InfoLayer(wave)!;
    this.lblLevel.text = `第${row.cid}章-第${row.layerIdx}波`;
    this.nodeBoss.active = row.layerType === LayerType.BOSS;
    this.lblPassTip.text = passedBefore ? "通关奖励" : "首次通关奖励";
    showRewards(this.listRewards, rewardOfWave(row, DefenceWarPto.InfoChapter(row.cid)!, passedBefore));
    // Has to follow showRewards, which fills the list whose count is read here.
    this.lblNoReward.active = !this.listRewards.count;
  }

  setLayerGenerals(generals: readonly GeneralLookRecord[], properties: readonly GeneralPropertyRecord[]): void {
    // Each general is paired with its properties before the empty places are dropped, because both
    // arrays go by place. With gTmpId 5, 0 and 7, enemies[1] is the third general with
    // properties[2], not properties[1].
    const enemies = generals.map((gen, i) => ({ gen, arrt: properties[i] })).filter(({ gen }) => gen.gTmpId);
    this.listGenerals.onRender = (cell, index) => cell.getComponentInChildren(BoxItem)!.updateData(enemies[index]!.gen, BoxItemType.GEN);
    this.listGenerals.onSelect = (_cell, index, _previous, byTouch) => {
      // Selections made by code are passed over, so only a touch clicks and opens the general's
      // description.
      if (!byTouch) return;
      playClick();
      void ViewManager.Instance.showView(ViewConfig.GENERAL_DESC, { type: GeneralInfoType.WJ, ...enemies[index] });
    };
    this.listGenerals.count = enemies.length;
  }

  setLayerSoldier(sid: number, grade: number, count: number): void {
    // The prefab keeps this cell hidden until soldiers are set.
    this.soldierItem.node.active = true;
    this.soldierItem.setItemData(sid, grade);
    this.lblSoldierNum.text = `${count}`;
  }
}
