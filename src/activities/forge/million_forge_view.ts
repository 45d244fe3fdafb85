import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { ItemPto } from "#items/item_pto";
import { Mission_Type } from "#missions/mission_const";
import { awaitAnswer } from "#net/await_answer";
import { ACT_Id } from "../act_id";
import { MissionTabView } from "../tabs/mission_tab";
import { countToEnd } from "../weekly/time_left";
import { MillionForgePto } from "./million_forge_pto";

function doubleCost() {
  const cost = rewardsToArray(MillionForgePto.misc.doubleCost).at(-1)!;
  return { ...cost, name: ItemPto.getTable(cost.id)?.name ?? "" };
}

/** The forge event's own tab: the score, the switch for double scores, the way to the ranks, and the missions. */
@component("MillionForgeView")
export class MillionForgeView extends MissionTabView {
  @BindView(Label) lblScore!: Label;
  @BindView(Label) lblTime!: Label;
  @BindView(RichText) lblTips!: RichText;
  @BindView(Button) btnForge!: Button;
  @BindView(Button) btnRank!: Button;
  @BindView(Button) btnReward!: Button;
  @BindView() tick!: Node;
  @BindView() red!: Node;
  @BindView() redRank!: Node;

  protected get missionType(): number {
    return Mission_Type.MILLION_FORGE_TASK;
  }

  override onLoad(): void {
    super.onLoad();
    for (const [path, dot] of [
      [RedDotConfig.MILLION_FORGE_LIANBING_DO, this.red],
      [RedDotConfig.MILLION_FORGE_RANK, this.redRank],
    ] as const) {
      this.setRedCb(path, "MillionForgeView", () => (dot.active = RedDotManager.Instance.isRedDot(path)));
    }
  }

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.MILLION_FORGE_INFO_UPDATE, this.showInfo, this);
    EventManager.Instance.on(EventConfig.MILLION_FORGE_USE_UPDATE, this.showInfo, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.lblTips.text = `<color=#ffffff>使用${doubleCost().name}获得<color=#90FF5F>双倍</color>积分</color>`;
    countToEnd(this.lblTime, () => MillionForgePto.getExStopTime(), "炼兵时间结束");
    this.showInfo();
  }

  protected override onComplete(): void {
    this.rebuild();
  }

  private showInfo(): void {
    this.lblScore.text = `本期炼兵积分: ${MillionForgePto.score}`;
    this.tick.active = MillionForgePto.isUsingDouble > 0;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnForge) return this.switchDouble();
    const dialog = button === this.btnRank ? ViewConfig.WEEKLY_ACT_RANK : ViewConfig.WEEKLY_ACT_RANK_REWARD;
    void ViewManager.Instance.showView(dialog, { actId: ACT_Id.MILLION_FORGE });
  }

  private switchDouble(): void {
    const isOn = MillionForgePto.isUsingDouble > 0;
    const { id, amount, name } = doubleCost();
    if (MillionForgePto.hasStopped) return TipsManager.Instance.showTips("活动已结束");
    if (!isOn && !ItemPto.checkItemEnough(id, amount, false)) return TipsManager.Instance.showTips(`当前无可用${name}`);
    awaitAnswer(this.btnForge, "rpc_client_million_forge_set_use_double");
    MillionForgePto.rpc_server_million_forge_set_use_double(isOn ? 0 : 1);
  }
}
