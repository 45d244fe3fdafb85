/*
 * Draws a legion's banner for two uses: the result of one round, and the contest's screen in its
 * current phase. Both go through draw, which fills flag, name and server and decides whether a
 * stamp shows. The screen's banner then turns its other lines on or off by the season's state, so
 * it can be filled again when the phase changes.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showEmblem } from "#legion/legion_looks";
import { SeasonState } from "../legion_battle_data";
import { LegionBattlePto } from "../legion_battle_pto";
import { isFightState } from "./phases";
import { type LegionBattleLegionEntry, WinFlag } from "./schema";

const DEFAULT_FLAG = "img_juntuanqz1";
/** How far name and server give way to the stamp. */
const BELOW_STAMP = 62;
const STAMPS: Record<number, string> = { [WinFlag.WON]: "img_jtz_win01", [WinFlag.LOST]: "img_jtz_lose01" };

/** A legion's banner, as the results show it: flag, name, server, destruction and the stamp of a round. */
@component("LegionBattleResultCard")
export class LegionBattleResultCard extends BaseComponent {
  @BindView(SpriteExtends) legionFlag!: SpriteExtends;
  @BindView(Label) lblLegionName!: Label;
  @BindView(Label) lblLegionServer!: Label;
  @BindView(Label) lblLegionScore!: Label;
  @BindView(SpriteExtends) imgFightResult!: SpriteExtends;

  /**
   * Rounds count from 1 and winFlag from 0, so round 2 reads winFlag[1]. Anything but a win counts
   * as lost here, an absent flag included, so a stamp shows in either case.
   */
  showRound(entry: LegionBattleLegionEntry, round: number): void {
    this.draw(entry, entry.winFlag[round - 1] === WinFlag.WON ? WinFlag.WON : WinFlag.LOST);
    this.lblLegionScore.text = `${entry.score}%`;
  }

  protected draw({ licon, lname, hostName }: LegionBattleLegionEntry, outcome = WinFlag.UNDECIDED): void {
    showEmblem(this.legionFlag, licon || DEFAULT_FLAG);
    this.lblLegionName.text = lname;
    this.lblLegionServer.text = `[${hostName}]`;
    // UNDECIDED has no entry in STAMPS, so the stamp hides; WON and LOST have one.
    this.imgFightResult.node.active = outcome in STAMPS;
    this.imgFightResult.loadSpriteFrame(STAMPS[outcome], UrlConfig.LEGION_BATTLE_ATLAS);
  }
}

/** The banner on the contest's screen, with the lines that matter in the phase. */
@component("LegionBattleLegionItem")
export class LegionBattleLegionItem extends LegionBattleResultCard {
  @BindView() nodeNames!: Node;
  @BindView(Label) lblUserNum!: Label;
  @BindView() nodeFouces!: Node;
  @BindView(Label) lblLegionFouces!: Label;
  @BindView(Label) lblCommNum!: Label;

  initLegionInfo(state: SeasonState, entry: LegionBattleLegionEntry): void {
    const over = state === SeasonState.None;
    // Undefined makes draw use its default, UNDECIDED. The same happens after the season if the
    // turn is 0, since winFlag[-1] is undefined.
    this.draw(entry, over ? entry.winFlag[LegionBattlePto.getTurn() - 1] : undefined);
    this.nodeNames.y = over ? -BELOW_STAMP : 0;
    this.lblUserNum.node.active = !over;
    this.lblUserNum.text = `军团人数: ${entry.memCnt}`;
    // Force shows in SignUp and Group, the rating in the two fight states. No state shows both,
    // and they occupy nearly the same spot on the card.
    this.nodeFouces.active = state === SeasonState.SignUp || state === SeasonState.Group;
    this.lblLegionFouces.text = getNumberSimplify(entry.force);
    this.lblCommNum.node.active = isFightState(state);
    this.lblCommNum.text = `评分: ${getNumberSimplify(entry.weight)}`;
    this.lblLegionScore.node.active = over || isFightState(state);
    this.lblLegionScore.text = `摧毁度: ${entry.score}%`;
  }
}
