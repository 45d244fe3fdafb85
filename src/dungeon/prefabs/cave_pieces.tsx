import type { Common } from "#content/jsx/types";
import { ink } from "#core/pieces/art";

export const cave = (name: string): string => `ui/dungeon/atlas/dungeon:${name}`;

/** Light letters that stand on any ground. */
export const lit = { color: ink.light, outlineColor: ink.outline, outlineWidth: 2 };

/** A player's figure, bound as `PlayerActor`: 590 high, and its place is between its feet. */
export const Figure = ({ name = "playerActor", ...place }: Pick<Common, "name" | "x" | "y" | "scale">) => (
  <node name={name} script="PlayerActor" {...place}>
    <sprite name="imgGeneral" as="SpriteExtends" ay={0.035} w={420} h={590} />
    <skeleton name="spineGen" as="SpineExtends" hidden />
  </node>
);
