/** The red dots of the three weekly games, which their protocol class has set. A game that isn't open has none. */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { claimableChests } from "#families/score_chests";
import { ItemPto } from "#items/item_pto";
import { MissionPto } from "#missions/mission_pto";
import { ACT_Id } from "../act_id";
import type { WeeklyActPto } from "../weekly_act_pto";
import { costOf, GAMES, PLAY_TYPES, WEEKLY_GAMES, type WeeklyGame } from "./games";

type Games = typeof WeeklyActPto;

export function updatePlayDots(games: Games, game: WeeklyGame): void {
  const hasRoom = game !== ACT_Id.GUY_HUNT || (games.guyHuntRound !== undefined && games.regionsLeft > 0);
  const playable = games.isGameOpen(game) && games.hasTimeLeft(game) && hasRoom;
  for (const type of PLAY_TYPES) {
    const { id, amount } = costOf(game, type);
    setDot(GAMES[game].play[type], playable && ItemPto.checkItemEnough(id, amount, false));
  }
}

export function updateTargetDot(games: Games): void {
  const isDue = claimableChests(games.thresholds, games.visitScore).length > 0;
  setDot(RedDotConfig.GUY_HUNT_TARGET, isDue && games.checkGuyHuntIsOpen());
}

export function updateGiftDot(games: Games, game: WeeklyGame): void {
  const hasFreePack = games.getGiftList(game).some(({ giftId, leftCnt }) => {
    const row = TableManager.Instance.getTable(TableConfig.INFO_WEEKLY_ACT_GIFT, giftId);
    return leftCnt > 0 && !!row?.freeReward && !row.cost;
  });
  setDot(GAMES[game].gift, hasFreePack && games.isGameOpen(game));
}

/** For when a game may have come or gone. */
export function updateAllDots(games: Games): void {
  for (const game of WEEKLY_GAMES) {
    updatePlayDots(games, game);
    updateGiftDot(games, game);
  }
  updateTargetDot(games);
  MissionPto.checkGuyHuntMissionRed();
  MissionPto.checkGuyHuntActiveMissionRed();
  MissionPto.checkTreaHuntMissionRed();
  MissionPto.checkTreaHuntActiveMissionRed();
  MissionPto.checkWarSimMissionRed();
  MissionPto.checkWarSimActiveMissionRed();
}
