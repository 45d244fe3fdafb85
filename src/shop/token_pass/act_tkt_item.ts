/*
 * Fills one level's row with its cost, its free and paid rewards, the button to claim and its part
 * of the score bar. The level's own state comes from the caller; whether the pass was bought, the
 * score and the table rows come from RirurEdavadavTokenPto. Neighbouring rows each draw half of
 * the bar between them, so a row needs its index as well as its state.
 */
import { playClick } from "#core/audio/click_sound";
import { rewardsToArray } from "#core/data/map_tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { AwardState } from "#main/preview/award_state";
import { DevelopmentAwardItem } from "#main/preview/development_award_item";
import { awaitAnswer } from "#net/await_answer";
import { filledHalves, isClaimable, LOCKED } from "../reward_track";
import type { LevelRewardState } from "../schema";
import { RirurEdavadavTokenPto } from "./rirur_edavadav_token_pto";

/** The score bar between two levels lies half in each of their rows. */
const HALF = 78;

/** One level of the token pass. */
@component("ActTktItem")
export class ActTktItem extends ListItem {
  @BindView(Label) lv!: Label;
  @BindView(SpriteExtends) imgScore!: SpriteExtends;
  @BindView() reached!: Node;
  @BindView(DevelopmentAwardItem) freeItem!: DevelopmentAwardItem;
  @BindView(List) itemList!: List;
  @BindView(Button) btnGet!: Button;
  /** The bar above the level's marker, and that below it. */
  @BindView() proBg0!: Node;
  @BindView() pro0!: Node;
  @BindView() proBg1!: Node;
  @BindView() pro1!: Node;

  updateData(state: LevelRewardState, index: number): void {
    const { rewards = [], isBuyed, misc, socre } = RirurEdavadavTokenPto;
    const row = RirurEdavadavTokenPto.getRewardTable(state.rewardId);
    const [free] = rewardsToArray(row?.freeReward);
    // Takes the first item of each map, so three maps give three cells; a level without a table
    // row gives none.
    const paid = row?.paiedReward.flatMap((map) => rewardsToArray(map).slice(0, 1)) ?? [];
    this.lv.text = row?.cost ?? "";
    this.imgScore.loadSmallIcon(misc.scoreItemId);
    // Any free state other than PLAIN counts as reached, including one already claimed.
    this.reached.active = state.freeDrawed !== AwardState.PLAIN;
    this.freeItem.node.active = !!free;
    if (free) this.freeItem.updateData(free, state.freeDrawed);
    // Until the pass is bought, the paid rewards show as locked whatever the level's own state
    // says.
    this.itemList.onRender = (cell, i) => cell.getComponent(DevelopmentAwardItem)!.updateData(paid[i]!, isBuyed ? state.payDrawed : LOCKED);
    this.itemList.count = paid.length;
    this.btnGet.node.active = isClaimable(state);
    // The first row has no bar above it and the last none below: of 5 rows, index 0 hides the
    // upper part and index 4 the lower.
    this.proBg0.active = index > 0;
    this.proBg1.active = index < rewards.length - 1;
    const { upper, lower } = filledHalves(rewards, index, socre, (id) => RirurEdavadavTokenPto.getRewardTable(id)?.cost);
    // A share of 0.5 fills 39 of the 78.
    this.pro0.height = HALF * upper;
    this.pro1.height = HALF * lower;
  }

  override onClickHandler(): void {
    playClick();
    awaitAnswer(this.btnGet, "rpc_client_activity_tkt_draw");
    // The request names no level, so it is the same from every row.
    RirurEdavadavTokenPto.rpc_server_activity_tkt_draw();
  }
}
