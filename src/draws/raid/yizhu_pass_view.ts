/*
 * Runs the raid's room: draws boss, fighters, camp ranking and the player's own counters, and
 * opens the raid's other dialogs. Opening sends requests for the room and the ranking; what they
 * bring reaches the screen through events, each bound to the method that redraws its part from
 * FightAlienPto or RankPto. A tick once a second repeats the ranking request and watches for the
 * end of the raid. The way out is leave, which stops the tick and tells the server before closing.
 */
import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import { BattleType } from "#battle/battle_const";
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ServerClock } from "#core/time/server_clock";
import { TimeType } from "#core/time/time_texts";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { PrefabAsset } from "#engine/assets/assets";
import { instantiate } from "#engine/scene/prefab";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { ChatFace } from "#families/chat_face";
import { countDown } from "#families/countdown";
import { GeneralInfoType } from "#generals/general_const";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { type PlayerViewInfo, ViewPto } from "#player/cards/view_pto";
import { ChatType } from "#social/chat/chat_const";
import { Crowd } from "./crowd";
import { FightAlienPto } from "./fight_alien_pto";
import { bossOf, campOf, cheerBonusOf, cheersLeftText, floorAt, showRaidRules } from "./raid_rules";
import { raidChatLine, YzPlayerItem, YzTopItem } from "./room_cells";
import type { YzRoomPlayer } from "./schema";

/** Seconds between two requests for the camps' ranking. */
const RANK_PERIOD = 61;

/** The raid's room: the boss, those who fight him, and the ways to all else of the raid. */
@component("YizhuPassView")
export class YizhuPassView extends BaseView {
  @BindView(Button) btnBoss!: Button;
  @BindView(Button) btnAttrUp!: Button;
  @BindView(Button) btnAward!: Button;
  @BindView(Button) btnCj!: Button;
  @BindView(Button) btnRank!: Button;
  @BindView(Button) btnShowAward!: Button;
  @BindView(Button) btnInfo!: Button;
  @BindView(Button) btnBossInfo!: Button;
  @BindView(Button) btnChat!: Button;
  @BindView(Button) btnSure!: Button;
  @BindView(Button) btnClose!: Button;
  @BindView() nodeBoss!: Node;
  @BindView(SpriteExtends) imgBoss!: SpriteExtends;
  @BindView(Label) lblLv!: Label;
  @BindView(Label) lblBossName!: Label;
  @BindView(ProgressBar) barDamage!: ProgressBar;
  @BindView(Label) lblDamage!: Label;
  @BindView(Label) lblBonus!: Label;
  @BindView(Label) lblCheers!: Label;
  @BindView(Label) lblFloor!: Label;
  @BindView(Label) lblTime!: Label;
  @BindView(Label) lblCd!: Label;
  @BindView(List) listTop!: List;
  @BindView() cjRed!: Node;
  @BindView() playerNode0!: Node;
  @BindView() playerNode1!: Node;
  @BindView() playerNode2!: Node;
  @BindView(Label) lblMore!: Label;
  @BindView() nodeCamp!: Node;
  @BindView(SpriteExtends) imgCamp!: SpriteExtends;
  @BindView(RichText) lblCamp!: RichText;
  playerPrefab!: PrefabAsset;

  /**
   * Holds the figures placed on the three player nodes and says whether another fits.
   */
  private crowd!: Crowd;
  private ticks = 0;
  /**
   * Robot whose lineup was last asked for; answers for another one are dropped.
   */
  private robotId?: number;
  /**
   * Belongs to robotId, and is undefined until the answer for it is in.
   */
  private lineup?: PlayerViewInfo;

