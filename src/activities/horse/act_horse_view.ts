import { LocalStorageConfig } from "#core/catalogues/local_storage_config";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { BindView } from "#core/views/bind_view";
import { Skeleton, SkeletonEvent } from "#engine/motion/skeleton";
import { component } from "#engine/scene/component";
import { skipsAnimation } from "#families/draw_face";
import { type EventDraw, EventDrawView } from "../events/event_draw_view";
import { ActivityHorsePto } from "./activity_horse_pto";
import { DRAWS_BY_KIND } from "./schema";

const [IDLE, WORKING] = ["mafu_stand", "mafu_working"];

/** The horse event's draw tab: the farrier works at his anvil before he hands the rewards over. */
@component("ActHorseView")
export class ActHorseView extends EventDrawView {
  @BindView(Skeleton) farrier!: Skeleton;

  protected describe(): EventDraw {
    const { drawCostItemId, drawWeight } = ActivityHorsePto.misc;
    return {
      itemId: drawCostItemId,
      endTime: () => ActivityHorsePto.endTime,
      dots: [RedDotConfig.ACT_HORSE_DO_1, RedDotConfig.ACT_HORSE_DO_10],
      odds: { weightList: drawWeight, extraReward: null, title: "font_weekly_04", titleAtlas: UrlConfig.ACT_HORSE_ATLAS, str: "打造" },
      answer: "rpc_client_activity_horse_pick",
    };
  }

  protected send(count: 1 | 10): void {
    ActivityHorsePto.rpc_server_activity_horse_pick(DRAWS_BY_KIND.indexOf(count));
  }

  override onLoad(): void {
    super.onLoad();
    this.farrier.events.on(SkeletonEvent.COMPLETE, this.onWorked, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_HORSE_RESULT, this.showResult, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.farrier.play(IDLE, true);
  }

  private showResult(items: RewardEntry[]): void {
    this.won.push(items);
    if (this.isAnimating) return;
    if (skipsAnimation(LocalStorageConfig.ACT_HORSE_ANIMATION)) return this.endShow();
    this.isAnimating = true;
    this.farrier.play(WORKING);
  }

  private onWorked(animation: string): void {
    if (animation !== WORKING) return;
    this.farrier.play(IDLE, true);
    this.endShow();
  }
}
