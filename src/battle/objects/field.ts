import { ATTACK_DROP_ABLE_MAX_ROW, GRID_HEIGHT, MAP_WIDTH } from "../grid";

/**
 * The picture under the map covers the tallest screen while it shakes. The map lies `lift` above its middle. On the shortest screen
 * it would fill all the room between the two bars: `zoom` leaves some for the roof of a camp in the topmost rows.
 */
export const FIELD = { width: 780, height: 1780, lift: 33, zoom: 0.965 } as const;

export const DROP_AREA = { width: MAP_WIDTH, height: (ATTACK_DROP_ABLE_MAX_ROW + 1) * GRID_HEIGHT } as const;