  override onLoad(): void {
    super.onLoad();
    this.crowd = new Crowd([this.playerNode0, this.playerNode1, this.playerNode2]);
    this.setRedCb(RedDotConfig.YZ_CJ, "YizhuPassView", () => (this.cjRed.active = RedDotManager.Instance.isRedDot(RedDotConfig.YZ_CJ)));
    this.btnChat.getComponent(ChatFace)!.follow([ChatType.YIZU], raidChatLine);
    this.schedule(this.tick, 1);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.YZ_END, this.leave, this);
    events.on(EventConfig.UPDATE_RANK_INFO, this.showCamps, this);
    events.on(EventConfig.YZ_UPDATE, this.showOwn, this);
    events.on(EventConfig.YZ_ROOM_UPDATE, this.showRoom, this);
    events.on(EventConfig.YZ_ROOM_PLAYER, this.showPlayers, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    FightAlienPto.markSeen();
    FightAlienPto.rpc_server_fight_alien_room();
    RankPto.rpc_server_fetch_rank_info(Rank_Type.YZ_ZY);
    // Counting from 1, the first repeat comes on the 60th tick, when the count reaches
    // RANK_PERIOD. Later rounds start from 0 and take 61.
    this.ticks = 1;
    // The player's own data needs no room and is drawn at once; boss and fighters wait for their
    // events.
    this.showOwn();
  }

  private tick(): void {
    // The raid may have ended while the room was loading.
    if (!FightAlienPto.isOpen) return this.leave();
    if (++this.ticks < RANK_PERIOD) return;
    this.ticks = 0;
    RankPto.rpc_server_fetch_rank_info(Rank_Type.YZ_ZY);
  }

  private showOwn(): void {
    const text = (left: number): string => `${Tools.getTimeDesc(left, TimeType.TIME_2)} 后结束`;
    countDown(this.lblTime, FightAlienPto.endTime, { text, over: text(0) });
    countDown(this.lblCd, FightAlienPto.yzInfo?.nextFightTime, { text: (left) => `讨伐冷却：${left}秒` });
    this.lblCheers.text = cheersLeftText();
  }

  private showRoom(): void {
    // Relies on roomInfo being filled before YZ_ROOM_UPDATE is sent.
    const { monsterIdx, monsterLv, monsterCheer, monsterDamageCount } = FightAlienPto.roomInfo!;
    const boss = bossOf(monsterIdx);
    // An unknown boss leaves the screen as it is, with nodeBoss not switched on.
    if (!boss) return;
    this.askLineup(boss.robotId);
    this.nodeBoss.active = true;
    this.lblLv.text = `Lv.${monsterLv}`;
    this.lblBossName.text = boss.name;
    this.imgBoss.loadSpriteFrame(`${UrlConfig.GENERAL_BIG_IMG}/${boss.img}`);
    const bonus = cheerBonusOf(monsterIdx);
    this.lblBonus.text = bonus.name + bonus.textAt(monsterCheer);
    // A level below 1 is looked up as 1. A row must be found, or reading needDamage from it
    // throws.
    const { needDamage } = Tools.getFloorValue(
      Math.max(1, monsterLv),
      TableManager.Instance.getWholeTable(TableConfig.INFO_YZ_BOSS_BLOOD),
    )!;
    this.lblDamage.text = `${Tools.getNumberSimplify(monsterDamageCount)}/${Tools.getNumberSimplify(needDamage)}`;
    // Both amounts pass through getInt64 before the division: 250 of 1000 gives 0.25.
    this.barDamage.progress = Tools.getInt64(monsterDamageCount) / Tools.getInt64(needDamage);
    this.lblFloor.text = `${floorAt(monsterLv) ?? 0}层`;
    // The strict 0 keeps the notice shut while yzInfo is missing and after the camp was confirmed.
    if (FightAlienPto.yzInfo?.hasViewCamp === 0) this.showCampNotice(FightAlienPto.yzInfo.campId);
  }

  /**
   * Called on room updates, but asks only when the boss has changed. The old lineup is dropped at
   * once, so the info button can't open the former boss.
   */
  private askLineup(robotId: number): void {
    if (robotId === this.robotId) return;
    this.robotId = robotId;
    this.lineup = undefined;
    // Answers may come late: if robot 7 was asked for and then robot 8, the answer for 7 fails the
    // comparison and is ignored.
    ViewPto.getPlayerScInfo(robotId, BattleType.FightAlien, (lineup) => {
      if (robotId === this.robotId) this.lineup = lineup;
    });
  }

