/*
 * Leads a player's match against one enemy legion from payment to reward. The match lives in the
 * player's brawl standing: beginMatch puts it there, book changes it after a fight, and endMatch
 * removes it and pays. Fights are either played through startFight or, by one key, computed in a
 * loop; both ways book their results by the same function. As fights and timers finish later,
 * their callbacks compare the stored match with the one they began with before they count
 * anything. Callers of beginMatch must have checked mayMatch and taken the cost.
 */
import { BattleType } from "#battle/battle_const";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { int64ToNumArr } from "#core/text/number_text";
import { random } from "#engine/time/time";
import { legionBrawlCalls } from "#legion_events/brawl/schema";
import { Fight } from "#server/battle/fight";
import { armyOf, isFighting, startFight } from "#server/battle/start_fight";
import { feature, type Player } from "#server/feature";
import { attributesOf } from "#server/features/generals/strength";
import { give, take } from "#server/features/items/items";
import { playersOf } from "#server/features/legion/roster";
import { tell } from "#server/features/social/channels";
import { serverTable } from "#server/tables";
import { type Legion, legionOf, legions } from "#server/world/legions";
import { findPerson, membersOf, type Person, personOf } from "#server/world/people";
import { sendAchievements } from "./rewards";
import brawl, {
  brawlArmyOf,
  loseScore,
  type Match,
  mayFight,
  MERIT,
  mightOf,
  misc,
  REVENGE,
  sendUser,
  spendStamina,
  Way,
} from "./standing";

/**
 * Taken for a lost fight as well; a match with 100 vigor would allow at most four.
 */
const VIGOR_OF_A_FIGHT = 25;
/** Hundredths of a percent more score for each win in a row. */
const STREAK = 550;
/**
 * Only the first so many living enemies are listed, and only they may be attacked.
 */
const SHOWN = 3;
/** Smaller legions are never matched. */
const LEAST_MEMBERS = 8;
/** Seconds that the fights by one key seem to take. */
const ONE_KEY = 2;
const MATCH_IS_OVER = "本次匹配已结束";

/** The legions that a player may meet. */
export const enemyLegions = ({ server, uid }: Player): Legion[] =>
  legions(server).filter(({ members }) => members.size >= LEAST_MEMBERS && !members.has(uid));

export const mayMatch = (player: Player): boolean => mayFight(player) && !player.of(brawl).match && !isFighting(player);

const scoreFor = ({ grade }: Person): number => 10 + Math.floor(grade / 5);

function sendEnemy(player: Player, { legion, alive, total, wins }: Match): void {
  player.push(legionBrawlCalls, "rpc_client_legion_brawl_enemy_info", { ...legion, aliveMember: alive.length, totalMember: total });
  const shown = alive.slice(0, SHOWN).map((uid) => findPerson(player.server, uid)!);
  // The base score goes out without the streak; scorePer carries the bonus apart, 1100 after two
  // wins.
  const enemies = shown.map((one) => ({ ...one, force: int64ToNumArr(one.force), addScore: scoreFor(one), scorePer: wins * STREAK }));
  player.push(legionBrawlCalls, "rpc_client_legion_brawl_battle_list", enemies);
}

/** Begins a match that has been paid for. The answer comes last: its dialog shows what was sent before. */
export function beginMatch(player: Player, legion: Legion, way = Way.MATCHED): void {
  const standing = player.of(brawl);
  // Weakest first, so the few that are shown come from the weak end of those left.
  const members = membersOf(player.server, legion).sort((a, b) => a.force - b.force);
  const alive = members.map(({ uid }) => uid);
  // A prop of -1 means that none is chosen yet.
  standing.match = { legion, way, alive, total: alive.length, vigor: misc().initVigor, wins: 0, score: 0, prop: -1 };
  standing.matches++;
  sendUser(player);
  // It counts for the achievements of the whole legion.
  for (const fellow of playersOf(player.server, legionOf(player.server, player.uid)!)) {
    if (fellow === player) continue;
    sendUser(fellow);
    sendAchievements(fellow);
  }
  sendEnemy(player, standing.match);
  player.push(legionBrawlCalls, "rpc_client_legion_brawl_match_enemy", 1);
}

