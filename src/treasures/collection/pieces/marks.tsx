import type { Common } from "#content/jsx/types";
import { ink, kit, symbol } from "#core/pieces/art";

type Place = Pick<Common, "name" | "x" | "y" | "hidden" | "scale">;

export const art = (name: string): string => `ui/treasure/atlas/treasure:${name}`;
export const outlined = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 2, align: "center" } as const;
/** The `widget` of what is as large as its parent. */
export const filling = { top: 0, bottom: 0, left: 0, right: 0 };

/** A pennant with a treasure's stage above "阶", in the label `label`. */
export const StageTag = ({ label, ...place }: Place & { label: string }) => (
  <sprite frame={art("tag_stage")} {...place}>
    <label name={label} y={5} w={42} h={52} size={20} lineHeight={24} color={ink.gold} align="center" />
  </sprite>
);

/** Power on a dark strip, in the label "warNum": 300 x 52. */
export const PowerStrip = ({ text, ...place }: Place & { text: string }) => (
  <sprite frame={kit("frame_tip")} w={360} h={56} {...place}>
    <sprite frame={symbol("power")} x={-146} w={36} h={36} />
    <label text={text} x={-118} ax={0} size={24} color={ink.quiet} />
    <label name="warNum" x={162} ax={1} w={150} h={40} size={28} color={ink.gold} align="right" />
  </sprite>
);
