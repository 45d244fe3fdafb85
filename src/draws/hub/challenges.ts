import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ServerClock } from "#core/time/server_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { DungeonPto } from "#dungeon/dungeon_pto";
import { LegionPto } from "#legion/legion_pto";
import { LegionBattlePto } from "#legion_events/legion_battle_pto";
import { LegionBrawlPto } from "#legion_events/brawl/legion_brawl_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import type { LimitChallengeRow } from "#main/modes/tables/limit_challenge";
import { FightAlienPto } from "../raid/fight_alien_pto";

interface Challenge {
  /** Its records name their ends in two ways; nothing until the server has said. */
  window(): Partial<Record<"startTs" | "endTs" | "startTime" | "endTime", number>> | null | undefined;
  enter(): void;
  needsLegion?: boolean;
  /** It can be entered outside its window. */
  anyTime?: boolean;
}

const show = (entry: ViewEntry): void => void ViewManager.Instance.showView(entry);

/** By unlock code. */
const CHALLENGES: Record<string, Challenge> = {
  [UnLockConfig.YZ]: { window: () => FightAlienPto.openTime, enter: () => show(ViewConfig.YZ_PASS) },
  [UnLockConfig.JTJS]: {
    window: () => LegionBattlePto.openTime,
    enter: () => show(ViewConfig.LEGION_BATTLE_MAIN),
    needsLegion: true,
    anyTime: true,
  },
  [UnLockConfig.LEGION_BRAWL]: { window: () => LegionBrawlPto.openTime, enter: () => JumpViewUtils.gotoLegionBrawl(), needsLegion: true },
  [UnLockConfig.DGTB]: { window: () => DungeonPto.openTime, enter: () => show(ViewConfig.DUNGEON_VIEW) },
};

/** Whether a challenge is open, and the seconds until that changes: below 0 when its window has passed or is unknown. */
export function timeOf({ unlock }: LimitChallengeRow): { isOpen: boolean; left: number } {
  const { startTs, endTs, startTime = 0, endTime = 0 } = CHALLENGES[unlock]?.window() ?? {};
  const [start, end, now] = [startTs || startTime, endTs || endTime, Math.floor(ServerClock.serverTime)];
  const isOpen = start <= now && now <= end;
  return { isOpen, left: (isOpen ? end : start) - now };
}

/** Leads into a challenge, or says why not. */
export function enterChallenge(row: LimitChallengeRow): void {
  const challenge = CHALLENGES[row.unlock];
  const refusal =
    Tools.openLock(row.unlock) ||
    (!timeOf(row).isOpen && !challenge?.anyTime && "挑战还未开始") ||
    (challenge?.needsLegion && !LegionPto.myInfo?.legionId && "请先加入军团");
  if (refusal) TipsManager.Instance.showTips(refusal);
  else challenge?.enter();
}
