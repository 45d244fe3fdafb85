import { ATTACK_DROP_ABLE_MAX_ROW, GRID_HEIGHT, MAP_WIDTH } from "../grid";

/** The picture under the map covers the tallest screen while it shakes. The map lies `lift` above its middle, between the two bars. */
export const FIELD = { width: 780, height: 1780, lift: 33 } as const;

export const DROP_AREA = { width: MAP_WIDTH, height: (ATTACK_DROP_ABLE_MAX_ROW + 1) * GRID_HEIGHT } as const;
