/*
 * Lays out two price cells side by side, each with an icon and an amount: twice 220 and a gap of
 * 10 make the width of 450.
 */
import type { Common } from "#content/jsx/types";

interface Props extends Pick<Common, "name" | "x" | "y" | "hidden"> {
  icon?: string;
  label?: string;
  /** Makes the two cells buttons of these names. */
  buttons?: [string, string];
}

/** A price of up to two items, for `showPrices`. */
export function PriceRow({ name = "costNode", icon = "imgCost", label = "lblCost", buttons, ...place }: Props) {
  // Icon and label have the same names in both cells, so they have to be looked up within `cost0`
  // and `cost1`, or within the two named buttons.
  const cell = (i: number) => {
    const parts = [
      <sprite name={icon} as="SpriteExtends" x={-78} w={42} h={42} />,
      <label name={label} x={-52} ax={0} w={160} h={34} size={24} align="left" />,
    ];
    return buttons ? (
      <button name={buttons[i]} w={220} h={64}>
        {parts}
      </button>
    ) : (
      <node name={`cost${i}`} w={220} h={48}>
        {parts}
      </node>
    );
  };
  return (
    <node name={name} w={450} h={48} layout={{ type: "row", gapX: 10, resize: true }} {...place}>
      {[0, 1].map(cell)}
    </node>
  );
}
