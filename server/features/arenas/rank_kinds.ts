/** What each kind of board ranks by. A room hands in its own values with `rankBy`, or a whole board with `rankWith`. */
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RankBoard, RankEntry } from "#arenas/rank/schema";
import { int64ToNumArr } from "#core/text/number_text";
import type { Player } from "#server/feature";
import { board, legionBoard, type Ranking } from "#server/world/boards";
import { dice } from "#server/world/dice";
import { personOf } from "#server/world/people";

type KindRanking = Ranking<Partial<RankEntry>>;

interface Kind {
  ranking: KindRanking;
  make(player: Player, kind: Rank_Type, ranking: KindRanking): RankBoard;
}

/** Until its room says better, an account has come as far as its level suggests; at level 1 it is on no board. */
const TOP_LEVEL = 140;

function upTo(highest: number, fields: KindRanking["fields"], { crossHost = false, make = board as Kind["make"] } = {}): Kind {
  const value = (player: Player): number => Math.round(highest * Math.min(1, (personOf(player).grade - 1) / TOP_LEVEL));
  return { ranking: { value, cast: [Math.ceil(highest / 12), highest], fields, crossHost }, make };
}

const byPower = (make: Kind["make"], fields: KindRanking["fields"] = () => ({})): Kind => ({
  ranking: { value: (player) => personOf(player).force, cast: ({ force }) => force, fields },
  make,
});

/** Everyone on a board of players, to be put into groups. */
const everyone = (player: Player, kind: Rank_Type, ranking: KindRanking) =>
  board(player, kind, { ...ranking, size: Infinity, fields: (score) => ({ score }) });
const sum = (entries: { score: number }[]): number => entries.reduce((total, { score }) => total + score, 0);

/** The three camps are on their board whatever they have scored. */
function campBoard(player: Player, kind: Rank_Type, ranking: KindRanking): RankBoard {
  const all = everyone(player, kind, ranking).board;
  const campOf = (uid: number): number => (uid % 3) + 1;
  const camps = [1, 2, 3]
    .map((campId) => ({ campId, totalScore: sum(all.filter(({ uid }) => campOf(uid) === campId)) }))
    .sort((a, b) => b.totalScore - a.totalScore)
    .map((camp, i) => ({ ...camp, rankOrder: i + 1 }));
  return { board: camps, mine: camps.find(({ campId }) => campId === campOf(player.uid))! };
}

const score = (value: number) => ({ score: value });
const actVal = (value: number) => ({ actVal: value });
const levelId = (value: number) => ({ levelId: value });
const layerId = (value: number) => ({ layerId: value });
/** The value counts levels, ten to a chapter. */
const trial = (value: number) => ({ chapterId: Math.ceil(value / 10), levelId: value && ((value - 1) % 10) + 1 });
const across = { crossHost: true };

const kinds: Record<Rank_Type, Kind> = {
  [Rank_Type.FORCE]: byPower(board),
  [Rank_Type.LEGION]: byPower(legionBoard),
  [Rank_Type.PVE]: upTo(640, levelId),
  [Rank_Type.PVP]: upTo(8600, score),
  [Rank_Type.TRIAL]: upTo(720, trial),
  [Rank_Type.MATCH]: byPower(board, (force) => ({ rankChange: dice("change", force)(9) - 4 })),
  [Rank_Type.TREA_HUNT]: upTo(480, actVal),
  [Rank_Type.DEFENSE_PAVILION]: upTo(320, layerId),
  [Rank_Type.YZ_ZY]: upTo(260_000, score, { ...across, make: campBoard }),
  [Rank_Type.YZ_PLAYER]: upTo(260_000, (totalScore) => ({ totalScore }), across),
  [Rank_Type.MILLION_FORGE]: upTo(180_000, actVal),
  [Rank_Type.WAR_SIMULATE]: upTo(360, actVal),
  [Rank_Type.DEFENSE_PAVILION_ENDLESS]: upTo(90, layerId),
  [Rank_Type.MANEUVER]: upTo(2400, score, across),
  [Rank_Type.ALIEN_INVADE]: upTo(2_600_000_000, (damage) => ({ totalDamage: int64ToNumArr(damage) })),
  [Rank_Type.PVE_ADVENTURE]: upTo(640, levelId),
  [Rank_Type.LEGION_BRAWL_PERSON]: upTo(9000, score, across),
  [Rank_Type.LEGION_BRAWL_LEGION]: upTo(9000, score, { ...across, make: legionBoard }),
  [Rank_Type.DUNGEON_PLAYER]: upTo(42_000, score, across),
  [Rank_Type.DUNGEON_TEAM]: upTo(42_000, score, across),
  [Rank_Type.BHHM_PLAYER]: upTo(520_000, score, across),
  [Rank_Type.BHHM_LEGION]: upTo(520_000, (total) => ({ score: int64ToNumArr(total) }), { ...across, make: legionBoard }),
  [Rank_Type.MILLION_FORGE_LAST]: upTo(240_000, actVal),
};

/** A room's own values for its kind, given once at the top of its file: `rankBy(Rank_Type.TRIAL, { value: (player) => player.of(trial).passed })`. */
export function rankBy(kind: Rank_Type, own: Partial<KindRanking>): void {
  Object.assign(kinds[kind].ranking, own);
}

/** The same for a room that makes the whole board itself, from teams or camps of its own. */
export function rankWith(kind: Rank_Type, make: (player: Player) => RankBoard): void {
  kinds[kind].make = make;
}

/** A board as this player sees it now: for rooms that send it by calls of their own, or pay rewards by `mine.rankOrder`. */
export const rankBoardOf = (player: Player, kind: Rank_Type): RankBoard => kinds[kind].make(player, kind, kinds[kind].ranking);
