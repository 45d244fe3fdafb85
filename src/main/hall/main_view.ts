import { BattleManager } from "#battle/battle_manager";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import type { EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import type { RewardEntry } from "#core/data/records";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { FightAlienPto } from "#draws/raid/fight_alien_pto";
import type { SpriteAtlas, SpriteFrame } from "#engine/assets/assets";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Skeleton } from "#engine/motion/skeleton";
import { stopTweens, tween } from "#engine/motion/tween";
import { GeneralItem } from "#generals/general_item";
import { GeneralNameItem } from "#generals/general_name_item";
import { GeneralPto } from "#generals/general_pto";
import { BoxItem } from "#growth/slots/box_item";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { TalentPto } from "#growth/talents/talent_pto";
import { LegionPto } from "#legion/legion_pto";
import { GuideManager } from "#missions/guides/guide_manager";
import { MissionPanel } from "#missions/tasks/mission_panel";
import { awaitAnswer } from "#net/await_answer";
import { NetName, NetworkManager } from "#net/network_manager";
import { BasicPto } from "#player/basic_pto";
import { LordPto } from "#player/lord/lord_pto";
import { ChatPto } from "#social/chat/chat_pto";
import { CoinFlyView } from "./coin_fly_view";
import { GonggaoPto } from "../notices/gonggao_pto";
import { JumpViewUtils } from "../jumps/jump_view_utils";
import { MissedFeatures } from "../preview/missed_features";
import { newestChatLine, unreadChatLines } from "./main_chat";
import { MainColumn } from "./main_column";
import { columnDots, columnEvents, isInColumn } from "./main_column_entries";
import { MainForce } from "./main_force";
import { type ForgeNodes, MainForge } from "./main_forge";
import { MainHorse } from "./main_horse";
import { MainMagical, MainMagicalParticle } from "./main_magical";
import { startFeatures } from "../main_services";
import "./main_top_view";
import { NoticeTicker } from "./notice_ticker";
import { WayIn } from "./way_in";

/** Seconds without a touch after which a finger points at the main mission, and the guide that does it. */
const IDLE = 30;
const MISSION_GUIDE = 116;

const confirmHelp = (): void => TipsManager.Instance.showTips("协助成功");

/** The hub of the game, to which every login leads and every battle returns. It stays open as long as the game runs. */
@component("MainView")
export class MainView extends BaseView implements ForgeNodes {
  /** What the code takes frames from; it comes with the prefab, so that the screen isn't seen half empty at first. */
  atlases: SpriteAtlas[] = [];
  ahead: SpriteFrame[] = [];

  // The line-up.
  @BindView(List) generalList!: List;
  @BindView() nameList!: Node;
  @BindView() genLvNode!: Node;
  @BindView() actList!: Node;
  @BindView(MainMagical) magicalNode!: MainMagical;
  @BindView(MainMagicalParticle) magicalParticle!: MainMagicalParticle;
  @BindView(MainForce) forceNode!: MainForce;
  @BindView(MainHorse) horseNode!: MainHorse;
  // The level.
  @BindView(ProgressBar) proLv!: ProgressBar;
  @BindView(Label) proLabel!: Label;
  @BindView(Label) proNum!: Label;
  // The forge.
  @BindView(Button) btnBox!: Button;
  @BindView(Skeleton) bgSpine!: Skeleton;
  @BindView(SpriteExtends) imgIcon!: SpriteExtends;
  @BindView(Label) countLabel!: Label;
  @BindView(Label) lvLabel!: Label;
  @BindView(Button) btnSetUp!: Button;
  @BindView() setAction!: Node;
  @BindView(Button) btnCloseSeting!: Button;
  @BindView(Button) btnBoxItem!: Button;
  @BindView(BoxItem) boxItem!: BoxItem;
  @BindView(Skeleton) jumpAct!: Skeleton;
  @BindView() shanAct!: Node;
  @BindView() actNode!: Node;
  @BindView() lvAction!: Node;
  @BindView(CoinFlyView) coinNode!: CoinFlyView;
  // The column of activities.
  @BindView(List) rightList!: List;
  @BindView() imgMore!: Node;
  // Talk, help, notices, the mission.
  @BindView(Label) chatLabel!: Label;
  @BindView() chatRed!: Node;
  @BindView(Label) lblChatNum!: Label;
  @BindView(Button) btnLegionRedPacket!: Button;
  @BindView(Button) btnLegionHelp!: Button;
  @BindView() autoAct!: Node;
  @BindView(Button) btnAutoEought!: Button;
  @BindView() noticeNode!: Node;
  @BindView() noticeLabel!: Node;
  @BindView(MissionPanel) missionPanel!: MissionPanel;

