import { int64ToNumArr } from "#core/text/number_text";
import { alienInvadeCalls, defenceWarCalls, pveAdventureCalls } from "#pve/schema";
import { feature } from "#server/feature";
import { worldDay } from "#server/features/login/login";
import { DAY } from "#server/world/time";

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "pve_stand_in",
  calls: [defenceWarCalls, alienInvadeCalls, pveAdventureCalls],
  unheard: ["rpc_server_pve_info"],
  handlers: {
    rpc_server_defence_war_info: ({ send, server }) =>
      send.rpc_client_defence_war_info({ dayNo: worldDay(server), curLayerId: 37, maxPassLayerId: 36, selectPropCnt: 0 }),
    rpc_server_alien_invade_info: ({ send, server }) =>
      send.rpc_client_alien_invade_info({ bossIdx: 1, fightTimes: 2, maxDamage: int64ToNumArr(386000), endTime: server.now() + DAY / 2 }),
  },
  onEnter: ({ send, server }) => send.rpc_client_pve_adventure_main({ beginTime: server.now() - DAY, endTime: server.now() + DAY }),
});
