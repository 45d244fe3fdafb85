import { ref } from "#content/prefab";
import type { Common } from "#content/jsx/types";
import { ink, kit } from "./art";
import { MainButton, SignButton } from "./buttons";

type Place = Pick<Common, "x" | "y" | "hidden" | "free" | "widget">;

interface BarProps extends Place {
  name: string;
  w?: number;
  /** The label on the bar, when there is one. */
  label?: string;
  color?: "gold" | "green" | "red" | "blue";
}

/** A progress bar. `<Bar name="barExp" label="lblExp" />` */
export const Bar = ({ name, w = 300, label, color = "gold", ...place }: BarProps) => (
  <progress
    name={name}
    w={w}
    h={label ? 30 : 26}
    frame={kit("bar_bg")}
    bar={kit(color === "gold" && !label ? "bar_fill" : `bar_fill_${color}`)}
    inset={4}
    {...place}
  >
    {!!label && (
      <label
        name={label}
        text="--"
        size={20}
        color="#ffffff"
        outlineColor={ink.outline}
        outlineWidth={4}
        w={w - 20}
        h={28}
        align="center"
      />
    )}
  </progress>
);

interface CounterProps extends Place {
  minus?: string;
  plus?: string;
  /** Left out without a name. */
  max?: string;
  /** The label between the buttons. */
  label?: string;
}

/** Chooses a number: minus, number, plus and "max". */
export const Counter = ({ minus = "btnMinus", plus = "btnPlus", max, label = "lblNum", ...place }: CounterProps) => (
  <row name="counter" gap={12} {...place}>
    <SignButton sign="minus" name={minus} />
    <node w={150} h={48}>
      <sprite frame={kit("input_field")} w={150} h={48} />
      <label name={label} text="1" size={28} color={ink.body} w={130} h={38} align="center" />
    </node>
    <SignButton sign="plus" name={plus} />
    {!!max && <MainButton small name={max} text="最 大" w={110} />}
  </row>
);

interface CheckProps extends Place {
  name: string;
  text: string;
  checked?: boolean;
  color?: string;
}

/** A tick box with its text; the box around both can be tapped. */
export const Check = ({ name, text, checked = false, color = ink.body, ...place }: CheckProps) => {
  const label = <label name="lblText" text={text} size={22} color={color} />;
  const w = 56 + label.w!;
  label.x = 26;
  return (
    <toggle name={name} w={w} h={64} checked={checked} mark={ref("mark")} {...place}>
      <sprite frame={kit("tick_box")} x={-w / 2 + 22} />
      <sprite name="mark" frame={kit("tick")} x={-w / 2 + 24} y={4} />
      {label}
    </toggle>
  );
};
