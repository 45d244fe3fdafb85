import { parseObject } from "#core/data/json";
import { versionCompare } from "#core/settings/version";
import { app } from "#engine/scene/app";
import { loadBundle, loadedBundle, type PrefabAsset } from "#engine/assets/assets";
import { Component, component } from "#engine/scene/component";
import { TouchEvent } from "#engine/input/touch";
import type { Label } from "#engine/text/label";
import { instantiate } from "#engine/scene/prefab";
import type { ProgressBar } from "#engine/drawing/progress_bar";
import { clock } from "#engine/time/time";
import { host } from "#host/host";
import { type HttpAnswer, HttpError, httpGet } from "#host/http";
import { HotUpdate, HotUpdateState } from "./hot_update";

/** What the boot reads of the configuration that a native app is packed with. */
interface AppConfig {
  clientVersion: string;
  /** Scheme and host of the configuration server. */
  clientCfgDomain: string;
  serverType: string;
  channel: string;
}

/** What it reads of the remote one. */
interface VersionConfig {
  gVersion: string;
  verifyVersion?: string;
}

const APP_FILE = "app_native_cfg.json";
const MANIFEST_FILE = "resources/project.json";
/** Local storage: the version of the scripts that are installed. */
const VERSION_KEY = "native_client_version";
const CONFIG_TIMEOUT = 5000;
const MOST_REQUESTS = 30;
/** Seconds after which the player may start anew: unlike files, code that hangs can't be called off and asked for again. */
const SLOW = 20;

const NO_MANIFEST: Partial<Record<HotUpdateState, string>> = {
  [HotUpdateState.ERROR_NO_LOCAL_MANIFEST]: "本地 Manifest 文件读取失败，请联系客服反馈。",
  [HotUpdateState.ERROR_DOWNLOAD_MANIFEST]: "Manifest 文件下载失败，请重启后重试",
  [HotUpdateState.ERROR_PARSE_MANIFEST]: "Manifest 文件解析失败，请重启后重试",
};

/** The game's code, which is not part of the boot. */
let loadScripts = (): Promise<unknown> => import("#scripts");

/** Replaces where the code comes from; for tests. */
export function setScripts(load: () => Promise<unknown>): void {
  loadScripts = load;
}

/**
 * The splash screen: updates a native app, then loads the game's code and its main scene, and shows how far it has come.
 * The number in its corner tells where a player is stuck.
 */
@component("Splash")
export class Splash extends Component {
  loadingBar!: ProgressBar;
  lblStatus!: Label;
  lblPercent!: Label;
  lblStep!: Label;
  lblVersion!: Label;

  private appConfig!: AppConfig;
  private remoteClientVersion = "1.0.0";
  private hotUpdate?: HotUpdate;
  private loadConfigCount = 0;
  /** The bar creeps up to here while something loads. */
  private ahead = 0;
  private hasCode = false;
  /** Some of the code has come broken, or not at all; what is only slow to come needn't be fetched anew. */
  private isBroken = false;

  override start(): void {
    this.step("S00");
    const { platform, native } = host();
    // Else a phone goes dark in the middle of a fight; store apps see to that themselves.
    if (!native && platform !== "desktop") host().keepScreenOn();
    console.log(`run with platform: ${platform}`);
    if (native) {
      console.log(`app version name: ${this.getAppVersion()}`);
      void this.loadAppConfig();
    } else this.loadAssets();
  }

  override onDestroy(): void {
    this.hotUpdate?.destroy();
    loadedBundle("main")?.get("scene_splash", "scene")?.decRef();
  }

  /** A load says nothing until it is done; the player sees all the same that something happens. */
  override update(dt: number): void {
    const left = this.ahead - this.loadingBar.progress;
    if (left > 0) this.loadingBar.progress += left * Math.min(1, dt / 2);
  }

  private step(code: string): void {
    this.lblStep.text = `(${code})`;
    this.lblStep.node.active = true;
  }

  private status(text: string): void {
    this.lblStatus.text = text;
    this.lblStatus.node.active = true;
  }

