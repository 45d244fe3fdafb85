/*
 * Plays the short entrance of a new match and then opens the enemy's camp. initView places both
 * sides off the page and moves them in; clash then drops the versus sign, waits and closes the
 * view. The camp is opened from onDestroy, so it follows however the view goes. From start to
 * close it takes 0.25 + 0.25 + 1 = 1.5 seconds.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { GameConst } from "#core/settings/game_const";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { PlayerActor } from "#core/widgets/player_actor";
import { tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { LegionPto } from "#legion/legion_pto";
import { BasicPto } from "#player/basic_pto";
import { LegionBrawlPto } from "../legion_brawl_pto";
import { JUST_MATCHED } from "./legion_brawl_battle_view";

/** Seconds of each move, and of the pause after them. */
const [MOVE, PAUSE] = [0.25, 1];

/** The two sides of a new match rush in; however it ends, a member comes to the enemy's camp. */
@component("LegionBrawlMatchView")
export class LegionBrawlMatchView extends BaseView {
  @BindView() nodeEnemy!: Node;
  @BindView() nodeMine!: Node;
  @BindView() imgVs!: Node;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(Label) lblEnenmyName!: Label;
  @BindView(Label) lblEnenmyServe!: Label;
  @BindView(PlayerActor) playerActor!: PlayerActor;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblServe!: Label;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_ENEMY_INFO_UPDATE, this.fill, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // The page is 750 wide, so each side starts one full width away, the enemy at the left and the
    // player at the right.
    this.nodeEnemy.x = -750;
    this.nodeMine.x = 750;
    this.imgVs.active = false;
    this.fill();
    // The targets 24 and 6 repeat the heights given in the prefab, which keeps the moves level.
    // Change them together.
    tween(this.nodeEnemy).to(MOVE, { x: 0, y: 24 }).start();
    // Both moves last equally long, so one callback is enough to know that the two sides have met.
    tween(this.nodeMine)
      .to(MOVE, { x: 0, y: 6 })
      .call(() => this.clash())
      .start();
  }

  private clash(): void {
    this.imgVs.active = true;
    this.imgVs.scale = 3;
    tween(this.imgVs)
      .to(MOVE, { scale: 1 })
      .delay(PAUSE)
      .call(() => this.closeView())
      .start();
  }

  /**
   * May run again in mid-move when the enemy's info arrives. It touches texts and pictures but no
   * positions, so the moves aren't disturbed. Until then the enemy's names are empty.
   */
  private fill(): void {
    const { lbl } = LegionBrawlPto;
    this.lblEnenmyName.text = lbl?.name ?? "";
    this.lblEnenmyServe.text = lbl?.host.name ?? "";
    this.headImg.loadSpriteFrame(lbl && UrlConfig.getLegionIcon(lbl.icon));
    this.lblName.text = LegionPto.myInfo?.name ?? "";
    this.lblServe.text = BasicPto.playerInfo?.hostName ?? "";
    this.playerActor.updateInfo(BasicPto.playerInfo?.avatar ?? "");
  }

  override onDestroy(): void {
    // No camp is opened over a running battle, nor for a player who is in no legion.
    if (!GameConst.IS_IN_BATTLE && GameConst.LEGION_ID) void ViewManager.Instance.showView(ViewConfig.LEGION_BRAWL_BATTLE, JUST_MATCHED);
  }
}
