/** How a build proves who its player is; the application configuration names one. */
export enum AUTH_TYPE {
  INTERNAL = 0,
  WX = 11,
  KEP_ANDROID = 12,
  KEP_WECHAT = 13,
  KEP_IOS = 14,
  HUAWEI_QUICK = 15,
  KEP_ANDROID_DORVA = 16,
  KEP_QUICK = 17,
}

/** The distribution channels. The publisher's own begin with "kep_"; a configuration may name one that is not listed. */
export const CHANNEL_LIST = {
  INTERNAL: "internal",
  WECHAT: "wechat_1001",
  KEP_WECHAT: "kep_10001",
  KEP_IOS: "kep_20001",
  KEP_TAPTAP: "kep_30001",
  KEP_ALIGAME: "kep_30002",
  KEP_DORVA: "kep_30003",
  KEP_QUICK: "kep_30004",
  KEP_HUAWEI: "kep_40001",
} as const;

export enum SharedType {
  InviteFriend = 1,
  GameShared = 2,
}

/** On which occasion the player's role is reported to the SDK. */
export enum UploadRoleType {
  EnterServer = 1,
  CreateRole = 2,
  LevelUp = 3,
}

/** The event on which the game calls the native layer: one JSON text per message. */
export const Game2NativeEvent = "game_ts_call";
/** The event on which the native layer answers. */
export const Native2GameEvent = "native_call";

export enum Game2NativeCallType {
  SdkInit = 1,
  Login = 2,
  Logout = 3,
  SwitchAccount = 4,
  CallPay = 5,
  UploadRoleInfo = 6,
  CustomEventReport = 7,
  Shared = 8,
  AdInit = 9,
  AdPlay = 10,
  OpenUserCenter = 11,
  UserRealName = 12,
  UserPrivate = 13,
  GetChannelInfo = 14,
  SdKExit = 15,
  ExtCall = 16,
  PreLoadAds = 17,
  OpenUrl = 18,
}

export enum Native2GameCallType {
  SdkInitBack = 1,
  LoginBack = 2,
  LogoutBack = 3,
  SwitchBack = 4,
  PayBack = 5,
  SharedBack = 6,
  UserCenterBack = 7,
  UserRealNameBack = 8,
  UserPrivateBack = 9,
  ChannelInfoBack = 10,
  AdStatusBack = 11,
  AdPlayBack = 12,
  ExtBack = 13,
  PreLoadAdsBack = 14,
}
