import { NEW_HOST, OLD_HOST } from "#server/world/hosts";

/** The host on which the local server makes each kind of player: one for whom everything is open, one at level 1. */
export const HOSTS = { veteran: OLD_HOST.id, newcomer: NEW_HOST.id };

export type PlayerKind = keyof typeof HOSTS;
