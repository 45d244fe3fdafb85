import { prefab } from "../../../content/prefab";
import { ink, kit, symbol } from "../../core/pieces/art";
import { AttributeRow } from "../../core/pieces/attributes";
import { MainButton } from "../../core/pieces/buttons";
import { Bar } from "../../core/pieces/controls";
import { Popup } from "../../core/pieces/frames";
import { AwardCell } from "../../main/prefabs/pieces";
import { TeamSlot } from "../../growth/pieces/slots";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };

/** A rank with its level cap and bonuses. */
const Rank = ({ name, level, bonuses, w }: { name: string; level: string; bonuses: string; w: number }) => (
  <column w={280} h={226} gap={4} padding={[14, 10]} frame={kit("frame_inner")}>
    <label name={name} w={260} h={42} size={28} color={ink.title} align="center" />
    <label text="等级上限" size={20} color={ink.plain} />
    <label name={level} w={260} h={34} size={22} color={ink.body} align="center" />
    <column name={bonuses} gap={2}>
      {[0, 1].map((i) => (
        <AttributeRow name={`att${i}`} w={w} />
      ))}
    </column>
  </column>
);

const Task = () => (
  <node name="cell" w={606} h={120} script="PlayerTaskItem">
    <sprite frame={kit("frame_inner")} w={606} h={116} />
    <AwardCell name="item" size={92} x={-246} />
    <label name="desc" x={-186} y={24} ax={0} w={320} h={36} size={24} color={ink.body} align="left" />
    <Bar name="pro" label="proLabel" x={-36} y={-20} w={300} />
    <sprite name="img" as="SpriteExtends" x={214} w={150} h={64} />
    <label name="stateLabel" x={214} w={130} h={36} size={24} align="center" />
    <button name="btnGet" x={214} w={150} h={64} />
  </node>
);

const result = prefab(
  "prefab/player_info/up_result_view",
  <column w={750} gap={10} script="UpResultView">
    <row gap={20} align="center">
      <label name="nowName" w={250} h={44} size={30} color={ink.quiet} align="right" />
      <sprite frame={kit("arrow_right")} />
      <label name="nextName" w={250} h={44} size={32} color={ink.gold} align="left" />
    </row>
    <row gap={10}>
      {[
        { name: "nameNode", color: ink.light },
        { name: "attNode", color: ink.quiet },
        { name: "attUp", color: "#9fdc7a" },
      ].map(({ name, color }) => (
        <column name={name} gap={6}>
          {[0, 1].map((i) => (
            <label name={`${name}${i}`} w={160} h={36} size={26} color={color} align="center" />
          ))}
        </column>
      ))}
    </row>
    <list name="genList" w={750} h={330} direction="horizontal" gap={10} padLeft={30} select="none" elastic={false}>
      <node name="cell" w={165} h={330} script="UpGeneralItem">
        <TeamSlot name="genItem" />
        <node name="lvAct" />
        <skeleton name="lvUpAct" data="spine/player/up" x={62} y={0} />
        <label name="warNum" y={-86} w={134} h={38} size={26} color="#9fdc7a" outlineColor={ink.outline} outlineWidth={3} align="center" />
      </node>
    </list>
  </column>,
);

/** Covers the dialog while the lord rises: the bar that is beaten down, and then the result. */
const Promotion = () => (
  <node name="actionNode" w={750} h={1340} widget={screen} free hidden>
    <sprite frame="main_scene/ui/bg_dark" w={750} h={1624} comps={[{ type: "BlockInput" }]} />
    <button name="btnBg" w={750} h={1624} zoom={1} interactable={false} />
    <sprite frame={kit("glow")} y={80} w={520} h={520} alpha={120} />
    <sprite frame={kit("btn_round_big")} y={80} scale={1.7} />
    <sprite frame={symbol("crown")} y={84} scale={1.8} />
    <node y={-100} w={480} h={40}>
      <sprite frame={kit("bar_bg")} w={480} h={40} />
      <mask name="proMask" x={-234} ax={0} w={468} h={30}>
        <sprite frame={kit("bar_fill")} x={0} ax={0} w={468} h={30} />
      </mask>
    </node>
    <label name="numLabel" font="title" size={72} color={ink.gold} outlineColor={ink.outline} outlineWidth={5} />
    <node name="upResult" w={750} h={700} hidden>
      <sprite frame="main_scene/ui/bg_dark" w={750} h={1624} />
      <sprite frame={kit("glow")} y={300} w={700} h={420} />
      <label text="晋升成功" y={300} font="title" size={96} color={ink.gold} outlineColor="#5e140d" outlineWidth={6} />
      <nested of={result} name="upView" y={-60} hidden />
      <label text="点击空白处关闭" y={-380} size={24} color={ink.quiet} />
    </node>
  </node>
);

const view = (
  <Popup script="PlayerUpView" title="晋 升" gap={14}>
    <row gap={6} align="center">
      <Rank name="nowName" level="lv" bonuses="attrNode" w={236} />
      <sprite frame={kit("arrow_right")} w={40} h={40} />
      <Rank name="nextName" level="nextLv" bonuses="attrUp" w={160} />
    </row>
    <label text="武将继承主公的等级与属性加成" size={22} color={ink.plain} />
    <list name="taskList" w={606} h={376} gap={8} select="none">
      <Task />
    </list>
    <row gap={14} align="center">
      <label text="战功" size={24} color={ink.title} />
      <Bar name="pro" label="proLabel" w={460} />
    </row>
    <label text="达到以上条件且战功充足时方可晋升" size={22} color={ink.plain} />
    <MainButton name="btnUp" text="晋 升" />
  </Popup>
);
view.kids!.push(<Promotion />);

export default [result, prefab("prefab/player_info/player_up_view", view)];
