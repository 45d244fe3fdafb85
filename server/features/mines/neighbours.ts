import { type MineMatchEntry, mineCalls } from "#mines/schema";
import { nextHour } from "#mines/work_rules";
import { type Player, feature } from "#server/feature";
import { isUnlocked } from "#server/unlocks";
import { rivalsOf } from "#server/world/people";
import { areaOf, dispatchesOf, homeOf, idOf, infoOf, isWorked, ownerOf } from "./areas";
import { mineMisc, portraitOf } from "./ledger";

import ledger from "./ledger";

const LISTED = 4;

/**
 * New neighbours; those whom the player is robbing stay, and other accounts whose mines are open come before the cast.
 * For a first robbery they come last: it is led to somebody of this list, and only the cast's first points are surely poor.
 */
function rematch(player: Player): void {
  const { server } = player;
  const state = player.of(ledger);
  const busy = dispatchesOf(server, idOf(player)).map(({ oneId }) => oneId);
  const kept = state.nearby.filter((oneId) => busy.includes(oneId));
  const rivals = rivalsOf(player).filter(
    ({ uid, player: account }) => ![...state.nearby, ...state.enemies].includes(String(uid)) && (!account || isUnlocked(account, "KQ")),
  );
  const turnOfAccounts = state.robCount ? -1 : 1000;
  const order = rivals.map(({ uid, player: account }) => ({
    oneId: String(uid),
    turn: account ? turnOfAccounts : homeOf(player).roll(1000),
  }));
  state.nearby = [
    ...kept,
    ...order
      .sort((a, b) => a.turn - b.turn)
      .slice(0, LISTED)
      .map(({ oneId }) => oneId),
  ];
  state.nextMatchTime = nextHour(server.now() + 1, [mineMisc().robAutoRefresh]);
}

function sendMatches(player: Player, op: number): void {
  const state = player.of(ledger);
  if (player.server.now() >= state.nextMatchTime) rematch(player);
  const entryOf = (oneId: string): MineMatchEntry => {
    const area = areaOf(player.server, oneId)!;
    const owner = ownerOf(area);
    const mineTmp = area.points.map((point) => ({
      tmpId: point.mineTmp,
      isEnd: point.isEnd,
      ownerColl: point.ownerColl,
      hasCollect: Number(isWorked(point)),
    }));
    return { ...portraitOf(owner), grade: owner.grade, mineTmp };
  };
  const { nearby, enemies, lastRefreshTime } = state;
  player.push(
    mineCalls,
    "rpc_client_mine_match_info",
    { infos: nearby.map(entryOf), antiInfos: enemies.map(entryOf), lastRefreshTime },
    op,
  );
}

/** The areas that a player may rob, and visits to them. */
export default feature({
  name: "mine_neighbours",
  calls: mineCalls,
  handlers: {
    rpc_server_mine_match_info: ({ player }, op) => sendMatches(player, op),
    rpc_server_mine_match_refresh({ player, send, server }, op) {
      const state = player.of(ledger);
      const ok = server.now() >= state.lastRefreshTime + mineMisc().matchRefreshTime;
      send.rpc_client_mine_match_refresh(Number(ok), op);
      if (!ok) return;
      state.lastRefreshTime = server.now();
      rematch(player);
      sendMatches(player, op);
    },
    rpc_server_goto_mine_info({ send, server }, oneId, flag, op) {
      const area = areaOf(server, oneId);
      if (area) send.rpc_client_goto_mine_info(flag, infoOf(area), op);
    },
    rpc_server_mine_enter: ({ player }, oneId) => void (player.of(ledger).visiting = oneId),
    rpc_server_mine_leave: ({ player }) => void (player.of(ledger).visiting = ""),
  },
});
