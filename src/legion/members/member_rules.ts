import { Tools } from "#core/data/tools";
import { TimeType } from "#core/time/time_texts";
import { isOfficer, Legion_Op, Legion_Position, outranks, type Positions } from "../positions";
import type { LegionMemberInfo } from "../schema";

const { Leader, Deputy, Member } = Legion_Position;
const MONTH = 30 * 86400;

export interface LegionMemberRow {
  info: LegionMemberInfo;
  /** 1 leader, 2 deputy, 3 everybody else. */
  sort: number;
  /** The member waits for help with the forge. */
  helpTag: boolean;
}

/** By position; then those who wait for help, those in the game, and the strong. */
export function memberRows(members: readonly LegionMemberInfo[], needsHelp: (uid: number) => boolean): LegionMemberRow[] {
  const isOnline = ({ info }: LegionMemberRow): number => Number(info.offlineTime === -1);
  return members
    .map((info) => ({ info, sort: isOfficer(info.position) ? info.position : Member, helpTag: needsHelp(info.uid) }))
    .sort(
      (a, b) =>
        a.sort - b.sort ||
        Number(b.helpTag) - Number(a.helpTag) ||
        isOnline(b) - isOnline(a) ||
        Tools.getInt64(b.info.force) - Tools.getInt64(a.info.force),
    );
}

/** For how long somebody has been away. */
export function awayText(seconds: number): string {
  return seconds >= MONTH ? `${Math.floor(seconds / MONTH)}个月以上` : Tools.getTimeDesc(Math.max(60, seconds), TimeType.TIME_4);
}

/** A button of a member's menu. */
export interface LegionOpEntry {
  id: Legion_Op;
  /** The position that it gives, and the one that it takes. */
  pos?: Legion_Position;
  originPos?: Legion_Position;
}

type Holder = Pick<LegionMemberInfo, "uid" | "position">;

/** What the player is offered to do with a member. */
export function opEntries(player: Holder, target: Holder, members: readonly Holder[], positions: Positions): LegionOpEntry[] {
  if (target.uid === player.uid) return [{ id: Legion_Op.Leave }];
  const entries: LegionOpEntry[] = [{ id: Legion_Op.Visit }];
  if (player.position === Leader) {
    const deputies = members.filter(({ position }) => position === Deputy).length;
    if (target.position === Deputy) entries.push({ id: Legion_Op.Demoted, pos: Member, originPos: Deputy });
    else if (deputies < (positions[Deputy]?.cnt ?? Infinity)) entries.push({ id: Legion_Op.Promotion, pos: Deputy });
    entries.push({ id: Legion_Op.Transfer });
  }
  if (isOfficer(player.position) && outranks(positions, player.position, target.position)) entries.push({ id: Legion_Op.KickOut });
  if (target.position === Leader) entries.push({ id: Legion_Op.Seize });
  return entries;
}
