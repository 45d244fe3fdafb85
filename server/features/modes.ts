import { int64ToNumArr } from "#core/text/number_text";
import { matchCalls } from "#arenas/schema";
import { mineCalls } from "#mines/schema";
import { alienInvadeCalls, defenceWarCalls } from "#pve/schema";
import { feature } from "../feature";
import { worldDay } from "./login";

const DAY = 86400;

/** Where the player stands in modes that have no server of their own yet. */
export default feature({
  name: "modes",
  calls: [matchCalls, defenceWarCalls, alienInvadeCalls, mineCalls],
  handlers: {
    rpc_server_match_info: ({ send, server }) =>
      send.rpc_client_match_season_info({ endTime: server.now() + 3 * DAY, isAct: 1, crossFlag: 0, rank: 386 }),
    rpc_server_defence_war_info: ({ send, server }) =>
      send.rpc_client_defence_war_info({ dayNo: worldDay(server), curLayerId: 37, maxPassLayerId: 36, selectPropCnt: 0 }),
    rpc_server_alien_invade_info: ({ send, server }) =>
      send.rpc_client_alien_invade_info({ bossIdx: 1, fightTimes: 2, maxDamage: int64ToNumArr(386000), endTime: server.now() + DAY / 2 }),
    rpc_server_mine_info: ({ send }, op) => send.rpc_client_mine_info({ totalMinerNum: 8, disInfos: [{ num: 3 }, { num: 2 }] }, op),
  },
});
