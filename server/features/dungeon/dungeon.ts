import { dungeonCalls } from "#dungeon/schema";
import { feature } from "#server/feature";
import { serverTable } from "#server/tables";
import { give, take } from "#server/features/items/items";

const ENERGY = 250018;

/** The team dungeon. */
export default feature({
  name: "dungeon",
  calls: dungeonCalls,
  handlers: {
    rpc_server_dungeon_use_energy_item(session, count) {
      const { recoverEnergyItemId } = serverTable("info_dungeon_misc")["1"]!;
      if (count > 0 && take(session.player, { [recoverEnergyItemId]: count }))
        give(session.player, "dungeon.itemRecoverEnergy", { [ENERGY]: 5 * count });
    },
  },
});
