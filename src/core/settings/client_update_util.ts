import { host } from "#host/host";
import { httpGet } from "#host/http";
import { ClientConfig, type RemoteConfig } from "./client_config";
import { CLIENT_VERSION_KEY, GameConst } from "./game_const";
import { SureTipView } from "../tips/sure_tip_view";
import { versionCompare } from "./version";

/** Looks for a newer published version while a native app runs; the server clock calls it every two minutes. */
export class ClientUpdateUtil {
  /** Offers a restart, once per run, when a newer version is out. Whatever fails is left to the next check. */
  static async checkUpdate(): Promise<void> {
    if (GameConst.IS_HOT_UPATE || GameConst.IS_IN_BATTLE || ClientConfig.isVerify) return;
    const remoteVersion = await this.fetchVersion();
    if (!remoteVersion || GameConst.IS_HOT_UPATE) return;
    const localVersion = host().storage.get(CLIENT_VERSION_KEY) ?? "";
    console.log(`~~~ localVersion: ${localVersion}, remoteVersion:${remoteVersion} ~~~`);
    if (versionCompare(localVersion, remoteVersion) >= 0) return;
    GameConst.IS_HOT_UPATE = true;
    SureTipView.openSureTip({
      title: "提示",
      text: "发现新版本，重启游戏并更新",
      sureStr: "确定",
      btnCount: 1,
      hideCloseBtn: true,
      showMask: true,
      sureFun: () => host().reload(),
    });
  }

  private static async fetchVersion(): Promise<string | undefined> {
    try {
      const { status, text } = await httpGet(GameConst.CLIENT_CONFIG_URL, 5000);
      if (status < 200 || status > 399) return undefined;
      const version = (JSON.parse(text) as RemoteConfig | null)?.gVersion;
      return typeof version === "string" ? version : undefined;
    } catch {
      return undefined;
    }
  }
}
