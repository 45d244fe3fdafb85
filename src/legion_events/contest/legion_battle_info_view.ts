/*
 * Lists the members of the player's own legion with their results in the contest, one row each.
 * The dialog sorts the members by force and hands them to showBoard, whose render callback passes
 * each one to the row in its cell. A row reads players and limits from LegionBattlePto while it is
 * being filled, and keeps its member so that a later click knows whose card to open.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { FramedView } from "#core/menus/framed_view";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showBoard } from "#families/rank_board";
import { openCard } from "#legion/legion_looks";
import { LegionBattlePto } from "../legion_battle_pto";
import { attacksText, showFace, strongestFirst } from "./looks";
import type { LegionBattleMemberEntry } from "./schema";

/** What a member of the own legion has done in this round. */
@component("LegionBattleInfoItem")
export class LegionBattleInfoItem extends ListItem {
  @BindView(Button) btnAvatar!: Button;
  @BindView(SpriteExtends) imgAvatar!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblPower!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(Label) score!: Label;
  @BindView(Label) attackNum!: Label;
  @BindView(Label) winNum!: Label;
  @BindView(Label) loseNum!: Label;

  private member?: LegionBattleMemberEntry;

  updateData(member: LegionBattleMemberEntry): void {
    this.member = member;
    this.score.text = `${member.score}%`;
    // Attacks still left, not attacks made: with 1 of 2 left it reads "1/2".
    this.attackNum.text = attacksText(member);
    this.winNum.text = member.atkWinCnt;
    this.loseNum.text = `${member.defFailCnt}/${LegionBattlePto.legionBattleMisc.defFailCnt}`;
    // A new season may have replaced the players while the dialog is open.
    const player = LegionBattlePto.getPlayerByUid(member.uid);
    // Without a player, showFace falls back to its default face with an empty name, and the power
    // stays blank too.
    showFace(this, player);
    this.lblPower.text = player ? getNumberSimplify(player.force) : "";
  }

  override onClickHandler(): void {
    // Until updateData has run there is no member, and a click does nothing.
    if (this.member) openCard(this.member.uid);
  }
}

/** The members who fight for the player's legion, the strongest first, as they stood when it opened. */
@component("LegionBattleInfoView")
export class LegionBattleInfoView extends FramedView {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.bgCommon.setTitle("军团情报");
    // strongestFirst sorts the very array it is given and takes each force from the member's
    // player, so the players must be known by now.
    showBoard(strongestFirst(LegionBattlePto.getMyLegionMembers()), {
      list: this.list,
      nodeEmpty: this.nodeEmpty,
      render: (cell, member) => cell.getComponent(LegionBattleInfoItem)!.updateData(member),
    });
  }
}
