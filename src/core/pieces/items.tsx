import type { Common, ListProps } from "#content/jsx/types";
import { ink } from "./art";

type Place = Pick<Common, "name" | "x" | "y" | "hidden" | "free" | "widget">;

/** An item's icon, bound as `ItemBase`: `<ItemCell name="item" size={92} />`, 110 square by default. */
export const ItemCell = ({ name = "item", size = 110, ...place }: Place & { size?: number }) => (
  <nested path="common/prefab/item_base" name={name} w={110} h={110} scale={size === 110 ? undefined : size / 110} {...place} />
);

interface RewardProps extends Omit<ListProps, "children" | "cell"> {
  size?: number;
  /** The class of the cells when it isn't `ItemBase` itself; it binds the icon "item". */
  script?: string;
}

/** Items side by side, in a list that the view fills; it scrolls when there are too many. Room is left for their glow. */
export const RewardRow = ({ name = "list", w = 600, size = 100, gap = 14, script, ...props }: RewardProps) => (
  <list name={name} w={w} h={size + 20} direction="horizontal" gap={gap} padLeft={8} padRight={8} select="none" {...props}>
    {script ? (
      <node name="cell" w={size} h={size} script={script}>
        <ItemCell size={size} />
      </node>
    ) : (
      <ItemCell size={size} />
    )}
  </list>
);

/** The counter of a resource, bound as `ResItem`: 172 x 64. */
export const ResourceBar = ({ name = "res", ...place }: Place) => (
  <nested path="common/prefab/res_Item" name={name} w={172} h={64} {...place} />
);

interface CostProps extends Place {
  icon?: string;
  label?: string;
  color?: string;
}

/** A price: the small icon (`SpriteExtends`) and the amount, in the middle of the row. */
export const Cost = ({ name = "nodeCost", icon = "imgCost", label = "lblCost", color = ink.body, ...place }: CostProps) => (
  <node name={name} w={180} h={44} layout={{ type: "row", gapX: 6, align: "center", resize: true }} {...place}>
    <sprite name={icon} as="SpriteExtends" w={40} h={40} />
    <label name={label} text="0" size={24} color={color} />
  </node>
);
