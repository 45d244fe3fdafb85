import { kit } from "#core/pieces/art";
import type { Child } from "#content/jsx/types";

/** A window on the campaign's land, for the head of a dialog: 606 x 240. */
export const Landscape = ({ y, children }: { y?: number; children: Child }) => (
  <sprite name="landscape" frame={kit("frame_tip")} y={y} w={606} h={240}>
    <mask w={596} h={230}>
      <sprite frame="ui/pass/bg_evening" y={-30} />
      <sprite frame="ui/pass/bg_hills" y={36} />
      <sprite frame="ui/pass/bg_road" y={-102} />
    </mask>
    {children}
  </sprite>
);
