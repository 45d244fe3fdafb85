import { theCast } from "#server/world/cast";
import type { Legion } from "#server/world/legions";
import type { Person } from "#server/world/people";

/** The members in whose place the server acts. */
export const castOf = (legion?: Legion): Person[] => theCast().filter(({ uid }) => legion?.members.has(uid));

/** Those of them who are in the game: only they can have said or given something just now. */
export const presentOf = (legion?: Legion): Person[] => castOf(legion).filter(({ awayFor }) => !awayFor);