/** Pays for the present match, if there is one; `quietly` when it is broken off, and there is no result to show. */
export function endMatch(player: Player, { quietly = false } = {}): void {
  const standing = player.of(brawl);
  const { match } = standing;
  if (!match) return;
  const { wins, score, legion, way } = match;
  const { server, uid } = player;
  // Four wins bring 120 merit and 8 of item 103000; without a win there is nothing.
  const rewards: RewardMap = wins ? { [MERIT]: 30 * wins, 103000: 2 * wins } : {};
  // Removed before anything is paid; a second call then returns early, so a match is paid once.
  standing.match = undefined;
  standing.merit += rewards[MERIT] ?? 0;
  // Whoever has answered an earlier deed may answer this one too.
  if (wins >= misc().boardCondition) {
    standing.feat = { ts: server.now(), matchLname: legion.name, killCnt: wins };
    // On the honour board an account's line has its uid as key, so this reopens the line for all
    // accounts.
    for (const other of server.players) other.of(brawl).attacked.delete(uid);
  }
  if (wins) {
    // The revenge list uses this shifted key. A newer raid on the same legion replaces the older
    // one in raids.
    for (const member of playersOf(server, legion)) member.of(brawl).attacked.delete(REVENGE + uid);
    standing.raids.set(legion.id, { fightType: way, killCnt: wins, score: -score });
    give(player, "lbrawl.fightEnd", rewards);
  }
  // Breaking off hides only the result; the rewards above are still given.
  if (!quietly)
    player.push(legionBrawlCalls, "rpc_client_legion_brawl_battle_end", {
      winCnt: wins,
      score,
      killCnt: wins,
      rewards: rewardsToArray(rewards),
    });
}

/** Books one fight, and answers with the score gained and whether the match goes on. */
function book(player: Player, match: Match, enemy: Person, stars: number): { gain: number; goesOn: boolean } {
  const standing = player.of(brawl);
  match.vigor = Math.max(0, match.vigor - VIGOR_OF_A_FIGHT);
  // Fewer than three stars count as a defeat, which ends the match but has cost vigor already.
  if (stars < 3) return { gain: 0, goesOn: false };
  // Uses the wins before this one: an enemy of grade 40 after two wins gives 18 * 1.11 = 19.98, so
  // 20.
  const gain = Math.round(scoreFor(enemy) * (1 + (match.wins * STREAK) / 10000));
  match.alive = match.alive.filter((uid) => uid !== enemy.uid);
  for (const tally of [match, standing]) {
    tally.wins++;
    tally.score += gain;
  }
  loseScore(player.server, match.legion, gain);
  return { gain, goesOn: match.vigor > 0 && match.alive.length > 0 };
}

const sidesOf = (player: Player, enemy: Person) => ({ attack: brawlArmyOf(player), defence: { ...armyOf(enemy), soldiers: [] } });
/**
 * Counts the wins of the standing, not those of the present match.
 */
const maySkip = (player: Player): boolean => player.of(brawl).wins >= misc().skipBattle;

function challenge(player: Player, match: Match, enemy: Person, skip: boolean): void {
  const { attack, defence } = sidesOf(player, enemy);
  startFight(player, {
    type: BattleType.LegionBrawl,
    attack,
    defence,
    skip,
    settle({ stars, seconds }) {
      const standing = player.of(brawl);
      // The fighting phase may have ended meanwhile; and whoever loses the line before the first blow has lost nothing else.
      const counts = standing.match === match && seconds > 0;
      // A fight that doesn't count leaves goesOn true, so that it can't end a match begun since.
      const { gain, goesOn } = counts ? book(player, match, enemy, stars) : { gain: 0, goesOn: true };
      const mine = { ...attack.user, score: gain, totalScore: standing.score };
      player.push(legionBrawlCalls, "rpc_client_legion_brawl_battle_result", mine, {
        ...defence.user,
        score: -gain,
        totalScore: -match.score,
      });
      // Sent before endMatch, so that the last state of the enemy goes out ahead of the result.
      sendEnemy(player, match);
      if (!goesOn) endMatch(player);
      sendUser(player);
    },
  });
}