  private getAppVersion(): string {
    return host().native?.callStatic("AppUtils", "getVersionName") || "1.0.0";
  }

  // --- native apps: configuration -----------------------------------------------------------------------------------

  private async loadAppConfig(): Promise<void> {
    this.step("S01");
    const { storage } = host();
    const config = parseObject<AppConfig>(host().native!.files.readText(APP_FILE));
    if (typeof config?.clientVersion !== "string")
      return this.status("读取游戏本地配置文件失败，请卸载重装后重试，如无法解决，请联系游戏客服处理");
    console.log(`app config loaded: ${JSON.stringify(config)}`);
    this.appConfig = config;
    const stored = storage.get(VERSION_KEY);
    if (!stored || versionCompare(stored, config.clientVersion) < 0) storage.set(VERSION_KEY, config.clientVersion);
    this.lblVersion.text = `v${storage.get(VERSION_KEY)}`;
    this.lblVersion.node.active = true;
    // What an older app has downloaded would hide the newer files of this one.
    if (await HotUpdate.dropOlderDownloads(config.clientVersion)) {
      // Damaged ones may have been newer; without them the app has what it was packed with.
      storage.set(VERSION_KEY, config.clientVersion);
      this.reloadGame();
    } else await this.loadClientConfig();
  }

  private async loadClientConfig(): Promise<void> {
    this.step("S02-1");
    const { clientCfgDomain, serverType, channel } = this.appConfig;
    const url = `${clientCfgDomain}/configs/native/${serverType}/${channel}/config.json?v=${clock.now()}`;
    console.log(`request config: ${url}`);
    this.loadConfigCount++;
    let answer: HttpAnswer;
    try {
      answer = await httpGet(url, CONFIG_TIMEOUT);
    } catch (error) {
      const late = error instanceof HttpError && error.kind === "timeout";
      return this.loadConfigError(late ? "加载配置文件超时，请检查网络后重试" : "加载配置文件失败，请检查网络后重试");
    }
    if (answer.status < 200 || answer.status > 399) {
      console.error("load config fail");
      return this.reloadGame();
    }
    const config = parseObject<VersionConfig>(answer.text);
    if (typeof config?.gVersion !== "string") return this.loadConfigError("加载配置文件失败，请检查网络后重试");
    console.log("config loaded");
    this.configLoaded(config);
  }

  private loadConfigError(text: string): void {
    if (this.loadConfigCount < MOST_REQUESTS) return this.scheduleOnce(() => void this.loadClientConfig(), 2);
    this.status(text);
    this.node.on(TouchEvent.END, this.reloadGame, this);
  }

  private configLoaded({ gVersion, verifyVersion }: VersionConfig): void {
    this.step("S02-2");
    const reviewed =
      this.appConfig.serverType === "release" && !!verifyVersion && versionCompare(this.getAppVersion(), verifyVersion) === 0;
    if (reviewed) return this.loadAssets();
    const local = host().storage.get(VERSION_KEY) ?? "";
    console.log(`configLoaded localVersion: ${local}, remoteVersion:${gVersion}`);
    this.remoteClientVersion = gVersion;
    if (versionCompare(local, gVersion) < 0) this.checkFileHotUpdate();
    else this.loadAssets();
  }

  // --- native apps: update ------------------------------------------------------------------------------------------

  private checkFileHotUpdate(): void {
    console.log("checkFileHotUpdate");
    this.step("S03");
    this.hotUpdate = new HotUpdate();
    const onState = (state: HotUpdateState): void => this.hotUpdateStatusBack(state);
    this.hotUpdate.init({ nativeUrl: MANIFEST_FILE }, onState, (share, done, total) => {
      this.loadingBar.progress = share;
      this.lblPercent.text = `${done}/${total}`;
    });
    this.hotUpdate.checkUpdate();
  }

