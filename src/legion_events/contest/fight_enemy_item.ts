/*
 * Draws one row of the enemy list and starts the attack on its member. `markOf` alone decides
 * whether the row can be challenged, and the row shows either the button or the mark. A tap on the
 * button checks the player's entry and attacks left before it sends anything, and a tap elsewhere
 * opens the member's card.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { openCard } from "#legion/legion_looks";
import { awaitAnswer, coverUntilPassed } from "#net/await_answer";
import { LegionBattlePto } from "../legion_battle_pto";
import { showFace } from "./looks";
import { type LegionBattleMemberEntry, type LegionBattlePlayerEntry, MemberStatus } from "./schema";

/**
 * The order of the checks sets the priority: a defeated enemy shows its defeat even after an own
 * attack, and an own attack hides the closed mark. Undefined means that the enemy can be
 * challenged.
 */
function markOf(status: MemberStatus, myAtkCnt: number): string | undefined {
  if (status === MemberStatus.DEFEATED) return "img_jtz_defeat01";
  if (myAtkCnt === 1) return "img_jtz_defeat02";
  return status === MemberStatus.CLOSED ? "img_jtz_font03" : undefined;
}

/** A member of the enemy legion, with the challenge button or the mark that takes its place. */
@component("FightEnemyItem")
export class FightEnemyItem extends ListItem {
  @BindView(Label) lblRank!: Label;
  @BindView(SpriteExtends) imgAvatar!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblForce!: Label;
  @BindView(SpriteExtends) imgStatus!: SpriteExtends;
  @BindView(Button) btnFight!: Button;
  @BindView(Button) btnAvatar!: Button;

  /**
   * The uid that both kinds of tap act on, set anew each time the row is filled.
   */
  private _targetMember = 0;

  /**
   * `index` counts from 0, so the first row shows rank 1. Without a player the status is still
   * drawn, but face and force keep what the row showed before.
   */
  initView(index: number, member: LegionBattleMemberEntry, player?: LegionBattlePlayerEntry): void {
    this._targetMember = member.uid;
    this.lblRank.text = index + 1;
    this.updateMemberStatus(member.status, member.myAtkCnt);
    if (!player) return;
    showFace(this, player);
    this.lblForce.text = getNumberSimplify(player.force);
  }

  updateMemberStatus(status: MemberStatus, myAtkCnt: number): void {
    const mark = markOf(status, myAtkCnt);
    this.btnFight.node.active = !mark;
    this.imgStatus.node.active = !!mark;
    this.imgStatus.loadSpriteFrame(mark, UrlConfig.LEGION_BATTLE_ATLAS);
  }

  override onClickHandler(button: Button): void {
    if (button !== this.btnFight) return openCard(this._targetMember);
    this.fightClick();
    playClick();
  }

  private fightClick(): void {
    const own = LegionBattlePto.ownMember;
    if (!own) return TipsManager.Instance.showTips("不满足挑战条件");
    // Needs the own entry, so the check for taking part must come first.
    if (!LegionBattlePto.attacksLeft(own)) return TipsManager.Instance.showTips("挑战次数不足");
    // The wait is set up before the request goes out, so that the answer can't come ahead of it.
    awaitAnswer(this.btnFight, "rpc_client_legion_battle_attack");
    LegionBattlePto.rpc_server_legion_battle_attack(this._targetMember);
    coverUntilPassed();
  }
}
