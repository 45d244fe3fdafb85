import { int, record, type Rec } from "#net/schema_dsl";

/** A level of a ladder with a free and a paid track; each is 0 while it is not met, 1 when claimable, 2 when claimed. */
export const LevelRewardState = record("LevelRewardState", { rewardId: int, freeDrawed: int, payDrawed: int });
export type LevelRewardState = Rec<typeof LevelRewardState>;
