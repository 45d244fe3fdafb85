/*
 * Holds the horses a player owns, which of them are ridden, and the best stars ever reached for
 * each kind. Every new horse comes in through grantHorse, which gives it a hid and passes it to
 * saveHorse, where changed horses are stored too; that is the place that reckons the numbers,
 * updates the history and informs the client. Horses leave through removeHorses, which then calls
 * the listeners gathered by onHorsesGone. The history outlives the horses, so bonds and honor do
 * not depend on keeping them.
 */
import { rewardsToArray } from "#core/data/map_tools";
import { getInt64 } from "#core/text/number_text";
import { AtlasType, CollectType } from "#generals/general_const";
import { TEAM_SLOTS } from "#horses/horse_const";
import { horseCalls, type HorseRecord } from "#horses/schema";
import { onItemsGained } from "#server/deliveries";
import { feature, type Player, wholeNumber } from "#server/feature";
import { bondMembers } from "#server/features/generals/bonds";
import { addHonor, enterHorse } from "#server/features/generals/codex";
import { sendPower } from "#server/features/generals/lineup";
import { type Boost, boostOf } from "#server/features/generals/strength";
import { add, give, take } from "#server/features/items/items";
import { followStanding } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";
import { dice } from "#server/world/dice";
import { effectsOf, feedRefund, horseMisc, kindOf, makeHorse, reckon } from "./breeding";

interface Stable {
  horses: Map<string, HorseRecord>;
  /** By class minus 1. */
  team: string[];
  /**
   * Slots bought on top of initSlotCnt.
   */
  extSize: number;
  /** The best stars by kind. */
  history: Map<number, number>;
  counts: { refreshCnt: number; accquireCnt: number; fusionCnt: number };
  /**
   * The number in the newest hid. It only grows, so the hid of a released horse is not given out
   * again.
   */
  lastId: number;
}

/** Kind, level, stars and stage, from "h1" on: 绝影, 赤兔 and 惊帆 are ridden, and two of them have doubles to fuse. */
const VETERAN = [
  [250503, 46, 7, 4],
  [250501, 61, 13, 25],
  [250402, 48, 3, 0],
  [250503, 1, 0, 0],
  [250402, 6, 1, 0],
  [250403, 1, 0, 0],
  [250303, 12, 2, 0],
  [250201, 3, 0, 0],
  [250202, 1, 0, 0],
] as const;

/**
 * Answers 0 for an item that is no horse, which callers test as false.
 */
const kindOfItem = (itemId: number): number =>
  Number(Object.entries(serverTable("info_horse")).find(([, row]) => row.itemId === itemId)?.[0] ?? 0);

