import type { Common } from "#content/jsx/types";
import dropDown from "../menus/prefabs/page_select_view";
import { ink, kit } from "./art";

type Place = Pick<Common, "name" | "x" | "y" | "w" | "hidden" | "free">;

/** An attribute's name and value, bound as `AttItem`: 260 x 40. */
export const AttributeRow = ({ name = "att", w = 260, ...place }: Place) => (
  <node name={name} w={w} h={40} script="AttItem" {...place}>
    <label name="attName" text="攻击" x={-w / 2 + 8} ax={0} w={w * 0.5} h={34} size={24} color={ink.body} align="left" />
    <label name="attNum" text="0" x={w / 2 - 8} ax={1} w={w * 0.45} h={34} size={24} color={ink.title} align="right" />
  </node>
);

/**
 * The same on a dark strip with a button that explains it, bound as `AttLabelItem`: 320 x 64. Its `y` is its upper edge,
 * so that the explanation stands above the row.
 */
export const ExplainedRow = ({ name = "att", w = 320, ...place }: Place) => (
  <node name={name} w={w} h={64} ay={1} script="AttLabelItem" {...place}>
    <sprite frame={kit("frame_tip")} y={-32} w={w} h={58} />
    <label name="attName" text="攻击" x={-w / 2 + 16} y={-32} ax={0} w={w * 0.42} h={34} size={24} color={ink.light} align="left" />
    <label name="attNum" text="0" x={w / 2 - 68} y={-32} ax={1} w={w * 0.32} h={34} size={24} color={ink.light} align="right" />
    <button name="btnClick" x={w / 2 - 34} y={-32} w={64} h={64}>
      <sprite frame={kit("btn_help")} w={46} h={46} />
    </button>
  </node>
);

/** A drop-down, bound as `PageSelectView`: 186 x 64. */
export const DropDown = ({ name = "select", ...place }: Omit<Place, "w">) => <nested of={dropDown[1]} name={name} {...place} />;
