import type { Common } from "#content/jsx/types";
import { ink } from "#core/pieces/art";

/** An attribute on a dark ground, bound as `AttItem`. */
export const DarkRow = ({ w = 280, h = 40, ...place }: Pick<Common, "name" | "w" | "h">) => (
  <node w={w} h={h} script="AttItem" {...place}>
    <label name="attName" x={6 - w / 2} ax={0} w={w * 0.52} h={32} size={24} color={ink.quiet} align="left" />
    <label name="attNum" x={w / 2 - 6} ax={1} w={w * 0.42} h={32} size={24} color={ink.light} align="right" />
  </node>
);