  private showCampNotice(campId: number): void {
    const camp = campOf(campId);
    // hasViewCamp stays 0 here, so the next room update tries again.
    if (!camp) return;
    this.nodeCamp.active = true;
    this.imgCamp.loadSpriteFrame(camp.img, UrlConfig.YZ_ATLAS);
    this.lblCamp.text = `您被分到<color=#fff690>${camp.name}</color>阵营\n活动结束时将根据阵营总积分进行排名`;
  }

  private confirmCamp(): void {
    this.nodeCamp.active = false;
    // Set locally before the request goes out, so a room update that comes ahead of the server's
    // answer doesn't open the notice again.
    FightAlienPto.yzInfo!.hasViewCamp = 1;
    FightAlienPto.rpc_server_fight_alien_view_camp();
  }

  private showCamps(kind: Rank_Type): void {
    // UPDATE_RANK_INFO names the ranking it is about; other rankings are passed over.
    if (kind !== Rank_Type.YZ_ZY) return;
    const camps = RankPto.getRank(kind)?.board ?? [];
    this.listTop.onRender = (cell, index) => cell.getComponent(YzTopItem)!.updateData(camps[index]!);
    this.listTop.count = camps.length;
  }

  /** Without a newcomer the whole list is new. The player always has a place; those who find none are counted. */
  private showPlayers(newcomer?: YzRoomPlayer): void {
    const { crowd } = this;
    const { roomP } = FightAlienPto;
    const isOwn = ({ uid }: YzRoomPlayer): boolean => uid === BasicPto.playerInfo?.uid;
    // A newcomer other than the player is added to the figures already there. For the player's own
    // entry the crowd is built anew, so that it gets its place first.
    const joins = !!newcomer && !isOwn(newcomer);
    if (!joins) crowd.clear();
    // Own entry first: when the crowd is full the loop stops, and whoever comes after goes without
    // a figure.
    for (const player of joins ? [newcomer] : [...roomP.filter(isOwn), ...roomP.filter((one) => !isOwn(one))]) {
      if (!crowd.hasRoom) break;
      const figure = instantiate(this.playerPrefab);
      crowd.add(figure);
      figure.getComponent(YzPlayerItem)!.updateData(player);
    }
    // With 30 in the room and 20 figures it reads 10. The sum relies on roomP already holding the
    // newcomer.
    const unseen = roomP.length - crowd.size;
    this.lblMore.text = unseen > 0 ? `还有${unseen}人` : "";
  }

  private fight(): void {
    // A missing time counts as 0, so no cooldown is assumed.
    if ((FightAlienPto.yzInfo?.nextFightTime ?? 0) > ServerClock.serverTime) return TipsManager.Instance.showTips("请稍作休息，稍后再讨伐");
    awaitAnswer(this.btnBoss, "rpc_client_fight_alien_fight");
    FightAlienPto.rpc_server_fight_alien_fight();
  }

  private leave(): void {
    // Stopped first, or a tick that falls before the view has closed would find the raid ended and
    // send the leave request again.
    this.unschedule(this.tick);
    FightAlienPto.rpc_server_fight_alien_leave_room();
    this.closeView();
  }

  override onClickHandler(button: Button): void {
    playClick();
    const open = (entry: ViewEntry, params?: unknown): void => void ViewManager.Instance.showView(entry, params);
    // Both are undefined until the lineup is in. The last branch below, reached by any button
    // without a line of its own, then opens nothing.
    const [gen, arrt] = [this.lineup?.gis[0], this.lineup?.pis[0]];
    if (button === this.btnBoss) this.fight();
    else if (button === this.btnAttrUp) open(ViewConfig.YIZHU_ATTR);
    else if (button === this.btnAward) open(ViewConfig.YIZHU_LEVEL);
    else if (button === this.btnCj) open(ViewConfig.YIZHU_CJ);
    else if (button === this.btnRank) open(ViewConfig.YZ_RANK);
    else if (button === this.btnShowAward) open(ViewConfig.YZ_AWARD);
    else if (button === this.btnChat) open(ViewConfig.CHAT, ChatType.YIZU);
    else if (button === this.btnInfo) showRaidRules();
    else if (button === this.btnSure) this.confirmCamp();
    else if (button === this.btnClose) this.leave();
    else if (gen) open(ViewConfig.GENERAL_DESC, { type: GeneralInfoType.WJ, gen, arrt });
  }
}
