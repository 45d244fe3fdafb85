import type { Child } from "#content/jsx/types";
import { kit } from "#core/pieces/art";

/** A softly lit hollow for a picture, the children, under the rim "bg" that takes its quality's colour. */
export const Niche = ({ w, h, children }: { w: number; h: number; children?: Child }) => (
  <node w={w} h={h}>
    <sprite frame={kit("white")} w={w - 10} h={h - 10} color="#4a3328" />
    <sprite frame={kit("glow")} w={w - 10} h={h - 10} color="#ffd9a0" alpha={170} />
    {children}
    <sprite name="bg" as="SpriteExtends" w={w} h={h} mode="sliced" />
  </node>
);
