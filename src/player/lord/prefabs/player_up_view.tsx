/*
 * Builds the promotion dialog that PlayerUpView drives: the comparison of two ranks, the list of
 * tasks, the merit bar, the button, and a hidden layer for the promotion. Node names match the
 * bound fields of the view and of PlayerTaskItem, so a rename has to be made on both sides. The
 * names pro and proLabel occur in the task cell and in the merit row, and belong to PlayerTaskItem
 * in the first and to PlayerUpView in the second. What starts hidden is switched on by the view in
 * turn: actionNode, then upResult, then upView.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { AwardCell } from "#main/prefabs/pieces";
import { WIDE } from "../../prefabs/pieces";
import result from "./up_result_view";

/** The columns of the comparison: what is compared, this rank, and the next one. */
const [NAME, NOW, ARROW, NEXT] = [-280, -64, 60, 184];

const Value = ({ name, x, color }: { name: string; x: number; color: string }) => (
  <label name={name} x={x} w={190} h={34} size={24} color={color} align="center" />
);
const Arrow = () => <sprite frame={kit("arrow_right")} x={ARROW} w={28} h={28} />;

/**
 * Used twice at the same height, so that this rank's numbers and the next one's stand in one line.
 * The next rank's copy moves its value to NEXT and adds the arrow; its attName stays empty,
 * because PlayerUpView hands it no names. Two rows match the two buffs a rank has.
 */
const Bonuses = ({ name, isNext = false }: { name: string; isNext?: boolean }) => (
  <column name={name} y={-56}>
    {[0, 1].map((i) => (
      <node name={`att${i}`} w={WIDE} h={40} script="AttItem">
        <label name="attName" x={NAME} ax={0} w={110} h={34} size={24} color={ink.body} align="left" />
        {isNext && <Arrow />}
        <Value name="attNum" x={isNext ? NEXT : NOW} color={isNext ? ink.good : ink.title} />
      </node>
    ))}
  </column>
);

/**
 * The name goes to the label, which the view fills, and not to the plate.
 */
const RankPlate = ({ name, x }: { name: string; x: number }) => (
  <sprite frame={kit("plate_name")} x={x} y={62} w={224} h={64}>
    <label name={name} w={190} h={36} size={26} color={ink.gold} align="center" />
  </sprite>
);

const Comparison = () => (
  <sprite frame={kit("frame_inner")} w={WIDE} h={212}>
    <label text="官职" x={NAME} y={62} ax={0} size={24} color={ink.body} />
    <RankPlate name="nowName" x={NOW} />
    <RankPlate name="nextName" x={NEXT} />
    <node y={4}>
      <label text="等级上限" x={NAME} ax={0} size={24} color={ink.body} />
      <Value name="lv" x={NOW} color={ink.title} />
      <Arrow />
      <Value name="nextLv" x={NEXT} color={ink.good} />
    </node>
    <Bonuses name="attrNode" />
    <Bonuses name="attrUp" isNext />
  </sprite>
);

/**
 * The button is given no picture of its own: it lies over img and stateLabel with the same centre
 * and the size of img. The bar spans -184 to -24, so it starts under the description and leaves 8
 * before proLabel.
 */
const Task = () => (
  <node name="cell" w={WIDE} h={116} script="PlayerTaskItem">
    <sprite frame={kit("frame_inner")} w={WIDE} h={116} />
    <AwardCell name="item" size={92} x={-245} />
    <label name="desc" x={-184} y={22} ax={0} w={320} h={36} size={24} color={ink.title} align="left" />
    <Bar name="pro" x={-104} y={-22} w={160} />
    <label name="proLabel" x={-16} y={-22} ax={0} w={160} h={30} size={20} color={ink.body} align="left" />
    <sprite name="img" as="SpriteExtends" x={221} w={150} h={64} />
    <label name="stateLabel" x={221} w={130} h={36} size={24} outlineColor={ink.outline} outlineWidth={2} align="center" />
    <button name="btnGet" x={221} w={150} h={64} />
  </node>
);

/**
 * BlockInput keeps touches from the dialog beneath. The second use, in upResult, also covers the
 * gong.
 */
const Backdrop = () => <sprite frame="ui/personal_info/bg_palace" w={750} h={1624} comps={[{ type: "BlockInput" }]} />;

const Title = ({ text, y }: { text: string; y: number }) => (
  <node y={y}>
    <sprite frame={kit("glow")} w={700} h={300} alpha={130} />
    <label text={text} font="title" size={96} color={ink.gold} outlineColor="#5e140d" outlineWidth={6} />
  </node>
);

/**
 * Covers the dialog while the lord rises: the gong whose blows beat the bar down, and then the result. The band of the
 * power's tip appears between the title and the numbers.
 */
const Promotion = () => (
  <node name="actionNode" w={750} h={1340} free hidden>
    <Backdrop />
    <Title text="加官晋爵" y={562} />
    <sprite frame={kit("glow")} y={-190} w={760} h={760} alpha={70} />
    <skeleton name="gong" data="spine/player/gong" y={-400} />
    <node y={-460} w={480} h={40}>
      <sprite frame={kit("bar_bg")} w={480} h={40} />
      <mask name="proMask" x={-234} ax={0} w={468} h={30}>
        <sprite frame={kit("bar_fill")} x={0} ax={0} w={468} h={30} />
      </mask>
    </node>
    <node y={10}>
      <label name="numLabel" size={60} color={ink.gold} outlineColor="#5e140d" outlineWidth={4} />
    </node>
    <node name="upResult" w={750} h={700} hidden>
      <Backdrop />
      <sprite frame="effect/atlas/light:rays" y={290} w={760} h={760} color="#ffd86a" alpha={110} />
      <Title text="晋升成功" y={290} />
      <nested of={result} name="upView" y={-70} hidden />
      <label text="点击空白处关闭" y={-380} size={24} color={ink.quiet} />
    </node>
    <button name="btnBg" w={750} h={1624} zoom={1} interactable={false} />
  </node>
);

/**
 * Three tasks fill the list exactly: 3 * 116 + 2 * 8 = 364.
 */
const view = (
  <Popup script="PlayerUpView" title="晋 升" gap={12}>
    <Comparison />
    <label text="武将继承主公的等级与属性加成" size={22} color={ink.body} />
    <list name="taskList" w={WIDE} h={364} gap={8} select="none" elastic={false}>
      <Task />
    </list>
    <row w={WIDE} h={60} gap={14} padding={[0, 20]} frame={kit("frame_inner")}>
      <label text="战功" size={24} color={ink.title} />
      <Bar name="pro" w={340} />
      <label name="proLabel" w={146} h={30} size={22} color={ink.body} align="center" />
    </row>
    <label name="lblHint" text="达到以上条件且战功充足时方可晋升" size={22} color={ink.body} />
    <MainButton name="btnUp" text="晋 升" />
  </Popup>
);
// Added as the last child, so that it is drawn over the rest of the popup.
view.kids!.push(<Promotion />);

export default prefab("prefab/player_info/player_up_view", view);
