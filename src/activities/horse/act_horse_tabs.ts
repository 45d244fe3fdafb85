/** The horse event's daily missions, its challenges and its gifts. */
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { GiftFace } from "#families/gift_face";
import { Mission_Type } from "#missions/mission_const";
import { DailyGiftItem, DailyGiftTab, type DailyPack } from "../events/daily_gift_tab";
import { countDownToZero } from "../events/event_watch";
import { MissionTabItem, MissionTabView } from "../tabs/mission_tab";
import { countToEnd } from "../weekly/time_left";
import { ActivityHorsePto } from "./activity_horse_pto";

/** It also draws the tasks of the seal score event, whose window it leaves open. */
@component("ActHorseMissionItem")
export class ActHorseMissionItem extends MissionTabItem {
  protected readonly menus = [ViewConfig.ACT_HORSE_MENU];
}

@component("ActHorseChallengeItem")
export class ActHorseChallengeItem extends ActHorseMissionItem {}

@component("ActHorseMissionView")
export class ActHorseMissionView extends MissionTabView {
  @BindView(Label) lblTime!: Label;

  protected get missionType(): number {
    return Mission_Type.ACT_HORSE_TASK;
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    countDownToZero(this.lblTime, () => ActivityHorsePto.endTime);
  }
}

@component("ActHorseChallengeView")
export class ActHorseChallengeView extends MissionTabView {
  @BindView(Label) lblTime!: Label;

  protected get missionType(): number {
    return Mission_Type.ACT_HORSE_CHALLENGE_TASK;
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    countToEnd(this.lblTime, () => ActivityHorsePto.endTime, "整备时间结束");
  }
}

@component("ActHorseGiftItem")
export class ActHorseGiftItem extends DailyGiftItem {
  protected buy(face: GiftFace, { id }: DailyPack): void {
    face.buy({
      send: () => ActivityHorsePto.rpc_server_activity_horse_buy_free_gift(id),
      answer: "rpc_client_activity_horse_buy_free_gift",
    });
  }
}

@component("ActHorseGiftView")
export class ActHorseGiftView extends DailyGiftTab {
  @BindView(Label) lblTime!: Label;

  protected readonly changed = EventConfig.ACT_HORSE_UPDATE_GIFT;

  protected packs(): DailyPack[] {
    return (ActivityHorsePto.giftList ?? []).flatMap(({ giftId: id, leftCnt }) => {
      const row = ActivityHorsePto.getGiftTable(id);
      return row ? { id, row, bought: row.limitBuy - leftCnt } : [];
    });
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    countDownToZero(this.lblTime, () => ActivityHorsePto.endTime);
  }
}
