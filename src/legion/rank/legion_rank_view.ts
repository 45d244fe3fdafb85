/*
 * Shows the board of legions and, in a strip below, the player's own. Opening it only sends the
 * request; the drawing starts when `UPDATE_RANK_INFO` reports the legions' board, and `draw` then
 * reads the result from `RankPto`. The strip combines the player's entry on the board with
 * `LegionPto.detailInfo`, which fills the gaps.
 */
import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RankEntry } from "#arenas/rank/schema";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { placeText, showBoard } from "#families/rank_board";
import { showEmblem } from "../legion_looks";
import { LegionPto } from "../legion_pto";
import type { LegionDetailInfo } from "../schema";
import { LegionRankItem } from "./legion_rank_item";

/** The legions by their power, and below them the player's own. */
@component("LegionRankView")
export class LegionRankView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblAttack!: Label;

  override onEnable(): void {
    // Other boards are announced by the same event, so the kind is compared before drawing.
    EventManager.Instance.on(EventConfig.UPDATE_RANK_INFO, (kind: Rank_Type) => kind === Rank_Type.LEGION && this.draw(), this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.bg.setCloseCallBack(this.closeView, this);
    RankPto.rpc_server_fetch_rank_info(Rank_Type.LEGION);
  }

  private draw(): void {
    const rank = RankPto.getRank(Rank_Type.LEGION);
    if (!rank) return;
    const { list, nodeEmpty } = this;
    showBoard(rank.board, { list, nodeEmpty, render: (cell, entry) => cell.getComponent(LegionRankItem)!.updateData(entry) });
    // Without the legion's details the strip is left as it is, while the board above is drawn all
    // the same.
    if (LegionPto.detailInfo) this.showOwn(rank.mine, LegionPto.detailInfo);
  }

  /**
   * Each `||` also passes over an empty text or 0, so an entry with level 0 shows the level from
   * the details. The place has no such substitute and goes to `placeText` as it came.
   */
  private showOwn({ icon, name, lv, force, rankOrder }: RankEntry, detail: LegionDetailInfo): void {
    showEmblem(this.headImg, icon || detail.icon);
    this.lblName.text = `${name || detail.name}  ${lv || detail.lv}级`;
    // A pair such as [0, 0] is an array and thus truthy, so it is first turned into a single
    // value; only then does a power of 0 give way to `totalForce`.
    this.lblAttack.text = Tools.getNumberSimplify((force && Tools.getInt64(force)) || detail.totalForce);
    this.lblRank.text = `排名：${placeText(rankOrder)}`;
  }
}
