/*
 * Shows the enemy legion, up to three of its members and the player's own standing, and starts
 * single or one-key fights. The data lives in LegionBrawlPto: initView draws what is there or asks
 * for it, and events redraw the parts as answers come. Settlement, or a broken line after which
 * the match is found to be over, sends the player back to the field. An open result view is left
 * to do that itself. The setting for skipped fights is also kept in LegionBrawlPto, where the
 * cards read it when they challenge.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { PlayerActor } from "#core/widgets/player_actor";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { BasicPto } from "#player/basic_pto";
import { LegionBrawlPto } from "../legion_brawl_pto";
import { BrawlState } from "../schema";
import { LegionBrawlActor } from "./legion_brawl_actor";

/** The parameter with which the enemy has just been sent, and needn't be asked for. */
export const JUST_MATCHED = 1;

/** Before the enemy legion's camp: three of its members to challenge, and the player's energy. */
@component("LegionBrawlBattleView")
export class LegionBrawlBattleView extends BaseView {
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblServe!: Label;
  @BindView(Label) lblMembers!: Label;
  @BindView(ProgressBar) barMembers!: ProgressBar;
  @BindView(LegionBrawlActor) actor1!: LegionBrawlActor;
  @BindView(LegionBrawlActor) actor2!: LegionBrawlActor;
  @BindView(LegionBrawlActor) actor3!: LegionBrawlActor;
  @BindView(PlayerActor) playerActor!: PlayerActor;
  @BindView(Label) lblAttack!: Label;
  @BindView(Label) lblWin!: Label;
  @BindView(Label) lblEnergy!: Label;
  @BindView(ProgressBar) barEnergy!: ProgressBar;
  @BindView(Label) lblDesc!: Label;
  @BindView() tick!: Node;
  @BindView(Button) btnTick!: Button;
  @BindView(Button) btnChallenge!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnClose!: Button;

  /** The line was broken, and the player's standing hasn't come since. */
  private isMended = false;

