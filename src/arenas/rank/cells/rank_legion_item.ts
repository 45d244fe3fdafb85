/*
 * Fills a legion's row on the rank board, either as an entry of the list or as the player's own
 * row below it. Both ways meet in `updateData`, except for a player without a legion, for whom
 * `updateMine` swaps the content for a hint and a button. Each path sets `showLegion` itself, so a
 * reused row can't keep the wrong half.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showPlace } from "#families/rank_board";
import { LegionPto } from "#legion/legion_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import type { RankEntry } from "../schema";
import { paintRow } from "./player_rank_cell";

/** A legion by its power; as the own row of a player without one it leads to the legions. */
@component("RankLegionItem")
export class RankLegionItem extends ListItem {
  @BindView(SpriteExtends) bgSp!: SpriteExtends;
  @BindView(SpriteExtends) bgRank1!: SpriteExtends;
  @BindView() bgRank2!: Node;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblLegionName!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblMembers!: Label;
  @BindView(Label) lblPower!: Label;
  @BindView() nodeLegion!: Node;
  @BindView() nodeEmpty!: Node;
  @BindView(Button) btnGo!: Button;

  _data?: RankEntry;

  updateData(entry: RankEntry, isMine = false): void {
    const { id, name = "", leaderName = "", memberCnt = 0, lv = 0, force = [0, 0], icon = "" } = entry;
    // No row for this level leaves `room` undefined, and the member count then stands in for it: 4
    // members show as 4/4, against 4/15 at level 1.
    const room = TableManager.Instance.getTable(TableConfig.INFO_LEGION_LV, lv)?.memberAmount;
    this._data = entry;
    this.showLegion(true);
    showPlace(this, entry.rankOrder);
    // The check of `id` comes first because two missing ids would be equal, and a player without a
    // legion would see a nameless entry marked as their own.
    paintRow(this.bgSp, isMine, !!id && id === LegionPto.myInfo?.legionId);
    this.lblLegionName.text = name;
    this.lblName.text = leaderName;
    this.lblMembers.text = `${memberCnt}/${room ?? memberCnt}`;
    this.lblPower.text = Tools.getNumberSimplify(force);
    this.headImg.loadSpriteFrame(UrlConfig.getLegionIcon(icon));
  }

  updateMine(entry: RankEntry): void {
    // An unplaced legion also has place -1 but still names its leader, so only -1 without a leader
    // means that the player has no legion.
    if (entry.rankOrder !== -1 || entry.leaderUid) return this.updateData(entry, true);
    this.showLegion(false);
    paintRow(this.bgSp, true, false);
  }

  private showLegion(on: boolean): void {
    this.nodeLegion.active = on;
    this.nodeEmpty.active = !on;
  }

  override onClickHandler(): void {
    playClick();
    JumpViewUtils.gotoLegion();
  }
}
