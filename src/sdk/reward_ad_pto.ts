import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SentAgain } from "#core/data/sent_again";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { withClock } from "#core/time/with_clock";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { AdInfo, adsCalls } from "./schema";

type Calls = typeof adsCalls;

/** Carries the credential of the advert that the server allows; only the advert handler listens. */
export const ADS_CREDENTIAL_EVENT = "rpc_client_ads_request";

/** The server's side of rewarded adverts: how often each was played, and the exchange that pays for watching one. */
export class RewardAdPto {
  private static readonly _adInfo = new Map<number, AdInfo>();

  @c2s() static rpc_server_ads_request: Send<Calls, "rpc_server_ads_request">;
  @c2s("report") static rpc_server_ads_finish: Send<Calls, "rpc_server_ads_finish">;
  @c2s() static rpc_server_ads_skip: Send<Calls, "rpc_server_ads_skip">;

  @s2c<Calls>()
  static rpc_client_ads_info(infos: AdInfo[]): void {
    for (const info of infos) {
      this._adInfo.set(info.id, info);
      SentAgain.confirmed("rpc_server_ads_finish", (id) => id === info.id);
    }
    withClock(this.announce, this);
  }

  /** Those who listen hold the adverts' cooldowns against the time. */
  private static announce(): void {
    EventManager.Instance.emit(EventConfig.RPC_CLIENT_ADS_INFO);
  }

  @s2c<Calls>()
  static rpc_client_ads_request(credential: string): void {
    EventManager.Instance.emit(ADS_CREDENTIAL_EVENT, credential);
  }

  static rpcServerAdsFinish(id: number, credential: string): void {
    this.rpc_server_ads_finish(id, credential);
  }

  /** The server's counter of an advert, nothing before it has sent one. */
  static getAdInfoById(id: number): AdInfo | undefined {
    return this._adInfo.get(id);
  }
  static getAdTabel(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_ADV, id);
  }
  static getAdGiftTabel(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_ADV_GIFT, id);
  }
}
