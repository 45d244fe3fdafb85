/*
 * Draws the overview panel from LegionBattlePto: the legion's card, the opponent's once paired,
 * and where the legion stands in the season. initView serves as the first draw and as the redraw
 * after a sign-up result, so it sets visibility as well as content. standingIn picks the text,
 * picture or button for the state, and showStanding puts them on the screen. Once a fight against
 * an opponent is under way, the panel draws nothing and asks the main screen to switch.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { SeasonState } from "../legion_battle_data";
import { LegionBattlePto } from "../legion_battle_pto";
import { ContestPanel } from "./contest_panel";
import { hasOpponent, isUnderway, placeCards } from "./looks";
import { isFightState } from "./phases";

/** What is said of the legion's standing: one of three lines, and a picture or the sign-up button. */
interface Standing {
  participation?: string;
  time?: string;
  bye?: string;
  picture?: string;
  maySignUp?: boolean;
}

/**
 * The order of the tests matters. Sign-up comes before the signed check, since a legion that
 * hasn't signed may still join then; in later phases such a legion is turned away first, and only
 * a signed one is asked about its group.
 */
function standingIn(state: SeasonState, signed: boolean, grouped: boolean): Standing {
  const times = LegionBattlePto.getStateTime(state);
  if (state === SeasonState.None) return { participation: "本赛季战斗已结束" };
  if (state === SeasonState.SignUp)
    return { time: `报名时间：${times}`, ...(signed ? { picture: "img_jtz_font01" } : { maySignUp: true }) };
  if (!signed) return { participation: "您的军团未参与本周军团竞赛" };
  if (!grouped) return { participation: "您的军团本轮未达成匹配条件" };
  if (!isFightState(state)) return { time: `匹配时间：${times}`, picture: "img_jtz_font02" };
  return hasOpponent() ? { time: `对战时间：${times}` } : { bye: "军团竞赛轮空，战斗阶段后获得胜利" };
}

/** The overview: the season's phase, the legion and its opponent, and the sign-up. */
@component("LegionBattleView")
export class LegionBattleView extends ContestPanel {
  /** The plate of the round's label. */
  @BindView() nodeTurn!: Node;
  @BindView(Label) lblByeTips!: Label;
  @BindView(Label) lblParticipation!: Label;
  @BindView(SpriteExtends) imgStatus!: SpriteExtends;
  @BindView(Button) btnSignUp!: Button;
  @BindView() redSignUp!: Node;
  @BindView() reddotResult!: Node;
  /** Both stay hidden: the overview doesn't fill them. */
  @BindView() pnlMvp!: Node;
  @BindView() pnlMy!: Node;

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.LEGION_BATTLE_SIGN_RESULT, this.initView, this);
    this.follow(RedDotConfig.LEGION_BATTLE_SIGNUP, "LegionBattleView", this.redSignUp);
    this.follow(RedDotConfig.LEGION_BATTLE_REWARD, "LegionBattleView", this.reddotResult);
  }

  initView(): void {
    // LegionBattleMain listens for this event and swaps in the fight panel, so the rest needn't
    // run for a panel that is about to go.
    if (isUnderway()) return EventManager.Instance.emit(EventConfig.LEGION_BATTLE_VIEW_CHANGE);
    const { seasonInfo, legionStatus, myLegion, enemyLegion } = LegionBattlePto;
    // None stands for a finished season and for one not loaded yet. The check of seasonInfo
    // further down tells the two apart, so the line about the season's end doesn't show while
    // loading.
    const state = seasonInfo?.state ?? SeasonState.None;
    const round = LegionBattlePto.getTurn();
    this.showRound();
    this.nodeTurn.active = round > 0 && state !== SeasonState.None && state !== SeasonState.SignUp;
    this.btnFightReport.node.active = round > 0;

    // The opponent appears only in Group2: in a fight state with an opponent, initView has already
    // returned.
    const paired = state === SeasonState.Group2 && hasOpponent();
    placeCards(this.legionSelf.node, this.imgVs, this.legionEnemy.node, paired);
    this.legionSelf.node.active = !!myLegion?.lid;
    if (myLegion?.lid) this.legionSelf.initLegionInfo(state, myLegion);
    if (paired) this.legionEnemy.initLegionInfo(state, enemyLegion!);

    if (seasonInfo && legionStatus) this.showStanding(standingIn(state, !!legionStatus.isSigned, !!legionStatus.isGrouped));
    else this.showStanding({ participation: "正在获取竞赛信息…" });
  }

  private showStanding({ participation, time, bye, picture, maySignUp = false }: Standing): void {
    for (const [label, text] of [
      [this.lblParticipation, participation],
      [this.lblStatusTips, time],
      [this.lblByeTips, bye],
    ] as const) {
      // All three labels are written on each call, so a line from the former state disappears when
      // its text is absent.
      label.node.active = !!text;
      label.text = text ?? "";
    }
    this.imgStatus.node.active = !!picture;
    this.imgStatus.loadSpriteFrame(picture, UrlConfig.LEGION_BATTLE_ATLAS);
    // Shown only when standingIn sets maySignUp, which it does in SignUp for a legion that hasn't
    // signed.
    this.btnSignUp.node.active = maySignUp;
  }

  override onClickHandler(button: Button): void {
    if (button !== this.btnSignUp) return super.onClickHandler(button);
    playClick();
    // The wait for the answer is set up before the request goes out.
    awaitAnswer(button, "rpc_client_legion_battle_sign");
    LegionBattlePto.rpc_server_legion_battle_sign();
  }
}
