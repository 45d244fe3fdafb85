/*
 * Fills one row of the help screen from its entry and sends the player's help when the button is
 * pressed. LegionHelpView calls updateData as the list renders a cell. A press changes nothing in
 * the row itself: the new state comes with the next list from the server, which renders the rows
 * again.
 */
import { playClick } from "#core/audio/click_sound";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { LegionPto } from "../legion_pto";
import type { LegionHelpEntry } from "./schema";

/** One call for help; its button answers all that wait. */
@component("LegionHelpItem")
export class LegionHelpItem extends ListItem {
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblLv!: Label;
  @BindView(Label) lblHelpTips!: Label;
  @BindView(Label) lblCount!: Label;
  @BindView(Button) btnHelp!: Button;

  private entry?: LegionHelpEntry;

  updateData(entry: LegionHelpEntry): void {
    this.entry = entry;
    const { maxHelpTimes } = LegionPto.getHelpMisc();
    this.headImg.loadHeadSpriteFrame(entry.avatar);
    this.imgFrame.loadAvatarFrame(entry.avaFrame);
    this.lblName.text = entry.name;
    this.lblLv.text = `Lv.${entry.grade}`;
    this.lblCount.text = `${entry.helpedCnt}/${maxHelpTimes}次`;
    this.lblHelpTips.text = `${entry.mBoxGrade}级锻造台升级中，大家快来相助我吧！`;
    // Closed once the player has helped or the call is full: with a maximum of 10, an entry at 10
    // is closed even if he has not helped.
    this.btnHelp.enabled = !entry.isHelped && entry.helpedCnt < maxHelpTimes;
    // Set both ways, so a cell that gets another entry does not keep the old look.
    this.btnHelp.gray = !this.btnHelp.enabled;
  }

  override onClickHandler(): void {
    playClick();
    if (!this.entry) return;
    // The wait is for the list and not for the direct answer, because LegionPto reacts to that
    // answer by asking for the list, which brings the new counts.
    awaitAnswer(this.btnHelp, "rpc_client_legion_help_list");
    LegionPto.rpc_server_legion_help_do_help_all();
  }
}
