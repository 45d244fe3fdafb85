/** The red dots of the three weekly games. A game that isn't open has none. */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { claimableChests } from "#families/score_chests";
import { ItemPto } from "#items/item_pto";
import { MissionPto } from "#missions/mission_pto";
import { ACT_Id } from "../act_id";
import { WeeklyActPto } from "../weekly_act_pto";
import { costOf, GAMES, PLAY_TYPES, WEEKLY_GAMES, type WeeklyGame } from "./games";

export function updatePlayDots(game: WeeklyGame): void {
  const hasRoom = game !== ACT_Id.GUY_HUNT || (WeeklyActPto.guyHuntRound !== undefined && WeeklyActPto.regionsLeft > 0);
  const playable = WeeklyActPto.isGameOpen(game) && WeeklyActPto.hasTimeLeft(game) && hasRoom;
  for (const type of PLAY_TYPES) {
    const { id, amount } = costOf(game, type);
    setDot(GAMES[game].play[type], playable && ItemPto.checkItemEnough(id, amount, false));
  }
}

export function updateTargetDot(): void {
  const isDue = claimableChests(WeeklyActPto.thresholds, WeeklyActPto.visitScore).length > 0;
  setDot(RedDotConfig.GUY_HUNT_TARGET, isDue && WeeklyActPto.checkGuyHuntIsOpen());
}

export function updateGiftDot(game: WeeklyGame): void {
  const hasFreePack = WeeklyActPto.getGiftList(game).some(({ giftId, leftCnt }) => {
    const row = TableManager.Instance.getTable(TableConfig.INFO_WEEKLY_ACT_GIFT, giftId);
    return leftCnt > 0 && !!row?.freeReward && !row.cost;
  });
  setDot(GAMES[game].gift, hasFreePack && WeeklyActPto.isGameOpen(game));
}

/** For when a game may have come or gone. */
export function updateAllDots(): void {
  for (const game of WEEKLY_GAMES) {
    updatePlayDots(game);
    updateGiftDot(game);
  }
  updateTargetDot();
  MissionPto.checkGuyHuntMissionRed();
  MissionPto.checkGuyHuntActiveMissionRed();
  MissionPto.checkTreaHuntMissionRed();
  MissionPto.checkTreaHuntActiveMissionRed();
  MissionPto.checkWarSimMissionRed();
  MissionPto.checkWarSimActiveMissionRed();
}
