import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { placeText } from "#families/rank_board";
import { DUNGEON_STATE } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import { changeScreen } from "../dungeon_screens";
import { showTeamScoreIcon, teamScoreText } from "../team_score";
import { confirmRequest } from "./confirm_request";
import { DungeonPlayer } from "./dungeon_player";
import { openTeamDetails, TeamSource } from "./seats";

/** The player's own team around its fire. While teams are formed, its leader changes it here and a member can leave. */
@component("DungeonTeamView")
export class DungeonTeamView extends BaseView {
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnExplore!: Button;
  @BindView(Button) btnApply!: Button;
  @BindView() redApply!: Node;
  @BindView(Button) btnInfo!: Button;
  @BindView(Button) btnDissolution!: Button;
  @BindView(Button) btnQuit!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Label) lblServe!: Label;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblScore!: Label;
  @BindView(SpriteExtends) imgRes!: SpriteExtends;
  @BindView(DungeonPlayer) player1!: DungeonPlayer;
  @BindView(DungeonPlayer) player2!: DungeonPlayer;
  @BindView(DungeonPlayer) player3!: DungeonPlayer;
  @BindView(DungeonPlayer) player4!: DungeonPlayer;

  override onLoad(): void {
    super.onLoad();
    const path = RedDotConfig.DUNGEON_TEAM_APPLY;
    this.setRedCb(path, "DungeonTeamView", () => (this.redApply.active = RedDotManager.Instance.isRedDot(path)));
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DUNGEON_TEAM_SHOW_INFO_UPDATE, this.draw, this);
    EventManager.Instance.on(EventConfig.DUNGEON_STATE_UPDATE, this.draw, this);
    EventManager.Instance.on(EventConfig.DUNGEON_INFO_UPDATE, this.drawExplore, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.drawExplore();
    DungeonPto.rpc_server_dungeon_team_show();
  }

  private drawExplore(): void {
    this.btnExplore.node.active = DungeonPto.info?.state === DUNGEON_STATE.PLAY;
  }

  private draw(): void {
    if (!DungeonPto.teamShowInfo) return;
    const { teamId, rank, members } = DungeonPto.teamShowInfo;
    this.lblServe.text = `ID：${teamId}${members[0] ? `  【${members[0].serverName}】` : ""}`;
    this.lblRank.text = placeText(rank);
    this.lblScore.text = teamScoreText(members.reduce((sum, { teamScore }) => sum + teamScore, 0));
    showTeamScoreIcon(this.imgRes);
    const places = [this.player1, this.player2, this.player3, this.player4].slice(0, DungeonPto.misc.teamSize);
    for (const [i, place] of places.entries()) place.updateInfo(members[i], i + 1);
    const [isForming, isLeader] = [DungeonPto.info?.state === DUNGEON_STATE.TEAM, DungeonPto.isTeamLeader()];
    this.btnDissolution.node.active = this.btnApply.node.active = isForming && isLeader;
    this.btnQuit.node.active = isForming && !isLeader;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClose) changeScreen(ViewConfig.DUNGEON_TEAM, ViewConfig.DUNGEON_VIEW, { noReq: 1 });
    else if (button === this.btnInfo) openTeamDetails({ type: TeamSource.OWN, info: DungeonPto.teamShowInfo });
    else if (button === this.btnApply) void ViewManager.Instance.showView(ViewConfig.DUNGEON_TEAM_APPLY);
    else if (button === this.btnTips) void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.DUNGEON_TEAM);
    else if (button === this.btnDissolution)
      confirmRequest(button, "您将解散当前队伍", "rpc_client_dungeon_team_break", () => DungeonPto.rpc_server_dungeon_team_break());
    else if (button === this.btnQuit)
      confirmRequest(button, "您将退出当前队伍", "rpc_client_dungeon_team_leave", () => DungeonPto.rpc_server_dungeon_team_leave());
    else if (button === this.btnExplore && DungeonPto.checkActTime()) changeScreen(ViewConfig.DUNGEON_TEAM, ViewConfig.DUNGEON_EXPLORE);
  }
}
