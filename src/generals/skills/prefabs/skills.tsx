/*
 * Lays out the skill icon, the details popup, the panel of skills and attributes, and the bare
 * icon. The scripts find their parts by node name, so the names here have to match the bound
 * fields. Parts marked hidden, such as the level badges, stay unseen until a script shows them.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { AttributeRow } from "#core/pieces/attributes";
import { SecondButton, SignButton } from "#core/pieces/buttons";
import { ScrollingText } from "#core/pieces/panel";
import { SkillCell, SkillList } from "../../pieces/skills";

/**
 * In the details popup btnExit lies behind the panel and is taller than the root, 1624 against
 * 1340, so it also catches taps above and below it. BlockInput on tipNode keeps taps on the panel
 * from reaching it. The skill panel makes the rows att0 to att5, one for each of the six pairs
 * that setArrt passes; a further attribute needs a further row here.
 */
export default [
  prefab(
    "prefab/general/skill_item",
    <node w={100} h={100} script="SkillItem">
      <sprite name="skillImg" as="SpriteExtends" w={96} h={96} />
      <sprite name="typeImg" as="SpriteExtends" x={-38} y={38} w={34} h={34} />
      <sprite name="lvNode" frame={kit("frame_tip")} x={34} y={-38} w={42} h={32} hidden>
        <label name="lv" size={22} color={ink.gold} w={36} h={28} align="center" />
      </sprite>
      <button name="btnClick" w={100} h={100} zoom={1} />
    </node>,
  ),
  prefab(
    "prefab/general/skill_details_view",
    <node w={750} h={1340} script="SkillDetailsView">
      <button name="btnExit" w={750} h={1624} zoom={1} />
      <sprite name="tipNode" frame={kit("frame_popup")} w={620} h={380} comps={[{ type: "BlockInput" }]}>
        <node name="skill" x={-212} y={94}>
          <SkillCell />
        </node>
        <label name="skillName" x={-140} y={118} ax={0} w={340} h={50} font="title" size={40} color={ink.title} align="left" />
        <sprite name="typeImg" as="SpriteExtends" x={-98} y={68} w={84} h={36} />
        <node name="lvBg" x={-40} y={68} hidden>
          <sprite frame={kit("lock")} x={14} w={28} h={28} color={ink.bad} />
          <label name="lv" x={34} ax={0} w={260} h={32} size={24} color={ink.bad} align="left" />
        </node>
        <sprite frame={kit("line")} y={24} w={540} />
        <node y={-68}>
          <ScrollingText w={530} h={160}>
            <rich name="desc" w={530} size={26} lineHeight={38} color={ink.body} comps={[{ type: "ClickEventHandler" }]} />
          </ScrollingText>
        </node>
        <SignButton sign="close" name="btnClose" x={287} y={166} />
      </sprite>
    </node>,
  ),
  prefab(
    "prefab/general/general_skill_up_view",
    <column w={606} gap={12} script="GeneralSkillUpView">
      <grid name="attNode" columns={2} gapX={24}>
        {[0, 1, 2, 3, 4, 5].map((i) => (
          <AttributeRow name={`att${i}`} />
        ))}
      </grid>
      <SkillList />
      <SecondButton small name="btnTip" text="属性详情" />
    </column>,
  ),
  prefab(
    "prefab/general/general_skill_item",
    <node w={96} h={96} script="GeneralSkillItem">
      <sprite name="img" as="SpriteExtends" w={96} h={96} />
    </node>,
  ),
];