/** The player's horses and the team's four; the bag, release and previews. */
const stable = feature({
  name: "horses",
  calls: horseCalls,
  // Before the bonds, which read the history.
  order: 38,
  state({ isVeteran }): Stable {
    const die = dice("horses");
    const owned = (isVeteran ? VETERAN : []).map(([tmpId, lv, stars, awakenLv], i) => ({
      ...makeHorse(tmpId, { lv, stars, awakenLv, die }),
      hid: `h${i + 1}`,
    }));
    // A Map keeps the last value for a key, so sorting by rising stars leaves the best: 250503
    // occurs with 7 and 0 stars and ends at 7. The nine horses of a veteran make h10 the next hid.
    return {
      horses: new Map(owned.map((horse) => [horse.hid, horse])),
      team: TEAM_SLOTS.map((_, i) => owned.slice(0, 3)[i]?.hid ?? ""),
      extSize: 0,
      history: new Map(owned.toSorted((a, b) => a.stars - b.stars).map(({ tmpId, stars }) => [tmpId, stars])),
      counts: isVeteran ? { refreshCnt: 64, accquireCnt: 35, fusionCnt: 26 } : { refreshCnt: 0, accquireCnt: 0, fusionCnt: 0 },
      lastId: owned.length,
    };
  },
  handlers: {
    rpc_server_horse_apply({ player, send, state }, slot, hid) {
      const { team, horses } = state;
      const horse = horses.get(hid);
      // Two horses of one kind may not ride together. The target slot is left out because its
      // rider gets replaced, and the horse itself because it may be changing slots.
      const twice = team.some((other, i) => i !== slot - 1 && other !== hid && horses.get(other)?.tmpId === horse?.tmpId);
      if (!horse || !TEAM_SLOTS.includes(slot) || twice) return send.rpc_client_horse_apply(0, slot, hid);
      // A horse that already rides swaps places. Moving h2 to slot 1 in h1, h2, h3 first puts h1
      // in slot 2, then h2 in slot 1; the other way round, h1 would be lost from the team.
      if (team.includes(hid)) team[team.indexOf(hid)] = team[slot - 1]!;
      team[slot - 1] = hid;
      send.rpc_client_horse_formation(team);
      sendPower(player);
      followStanding(player);
      send.rpc_client_horse_apply(1, slot, hid);
    },
    rpc_server_horse_pack_size_upgrade({ player, send, state }) {
      const { slotUpCfg, initSlotCnt, maxSlotCnt } = horseMisc();
      // Only the first entry counts: its key is the number of slots in one purchase, its value the
      // cost.
      const [slots, cost] = Object.entries(slotUpCfg)[0]!;
      const room = maxSlotCnt - initSlotCnt;
      if (state.extSize >= room || !take(player, cost)) return send.rpc_client_horse_pack_size_upgrade(0);
      // The last purchase may bring fewer slots. With room for 50 and 45 bought, a step of 10 ends
      // at 50.
      send.rpc_client_horse_pack_size((state.extSize = Math.min(room, state.extSize + Number(slots))));
      send.rpc_client_horse_pack_size_upgrade(1);
    },
    rpc_server_horse_break({ player, send }, hids) {
      const { breakItemId, exBreakReward } = horseMisc();
      // The Set keeps a hid sent twice from being refunded twice. One horse that may not be given
      // up refuses the whole request.
      const horses = [...new Set(hids)].map((hid) => spareHorse(player, hid));
      if (!horses.length || !horses.every((horse) => !!horse)) return send.rpc_client_horse_break(0);
      const refund = {};
      for (const horse of horses) {
        add(refund, { [breakItemId]: feedRefund(horse) });
        // The extra reward grows with the stars: a horse with 2 stars brings it three times.
        if (horse.qua === 5) for (const { id, amount } of rewardsToArray(exBreakReward)) add(refund, { [id]: amount * (horse.stars + 1) });
      }
      removeHorses(player, hids);
      give(player, "horse.break", refund);
      send.rpc_client_horse_break(1);
    },
    rpc_server_horse_preview({ send }, tmpId, itemId, stars, lv) {
      const kind = tmpId || kindOfItem(itemId);
      // An unknown kind or negative stars get no answer. The horse shown is not stored, and its
      // effects are thrown anew each time.
      if (serverTable("info_horse")[kind] && stars >= 0) send.rpc_client_horse_preview(makeHorse(kind, { stars, lv: Math.max(1, lv) }));
    },
    rpc_server_horse_op_notice() {},
  },
  standings: {
    HorseAccquireTotalTemplate: (owner): number => owner.of(stable).counts.accquireCnt,
    HorseFusionTotalTemplate: (owner): number => owner.of(stable).counts.fusionCnt,
    HorseRefreshTotalTemplate: (owner): number => owner.of(stable).counts.refreshCnt,
    // Counts the filled slots among those listed: "1_4" gives 1 when only slot 1 has a rider.
    // Without types, the index becomes -1 and the count 0.
    HorseApplyTemplate: (owner, _, { extraData }): number =>
      String(extraData?.types ?? "")
        .split("_")
        .filter((slot) => owner.of(stable).team[Number(slot) - 1]).length,
  },
  strengthens(owner, { fightType }): Boost[] {
    const horse = horseOf(owner, owner.of(stable).team[fightType - 1]!);
    if (!horse) return [];
    // Dividing by 100 undoes the factor that effectAt applied. Awakening adds up: stage 3 brings
    // the buffs of rows 1, 2 and 3.
    const buffs = [
      ...effectsOf(horse).map(({ id, args }): [string, number] => [id, args[0]! / 100]),
      ...Array.from({ length: horse.awakenLv }, (_, i) => serverTable("info_horse_awaken_level")[i + 1]!.propAddBuff),
    ];
    const own = { attackP: horse.atk, hpP: horse.hp, force: getInt64(horse.force) };
    // reckon already put the effects and the stage into the horse's force, so the buffs give 0
    // here, or they would count twice.
    return [own, ...buffs.map(([id, value]) => ({ ...boostOf({ [id]: value }), force: 0 }))];
  },
  commands: {
    horse: {
      list: { 获得坐骑: "250502", 获得满星坐骑: "250504 40 120", 获得觉醒坐骑: "250505 10 80 24" },
      run(player, id = "", ...words): string | void {
        if (!Object.hasOwn(serverTable("info_horse"), id)) return `there is no horse "${id}"`;
        // Words left out mean 0 stars, level 1 and stage 0. Only kinds of quality 5 accept a stage
        // above 0.
        const [stars, lv, awakenLv] = [
          wholeNumber(words[0] ?? "0", 0, horseMisc().maxHorseStars),
          wholeNumber(words[1] ?? "1", 1, horseMisc().maxLv),
          wholeNumber(words[2] ?? "0", 0, kindOf({ tmpId: Number(id) }).quality === 5 ? 40 : 0),
        ];
        if (stars === undefined || !lv || awakenLv === undefined)
          return "after the kind come its stars, its level and, if it awakens, its stage";
        grantHorse(player, makeHorse(Number(id), { stars, lv, awakenLv }), "test");
      },
    },
  },
  newPlayer(player): void {
    // The starting history is written directly, so saveHorse would take these kinds for known ones
    // and skip their codex entry and honor.
    for (const tmpId of player.of(stable).history.keys()) enterKind(player, tmpId);
  },
  onEnter({ player, send, state }) {
    send.rpc_client_horse_list([...state.horses.values()]);
    send.rpc_client_horse_formation(state.team);
    send.rpc_client_horse_pack_size(state.extSize);
    send.rpc_client_horse_history_info([...state.history].map(([hsTmpId, maxStar]) => ({ hsTmpId, maxStar })));
    sendCounts(player);
  },
});
export default stable;

