import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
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
import { TimeUtils } from "#core/time/time_utils";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { PlayerActor } from "#core/widgets/player_actor";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { ItemPto } from "#items/item_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { DUNGEON_EVENT_TYPE, DUNGEON_STATE, eventTypeOf, RIVAL_EVENT, UpWay, WHOLE } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import { eventDataOf, killsNeeded, layerRow, topLayer } from "../dungeon_rules";
import { isOpen } from "../dungeon_screens";
import { ShopOpening } from "../finds/dungeon_shop_view";
import { healthOf, percentOf } from "../health";
import type { DungeonScene } from "../schema";
import { lookOf } from "./event_look";
import { EventPanel } from "./event_panel";
import { showFightReward, showHelpReward } from "./fight_rewards";

const show = (view: ViewEntry, params?: unknown): void => void ViewManager.Instance.showView(view, params);

/** The cave that the player explores, with the event that waits there. */
@component("DungeonExploreView")
export class DungeonExploreView extends BaseView {
  @BindView(EventPanel) nodeEvent!: EventPanel;
  @BindView(SpriteExtends) imgMap!: SpriteExtends;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;
  @BindView(PlayerActor) ownActor!: PlayerActor;
  /** The player's morale. */
  @BindView(ProgressBar) barEnergy!: ProgressBar;
  @BindView(Label) lblEnergy!: Label;
  @BindView(Label) lblMap!: Label;
  @BindView(Label) lblScore!: Label;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblForce!: Label;
  @BindView(Label) lblDesc!: Label;
  @BindView(Label) lblPrice!: Label;
  @BindView(Label) lblCnts!: Label;
  @BindView(Label) lblCost!: Label;
  @BindView(Label) lblRecovry!: Label;
  @BindView(Label) lblShopTime!: Label;
  @BindView() nodeDesc!: Node;
  @BindView() bgDesc!: Node;
  @BindView() nodeExplore!: Node;
  @BindView() nodeFight!: Node;
  @BindView() nodeFight1!: Node;
  @BindView() nodeEnergy!: Node;
  @BindView() redExplore!: Node;
  @BindView() redLog!: Node;
  @BindView() redEvent!: Node;
  @BindView() redMap!: Node;
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnExplore!: Button;
  @BindView(Button) btnCnt!: Button;
  @BindView(Button) btnAttr!: Button;
  @BindView(Button) btnLog!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnMap!: Button;
  @BindView(Button) btnShop!: Button;

  /** The scene before a fight, while its outcome is being shown. */
  private replayed?: DungeonScene;

