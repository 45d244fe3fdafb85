import { feature } from "#server/feature";
import { take } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { formationCalls, type TroopsInfo } from "#pve/city/schema";

const empty = (): TroopsInfo => ({ generals: [], soldiers: [] });

/** Numbered formations; no fight reads them. */
export default feature({
  name: "formation",
  calls: formationCalls,
  state: () => ({ formations: [empty()], curFormation: 0 }),
  handlers: {
    rpc_server_set_formation({ state, send }, index, troops) {
      const exists = index in state.formations;
      if (exists) send.rpc_client_formation_info(index, (state.formations[index] = troops));
      send.rpc_client_set_formation(index, Number(exists));
    },
    rpc_server_use_formation({ state, send }, index) {
      const exists = index in state.formations;
      if (exists) state.curFormation = index;
      send.rpc_client_use_formation(Number(exists), index);
    },
    rpc_server_unlock_formation({ player, state, send }) {
      const cost = serverTable("info_troops_unlock")[1]!.unlockCost[state.formations.length + 1];
      const paid = !!cost && take(player, cost);
      if (paid) state.formations.push(empty());
      send.rpc_client_all_formation_info(state);
      send.rpc_client_unlock_formation(Number(paid));
    },
  },
  onEnter: ({ state, send }) => send.rpc_client_all_formation_info(state),
});
