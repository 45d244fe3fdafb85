/*
 * Builds the result band that the promotion dialog nests and UpResultView fills. Three columns of
 * two labels take the bonus names, the former values and the new ones, and a horizontal list takes
 * a cell for each general's slot. Four cells of 165 with gaps of 4 make 672, so the left padding
 * of 39 centres them in 750.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { TeamSlot } from "#growth/pieces/slots";

const GAIN = "#9fdc7a";

/**
 * The labels are numbered after their column, as in attUp0 and attUp1. UpResultView goes through
 * the children by position and hides those without a text.
 */
const Column = ({ name, x, color }: { name: string; x: number; color: string }) => (
  <column name={name} x={x} gap={12}>
    {[0, 1].map((i) => (
      <label name={`${name}${i}`} w={140} h={36} size={28} color={color} align="center" />
    ))}
  </column>
);

/** A dark band across the screen: the two ranks, their bonuses, and what each general has gained. */
export default prefab(
  "prefab/player_info/up_result_view",
  <node w={750} h={520} script="UpResultView">
    <sprite frame={kit("frame_dark")} w={830} h={520} />
    <node y={176}>
      <sprite frame={kit("plate_section")} w={720} h={68} />
      <label name="nowName" x={-40} ax={1} w={250} h={44} size={30} color={ink.light} align="right" />
      <sprite frame={kit("arrow_right")} />
      <label name="nextName" x={40} ax={0} w={250} h={48} size={36} color={ink.gold} align="left" />
    </node>
    <node y={68}>
      <sprite frame={kit("frame_shade")} w={560} h={116} />
      <Column name="nameNode" x={-190} color={ink.quiet} />
      <Column name="attNode" x={-30} color={ink.light} />
      <sprite frame={kit("arrow_right")} x={72} w={36} h={36} />
      <Column name="attUp" x={174} color={GAIN} />
    </node>
    <list name="genList" y={-90} w={750} h={330} direction="horizontal" gap={4} padLeft={39} select="none" elastic={false}>
      <node name="cell" w={165} h={330} script="UpGeneralItem">
        <TeamSlot name="genItem" size={124} />
        <node name="lvAct" scale={0.65} />
        <skeleton name="lvUpAct" data="spine/player/up" x={56} y={30} />
        <label name="warNum" y={-94} w={150} h={38} size={28} color={GAIN} align="center" />
      </node>
    </list>
  </node>,
);
