import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { asOfferDot, provideMarks } from "#login/game/user_cmd_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { CardType, type MonthCardInfo, type yuekaCalls } from "./schema";

type Calls = typeof yuekaCalls;

const CLAIM_DOTS = [
  [CardType.MONTH, RedDotConfig.ACTIVITY_MOUTH_GET],
  [CardType.FOREVER, RedDotConfig.ACTIVITY_FOREVER_GET],
  [CardType.FESTIVAL, RedDotConfig.ACTIVITY_FESTIVAL_GET],
] as const;

/** The month card, the lifetime card and the festival card of the player. Perks all over the game rest on its flags. */
export class YuekaPto {
  private static readonly _monthMap = new Map<number, MonthCardInfo>();
  private static _isOpenMonth = false;
  private static _isOpenForever = false;
  private static _isOpenAct = false;
  /** The end of the festival card's sale is being watched. */
  private static cdFlag = false;

  @c2s("question") static rpc_server_yueka_info: Send<Calls, "rpc_server_yueka_info">;
  @c2s() static rpc_server_yueka_draw_reward: Send<Calls, "rpc_server_yueka_draw_reward">;

  static get isOpenMonth(): boolean {
    return this._isOpenMonth;
  }
  static get isOpenForever(): boolean {
    return this._isOpenForever;
  }
  static get isOpenAct(): boolean {
    return this._isOpenAct;
  }

  /** A card spares its holder the adverts. */
  static get isJumpAdv(): boolean {
    return this.isOpenMonth || this.isOpenForever || this.isOpenAct;
  }

  /** The festival card has a record only while the server offers it. */
  static getMonthInfo(type: number): MonthCardInfo | null {
    return this._monthMap.get(type) ?? null;
  }

  static get monthCardTabel() {
    return TableManager.Instance.getTable(TableConfig.INFO_MONTH_CARD, 1)!;
  }

  @s2c<Calls>()
  static rpc_client_yueka_info(cards: MonthCardInfo[]): void {
    this._monthMap.clear();
    for (const card of cards) this._monthMap.set(card.type, card);
    const isActive = (type: CardType): boolean => !!this.getMonthInfo(type)?.expireDay;
    this._isOpenMonth = isActive(CardType.MONTH);
    this._isOpenForever = isActive(CardType.FOREVER);
    this._isOpenAct = isActive(CardType.FESTIVAL);
    if (!this.cdFlag && (this.getMonthInfo(CardType.FESTIVAL)?.stopBuyTime ?? 0) > ServerClock.serverTime) {
      this.cdFlag = true;
      GlobalSchedule.Instance.schedule(watchFestivalSale, 1);
    }
    this.redDot();
    EventManager.Instance.emit(EventConfig.MONTH_CARD_UPDATE);
  }

  /** Asks for the cards again once the festival card's sale has ended. */
  static actTimeUpdate(): void {
    const festival = this.getMonthInfo(CardType.FESTIVAL);
    if (festival && festival.stopBuyTime >= ServerClock.serverTime) return;
    GlobalSchedule.Instance.unschedule(watchFestivalSale);
    this.cdFlag = false;
    if (!festival) return;
    this.rpc_server_yueka_info();
    // The dots below go first, or they would keep counts that their parent has lost.
    setDot(RedDotConfig.ACTIVITY_FESTIVAL_TIP, false);
    setDot(RedDotConfig.ACTIVITY_FESTIVAL_GET, false);
    setDot(RedDotConfig.ACTIVITY_FESTIVAL, false);
  }

  /** Shows which card has something to claim today. */
  static redDot(): void {
    if (!ClientConfig.isSupportPayment) return;
    for (const [type, dot] of CLAIM_DOTS) {
      const card = this.getMonthInfo(type);
      setDot(dot, !!card?.expireDay && !card.rwrdDrawed);
    }
  }
}

function watchFestivalSale(): void {
  YuekaPto.actTimeUpdate();
}

provideMarks({
  [CommonTipsConfig.MONTH_CARD]: { code: UnLockConfig.YK, show: asOfferDot(RedDotConfig.ACTIVITY_MOUTH_TIP) },
  [CommonTipsConfig.FOREVER_RED]: { code: UnLockConfig.YKZSK, show: asOfferDot(RedDotConfig.ACTIVITY_FOREVER_TIP) },
  [CommonTipsConfig.FESTIVAL_RED]: { show: asOfferDot(RedDotConfig.ACTIVITY_FESTIVAL_TIP) },
});
