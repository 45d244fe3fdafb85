/*
 * Keeps the stage of each owned treasure, and works out power and boosts from it and the tables
 * whenever they are asked for. Composing, raising and the command all end in `setStage`, which
 * writes the stage and then brings the client, honor, power and missions up to date. The requests
 * that cost something let `take` decide: only if it succeeds does anything change, and the answer
 * is 1 or 0 accordingly.
 */
import { int64ToNumArr } from "#core/text/number_text";
import { AtlasType, CollectType } from "#generals/general_const";
import { feature, type Player } from "#server/feature";
import { bondMembers } from "#server/features/generals/bonds";
import { addHonor, TREASURE_FORCE } from "#server/features/generals/codex";
import { sendPower } from "#server/features/generals/lineup";
import { type Boost, boostOf } from "#server/features/generals/strength";
import { give, take } from "#server/features/items/items";
import { followStanding } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";
import { treasureCalls, type TreasureRecord } from "#treasures/collection/schema";
import { fragmentsBetween, percentAt } from "#treasures/collection/stage_rules";

/** The stages of the owned treasures, by their ids. */
type Stages = Map<number, number>;

/** Some of each class. */
const VETERAN = {
  220102: 4,
  220103: 3,
  220104: 2,
  220105: 6,
  220202: 2,
  220203: 1,
  220205: 3,
  220208: 2,
  220301: 2,
  220303: 1,
  220412: 1,
  220414: 0,
};
/** A treasure's power is shared by a whole line-up. */
const LINE_UP = 4;

/**
 * A treasure's row together with the rules of its quality. An unknown id gives undefined, so ids
 * from a request or a command need a check, while those of owned treasures are used without one.
 */
function rowsOf(tid: number) {
  const row = serverTable("info_treasure")[tid];
  return row && { ...row, rules: serverTable("info_treasure_qulity")[row.quality]! };
}

function forceOf(tid: number, star: number): number {
  const { quality, rules } = rowsOf(tid)!;
  // Measured against the full stage: there the force is `TREASURE_FORCE` times the quality, and a
  // stage with half the percentage of the last one has half of that.
  return Math.round((TREASURE_FORCE * quality * percentAt(rules, star)) / percentAt(rules, rules.maxStar));
}

const recordOf = (tid: number, star: number): TreasureRecord => ({ tid, star, grade: 0, force: int64ToNumArr(forceOf(tid, star)) });

function boostBy(tid: number, star: number): Boost {
  const { specialAttr, rules } = rowsOf(tid)!;
  // The table holds the values at 100 percent: a base of 200 at 150 percent gives 300.
  const buffs = Object.entries(specialAttr).map(([key, base]) => [
    serverTable("info_treasure_attr")[key]!.attrId,
    (base * percentAt(rules, star)) / 100,
  ]);
  // `force` comes after the spread, so it replaces one that `boostOf` may bring. Each of the four
  // gets a quarter: 1000 becomes 250.
  return { ...boostOf(Object.fromEntries(buffs)), force: forceOf(tid, star) / LINE_UP };
}

/** Composing and raising treasures, and essence for their fragments. Grades can't be raised. */
const collection = feature({
  name: "treasures",
  calls: treasureCalls,
  // The keys of an object are strings, and without `Number` the ids of the requests wouldn't find
  // them in the map.
  state: ({ isVeteran }): Stages => new Map(Object.entries(isVeteran ? VETERAN : {}).map(([tid, star]) => [Number(tid), star])),
  handlers: {
    rpc_server_treasure_compose({ player, send, state }, tid) {
      const row = rowsOf(tid);
      // The checks stand before `take`, so an unknown or already owned treasure costs no
      // fragments.
      const paid = row && !state.has(tid) && take(player, { [row.fragmentId]: row.rules.composeCost });
      if (paid) setStage(player, tid, 0);
      send.rpc_client_treasure_compose(tid, paid ? 1 : 0);
    },
    rpc_server_treasure_up_star({ player, send, state }, tid) {
      // `Infinity` stands for a treasure that isn't owned: it is never below `maxStar`, so nothing
      // is taken. Stage 0 is owned and can be raised.
      const [row, star = Infinity] = [rowsOf(tid), state.get(tid)];
      const paid = row && star < row.rules.maxStar && take(player, { [row.fragmentId]: fragmentsBetween(row.rules, star, star + 1) });
      if (paid) setStage(player, tid, star + 1);
      send.rpc_client_treasure_up_star(tid, paid ? 1 : 0);
    },
    rpc_server_treasure_upgrade: ({ send }, tid) => send.rpc_client_treasure_upgrade(tid, 0),
    rpc_server_treasure_convert({ player, send }, tid, count) {
      const row = rowsOf(tid);
      // The count is checked before the price is worked out from it, as a negative one would make
      // a negative price. Were `scoreItemNum` 10, a count of 3 would cost 30 for 3 fragments.
      const paid =
        row && count > 0 && take(player, { [serverTable("info_treasure_sundry")[1]!.treasureScoreItem]: count * row.rules.scoreItemNum });
      if (paid) give(player, "treasure.convert", { [row.fragmentId]: count });
      send.rpc_client_treasure_convert(tid, paid ? 1 : 0);
    },
  },
  standings: { TreasureComposeTemplate: (player): number => player.of(collection).size },
  strengthens: (player, { fightType }): Boost[] =>
    [...player.of(collection)].filter(([tid]) => rowsOf(tid)!.type === fightType).map(([tid, star]) => boostBy(tid, star)),
  commands: {
    treasure: {
      list: { 传国玉玺满阶: "220501 100" },
      run(player, id, stage = "0"): string | void {
        const [tid, star] = [Number(id), Number(stage)];
        const row = rowsOf(tid);
        // A word that is no number becomes NaN, which `isInteger` refuses. Without a stage the
        // command takes 0, as composing does.
        if (!row || !Number.isInteger(star) || star < 0 || star > row.rules.maxStar) return "name a treasure and its stage";
        setStage(player, tid, star);
      },
    },
  },
  onEnter: ({ send, state }) => send.rpc_client_treasure_all_info([...state].map(([tid, star]) => recordOf(tid, star))),
});
export default collection;

function setStage(player: Player, tid: number, star: number): void {
  const stages = player.of(collection);
  // Must be read before the new stage is set. What isn't owned counts as -1, so composing is one
  // step, from -1 to 0, and going from 2 to 5 is three.
  const steps = star - (stages.get(tid) ?? -1);
  stages.set(tid, star);
  player.push(treasureCalls, "rpc_client_treasure_info", recordOf(tid, star));
  // Honor comes for each step upwards. The command can also lower a stage, and that takes none
  // back.
  if (steps > 0) addHonor(player, AtlasType.TREASURE, steps * serverTable("info_card_misc")[1]!.bw2Honor[rowsOf(tid)!.quality]!);
  sendPower(player);
  followStanding(player);
}

// Stage 0 is answered with undefined, just like a treasure that isn't owned.
bondMembers(CollectType.Treasure, (player, tid) => player.of(collection).get(tid) || undefined);
