import { canRaise } from "#generals/bonds/bond_rules";
import { bondCalls } from "#generals/bonds/schema";
import { CollectType } from "#generals/general_const";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { sendPower } from "./lineup";
import { generalOf } from "./owned";
import { type Boost, boostOf } from "./strength";

type LevelOf = (player: Player, id: number) => number | undefined;

const levels = new Map<CollectType, LevelOf>([[CollectType.General, (player, id) => generalOf(player, id)?.star]]);

/** A room tells the levels of its horses, treasures or tactics, nothing for what is not collected; call it when the module loads. */
export const bondMembers = (kind: CollectType, levelOf: LevelOf): void => void levels.set(kind, levelOf);

/** 桃园结义 can be raised further, 夏侯虎将 and 蜀中先锋 wait to be activated. */
const VETERAN = { 102: 3 };

/** The levels of bonds, by their ids; all generals have their bonuses. */
const bonds = feature({
  name: "bonds",
  // After the members: the client works its red dots out when the bonds come.
  order: 150,
  calls: bondCalls,
  state: ({ isVeteran }): Record<number, number> => (isVeteran ? { ...VETERAN } : {}),
  handlers: {
    rpc_server_bond_upgrade({ player, send, state }, bondId) {
      const row = serverTable("info_collect")[bondId];
      const lv = state[bondId] ?? 0;
      if (!row || !canRaise(row, lv, (id) => levels.get(row.sys)?.(player, id))) return send.rpc_client_bond_upgrade({ bondId, lv }, 0);
      state[bondId] = lv + 1;
      sendPower(player);
      send.rpc_client_bond_upgrade({ bondId, lv: lv + 1 }, 1);
    },
  },
  strengthens: (player): Boost[] =>
    Object.entries(player.of(bonds)).map(([id, lv]) => {
      const { buffId, buffValFactor } = serverTable("info_collect")[id]!;
      return boostOf({ [buffId]: buffValFactor * lv });
    }),
  onEnter({ send, state }) {
    const all = Object.entries(serverTable("info_collect"));
    for (const kind of new Set(all.map(([, { sys }]) => sys))) {
      const ids = all.filter(([, { sys }]) => sys === kind).map(([id]) => Number(id));
      send.rpc_client_bond_list(
        kind,
        ids.map((bondId) => ({ bondId, lv: state[bondId] ?? 0 })),
      );
    }
  },
});
export default bonds;
