/*
 * Fills one enemy's card from a record and sends the player's challenge against that enemy.
 * updateData keeps the record, and both kinds of tap read it back: one on the card opens the
 * enemy's player info, one on the button asks the server for a fight. Cards under the same parent
 * share the wait for an answer, so a challenge from one engages the buttons of the other shown
 * cards as well.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { PlayerActor } from "#core/widgets/player_actor";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { awaitAnswer, coverUntilPassed } from "#net/await_answer";
import { PlayerType } from "#player/cards/player_type";
import { LegionBrawlPto } from "../legion_brawl_pto";
import type { LegionBrawlEnemy } from "../schema";

/** A member of the enemy legion, to look at or to challenge. */
@component("LegionBrawlActor")
export class LegionBrawlActor extends BaseComponent {
  @BindView(PlayerActor) playerActor!: PlayerActor;
  @BindView(Label) lblTitle!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblPower!: Label;
  @BindView(Label) lblScore!: Label;
  @BindView(Label) lblScorePer!: Label;
  @BindView(Button) btnChallenge!: Button;

  private enemy?: LegionBrawlEnemy;

  override onLoad(): void {
    this.node.on(TouchEvent.END, this.openCard, this);
  }

  updateData(enemy: LegionBrawlEnemy): void {
    this.enemy = enemy;
    this.lblName.text = enemy.name;
    this.lblScore.text = `积分+${enemy.addScore}`;
    // scorePer counts hundredths of a percent: 1500 / 100 is shown as 15%.
    this.lblScorePer.text = `积分加成：${enemy.scorePer / 100}%`;
    // A lord level without a row in the table leaves the title empty instead of failing.
    this.lblTitle.text = TableManager.Instance.getTable(TableConfig.INFO_ZHUGONG_LV, enemy.lordLv)?.name ?? "";
    this.lblPower.text = Tools.getNumberSimplify(enemy.force);
    this.playerActor.updateInfo(enemy.avatar);
  }

  private openCard(): void {
    // A resting button lets a second tap through.
    if (!this.enemy || !this.btnChallenge.interactable) return;
    void ViewManager.Instance.showView(ViewConfig.PLAYER_INFO, { uid: this.enemy.uid, type: PlayerType.RANK });
    playClick();
  }

  override onClickHandler(): void {
    playClick();
    if (!this.enemy) return;
    // The search starts at the parent and so finds this card too; cards hidden for want of an
    // enemy are passed over.
    for (const { node, btnChallenge } of this.node.parent!.getComponentsInChildren(LegionBrawlActor))
      if (node.active) awaitAnswer(btnChallenge, "rpc_client_legion_brawl_fight");
    LegionBrawlPto.rpc_server_legion_brawl_fight(this.enemy.uid, LegionBrawlPto.skipFight);
    coverUntilPassed();
  }
}
