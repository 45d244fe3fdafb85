/** In percent: the packs that a day's draw may bring, and their multipliers in tenths. */
export const PACKS = { dqfb_1: 30, dqfb_2: 25, dqfb_3: 20, dqfb_4: 12, dqfb_5: 8, dqfb_6: 5 };
export const RATES = { 12: 30, 13: 25, 14: 18, 15: 12, 16: 8, 18: 5, 20: 2 };
