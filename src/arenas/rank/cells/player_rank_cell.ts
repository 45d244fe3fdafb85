import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showPlace } from "#families/rank_board";
import { isOwnEntry, PlayerRow } from "../player_row";
import type { RankEntry } from "../schema";

/** One plate for the own row below the list, one for the own entry in it, and one for all others. */
export function paintRow(bgSp: SpriteExtends, isMine: boolean, ownEntry: boolean): void {
  const frame = isMine ? "frame_blcb_plate01" : ownEntry ? "frame_blcb_plate02" : "frame_blcb_plate05";
  bgSp.loadSpriteFrame(frame, UrlConfig.ACTIVITY_EXT_ATLAS);
}

/** Base of the ready-made rows for boards without a podium: medal, head, name and level, and the value of their kind. */
export abstract class PlayerRankCell extends PlayerRow {
  @BindView(SpriteExtends) bgRank1!: SpriteExtends;
  @BindView() bgRank2!: Node;
  @BindView(Label) lblLv!: Label;

  updateData(entry: RankEntry, isMine = false): void {
    showPlace(this, entry.rankOrder);
    paintRow(this.bgSp, isMine, isOwnEntry(entry));
    this.showPlayer(entry);
    this.lblLv.text = `#${entry.grade}`;
    this.showValue(entry);
  }

  protected abstract showValue(entry: RankEntry): void;
}

/** Such a row that also serves as the player's own, below the list. */
export abstract class OwnRankCell extends PlayerRankCell {
  updateMine(entry: RankEntry): void {
    this.updateData(entry, true);
  }
}
