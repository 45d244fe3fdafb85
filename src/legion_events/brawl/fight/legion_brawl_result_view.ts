/*
 * Presents the finished match from lbme and clears it on closing. The one-key dialog is closed as
 * soon as the sums are filled in. If the enemy's camp is still open when this view goes, it is
 * closed too and the player returns to the field; otherwise the player stays where he is.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { PlayerActor } from "#core/widgets/player_actor";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { BasicPto } from "#player/basic_pto";
import { verdictOf } from "../brawl_rules";
import { LegionBrawlPto } from "../legion_brawl_pto";

/** Sums up a match; closing it leads from the enemy's camp back to the brawl's field. */
@component("LegionBrawlResultView")
export class LegionBrawlResultView extends BaseView {
  @BindView(PlayerActor) playerActor!: PlayerActor;
  @BindView(Label) lblWin!: Label;
  @BindView(Label) lblScore!: Label;
  @BindView(Label) lblEnemy!: Label;
  @BindView(Label) lblDesc!: Label;
  @BindView(List) list!: List;
  @BindView() lblNone!: Node;
  @BindView(Button) btnSure!: Button;

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.fill();
    ViewManager.Instance.closeIfOpen(ViewConfig.LEGION_BRAWL_ONEKEY);
  }

  private fill(): void {
    const { lbme, lbl, misc } = LegionBrawlPto;
    if (!lbme) return;
    const { winCnt, score, killCnt, rewards } = lbme;
    this.lblWin.text = winCnt;
    // The same score stands on both sides with opposite signs: 120 reads +120 for the player's
    // legion and -120 for the enemy's.
    this.lblScore.text = `+${score}`;
    this.lblEnemy.text = `-${score}`;
    // The verdict is worked out from the enemy legion, so without one the line stays empty.
    this.lblDesc.text = lbl ? verdictOf(misc, lbl, killCnt) : "";
    this.lblNone.active = !rewards.length;
    showRewards(this.list, rewards);
    // Comes after the rewards are in the list, as their number decides what there is to centre.
    centre(this.list);
    this.playerActor.updateInfo(BasicPto.playerInfo?.avatar ?? "");
  }

  override onClickHandler(): void {
    playClick();
    this.closeView();
  }

  override onDestroy(): void {
    // Left in place, the old result would close the next one-key dialog at once and reopen this
    // view after the next skipped fight.
    LegionBrawlPto.lbme = null;
    if (!ViewManager.Instance.isOpen(ViewConfig.LEGION_BRAWL_BATTLE.viewName)) return;
    ViewManager.Instance.closeView(ViewConfig.LEGION_BRAWL_BATTLE);
    JumpViewUtils.gotoLegionBrawl();
  }
}