  override onLoad(): void {
    super.onLoad();
    this.iconCost.node.on(TouchEvent.END, this.explainStake, this);
    for (const [path, dot] of [
      [RedDotConfig.DUNGEON_EXPLORE_DO, this.redExplore],
      [RedDotConfig.DUNGEON_EXPLORE_LOG, this.redLog],
      [RedDotConfig.DUNGEON_EXPLORE_EVENTING, this.redEvent],
      [RedDotConfig.DUNGEON_EXPLORE_NEXTLAYER, this.redMap],
    ] as const)
      this.setRedCb(path, "DungeonExploreView", () => (dot.active = RedDotManager.Instance.isRedDot(path)));
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.DUNGEON_SCENE_INFO_UPDATE, () => DungeonPto.tempSceneInfo || this.updateInfo(), this);
    events.on(EventConfig.DUNGEON_INFO_UPDATE, () => DungeonPto.info?.state === DUNGEON_STATE.PLAY || this.leave(), this);
    events.on(EventConfig.DUNGEON_SKIP_BATTLE, () => this.fromBattle(false), this);
    events.on(EventConfig.ON_VIEW_CLOSE, (view: ViewEntry) => view === ViewConfig.BATTLE_LOADING && this.doMonsterHitAni(), this);
  }

  override onDisable(): void {
    super.onDisable();
    this.endReplay();
  }

  override initView(viewInfo: ViewEntry, params?: { fromBattle?: boolean }): void {
    super.initView(viewInfo, params);
    if (DungeonPto.info?.state !== DUNGEON_STATE.PLAY) return this.leave();
    this.headImg.loadHeadSpriteFrame(BasicPto.headUrl);
    this.imgFrame.loadAvatarFrame(BasicPto.playerInfo!.avatarFrame);

    const { helpReward, tempSceneInfo } = DungeonPto;
    if (params?.fromBattle && helpReward) showHelpReward(helpReward);
    else if (params?.fromBattle && tempSceneInfo) return this.fromBattle(true);
    // What is left of a fight that never returned would keep the screen from drawing, or be told of the next fight.
    DungeonPto.helpReward = DungeonPto.eventReward = DungeonPto.tempSceneInfo = undefined;
    if (DungeonPto.sceneInfo) this.draw(DungeonPto.sceneInfo);
    DungeonPto.rpc_server_dungeon_user_scene();
  }

  /** The result of a skipped fight is still being read: what it brought is shown when that closes. */
  override refill(): void {
    if (!isOpen(ViewConfig.SKIP_FIGHT_OVER)) super.refill();
  }

  private leave(): void {
    // The entry screen asks for the info, whose answer would lead here again.
    EventManager.Instance.removeAll(this);
    const close = (): void => {
      if (!this.isValid) return;
      this.endReplay();
      DungeonPto.tempSceneInfo = undefined;
      this.closeView();
    };
    ViewManager.Instance.showView(ViewConfig.DUNGEON_VIEW).then(close, close);
  }

  // --- drawing ------------------------------------------------------------------------------------------------------

  private updateInfo(): void {
    const scene = DungeonPto.sceneInfo;
    if (!scene) return;
    this.draw(scene);
    this.suggestNextLayer(scene);
  }

  private draw(scene: DungeonScene): void {
    const { layer, score, rank, winCount, eventId } = scene;
    const row = layerRow(layer);
    this.updateShop();
    this.lblMap.text = row?.layerName ?? "";
    if (row) this.imgMap.loadSpriteFrame(UrlConfig.getDungeonImg(row.mapPath));

    const [hp, maxHp] = [Tools.getInt64(scene.hp), Tools.getInt64(scene.maxHp) || 1];
    this.barEnergy.progress = hp / maxHp;
    this.lblEnergy.text = `${Math.floor((hp * WHOLE) / maxHp) / 100}%`;
    this.lblScore.text = `积分：${score}`;
    this.lblRank.text = `个人排名：${rank > 0 ? rank : "未上榜"}`;
    this.lblForce.text = Tools.getNumberSimplify(scene.force);

    const stakes = TableManager.Instance.getTable(TableConfig.INFO_DUNGEON_PVP_EVENT, RIVAL_EVENT)?.teamScore;
    this.nodeDesc.active = this.bgDesc.active = layer === topLayer();
    this.lblDesc.text = `你已经${winCount}连胜，被击败将掉落`;
    this.lblPrice.text = Tools.getFloorValue(winCount, stakes) ?? 0;
    this.iconCost.loadSmallIcon(DungeonPto.misc.teamScoreItemId);

    this.nodeExplore.active = !eventId;
    this.nodeFight.active = this.nodeFight1.active = !!eventId;
    if (eventId) this.nodeEvent.updateFight(scene);
    else this.ownActor.updateInfo(BasicPto.playerInfo!.avatar);
    this.nodeEnergy.active = !eventId || this.nodeEvent.costsEnergy;
    this.updateEnergy(scene);
  }

  private updateEnergy({ energy, energyLastRecoverTime, layer }: DungeonScene): void {
    const { maxEnergy, energyRecoverTime } = DungeonPto.misc;
    const due = energyLastRecoverTime + energyRecoverTime;
    const line = this.lblRecovry;
    this.lblCnts.text = `体力：${energy}/${maxEnergy}`;
    this.lblCost.text = `本次消耗体力： ${layerRow(layer)?.costEnergy ?? 0}`;
    line.node.active = energy < maxEnergy && due > ServerClock.serverTime;
    countDown(line, due, { text: (left) => `${TimeUtils.CD2StrNum(left)}后+1`, onEnd: () => (line.node.active = false) });
  }

  /** The button counts down for the trader who leaves first. */
  private updateShop(): void {
    const traders = DungeonPto.sceneInfo?.traders.sort((a, b) => b.endTime - a.endTime);
    const next = traders?.findLast(({ endTime }) => endTime > ServerClock.serverTime);
    this.btnShop.node.active = !!next;
    countDown(this.lblShopTime, next?.endTime, { text: (left) => `${TimeUtils.CD2StrNum(left)}后消失`, onEnd: () => this.updateShop() });
  }

  /** Once a day for each layer, whether the player is strong enough to be asked or not. */
  private suggestNextLayer({ layer, targetEventProcess }: DungeonScene): void {
    const kills = layerRow(layer)?.upLayerEvent;
    if (!kills || targetEventProcess < killsNeeded(kills)) return;
    if (Tools.isSameDay(DungeonPto.getNextLayerTipsTime(layer), ServerClock.serverTime)) return;
    DungeonPto.setNextLayerTipsTime(layer);
    const next = layerRow(layer + 1);
    if (!next || Tools.getInt64(BasicPto.playerInfo!.force) < next.suggestPower) return;
    SureTipView.openSureTip({
      text: `已满足进入【${next.layerName}】条件，是否前往`,
      sureFun: () => DungeonPto.goUp(UpWay.KILLS),
    });
  }

  // --- after a fight ------------------------------------------------------------------------------------------------

  private fromBattle(redraw: boolean): void {
    if (this.replayed) return;
    if (!DungeonPto.tempSceneInfo) return this.updateInfo();
    DungeonPto.swapSceneInfo();
    this.replayed = DungeonPto.sceneInfo!;
    if (redraw) this.draw(this.replayed);
    this.nodeEvent.btnClick.interactable = false;
    // Under the battle's cover nobody would see it.
    if (!isOpen(ViewConfig.BATTLE_LOADING)) this.doMonsterHitAni();
  }

  private doMonsterHitAni(): void {
    const before = this.replayed;
    if (!before) return;
    const push = eventTypeOf(before.eventIdx) === DUNGEON_EVENT_TYPE.MONSTER ? DungeonPto.monsterHp : DungeonPto.playerHp;
    if (push?.id !== before.eventId) return this.afterAni();
    const [start, end] = [healthOf(eventDataOf(before).hpPercent), healthOf(push.status)];
    this.nodeEvent.drain(start, end, () => {
      const items = DungeonPto.eventReward;
      if (items?.length)
        showFightReward(`您对${lookOf(before).info}造成了${percentOf(start - end)}的伤害，成功击败对方，获得以下奖励`, items);
      this.afterAni();
    });
  }

  private afterAni(): void {
    this.endReplay();
    this.updateInfo();
  }

  /** Back to the scene after the fight, unless a still newer one has come meanwhile. */
  private endReplay(): void {
    if (!this.replayed) return;
    this.nodeEvent.stopDraining();
    if (DungeonPto.sceneInfo === this.replayed) DungeonPto.swapSceneInfo(true);
    this.replayed = DungeonPto.tempSceneInfo = DungeonPto.eventReward = undefined;
  }

  // --- buttons ------------------------------------------------------------------------------------------------------

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClose) this.leave();
    else if (button === this.btnExplore) this.explore();
    else if (button === this.btnCnt) show(ViewConfig.ITEM_USE_VIEW, DungeonPto.misc.recoverEnergyItemId);
    else if (button === this.btnAttr) show(ViewConfig.DUNGEON_ATTR);
    else if (button === this.btnLog) show(ViewConfig.DUNGEON_LOG);
    else if (button === this.btnTips) show(ViewConfig.TIPS_TEXT_VIEW, TextConfig.DUNGEON);
    else if (button === this.btnMap) show(ViewConfig.DUNGEON_MAP);
    else if (button === this.btnShop) show(ViewConfig.DUNGEON_SHOP, { type: ShopOpening.ALL, traders: DungeonPto.sceneInfo!.traders });
  }

  private explore(): void {
    if (!DungeonPto.checkActTime()) return;
    awaitAnswer(this.btnExplore, "rpc_client_dungeon_explore");
    DungeonPto.rpc_server_dungeon_explore();
  }

  private explainStake(): void {
    playClick();
    const id = DungeonPto.misc.teamScoreItemId;
    JumpViewUtils.clickItemShowView(id, ItemPto.getItemCounts(id), this.iconCost.node);
  }
}
