/*
 * Shows the day's boss with the tries, the countdown and the possible drops, and starts fights and
 * sweeps. Opening it requests fresh info and meanwhile draws what `AlienInvadePto` already holds;
 * each info event then runs `fill` again. Taps on fight and sweep are first checked against that
 * local copy, so a hopeless request is never sent from the button. The result of a sweep is opened
 * by `AlienInvadePto` and not by this screen.
 */
import { Rank_Type } from "#arenas/rank/rank_type";
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { Int64Pair } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getInt64 } from "#core/text/number_text";
import { TimeUtils } from "#core/time/time_utils";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { countDown } from "#families/countdown";
import { showRewards } from "#families/rewards";
import { awaitAnswer, coverUntilPassed } from "#net/await_answer";
import { AlienInvadePto } from "./alien_invade_pto";

/**
 * Serves both as the toast for a late tap and as the text that the countdown ends on.
 */
const OVER = "停止挑战，奖励结算中";

/**
 * What is left comes first: with 2 of 5 tries used it reads "3/5".
 */
const triesText = (): string => `${AlienInvadePto.triesLeft}/${AlienInvadePto.misc.fightTimes}`;

/** Today's boss in his camp: fight him, or repeat the day's best fight without a battle. */
@component("AlienInvadeView")
export class AlienInvadeView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Label) lblName!: Label;
  @BindView(SpriteExtends) imgBoss!: SpriteExtends;
  @BindView(RichText) lblTimes!: RichText;
  @BindView(RichText) lblTips!: RichText;
  @BindView(List) list!: List;
  @BindView(Button) btnFight!: Button;
  @BindView(Button) btnMopup!: Button;
  @BindView(Button) btnRank!: Button;
  @BindView(Button) btnReward!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView() redFight!: Node;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("蛮族入侵");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    const path = RedDotConfig.ALIEN_INVADE_FIGHT;
    // The button's mark follows the dot that `AlienInvadePto` sets, so it can go out at the boss's
    // end without a new `fill`.
    this.setRedCb(path, "AlienInvadeView", () => (this.redFight.active = RedDotManager.Instance.isRedDot(path)));
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ALIEN_INVADE_INFO_UPDATE, this.fill, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    AlienInvadePto.rpc_server_alien_invade_info();
    // Draws the copy from an earlier answer, if there is one; on the first opening this does
    // nothing and the event does the work.
    this.fill();
    const rows = Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_ALIEN_INVADE_REWARD_LIST) ?? {});
    // Only the ids matter, as these are things that may drop and not a sum to be paid; the table's
    // amounts are replaced by 0.
    const drops = rows.flatMap(({ reward }) => rewardsToArray(reward)).map(({ id }) => ({ id, amount: 0 }));
    showRewards(this.list, drops);
    centre(this.list);
  }

  override onClickHandler(button: Button): void {
    playClick();
    const views = ViewManager.Instance;
    // Ranking, rewards and help work without the boss's info. The checks after them hold for fight
    // and sweep alike: without info the tap is dropped, and spent tries are reported before the
    // end of the boss.
    if (button === this.btnRank) void views.showView(ViewConfig.RANK, Rank_Type.ALIEN_INVADE);
    else if (button === this.btnReward) void views.showView(ViewConfig.ALIEN_INVADE_REWARD);
    else if (button === this.btnTips) void views.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.ALIEN_INVADE);
    else if (!AlienInvadePto.alienInvade) return;
    else if (AlienInvadePto.triesLeft <= 0) TipsManager.Instance.showTips("今日挑战次数已用尽");
    else if (AlienInvadePto.isOver) TipsManager.Instance.showTips(OVER);
    else if (button === this.btnMopup) this.askToMopUp(AlienInvadePto.alienInvade.maxDamage);
    else {
      // Any button not named above ends up here and starts a fight, so a new button needs its own
      // branch further up. The wait for the answer is set up before the request goes out.
      awaitAnswer(this.btnFight, "rpc_client_alien_invade_fight");
      AlienInvadePto.rpc_server_alien_invade_fight();
      coverUntilPassed();
    }
  }

  private askToMopUp(best: Int64Pair): void {
    void ViewManager.Instance.showView(ViewConfig.SURE_TIP, {
      text: `今日最高伤害记录：${Tools.getNumberSimplify(best)}\n<size=25>以今日最高伤害进行一次扫荡战斗，是否确认？</size>`,
      tipsStr: `今日剩余次数：${triesText()}`,
      sureFun: () => {
        // The question is a view of its own and may outlive this one. Then the button must not be
        // touched, but the confirmed sweep is still sent.
        if (this.isValid) awaitAnswer(this.btnMopup, "rpc_client_alien_invade_mop_up");
        AlienInvadePto.rpc_server_alien_invade_mop_up();
      },
    });
  }

  private fill(): void {
    if (!AlienInvadePto.alienInvade) return;
    const { bossIdx, fightTimes, maxDamage, endTime } = AlienInvadePto.alienInvade;
    const boss = TableManager.Instance.getTable(TableConfig.INFO_ALIEN_INVADE_BOSS, bossIdx);
    this.lblName.text = boss?.name ?? "";
    // Without a row for this boss the name is empty and the picture gets `undefined` instead of a
    // broken path.
    this.imgBoss.loadSpriteFrame(boss && `${UrlConfig.GENERAL_BIG_IMG}/${boss.image}`);
    this.lblTimes.text = `<color=#5A4C31>今日次数：</color><color=#548D58>${triesText()}</color>`;
    const mopUp = this.btnMopup.node;
    // A sweep repeats today's best damage, so it takes a fight already counted today, damage above
    // 0 and a try left. On a new day the button is therefore hidden until the first fight.
    mopUp.active = getInt64(maxDamage) > 0 && fightTimes > 0 && AlienInvadePto.triesLeft > 0;
    // The two buttons stand mirrored about the middle: with the sweep at -140 the fight goes to
    // 140, and alone it stands at 0.
    this.btnFight.node.x = mopUp.active ? -mopUp.x : 0;
    // `onEnd` is left out once the boss is over. Otherwise the answer to its request would run
    // `fill`, find the countdown at its end again and could keep asking without pause.
    countDown(this.lblTips, endTime, {
      text: (left) => `<color=#41D532>${TimeUtils.CD2Str(left)}</color><color=#F2EBBD>后停止挑战，进行奖励结算</color>`,
      over: OVER,
      // Once it is over, the next boss comes with the new day.
      onEnd: AlienInvadePto.isOver ? undefined : () => AlienInvadePto.rpc_server_alien_invade_info(),
    });
  }
}
