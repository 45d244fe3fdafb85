import type { ChatCdInfo } from "./schema";

/** The channels; the server knows them by these texts. */
export const ChatType = {
  WORLD: "1",
  LEGION: "2",
  PLAYER: "3",
  YIZU: "4",
  DUNGEON: "5",
  DUNGEON_TEAM: "6",
  /** The allied hosts. */
  HEFU: "7",
  /** All hosts. */
  ALL: "8",
} as const;

export enum ChatMsgType {
  TEXT = 1,
  /** The message is the number of a face. */
  IMAGE = 2,
  DUNGEON_INVITE = 3,
}

/** The channels on which a player must pause between two lines, and where the pause's end stands. */
export const COOLDOWNS: ReadonlyMap<string, keyof ChatCdInfo> = new Map([
  [ChatType.WORLD, "worldCdTime"],
  [ChatType.YIZU, "fightAlienCdTime"],
  [ChatType.DUNGEON, "dungeonCdTime"],
  [ChatType.DUNGEON_TEAM, "dungeonTeamCdTime"],
  [ChatType.ALL, "allServerCdTime"],
  [ChatType.HEFU, "legionAllyCdTime"],
] as const);

/** The width of the list of lines: in private the partners stand beside it. */
export const listWidth = (channel: string): number => (channel === ChatType.PLAYER ? 500 : 750);
