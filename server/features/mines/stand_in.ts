import { mineCalls } from "#mines/schema";
import { feature } from "#server/feature";

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "mines_stand_in",
  calls: [mineCalls],
  unheard: ["rpc_server_mine_log", "rpc_server_mine_reward_info"],
  handlers: {
    rpc_server_mine_info: ({ send }, op) =>
      send.rpc_client_mine_info(
        { totalMinerNum: 8, disInfos: [{ num: 3 }, { num: 2 }], publicMines: [], proNum: 0, collCount: 0, robCount: 0 },
        op,
      ),
  },
});
