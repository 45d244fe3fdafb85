/*
 * Ranks the legion's members by total damage and repeats the player's own entry beneath the board.
 * Opening asks the server for the ranking, and LEGION_BOSS_RANK draws both parts from
 * LegionBossPto. Board rows and the own row share one item class, which differs only in its plate;
 * a tap on a portrait opens that member's card.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { PrefabAsset } from "#engine/assets/assets";
import { TouchEvent } from "#engine/input/touch";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { Label } from "#engine/text/label";
import { showBoard } from "#families/rank_board";
import { PlayerType } from "#player/cards/player_type";
import { LegionBossPto } from "../legion_boss_pto";
import { BossDialog } from "./boss_dialog";
import { LegionBossRankEntry } from "./schema";

@component("LegionBossRankItem")
export class LegionBossRankItem extends ListItem {
  @BindView(SpriteExtends) bgImg!: SpriteExtends;
  @BindView(SpriteExtends) bgRank1!: SpriteExtends;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblLv!: Label;
  @BindView(Label) fightNum!: Label;

  private uid = 0;

  override onLoad(): void {
    super.onLoad();
    // The number stands on a dark disc.
    this.lblRank.color = "#ffe9c0";
    this.lblRank.node.scale = 0.8;
    // Registered once per item. openCard reads uid at the moment of the tap, so an item that has
    // been redrawn for another member opens the right card.
    this.headImg.node.on(TouchEvent.END, this.openCard, this);
  }

  updateData({ rank, uid, name, grade, totalDamage, avatar, avaFrame }: LegionBossRankEntry, isOwnRow = false): void {
    this.uid = uid;
    this.bgImg.loadSpriteFrame(isOwnRow ? "frame_blcb_plate02" : "frame_blcb_plate01", UrlConfig.ACTIVITY_EXT_ATLAS);
    this.bgRank1.loadSpriteFrame(UrlConfig.getRankBg(rank), UrlConfig.COMMON_ATLAS);
    // Ranks 1 to 3 leave the number blank and show the rank's background alone; rank 4 is the
    // first to be written out.
    this.lblRank.text = rank > 3 ? rank : "";
    this.lblName.text = name;
    this.lblLv.text = `#${grade}`;
    this.fightNum.text = `累计伤害：${getNumberSimplify(totalDamage)}`;
    this.headImg.loadHeadSpriteFrame(avatar);
    this.imgFrame.loadAvatarFrame(avaFrame);
  }

  private openCard(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.PLAYER_INFO, { uid: this.uid, type: PlayerType.RANK });
  }
}

/** The members by the damage that they have dealt, with the player's own row below. */
@component("LegionBossRankView")
export class LegionBossRankView extends BossDialog {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView() nodeBottom!: Node;
  @BindView() nodeMine!: Node;

  /**
   * Set through the props of the rank popup in boss.tsx, with the same prefab that the board uses
   * for its cells.
   */
  rankItem!: PrefabAsset;
  /**
   * Stays undefined until a ranking arrives that has an entry for the player.
   */
  private ownRow?: Node;

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.LEGION_BOSS_RANK, this.draw, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    // Nothing is drawn yet; draw waits for LEGION_BOSS_RANK.
    LegionBossPto.rpc_server_legion_boss_rank();
  }

  private draw(): void {
    const { rankList, selfInfo } = LegionBossPto;
    showBoard(rankList, {
      list: this.list,
      nodeEmpty: this.nodeEmpty,
      render: (cell, entry) => cell.getComponent(LegionBossRankItem)!.updateData(entry),
    });
    // Without an own entry the strip is hidden and the board above stands alone.
    this.nodeBottom.active = !!selfInfo;
    if (!selfInfo) return;
    // Built on the first draw that needs it and reused afterwards; a plain assignment would stack
    // another row at each update.
    this.ownRow ??= this.nodeMine.addChild(instantiate(this.rankItem));
    this.ownRow.getComponent(LegionBossRankItem)!.updateData(selfInfo, true);
  }
}
