/*
 * Holds what a player adds to the weapons of the four classes: refine steps, achievements and
 * reforge rolls. The weapons themselves are read through weaponsOf. Refining pays for a step,
 * steps open achievements and reforge slots, and a drawn roll waits in `pending` until it is
 * swapped in or deleted. A class has room for one waiting roll, so a further draw is refused until
 * then. Attributes and power are worked out separately, in smithyBoosts and smithyForce.
 */
import { parseObject } from "#core/data/json";
import { getInt64 } from "#core/text/number_text";
import { random } from "#engine/time/time";
import { type ClassReforgeRolls, magicalCalls, type PendingReforgeRoll, type ReforgeRoll } from "#growth/weapons/schema";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { take } from "#server/features/items/items";
import { sendPower } from "#server/features/generals/lineup";
import { type Boost, boostOf } from "#server/features/generals/strength";
import { weaponsOf } from "./forge";

const CLASSES = [1, 2, 3, 4];
/**
 * One object fills the empty slots of all classes, so a slot must get its roll by assignment;
 * writing into this object would change the others too.
 */
const NO_ROLL: ReforgeRoll = { id: "", val: 0 };

/** Lists are by class minus 1. */
interface Smithy {
  steps: number[];
  /**
   * Ids in the order of activation. Unlike the other lists this one is not split by class: what is
   * in it counts for all four.
   */
  achievements: number[];
  rolls: ClassReforgeRolls[];
  pending: PendingReforgeRoll[];
}

const nothingPending = (fightType: number): PendingReforgeRoll => ({ fightType, slot: 0, prop: NO_ROLL });

/** Any attribute of the pool, with a value from one of its bands. */
function roll(): ReforgeRoll {
  const pool = Object.entries(serverTable("info_magical_xilian_prop_pool"));
  const [id, { propValue }] = pool[Math.floor(random() * pool.length)]!;
  // The weights are summed first, so they need no fixed total. Both ends of a band can come up: 10
  // to 20 has 11 values.
  let at = random() * propValue.reduce((sum, [weight]) => sum + weight, 0);
  const [low, high] = propValue.find(([weight]) => (at -= weight) < 0)![1].value;
  return { id, val: low + Math.floor(random() * (high - low + 1)) };
}

/** Ends the wait of the roll for this slot; nothing when none waits. */
function takePending(owner: Player, fightType: number, slot: number): ReforgeRoll | undefined {
  const { pending } = owner.of(weapons);
  const waiting = pending[fightType - 1];
  // Slot 0 marks that nothing waits, so a request for slot 0 has to be turned away here or it
  // would match.
  if (!slot || waiting?.slot !== slot) return undefined;
  pending[fightType - 1] = nothingPending(fightType);
  return waiting.prop;
}

