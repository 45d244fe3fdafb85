import { host } from "#host/host";
import { versionCompare } from "./version";

/** What the game asks about the app that it runs in. */
export class AppUtils {
  /** The version name of the native app; "0.0.0" where there is none. */
  static getAppVersionName(): string {
    return host().native?.callStatic("AppUtils", "getVersionName") || "0.0.0";
  }

  static versionCompare(a: string, b: string): -1 | 0 | 1 {
    return versionCompare(a, b);
  }
}
