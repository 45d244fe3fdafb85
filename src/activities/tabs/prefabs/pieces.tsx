import type { Child, Common, ListProps } from "#content/jsx/types";
import { ink, kit } from "#core/pieces/art";
import { EmptyHint } from "#core/pieces/marks";
import { TimePlate } from "#families/pieces/countdown";
import { TAB } from "../../weekly/prefabs/pieces";

interface Props extends Pick<Common, "script" | "props"> {
  /** Brush words on the banner. */
  words: string;
  /** A picture of the entrance, "pic_activity_banner02"; without one the view loads its own into "imgBanner". */
  banner?: string;
  /** What "nodeEmpty" says. */
  empty: string;
  /** Fixed words in place of a countdown. */
  time?: string;
  list?: ListProps;
  /** The list's cell. */
  children?: Child;
  /** Further nodes of the tab. */
  more?: Child;
}

const HEAD = 132;

/** A tab of an event's menu that is a list: a banner with the time "lblTime", and "list" below it. */
export const ListTab = ({ words, banner, empty, time, list, children, more, ...root }: Props) => (
  <node {...TAB} {...root}>
    <sprite frame={kit("frame_tip")} y={(TAB.h - HEAD) / 2} w={606} h={HEAD}>
      <mask w={598} h={HEAD - 8}>
        <sprite name="imgBanner" as="SpriteExtends" frame={banner && `ui/activity_entrance/${banner}`} y={-28} w={612} h={252} />
      </mask>
      <label text={words} x={-278} y={26} ax={0} font="title" size={38} color={ink.gold} outlineColor={ink.outline} outlineWidth={3} />
      <TimePlate text={time} x={-134} y={-32} />
    </sprite>
    <list name="list" y={-HEAD / 2 - 4} w={606} h={TAB.h - HEAD - 12} gap={8} select="none" {...list}>
      {children}
    </list>
    <EmptyHint text={empty} y={-40} />
    {more}
  </node>
);
