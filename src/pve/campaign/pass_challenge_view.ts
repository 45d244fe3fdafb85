/*
 * Fills in what the stage table knows at once, then asks for the enemy's line-up and adds it when
 * the answer comes. The answer is kept as two lists with matching indices, one for looks and one
 * for properties, which the enemy cells and the general's description share. The battle button
 * leads into the fight, and the tick is kept in the host's storage.
 */
import { BattleType } from "#battle/battle_const";
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import { Tools } from "#core/data/tools";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { host } from "#host/host";
import { BattleManager } from "#battle/battle_manager";
import { GeneralInfoType } from "#generals/general_const";
import type { GeneralLookRecord, GeneralPropertyRecord } from "#generals/schema";
import { BoxItem, BoxItemType, BoxScale } from "#growth/slots/box_item";
import { type PlayerViewInfo, ViewPto } from "#player/cards/view_pto";
import { PvePto } from "./pve_pto";
import { AUTO_DROP_KEY } from "./stage_looks";

/** A stage's enemies and rewards. Opened with its id, or without one for the next stage; only that can be fought. */
@component("PassChallengeView")
export class PassChallengeView extends BaseView {
  @BindView(Label) titleName!: Label;
  @BindView(List) itemList!: List;
  @BindView(List) enemyList!: List;
  @BindView(Label) warNum!: Label;
  @BindView(Button) btnBattle!: Button;
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnAck!: Button;
  @BindView() ackTick!: Node;
  @BindView() lblLater!: Node;

  private _passId = 0;
  private _enemyInfos: GeneralLookRecord[] = [];
  private _arrtInfos: GeneralPropertyRecord[] = [];

  override onLoad(): void {
    super.onLoad();
    this.enemyList.onRender = (cell, i) => cell.getComponent(BoxItem)!.updateData(this._enemyInfos[i], BoxItemType.GEN, false, BoxScale.SM);
    this.enemyList.onSelect = (_cell, i) => this.showEnemy(i);
  }

  override initView(viewInfo: ViewEntry, passId?: number): void {
    super.initView(viewInfo, passId);
    // Without the player's progress there is no next stage to compare with, so the view stays
    // unfilled.
    if (!PvePto.pveInfo) return;
    // An id of 0 also falls back to the next stage. The id is kept in a local as well, for the
    // check when the answer arrives.
    const id = (this._passId = passId || PvePto.nowPassId);
    const { lid, rewards, pass_star, robot_id } = PvePto.getPassTable(id)!;
    this.titleName.text = `第${lid}关`;
    // The rewards are stored by number of stars; those shown are for the number needed to pass.
    const items = rewardsToArray(rewards[pass_star]);
    showRewards(this.itemList, items);
    centre(this.itemList);
    // The second condition matters at the end of the campaign, where the last stage remains the
    // next one although it is cleared.
    this.btnBattle.node.active = id === PvePto.nowPassId && !PvePto.isComplete;
    this.lblLater.active = id > PvePto.nowPassId;
    this.ackTick.active = host().storage.get(AUTO_DROP_KEY) === "1";
    // Clears the previous stage's force and enemies, which would otherwise stay visible until the
    // answer is in.
    this.warNum.text = "…";
    this.enemyList.count = 0;
    ViewPto.getPlayerScInfo(robot_id, BattleType.PvEUnify, (info) => {
      // By now the view may be gone or may show another stage; a late answer is then dropped.
      if (this.isValid && id === this._passId) this.showEnemies(info);
    });
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnAck) {
      this.ackTick.active = !this.ackTick.active;
      // Returns early because the tick must not close the view, as the other buttons do.
      return host().storage.set(AUTO_DROP_KEY, this.ackTick.active ? "1" : "0");
    }
    if (button === this.btnBattle) BattleManager.Instance.gotoPvEUnify();
    this.closeView();
  }

  private showEnemies({ vinfo, gis, pis }: PlayerViewInfo): void {
    this.warNum.text = Tools.getNumberSimplify(vinfo.force);
    this._enemyInfos = gis.filter(({ gTmpId }) => gTmpId);
    // Empty slots are judged by the looks list here too, so both lists lose the same positions:
    // from A, empty, B with a, x, b remain A, B and a, b. Filtering each by its own content could
    // give a general another one's properties.
    this._arrtInfos = pis.filter((_, i) => gis[i]?.gTmpId);
    centre(this.enemyList, this._enemyInfos.length);
  }

  private showEnemy(index: number): void {
    playClick();
    const params = { type: GeneralInfoType.WJ, gen: this._enemyInfos[index], arrt: this._arrtInfos[index] };
    void ViewManager.Instance.showView(ViewConfig.GENERAL_DESC, params);
  }
}