  /** Carries the buttons of the column. */
  get cNode(): Node {
    return this.rightList.content!;
  }

  /** The buttons that lead to a screen: their layout says where, and from when on. */
  private ways: WayIn[] = [];
  private started = false;
  private forge!: MainForge;
  private column!: MainColumn;
  private ticker!: NoticeTicker;
  private shaking = false;

  // --- life ---------------------------------------------------------------------------------------------------------

  override onLoad(): void {
    super.onLoad();
    this.forge = new MainForge(this);
    this.column = new MainColumn(this.rightList, this.imgMore);
    this.ticker = new NoticeTicker(this.noticeNode, this.noticeLabel, () => GonggaoPto.tipsGG);
    this.generalList.onRender = (cell, i) => cell.getComponent(GeneralItem)!.updateData(GeneralPto.teamGenerals[i]!, i + 1);
    this.ways = this.node.getComponentsInChildren(WayIn);
    this.showGates();
    for (const channel of ChatPto.getMainChatTypes()) {
      const path = ChatPto.getChannelRedKey(channel);
      RedDotManager.Instance.insertNode(path);
      this.setRedCb(path, "MainView", this.showUnread);
    }
  }

  override onEnable(): void {
    const { forge } = this;
    const on = (event: string, callback: (...values: any[]) => void) => EventManager.Instance.on(event, callback, this);
    on(EventConfig.BOX_LV_UPDATE, () => forge.showLevel());
    on(EventConfig.ITEM_COUNTS_UPDATE, (id: number) => id === MagicBoxPto.boxOtherTabel?.boxItemId && forge.showItems());
    on(EventConfig.SETTING_OPEN, () => this.showSettings());
    on(EventConfig.DRUM_ACTION_UPDATE, (flag?: boolean) => forge._setClickAction(flag));
    on(EventConfig.GAME_ACTION_PLAY, (name: string, count: number, kind: EffectType, done: (() => void) | null, speed?: number) =>
      forge.play(name, count, kind, done, speed),
    );
    on(EventConfig.BOX_SELL_JINBI_MISSION, (rewards: RewardEntry[]) => this.coinNode.setItems(rewards));
    on(EventConfig.SELL_BOX_ACT, () => this.coinNode.playAnim());
    for (const event of [EventConfig.BOX_UPDATE, EventConfig.BOX_CHANGE]) on(event, () => forge._setBoxItme());
    on(EventConfig.BOX_ITEM_UPDATE, () => forge.extraGain());
    on(EventConfig.MAGICAL_UPDATE, () => forge.showOffer());
    on(EventConfig.BOX_ITEM_ACT_UPDATE, () => forge.jump());
    on(EventConfig.BOX_SETTING_UPDATE, () => this.showAuto());
    on(EventConfig.GONGGAO_TIP_UPDATE, () => this.ticker.start());
    on(EventConfig.FUNC_OPEN, this._funcOpen);
    on(EventConfig.CHAT_NEW, this._updateChatLabel);
    on(EventConfig.CHAT_PRIVATE_RED_UPDATE, this.showUnread);
    on(EventConfig.LEGION_RED_PACKET_UPDATE, this.showRedPacket);
    on(EventConfig.LEGION_HELP_INFO_UPDATE, this.showHelp);
    for (const event of [EventConfig.TALENT_AUTO_UPDATE, EventConfig.TALENT_INFO_UPDATE]) on(event, this.showTalent);
    on(EventConfig.ON_VIEW_SHOW, () => this.cancelMissionGuide());
    on(EventConfig.ON_VIEW_CLOSE, () => this.delayMissionGuide());
    on(EventConfig.GENERAL_UPDATE, this.showSlotMarks);
    on(EventConfig.YZ_OPEN, this.openRaid);
    for (const event of [EventConfig.PLAYER_EXP_UP, EventConfig.PLAYER_UP_UPDATE]) on(event, this.showPlayerLevel);
    for (const event of columnEvents()) on(event, this._updateRight);
    AudioManager.ins.playMusic(AudioConfig.MAIN_BGM, true);
    // Still paused after a battle that never began.
    AudioManager.ins.resumeMusic(AudioConfig.MAIN_BGM);
  }

