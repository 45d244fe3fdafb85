/*
 * Presents the legion's current boss and is the way into the other boss dialogs. Opening requests
 * the boss info, and LEGION_BOSS_UPDATE then draws attempts, cheers, pictures, rewards and hit
 * points from LegionBossPto. The cheer strip also redraws itself when its countdown ends. Red dots
 * are wired once in onLoad and follow their own paths. Starting a fight takes an attempt left and
 * a confirmed question.
 */
import { BattleType } from "#battle/battle_const";
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { ServerClock } from "#core/time/server_clock";
import { getTimeDesc, TimeType } from "#core/time/time_texts";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { bestFirst, showRewards } from "#families/rewards";
import { GeneralInfoType } from "#generals/general_const";
import { awaitAnswer, coverUntilPassed } from "#net/await_answer";
import { ViewPto } from "#player/cards/view_pto";
import { LegionBossPto } from "../legion_boss_pto";
import { BossDialog, cheerText } from "./boss_dialog";

const NO_TIME = "00:00:00";

/** The boss that the legion fights now, with its hit points, its reward and the bonus of the cheers. */
@component("LegionBossView")
export class LegionBossView extends BossDialog {
  @BindView(SpriteExtends) bossImg!: SpriteExtends;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(Label) bossName!: Label;
  @BindView(ProgressBar) pro!: ProgressBar;
  @BindView(Label) proLabel!: Label;
  @BindView(Label) numLabel!: Label;
  @BindView(List) itemList!: List;
  @BindView(Label) buffDesc!: Label;
  @BindView(Label) buffNum!: Label;
  @BindView(Label) bufTime!: Label;
  @BindView(Button) btnFight!: Button;
  @BindView(Button) btnRank!: Button;
  @BindView(Button) btnAchieve!: Button;
  @BindView(Button) btnBox!: Button;
  @BindView(Button) btnAddBuff!: Button;
  @BindView(Button) btnBossInfo!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView() fightRed!: Node;
  @BindView() achieveRed!: Node;
  @BindView() boxRed!: Node;
  @BindView() getAction!: Node;

  override onLoad(): void {
    super.onLoad();
    for (const { node } of [this.headImg, this.bossImg]) node.on(TouchEvent.END, this.inspect, this);
    this.follow(RedDotConfig.LEGION_BOSS_FIGHT, this.fightRed);
    this.follow(RedDotConfig.LEGION_BOSS_ACHIEVE, this.achieveRed);
    // The reward path lights two nodes together: the dot on the box button and the glow behind it.
    this.follow(RedDotConfig.LEGION_BOSS_REWARD, this.boxRed, this.getAction);
  }

