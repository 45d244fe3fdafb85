import type { RewardMap } from "#core/data/records";

/** What one piece costs in ingots at the black market, or else in the legion's shop, where contribution is worth about as much. */
const PRICES: Partial<Record<string, number>> = {
  101000: 1,
  101001: 0.01,
  103000: 10,
  103001: 20,
  103005: 180,
  103010: 300,
  103011: 200,
  // By the horse that is released for it.
  103019: 280,
  103020: 20,
  103021: 30,
  104000: 15,
  104001: 400,
  105000: 15,
  105007: 300,
  106000: 1.5,
  106001: 12,
  108003: 150,
};

/** In ingots. */
function worthOf(reward: RewardMap): number {
  return Object.entries(reward).reduce((sum, [id, amount]) => {
    const price = PRICES[id];
    if (!price) throw new Error(`The item ${id} has no price here`);
    return sum + price * amount;
  }, 0);
}

/** For offers that say what they are worth: in percent of what is paid, at 100 ingots for a yuan. */
export const worthFor = (yuan: number, ...rewards: RewardMap[]): number =>
  Math.floor(rewards.reduce((sum, reward) => sum + worthOf(reward), 0) / yuan / 10) * 10;
