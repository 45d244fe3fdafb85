/*
 * Lays out a form that filters by quality, class and attribute, with a start button at the foot.
 * The caller supplies the wording and may add `children`. Tick buttons and drop-downs stand in
 * separate parts of the tree, so both take their height from `classY` to stay on one row. Nothing
 * is wired here: the nodes have names by which code can find them.
 */
import type { Child } from "#content/jsx/types";
import { ink, kit } from "#core/pieces/art";
import { DropDown } from "#core/pieces/attributes";
import { MainButton } from "#core/pieces/buttons";
import { TickButton } from "./tick_button";

interface Texts {
  /** What is filtered. */
  thing: string;
  stronger: string;
  /** Before and after the number at once. */
  batch: [string, string];
  /**
   * Caption of `btnSpeedTick`. It begins at -292 + 52 = -240 and `card` at the fixed x -136, so
   * four characters of 24 fit between them.
   */
  faster: string;
  /** Names the card that allows that. */
  card: string;
}

const LEFT = -292;
/**
 * Centre of a class's block: 386, 244, 102 and -40 for 0 to 3. The drop-downs get the class by `i
 * >> 1`: `select5` and `select6` (i = 4 and 5) are the left and right one of class 2.
 */
const classY = (c: number): number => 386 - 142 * c;

/** The layout of an `AutoSettingView`. */
export const AutoForm = ({ thing, stronger, batch, faster, card, children }: Texts & { children?: Child }) => (
  <node name="form" w={606} h={1020}>
    <label text={`${thing}品质筛选`} x={LEFT} y={470} ax={0} font="title" size={38} color={ink.title} />
    {[..."DJGS"].map((letter, c) => (
      <node y={classY(c)}>
        <sprite frame={kit("frame_inner")} y={-30} w={610} h={134} />
        <TickButton
          name={`btnTick${letter}`}
          tick={`${letter.toLowerCase()}Tick`}
          text={`${"盾剑弓扇"[c]}将${thing}属性筛选`}
          x={LEFT}
          y={4}
        />
        <label text="或者" x={56} y={-56} size={24} color={ink.body} />
      </node>
    ))}
    <TickButton name="btnNumTick" tick="numTick" text={batch[0]} x={LEFT} y={-184} />
    <label text={batch[1]} x={76} y={-184} ax={0} size={24} color={ink.body} />
    <TickButton name="btnForceTaick" tick="forceTick" text={stronger} x={LEFT} y={-260} />
    <TickButton name="btnSpeedTick" tick="speedTick" text={faster} x={LEFT} y={-336} />
    <label name="speedLabel" text={card} x={-136} y={-336} ax={0} size={24} color={ink.chosen} />
    <label text={`条件不满足的${thing}将自动出售`} y={-398} size={24} color={ink.plain} />
    <MainButton name="btnStart" text="开 始" y={-466} />
    {children}
    {/* The drop-downs are siblings, and last: the open one lies over all else. */}
    <node name="tog">
      <DropDown name="select0" x={200} y={470} />
      {[0, 1, 2, 3, 4, 5, 6, 7].map((i) => (
        <DropDown name={`select${i + 1}`} x={i % 2 ? 200 : -88} y={classY(i >> 1) - 56} />
      ))}
      <DropDown name="select9" x={-30} y={-184} />
      <button name="btnPage" w={1500} h={2400} zoom={1} hidden />
    </node>
  </node>
);
