import { component } from "#engine/scene/component";
import { LegionBrawlRankItem } from "../rank/legion_brawl_rank_item";
import { Rank_Type } from "../rank/rank_type";
import type { RankEntry } from "../rank/schema";

/** A place on the drill's board that needn't be told its kind. */
@component("ManeuverRankItem")
export class ManeuverRankItem extends LegionBrawlRankItem {
  override updateData(entry: RankEntry): void {
    super.updateData(entry, Rank_Type.MANEUVER);
  }
}
