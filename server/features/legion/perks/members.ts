import { theCast } from "#server/world/cast";
import type { Legion } from "#server/world/legions";
import type { Person } from "#server/world/people";

/** The members in whose place the server acts. */
export const castOf = (legion?: Legion): Person[] => theCast().filter(({ uid }) => legion?.members.has(uid));
