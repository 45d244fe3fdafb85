import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { BasicPto } from "#player/basic_pto";
import { DungeonPto } from "../dungeon_pto";
import type { DungeonTeamBrief } from "../schema";
import { showTeams } from "./dungeon_team_list_item";

/** The teams of the event, for a player who has none yet. */
@component("DungeonTeamListView")
export class DungeonTeamListView extends FramedView {
  @BindView(List) list!: List;
  @BindView(Button) btnTick!: Button;
  @BindView() tick!: Node;
  @BindView(Button) btnClick!: Button;
  @BindView() nodeEmpty!: Node;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DUNGEON_TEAM_INFOS_UPDATE, this.draw, this);
    EventManager.Instance.on(EventConfig.DUNGEON_INFO_UPDATE, this.onInfo, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    if (!BaseView.isRefilling) this.tick.active = false;
    DungeonPto.rpc_server_dungeon_team_list();
  }

  private draw(): void {
    if (!DungeonPto.teamInfos) return;
    const teams = DungeonPto.teamInfos.filter(({ hostId }) => !this.tick.active || hostId === BasicPto.playerInfo?.hostId);
    this.list.node.active = teams.length > 0;
    this.nodeEmpty.active = !teams.length;
    showTeams(this.list, teams.sort(this.dosort));
  }

  /** Those with room first, and of them the fullest. */
  private dosort(a: DungeonTeamBrief, b: DungeonTeamBrief): number {
    const isFull = ({ memberIds }: DungeonTeamBrief): number => Number(memberIds.length >= DungeonPto.misc.teamSize);
    return isFull(a) - isFull(b) || b.memberIds.length - a.memberIds.length || a.teamId - b.teamId;
  }

  private onInfo(): void {
    const teamId = DungeonPto.info?.teamId;
    // Without a team, the info has made the protocol drop the list that the cells still show.
    if (!teamId) return DungeonPto.rpc_server_dungeon_team_list();
    if (this.viewInfo?.closing) return;
    TipsManager.Instance.showTips(`加入ID${teamId}队伍`);
    this.closeView();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClick) return void ViewManager.Instance.showView(ViewConfig.DUNGEON_TEAM_SEARCH);
    this.tick.active = !this.tick.active;
    this.draw();
    this.list.rewind();
  }
}
