/*
 * Runs a daily climb through numbered waves. A passed chapter, fought or skipped, brings a choice;
 * a choice turns an offer into a held addition, and what is held strengthens the player's army in
 * the next fight. Pending choices block further fights until they are spent. The handlers check
 * the day and the lock first, then change the state, and the client is sent the new state through
 * tell. The best wave outlives the day and feeds the rank and the standing.
 */
import { Rank_Type } from "#arenas/rank/rank_type";
import { BattleType } from "#battle/battle_const";
import type { RewardMap } from "#core/data/records";
import { feature, type Player, wholeNumber } from "#server/feature";
import { add, give } from "#server/features/items/items";
import { followStanding } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { rewardOfWave, slotsAt } from "#pve/pavilion/pavilion_const";
import { defenceWarCalls, type DefenceWarProp, type DefenceWarSetting } from "#pve/pavilion/schema";
import { armyOf, forceOf, isFighting, robot, startFight } from "#server/battle/start_fight";
import { rankBy } from "#server/features/arenas/rank_kinds";
import { knowRobots, personFor } from "#server/features/player/cards";
import { robot as lord, weaker } from "#server/world/cast";
import { cityOf } from "../city/defense";
import { keep, keepByPresets, rollOffers, veteranAdditions, withAdditions } from "./additions";

const VETERAN_BEST = 36;
/**
 * As an index this spends a choice without taking an offer, and it does so even while presets are
 * on.
 */
const GIVE_UP = -1;
/** The least that a wave is worth, in the player's own force. */
const OUTGROWN = 0.3;
/** Added to a wave's number, it names who leads it. */
const LATER_LORDS = 1900;

/**
 * A new day resets wave, choices, held and offers; best, usesPresets and setting stay. Offers are
 * there only while choices is above 0.
 */
interface State {
  /** The wave to fight next, and the highest ever passed. */
  wave: number;
  best: number;
  choices: number;
  held: DefenceWarProp[];
  offers: DefenceWarProp[];
  usesPresets: boolean;
  setting: DefenceWarSetting;
}

const misc = () => serverTable("info_defence_war_misc")[1]!;
/**
 * After the last wave is passed, wave stands one above maxLayerId. The minimum keeps the row valid
 * then: with a maximum of 400, wave 401 reads row 400.
 */
const waveOf = ({ wave }: State) => serverTable("info_defence_war_layer")[Math.min(wave, misc().maxLayerId)]!;
const slotsOf = (state: State): number => slotsAt(waveOf(state).cid, serverTable("info_defence_war_prop_lock"));

