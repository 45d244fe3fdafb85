import type { Common } from "#content/jsx/types";
import { ink, kit, symbol } from "./art";

type Place = Pick<Common, "name" | "x" | "y" | "hidden" | "free" | "widget">;

/** A red dot; hidden until the screen shows it. */
export const RedDot = ({ name = "red", hidden = true, free = true, ...place }: Place) => (
  <sprite name={name} frame={kit("red_dot")} hidden={hidden} free={free} {...place} />
);

/** A red badge with a count in the label `num`; hidden until the screen shows it. */
export const CountBadge = ({ name = "red1", num = "lblRedNum", hidden = true, free = true, ...place }: Place & { num?: string }) => (
  <sprite name={name} frame={kit("badge")} w={44} h={30} hidden={hidden} free={free} {...place}>
    <label name={num} text="9" size={20} color="#ffffff" font="number" />
  </sprite>
);

type Hint = Place & { text: string; script?: "AppearLate" | "AppearAnswered" };

/** What a list shows when it has no rows; not while they are on their way. What says that they are is an `AppearLate`. */
export const EmptyHint = ({ name = "nodeEmpty", text, hidden = true, script = "AppearAnswered", ...place }: Hint) => (
  <node name={name} w={360} h={150} hidden={hidden} script={script} {...place}>
    <sprite frame={symbol("scroll")} y={34} w={76} h={76} color="#b99a63" alpha={150} />
    <label text={text} y={-34} size={24} color={ink.plain} />
  </node>
);

/** Says below a window how to leave it, on whatever lies behind. */
export const CloseHint = ({ text = "点击空白处关闭", ...place }: Place & { text?: string }) => (
  <sprite frame={kit("toast_bg")} w={520} h={52} {...place}>
    <label text={text} size={24} color={ink.quiet} />
  </sprite>
);

/** A heading between two fading lines. */
export const SectionTitle = ({ text, name = "lblSection", w = 560, ...place }: Place & { text: string; w?: number }) => (
  <node name="section" w={w} h={44} {...place}>
    <sprite frame={kit("plate_section")} w={w} h={44} />
    <label name={name} text={text} size={26} color={ink.light} w={w - 160} h={36} align="center" />
  </node>
);

/** Lies on what is locked: a padlock, and the condition in the label `label` (`Tools.openLock(code)`), on up to two lines. */
export const LockNote = ({
  name = "nodeLock",
  label = "lblLock",
  w = 320,
  hidden = true,
  ...place
}: Place & { label?: string; w?: number }) => (
  <sprite name={name} frame={kit("frame_tip")} w={w} h={72} hidden={hidden} {...place}>
    <sprite frame={kit("lock")} x={32 - w / 2} w={38} h={38} />
    <label name={label} x={22} w={w - 72} h={60} size={24} lineHeight={29} color={ink.light} align="center" wrap />
  </sprite>
);
