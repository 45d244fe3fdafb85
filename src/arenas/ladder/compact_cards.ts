/*
 * Shows ladder fighters by their heads, as rows of opponents and as banners of the first three.
 * The shared base draws the fighter, grade, head and frame; each card calls it first through
 * super.updateData and then adds its own background and parts. The window about one player stands
 * apart and only binds its nodes.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showPlace } from "#families/rank_board";
import { FighterCard } from "./fighter_card";
import { isOwnFighter, MatchPto } from "./match_pto";
import type { MatchFighter } from "./schema";

/** A place with its holder's head in place of the figure. */
class HeadCard extends FighterCard {
  /**
   * Bound here but loaded by the subclasses, since each has its own background.
   */
  @BindView(SpriteExtends) imgBg!: SpriteExtends;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblLv!: Label;

  override onLoad(): void {
    // A touch that ends on the head runs onClickHead, inherited from FighterCard.
    this.headImg.node.on(TouchEvent.END, this.onClickHead, this);
  }

  updateData(fighter: MatchFighter): void {
    this.showFighter(fighter);
    this.lblLv.text = `#${fighter.grade}`;
    this.headImg.loadHeadSpriteFrame(fighter.avatar);
    this.imgFrame.loadAvatarFrame(fighter.avaFrame);
  }
}

/** An opponent as a row. */
@component("PvpMatchChallenger")
export class PvpMatchChallenger extends HeadCard {
  @BindView(SpriteExtends) bgRank1!: SpriteExtends;
  @BindView() bgRank2!: Node;
  @BindView(Label) lblRank!: Label;
  @BindView(Button) btnChallenge!: Button;
  @BindView() lblChallenge!: Node;

  override updateData(fighter: MatchFighter): void {
    super.updateData(fighter);
    const own = isOwnFighter(fighter);
    this.imgBg.loadSpriteFrame(`ui/match/${own ? "bg_fuben_rank02" : "bg_fuben_rank01"}`);
    showPlace(this, fighter.rank);
    // Comes after showPlace, so the text from getShowRank is the one that stays.
    this.lblRank.text = MatchPto.getShowRank(fighter.rank);
    // Button and label exclude each other: a fightStatus other than 0 swaps the button for the
    // label. The player's own row never gets the button, and with a fightStatus of 0 it shows
    // neither.
    this.btnChallenge.node.active = !own && !fighter.fightStatus;
    this.lblChallenge.active = !!fighter.fightStatus;
  }
}

/** One of the first three on a banner. */
@component("PvpMatchTopPlayer")
export class PvpMatchTopPlayer extends HeadCard {
  override updateData(fighter: MatchFighter): void {
    super.updateData(fighter);
    // The rank becomes part of the frame's name, so rank 2 loads "g_qxzb_rank02". Only fighters
    // ranked 1 to 3 belong here, as there are banners for no others.
    this.imgBg.loadSpriteFrame(`g_qxzb_rank0${fighter.rank}`, UrlConfig.MATCH_ATLAS);
  }
}

/** The parts of a window about one player; it has no entry in the catalogue of views. */
@component("PvpMatchPlayerView")
export class PvpMatchPlayerView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblPower!: Label;
}
