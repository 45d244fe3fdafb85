import type { Common } from "#content/jsx/types";
import { ink } from "#core/pieces/art";

type Place = Pick<Common, "name" | "x" | "y" | "hidden" | "scale">;

export const ore = (name: string): string => `ui/mine/atlas/mine:${name}`;

/** Light letters that stand on any ground. */
export const outlined = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 2 };

/** A man who hauls, or stands idle; his place is between his feet. */
export const Man = ({ who, ...place }: Place & { who: "miner" | "robber" | "miner_idle" | "overseer_idle" }) => (
  <skeleton data={`ui/mine/figure/${who}`} animation={who.endsWith("idle") ? "stand" : "wakuang"} loop {...place} />
);

/** All miners and the free ones: 220 wide. */
export const MinerCounts = ({ color, ...place }: Place & { color: string }) => (
  <node {...place}>
    <label text="总:" x={-88} size={26} color={color} />
    <label name="lblTotal" x={-66} ax={0} size={26} color={color} />
    <label text="闲:" x={24} size={26} color={color} />
    <label name="lblLeisure" x={46} ax={0} size={26} color={color} />
  </node>
);
