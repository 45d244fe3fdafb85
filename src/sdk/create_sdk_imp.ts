import { GameConst } from "#core/settings/game_const";
import { AUTH_TYPE } from "#core/settings/sdk_const";
import { NativeSdkImp } from "./native_sdk_imp";
import type { SdkImp, StandInAds } from "./sdk_imp";
import { StandInAdverts } from "./stand_in_adverts";

/**
 * The one place that says with which SDK a build logs in, pays and shows adverts. A platform that has none yet gets its
 * own here; until then its players are told so.
 */
export function createSdkImp(): SdkImp | undefined {
  switch (GameConst.AUTH_TYPE) {
    case AUTH_TYPE.KEP_ANDROID:
    case AUTH_TYPE.KEP_IOS:
    case AUTH_TYPE.KEP_ANDROID_DORVA:
    case AUTH_TYPE.KEP_QUICK:
      return new NativeSdkImp();
    default:
      console.log("内服测试");
      return undefined;
  }
}

/** The builder reads the condition, too: a build for players doesn't contain the stand-in. */
export const createStandInAds = (): StandInAds | undefined => (import.meta.env.MODE === "release" ? undefined : new StandInAdverts());
