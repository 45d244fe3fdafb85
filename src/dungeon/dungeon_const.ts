/** The server sets the phase; the client never computes it. */
export enum DUNGEON_STATE {
  NONE = 0,
  INIT = 1,
  TEAM = 2,
  PLAY = 3,
  REWARD = 4,
  END = 5,
}

/** What a step lands on. Each kind has its own table, whose ids are its number in ten thousands. */
export enum DUNGEON_EVENT_TYPE {
  MONSTER = 1,
  PVP = 2,
  BOX = 3,
  TRADER = 4,
  SECRETS_ROOM = 5,
}

/** Rows of the personal log's templates. */
export enum DUNGEON_LOG_TYPE {
  LOG_TYPE_BE_FIGHT_LOSE = 1,
  LOG_TYPE_BE_FIGHT_WIN = 2,
  LOG_TYPE_FIGHT_WIN = 3,
  LOG_TYPE_FIGHT_LOSE = 4,
  LOG_TYPE_HELP = 5,
  LOG_TYPE_BE_HELP = 6,
  LOG_TYPE_EVENT_BOX = 7,
  LOG_TYPE_OPEN_BOX = 8,
  LOG_TYPE_EVENT_SELL = 9,
  LOG_TYPE_BUY_SELL = 10,
  LOG_TYPE_EVENT_SPECIAL = 11,
}

/** Rows of the team log's templates. */
export enum DUNGEON_TEAM_LOG_TYPE {
  TEAM_LOG_TYPE_FIGHT_WIN = 1,
  TEAM_LOG_TYPE_OPEN_BOX = 2,
  TEAM_LOG_TYPE_BUY_SELL = 3,
  TEAM_LOG_TYPE_EVENT_SPECIAL = 4,
}

/** Where a player has asked to join a team. */
export enum RequestSource {
  LIST = 0,
  CHAT = 1,
}

/** A leader's answer to such a request. */
export enum RequestOp {
  ACCEPT = 1,
  REFUSE = 2,
}

/** The two rankings that are rewarded. */
export enum SettleKind {
  PERSON = 1,
  TEAM = 2,
}

/** The two ways to the next layer. */
export enum UpWay {
  ITEMS = 1,
  KILLS = 2,
}

/** What a trader takes. */
export enum TraderKind {
  ITEMS = 1,
  PRODUCT = 2,
}

/** The one row of the rivals' table. */
export const RIVAL_EVENT = 20001;

/** A fighter's whole health. */
export const WHOLE = 10000;

export const eventTypeOf = (eventIdx: number): DUNGEON_EVENT_TYPE => Math.floor(eventIdx / 10000);

export const isFight = (eventIdx: number): boolean => [DUNGEON_EVENT_TYPE.MONSTER, DUNGEON_EVENT_TYPE.PVP].includes(eventTypeOf(eventIdx));
