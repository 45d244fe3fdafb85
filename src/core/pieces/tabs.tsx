import { picture, ref } from "#content/prefab";
import type { ListProps } from "#content/jsx/types";
import type { NodeData } from "#engine/scene/prefab";
import { ink, kit } from "./art";
import { CountBadge, RedDot } from "./marks";

const H = 64;
const corner = { top: 0, right: 1 };

/** Name in a box, with lock and red dot. */
const box = (w: number) => (
  <button
    name="tab"
    w={w}
    h={H}
    zoom={1}
    script="CommonTabItem"
    props={{ selectedMode: 1, selectedFlag: ref("choose"), lblName1: ref("lblName1", "Label") }}
  >
    <sprite frame={kit("tab_off")} w={w} h={62} />
    <label name="lblName" size={26} color={ink.button} w={w - 16} h={34} align="center" />
    <sprite name="choose" frame={kit("tab_on")} w={w} h={62} hidden>
      <label name="lblName1" size={26} color={ink.chosen} w={w - 16} h={34} align="center" />
    </sprite>
    <sprite name="imgLock" frame={kit("lock")} x={-w / 2 + 22} w={30} h={30} color={ink.button} hidden />
    <RedDot widget={corner} />
  </button>
);

/** What makes a bare name look pressable, and another plate when it is chosen; both follow their cell's width, which takes `plated` as its props. */
export const TabPlates = ({ w }: { w: number }) => {
  const place = { w: w - 10, h: 62, widget: { left: 5, right: 5 } };
  return (
    <>
      <sprite frame={kit("tab_plain")} {...place} />
      <sprite name="chosen" frame={kit("tab_on")} {...place} hidden />
    </>
  );
};
export const plated = { selectedMode: 1, selectedFlag: ref("chosen") };

/** Plain name with a line to the next one. */
const text = (script: "CommonGameTap" | "GeneralBagTap") => (w: number) => (
  <button name="tab" w={w} h={H} zoom={1} script={script} props={plated}>
    <TabPlates w={w} />
    <label name="titleName" size={26} color={ink.plain} w={w - 12} h={36} align="center" widget={{ left: 6, right: 6 }} />
    <sprite name="line" frame={kit("line_v")} h={36} widget={{ right: -1 }} />
    <RedDot widget={corner} />
  </button>
);

/** Picture or name on dark, with a dot or a count. */
const image = (w: number) => (
  <button name="tab" w={w} h={H} zoom={1} script="FightTypeTapItem" props={plated}>
    <sprite name="chosen" frame={kit("plate_name")} w={w - 8} h={H - 8} widget={{ left: 4, right: 4 }} hidden />
    <sprite name="typeImg" as="SpriteExtends" w={52} h={52} />
    <label name="titleName" size={26} color={ink.quiet} w={w - 12} h={36} align="center" widget={{ left: 6, right: 6 }} hidden />
    <RedDot widget={{ top: 6, right: 22 }} />
    <CountBadge widget={{ top: 4, right: 1 }} />
  </button>
);

/** One picture for the plain look, one for the chosen. */
const type = (w: number) => (
  <button name="tab" w={w} h={H} zoom={1} script="TypeTapItem">
    <sprite name="choose" as="SpriteExtends" w={w} h={H} widget={{ left: 0, right: 0 }} />
    <sprite name="img" as="SpriteExtends" w={w} h={H} widget={{ left: 0, right: 0 }} />
    <RedDot widget={corner} />
  </button>
);

/** Symbol with its name below, dark until chosen. */
const icon = (w: number) => (
  <button name="tab" w={w} h={112} zoom={1} script="GeneralTapItem">
    <sprite name="iconImg" as="SpriteExtends" y={14} w={58} h={58} />
    <sprite name="mask" as="SpriteExtends" y={14} w={58} h={58} color="#1c120e" alpha={120} />
    <label name="titleName" y={-32} size={22} color={ink.light} outlineColor={ink.outline} outlineWidth={3} w={w} h={30} align="center" />
    <sprite name="lock" frame={kit("lock")} y={14} w={34} h={34} hidden />
    <RedDot x={30} y={36} />
  </button>
);

const cells = {
  box,
  text: text("CommonGameTap"),
  paper: text("GeneralBagTap"),
  picture: image,
  type,
  icon,
} satisfies Record<string, (w: number) => NodeData>;

interface Props extends Omit<ListProps, "cell" | "children"> {
  /** How many tabs the width is shared by; the code may still set another width where the cell's class has one. */
  count: number;
  /** The cell: "box" `CommonTabItem`, "text" `CommonGameTap`, "paper" `GeneralBagTap`, "picture" `FightTypeTapItem`, "type" `TypeTapItem`, "icon" `GeneralTapItem`. */
  kind?: keyof typeof cells;
}

/** A row of tabs: a list whose cells the view fills in `onRender`. `<TabBar name="itemTap" count={4} />` */
export const TabBar = ({ count, kind = "box", name = "itemTap", w = 606, gap = kind === "box" ? 8 : 0, ...props }: Props) => {
  const cell = cells[kind](Math.floor((w - gap * (count - 1)) / count));
  // These show light pictures and texts.
  const dark = kind === "picture" || kind === "icon";
  return (
    <list
      name={name}
      w={w}
      h={cell.h}
      direction="horizontal"
      gap={gap}
      elastic={false}
      comps={dark ? [{ type: "Sprite", frame: picture(kit("frame_tip")), mode: "sliced" }] : []}
      {...props}
    >
      {cell}
    </list>
  );
};
