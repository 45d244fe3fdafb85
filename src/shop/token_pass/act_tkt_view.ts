import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { levelToShow } from "../reward_track";
import { ActTktItem } from "./act_tkt_item";
import { timeUntil } from "./countdowns";
import { PassSellingView } from "./pass_selling_view";
import { RirurEdavadavTokenPto } from "./rirur_edavadav_token_pto";

/** The levels of the token pass with their free and paid rewards. */
@component("ActTktView")
export class ActTktView extends PassSellingView {
  @BindView(Label) lblScore!: Label;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_TKT_REWARDS_UPDATE, this.refresh, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.refresh();
  }

  private refresh(): void {
    const pass = RirurEdavadavTokenPto;
    const text = timeUntil("后活动重置");
    countDown(this.lblTime, pass.endTime, { text, over: text(0) });
    this.showOffer();
    this.lblScore.text = pass.socre;
    const sortOf = (id: number): number => pass.getRewardTable(id)?.sort ?? Number.NaN;
    const levels = pass.rewards?.sort((a, b) => sortOf(a.rewardId) - sortOf(b.rewardId) || 0) ?? [];
    this.nodeEmpty.active = !levels.length;
    this.list.onRender = (cell, index) => cell.getComponent(ActTktItem)!.updateData(levels[index]!, index);
    this.list.count = levels.length;
    this.list.scrollTo(levelToShow(levels));
  }
}
