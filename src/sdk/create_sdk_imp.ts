import { GameConst } from "#core/settings/game_const";
import { AUTH_TYPE } from "#core/settings/sdk_const";
import { host } from "#host/host";
import { NativeSdkImp } from "./native_sdk_imp";
import type { AnySdkImp, StandInAds, WebSdkImp } from "./sdk_imp";
import { StandInAdverts } from "./stand_in_adverts";

/**
 * Browsers and mini games get their SDK here; until then their players are told that there is none. Internal builds go
 * without: who develops the game logs in by a name, buys without paying and sees the stand-in's adverts.
 */
const createWebSdk = (): WebSdkImp | undefined => undefined;

/** The one place that says with which SDK a build logs in, pays and shows adverts. */
export function createSdkImp(): AnySdkImp | undefined {
  switch (GameConst.AUTH_TYPE) {
    case AUTH_TYPE.KEP_ANDROID:
    case AUTH_TYPE.KEP_IOS:
    case AUTH_TYPE.KEP_ANDROID_DORVA:
    case AUTH_TYPE.KEP_QUICK:
      return new NativeSdkImp();
    default:
      console.log("内服测试");
      return !GameConst.INTERNAL_DEBUG && !host().native ? createWebSdk() : undefined;
  }
}

/** The builder reads the condition, too: a build for players doesn't contain the stand-in. */
export const createStandInAds = (): StandInAds | undefined => (import.meta.env.MODE === "release" ? undefined : new StandInAdverts());
