import { BattleType } from "#battle/battle_const";
import { skipFightCalls, type SkipFightEntry } from "#battle/schema";
import { feature } from "#server/feature";

const listOf = (flags: Map<number, number>): SkipFightEntry[] => [...flags].map(([type, flag]) => ({ type, flag }));

/** Keeps which types of battle a player wants decided at once; each request for a fight says it again. */
export default feature({
  name: "skip_fight",
  calls: skipFightCalls,
  state: () => new Map<number, number>(),
  handlers: {
    rpc_server_set_skip_fight({ state, send }, type, flag) {
      if (type in BattleType) state.set(type, flag ? 1 : 0);
      send.rpc_client_skip_fight_info(listOf(state));
    },
  },
  onEnter: ({ state, send }) => send.rpc_client_skip_fight_info(listOf(state)),
});
