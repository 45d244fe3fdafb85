/*
 * Fills one row of the legions' board and opens a closer look at that legion when the row is
 * touched. `updateData` remembers the id of the entry it was given last and `onTouch` passes it
 * on, so a row that is filled again leads to the legion it shows now.
 */
import type { RankEntry } from "#arenas/rank/schema";
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showPlace } from "#families/rank_board";
import { showEmblem } from "../legion_looks";
import { LegionPto } from "../legion_pto";

/** A legion on the board; a touch shows more of it. */
@component("LegionRankItem")
export class LegionRankItem extends ListItem {
  @BindView(SpriteExtends) bgSp!: SpriteExtends;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) bgRank1!: SpriteExtends;
  @BindView() bgRank2!: Node;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblLeader!: Label;
  @BindView(Label) lblAttack!: Label;

  private legionId = "";

  override onLoad(): void {
    super.onLoad();
    // Registered here and not in `updateData`, which may run many times for one row and would add
    // a listener with each run.
    this.node.on(TouchEvent.END, this.onTouch, this);
  }

  /**
   * An entry may lack any field that has a default here, and the row then shows a blank or 0
   * instead of "undefined". `rankOrder` has none and goes to `showPlace` as it is.
   */
  updateData({ id = "", rankOrder, name = "", lv = 0, leaderName = "", force = [0, 0], icon = "" }: RankEntry): void {
    this.legionId = id;
    showPlace(this, rankOrder);
    showEmblem(this.headImg, icon);
    this.lblName.text = `${name}  ${lv}级`;
    this.lblLeader.text = leaderName;
    this.lblAttack.text = Tools.getNumberSimplify(force);
    // The player's own legion gets a different plate. While `myInfo` is missing, no id matches and
    // each row has the common one.
    this.bgSp.loadSpriteFrame(
      id === LegionPto.myInfo?.legionId ? "frame_blcb_plate02" : "frame_blcb_plate05",
      UrlConfig.ACTIVITY_EXT_ATLAS,
    );
  }

  private onTouch(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.LEGION_OTHER, { legionId: this.legionId });
  }
}
