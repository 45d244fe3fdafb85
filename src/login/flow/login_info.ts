import { ClientConfig } from "#core/settings/client_config";
import { GameConst } from "#core/settings/game_const";
import { AUTH_TYPE } from "#core/settings/sdk_const";
import { host } from "#host/host";
import type { SdkRoleInfo } from "#sdk/sdk_imp";
import type { LoginInfo } from "../schema";

/** The distribution channel as the server knows it; builds under review have one of their own on some platforms. */
export function channelName(): string {
  const reviewed = ["ios", "huawei"].includes(host().platform) && ClientConfig.isVerify;
  return GameConst.CHANNEL + (reviewed ? "_verify" : "");
}

type Identity = Pick<LoginInfo, "authType" | "channel" | "openid" | "accessToken" | "extData">;

const loginInfo = ({ authType, channel, openid, accessToken, extData }: Identity): LoginInfo => ({
  authType,
  channel,
  platform: ClientConfig.platform,
  hostid: 0,
  openid,
  accessToken,
  extData,
  internalToken: "",
  udid: "",
  ip: ClientConfig.IP,
  clientProp: {
    language: GameConst.LANGUAGE,
    isHD: 1,
    engineVersion: GameConst.CLIENT_ENGINE_VERSION,
    scriptVersion: GameConst.CLIENT_VERSION,
  },
});

/** The login of internal and trial builds. */
export const accountLogin = (accountName: string): LoginInfo =>
  loginInfo({
    authType: AUTH_TYPE.INTERNAL,
    channel: channelName(),
    openid: accountName,
    accessToken: "",
    extData: JSON.stringify({ name: "", avatar: "", inviteFrom: 0 }),
  });

/** The login with what the platform's SDK has said, and with the extension that goes along. */
export function sdkLogin(info: SdkRoleInfo, ext: Record<string, unknown>): LoginInfo {
  const sub = ext["subChannel"];
  return loginInfo({
    authType: GameConst.AUTH_TYPE,
    channel: channelName() + (sub === undefined ? "" : `_${String(sub)}`),
    openid: info.openId,
    accessToken: info.accessToken,
    extData: JSON.stringify(ext),
  });
}

/** The number of the screen that a link into the game names; nothing when there is none. */
export function launchActivity(ext: Record<string, unknown>): number | undefined {
  try {
    const params = JSON.parse(String(ext["launchParams"] ?? "null")) as { launch_activity?: unknown } | null;
    const id = Number(params?.launch_activity ?? Number.NaN);
    return Number.isNaN(id) ? undefined : id;
  } catch {
    return undefined;
  }
}
