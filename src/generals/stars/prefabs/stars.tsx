import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { ResultWindow } from "#core/pieces/frames";
import { SectionTitle } from "#core/pieces/marks";
import { StarPlate, StarRow } from "../../pieces/general";
import { SkillCell, SkillList } from "../../pieces/skills";

const Arrow = ({ y }: { y: number }) => <sprite frame={kit("arrow_right")} y={y} color={ink.gold} />;

const Bonuses = ({ name, x, color }: { name: string; x: number; color: string }) => (
  <column name={name} x={x} y={-112}>
    {[0, 1].map((i) => (
      <node name={`att${i}`} w={200} h={42} script="AttItem">
        <label name="attName" x={-92} ax={0} w={80} h={34} size={26} color={ink.quiet} align="left" />
        <label name="attNum" x={92} ax={1} w={100} h={34} size={26} color={color} align="right" />
      </node>
    ))}
  </column>
);

const RISEN = "#9cf08a";

/** Before on the left, after on the right. */
const Comparison = ({ hidden }: { hidden?: boolean }) => (
  <node name="comparison" w={640} h={310} hidden={hidden}>
    <SkillCell name="skill" x={-160} y={56} />
    <SkillCell name="skillUp" x={160} y={56} />
    <label name="lv" x={-160} y={-18} w={140} h={34} size={26} color={ink.light} align="center" />
    <label name="lvUp" x={160} y={-18} w={140} h={34} size={26} color={RISEN} align="center" />
    <label name="lblSkill" y={134} w={400} h={42} font="title" size={34} color={ink.gold} align="center" />
    <Arrow y={56} />
    <sprite frame={kit("line_gold")} y={-54} w={560} />
    <Bonuses name="arrtNode" x={-160} color={ink.light} />
    <Bonuses name="arrtUp" x={160} color={RISEN} />
    <Arrow y={-112} />
  </node>
);

export default [
  prefab(
    "prefab/general/general_star_up_view",
    <node w={606} h={350} script="GeneralStarUpView">
      <node name="stars" x={-101} y={146}>
        <StarPlate name="starBg" x={-50} size={38} />
        <StarRow name="star" x={-53} size={38} />
        <sprite name="arrowImg" frame={kit("arrow_right")} x={101} color={ink.title} />
        <StarPlate name="nextStarBg" x={252} size={38} />
        <StarRow name="nextStar" x={252} size={38} />
      </node>
      <sprite frame={kit("frame_inner")} y={80} w={606} h={60} />
      <label name="playerLv" x={-248} y={80} w={92} h={36} size={26} color={ink.chosen} align="center" />
      <row name="attNode" x={26} y={80} gap={10}>
        {["attack", "hp"].map((name) => (
          <node name={name} w={200} h={40} script="AttItem">
            <label name="attName" x={-96} ax={0} w={56} h={34} size={24} color={ink.body} align="left" />
            <label name="attNum" x={-34} ax={0} w={130} h={34} size={26} color={ink.chosen} align="left" />
          </node>
        ))}
      </row>
      <button name="btnTip" frame={kit("btn_round")} x={272} y={80} w={64} h={64}>
        <sprite frame={symbol("search")} w={30} h={30} />
      </button>
      <SkillList x={-48} y={-18} gap={26} />
      <SignButton sign="help" name="btnTalent" x={250} y={-18} />
      <node name="nodeBtn" y={-132}>
        <Bar name="proBar" label="proNum" x={-92} w={270} />
        <sprite frame={kit("item_frame_0")} x={-260} w={76} h={76} />
        <sprite name="img" as="SpriteExtends" x={-260} w={70} h={70} />
        <SignButton sign="plus" name="btnAdd" x={72} w={64} h={64} />
        <MainButton name="btnStarUp" text="升 星" red="starRed" x={210} w={186} />
      </node>
      <node name="nodeMax" y={-132} hidden>
        <SectionTitle text="已达最高星级" w={460} />
      </node>
    </node>,
  ),
  prefab(
    "prefab/general/star_up_end_view",
    // So low that the banner of the new power stays above the title.
    <ResultWindow script="StarUpEndView" frame="wBg" gap={8}>
      <node w={150} h={116}>
        <sprite frame={kit("glow")} w={240} h={190} color="#ffc866" />
        <sprite frame={kit("item_frame_0")} w={116} h={116} />
        <sprite name="imgHead" as="SpriteExtends" w={108} h={108} />
      </node>
      <node w={640} h={60}>
        <StarPlate x={-160} size={40} />
        <StarRow name="star" x={-160} size={40} />
        <Arrow y={0} />
        <StarPlate x={160} size={40} />
        <StarRow name="nextStar" x={160} size={40} />
      </node>
      <Comparison />
    </ResultWindow>,
  ),
  prefab(
    "prefab/general/general_up_end_view",
    <ResultWindow script="GeneralUpEndView" frame="wBg">
      <Comparison hidden />
    </ResultWindow>,
  ),
];
