import { buildSettings } from "#core/settings/build_settings";
import { ClientConfig } from "#core/settings/client_config";
import { type AppConfig, APP_NATIVE_FILE, GameConst } from "#core/settings/game_const";
import { host } from "#host/host";
import { type HttpAnswer, HttpError, httpGet } from "#host/http";
import { LoginLog } from "./login_log";

const CONFIG_TIMEOUT = 5000;
const ADDRESS_TIMEOUT = 5000;

/** Where the server says from which address it is asked; beside the configuration unless the build names another place. */
const clientInfoUrl = (): string => buildSettings.VITE_CLIENT_INFO_URL ?? new URL("/client_info", GameConst.CLIENT_CONFIG_URL).href;

const isFine = ({ status }: HttpAnswer): boolean => status >= 200 && status < 400;

/** Takes over the configuration that a native app is packed with; false when it is missing or damaged. */
export function loadAppConfig(): boolean {
  try {
    GameConst.setUpAppConfig(JSON.parse(host().native!.files.readText(APP_NATIVE_FILE)) as AppConfig);
    return true;
  } catch {
    return false;
  }
}

/** Installs the remote configuration; the answer is what went wrong, for the player, or nothing. */
export async function loadClientConfig(): Promise<string | undefined> {
  const url = GameConst.CLIENT_CONFIG_URL;
  LoginLog(`request config: ${url}`);
  try {
    const answer = await httpGet(url, CONFIG_TIMEOUT);
    return isFine(answer) && ClientConfig.initWithRemote(answer.text) ? undefined : "加载配置文件失败，请稍后重试";
  } catch (error) {
    const kind = error instanceof HttpError ? error.kind : "network";
    if (kind === "timeout") return "加载配置文件超时，请检查网络后重试";
    return kind === "abort" ? "加载配置文件失败，请稍后重试" : "加载配置文件失败，请检查网络后重试";
  }
}

/** Looks up the player's address for the login record, which does without it when that takes too long. */
export async function lookUpAddress(): Promise<void> {
  LoginLog("load ip config");
  try {
    const { text } = await httpGet(clientInfoUrl(), ADDRESS_TIMEOUT);
    const { IP } = JSON.parse(text) as { IP?: unknown };
    if (typeof IP === "string" && IP) ClientConfig.IP = IP;
  } catch (error) {
    LoginLog(`the address is not known: ${error instanceof Error ? error.message : error}`);
  }
}

/** One server that internal builds can log in to. */
export interface InternalServerEntry {
  serverName: string;
  url: string;
}

/** The servers to choose from in internal builds; none when they can't be had. */
export async function loadInternalServers(): Promise<InternalServerEntry[]> {
  try {
    const list: unknown = JSON.parse((await httpGet(GameConst.INTERNAL_SERVER_LIST_URL, CONFIG_TIMEOUT)).text);
    return Array.isArray(list) ? (list as InternalServerEntry[]) : [];
  } catch (error) {
    LoginLog(`the list of servers is missing: ${error instanceof Error ? error.message : error}`);
    return [];
  }
}