/** Refining and reforging the divine weapons of a class; the weapons themselves come from the forge. */
const weapons = feature({
  name: "weapons",
  calls: magicalCalls,
  order: 31,
  state: (): Smithy => ({
    steps: CLASSES.map(() => 0),
    achievements: [],
    rolls: CLASSES.map((fightType) => ({ fightType, props: Object.keys(serverTable("info_magical_xilian_slot")).map(() => NO_ROLL) })),
    pending: CLASSES.map(nothingPending),
  }),
  handlers: {
    rpc_server_magical_refine_upstep({ player, send, state: { steps } }, fightType) {
      // The row of the present step holds the price of the next one. A step without a price cannot
      // be passed, and a class outside the list falls back to -1 and ends the same way.
      const cost = serverTable("info_magical_refine_upstep")[steps[fightType - 1] ?? -1]?.upStepCost;
      const allowed = !!cost && take(player, cost);
      if (allowed) {
        steps[fightType - 1]!++;
        send.rpc_client_magical_refine_step_info(steps);
        sendPower(player);
      }
      send.rpc_client_magical_refine_upstep(fightType, allowed ? 1 : 0);
    },
    rpc_server_magical_refine_achievement_act({ player, send, state: { steps, achievements } }, id) {
      const row = serverTable("info_magical_refine_achievement")[id];
      // The class furthest behind decides: steps of 5, 5, 5 and 4 do not reach a row at 5. The
      // steps are not used up.
      const allowed = !!row && !achievements.includes(id) && Math.min(...steps) >= row.step;
      if (allowed) {
        achievements.push(id);
        send.rpc_client_magical_refine_achievement_info(achievements);
        sendPower(player);
      }
      send.rpc_client_magical_refine_achievement_act(id, allowed ? 1 : 0);
    },
    rpc_server_magical_xilian_draw({ player, send, state: { steps, pending } }, fightType, slot) {
      const unlock = serverTable("info_magical_xilian_slot")[slot]?.unlock[fightType];
      // Compared with undefined because an unlock step of 0 opens the slot from the start.
      const free = unlock !== undefined && steps[fightType - 1]! >= unlock && !pending[fightType - 1]!.slot;
      const allowed = free && take(player, serverTable("info_magical_misc")[1]!.xilianCost);
      if (allowed) send.rpc_client_magical_xilian_update_open((pending[fightType - 1] = { fightType, slot, prop: roll() }));
      send.rpc_client_magical_xilian_draw(fightType, slot, allowed ? 1 : 0);
    },
    rpc_server_magical_xilian_swap({ player, send, state: { rolls } }, fightType, slot) {
      const accepted = takePending(player, fightType, slot);
      if (accepted) {
        rolls[fightType - 1]!.props[slot - 1] = accepted;
        send.rpc_client_magical_xilian_update_prop(rolls[fightType - 1]!);
        // The slot is drawn anew for this one, and must hold its new roll by then.
        send.rpc_client_magical_xilian_update_open(nothingPending(fightType));
        sendPower(player);
      }
      send.rpc_client_magical_xilian_swap(fightType, slot, accepted ? 1 : 0);
    },
    rpc_server_magical_xilian_delete({ player, send }, fightType, slot) {
      const discarded = takePending(player, fightType, slot);
      if (discarded) send.rpc_client_magical_xilian_update_open(nothingPending(fightType));
      send.rpc_client_magical_xilian_delete(fightType, slot, discarded ? 1 : 0);
    },
  },
  // Power comes in through the weapon's own stored figure and through smithyForce. Skills and
  // smithy attributes get force 0, set after the spread, so that a power from boostOf does not
  // count on top.
  strengthens: (owner, { fightType }) => [
    ...weaponsOf(owner, fightType).map(({ extra, force }) => ({ ...parseObject<Boost>(extra), atkSpeed: 0, force: getInt64(force) })),
    ...weaponsOf(owner, fightType).flatMap(({ isSkills }) => isSkills.map(({ id, args }) => ({ ...boostOf({ [id]: args }), force: 0 }))),
    ...smithyBoosts(owner, fightType).map((boost) => ({ ...boost, force: 0 })),
    { force: smithyForce(owner, fightType) },
  ],
  onEnter({ send, state }) {
    send.rpc_client_magical_refine_step_info(state.steps);
    send.rpc_client_magical_refine_achievement_info(state.achievements);
    send.rpc_client_magical_xilian_prop_list(state.rolls);
    send.rpc_client_magical_xilian_open_list(state.pending);
  },
});
export default weapons;

/** The attributes that refining and reforging add to the general of a class, as the armoury shows them. */
function smithyBoosts(owner: Player, fightType: number): Boost[] {
  const { steps, achievements, rolls } = owner.of(weapons);
  const { atk = 0, hp = 0 } = serverTable("info_magical_refine_upstep")[steps[fightType - 1]!]!.props ?? {};
  const refined = weaponsOf(owner, fightType).map(({ extra }) => {
    const base = parseObject<Boost>(extra);
    // `atk` and `hp` are parts of 10000: 500 on a base attack of 2000 adds 100.
    return { attack: ((base?.["attack"] ?? 0) * atk) / 10000, hp: ((base?.["hp"] ?? 0) * hp) / 10000 };
  });
  const pool = serverTable("info_magical_xilian_prop_pool");
  const rolled = rolls[fightType - 1]!.props.filter(({ id }) => id);
  const ofFamily = rolled.map(({ id, val }) => {
    const family = pool[id]!.propPrefixId;
    // Rolls of one family strengthen one another, and each gets the bonus for the family's number:
    // values of 10 and 12 with a `prefixProp[2]` of 5 become 15 and 17.
    const count = rolled.filter((other) => pool[other.id]!.propPrefixId === family).length;
    return boostOf({ [id]: val + (serverTable("info_magical_xilian_prefix")[family]!.prefixProp[count] ?? 0) });
  });
  return [...refined, ...achievements.map((id) => boostOf(serverTable("info_magical_refine_achievement")[id]!.props)), ...ofFamily];
}

/** The power that refining and reforging add to the general of a class. */
export function smithyForce(owner: Player, fightType: number): number {
  const { steps, achievements, rolls } = owner.of(weapons);
  const rolled = rolls[fightType - 1]!.props.reduce((sum, { val }) => sum + val, 0);
  // Step 3, two achievements and rolls adding up to 40 make 3600 + 4000 + 400 = 8000. The family
  // bonus stays out of this sum.
  return steps[fightType - 1]! * 1200 + achievements.length * 2000 + rolled * 10;
}
