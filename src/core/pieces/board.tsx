import type { Child } from "#content/jsx/types";
import { heading, ink, kit } from "./art";
import { SignButton } from "./buttons";

interface Props {
  title: string;
  /** The name of the title's label, for a view that fills it. */
  label?: string;
  w: number;
  h: number;
  children?: Child;
}

/** Looks like the dialogs' frame, for views that bind its "btnClose" themselves; it keeps touches from what lies below. */
export const Board = ({ title, label, w, h, children }: Props) => (
  <node name="panel" w={w} h={h} comps={[{ type: "BlockInput" }]}>
    <sprite frame={kit("frame_popup")} w={w} h={h} />
    <sprite frame={kit("plate_title")} w={396} h={84} y={h / 2 - 14} comps={heading}>
      <label name={label} text={title} font="title" size={44} color={ink.gold} />
    </sprite>
    {children}
    <SignButton sign="close" name="btnClose" x={w / 2 - 23} y={h / 2 - 24} comps={heading} />
  </node>
);
