import { type AdInfo, adsCalls } from "#sdk/schema";
import { deliverAdvert, mayAdvertise } from "#server/deliveries";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { take } from "#server/features/items/items";

const adverts = () => serverTable("info_adv");

/** Counts rewarded adverts; a reward needs the credential that was handed out for it. */
const ads = feature({
  name: "ads",
  calls: adsCalls,
  state: () => ({
    infos: [] as AdInfo[],
    /** The credentials that have not been paid for yet, by advert: a report may come long after the next request. */
    open: new Map<number, string>(),
    last: 0,
  }),
  handlers: {
    rpc_server_ads_request(session, id) {
      const { state } = session;
      const info = state.infos.find((other) => other.id === id);
      const row = adverts()[id];
      if (!row || (row.count >= 0 && (info?.cnt ?? 0) >= row.count) || (info?.ts ?? 0) > session.server.now()) return;
      if (!mayAdvertise(session.player, id, {})) return;
      const credential = `advert-${++state.last}`;
      state.open.set(id, credential);
      session.send.rpc_client_ads_request(credential);
    },
    rpc_server_ads_finish(session, id, credential) {
      const { state } = session;
      if (!credential || !adverts()[id]) return;
      // A report that comes again was paid for; its counter confirms it.
      if (credential !== state.open.get(id)) return session.send.rpc_client_ads_info([infoOf(state.infos, id)]);
      state.open.delete(id);
      finish(session.player, id);
    },
    rpc_server_ads_skip(session, id) {
      const cost = adverts()[id]?.skip_need_items;
      if (cost && mayAdvertise(session.player, id, {}) && take(session.player, cost)) finish(session.player, id);
    },
  },
  onEnter: (session) => session.send.rpc_client_ads_info(allInfos(session.state.infos)),
  newDay: (state) => void (state.infos = []),
  onDay: (session) => session.send.rpc_client_ads_info(allInfos(session.state.infos)),
});
export default ads;

/** A counter for each advert: the client keeps the old one of an advert that is missing. */
const allInfos = (known: AdInfo[]): AdInfo[] => Object.keys(adverts()).map((id) => infoOf(known, Number(id)));
const infoOf = (known: AdInfo[], id: number): AdInfo => known.find((info) => info.id === id) ?? { id, cnt: 0, ts: 0 };

function finish(player: Player, id: number): void {
  const state = player.of(ads);
  const info = infoOf(state.infos, id);
  const pause = adverts()[id]?.cd;
  // Without a pause there is no time to wait for: the client's clock may be a second behind, and its dots would go out.
  const next = { id, cnt: info.cnt + 1, ts: pause ? player.server.now() + pause : 0 };
  state.infos = [...state.infos.filter((other) => other.id !== id), next];
  deliverAdvert(player, id, {});
  player.push(adsCalls, "rpc_client_ads_info", [next]);
}
