import type { Child } from "#content/jsx/types";
import { ink } from "#core/pieces/art";
import { Bar } from "#core/pieces/controls";
import { ItemCell } from "#core/pieces/items";
import { art, ROW, Seal } from "#families/pieces/parts";

/** The layout of an `InviteCell`; the children are its buttons. */
export const QuestRow = ({ script, children }: { script: string; children: Child }) => (
  <node w={ROW} h={132} script={script}>
    <sprite frame={art("card")} w={ROW} h={132} />
    <ItemCell x={-236} size={92} />
    <label name="desc" x={-172} y={24} ax={0} w={260} h={38} size={28} color={ink.button} align="left" />
    <Bar name="pro" label="proLabel" x={-46} y={-24} w={252} color="green" />
    <node name="action" x={200}>
      {children}
      <Seal name="getLabel" text="已领取" />
    </node>
  </node>
);
