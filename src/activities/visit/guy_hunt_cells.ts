/** The cells of the visit hunt's board, and the boxes on its progress bar. */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry, RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { ActionEffect } from "#core/effects/action_effect";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { chestStatus } from "#families/score_chests";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitAnswer } from "#net/await_answer";
import { WeeklyActPto } from "../weekly_act_pto";
import type { GuyHuntRow } from "./tables/guy_hunt";

/** An item's icon in the board's frame of its quality. False for an item that the tables don't know. */
export function showFramedItem(frame: SpriteExtends, icon: SpriteExtends, id: number): boolean {
  const item = ItemPto.getTable(id);
  if (!item) return false;
  frame.loadSpriteFrame(
    TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, item.quality)?.guyHuntBg ?? "",
    UrlConfig.VISIT_ATLAS,
  );
  icon.loadSpriteFrame(UrlConfig.getItemIcon(item.icon));
  return true;
}

/** The bonus at an end of a line, which shows until it has been won. */
@component("GuyHuntEdge")
export class GuyHuntEdge extends BaseComponent {
  @BindView(Button) btnClick!: Button;
  @BindView(SpriteExtends) imgQuality!: SpriteExtends;
  @BindView(SpriteExtends) imgIcon!: SpriteExtends;
  @BindView(Label) lblAmount!: Label;
  @BindView() imgGot!: Node;

  private cellId = 0;
  private reward?: RewardEntry;

  updateData(cellId: number, row: GuyHuntRow): void {
    const reward = rewardsToArray(row.round_1)[0]!;
    this.cellId = cellId;
    this.reward = reward;
    this.lblAmount.text = showFramedItem(this.imgQuality, this.imgIcon, reward.id) ? `${reward.amount}` : "";
    this.updateOpen();
  }

  updateOpen(): void {
    this.imgGot.active = WeeklyActPto.checkGuyHuntRewardIsOpen(this.cellId);
    this.imgQuality.node.opacity = this.imgGot.active ? 90 : 255;
    this.imgIcon.node.active = this.lblAmount.node.active = !this.imgGot.active;
  }

  override onClickHandler(): void {
    if (!this.reward || WeeklyActPto.checkGuyHuntRewardIsOpen(this.cellId)) return;
    playClick();
    JumpViewUtils.clickItemShowView(this.reward.id, this.reward.amount, this.node);
  }
}

/** A region, under clouds until it has been visited. */
@component("GuyHuntReward")
export class GuyHuntReward extends BaseComponent {
  @BindView(SpriteExtends) imgFace!: SpriteExtends;
  @BindView() imgLight!: Node;

  private cellId = 0;
  private effect?: ActionEffect;

  updateData(cellId: number, _row: GuyHuntRow): void {
    this.cellId = cellId;
    this.updateOpen();
  }

  updateOpen(): void {
    this.imgFace.loadSpriteFrame(
      WeeklyActPto.checkGuyHuntRewardIsOpen(this.cellId) ? "img_visit_01" : "img_visit_02",
      UrlConfig.VISIT_ATLAS,
    );
  }

  updateLight(on: boolean): void {
    this.imgLight.active = on;
  }

  playEft(): void {
    this.removeEft();
    this.effect = EffectManager.Instance.showEft("tx_ui_msxf_bao", 1, null, EffectType.ACTION, this.node);
  }

  removeEft(): void {
    this.effect?.destroy();
    this.effect = undefined;
  }

  override onDestroy(): void {
    this.removeEft();
  }
}

/** The reward for so many visits of a round. */
@component("GuyHuntMissionRewardBox")
export class GuyHuntMissionRewardBox extends BaseComponent {
  @BindView(Button) btnClick!: Button;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblTimes!: Label;
  @BindView() imgGot!: Node;
  @BindView() red!: Node;

  status = RewardStatus.UNMET;

  updateData(threshold: number, reward: RewardMap): void {
    const { id, amount } = rewardsToArray(reward)[0]!;
    this.status = chestStatus(threshold, WeeklyActPto.visitScore);
    this.lblTimes.text = `${threshold}次`;
    this.imgGot.active = this.status === RewardStatus.CLAIMED;
    this.red.active = this.status === RewardStatus.CLAIMABLE;
    this.item.updateData(id, amount, false, this.imgGot.active);
    this.item.updateEft(this.red.active);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (this.status !== RewardStatus.CLAIMABLE) return this.item.openView();
    awaitAnswer(button, "rpc_client_guy_hunting_draw");
    WeeklyActPto.rpc_server_guy_hunting_draw();
  }
}
