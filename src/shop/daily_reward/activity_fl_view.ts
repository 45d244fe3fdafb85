import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { deviceTime, getTimeDesc, TimeType } from "#core/time/time_texts";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { showRewards } from "#families/rewards";
import { awaitAnswer } from "#net/await_answer";
import { ActivityDailyRewardPto } from "./activity_daily_reward_pto";

/** Offers the gift of the present hours; it stays until the server has handed it out. */
@component("ActivityFlView")
export class ActivityFlView extends BaseView {
  @BindView(Label) lblDesc!: Label;
  @BindView(Label) lblTime!: Label;
  @BindView(List) list!: List;
  @BindView(Button) btnSure!: Button;
  @BindView(Button) btnClose!: Button;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_DAILY_UPDATE, () => ActivityDailyRewardPto.isOpen && this.show(), this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.show();
  }

  private show(): void {
    const { info, time } = ActivityDailyRewardPto;
    const tables = TableManager.Instance;
    countDown(this.lblTime, time, {
      text: (left) => `剩余领取时间：${getTimeDesc(left, TimeType.TIME_2)}`,
      over: "剩余领取时间：00:00:00",
    });
    const hours = tables.getTable(TableConfig.INFO_MRFL_MISC, 1)?.desc ?? "";
    this.lblDesc.text = hours.replace(/(\d+):(\d+)/g, (_, hour, minute) => deviceTime(Number(hour), Number(minute)));
    showRewards(this.list, (info && tables.getTable(TableConfig.INFO_ACT_FL, info.idx)?.reward) ?? []);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button !== this.btnSure) return this.closeView();
    if (!ActivityDailyRewardPto.isOpen) return TipsManager.Instance.showTips("主公，福利已过期，下次请准时哦~");
    awaitAnswer(button, "rpc_client_daily_reward_do");
    ActivityDailyRewardPto.rpc_server_daily_reward_do();
  }
}
