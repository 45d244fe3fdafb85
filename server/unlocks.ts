import type { Player } from "./feature";
import missions from "./features/missions/missions";
import player from "./features/player/player";
import { serverTable } from "./tables";

/** Is the feature of this unlock code open for the player? The client asks the same of the same table. */
export function isUnlocked(owner: Player, code: string): boolean {
  const { unlockCondition = 0, unlockMission = 0, unlockWorldDay = 0 } = serverTable("info_lock_lv")[code] ?? {};
  return (
    owner.of(player).info.grade >= unlockCondition && owner.of(missions).mainIndex >= unlockMission && owner.worldDay >= unlockWorldDay
  );
}
