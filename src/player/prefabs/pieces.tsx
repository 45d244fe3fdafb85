import type { Child, Common } from "#content/jsx/types";
import { ink, kit } from "#core/pieces/art";

type Place = Pick<Common, "x" | "y" | "free">;

/** As wide as the paper of a dialog. */
export const WIDE = 606;

/** A frame of the profile's own atlas. */
export const personal = (name: string): string => `ui/personal_info/atlas/personal_info:${name}`;

/** A player's head in its frame, 132 square. It is cut round: a downloaded head has corners. */
export const Head = ({ head = "headImg", frame = "imgFrame", ...place }: Place & { head?: string; frame?: string }) => (
  <node w={132} h={132} {...place}>
    <mask shape="ellipse" w={108} h={108}>
      <sprite frame={personal("head_disc")} />
      <sprite name={head} as="SpriteExtends" w={100} h={100} />
    </mask>
    <sprite name={frame} as="SpriteExtends" w={132} h={132} />
  </node>
);

/** The avatar's figure or picture, standing at `at` before the evening sky; the children lie above it. */
export const Stage = ({ h, at = 0, children }: { h: number; at?: number; children?: Child }) => (
  <node w={WIDE} h={h}>
    <sprite frame={kit("frame_tip")} w={WIDE} h={h} />
    <mask w={WIDE - 12} h={h - 12}>
      <sprite frame="main_scene/ui/bg_sky" y={-h / 2 - 10} w={750} h={1624} scale={WIDE / 750} />
      <sprite frame={kit("shadow")} x={at} y={24 - h / 2} w={200} h={36} />
      <sprite name="genImg" as="SpriteExtends" x={at} w={Math.round((h - 24) * 0.712)} h={h - 24} />
      <skeleton name="genSpine" as="SpineExtends" x={at} y={22 - h / 2} scale={(h - 40) / 560} hidden />
    </mask>
    {children}
  </node>
);

/** Name, rank, host and number of a player, below each other. */
export const Particulars = ({ w }: { w: number }) => (
  <column align="start">
    <label name="playerName" w={w} h={42} size={32} color={ink.title} align="left" />
    {["proNum", "severName", "uidStr"].map((name) => (
      <label name={name} w={w} h={32} size={22} color={ink.body} align="left" />
    ))}
  </column>
);

/** The legion's emblem with name, members and level, on a strip. */
export const Legion = () => (
  <node w={WIDE} h={88}>
    <sprite frame={kit("frame_inner")} w={WIDE} h={88} />
    <sprite name="legionIcon" as="SpriteExtends" x={50 - WIDE / 2} w={72} h={72} />
    <label name="legion" x={98 - WIDE / 2} ax={0} w={200} h={38} size={26} color={ink.title} align="left" />
    <label name="legionNum" x={6} ax={0} w={160} h={34} size={22} color={ink.body} align="left" />
    <label name="legionLv" x={WIDE / 2 - 22} ax={1} w={110} h={34} size={22} color={ink.body} align="right" />
    <label name="noLegion" text="暂未加入军团" size={24} color={ink.plain} hidden />
  </node>
);
