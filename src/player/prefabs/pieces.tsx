import type { Common } from "../../../content/jsx/types";
import { ink, kit } from "../../core/pieces/art";

type Place = Pick<Common, "x" | "y" | "free">;

/** A player's head in its frame: `headImg` and `imgFrame`, 132 square. */
export const Head = ({ head = "headImg", frame = "imgFrame", ...place }: Place & { head?: string; frame?: string }) => (
  <node w={132} h={132} {...place}>
    <sprite name={head} as="SpriteExtends" w={98} h={98} />
    <sprite name={frame} as="SpriteExtends" w={132} h={132} />
  </node>
);

/** The avatar's figure or picture on a dark stage. */
export const Stage = ({ w, h, ...place }: Place & { w: number; h: number }) => (
  <node w={w} h={h} {...place}>
    <sprite frame={kit("frame_inner")} w={w} h={h} />
    <mask w={w - 12} h={h - 12}>
      <sprite frame="main_scene/ui/bg_sky" y={-w * 0.34} w={750} h={1624} scale={w / 740} />
      <sprite frame={kit("shadow")} y={24 - h / 2} w={200} h={36} />
      <sprite name="genImg" as="SpriteExtends" y={0} w={Math.round((h - 24) * 0.712)} h={h - 24} />
      <skeleton name="genSpine" as="SpineExtends" y={22 - h / 2} scale={(h - 40) / 560} hidden />
    </mask>
  </node>
);

/** The legion's emblem with name, members and level, on a strip. */
export const Legion = ({ w = 606 }: { w?: number }) => (
  <node w={w} h={88}>
    <sprite frame={kit("frame_inner")} w={w} h={88} />
    <sprite name="legionIcon" as="SpriteExtends" x={50 - w / 2} w={72} h={72} />
    <label name="legion" x={98 - w / 2} ax={0} w={210} h={38} size={26} color={ink.title} align="left" />
    <label name="legionNum" x={20} ax={0} w={160} h={34} size={22} color={ink.body} align="left" />
    <label name="legionLv" x={w / 2 - 14} ax={1} w={110} h={34} size={22} color={ink.body} align="right" />
  </node>
);