  override onDisable(): void {
    super.onDisable();
    AudioManager.ins.pauseMusic(AudioConfig.MAIN_BGM);
  }

  override initView(entry: ViewEntry, params?: unknown): void {
    super.initView(entry, params);
    this.initRedInfo(entry.redDot);
    // Buttons may have red dots that the entry doesn't list.
    const dots = [...this.ways.flatMap((way) => way.dots), ...columnDots()].filter((path) => !entry.redDot.includes(path));
    for (const path of dots) this.setRedCb(path, "MainView", () => this.updateARedPointNum(path));
    this.missionPanel.updateData();
  }

  override start(): void {
    this.started = true;
    this._showView();
    startFeatures();
  }

  override onDestroy(): void {
    super.onDestroy();
    this.column.destroy();
    this.ticker.destroy();
    AudioManager.ins.stopMusic(AudioConfig.MAIN_BGM);
  }

  // --- showing ------------------------------------------------------------------------------------------------------

  _showView(): void {
    if (!this.started) return;
    if (BattleManager.Instance.exitFightOpenViews.length) void this.openViews();
    else this.viewShowFinish();
    EventManager.Instance.emit(EventConfig.UPDATE_GUIDE_MISSION);
    this.refresh();
    this.forge._setBoxItme();
    this.showSettings();
    this.forge._openVs();
    this.showGates();
  }

  /** Called by the view manager when a battle has ended. */
  onExitBattle(): void {
    const { exitFightOpenViews, goId } = BattleManager.Instance;
    const opensMore = exitFightOpenViews.length > 0 || !!goId;
    this.showGates();
    this.refresh();
    this.forge._setBoxItme();
    this.showAuto();
    if (!opensMore && (!MagicBoxPto.isRepeat || MagicBoxPto.isItemTure())) this.forge._openVs();
    if (opensMore && !GameConst.IS_HOT_UPATE) void this.openViews();
    else this.viewShowFinish();
    EventManager.Instance.emit(EventConfig.UPDATE_GUIDE_MISSION);
  }

  override refill(): void {
    this.showGates();
    this.refresh();
    this.forge.showWaiting();
    this.missionPanel.updateData();
  }

  private refresh(): void {
    this.showLineup();
    this._updateRight();
    this.forge.showLevel();
    this.showPlayerLevel();
    this.forge.showItems();
    this._updateChatLabel();
    this.showUnread();
    this.showTalent();
    this.showRedPacket();
    this.showHelp();
  }

  /** Opens what a battle has asked for, one screen after the other; a jump takes the place of them all. */
  private async openViews(): Promise<void> {
    const { exitFightOpenViews: waiting, goId } = BattleManager.Instance;
    if (goId) return void JumpViewUtils.gotoView(goId);
    for (let next = waiting.shift(); next; next = waiting.shift())
      await ViewManager.Instance.showView(next.view, next.param).catch(() => {});
    if (this.isValid) this.viewShowFinish();
  }

