import { playClick } from "#core/audio/click_sound";
import { Tools } from "#core/data/tools";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import type { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { RequestSource } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import type { DungeonTeamBrief } from "../schema";
import { openTeamDetails, TeamSource } from "./seats";

/** A team that the player may ask to join, in the list and among what a search has found. */
@component("DungeonTeamListItem")
export class DungeonTeamListItem extends ListItem {
  @BindView(Label) lblId!: Label;
  @BindView(Label) lblLeader!: Label;
  @BindView(Label) lblForce!: Label;
  @BindView(Label) lblCount!: Label;
  @BindView(Button) btnApply!: Button;
  @BindView(Button) btnCancel!: Button;
  @BindView(Button) btnTips!: Button;

  private team?: DungeonTeamBrief;

  updateData(team: DungeonTeamBrief): void {
    this.team = team;
    this.lblId.text = `${team.teamId}`;
    this.lblForce.text = Tools.getNumberSimplify(team.totalForce);
    this.lblCount.text = `${team.memberIds.length}/${DungeonPto.misc.teamSize}`;
    this.lblLeader.text = `队长：【${team.leaderServerName}】${team.leaderName}`;
    // Where the one was, the other takes the application back.
    if (this.btnApply.node.active !== (team.isRequest === 0)) {
      tapGuard.screenChanged();
      this.btnCancel.awaitPause();
    }
    this.btnApply.node.active = team.isRequest === 0;
    this.btnCancel.node.active = team.isRequest === 1;
  }

  override onClickHandler(button: Button): void {
    playClick();
    const { team } = this;
    if (!team) return;
    if (button === this.btnTips) openTeamDetails({ type: TeamSource.LIST, info: team });
    else if (button === this.btnApply) {
      awaitAnswer(button, "rpc_client_dungeon_team_request");
      DungeonPto.rpc_server_dungeon_team_request(team.teamId, RequestSource.LIST);
    } else {
      awaitAnswer(button, "rpc_client_dungeon_team_revert_request");
      DungeonPto.rpc_server_dungeon_team_revert_request(team.teamId);
    }
  }
}

export function showTeams(list: List, teams: readonly DungeonTeamBrief[]): void {
  list.onRender = (cell, index) => cell.getComponent(DungeonTeamListItem)!.updateData(teams[index]!);
  list.count = teams.length;
}
