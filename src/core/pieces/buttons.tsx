import type { ButtonProps } from "#content/jsx/types";
import { ink, kit, symbol } from "./art";
import { RedDot } from "./marks";

interface Props extends Omit<ButtonProps, "frame" | "children"> {
  /** Buttons of a cell or a row: 140 x 64. */
  small?: boolean;
  /** Gives the button a red dot of this name. */
  red?: string;
}

const pill = (frame: string, textColor: string = ink.button) =>
  function PillButton({ small = false, red, ...props }: Props) {
    const w = props.w ?? (small ? 140 : 212);
    const h = props.h ?? (small ? 64 : 78);
    return (
      <button frame={kit(small ? `${frame}_small` : frame)} textSize={small ? 24 : 30} textColor={textColor} {...props} w={w} h={h}>
        {!!red && <RedDot name={red} x={w / 2 - 16} y={h / 2 - 14} />}
      </button>
    );
  };

/** Gold: what a screen is for. `<MainButton name="btnUse" text="使 用" />` */
export const MainButton = pill("btn_main");
/** Green: the other choice. */
export const SecondButton = pill("btn_second");
/** Red: what can't be undone. */
export const RedButton = pill("btn_red", ink.light);

interface IconProps extends Omit<ButtonProps, "frame" | "children" | "w" | "h"> {
  /** A word of the symbol atlas, "gift", or a whole frame. */
  icon: string;
  red?: string;
}

/** A round lacquer button with a symbol, its name below and a red dot: 96 x 116. */
export const IconButton = ({ icon, text, red, ...props }: IconProps) => (
  <button {...props} w={96} h={116}>
    <sprite frame={kit("btn_round")} y={14} />
    <sprite name="imgIcon" frame={icon.includes("/") ? icon : symbol(icon)} y={14} w={46} h={46} />
    {!!text && (
      <label
        name="lblText"
        text={text}
        y={-42}
        size={22}
        color="#ffffff"
        outlineColor={ink.outline}
        outlineWidth={2}
        w={110}
        h={30}
        align="center"
      />
    )}
    {!!red && <RedDot name={red} x={30} y={42} />}
  </button>
);

interface SignProps extends Omit<ButtonProps, "frame" | "children" | "text"> {
  sign: "close" | "back" | "help" | "plus" | "minus";
}

/** A small round button with a sign; its touch box has at least 64 units. */
export const SignButton = ({ sign, ...props }: SignProps) => <button frame={kit(`btn_${sign}`)} {...props} />;
