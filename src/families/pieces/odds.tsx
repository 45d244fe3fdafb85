import { ink, kit } from "#core/pieces/art";
import { art, face, type FamilyProps, type Place, ROW } from "./parts";

const usual = { title: "lblName", icon1: "iconWhole", bar1: "bg1", chance1: "lbl1", icon2: "iconFra", bar2: "bg2", chance2: "lbl2" };

const NAME = 132;

/** The width of so many columns beside the name, and the middle of each. */
function columnsOf(count: number, w: number): { width: number; middles: number[] } {
  const width = (w - NAME - 8) / count;
  return { width, middles: Array.from({ length: count }, (_, i) => NAME - w / 2 + (i + 0.5) * width) };
}

interface Props extends FamilyProps<typeof usual> {
  columns?: 1 | 2;
  /** Leaves room for an icon before each bar. */
  icons?: boolean;
}

/** A quality with its chance, or with two; drawn by `OddsFace`: 606 x 56. */
export const OddsRow = ({ names, columns = 1, icons, w = ROW, children, ...root }: Props) => {
  const n = { ...usual, ...names };
  const { width, middles } = columnsOf(columns, w);
  const start = (icons ? 56 : 14) - width / 2;
  const length = width / 2 - 108 - start;
  const comps = face("OddsFace", { title: [n.title, "Label"], plate: ["plate", "Sprite"], columns: "columns" });
  return (
    <node w={w} h={56} comps={comps} {...root}>
      <sprite frame={kit("frame_tip")} w={w} h={56} />
      <sprite name="plate" frame={art("tint_plate")} x={NAME / 2 - w / 2} w={NAME - 14} h={42}>
        <label name={n.title} w={NAME - 26} h={34} size={24} color="#ffffff" outlineColor={ink.outline} outlineWidth={2} align="center" />
      </sprite>
      {columns > 1 && <sprite frame={kit("line_v")} x={middles[0]! + width / 2} h={40} />}
      <node name="columns">
        {middles.map((x, i) => (
          <node name={`column${i}`} x={x}>
            <sprite name={i ? n.icon2 : n.icon1} as="SpriteExtends" x={28 - width / 2} w={44} h={44} hidden />
            <sprite frame={art("tint_bar")} x={start} ax={0} w={length} h={16} color="#54402f">
              <sprite name={i ? n.bar2 : n.bar1} frame={art("tint_bar")} ax={0} w={length} h={16} />
            </sprite>
            <label name={i ? n.chance2 : n.chance1} x={width / 2 - 12} ax={1} w={88} h={34} size={24} color={ink.light} align="right" />
          </node>
        ))}
      </node>
      {children}
    </node>
  );
};

/** The headings above rows of odds, on paper: `<OddsHead titles={["普通", "高级"]} />`, 606 x 36. */
export const OddsHead = ({ titles, w = ROW, ...place }: Place & { titles: string[]; w?: number }) => (
  <node w={w} h={36} {...place}>
    <label text="品质" x={NAME / 2 - w / 2} size={24} color={ink.button} />
    {columnsOf(titles.length, w).middles.map((x, i) => (
      <label text={titles[i]} x={x} size={24} color={ink.button} />
    ))}
  </node>
);
