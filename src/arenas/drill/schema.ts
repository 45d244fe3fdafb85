/*
 * Describes the drill's data as it travels between client and server. Each record exists twice
 * under one name, as a value for the calls and as a type derived from it, so a changed field
 * reaches both.
 */
import { calls, int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";

const player = { uid: int, name: str, avatar: str, avaFrame: int, force: int64Pair };

export const ManeuverOpponent = record("ManeuverOpponent", { ...player, score: int, serverName: str });
export type ManeuverOpponent = Rec<typeof ManeuverOpponent>;

/**
 * The report's winFlag is a plain int. ManeuverReportItem draws anything but WON as a defeat, yet
 * offers an answer for LOST alone.
 */
export enum WinFlag {
  LOST = 1,
  WON = 2,
}

export const ManeuverReport = record("ManeuverReport", {
  ...player,
  repId: int,
  winFlag: int,
  createTs: int,
  scoreDelta: int,
  /** 1 once a defeat has been answered. */
  isRevenge: int,
});
export type ManeuverReport = Rec<typeof ManeuverReport>;

/** One side of the last drill. */
export const ManeuverScoreDelta = record("ManeuverScoreDelta", { avatar: str, avaFrame: str, name: str, score: int, delta: int });
export type ManeuverScoreDelta = Rec<typeof ManeuverScoreDelta>;

/**
 * Arguments go by position, in the order listed: startDrill passes uid, kind and repId, and sends
 * 0 and 0 after the uid for an opponent of the list.
 */
export const maneuverCalls = calls("maneuver", {
  rpc_server_maneuver_report_info: [12600],
  rpc_client_maneuver_score_delta: [12601, { mine: ManeuverScoreDelta }, { theirs: ManeuverScoreDelta }],
  rpc_client_maneuver_report_info: [12602, { reports: list(ManeuverReport) }],
  rpc_server_maneuver_fight_list: [12603],
  rpc_client_maneuver_fight_list: [12604, { opponents: list(ManeuverOpponent) }],
  rpc_server_maneuver_refresh_fight_list: [12605],
  rpc_client_maneuver_refresh_fight_list: [12606, { result: int }],
  /** The kind is 0 for an opponent of the list, 1 for the other side of a report. */
  rpc_server_maneuver_start_fight: [12607, { uid: int }, { kind: int }, { repId: int }],
  rpc_client_maneuver_start_fight: [12608, { result: int }, { uid: int }, { kind: int }, { repId: int }],
});
