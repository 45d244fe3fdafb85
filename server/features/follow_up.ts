import { legionBattleCalls } from "../../src/legion_events/schema";
import { mineCalls, mineRewardCalls } from "../../src/mines/schema";
import { pveCalls } from "../../src/pve/schema";
import { marketCalls } from "../../src/shop/schema";
import { treasureCalls } from "../../src/treasures/schema";
import { feature } from "../feature";

/** Takes the requests of every entry for which no answer is declared yet; a feature that answers one takes it out here. */
export default feature({
  name: "follow_up",
  calls: [pveCalls, mineCalls, mineRewardCalls, treasureCalls, legionBattleCalls, marketCalls],
  handlers: {
    rpc_server_pve_info() {},
    rpc_server_mine_log() {},
    rpc_server_mine_reward_info() {},
    rpc_server_treasure_recruit_info() {},
    rpc_server_legion_battle_overview() {},
    rpc_server_market_info() {},
  },
});
