/** What the team details are opened with, and the seats that they make of it. */
import type { RankEntry } from "#arenas/rank/schema";
import { ViewConfig } from "#core/catalogues/view_config";
import { getInt64 } from "#core/text/number_text";
import { ViewManager } from "#core/views/view_manager";
import type { GeneralLookRecord, GeneralPropertyRecord } from "#generals/schema";
import type { DungeonTeamBrief, DungeonTeamShow } from "../schema";

export enum TeamSource {
  OWN = 1,
  LIST = 2,
  BOARD = 3,
}

export type TeamDetailsParams =
  | { type: TeamSource.OWN; info?: DungeonTeamShow }
  | { type: TeamSource.LIST; info?: DungeonTeamBrief }
  | { type: TeamSource.BOARD; info?: RankEntry };

/** A member; what the record doesn't say comes with the member's card. */
export interface Seat {
  uid: number;
  isLeader: boolean;
  name?: string;
  force?: number;
  serverName?: string;
  /** The lineup and its attributes, slot by slot. */
  heros?: GeneralLookRecord[];
  attributes?: GeneralPropertyRecord[];
}

export const openTeamDetails = (params: TeamDetailsParams): void =>
  void ViewManager.Instance.showView(ViewConfig.DUNGEON_TEAM_DETAILS, params);

export function seatsOf({ type, info }: TeamDetailsParams): Seat[] {
  if (!info) return [];
  if (type === TeamSource.OWN)
    return info.members.map(({ uid, name, force }) => ({ uid, isLeader: uid === info.leaderUid, name, force: getInt64(force) }));
  const uids = type === TeamSource.LIST ? info.memberIds : (info.members ?? []);
  return uids.map((uid, i) => ({ uid, isLeader: i === 0 }));
}
