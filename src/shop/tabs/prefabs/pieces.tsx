/*
 * Lays out the tab cells on one shared frame, a button with a plain background and a hidden one
 * for the chosen state. Each cell names its script, and the node names match the fields that
 * script binds, so the two must be renamed together.
 */
import type { Child } from "#content/jsx/types";
import { ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { RedDot } from "#core/pieces/marks";

/**
 * The selected flag refers to the sprite named choose below, which starts hidden.
 */
const Tab = ({ script, w, h, children }: { script: string; w: number; h: number; children: Child }) => (
  <button name="tab" w={w} h={h} zoom={1} script={script} props={{ selectedMode: 1, selectedFlag: ref("choose") }}>
    <sprite name="bgImg" as="SpriteExtends" frame={kit("tab_off")} w={w} h={h} />
    <sprite name="choose" frame={kit("tab_on")} w={w} h={h} hidden />
    {children}
  </button>
);

/** The cell of a list of tabs, as `CzTapItem`. */
export const CzTap = ({ w = 298 }: { w?: number }) => (
  <Tab script="CzTapItem" w={w} h={76}>
    <sprite name="iconImg" as="SpriteExtends" x={-84} w={52} h={52} />
    <sprite name="textImg" as="SpriteExtends" x={26} w={170} h={52} />
    <label name="lblTitle" w={w - 20} h={38} size={28} color={ink.button} align="center" hidden />
    <RedDot x={w / 2 - 14} y={26} />
  </Tab>
);

/**
 * The picture has no frame here, as updateDate loads it.
 */
export const ActivityTap = () => (
  <Tab script="ActivityTapItem" w={196} h={76}>
    <sprite name="textImg" as="SpriteExtends" w={170} h={52} />
  </Tab>
);

/**
 * The lock starts hidden, and updateDate shows it and greys the picture and the shared background
 * for a day not yet open.
 */
export const DayTap = () => (
  <Tab script="ActivityTaskTapItem" w={145} h={64}>
    <sprite name="textImg" as="SpriteExtends" w={100} h={40} />
    <sprite name="lock" frame={kit("lock")} x={-56} w={24} h={24} color={ink.button} hidden />
    <RedDot x={60} y={20} />
  </Tab>
);
