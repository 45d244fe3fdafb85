import { GlobalSchedule } from "../core/global_schedule";
import type { AdCallback, LoginCallback, PayCallback, ReceiptsCallback } from "./sdk_imp";
import { NativeSdkImp } from "./native_sdk_imp";

const ADVERT_SECONDS = 2;

/** Stands in for an SDK in internal builds: every purchase succeeds and every advert is watched, after a moment. */
export class DevSdkImp extends NativeSdkImp {
  override init(): void {}
  override login(_reconnecting?: boolean, callback?: LoginCallback): void {
    callback?.(true, { openId: "dev", accessToken: "dev", name: "dev" });
  }
  override pay(order: string, _id: string, _name: string, _count: number, callback?: PayCallback): void {
    callback?.(1, undefined, order);
  }
  override consumePay(order?: string, _id?: string, _name?: string, _count?: number, callback?: ReceiptsCallback): void {
    if (order) callback?.(1, [order]);
  }
  override showAd(_placeId: string, callback?: AdCallback): void {
    GlobalSchedule.Instance.scheduleOnce(() => callback?.(true, true), ADVERT_SECONDS);
  }
  adPlacement(adId: number): string {
    return `dev_${adId}`;
  }
}
