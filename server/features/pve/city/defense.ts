import { BASECAMP_ID } from "#battle/game_obj_const";
import { feature, type Player } from "#server/feature";
import { advance } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { type DefenceUnit, defenseCalls } from "#pve/city/schema";
import { isGeneral, isOuter, tileOf } from "#pve/layout/defence_layout";
import { isOutside, LayoutGrid } from "#pve/layout/layout_grid";
import { type City, isWithinLimits, type Plan, planAt } from "#server/world/city";
import { buildingsOf, gradeOf } from "./buildings";

/** The layout of the city, against which every attack on it is fought. */
const defense = feature({
  name: "defense",
  calls: defenseCalls,
  state: (owner): { units: DefenceUnit[]; saves: number } => ({ units: planFor(owner, 0), saves: 0 }),
  handlers: {
    rpc_server_defense_info: ({ state, send }) => send.rpc_client_defense_info(state.units),
    rpc_server_defense_save({ player: owner, state, send }, units) {
      if (!isAllowed(owner, units)) return;
      const outer = new Map(state.units.filter(isOuter).map((unit) => [unit.bid, unit]));
      state.units = units.map((unit) => outer.get(unit.bid) ?? unit);
      state.saves++;
      advance(owner, "DefenseUpdateTemplate");
      send.rpc_client_defense_info(state.units);
    },
    rpc_server_fetch_cur_recommend_defense({ player: owner, state, send }) {
      const units = planFor(owner, "recommended");
      // Until the editor opens, the city grows by itself.
      if (!isUnlocked(owner, "CF")) send.rpc_client_defense_info((state.units = units));
      send.rpc_client_recommend_info(units);
    },
    rpc_server_apply_formation: ({ player: owner, state, send }) =>
      send.rpc_client_defense_info((state.units = planFor(owner, "recommended"))),
  },
  // Whoever has the recommended layout already has nothing to save when the task comes.
  standings: { DefenseUpdateTemplate: (owner): number => owner.of(defense).saves },
  onEnter: ({ state, send }) => send.rpc_client_defense_info(state.units),
});
export default defense;

export const cityOf = (owner: Player): City => ({ buildings: buildingsOf(owner), units: owner.of(defense).units });

const planFor = (owner: Player, plan: Plan): DefenceUnit[] => planAt(gradeOf(owner, BASECAMP_ID), plan);

/** One camp, the outer wall as it is, no more than the limits, and no building on another or outside. */
function isAllowed(owner: Player, units: readonly DefenceUnit[]): boolean {
  const outerOf = (all: readonly DefenceUnit[]): string =>
    all
      .filter(isOuter)
      .map(({ bid, tmpId, pos }) => [bid, tmpId, pos].join())
      .sort()
      .join();
  const grid = new LayoutGrid();
  const stands = (unit: DefenceUnit): boolean => {
    if (isGeneral(unit)) return unit.bid < 0 && unit.bid >= -4 && !isOutside({ ...tileOf(unit), width: 1, height: 1 });
    const [width, height] = serverTable("info_building")[unit.tmpId]!.size;
    const block = { ...tileOf(unit), width, height };
    if (isOutside(block) || !grid.isFree(block)) return false;
    grid.mark(block, unit.bid);
    return true;
  };
  return (
    new Set(units.map(({ bid }) => bid)).size === units.length &&
    units.filter((unit) => !isGeneral(unit) && unit.tmpId === BASECAMP_ID).length === 1 &&
    outerOf(units) === outerOf(owner.of(defense).units) &&
    isWithinLimits(gradeOf(owner, BASECAMP_ID), units) &&
    units.every(stands)
  );
}
