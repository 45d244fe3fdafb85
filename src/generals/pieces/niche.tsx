import type { Child } from "#content/jsx/types";
import { kit } from "#core/pieces/art";

/** A plain ground with round corners, to be tinted. */
const ROUND = "ui/general/atlas/general:card_ground";

/** Darkens what the player does not own, inside a round rim. */
export const Shade = ({ name, w, h }: { name?: string; w: number; h: number }) => (
  <sprite name={name} frame={ROUND} w={w} h={h} color="#140a08" alpha={150} />
);

/** A softly lit hollow for a picture, the children, under the rim "bg" that takes its quality's colour. */
export const Niche = ({ w, h, children }: { w: number; h: number; children?: Child }) => (
  <node w={w} h={h}>
    <sprite frame={ROUND} w={w - 8} h={h - 8} color="#4a3328" />
    <sprite frame={kit("glow")} w={w - 10} h={h - 10} color="#ffd9a0" alpha={170} />
    {children}
    <sprite name="bg" as="SpriteExtends" w={w} h={h} mode="sliced" />
  </node>
);
