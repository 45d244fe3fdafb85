import type { Common } from "#content/jsx/types";
import { ink, kit } from "#core/pieces/art";

type Place = Pick<Common, "name" | "x" | "y">;

/** A frame of the brawl's own atlas. */
export const own = (name: string): string => `ui/legion_brawl/atlas/legion_brawl:${name}`;

/** A player's general with his feet at this place, bound as `PlayerActor`; 560 high at scale 1. */
export const Figure = ({ name = "playerActor", scale, ...place }: Place & { scale: number }) => (
  <node name={name} scale={scale} script="PlayerActor" {...place}>
    <sprite frame={kit("shadow")} y={4} w={300} h={60} />
    <sprite name="imgGeneral" as="SpriteExtends" ay={0.035} w={420} h={590} />
    <skeleton name="spineGen" as="SpineExtends" hidden />
  </node>
);

interface StandingProps extends Place {
  caption: string;
  /** The label of the value. */
  label: string;
  colors?: readonly [caption: string, value: string];
}

/** Fixed words and a value, beginning at x; for dark ground by default. */
export const Standing = ({ caption, label, colors = [ink.quiet, ink.gold], ...place }: StandingProps) => (
  <node ax={0} w={280} h={40} layout={{ type: "row", align: "center", resize: true }} {...place}>
    <label text={caption} size={26} color={colors[0]} />
    <label name={label} size={28} color={colors[1]} />
  </node>
);