/** The tower defence: every chapter that is passed, fought or at once, brings one choice of an addition for the day. */
const defenceWar = feature({
  name: "defence_war",
  calls: defenceWarCalls,
  state: ({ isVeteran }): State => ({
    wave: isVeteran ? VETERAN_BEST + 1 : 1,
    best: isVeteran ? VETERAN_BEST : 0,
    choices: 0,
    held: isVeteran ? veteranAdditions() : [],
    offers: [],
    usesPresets: false,
    setting: { sets: Array.from({ length: 4 }, () => ({ attrIds: ["", ""], isSet: 0 })) },
  }),
  handlers: {
    rpc_server_defence_war_info(session): void {
      const { player, state, send } = session;
      send.rpc_client_defence_war_setting_info(Number(state.usesPresets), state.setting);
      tell(player, session);
    },
    rpc_server_defence_war_fight({ player, state, send }, dayNo): void {
      // Pending choices have to be made or given up first, and beyond the last wave there is
      // nothing left to fight.
      const allowed = mayAct(player, dayNo) && !state.choices && state.wave <= misc().maxLayerId;
      send.rpc_client_defence_war_fight(Number(allowed));
      if (allowed) fight(player, state);
    },
    rpc_server_defence_war_fast_fight({ player, state, send }, dayNo): void {
      // Only whole chapters count. If a chapter had 10 waves, a best of 36 would give 3 chapters
      // and the day would go on at wave 31.
      const chapters = Math.floor(state.best / misc().chapterLayerNum);
      // A passed wave or an earlier fast fight moves the wave beyond 1, so neither can be followed
      // by another fast fight on the same day.
      const allowed = mayAct(player, dayNo) && state.wave === 1 && chapters > 0;
      if (allowed) {
        const rewards: RewardMap = {};
        for (let cid = 1; cid <= chapters; cid++) add(rewards, serverTable("info_defence_war_chapter")[cid]!.fastPassReward);
        give(player, "defenceWar.fastFight", rewards);
        state.wave = chapters * misc().chapterLayerNum + 1;
        // One choice comes for each chapter, but just one set of offers is rolled here; the next
        // set is rolled when a choice is spent.
        setChoices(state, state.choices + chapters);
      }
      tell(player);
      send.rpc_client_defence_war_fast_fight(Number(allowed));
    },
    rpc_server_defence_war_select_prop({ player, state, send }, index, dayNo): void {
      const done = mayAct(player, dayNo) && state.choices > 0 && choose(state, index);
      tell(player);
      send.rpc_client_defence_war_select_prop(index, Number(done));
    },
    rpc_server_defence_war_swap_prop({ player, state, send }, index, slot, dayNo): void {
      // Without pending choices the offers are empty, so this also refuses a swap that no choice
      // would pay for.
      const done = mayAct(player, dayNo) && index in state.offers && slot in state.held;
      if (done) {
        // The old addition goes with its level. This has to come before setChoices, which rolls
        // the next offers from what is held.
        state.held[slot] = state.offers[index]!;
        setChoices(state, state.choices - 1);
      }
      tell(player);
      send.rpc_client_defence_war_swap_prop(index, slot, Number(done));
    },
    rpc_server_defence_war_setting({ state, send }, setting): void {
      Object.assign(state, { setting, usesPresets: !state.usesPresets });
      send.rpc_client_defence_war_setting_info(Number(state.usesPresets), setting);
      send.rpc_client_defence_war_setting(1);
    },
  },
  newDay: (state) => void Object.assign(state, { wave: 1, choices: 0, held: [], offers: [] }),
  onDay: ({ player }): void => tell(player),
  standings: { DefenceMaxLayerTemplate: (player): number => player.of(defenceWar).best },
  commands: {
    wave: {
      list: { 剑阁来到首领波: "40", 剑阁来到最后一波: "400" },
      run(player, word): string | void {
        // One more than the last wave is allowed, which stands for having passed them all.
        const wave = wholeNumber(word, 1, misc().maxLayerId + 1);
        if (!wave) return `the wave must be from 1 to ${misc().maxLayerId + 1}`;
        player.of(defenceWar).wave = wave;
        reach(player, wave - 1);
      },
    },
    additions: {
      list: { 剑阁获得三次加成选择: "3" },
      run(player, word): string | void {
        const choices = wholeNumber(word, 1, 99);
        if (!choices) return "the choices must be from 1 to 99";
        // Sets the number of pending choices instead of adding to it, and rolls new offers.
        setChoices(player.of(defenceWar), choices);
        tell(player);
      },
    },
  },
});
export default defenceWar;

/** What a wave's generals are worth together: two thirds of what lords of their level usually lead. */
const forceAt = (grade: number): number => grade * (18_000 + 350 * grade);

/** The first chapters' waves are led by lords of the campaign; these go on from their levels. */
knowRobots((uid) => {
  // The number names the row: 1936 is looked up as wave 36. A row whose robot_id differs is led by
  // someone else, so that number is not claimed here.
  const row = serverTable("info_defence_war_layer")[uid - LATER_LORDS];
  if (row?.robot_id !== uid) return undefined;
  // Levels rise by 3 with each chapter: chapter 5 asks for 3 * 6 = 18. At grade 18 forceAt wants
  // 18 * (18,000 + 6,300) = 437,400.
  const leader = lord(uid, 3 * (row.cid + 1));
  return weaker(leader, forceAt(leader.grade) / forceOf(armyOf(leader)));
});

rankBy(Rank_Type.DEFENSE_PAVILION, { value: (player) => player.of(defenceWar).best });

/**
 * The client names the day it acts for, so that a request made before midnight does not touch the
 * waves and additions of the new day.
 */