function fightAll(player: Player, match: Match): void {
  const control = serverTable("info_battle_control")[serverTable("info_battle_type")[BattleType.LegionBrawl]!.control]!;
  for (let goesOn = true; goesOn;) {
    // Picks among the same few that could be attacked by hand. The list can't run empty, since
    // book stops the loop once nobody is left.
    const enemy = findPerson(player.server, match.alive[Math.floor(random() * Math.min(SHOWN, match.alive.length))]!)!;
    const fight = new Fight({ ...sidesOf(player, enemy), goal: "destroy", ...control }, Math.floor(random() * 2 ** 31));
    // Each round costs vigor, so the loop ends even if every fight is won.
    ({ goesOn } = book(player, match, enemy, fight.playOut().stars));
  }
  sendEnemy(player, match);
  endMatch(player);
  sendUser(player);
}

/** A match of the brawl, from the search for an enemy legion to its end. */
export default feature({
  name: "legion_brawl_match",
  calls: legionBrawlCalls,
  handlers: {
    rpc_server_legion_brawl_match_enemy({ player, send }) {
      const enemies = enemyLegions(player);
      // The item cost is tried only when no stamina could be spent.
      if (!mayMatch(player) || !(spendStamina(player) || take(player, misc().matchCost))) {
        tell(player, "当前无法匹配");
        return send.rpc_client_legion_brawl_match_enemy(0);
      }
      // Walks through the legions in turn: with 7 enemies and no match so far it is index 1, and
      // after 6 matches index 0.
      beginMatch(player, enemies[(player.of(brawl).matches + 1) % enemies.length]!);
    },
    rpc_server_legion_brawl_enemy_info({ player }) {
      const { match } = player.of(brawl);
      if (match) sendEnemy(player, match);
    },
    rpc_server_legion_brawl_select_prop({ player, send }, index) {
      const { match } = player.of(brawl);
      const option = misc().props[index];
      // One test covers two refusals: without a match prop is undefined, and after a choice it is
      // no longer -1. An option without a cost is free.
      if (match?.prop !== -1 || !option || (option[1] && !take(player, option[1])))
        return send.rpc_client_legion_brawl_select_prop(index, 0);
      match.prop = index;
      sendUser(player);
      send.rpc_client_legion_brawl_select_prop(index, 1);
    },
    rpc_server_legion_brawl_property({ player, send }) {
      const might = mightOf(player.of(brawl));
      const generals = personOf(player).team.filter(({ gTmpId }) => gTmpId);
      send.rpc_client_legion_brawl_property(
        generals.map((general) => {
          const { hp, attack } = attributesOf(general, player);
          return { id: general.gTmpId, extra: JSON.stringify({ hp: Math.round(hp * might), attack: Math.round(attack * might) }) };
        }),
      );
    },
    rpc_server_legion_brawl_fight({ player, send, server }, uid, skip) {
      const { match } = player.of(brawl);
      if (!match) tell(player, MATCH_IS_OVER);
      if (!match?.alive.slice(0, SHOWN).includes(uid) || isFighting(player)) return send.rpc_client_legion_brawl_fight(uid, 0, 0);
      const skips = skip === 1 && maySkip(player);
      // The client must know of the skip before the match may end.
      send.rpc_client_legion_brawl_fight(uid, Number(skips), 1);
      challenge(player, match, findPerson(server, uid)!, skips);
    },
    rpc_server_legion_brawl_one_key_fight({ player, server }) {
      // The match is held for the delay below: if it has ended or another fight has begun by then,
      // nothing happens.
      const { match } = player.of(brawl);
      if (!match) tell(player, MATCH_IS_OVER);
      else if (maySkip(player))
        server.after(ONE_KEY, () => player.of(brawl).match === match && !isFighting(player) && fightAll(player, match));
    },
  },
});
