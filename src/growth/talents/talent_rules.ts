/** The chances of the qualities in 1/10000, as "weight1" to "weight13". */
export type QualityWeights = Record<string, number>;

export const FIGHT_TYPES = [1, 2, 3, 4];

const SCORES_OF_A_TABLE = 2500;

/** Which of the four tables of weights holds a score, from 0. */
export const qualityTableOf = (score: number): number => Math.max(0, Math.ceil(score / SCORES_OF_A_TABLE) - 1);

/** The weights of a score. A table has rows only where the odds change their course; between two rows they change evenly. */
export function weightsAt(rows: Readonly<Record<string, QualityWeights>> | undefined, score: number): QualityWeights | undefined {
  if (!rows || rows[score]) return rows?.[score];
  const scores = Object.keys(rows).map(Number);
  const [from, to] = [scores.findLast((at) => at < score), scores.find((at) => at > score)];
  if (from === undefined || to === undefined) return undefined;
  const share = (score - from) / (to - from);
  const weights: QualityWeights = {};
  // Rounding the running sum keeps the whole at 10000.
  let [exact, given] = [0, 0];
  for (const key of Object.keys({ ...rows[from], ...rows[to] })) {
    exact += (rows[from]![key] ?? 0) * (1 - share) + (rows[to]![key] ?? 0) * share;
    if (Math.round(exact) > given) weights[key] = Math.round(exact) - given;
    given = Math.round(exact);
  }
  return weights;
}