  private viewShowFinish(): void {
    this.openRaid();
    EventManager.Instance.emit(EventConfig.MAIN_VEIW_SHOW_FINISH);
    this.openNotice();
    this.ticker.start();
    for (const id of BasicPto.funcShowViewlist.splice(0)) JumpViewUtils.gotoView(id);
    void this.announce(BasicPto.funcOpenTipslist.splice(0));
  }

  /** Each notice takes the place of the one before: those that nobody has seen follow the last and its guide. */
  private async announce(codes: string[]): Promise<void> {
    await Promise.allSettled(codes.map((code) => ViewManager.Instance.showView(ViewConfig.FUNC_OPEN_TIPS, code)));
    MissedFeatures.add(...codes.slice(0, -1));
  }

  /** Once in a login. */
  private openRaid(): void {
    if (!FightAlienPto.isOpen || FightAlienPto.isLogin || GameConst.IS_SYS_GUIDING) return;
    FightAlienPto.isLogin = true;
    void ViewManager.Instance.showView(ViewConfig.YIZHU);
  }

  /** The next announcement; closing it opens the one after it. */
  private openNotice(): void {
    const notice = GonggaoPto.windowGG.shift();
    if (!notice) return;
    const { id, title, content: text, link: params } = notice;
    void ViewManager.Instance.showView(ViewConfig.NOTICE, { title, text, params, closeFun: () => this.openNotice() });
    GonggaoPto.seeGG(id);
  }

  private showGates(): void {
    for (const way of this.ways) way.showLock();
  }

  private _funcOpen(code: string): void {
    this.showGates();
    if (isInColumn(code)) this._updateRight();
    else this.column.redraw();
  }

  override updateARedPointNum(path: string): void {
    for (const way of this.ways) if (way.dots.includes(path)) way.showRed();
    if (columnDots().includes(path)) this.column.redraw();
  }

  // --- the regions --------------------------------------------------------------------------------------------------

  private showLineup(): void {
    const { teamGenerals } = GeneralPto;
    this.generalList.count = teamGenerals.length;
    for (const [i, badge] of this.nameList.children.entries()) {
      badge.active = !!teamGenerals[i];
      if (teamGenerals[i]) badge.getComponent(GeneralNameItem)!.updateData(teamGenerals[i], i + 1);
    }
    for (const row of [this.magicalNode, this.magicalParticle, this.forceNode, this.horseNode]) row.init();
    this.showSlotMarks();
  }

  /** The level on every general, and embers before those of red quality. */
  private showSlotMarks(): void {
    for (const [i, light] of this.actList.children.entries()) {
      const general = GeneralPto.teamGenerals[i];
      this.genLvNode.children[i]!.active = !!general?.gid;
      light.active = !!general?.gid && GeneralPto.getGenTable(general.gTmpId)?.quality === GeneralQuality.RED;
    }
  }

  private _updateRight(): void {
    this.column.rebuild();
  }

  private showPlayerLevel(): void {
    const { grade = 1, exp = 0 } = BasicPto.playerInfo ?? {};
    const need = BasicPto.getPlayerLvTabel(grade)?.exp ?? 0;
    const rank = LordPto.info?.lv ?? 1;
    const stage = grade - (LordPto.getRank(rank - 1)?.maxLv ?? 0);
    this.proLv.progress = need ? exp / need : 1;
    this.proLabel.text = `战功：${exp}/${need}`;
    this.proNum.text = `${grade}级·${LordPto.getRank(rank)?.name ?? ""}·${Tools.numberToChinese(stage)}阶`;
    for (const label of this.genLvNode.children) label.getComponent(Label)!.text = `${grade}级`;
  }

