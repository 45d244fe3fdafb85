import { UrlConfig } from "#core/catalogues/url_config";
import { SpineExtends } from "#core/resources/spine_extends";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { BasicPto } from "#player/basic_pto";
import { lordTitle } from "../rank/rank_texts";
import { FighterCard } from "./fighter_card";
import { isOwnFighter, MatchPto } from "./match_pto";
import type { MatchFighter } from "./schema";

/** A player standing on one of the ladder's terraces. */
@component("PvpMatchRoleItem")
export class PvpMatchRoleItem extends FighterCard {
  @BindView(SpriteExtends) imgAvatar!: SpriteExtends;
  @BindView(SpineExtends) spineAvatar!: SpineExtends;
  @BindView() imgMe!: Node;
  @BindView(SpriteExtends) imgRank!: SpriteExtends;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblTitle!: Label;
  @BindView(Label) lblServer!: Label;
  @BindView(Label) lblChallenge!: Label;
  @BindView(Button) btnChallenge!: Button;

  override onLoad(): void {
    this.imgAvatar.node.on(TouchEvent.END, this.onClickHead, this);
  }

  setData(fighter: MatchFighter): void {
    const { rank, fightStatus } = fighter;
    const own = isOwnFighter(fighter);
    this.showFighter(fighter);
    this.showFigure(fighter.avatar);
    this.btnChallenge.node.active = !own && !fightStatus;
    this.lblChallenge.node.active = fightStatus === 1 || fightStatus === 2;
    this.imgMe.active = own;
    this.imgRank.loadSpriteFrame(rank > 3 ? "bg_fuben_NO04" : `bg_fuben_NO0${rank}`, UrlConfig.ADVENTURE_RANK);
    this.lblRank.node.active = rank > 3;
    this.lblRank.text = MatchPto.getShowRank(rank);
    this.lblTitle.text = lordTitle(fighter);
    this.lblTitle.color = rank > 3 ? "#FFB422" : "#F6F7CB";
    this.lblServer.text = fighter.hosts.name;
  }

  private showFigure(avatar: string): void {
    const figure = BasicPto.getPlayerSpine(avatar);
    const body = !figure && BasicPto.getPlayerBody(avatar);
    // The picture's node stays, as it takes the touches for the figure too.
    this.imgAvatar.loadSpriteFrame(body ? `${UrlConfig.GENERAL_BIG_IMG}/${body}` : "");
    this.spineAvatar.node.active = !!figure;
    if (figure) this.spineAvatar.loadSpine(`${UrlConfig.GENERAL_SPINE}/${figure}/${figure}`, "stand", true);
  }
}
