import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { tapGuard } from "#engine/input/tap_guard";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { DungeonPto } from "../dungeon_pto";
import type { DungeonApplyEntry } from "../schema";
import { DungeonTeamApplyItem } from "./dungeon_team_apply_item";

/** Tells the server that the leader looks at the requests. */
const LOOKING = 1;

/** Those who have asked to join, for the leader to answer. */
@component("DungeonTeamApplyView")
export class DungeonTeamApplyView extends FramedView {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  private entries: DungeonApplyEntry[] = [];

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DUNGEON_TEAM_REQUESET_LIST_UPDATE, this.draw, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.list.onRender = (cell, index) => cell.getComponent(DungeonTeamApplyItem)!.updateData(this.entries[index]!);
    DungeonPto.rpc_server_dungeon_team_request_list(LOOKING);
  }

  private draw(): void {
    this.entries = DungeonPto.requestInfos ?? [];
    tapGuard.targetChanged();
    this.list.node.active = this.entries.length > 0;
    this.nodeEmpty.active = !this.entries.length;
    this.list.count = this.entries.length;
  }

  /** The red dot goes out with a list in which all have been seen, or when no unseen request is left. */
  override onDestroy(): void {
    if (this.entries.some(({ isView }) => !isView)) DungeonPto.rpc_server_dungeon_team_request_list(LOOKING);
    else DungeonPto.checkTeamApplyRed();
  }
}
