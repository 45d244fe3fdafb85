/*
 * Handles the calls by which a player strengthens a horse. A handler reads the record from the
 * stable, tests it, pays with take where there is a price, and saves a changed copy; a refused
 * call is answered with 0. Washing takes two calls: the first stores the rolled effects in
 * washedSkills, the second moves them to passiveSkills or drops them. Fusion works on both lists,
 * since a wash may still be undecided when horses are fused.
 */
import { rewardsToArray } from "#core/data/map_tools";
import { random } from "#engine/time/time";
import { WashChoice } from "#horses/horse_const";
import { horseCalls, type HorsePassiveSkill, type HorseRecord } from "#horses/schema";
import { feature } from "#server/feature";
import { give, take } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";
import {
  effectAt,
  effectsOf,
  feedRefund,
  feedSpent,
  horseMisc,
  kindOf,
  levelCost,
  makeHorse,
  MAX_EFFECT_LV,
  reckon,
  rollEffect,
} from "./breeding";
import { countOne, horseOf, removeHorses, saveHorse, spareHorse } from "./stable";

const PEERLESS = 8;

/** Each fed effect raises its like, or fills a free slot, or takes the place of an unlocked effect together with its levels. */
function fuseEffects(kept: HorseRecord, fed: HorseRecord): HorsePassiveSkill[] {
  const effects = effectsOf(kept);
  for (const effect of effectsOf(fed)) {
    // Worked out anew for each fed effect, so one that has just come in can itself be raised or
    // replaced by the next.
    const unlocked = effects.filter(({ uid }) => !kept.lockSkills.includes(uid));
    const like = effects.find(({ id, qua }) => id === effect.id && qua === effect.qua);
    // A random place is drawn only when there is neither a like effect nor a free slot. With every
    // effect locked the list is empty and old stays undefined; the fed effect is then dropped,
    // since the push below needs a free slot too.
    const old = like ?? (effects.length < kept.passiveSkills.length ? undefined : unlocked[Math.floor(random() * unlocked.length)]);
    // The slot keeps its uid, because lockSkills and washedSkills refer to effects by it. Levels
    // add up to the cap: level 3 fed with level 2 becomes 5, if MAX_EFFECT_LV allows. A pushed
    // effect is numbered by its position, so the third gets uid "3".
    if (old) effects[effects.indexOf(old)] = effectAt({ ...effect, uid: old.uid }, Math.min(MAX_EFFECT_LV, old.lv + effect.lv));
    else if (effects.length < kept.passiveSkills.length) effects.push({ ...effect, uid: `${effects.length + 1}` });
  }
  return effects;
}

/** A wash that waits for its decision outlasts a fusion, and takes over the levels and the further effects that it brings. */
const washedAfter = ({ washedSkills }: HorseRecord, effects: readonly HorsePassiveSkill[]): HorsePassiveSkill[] =>
  washedSkills.length
    ? effects.map((effect) => {
        // Paired by uid: the waiting effect stays what the wash rolled but takes the fused level.
        // A slot that the wash did not cover goes in as it is, so accepting the wash later keeps
        // it.
        const washed = washedSkills.find(({ uid }) => uid === effect.uid);
        return washed ? effectAt(washed, effect.lv) : effect;
      })
    : [];

