import { BattleType } from "#battle/battle_const";
import type { ViewEntry } from "#core/catalogues/view_config";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { type PlayerViewInfo, ViewPto } from "#player/cards/view_pto";
import { DungeonPto } from "../dungeon_pto";
import { DungeonTeamDetailsItem } from "./dungeon_team_details_item";
import { type Seat, seatsOf, type TeamDetailsParams } from "./seats";

/** A team's members with their lineups, which come one after the other. */
@component("DungeonTeamDetailsView")
export class DungeonTeamDetailsView extends FramedView {
  @BindView(List) list!: List;

  private seats: Seat[] = [];

  override initView(viewInfo: ViewEntry, params?: TeamDetailsParams): void {
    super.initView(viewInfo, params);
    if (!params?.info) return;
    this.seats = seatsOf(params);
    this.list.onRender = (cell, index) => cell.getComponent(DungeonTeamDetailsItem)!.updateData(this.seats[index]);
    this.list.count = DungeonPto.misc.teamSize;
    for (const { uid } of this.seats) ViewPto.getPlayerScInfo(uid, BattleType.Friend, this.onCard);
  }

  private readonly onCard = (card: PlayerViewInfo): void => {
    if (!this.isValid) return;
    const index = this.seats.findIndex(({ uid }) => uid === card.vinfo.uid);
    if (index >= 0) this.list.cellAt(index)?.getComponent(DungeonTeamDetailsItem)!.updateViewInfo(card);
  };
}