  /**
   * Ties nodes to a red-dot path: whenever the callback runs, it reads the path's state afresh and
   * gives all the marks the same visibility.
   */
  private follow(path: string, ...marks: Node[]): void {
    this.setRedCb(path, "LegionBossView", () => {
      for (const mark of marks) mark.active = RedDotManager.Instance.isRedDot(path);
    });
  }

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.LEGION_BOSS_UPDATE, this.draw, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.bgCommon.setTitle("军团挑战");
    // The dialog keeps the look of its prefab until the answer raises LEGION_BOSS_UPDATE.
    LegionBossPto.rpc_server_legion_boss_info();
  }

  /**
   * Relies on bossInfo being filled before LEGION_BOSS_UPDATE fires; destructuring it while
   * undefined would throw.
   */
  private draw(): void {
    const { targetBoss, totalDamage, lastChallengeTimes } = LegionBossPto.bossInfo!;
    this.numLabel.text = lastChallengeTimes;
    this.numLabel.color = lastChallengeTimes > 0 ? "#ffffff" : "#ee623d";
    // Comes before the lookup of the boss, so attempts and cheers are right even when targetBoss
    // matches no boss and the rest is left as it was.
    this.drawCheers();

    const boss = LegionBossPto.getLegionBoss(targetBoss);
    if (!boss) return;
    this.bossImg.loadSpriteFrame(`${UrlConfig.GENERAL_BIG_IMG}/${boss.image}`);
    this.headImg.loadSpriteFrame(boss.head, UrlConfig.GENERAL_HEAD_ATLAS);
    this.bossName.text = boss.name;
    showRewards(this.itemList, bestFirst(boss.bossRewards));
    centre(this.itemList);
    const total = LegionBossPto.getTotal(boss.layerHp);
    // Damage may exceed the hit points, so the rest is held at 0: of 1000, damage of 250 leaves
    // 750 and a bar of 0.75, while 1200 leaves 0 rather than −200.
    const remaining = Math.max(0, total - LegionBossPto.getTotal(totalDamage));
    this.proLabel.text = `${getNumberSimplify(remaining)}/${getNumberSimplify(total)}`;
    this.pro.progress = remaining / total;
  }

  private drawCheers(): void {
    const { buffTime = 0, buffNum = 0, legionBossMisc } = LegionBossPto;
    // buffTime is the moment at which the cheers end, compared with the server's clock and not the
    // device's. With buffTime 5000 and buffNum 3, a server time of 4000 shows three layers; at
    // 5000 the cheers are over and the layers count as 0, although buffNum still says 3.
    const running = buffTime > ServerClock.serverTime;
    const layers = running ? buffNum : 0;
    this.buffNum.text = `${layers}/${legionBossMisc.maxCheerBuffLayers}`;
    this.buffDesc.text = cheerText(layers);
    countDown(this.bufTime, running ? buffTime : 0, {
      text: (left) => getTimeDesc(left, TimeType.TIME_2),
      over: NO_TIME,
      // Drawing again at the end drops the layers and the bonus without waiting for a message from
      // the server.
      onEnd: () => this.drawCheers(),
    });
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnFight) return this.challenge();
    if (button === this.btnTips) return void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.LEGION_BOSS);
    // Holds each bound button not handled above. A new button needs an entry here or a branch of
    // its own, as the lookup below asserts that it finds one. btnBossInfo leads to the log of
    // cheers, not to the boss.
    const dialogs = new Map<Button, ViewEntry>([
      [this.btnRank, ViewConfig.LEGION_BOSS_RANK],
      [this.btnAchieve, ViewConfig.LEGION_BOSS_ACHIEVE],
      [this.btnBox, ViewConfig.LEGION_BOSS_REWARD],
      [this.btnAddBuff, ViewConfig.LEGION_BOSS_BUFF],
      [this.btnBossInfo, ViewConfig.LEGION_BOSS_CHEER],
    ]);
    void ViewManager.Instance.showView(dialogs.get(button)!);
  }

  private challenge(): void {
    const { bossInfo } = LegionBossPto;
    if (!bossInfo) return;
    // Refused before the question is asked, so nobody confirms a fight that cannot start.
    if (bossInfo.lastChallengeTimes <= 0) return TipsManager.Instance.showTips("挑战次数不足，无法挑战");
    SureTipView.openSureTip({
      text: "鼓舞状态下可造成更多伤害，确认发起挑战吗？",
      sureFun: () => {
        // The dialog may have closed while the question stood open, for instance at the change of
        // day; then no attempt is spent.
        if (!this.isValid) return;
        awaitAnswer(this.btnFight, "rpc_client_legion_boss_fight");
        LegionBossPto.rpc_server_legion_boss_fight();
      },
    });
  }

  /**
   * Shows the boss as a general. Its robotId is looked up like a player's, and the first general
   * in the answer is opened together with the first entry of pis, if there is one. An answer
   * without generals, or one that comes after the dialog has gone, opens nothing.
   */
  private inspect(): void {
    const boss = LegionBossPto.bossInfo && LegionBossPto.getLegionBoss(LegionBossPto.bossInfo.targetBoss);
    if (!boss) return;
    playClick();
    ViewPto.getPlayerScInfo(boss.robotId, BattleType.LegionBoss, ({ gis, pis }) => {
      if (this.isValid && gis?.length)
        void ViewManager.Instance.showView(ViewConfig.GENERAL_DESC, { type: GeneralInfoType.WJ, gen: gis[0], arrt: pis?.[0] });
    });
    // Reached only after a request has gone out; the early return above leaves nothing to wait
    // for.
    coverUntilPassed();
  }
}
