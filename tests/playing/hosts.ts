/** The host on which the local server makes each kind of player: one for whom everything is open, one at level 1. */
export const HOSTS = { veteran: 9, newcomer: 10 };

export type PlayerKind = keyof typeof HOSTS;
