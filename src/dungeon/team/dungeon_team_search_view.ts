import { playClick } from "#core/audio/click_sound";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { EditBox } from "#engine/input/edit_box";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { awaitAnswer } from "#net/await_answer";
import { DungeonPto } from "../dungeon_pto";
import { showTeams } from "./dungeon_team_list_item";

/** Finds a team by its number. */
@component("DungeonTeamSearchView")
export class DungeonTeamSearchView extends FramedView {
  @BindView(List) list!: List;
  @BindView(EditBox) editId!: EditBox;
  @BindView(Button) btnClick!: Button;
  @BindView() nodeEmpty!: Node;

  /** The player waits for a result. It also comes again after a broken line. */
  private isSearching = false;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DUNGEON_TEAM_SEARCH_UPDATE, this.draw, this);
    EventManager.Instance.on(EventConfig.DUNGEON_INFO_UPDATE, this.onInfo, this);
  }

  private draw(): void {
    const teams = DungeonPto.teamSearchInfos;
    if (!teams) return;
    showTeams(this.list, teams);
    this.nodeEmpty.active = !teams.length;
    if (!teams.length && this.isSearching) TipsManager.Instance.showTips("请输入有效的队伍id");
    this.isSearching = false;
  }

  private onInfo(): void {
    if (DungeonPto.info?.teamId) this.closeView();
  }

  override onClickHandler(): void {
    playClick();
    this.search();
  }

  private search(): void {
    const text = this.editId.text.trim();
    if (!text) return;
    awaitAnswer(this.btnClick, "rpc_client_dungeon_team_search");
    this.isSearching = true;
    // No team has the number 0.
    DungeonPto.rpc_server_dungeon_team_search(/^\d{1,9}$/.test(text) ? Number(text) : 0);
  }
}
