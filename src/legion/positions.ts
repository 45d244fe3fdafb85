/** Who may do what in a legion; the local server judges by the same rules. */

export enum Legion_Position {
  Leader = 1,
  Deputy = 2,
  Member = 3,
}

/** What is done in a legion: asked for, answered, and told to its members. */
export enum Legion_Op {
  Agree = 1,
  Reject = 2,
  Promotion = 3,
  Demoted = 4,
  Transfer = 5,
  KickOut = 6,
  Leave = 7,
  Chat = 8,
  Sign = 9,
  Visit = 10,
  Seize = 11,
  Edit = 12,
  Apply = 13,
  /** An applicant has joined another legion. */
  JoinAnother = 14,
  AddExp = 100,
}

export interface PositionInfo {
  privilege: number;
  /** How many may hold it; any number without. */
  cnt?: number;
  name: string;
  /** Its word in the legion's atlas: on a member's row, and on the button that appoints to it. */
  nameIcon: string;
  nameIconOp: string;
}
export type Positions = Readonly<Record<number, PositionInfo>>;

export const isOfficer = (position: number): boolean => position === Legion_Position.Leader || position === Legion_Position.Deputy;

/** Is the position at least as high as the other? */
export function outranks(positions: Positions, position: number, other: number): boolean {
  const [own, needed] = [positions[position], positions[other]];
  return position === other || (!!own && !!needed && own.privilege >= needed.privilege);
}