  /**
   * Each part of the screen has its own event, so an answer redraws just that part. Opened without
   * JUST_MATCHED, the legion and its members are drawn by the first two handlers.
   */
  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.LEGION_BRAWL_ENEMY_INFO_UPDATE, this.showLegion, this);
    events.on(EventConfig.LEGION_BRAWL_ENEMY_LIST_UPDATE, this.showEnemies, this);
    events.on(EventConfig.LEGION_BRAWL_USER_INFO_UPDATE, this.onUserInfo, this);
    events.on(EventConfig.LEGION_BRAWL_SHOW_UPDATE, this.leaveIfSettling, this);
  }

  /**
   * Settlement is looked at before the bonus, so a match that is already over doesn't open the
   * bonus dialog on the way out. A fresh match without a player's record opens none either, since
   * a missing index isn't -1.
   */
  override initView(viewInfo: ViewEntry, param?: typeof JUST_MATCHED): void {
    super.initView(viewInfo, param);
    if (param === JUST_MATCHED) {
      this.showLegion();
      this.showEnemies();
    } else LegionBrawlPto.rpc_server_legion_brawl_enemy_info();
    this.showOwn();
    this.tick.active = LegionBrawlPto.skipFight === 1;
    this.lblDesc.text = `（每减少${LegionBrawlPto.misc.vigorSubPer}点精力基础属性衰减1%）`;
    this.playerActor.updateInfo(BasicPto.playerInfo?.avatar ?? "");
    ViewManager.Instance.closeIfOpen(ViewConfig.LEGION_BRAWL);
    // The player's record may still be that from before the match.
    const isBonusDue = param === JUST_MATCHED ? LegionBrawlPto.lbu?.selectPropIdx === -1 : LegionBrawlPto.isBonusDue;
    // The fighting may have ended while the match was announced.
    if (LegionBrawlPto.lbt?.state === BrawlState.SETTLE) this.leaveIfSettling();
    else if (isBonusDue) void ViewManager.Instance.showView(ViewConfig.LEGION_BRAWL_BUFF);
  }

  override refill(): void {
    // What had just been sent is old now.
    this.viewParams = undefined;
    super.refill();
    // Makes the next player's record decide whether the match still runs. onUserInfo lowers the
    // flag again when it does, so later records merely refresh the standing.
    this.isMended = true;
  }

  /** A match that ended while the line was down has no result that would lead back to the field. */
  private onUserInfo(): void {
    const { lbu, lbme } = LegionBrawlPto;
    // Both conditions are needed: with a result waiting in lbme the result view can still lead
    // back, and leaving here would get ahead of it.
    if (this.isMended && lbu?.enemyLid === "" && !lbme) return this.backToField();
    this.isMended = false;
    this.showOwn();
  }

  /**
   * The one-key dialog is opened over this view and would otherwise stay up, waiting for a result,
   * after the camp is gone.
   */
  private backToField(): void {
    ViewManager.Instance.closeIfOpen(ViewConfig.LEGION_BRAWL_ONEKEY);
    this.closeView();
    JumpViewUtils.gotoLegionBrawl();
  }

  private showOwn(): void {
    const { lbu, misc } = LegionBrawlPto;
    // Without a record the former texts stay as they are.
    if (!lbu) return;
    this.lblAttack.text = Tools.getNumberSimplify(lbu.force);
    // The bar takes a fraction: 60 energy out of an initial 100 gives 0.6, beside the text 60/100.
    this.barEnergy.progress = lbu.vigor / misc.initVigor;
    this.lblEnergy.text = `${lbu.vigor}/${misc.initVigor}`;
    this.lblWin.text = lbu.winCnt;
  }

  private showLegion(): void {
    if (!LegionBrawlPto.lbl) return;
    const { name, host, icon, aliveMember, totalMember } = LegionBrawlPto.lbl;
    this.lblName.text = name;
    this.lblServe.text = `【${host.name}】`;
    this.headImg.loadSpriteFrame(UrlConfig.getLegionIcon(icon));
    this.lblMembers.text = `${aliveMember}/${totalMember}`;
    // A legion reported with no members gets an empty bar instead of a division by zero.
    this.barMembers.progress = totalMember ? aliveMember / totalMember : 0;
  }

  private showEnemies(): void {
    // Strongest first. The sort works in place, so the list held by LegionBrawlPto is reordered as
    // well.
    const enemies = LegionBrawlPto.lbb?.sort((a, b) => Tools.getInt64(b.force) - Tools.getInt64(a.force)) ?? [];
    // The strongest goes to actor1, which the prefab puts in the middle. With two enemies actor3
    // is hidden; enemies beyond the third aren't shown.
    for (const [i, actor] of [this.actor1, this.actor2, this.actor3].entries()) {
      const enemy = enemies[i];
      actor.node.active = !!enemy;
      if (enemy) actor.updateData(enemy);
    }
  }

  /** A match's result stays to be read, and leads to the field itself. */
  private leaveIfSettling(): void {
    // The result view, when it closes, finds this view open, closes it and goes to the field.
    // Leaving now would pull the camp away beneath it and jump too early.
    const hasResult = ViewManager.Instance.isOpen(ViewConfig.LEGION_BRAWL_RESULT.viewName);
    if (LegionBrawlPto.lbt?.state === BrawlState.SETTLE && !hasResult) this.backToField();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnChallenge) this.askToFightAll();
    else if (button === this.btnTick) this.toggleSkip();
    else if (button === this.btnTips) void ViewManager.Instance.showView(ViewConfig.LEGION_BRAWL_ATT);
    else this.closeView();
  }

  private toggleSkip(): void {
    // Switching off needs no wins, because the check is reached just when skipping is off. If it
    // fails, the tip is shown and the value stays 0.
    LegionBrawlPto.skipFight = !LegionBrawlPto.skipFight && hasWonEnough("次后可选择跳过战斗") ? 1 : 0;
    this.tick.active = LegionBrawlPto.skipFight === 1;
  }

  private askToFightAll(): void {
    // Refused here, the player sees the tip and no question.
    if (!hasWonEnough("次后可一键战斗")) return;
    SureTipView.openSureTip({
      text: "自动随机挑战目标军团敌人\n精力降低到0或挑战失败则进入匹配结算",
      sureFun: () => {
        // Had a skipped fight's result been lost, the match's end would wait for it.
        LegionBrawlPto.getSkipFightRet = false;
        LegionBrawlPto.rpc_server_legion_brawl_one_key_fight();
        // A result may arrive before this dialog is laid out; the dialog then finds lbme set and
        // closes itself.
        void ViewManager.Instance.showView(ViewConfig.LEGION_BRAWL_ONEKEY);
      },
    });
  }
}

/** Tells a player with too few wins what they would open. */
function hasWonEnough(opens: string): boolean {
  const { lbu, misc } = LegionBrawlPto;
  // A missing record counts as no wins. With skipBattle at 10, nine wins bring the tip and ten
  // open the feature.
  const enough = (lbu?.turnWinCnt ?? 0) >= misc.skipBattle;
  if (!enough) TipsManager.Instance.showTips(`本周军团乱斗挑战胜利${misc.skipBattle}${opens}`);
  return enough;
}
