/*
 * Runs the fight panel: a full drawing through `initView` at each status event, and a redrawing of
 * the enemy list alone when a member changes. The list's cells read from `enemyList`, which is
 * sorted anew each time, so a row's index is valid only until the next update. When the fight is
 * no longer underway the panel draws nothing and reports a change of view instead.
 */
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { BasicPto } from "#player/basic_pto";
import { LegionBattlePto } from "../legion_battle_pto";
import { ContestPanel } from "./contest_panel";
import { FightEnemyItem } from "./fight_enemy_item";
import { attacksText, isUnderway, showFace, strongestFirst } from "./looks";
import type { LegionBattleMemberEntry } from "./schema";

/** The fight panel: both legions, the enemies to challenge, and the player's attacks. */
@component("LegionBattleFight")
export class LegionBattleFight extends ContestPanel {
  @BindView(List) fightList!: List;
  @BindView(SpriteExtends) imgAvatar!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblForce!: Label;
  @BindView(Label) lblLeftFight!: Label;
  @BindView() tips!: Node;
  @BindView() reddotResult1!: Node;

  /**
   * Cell `index` shows the entry at the same index here, so the order of this array is the order
   * on the screen.
   */
  enemyList: LegionBattleMemberEntry[] = [];

  /**
   * Set once, before a count is given. The cell looks the player up by uid, and may get none if
   * that player isn't known.
   */
  override onLoad(): void {
    this.fightList.onRender = (cell, index) => {
      const member = this.enemyList[index]!;
      cell.getComponent(FightEnemyItem)!.initView(index, member, LegionBattlePto.getPlayerByUid(member.uid));
    };
  }

  /**
   * The base class removes both registrations on disabling, so they are made again here each time.
   */
  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.LEGION_BATTLE_MEMBER_UPDATE, this.updateEmermyList, this);
    this.follow(RedDotConfig.LEGION_BATTLE_REWARD, "LegionBattleFight", this.reddotResult1);
  }

  initView(): void {
    // A status event can also bring the end of the fight. Leaving here keeps the reads below,
    // which count on a season and two legions, from running without them.
    if (!isUnderway()) return EventManager.Instance.emit(EventConfig.LEGION_BATTLE_VIEW_CHANGE);
    const { state } = LegionBattlePto.seasonInfo!;
    this.legionSelf.initLegionInfo(state, LegionBattlePto.myLegion!);
    this.legionEnemy.initLegionInfo(state, LegionBattlePto.enemyLegion!);
    this.updateEmermyList();
    this.showOwn();
    this.lblStatusTips.text = `对战时间：${LegionBattlePto.getStateTime(state)}`;
    this.showRound();
  }

  updateEmermyList(): void {
    // The array is replaced before the count is set, because rendering a cell reads from it.
    this.enemyList = strongestFirst(LegionBattlePto.getEnemyMembers());
    this.fightList.count = this.enemyList.length;
  }

  private showOwn(): void {
    const member = LegionBattlePto.ownMember;
    const profile = BasicPto.playerInfo!;
    // Falls back to the player's own profile both without an entry in the round and when the
    // entry's player isn't known. The profile calls the frame `avatarFrame`, so it is copied to
    // the name that the face is drawn from.
    const player = (member && LegionBattlePto.getPlayerByUid(member.uid)) ?? { ...profile, avaFrame: profile.avatarFrame };
    showFace(this, player);
    this.lblForce.text = getNumberSimplify(player.force);
    this.tips.active = !!member;
    // Without an entry the text says that no attack is possible, in place of a count such as
    // "2/2".
    this.lblLeftFight.text = member ? attacksText(member) : "无法挑战";
  }
}
