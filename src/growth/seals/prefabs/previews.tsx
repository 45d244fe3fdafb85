/*
 * Lays out two popups: one compares the current bonuses with those of the next step, the other
 * shows the odds and attributes of engraving. Rows are generated with numbered names, and the
 * labels inside repeat theirs from row to row. The scripts therefore have to find the row first
 * and then its label. A change to a count or a prefix here must be matched in the scripts.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Popup } from "#core/pieces/frames";
import { SectionTitle } from "#core/pieces/marks";
import { OddsRow } from "#families/pieces/odds";

/**
 * Spread into labels; an `align` written after it overrides the centring. `as const` keeps
 * "center" a literal type.
 */
const text = { h: 34, size: 24, align: "center" } as const;
/**
 * Counts from 1: `upTo(3)` is [1, 2, 3]. The attribute rows subtract 1 again, to be named
 * `spAttrItem0` to `spAttrItem5`.
 */
const upTo = (count: number): number[] => Array.from({ length: count }, (_, i) => i + 1);

/**
 * With the prefix `lblSpAttr` the labels are `lblSpAttrName`, `lblSpAttrCur` and `lblSpAttrNext`.
 */
const Line = ({ name, prefix }: { name: string; prefix: string }) => (
  <node name={name} w={520} h={42}>
    <label name={`${prefix}Name`} x={-180} w={150} color={ink.body} {...text} />
    <label name={`${prefix}Cur`} w={130} color={ink.title} {...text} />
    <sprite frame={kit("arrow_right")} x={90} w={26} h={26} color={ink.title} />
    <label name={`${prefix}Next`} x={180} w={130} color={ink.good} {...text} />
  </node>
);

/**
 * The captions stand at x 0 and 180, above the current and next values of `Line`; move them
 * together.
 */
const Heads = () => (
  <node w={520} h={34}>
    <label text="当前" size={24} color={ink.plain} />
    <label text="下阶" x={180} size={24} color={ink.plain} />
  </node>
);

export default [
  prefab(
    "prefab/seal/seal_upgrade_tips",
    <Popup script="SealUpgradeTips" title="详情" w={620} gap={10}>
      <label name="lblLevel" w={400} h={56} font="title" size={44} color={ink.chosen} align="center" />
      <label name="lblUpTips" w={400} color={ink.body} {...text} />
      <SectionTitle text="使用中将印加成" w={520} />
      <Heads />
      <node name="own" w={520} h={50}>
        <Line name="sealSpAttr" prefix="lblSealSpAttr" />
        <label name="lblNoSealSpAttr" text="无特殊属性" size={24} color={ink.body} />
      </node>
      <SectionTitle text="基础属性加成" w={520} />
      <Heads />
      <column name="spAttr">
        {upTo(6).map((i) => (
          <Line name={`spAttrItem${i - 1}`} prefix="lblSpAttr" />
        ))}
      </column>
    </Popup>,
  ),
  prefab(
    "prefab/seal/seal_rune_preview_view",
    <Popup script="SealRunePreviewView" title="铭刻预览" gap={14}>
      <SectionTitle text="概率预览" />
      <column gap={2}>
        {upTo(9).map((quality) => (
          <OddsRow name={`q${quality}`} names={{ title: "lblName", bar1: "bg", chance1: "lblRate" }} />
        ))}
      </column>
      <SectionTitle text="铭刻属性" />
      <grid columns={2} gapX={20} gapY={4}>
        {upTo(14).map((id) => (
          <node name={`prop${id}`} w={280} h={36}>
            <label name="lblName" x={-136} ax={0} w={124} color={ink.body} {...text} align="left" />
            <label name="lblProp" x={-6} ax={0} w={140} color={ink.good} {...text} align="left" />
          </node>
        ))}
      </grid>
    </Popup>,
  ),
];