export const horseOf = (owner: Player, hid: string): HorseRecord | undefined => owner.of(stable).horses.get(hid);
export const horsesOf = (owner: Player): HorseRecord[] => [...owner.of(stable).horses.values()];
export const isBagFull = (owner: Player): boolean => owner.of(stable).horses.size >= horseMisc().initSlotCnt + owner.of(stable).extSize;

/** The horse, if it may be given up. */
export function spareHorse(owner: Player, hid: string): HorseRecord | undefined {
  const horse = horseOf(owner, hid);
  // The quality compared is the reckoned one, which includes what the stage adds, so awakening can
  // put a horse beyond release.
  return horse && !owner.of(stable).team.includes(hid) && horse.qua <= horseMisc().maxQuaCanFree ? horse : undefined;
}

function enterKind(owner: Player, tmpId: number): void {
  enterHorse(owner, tmpId);
  // Honor follows the kind's own quality, whatever the stage adds.
  addHonor(owner, AtlasType.HORSE, serverTable("info_card_misc")[1]!.horse2Honor[kindOf({ tmpId }).quality]!);
}

/** Stores a new or changed horse and tells the client. */
export function saveHorse(owner: Player, horse: HorseRecord, reason: string): void {
  const { horses, history, team } = owner.of(stable);
  const { hid, tmpId, stars } = horse;
  // reckon changes the horse in place, so the object pushed on the next line carries the new
  // numbers.
  horses.set(hid, reckon(horse));
  owner.push(horseCalls, "rpc_client_horse_update", [horse], reason);
  // This has to come before history.set, which makes the kind known.
  if (!history.has(tmpId)) enterKind(owner, tmpId);
  // The -1 lets a first horse with 0 stars enter the history.
  if (stars > (history.get(tmpId) ?? -1)) {
    history.set(tmpId, stars);
    owner.push(horseCalls, "rpc_client_horse_history_update", { hsTmpId: tmpId, maxStar: stars });
  }
  if (team.includes(hid)) sendPower(owner);
}

/** Gives a copy of a horse of `makeHorse` to the player, and answers with its hid. The reason `TAMED` opens the reveal. */
export function grantHorse(owner: Player, horse: HorseRecord, reason: string): string {
  const hid = `h${++owner.of(stable).lastId}`;
  // The deep copy keeps the skill lists apart from those of the offer the horse came from.
  saveHorse(owner, { ...structuredClone(horse), hid }, reason);
  return hid;
}

const mourners: ((owner: Player, hids: readonly string[]) => void)[] = [];
/** Hears of horses that were released or fed to another; call it when the module loads. */
export const onHorsesGone = (hear: (typeof mourners)[number]): void => void mourners.push(hear);

export function removeHorses(owner: Player, hids: string[]): void {
  // The horses are gone before the listeners run, so horseOf finds nothing for these hids there.
  for (const hid of hids) owner.of(stable).horses.delete(hid);
  owner.push(horseCalls, "rpc_client_horse_delete", hids);
  for (const hear of mourners) hear(owner, hids);
}

function sendCounts(owner: Player): void {
  const { refreshCnt, accquireCnt, fusionCnt } = owner.of(stable).counts;
  owner.push(horseCalls, "rpc_client_horse_msn_info", refreshCnt, accquireCnt, fusionCnt);
}

/** Adds one to a total that missions follow. */
export function countOne(owner: Player, total: keyof Stable["counts"]): void {
  owner.of(stable).counts[total]++;
  sendCounts(owner);
  followStanding(owner);
}

// Answers with the best stars of a kind, or undefined for one that was not owned yet.
bondMembers(CollectType.Horse, (owner, tmpId) => owner.of(stable).history.get(tmpId));

// A horse that comes as an item, out of a box, goes into the stable.
onItemsGained((owner, rewards) => {
  for (const { id, amount } of rewardsToArray(rewards)) {
    const tmpId = kindOfItem(id);
    // The items are taken back first, then each one becomes a horse, so an amount of 3 grants
    // three. The size of the bag is not checked, so it can end up over its limit.
    if (tmpId && take(owner, { [id]: amount })) for (let i = 0; i < amount; i++) grantHorse(owner, makeHorse(tmpId), "item");
  }
});