/** What makes a horse better: levels, fusion, washing and awakening. */
export default feature({
  name: "horse_training",
  calls: horseCalls,
  handlers: {
    rpc_server_horse_upgrade({ player, send }, hid) {
      const horse = horseOf(player, hid);
      const cost = horse && levelCost(horse);
      // take comes last because it pays as it answers; a test after it could refuse a player who
      // has already paid.
      if (!horse || !cost || !take(player, { [horseMisc().upGradeCostItemId]: cost })) return send.rpc_client_horse_upgrade(0, hid);
      saveHorse(player, { ...horse, lv: horse.lv + 1 }, "horse.upgrade");
      advance(player, "HorseUpgradeTemplate");
      send.rpc_client_horse_upgrade(1, hid);
    },
    rpc_server_horse_reset({ player, send }, hid) {
      const horse = horseOf(player, hid);
      if (!horse || horse.lv === 1) return send.rpc_client_horse_reset(0, hid);
      saveHorse(player, { ...horse, lv: 1 }, "horse.reset");
      // feedSpent gets the record as it was read, not the saved copy, whose level is already 1.
      give(player, "horse.reset", { [horseMisc().upGradeCostItemId]: feedSpent(horse) });
      send.rpc_client_horse_reset(1, hid);
    },
    rpc_server_horse_lock_skill({ player, send }, hid, uids) {
      const horse = horseOf(player, hid);
      // Starting from the horse's own effects drops unknown uids and keeps the horse's order, so
      // the comparison as text below does not depend on the order in which the client sent them.
      const lockSkills = horse ? effectsOf(horse).flatMap(({ uid }) => (uids.includes(uid) ? uid : [])) : [];
      if (horse && `${lockSkills}` !== `${horse.lockSkills}`) saveHorse(player, { ...horse, lockSkills }, "horse.lock");
      send.rpc_client_horse_lock_skill(horse ? 1 : 0);
    },
    rpc_server_horse_fusion({ player, send }, hid, fedHid) {
      const [kept, fed] = [horseOf(player, hid), spareHorse(player, fedHid)];
      // The refusal has to carry a horse as well, so one is made up when the player has none under
      // this hid.
      if (!kept || !fed || kept === fed || kept.tmpId !== fed.tmpId || fed.hookTs)
        return send.rpc_client_horse_fusion(0, kept ?? makeHorse(250201));
      const { maxHorseStars, breakItemId, exBreakReward } = horseMisc();
      // The fed horse counts as one star beyond its own: 2 and 1 make 4.
      const stars = kept.stars + fed.stars + 1;
      const passiveSkills = fuseEffects(kept, fed);
      const washedSkills = washedAfter(kept, passiveSkills);
      const fused = reckon({ ...kept, stars: Math.min(stars, maxHorseStars), passiveSkills, washedSkills });
      // Stars above the cap pay out only when the fed horse has qua 5. With a cap of 5, horses of
      // 4 and 2 stars make 7, so each reward is given twice over.
      const surplus = fed.qua === 5 && stars > maxHorseStars ? rewardsToArray(exBreakReward) : [];
      give(player, "horse.break", {
        [breakItemId]: feedRefund(fed),
        ...Object.fromEntries(surplus.map(({ id, amount }) => [id, amount * (stars - maxHorseStars)])),
      });
      removeHorses(player, [fedHid]);
      advance(player, "HorseFusionTemplate");
      send.rpc_client_horse_fusion(1, fused);
      saveHorse(player, fused, "horse.fusion");
      countOne(player, "fusionCnt");
    },
    rpc_server_horse_wash({ player, send }, hid, uids) {
      const { washNeed, washCost, lockCost } = horseMisc();
      const horse = horseOf(player, hid);
      // Too few stars leave the list empty, which the test for free effects below then refuses.
      const effects = horse && horse.stars >= washNeed ? effectsOf(horse) : [];
      const washed = effects.filter(({ uid }) => uids.includes(uid));
      const free = effects.filter((effect) => !washed.includes(effect));
      if (!horse || !free.length || !take(player, { ...washCost, ...lockCost[washed.length] })) return send.rpc_client_horse_wash(0, hid);
      // The held effects stand first and the list grows with each roll, so rollEffect sees what is
      // held and what was rolled before. A new effect keeps the uid and level of the one it stands
      // for.
      for (const { uid, lv } of free) washed.push(effectAt(rollEffect(uid, PEERLESS, washed), lv));
      saveHorse(player, { ...horse, washedSkills: washed }, "horse.wash");
      send.rpc_client_horse_wash(1, hid);
    },
    rpc_server_horse_wash_apply({ player, send }, hid, choice) {
      const horse = horseOf(player, hid);
      if (!horse?.washedSkills.length) return send.rpc_client_horse_wash_apply(0, hid);
      // A wash puts held effects first, so holding "3" of three stores 3, 1, 2; sorting by uid as
      // a number restores 1, 2, 3. Any choice but KEEP_NEW leaves the old effects.
      const passiveSkills = choice === WashChoice.KEEP_NEW ? horse.washedSkills.toSorted((a, b) => +a.uid - +b.uid) : horse.passiveSkills;
      saveHorse(player, { ...horse, passiveSkills, washedSkills: [] }, "horse.washApply");
      send.rpc_client_horse_wash_apply(1, hid);
    },
    rpc_server_horse_wake_up({ player, send }, hid) {
      const horse = horseOf(player, hid);
      const awakens = horse && serverTable("info_horse_awaken_misc")[1]!.awaken_need_qua.includes(kindOf(horse).quality);
      // The price stands in the row of the level to be reached. Past the last row there is no
      // cost, and the call is refused.
      const cost = awakens && serverTable("info_horse_awaken_level")[horse.awakenLv + 1]?.cost;
      if (!cost || !take(player, cost)) return send.rpc_client_horse_wake_up(hid, 0, "");
      const woken = { ...horse, awakenLv: horse.awakenLv + 1 };
      saveHorse(player, woken, "horse.wakeUp");
      const bonuses = ({ atk, hp }: HorseRecord) => ({ ZQBD1001: atk, ZQBD1002: hp });
      send.rpc_client_horse_wake_up(
        hid,
        1,
        woken.qua > horse.qua ? JSON.stringify({ bpBefore: bonuses(horse), bpAfter: bonuses(woken) }) : "",
      );
    },
  },
});
