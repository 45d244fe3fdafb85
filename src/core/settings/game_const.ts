import { buildSettings } from "./build_settings";
import { clock } from "#engine/time/time";
import { host } from "#host/host";
import type { AUTH_TYPE } from "./sdk_const";

/** Local-storage key of the script version that is installed on a native app. */
export const CLIENT_VERSION_KEY = "native_client_version";
/** The application configuration that is packed into native apps. */
export const APP_NATIVE_FILE = "app_native_cfg.json";

/** The server families. */
export const SERVER_TYPE = { DEV: "dev", TEST: "test", ALI: "ali", RELEASE: "release" } as const;

/** The content of "app_native_cfg.json". */
export interface AppConfig {
  clientVersion?: string;
  /** Scheme and host of the configuration server. */
  clientCfgDomain?: string;
  serverType?: string;
  channel?: string;
  debug?: boolean;
  internalDebug?: boolean;
  experience?: boolean;
  authType?: AUTH_TYPE;
  subChannel?: string;
  language?: string;
}

/** Debug helpers are for development; a build for players goes without them, and so does one that tries a channel's SDK. */
const development = buildSettings.MODE !== "release" && !buildSettings.VITE_CHANNEL;
/** A server that is not set is the one that the page came from. */
const origin = (setting: string | undefined): string =>
  setting ?? (globalThis as { location?: { origin: string } }).location?.origin ?? "http://localhost:8080";

const isNative = (): boolean => ["android", "ios"].includes(host().platform);

/** Build constants and the conditions that hold right now; every part of the game reads them, nobody is told of changes. */
export class GameConst {
  private static readonly _debug = development;
  private static readonly _internalDebug = development;
  private static readonly _experience = false;
  private static readonly _serverType = SERVER_TYPE.RELEASE;
  private static readonly _clientVersion = buildSettings.UPDATE_VERSION || "1.0.0";
  private static readonly _authType: AUTH_TYPE = Number(buildSettings.VITE_AUTH_TYPE ?? 0);
  private static readonly _channel = buildSettings.VITE_CHANNEL || "internal";
  private static readonly _subChannel = "1";
  private static readonly _language = "zh-CN";
  private static readonly _clientCfgDomain = origin(buildSettings.VITE_CONFIG_SERVER);
  private static _appCfg?: AppConfig;

  /** Where internal builds find the servers to choose from. */
  static readonly INTERNAL_SERVER_LIST_URL = `${origin(buildSettings.VITE_INTERNAL_SERVER)}/server_entries/internal.json?v=${clock.now()}`;
  static readonly CLIENT_ENGINE_VERSION = "3.6.2";
  /** Seconds between heartbeats. */
  static readonly HEART_RATE = 30;
  /** Battle frames per second. */
  static readonly GAME_FAME_RATE = 60;
  static readonly designWidth = 750;
  static readonly designHeight = 1340;

  static IS_IN_BATTLE = false;
  /** A newer version was found; stays set until the game restarts. */
  static IS_HOT_UPATE = false;
  /** A guide of a newly opened system runs. */
  static IS_SYS_GUIDING = false;
  /** The result view that the current guide step forbids. */
  static SYS_GUIDE_BAN_OPENVS = "";
  /** The same for the talents' result view. */
  static SYS_GUIDE_BAN_OPEN_TALENT_VS = "";
  /** The defence layout editor is open. */
  static IS_EDITOR = false;
  /** The player's legion, empty without one. */
  static LEGION_ID = "";
  /** Battle units show their fight id behind their name. */
  static SHOW_FID_IN_BATTLE = false;
  /** Top inset for a notched screen, in design pixels. */
  static LIU_HAI = 35;

  /** Takes over a native app's configuration. From then on its fields count as they are, missing ones included. */
  static setUpAppConfig(config: AppConfig): void {
    this._appCfg = config;
  }

  /** The connections log their calls in short. */
  static get DEBUG(): boolean {
    return this._appCfg ? !!this._appCfg.debug : this._debug;
  }
  /** An internal build: login by account name, full logs, the debug console's senders. */
  static get INTERNAL_DEBUG(): boolean {
    return this._appCfg ? !!this._appCfg.internalDebug : this._internalDebug;
  }
  /** A trial build with login by account name. */
  static get EXPERIENCE(): boolean {
    return this._appCfg ? !!this._appCfg.experience : this._experience;
  }
  static get SERVER_TYPE(): string {
    return this._appCfg ? (this._appCfg.serverType ?? "") : this._serverType;
  }
  static get AUTH_TYPE(): AUTH_TYPE {
    return this._appCfg ? (this._appCfg.authType ?? 0) : this._authType;
  }
  /** The distribution channel; publisher channels begin with "kep_". */
  static get CHANNEL(): string {
    return this._appCfg ? (this._appCfg.channel ?? "") : this._channel;
  }
  static get SUB_CHANNEL(): string {
    return this._appCfg ? (this._appCfg.subChannel ?? "") : this._subChannel;
  }
  static get LANGUAGE(): string {
    return this._appCfg ? (this._appCfg.language ?? "") : this._language;
  }

  /** The version of the scripts that run. */
  static get CLIENT_VERSION(): string {
    return (isNative() && host().storage.get(CLIENT_VERSION_KEY)) || this._clientVersion;
  }

  /** Address of the remote client configuration; new at each call, so that no cache answers. Native apps set their own configuration first. */
  static get CLIENT_CONFIG_URL(): string {
    const file = `config.json?v=${clock.now()}`;
    if (!isNative()) return `${this._clientCfgDomain}/configs/${this._channel}/${file}`;
    const { clientCfgDomain, serverType, channel } = this._appCfg ?? {};
    return `${clientCfgDomain}/configs/native/${serverType}/${channel}/${file}`;
  }
}
