/*
 * Draws the drill's ranking with its podium and the player's own place, and opens the drill's
 * other windows. initView requests the ranking and draws what RankPto already has;
 * UPDATE_RANK_INFO draws it again. The red dots run separately: their callbacks lead to showDots,
 * which reads the state from RedDotManager.
 */
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { placeText, showBoard } from "#families/rank_board";
import { host } from "#host/host";
import { LegionBrawlRankItem } from "../rank/legion_brawl_rank_item";
import { podiumOf, RankPlayerActor } from "../rank/rank_player_actor";
import { RankPto } from "../rank/rank_pto";
import { Rank_Type } from "../rank/rank_type";
import { AUTO_DROP_KEY } from "./maneuver_pto";

/**
 * The request, the event filter, the lookup and the drawing all use this one kind; if one of them
 * differed, the view would ask for one board and wait for another.
 */
const KIND = Rank_Type.MANEUVER;

/** The drill's board with its podium, and the ways to opponents, reports and rewards. */
@component("ManeuverView")
export class ManeuverView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(RankPlayerActor) actor1!: RankPlayerActor;
  @BindView(RankPlayerActor) actor2!: RankPlayerActor;
  @BindView(RankPlayerActor) actor3!: RankPlayerActor;
  @BindView(List) list!: List;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblProgress!: Label;
  @BindView(Button) btnChallenge!: Button;
  @BindView(Button) btnReward!: Button;
  @BindView(Button) btnReport!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView() redFight!: Node;
  @BindView() redReport!: Node;
  @BindView() nodeEmpty!: Node;

  override onLoad(): void {
    this.bgCommon.setCloseCallBack(this.closeView, this);
    // Both paths share one callback, which reads both flags anew, so it doesn't matter which of
    // them changed.
    for (const path of [RedDotConfig.MANEUVER_FIGHT, RedDotConfig.MANEUVER_LOG]) this.setRedCb(path, "ManeuverView", this.showDots);
  }

  override onEnable(): void {
    // The event carries the kind of the board that changed, and updates of other boards are
    // ignored here.
    EventManager.Instance.on(EventConfig.UPDATE_RANK_INFO, (kind: Rank_Type) => kind === KIND && this.draw(), this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // Writes "1" only while nothing is stored. A value saved earlier, even the string "0", which
    // is truthy, survives the next opening.
    if (!host().storage.get(AUTO_DROP_KEY)) host().storage.set(AUTO_DROP_KEY, "1");
    RankPto.rpc_server_fetch_rank_info(KIND);
    // Draws without waiting for the answer, so a ranking that is already held appears at once.
    this.draw();
  }

  override onClickHandler(button: Button): void {
    playClick();
    const views = ViewManager.Instance;
    // The last branch catches every button that isn't named before it, btnTips among them. A new
    // button on this view needs its own branch, or it will open the help text.
    if (button === this.btnChallenge) void views.showView(ViewConfig.MANEUVER_CHALLENGE);
    else if (button === this.btnReward) void views.showView(ViewConfig.MANEUVER_REWARD);
    else if (button === this.btnReport) void views.showView(ViewConfig.MANEUVER_REPORT);
    else void views.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.MANEUVER);
  }

  private draw(): void {
    const rank = RankPto.getRank(KIND);
    // Without a ranking the list and both labels keep what they show.
    if (!rank) return;
    showBoard(rank.board, {
      list: this.list,
      nodeEmpty: this.nodeEmpty,
      podium: podiumOf(this, KIND),
      // Somebody may be reading it when a defeat changes it.
      stays: true,
      render: (cell, entry) => cell.getComponent(LegionBrawlRankItem)!.updateData(entry, KIND),
    });
    this.lblRank.text = placeText(rank.mine.rankOrder);
    // A player without a score is shown with 0.
    this.lblProgress.text = Tools.getNumberSimplify(rank.mine.score ?? 0);
  }

  private showDots(): void {
    this.redFight.active = RedDotManager.Instance.isRedDot(RedDotConfig.MANEUVER_FIGHT);
    this.redReport.active = RedDotManager.Instance.isRedDot(RedDotConfig.MANEUVER_LOG);
  }
}