  private hotUpdateStatusBack(state: HotUpdateState): void {
    console.log(`!!! HotUpdate ${HotUpdateState[state]} !!!`);
    const problem = NO_MANIFEST[state];
    if (problem) this.status(problem);
    else if (state === HotUpdateState.ALREADY_UP_TO_DATE) this.allReadyUpToDate();
    else if (state === HotUpdateState.UPDATE_FINISHED) this.hotUpdateFinish();
    else if (state === HotUpdateState.NEW_VERSION_FOUND) {
      this.status("有新版本，准备更新，请稍后。");
      this.loadingBar.progress = 0;
      this.lblPercent.node.active = true;
      this.scheduleOnce(() => this.hotUpdate!.hotUpdate(), 1);
    } else if (state === HotUpdateState.UPDATE_FAILED) {
      this.status("游戏更新失败：部分文件下载失败，请重启后重试");
      this.lblPercent.node.active = false;
    }
  }

  private allReadyUpToDate(): void {
    this.step("S04");
    const fileVersion = HotUpdate.remoteVersion;
    console.log(`allReadyUpToDate fileVersion:${fileVersion}, configVersion:${this.remoteClientVersion}`);
    if (versionCompare(fileVersion, this.remoteClientVersion) >= 0) host().storage.set(VERSION_KEY, this.remoteClientVersion);
    this.loadAssets();
  }

  private hotUpdateFinish(): void {
    this.step("S04");
    this.status("更新完毕，游戏即将重启，请稍后。");
    // What is installed now, even if the configuration has announced another version.
    host().storage.set(VERSION_KEY, HotUpdate.remoteVersion);
    this.reloadGame();
  }

  private reloadGame(): void {
    console.log("call reload game");
    if (!host().native) return void this.reloadPage();
    this.scheduleOnce(() => {
      console.log("call game.restart");
      host().reload();
    }, 1);
  }

  private async reloadPage(): Promise<void> {
    // The game may have gone on meanwhile.
    const isWaiting = (): boolean => this.isValid && !this.hasCode;
    const fail = (): void => void (isWaiting() && this.status("请检查网络后重试"));
    this.status("载入中...");
    try {
      if (this.isBroken) await host().renewCode?.();
    } catch {
      return fail();
    }
    if (isWaiting()) host().reload(fail);
  }

  // --- the game -----------------------------------------------------------------------------------------------------

  private loadAssets(): void {
    this.step("S05");
    this.status("载入中...");
    void this.loadGame();
  }

  private async loadGame(): Promise<void> {
    if (host().platform === "wechat") {
      await this.attempt("S06", 0.2, () => host().loadSubPackage("scripts"));
      this.show(0.2, "载入中.");
    }
    this.scheduleOnce(this.offerRestart, SLOW);
    await this.attempt("S07", 0.4, () =>
      loadScripts().catch((error: unknown) => {
        this.isBroken = true;
        throw error;
      }),
    );
    this.hasCode = true;
    this.unschedule(this.offerRestart);
    this.node.off(TouchEvent.END, this.reloadGame, this);
    this.show(0.4, "载入中..");
    const bundle = await this.attempt("S08", 0.8, () => loadBundle("main_scene"));
    this.show(0.8, "载入中...");
    const scene = await this.attempt("S09", 1, () => bundle.load<PrefabAsset>("scene_main", "scene"));
    this.loadingBar.progress = 1;
    this.lblStatus.node.active = false;
    this.step("S10");
    app.runScene(instantiate(scene.addRef()));
  }

  private offerRestart(): void {
    this.status("载入较慢，点击屏幕重试");
    this.node.on(TouchEvent.END, this.reloadGame, this);
  }

  private show(progress: number, text: string): void {
    this.loadingBar.progress = progress;
    this.status(text);
  }

  /** Loads something, however often it takes: the player may be waiting for the network. */
  private async attempt<T>(code: string, progress: number, load: () => Promise<T>): Promise<T> {
    this.ahead = progress;
    for (;;) {
      this.step(code);
      try {
        return await load();
      } catch (error) {
        console.warn(`(${code}) is tried again:`, error);
        await new Promise<void>((next) => this.scheduleOnce(() => next(), 1));
      }
    }
  }
}
