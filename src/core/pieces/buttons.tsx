import { fail } from "#content/errors";
import type { ButtonProps } from "#content/jsx/types";
import { ink, kit, symbol } from "./art";
import { RedDot } from "./marks";

interface Props extends Omit<ButtonProps, "frame" | "children"> {
  /** Buttons of a cell or a row: 140 x 64. */
  small?: boolean;
  /** Gives the button a red dot of this name. */
  red?: string;
}

/** A colour has one meaning; the build holds the common captions to it. */
const colors = {
  MainButton: { frame: "btn_main", textColor: ink.button, captions: /^(可?领取|一键领取|使用|购买|兑换|合成|升级)$/ },
  SecondButton: { frame: "btn_second", textColor: ink.button, captions: /^(前往.*|取消|返回)$/ },
  RedButton: { frame: "btn_red", textColor: ink.light, captions: /^(出售|放弃|解散.*|退出(游戏|军团|队伍))$/ },
};

const pill = (kind: keyof typeof colors) =>
  function PillButton({ small = false, red, ...props }: Props) {
    const { frame, textColor } = colors[kind];
    const caption = props.text?.replaceAll(" ", "") ?? "";
    const [meant = kind] = Object.entries(colors).find(([, { captions }]) => captions.test(caption)) ?? [];
    if (meant !== kind) fail(`<${kind} text="${props.text}">`, `a colour has one meaning: make it a <${meant}>`);
    const w = props.w ?? (small ? 140 : 212);
    const h = props.h ?? (small ? 64 : 78);
    return (
      <button frame={kit(small ? `${frame}_small` : frame)} textSize={small ? 24 : 30} textColor={textColor} {...props} w={w} h={h}>
        {!!red && <RedDot name={red} x={w / 2 - 16} y={h / 2 - 14} />}
      </button>
    );
  };

/** Gold: does or claims. `<MainButton name="btnUse" text="使 用" />` */
export const MainButton = pill("MainButton");
/** Green: goes elsewhere or cancels. */
export const SecondButton = pill("SecondButton");
/** Red: sells or gives up. Grey is no piece: it is `gray` on a button that can't be pressed now. */
export const RedButton = pill("RedButton");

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
  sign: "close" | "back" | "help" | "odds" | "plus" | "minus";
}

/** A small round button with a sign: "help" tells the rules, "odds" the chances. Like all that is small, it answers in 80 units each way. */
export const SignButton = ({ sign, ...props }: SignProps) => <button frame={kit(`btn_${sign}`)} {...props} />;
