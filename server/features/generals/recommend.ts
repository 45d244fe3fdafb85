/*
 * Keeps one list of recommended line-ups that the players of a server share, each under a key made
 * of its template ids. Adding, deleting and voting change the entries; totals and heat are worked
 * out for each viewer when a list is sent. Copying only reads the key and hands the generals to
 * the line-up.
 */
import { GeneralQuality } from "#core/data/tool_const";
import { lineupKey, recommendCalls, type RecommendedLineup, Vote } from "#generals/recommend/schema";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { dice } from "#server/world/dice";
import { shared } from "#server/world/shared";
import { putInTeam, teamOf } from "./lineup";
import { generalOf } from "./owned";

interface Entry {
  /** The votes of the cast, and those of accounts by their uid. */
  support: number;
  anti: number;
  /**
   * One vote for each account: a later one replaces the earlier.
   */
  votes: Map<number, Vote>;
  /** The accounts that recommend it; 0 stands for the cast. */
  authors: Set<number>;
}

/**
 * Keeps the order of the key, on which copying depends.
 */
const idsOf = (key: string): number[] => key.split("_").map(Number);

/** By the line-up's key. The cast has recommended a dozen; a veteran can copy the first. */
const entries = shared(() => {
  const roll = dice("recommend");
  const anyReds = (): number[] => [201005, 202005, 203005, 204005].map((first) => first + roll(8));
  // Line-ups that roll the same key merge in the map, so there can be fewer than twelve. Support
  // starts at 1380 and falls by 120 a place, to 60 for the last, before the roll.
  const lineups = [[201009, 202011, 203008, 204008], ...Array.from({ length: 11 }, anyReds)];
  return new Map<string, Entry>(
    lineups.map((ids, i) => [
      lineupKey(ids),
      { support: 1380 - i * 120 + roll(50), anti: roll(60), votes: new Map(), authors: new Set([0]) },
    ]),
  );
});

/**
 * Accounts' votes are added to the stored figures without changing them. Support 60, anti 10 and
 * one author give a heat of 10 * (60 - 10 + 1) = 510; a negative result becomes 0.
 */
function seenBy({ uid }: Player, [formationId, entry]: [string, Entry]): RecommendedLineup {
  const count = (vote: Vote): number => [...entry.votes.values()].filter((one) => one === vote).length;
  const [support, anti] = [entry.support + count(Vote.FOR), entry.anti + count(Vote.AGAINST)];
  const hot = Math.max(0, 10 * (support - anti + entry.authors.size));
  return { formationId, gTmpIds: idsOf(formationId), hot, support, anti, myJudge: entry.votes.get(uid) ?? 0 };
}

const ownOf = (player: Player): RecommendedLineup[] =>
  [...entries(player.server)].filter(([, { authors }]) => authors.has(player.uid)).map((entry) => seenBy(player, entry));

const sendOwn = ({ player }: { player: Player }): void => player.push(recommendCalls, "rpc_client_general_recommend_list", ownOf(player));

/** The line-ups that players recommend, vote on and copy. */
export default feature({
  name: "recommend",
  calls: recommendCalls,
  handlers: {
    rpc_server_general_recommend_list: sendOwn,
    rpc_server_general_recommend_add({ player, send, server }, gTmpIds) {
      const key = lineupKey(gTmpIds);
      // Only the line-up that the player has now can be recommended, and all of it must be red.
      const allowed =
        key === lineupKey(teamOf(player).map(({ gTmpId }) => gTmpId)) &&
        gTmpIds.every((id) => serverTable("info_generals")[id]?.quality === GeneralQuality.RED) &&
        ownOf(player).length < serverTable("info_recm_misc")[1]!.maxRecommendNum;
      if (allowed) {
        // A line-up already listed keeps its votes and gains an author.
        const entry = entries(server).get(key) ?? { support: 0, anti: 0, votes: new Map(), authors: new Set() };
        entry.authors.add(player.uid);
        entries(server).set(key, entry);
        sendOwn({ player });
      }
      send.rpc_client_general_recommend_add(allowed ? 1 : 0);
    },
    rpc_server_general_recommend_del({ player, send, server }, key) {
      const authors = entries(server).get(key)?.authors;
      const deleted = authors?.delete(player.uid);
      // The last author to leave takes the entry and its votes along; those of the cast stay,
      // because 0 remains among their authors.
      if (!authors?.size) entries(server).delete(key);
      sendOwn({ player });
      send.rpc_client_general_recommend_del(key, deleted ? 1 : 0);
    },
    rpc_server_general_recommend_hot({ player, send, server }) {
      send.rpc_client_general_recommend_hot([...entries(server)].map((entry) => seenBy(player, entry)).sort((a, b) => b.hot - a.hot));
    },
    rpc_server_general_recommend_copy({ player, send }, key) {
      const generals = idsOf(key).flatMap((id) => generalOf(player, id) ?? []);
      // Generals not owned have dropped out, so a missing third class gives "1,2,4" and the copy
      // is refused whole.
      const allowed = generals.map(({ gTmpId }) => serverTable("info_generals")[gTmpId]!.fightType).join() === "1,2,3,4";
      if (allowed) putInTeam(player, generals);
      send.rpc_client_general_recommend_copy(allowed ? 1 : 0);
    },
    rpc_server_general_recommend_judge({ player, send, server }, key, vote) {
      const counted = vote in Vote && entries(server).get(key)?.votes.set(player.uid, vote);
      send.rpc_client_general_recommend_judge(key, vote, counted ? 1 : 0);
    },
  },
  onEnter: sendOwn,
});
