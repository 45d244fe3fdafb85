import type { Common } from "#content/jsx/types";
import { ink, kit } from "#core/pieces/art";

type Place = Pick<Common, "name" | "x" | "y">;

/** A tick box whose mark, the node `tick`, is shown by its view; `x` is its left edge. */
export const TickButton = ({
  tick = "tick",
  label,
  text,
  color = ink.body,
  x = 0,
  ...place
}: Place & { tick?: string; label?: string; text: string; color?: string }) => {
  const w = 56 + text.length * 24;
  return (
    <button x={x + w / 2} w={w} h={64} zoom={1} {...place}>
      <sprite frame={kit("tick_box")} x={22 - w / 2} />
      <sprite name={tick} frame={kit("tick")} x={24 - w / 2} y={4} hidden />
      <label name={label} text={text} x={52 - w / 2} ax={0} size={24} color={color} />
    </button>
  );
};
