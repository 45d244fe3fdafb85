import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { ItemPto } from "#items/item_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { HorseBagPto } from "../bag/horse_bag_pto";
import { REFRESH_AD } from "../horse_const";
import { areHorsesOpen, kindQuality, qualityRow } from "../horse_rules";
import type { HorseCatchInfo, HorseRecord } from "../schema";
import { type catchCalls, type HorseCatchSetting, NEW_OFFERS } from "./schema";

type Calls = typeof catchCalls;

/** The taming field: its offers, the wish, and horses caught unseen. */
export class HorseCatchPto {
  /** Nothing until the server has said. */
  static catchInfo?: HorseCatchInfo;
  static catchSetting?: HorseCatchSetting;

  @c2s("question") static rpc_server_horse_catch_info: Send<Calls, "rpc_server_horse_catch_info">;
  @c2s() static rpc_server_horse_catch_list_refresh: Send<Calls, "rpc_server_horse_catch_list_refresh">;
  @c2s() static rpc_server_horse_accquire: Send<Calls, "rpc_server_horse_accquire">;
  @c2s() static rpc_server_horse_catch_set: Send<Calls, "rpc_server_horse_catch_set">;
  @c2s() static rpc_server_horse_catch: Send<Calls, "rpc_server_horse_catch">;

  @s2c<Calls>()
  static rpc_client_horse_catch_info(
    wishTmpId: number,
    wishTrigLeft: number,
    freeCnt: number,
    paiedCnt: number,
    listUpdate: number,
    offers: HorseRecord[],
    adCnt: number,
  ): void {
    const hList = listUpdate === NEW_OFFERS ? offers : (this.catchInfo?.hList ?? []);
    this.catchInfo = Object.assign(this.catchInfo ?? {}, { wishTmpId, wishTrigLeft, freeCnt, paiedCnt, listUpdate, hList, adCnt });
    if (listUpdate === NEW_OFFERS) this.checkCatchRed();
    EventManager.Instance.emit(EventConfig.HORSE_CATCH_INFO);
    this.checkFreeCatchRed();
  }

  @s2c<Calls>()
  static rpc_client_horse_catch_list_refresh(result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.HORSE_REFRESH_BACK_MISSION);
  }

  @s2c<Calls>()
  static rpc_client_horse_accquire(result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.HORSE_ACCQUIRE_BACK);
  }

  @s2c<Calls>()
  static rpc_client_horse_catch_set(result: number): void {
    if (result !== 1) return;
    TipsManager.Instance.showTips("设置成功");
    ViewManager.Instance.closeView(ViewConfig.HORSE_WISH);
  }

  @s2c<Calls>()
  static rpc_client_horse_catch(result: number, type: number, hid: string): void {
    if (result !== 1) return;
    this.reveal(hid);
    EventManager.Instance.emit(EventConfig.HORSE_CATCH_SUCCESS_MISSION, type);
  }

  @s2c<Calls>()
  static rpc_client_horse_catch_setting(setting: HorseCatchSetting): void {
    this.catchSetting = setting;
    EventManager.Instance.emit(EventConfig.HORSE_CATCH_SETTING);
  }

  /** Shows a horse that has just been caught. */
  static reveal(hid: string): void {
    const { HORSE_GET } = ViewConfig;
    // One that is just leaving would take the horse with it.
    if (ViewManager.Instance.getView(HORSE_GET.viewName) && !HORSE_GET.closing)
      EventManager.Instance.emit(EventConfig.HORSE_CATCH_SUCCESS, [hid]);
    else void ViewManager.Instance.showView(HORSE_GET, [hid]);
  }

  static checkCatchRed(): void {
    if (!this.catchInfo || !areHorsesOpen()) return;
    for (const [i, offer] of this.catchInfo.hList.entries()) setDot(`${RedDotConfig.HORSE_CATCH}|${i}`, isWorthTaming(offer));
  }

  static checkFreeCatchRed(): void {
    if (this.catchInfo && areHorsesOpen()) setDot(RedDotConfig.HORSE_CATCH_FREE, this.catchInfo.freeCnt === 0);
  }

  static updateAdRed(): void {
    if (!ClientConfig.isSupportAds || !areHorsesOpen()) return;
    setDot(RedDotConfig.HORSE_CATCH_AD, !!RewardAdHandler.getAdInfoById(REFRESH_AD) && RewardAdHandler.checkAdCanPlay(REFRESH_AD));
  }
}

/** An open offer that could be fed to a team horse, with room and lassos for it. */
const isWorthTaming = (offer: HorseRecord): boolean =>
  !offer.hid &&
  !HorseBagPto.isBagFulled() &&
  HorseBagPto.formationTmpIdMap.has(offer.tmpId) &&
  Tools.rewardsToArray(qualityRow(kindQuality(offer))?.pickCost).every(({ id, amount }) => ItemPto.checkItemEnough(id, amount, false));
