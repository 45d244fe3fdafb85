import { openPlayerCard } from "#arenas/rank/player_row";
import { playClick } from "#core/audio/click_sound";
import { Tools } from "#core/data/tools";
import { ServerClock } from "#core/time/server_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { PlayerActor } from "#core/widgets/player_actor";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { DUNGEON_STATE } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import type { DungeonTeamMember } from "../schema";
import { teamScoreText } from "../team_score";
import { confirmRequest } from "./confirm_request";

/** Where the words of an empty place stand: below the button that invites, or in its place. */
const [TIPS_BELOW, TIPS_ALONE] = [-188, -68];

const isForming = (): boolean => DungeonPto.info?.state === DUNGEON_STATE.TEAM;

/** One of the four places of the team screen: a member, or room for one. */
@component("DungeonPlayer")
export class DungeonPlayer extends BaseComponent {
  @BindView() nodeContent!: Node;
  @BindView() nodeEmpty!: Node;
  @BindView(PlayerActor) player!: PlayerActor;
  @BindView() imgLeader!: Node;
  @BindView(Button) btnKickout!: Button;
  @BindView(Label) lblForce!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblServe!: Label;
  @BindView(Label) lblScore!: Label;
  @BindView(Button) btnAdd!: Button;
  @BindView() nodeClick!: Node;
  @BindView(Label) lblTips!: Label;
  @BindView() bgLabel!: Node;

  private member?: DungeonTeamMember;

  override onLoad(): void {
    this.nodeClick.on(TouchEvent.END, this.onClickFigure, this);
  }

  updateInfo(member: DungeonTeamMember | undefined, _index: number): void {
    this.member = member;
    this.node.active = !!member || isForming();
    if (!this.node.active) return;
    this.nodeContent.active = !!member;
    this.nodeEmpty.active = !member;
    if (member) this.showMember(member);
    else this.showVacancy();
  }

  private showMember({ uid, name, avatar, force, serverName, teamScore }: DungeonTeamMember): void {
    const leads = uid === DungeonPto.teamShowInfo?.leaderUid;
    this.player.updateInfo(avatar);
    this.lblName.text = name;
    this.lblForce.text = Tools.getNumberSimplify(force);
    this.lblServe.text = `【${serverName}】`;
    this.lblScore.text = teamScoreText(teamScore);
    this.imgLeader.active = leads;
    this.btnKickout.node.active = isForming() && !leads && DungeonPto.isTeamLeader();
  }

  private showVacancy(): void {
    const invites = DungeonPto.isTeamLeader();
    this.btnAdd.node.active = invites;
    this.lblTips.text = invites ? "发送邀请" : "虚位以待";
    this.lblTips.node.y = invites ? TIPS_BELOW : TIPS_ALONE;
    this.bgLabel.y = this.lblTips.node.y + 3;
  }

  override onClickHandler(button: Button): void {
    playClick();
    const { member } = this;
    if (button === this.btnAdd) this.invite();
    else if (member)
      confirmRequest(button, "是否将该队员请出队伍？", "rpc_client_dungeon_team_kick", () =>
        DungeonPto.rpc_server_dungeon_team_kick(member.uid),
      );
  }

  private invite(): void {
    if (!DungeonPto.isTeamLeader() || !isForming()) return;
    const wait = Math.ceil(DungeonPto.teamShowInfo!.inviteCdEndTime - ServerClock.serverTime);
    if (wait > 0) return TipsManager.Instance.showTips(`${wait}秒后才能继续邀请`);
    awaitAnswer(this.btnAdd, "rpc_client_dungeon_team_invite");
    DungeonPto.rpc_server_dungeon_team_invite();
  }

  private onClickFigure(): void {
    if (this.member) openPlayerCard(this.member);
  }
}
