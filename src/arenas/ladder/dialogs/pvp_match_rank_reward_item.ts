import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { markOwnRow } from "#families/rank_board";
import { bandOf, bandText } from "#families/rank_rewards";
import { showRewards } from "#families/rewards";
import { awaitAnswer } from "#net/await_answer";
import { MatchPto } from "../match_pto";
import type { AchievementRow } from "../tables/match";

/** The reward for first reaching a band; only the server's record makes it a claimed one. */
@component("PvpMatchRankRewardItem")
export class PvpMatchRankRewardItem extends BaseComponent {
  @BindView(SpriteExtends) imgBg!: SpriteExtends;
  @BindView(SpriteExtends) imgRank!: SpriteExtends;
  @BindView(Label) lblRank!: Label;
  @BindView(List) itemList!: List;
  @BindView(Button) btnGet!: Button;
  @BindView() nodeComplete!: Node;
  @BindView() nodeNot!: Node;

  private id = 0;

  setData(row: AchievementRow, id: number): void {
    this.id = id;
    const [first, last] = row.condition;
    const medal = first === last && first <= 3;
    this.imgRank.node.active = medal;
    if (medal) this.imgRank.loadSpriteFrame(UrlConfig.getRankBg(first), UrlConfig.COMMON_ATLAS);
    this.lblRank.node.active = !medal;
    this.lblRank.text = bandText(bandOf(row.condition), "~");
    this.nodeComplete.active = MatchPto.isClaimed(id);
    this.nodeNot.active = !MatchPto.isReached(row);
    this.btnGet.node.active = MatchPto.isClaimable(id, row);
    markOwnRow(this.imgBg, this.btnGet.node.active);
    showRewards(this.itemList, Tools.rewardsToArray(row.reward));
  }

  override onClickHandler(): void {
    awaitAnswer(this.btnGet, "rpc_client_match_get_achievement");
    MatchPto.rpc_server_match_get_achievement(this.id);
    playClick();
  }
}
