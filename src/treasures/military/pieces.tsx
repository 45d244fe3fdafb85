import type { Common } from "#content/jsx/types";
import { ink, kit } from "#core/pieces/art";

export const military = (frame: string): string => `ui/military/military:${frame}`;

interface StatProps extends Pick<Common, "x" | "y" | "children"> {
  text: string;
  label: string;
  w?: number;
  /** Room for the caption. */
  indent?: number;
}

/** An attribute's name and its value, on paper. */
export const Stat = ({ text, label, w = 200, indent = 108, children, ...place }: StatProps) => (
  <node w={w} h={36} {...place}>
    <label text={text} x={-w / 2} ax={0} size={24} color={ink.body} />
    <label name={label} x={indent - w / 2} ax={0} w={Math.min(100, w - indent)} h={34} size={24} color={ink.title} align="left" />
    {children}
  </node>
);

/** A name in brush script on a dark plate, to stand on scenery. */
export const NamePlate = ({ label, text, w = 200, ...place }: Pick<Common, "x" | "y" | "w"> & { label?: string; text?: string }) => (
  <sprite frame={kit("frame_tip")} w={w} h={48} {...place}>
    <label name={label} text={text} w={w - 20} h={42} font="title" size={30} color={ink.gold} align="center" />
  </sprite>
);
