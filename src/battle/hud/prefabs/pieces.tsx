/*
 * Building blocks for the battle layouts: heads, thin bars, effects and the table of figures. They
 * are plain functions that return nodes; most spread the remaining props onto their root, so the
 * caller places them. The names of inner parts come from the caller or are put together from side,
 * kind and class, and have to match what looks them up.
 */
import type { Child, Common } from "#content/jsx/types";
import { ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";

/**
 * As a widget it holds all four edges at distance 0, so the node takes its parent's size.
 */
export const screen = { top: 0, bottom: 0, left: 0, right: 0 };
/**
 * Spread it before any prop that should differ: the table sets `outlineWidth` to 4 after it, and
 * in the other order the 2 would win.
 */
export const outlined = { outlineColor: ink.outline, outlineWidth: 2 };

/** A frame of the battle's own atlas. */
export const ui = (name: string): string => `battle/view/atlas/battle_ui:${name}`;

/** An effect of the layout, hidden until it is played. */
export const Effect = ({ of, children, ...place }: Common & { of: string }) => (
  <node hidden {...place}>
    <nested path={`effect/${of}`} name="lights" w={0} h={0} />
    {children}
  </node>
);

/**
 * Only x and y are let through, since the size is given to the parts and not to the root.
 */
interface HeadProps extends Pick<Common, "x" | "y"> {
  /**
   * For a player the diameter of the round mask, with ring and frame 1.3 times as wide: 88 gives
   * 114.4. For a general the side of the square, with the head at 0.92 of it.
   */
  size: number;
  /** The names of the parts. */
  head: string;
  /**
   * Names the sprite drawn last, over the head; it is not the path of a picture.
   */
  frame: string;
}

/** A player's round head in its frame. */
export const PlayerHead = ({ size, head, frame, ...place }: HeadProps) => (
  <node {...place}>
    <sprite frame={kit("btn_round_dark")} w={size * 1.3} h={size * 1.3} />
    <mask name="round" shape="ellipse" w={size} h={size}>
      <sprite name={head} as="SpriteExtends" w={size / 1.08} h={size / 1.08} />
    </mask>
    <sprite name={frame} as="SpriteExtends" w={size * 1.3} h={size * 1.3} />
  </node>
);

/** A general's head on the square of his quality. */
export const GeneralHead = ({ size, ground, head, frame, ...place }: HeadProps & { ground: string }) => (
  <node {...place}>
    <sprite name={ground} as="SpriteExtends" w={size} h={size} />
    <sprite name={head} as="SpriteExtends" w={size * 0.92} h={size * 0.92} />
    <sprite name={frame} as="SpriteExtends" w={size} h={size} />
  </node>
);

/** A thin bar below a head. */
export const ThinBar = ({ fill, w = 100, ...place }: Common & { fill: string }) => (
  <progress w={w} h={14} frame={ui("hud_groove")} bar={ui(fill)} inset={2} {...place} />
);

/**
 * The order gives the columns from left to right, and `kind` goes into the node names, as in
 * `barAtkHurt3`.
 */
const kinds = [
  { kind: "Export", title: "输 出", color: "#b8301c" },
  { kind: "Hurt", title: "承 伤", color: "#2f6aa6" },
  { kind: "Cure", title: "治 疗", color: "#3f7f34" },
];
/**
 * Also the `totalLength` of the progress component, so a full bar just fills its groove, which is
 * 4 wider. The fills start at -BAR / 2 with no width and grow to the right.
 */
const BAR = 150;
/**
 * Gives -104, 68 and 240. The last groove ends at 240 + 77 = 317, inside the table's right edge at
 * 340.
 */
const columnX = (i: number): number => -104 + i * 172;

interface TableProps extends Pick<Common, "y"> {
  side: "Atk" | "Def";
  /**
   * Row middles lie at -22 - (fightType - 0.5) * rowHeight; a height of 50 gives -47, -97, -147
   * and -197. Less than 32 would make the grooves overlap.
   */
  rowHeight: number;
  /** What stands left of the bars of a class, from 1 to 4. */
  who: (fightType: number) => Child;
}

/** One side's generals with their three bars, 680 wide; `y` is the middle of its heading. */
export const FigureTable = ({ side, rowHeight, who, y }: TableProps) => (
  <node name={side === "Atk" ? "atkNode" : "defNode"} y={y}>
    <sprite frame={kit("white")} w={680} h={40} color={side === "Atk" ? "#23603f" : "#8a2414"} />
    <label text={side === "Atk" ? "进攻方" : "防守方"} x={-262} font="title" size={30} color={ink.gold} />
    {kinds.map(({ title }, i) => (
      <label text={title} x={columnX(i)} size={24} color={ink.light} />
    ))}
    {[1, 2, 3, 4].map((fightType) => (
      <node y={-22 - (fightType - 0.5) * rowHeight}>
        {fightType % 2 === 0 && <sprite frame={kit("white")} w={680} h={rowHeight} color="#000000" alpha={45} />}
        {who(fightType)}
        {kinds.map(({ kind, color }, i) => (
          <node x={columnX(i)}>
            <sprite frame={ui("figure_groove")} w={BAR + 4} h={32} />
            <node
              name={`bar${side}${kind}${fightType}`}
              w={BAR}
              h={28}
              comps={[{ type: "MultiProgressBar", bar: ref("whole"), topBar: ref("share", "Sprite"), totalLength: BAR }]}
            >
              <sprite name="whole" frame={ui("figure_fill")} x={-BAR / 2} ax={0} w={0} h={28} color="#68625c" />
              <sprite name="share" frame={ui("figure_fill")} x={-BAR / 2} ax={0} w={0} h={28} color={color} />
            </node>
            <label
              name={`lbl${side}${kind}${fightType}`}
              text="0"
              size={22}
              color="#ffffff"
              w={BAR}
              h={30}
              align="center"
              {...outlined}
              outlineWidth={4}
            />
          </node>
        ))}
      </node>
    ))}
  </node>
);
