import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { ItemPto } from "#items/item_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitAnswer } from "#net/await_answer";
import { ThornsPto } from "./thorns_pto";

const SHINING = 5;

/** The next reward for the count of digs. */
@component("actPjzjMissionNode")
export class actPjzjMissionNode extends BaseComponent {
  @BindView() nodeCount!: Node;
  @BindView(Button) btnReward!: Button;
  @BindView(Button) btnProgress!: Button;
  @BindView(SpriteExtends) quaImg!: SpriteExtends;
  @BindView(SpriteExtends) itemIcon!: SpriteExtends;
  @BindView(Label) lblCounts!: Label;
  @BindView(RichText) lblProgress!: RichText;
  @BindView() actPlay!: Node;
  @BindView() imgGlow!: Node;

  private quality = 0;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_PJZJ_COUNT_UPDATE, this.updateData, this);
    this.updateData();
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  updateData(): void {
    const next = ThornsPto.nextCountReward;
    this.nodeCount.active = !!next;
    if (!next) return;
    const { condition, reached, reward } = next;
    const { id, amount } = Tools.rewardsToArray(reward)[0]!;
    const { icon, quality } = ItemPto.getTable(id)!;
    this.itemIcon.loadSpriteFrame(UrlConfig.getItemIcon(icon));
    this.quaImg.loadSpriteFrame(Tools.getTaskItemQuaBg(quality), UrlConfig.ARRAY_ATLAS);
    this.lblCounts.text = amount > 0 ? `${amount}` : "";
    this.shine(quality);
    const digs = Math.min(condition, ThornsPto.tcInfo!.costAmount);
    this.lblProgress.text = `<color=#000000>累计开垦${condition}次</color><color=${reached ? "#000000" : "#ff0000"}>(${digs}/${condition})</color>`;
    this.imgGlow.active = reached;
  }

  private shine(quality: number): void {
    if (quality === this.quality) return;
    this.quality = quality;
    EffectManager.Instance.checkAndDelete(this.actPlay);
    if (quality >= SHINING) EffectManager.Instance.showEft(`tx_ui_kuang_0${quality}`, 0, null, EffectType.ACTION, this.actPlay);
  }

  override onClickHandler(button: Button): void {
    playClick();
    const { reached, reward } = ThornsPto.nextCountReward!;
    const { id, amount } = Tools.rewardsToArray(reward)[0]!;
    if (reached) {
      for (const each of [this.btnReward, this.btnProgress]) awaitAnswer(each, "rpc_client_thorns_get_cnt_reward");
      ThornsPto.rpc_server_thorns_get_cnt_reward();
    } else if (button === this.btnReward) JumpViewUtils.clickItemShowView(id, amount, this.node);
  }
}
