import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { changeScreen, isOpen } from "../dungeon_screens";

/** Tells the new team's number, and leads to the team when it goes. */
@component("DungeonTeamCreateSuccView")
export class DungeonTeamCreateSuccView extends BaseView {
  @BindView(Label) lblId!: Label;

  private wasClosed = false;

  override initView(viewInfo: ViewEntry, teamId: number): void {
    super.initView(viewInfo, teamId);
    this.lblId.text = `${teamId}`;
  }

  override checkClose(): boolean {
    return (this.wasClosed = true);
  }

  /** Not when it has gone together with the entry screen, as at the event's end. */
  override onDestroy(): void {
    if (this.wasClosed && isOpen(ViewConfig.DUNGEON_VIEW)) changeScreen(ViewConfig.DUNGEON_VIEW, ViewConfig.DUNGEON_TEAM);
  }
}