const mayAct = (player: Player, dayNo: number): boolean => dayNo === player.worldDay && isUnlocked(player, "SWJG") && !isFighting(player);

/**
 * Keeps choices and offers in step: none pending means no offers. Any other number rolls a fresh
 * set, even if it is unchanged, so call it after held has its final content.
 */
function setChoices(state: State, choices: number): void {
  state.choices = choices;
  state.offers = choices ? rollOffers(state.held) : [];
}

/** Presets make all pending choices at once. */
function choose(state: State, index: number): boolean {
  if (state.usesPresets && index !== GIVE_UP) {
    // Each turn sees offers rolled from what the turn before left in held. A choice is spent even
    // when no offer was worth keeping, which is what ends the loop.
    for (; state.choices; setChoices(state, state.choices - 1)) keepByPresets(state.held, state.offers, slotsOf(state), state.setting);
    return true;
  }
  // With all slots full, keep refuses an addition that is not held yet. The choice then stays
  // pending, and the player can still swap or give up.
  const done = index === GIVE_UP || (index in state.offers && keep(state.held, state.offers[index]!, slotsOf(state)));
  if (done) setChoices(state, state.choices - 1);
  return done;
}

/** The waves have a strength of their own, so that who grows comes further. Those that he has outgrown still put up a fight. */
function fight(player: Player, state: State): void {
  // Wave, day and row are fixed at the start, because a new day may reset the state before the
  // fight is settled.
  const [wave, day, row] = [state.wave, player.worldDay, waveOf(state)];
  // The enemy's least force is measured on this army without additions, so holding more does not
  // strengthen the enemy. An own force of 2,000,000 sets that least at 600,000.
  const own = armyOf(player);
  const { sid, grade, scnt } = row.soldierInfo;
  // Those come whom the wave's panel shows.
  const shown = personFor(player, row.robot_id);
  // Empty places in the team have no general's id and are left out.
  const gids = shown.team.map(({ gTmpId }) => gTmpId).filter(Boolean);
  const enemy = { id: row.robot_id, name: "来犯敌军", grade: shown.grade, gids, soldiers: [{ sid, grade, cnt: scnt }] };
  startFight(player, {
    type: BattleType.DefensePavilion,
    attack: robot(Math.max(forceAt(shown.grade), forceOf(own) * OUTGROWN), enemy),
    defence: withAdditions(own, state.held),
    layout: cityOf(player),
    goal: "hold",
    settle({ stars }) {
      const crossDay = Number(day !== player.worldDay);
      // A lost fight changes nothing: the same wave can be tried again.
      if (!stars) return { ext: { crossDay } };
      // Whether the wave was passed before has to be asked before reach raises best; afterwards
      // every pass would look like a repeated one.
      const rewards = rewardOfWave(row, serverTable("info_defence_war_chapter")[row.cid]!, wave <= state.best);
      // A fight won after the day has changed still pays and counts for best, but must not move
      // the new day's wave or bring it a choice.
      if (!crossDay) {
        state.wave++;
        // The last wave of a chapter brings the choice.
        if (row.layerIdx === misc().chapterLayerNum) setChoices(state, state.choices + 1);
      }
      reach(player, wave);
      return { rewards, ext: { crossDay } };
    },
  });
}

/**
 * Passing a wave below the best leaves it as it is. The best is raised first, since the standing
 * is read from it.
 */
function reach(player: Player, passed: number): void {
  const state = player.of(defenceWar);
  state.best = Math.max(state.best, passed);
  tell(player);
  followStanding(player);
}

/**
 * The info handler passes its session as the line; other callers push through the player.
 */
function tell(player: Player, line: Pick<Player, "push"> = player): void {
  const { wave, best, choices, held, offers } = player.of(defenceWar);
  line.push(defenceWarCalls, "rpc_client_defence_war_selected_props", held);
  line.push(defenceWarCalls, "rpc_client_defence_war_can_select_props", offers);
  line.push(defenceWarCalls, "rpc_client_defence_war_info", {
    dayNo: player.worldDay,
    curLayerId: wave,
    maxPassLayerId: best,
    selectPropCnt: choices,
  });
}
