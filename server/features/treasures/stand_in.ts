import { BattleType } from "#battle/battle_const";
import { feature } from "#server/feature";
import { trialCalls } from "#treasures/schema";
import { fightSample } from "../battle/fight_sample";

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "treasures_stand_in",
  calls: [trialCalls],
  unheard: ["rpc_server_treasure_recruit_info"],
  handlers: { rpc_server_trial_challenge: ({ player }, skipFlag) => fightSample(player, BattleType.Trial, { skip: !!skipFlag }) },
  onEnter: ({ send }) => send.rpc_client_trial_info({ curLevel: 0, nextLevel: 1, tryTimes: 3 }),
});
