import type { Common } from "#content/jsx/types";
import { ink, kit, symbol } from "#core/pieces/art";

interface Props extends Pick<Common, "name" | "x" | "y" | "w" | "hidden" | "free" | "widget"> {
  /** The name of the label that `countDown` fills. */
  label?: string;
  /** Fixed words before the time: "活动结束倒计时：". */
  caption?: string;
  /** What the label says until it is filled. */
  text?: string;
  /** The label is a `RichText`. */
  rich?: boolean;
}

/** An hourglass and a time on a dark pill, readable on paper and on scenery: 300 x 44. */
export const TimePlate = ({ name = "nodeTime", label = "lblTime", caption, text, rich, w = 300, ...place }: Props) => (
  <node name={name} w={w} h={44} {...place}>
    <sprite frame={kit("frame_tip")} w={w} h={44} />
    <node w={w} h={44} layout={{ type: "row", gapX: 6, align: "center", resize: true }}>
      <sprite frame={symbol("clock")} w={26} h={26} />
      {!!caption && <label text={caption} size={22} color={ink.light} />}
      {rich ? <rich name={label} size={22} color={ink.light} /> : <label name={label} text={text} size={22} color="#b8f08a" />}
    </node>
  </node>
);
