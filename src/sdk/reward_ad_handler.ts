import { AudioManager } from "#core/audio/audio_manager";
import { ClientConfig } from "#core/settings/client_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { type Tap, tapGuard } from "#engine/input/tap_guard";
import { host } from "#host/host";
import { coverUntilPassed } from "#net/await_answer";
import { ADS_CREDENTIAL_EVENT, RewardAdPto } from "./reward_ad_pto";
import type { AdInfo } from "./schema";
import { SDK } from "./sdk";
import type { AdCallback } from "./sdk_imp";

/** Real seconds after which the next advert may be asked for, whatever has become of this one. */
const CREDENTIAL_SECONDS = 15;
const ADVERT_SECONDS = 180;

/** One advert from the request to its end. */
interface AdRequest {
  id: number;
  /** The player's card spares watching it. */
  vip: boolean;
  callback?: AdCallback;
  /** The one that has asked for it. */
  tap?: Tap;
  /** The advert has taken over, and the game is silent. */
  playing?: boolean;
  /** The newest that the server has handed out. */
  credential?: string;
}

/** Plays rewarded adverts, one at a time; every feature that gives something for watching one calls it. */
export class RewardAdHandler {
  private static _hasInit = false;
  /** The advert in progress. */
  private static _current?: AdRequest;
  private static readonly _infoUpdateListners = new Map<object, () => void>();
  private static readonly timers = { id: "RewardAdHandler" };

  /** Called once the main screen stands. */
  static init(): void {
    if (this._hasInit) return;
    if (ClientConfig.isSupportAds) SDK.initAd();
    else if (ClientConfig.isMeantForAds) console.log("当前版本没有接入平台SDK，不提供广告");
    EventManager.Instance.on(ADS_CREDENTIAL_EVENT, this.onCredentialReturn, this);
    EventManager.Instance.on(EventConfig.RPC_CLIENT_ADS_INFO, this.onAdInfoUpdate, this);
    console.log("RewardAdHandler Ad init finish");
    this._hasInit = true;
  }

  /** Shows an advert; while another one is in progress nothing happens. */
  static playAd(id: number, callback?: AdCallback): void {
    console.log(`call play ad: ${id}, isPlaying=${!!this._current}`);
    this.request({ id, vip: false, callback });
  }

  /** The same for players whose card gives the reward without the advert. */
  static vipPlayAd(id: number, callback?: AdCallback): void {
    this.request({ id, vip: true, callback });
  }

  private static request(request: AdRequest): void {
    if (this._current) return;
    this._current = { ...request, tap: tapGuard.lastTap };
    this.giveUpAfter(CREDENTIAL_SECONDS);
    RewardAdPto.rpc_server_ads_request(request.id);
    coverUntilPassed();
  }

  /** Pays for what an advert would have given. */
  static pay2SkipAd(id: number): void {
    RewardAdPto.rpc_server_ads_skip(id);
  }

  private static giveUpAfter(seconds: number): void {
    GlobalSchedule.Instance.scheduleOnceByRealTime(this.giveUp, seconds, this.timers);
  }

  private static readonly giveUp = (): void => {
    RewardAdHandler.end();
    TipsManager.Instance.showTips("广告请求超时，请稍后重试");
  };

  /** Makes room for the next advert. */
  private static end(): void {
    if (this._current?.playing) AudioManager.ins.resumeGameSound();
    this._current = undefined;
    GlobalSchedule.Instance.unscheduleByRealTime(this.giveUp, this.timers);
  }

  private static onCredentialReturn(credential: string): void {
    console.log("onCredentialReturn");
    const request = this._current;
    // Nobody waits for it any more.
    if (!request) return;
    request.credential = credential;
    // The one that started the advert was the late answer to a request that had been given up.
    if (request.playing) return;
    const { id, callback } = request;
    if (request.vip) {
      RewardAdPto.rpcServerAdsFinish(id, credential);
      this.end();
      // The button that has asked for it is at hand again.
      tapGuard.targetChanged(request.tap);
      callback?.(true, true);
      return;
    }
    request.playing = true;
    AudioManager.ins.pauseGameSound();
    const placement = this.getPlacement(id) || SDK.placementOf(id);
    if (!placement) {
      TipsManager.Instance.showTips(`获取广告位失败(${id})`);
      this.end();
      callback?.(false, false);
      return;
    }
    this.giveUpAfter(ADVERT_SECONDS);
    SDK.showAd(placement, (ok, finished, error) => {
      // An advert that ends after its time still counts; only the next one is no longer its business.
      if (this._current === request) this.end();
      if (ok && finished) {
        RewardAdPto.rpcServerAdsFinish(id, request.credential!);
        callback?.(ok, finished, error);
      } else if (error) {
        TipsManager.Instance.showTips(error.message);
      }
    });
  }

  private static getPlacement(id: number): string {
    switch (host().platform) {
      case "android":
        return RewardAdPto.getAdTabel(id)?.android ?? "";
      case "ios":
        return RewardAdPto.getAdTabel(id)?.ios ?? "";
      case "wechat":
      case "huawei":
        return ClientConfig.getAdUnitId(id);
      default:
        return "";
    }
  }

  private static onAdInfoUpdate(): void {
    for (const [target, callback] of [...this._infoUpdateListners]) callback.call(target);
  }

  /** Calls back on every change of the adverts' counters, once for each target. */
  static addAdInfoUpdate(target: object, callback: () => void): void {
    this._infoUpdateListners.set(target, callback);
  }
  static removeAdInfoUpdate(target: object): void {
    this._infoUpdateListners.delete(target);
  }

  static getAdInfoById(id: number): AdInfo | undefined {
    return RewardAdPto.getAdInfoById(id);
  }

  /** Plays left; 1 for an advert without limit, 0 for one that doesn't exist. */
  static getAdLeftPlayCnt(id: number): number {
    const count = RewardAdPto.getAdTabel(id)?.count ?? 0;
    return count < 0 ? 1 : count - (this.getAdInfoById(id)?.cnt ?? 0);
  }

  /** Seconds until the advert may be played again. */
  static getAdCdWithSec(id: number): number {
    return Math.max(0, Math.floor((this.getAdInfoById(id)?.ts ?? 0) - ServerClock.serverTime));
  }

  static checkAdCanPlay(id: number): boolean {
    return this.getAdLeftPlayCnt(id) > 0 && this.getAdCdWithSec(id) <= 0;
  }
}