  private showSettings(): void {
    this.forge.showSettings();
    this.watchIdle();
  }
  private showAuto(): void {
    this.forge._setSetUpAction();
    this.watchIdle();
  }

  private _updateChatLabel(): void {
    this.chatLabel.text = newestChatLine();
  }

  private showUnread(): void {
    const count = unreadChatLines();
    this.chatRed.active = count > 0;
    this.lblChatNum.text = ChatPto.formatRedNum(count);
  }

  private showTalent(): void {
    const { isRepeat, isEought } = TalentPto;
    this.autoAct.active = isRepeat && !isEought;
    this.btnAutoEought.node.active = isRepeat && isEought && !!TalentPto.getDrawTalentId();
  }

  private showHelp(): void {
    const { node } = this.btnLegionHelp;
    const shown = LegionPto.hesHelpInfo();
    // The buttons below it move.
    if (shown !== node.active) tapGuard.screenChanged();
    node.active = shown;
  }

  private showRedPacket(): void {
    const { node } = this.btnLegionRedPacket;
    node.active = LegionPto.hasRedPacket();
    if (node.active === this.shaking) return;
    this.shaking = node.active;
    stopTweens(node);
    node.angle = 0;
    if (!this.shaking) return;
    const shake = tween(node).to(0.1, { angle: 9 });
    for (const angle of [-9, 9, -9]) shake.to(0.2, { angle });
    shake.to(0.1, { angle: 0 }).delay(2).repeatForever().start();
  }

  // --- the idle player ----------------------------------------------------------------------------------------------

  private watchIdle(): void {
    if (MagicBoxPto.isRepeat) this.cancelMissionGuide();
    else this.delayMissionGuide();
  }

  private cancelMissionGuide(): void {
    this.unschedule(this.startMissionGuide);
  }

  private delayMissionGuide(): void {
    this.cancelMissionGuide();
    if (!this.missionPanel.node.active || MagicBoxPto.isRepeat || !ViewManager.Instance.checkViewIsTop(ViewConfig.MAIN)) return;
    this.scheduleOnce(this.startMissionGuide, IDLE);
  }

  private readonly startMissionGuide = (): void => GuideManager.ins.startTaskGuide([MISSION_GUIDE]);

  // --- clicks -------------------------------------------------------------------------------------------------------

  override onClickHandler({ node: { name } }: Button): void {
    playClick();
    this.clicks[name]?.();
  }

  private readonly clicks: Readonly<Record<string, () => void>> = {
    btnBox: () => {
      this.forge.strike();
      this.cancelMissionGuide();
      MainForge.cancelGuide();
    },
    btnSetUp: () => {
      const lock = Tools.openLock(UnLockConfig.WT);
      if (lock) TipsManager.Instance.showTips(lock);
      else this.forge.clickSettings();
    },
    btnCloseSeting: () => this.forge.endAuto(),
    btnBoxItem: () => this.forge.clickResult(),
    btnLegionRedPacket: () => {
      const packet = LegionPto.packIdList?.[0];
      if (!packet) return;
      awaitAnswer(this.btnLegionRedPacket, "rpc_client_legion_redpack_draw");
      LegionPto.rpc_server_legion_redpack_draw(packet.packId);
    },
    btnLegionHelp: () => {
      if (!LegionPto.hesHelpInfo() || !NetworkManager.getNet(NetName.DEFAULT).isValid) return;
      awaitAnswer(this.btnLegionHelp, "rpc_client_legion_help_info");
      NetworkManager.getDispatch(NetName.DEFAULT).handled.on("rpc_client_legion_help_do_help_all", confirmHelp, this, true);
      LegionPto.rpc_server_legion_help_do_help_all();
    },
    btnAutoEought: () => {
      if (!GameConst.SYS_GUIDE_BAN_OPEN_TALENT_VS) void ViewManager.Instance.showView(ViewConfig.TALENT_VS);
    },
  };
}
