/*
 * Provides the reward cell that other layouts can place: an item with a shade, a tick and a lock
 * over it, the three of them hidden until a state is set.
 */
import type { Common } from "#content/jsx/types";
import { kit } from "#core/pieces/art";
import { ItemCell } from "#core/pieces/items";

/**
 * Width and height are left out on purpose, as `size` sets both and scales the marks: at 110 the
 * lock's plate is 44 square, at -33 and 33.
 */
type Place = Pick<Common, "name" | "x" | "y" | "hidden" | "free" | "widget">;

/** A reward with its claim state, bound as `DevelopmentAwardItem`: 110 square by default. */
export const AwardCell = ({ name = "award", size = 110, ...place }: Place & { size?: number }) => (
  <node name={name} w={size} h={size} script="DevelopmentAwardItem" {...place}>
    <ItemCell name="aItem" size={size} />
    <sprite name="maskNode" frame={kit("item_frame_0")} w={size} h={size} color="#000000" alpha={70} hidden />
    <sprite name="getNode" frame={kit("tick")} w={size * 0.5} h={size * 0.5} hidden />
    <sprite name="lock" frame={kit("item_frame_0")} x={-size * 0.3} y={size * 0.3} w={size * 0.4} h={size * 0.4} color="#3a2018" hidden>
      <sprite frame={kit("lock")} w={size * 0.3} h={size * 0.3} />
    </sprite>
  </node>
);
