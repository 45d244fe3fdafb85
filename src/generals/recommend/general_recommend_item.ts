/*
 * Fills one row of the recommendation list and answers its buttons. updateData keeps the row's
 * generals and, for a popular line-up, the entry itself; the click handler later works from these
 * two fields. Votes go through GeneralRecommendPto, while copying first checks that the player has
 * every general.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { GeneralPto } from "../general_pto";
import { offerCopy } from "./copying";
import { GeneralRecommendPto } from "./general_recommend_pto";
import { listGenerals } from "./recommend_gen_item";
import { type RecommendedLineup, Vote } from "./schema";

/** A line-up to copy: one of the game's own, or a popular one with its votes. */
@component("GeneralRecommendItem")
export class GeneralRecommendItem extends ListItem {
  @BindView(Label) rankLabel!: Label;
  @BindView(Label) numLabel!: Label;
  @BindView(Label) yesLabel!: Label;
  @BindView(Label) noLabel!: Label;
  @BindView(List) itemList!: List;
  @BindView(Button) btnYes!: Button;
  @BindView(Button) btnNo!: Button;
  @BindView(Button) btnCopy!: Button;
  @BindView() otherNode!: Node;

  private gTmpIds: readonly number[] = [];
  private hot?: RecommendedLineup;

  /** A text is the id of a row of the game's own suggestions. */
  updateData(entry: string | RecommendedLineup, index: number): void {
    this.rankLabel.text = index + 1;
    // The vote buttons and their counts sit inside otherNode, so hiding it leaves a suggestion of
    // the game with nothing to vote on.
    this.otherNode.active = typeof entry !== "string";
    if (typeof entry === "string") {
      const row = TableManager.Instance.getTable(TableConfig.INFO_RECM, entry)!;
      this.numLabel.text = row.name;
      this.gTmpIds = row.teamGenerals;
    } else {
      this.numLabel.text = `热度：${Tools.getNumberSimplify(entry.hot)}`;
      this.gTmpIds = entry.gTmpIds;
      this.hot = entry;
      this.showVotes(entry);
    }
    listGenerals(this.itemList, this.gTmpIds);
  }

  private showVotes({ support, anti, myJudge }: RecommendedLineup): void {
    this.yesLabel.text = support;
    this.noLabel.text = anti;
    // Gray marks the vote that was not cast; before the player has voted, both buttons are gray
    // yet still take clicks.
    this.btnYes.gray = myJudge !== Vote.FOR;
    this.btnNo.gray = myJudge !== Vote.AGAINST;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnCopy) return this.copy();
    const vote = button === this.btnYes ? Vote.FOR : Vote.AGAINST;
    // Pressing the vote already cast does nothing, so a vote can be switched but not withdrawn.
    if (!this.hot || this.hot.myJudge === vote) return;
    // judge changes the matching entry of hotInfos in place before it sends, so the redraw below
    // needs no reply as long as hot is that same object. Going from for to against turns 5 and 2
    // into 4 and 3.
    GeneralRecommendPto.judge(this.hot.formationId, vote);
    this.showVotes(this.hot);
  }

  private copy(): void {
    // A single missing general is enough to stop the copy; the view then receives the ids of all
    // that are missing. Otherwise offerCopy still compares with the present line-up and asks for
    // confirmation.
    const missing = this.gTmpIds.filter((id) => !GeneralPto.getGeneralInfoByTmpId(id));
    if (missing.length) void ViewManager.Instance.showView(ViewConfig.GEN_RECM_GO, missing);
    else offerCopy(this.gTmpIds);
  }
}
