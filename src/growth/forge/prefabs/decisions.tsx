import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { DropDown } from "#core/pieces/attributes";
import { MainButton, RedButton, IconButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { TeamSlot, ComparedRow } from "../../pieces/slots";

/** A box that its view ticks, with its text; `x` is its left edge. */
function Tick({ name, text, x = -303, y }: { name: string; text: string; x?: number; y?: number }) {
  const w = 60 + text.length * 24;
  return (
    <button name={name} x={x + w / 2} y={y} w={w} h={64} zoom={1}>
      <sprite frame={kit("tick_box")} x={26 - w / 2} />
      <sprite name="tick" frame={kit("tick")} x={28 - w / 2} y={4} hidden />
      <label text={text} x={28} size={24} color={ink.body} />
    </button>
  );
}

const Card = ({ name, x, frame, children }: { name: string; x: number; frame: string; children?: Child }) => (
  <sprite name={name} frame={`ui/box/atlas/box:${frame}`} x={x} w={300} h={560} script="ComparedCard">
    {children}
    <TeamSlot name="boxItem" size={136} y={142} />
    <sprite frame={kit("frame_tip")} y={38} w={280} h={48}>
      <label name="lblName" w={264} h={36} size={26} align="center" />
    </sprite>
    <label name="lblKind" y={-8} w={260} h={32} size={24} color={ink.plain} align="center" />
    <column name="rows" y={-122} gap={2}>
      {[0, 1, 2, 3].map((i) => (
        <ComparedRow name={`att${i}`} />
      ))}
    </column>
  </sprite>
);

const CLASSES = [
  ["盾", "D"],
  ["剑", "J"],
  ["弓", "G"],
  ["扇", "S"],
];
const classY = (i: number): number => 386 - 142 * i;

export default [
  prefab(
    "prefab/box/box_ma_vs_view",
    <Popup script="BoxMaVsView" title="神兵对比" w={700} gap={16}>
      <node name="cards" w={612} h={560}>
        <Card name="left" x={-156} frame="card_old">
          <label text="当前神兵" y={244} font="title" size={34} color={ink.title} />
        </Card>
        <Card name="right" x={156} frame="card_new">
          <label name="newMark" text="新神兵" y={244} font="title" size={34} color={ink.chosen} />
          <node name="nodeForce" y={-244}>
            <sprite frame={kit("line")} y={28} w={270} />
            <label text="战力" x={-136} ax={0} size={30} color={ink.title} />
            <label name="lblForce" x={130} ax={1} w={190} h={44} size={34} align="right" />
          </node>
        </Card>
      </node>
      <node name="buttons" w={612} h={84}>
        <RedButton name="btnOut" text="出 售" x={-156} />
        <MainButton name="btnChange" text="替 换" textName="lblChange" x={156} />
      </node>
      <Tick name="btnTick" text="替换后自动出售" />
    </Popup>,
  ),
  prefab(
    "prefab/box/box_setting_view",
    <Popup script="BoxSettingView" padding={[60, 40, 40, 40]}>
      {/* The drop-downs are siblings, and last: the open one lies over all else. */}
      <node name="form" w={606} h={1050}>
        <label text="神兵品质筛选" x={-296} y={474} ax={0} font="title" size={38} color={ink.title} />
        {CLASSES.map(([sign, letter], i) => [
          <sprite frame="ui/box/atlas/box:card_old" y={classY(i) - 30} w={614} h={134} />,
          <Tick name={`btnTick${letter}`} text={`${sign}将神兵属性筛选`} y={classY(i) + 4} />,
          <label text="或者" x={50} y={classY(i) - 58} size={24} color={ink.body} />,
        ])}
        <Tick name="btnNumTick" text="同时锻造" y={-182} />
        <label text="把神兵" x={70} y={-182} ax={0} size={24} color={ink.body} />
        <Tick name="btnForceTaick" text="战力高于当前" y={-262} />
        <Tick name="btnCount" text="战书满时停止" x={20} y={-262} />
        <Tick name="btnSpeedTick" text="锻造加速" y={-342} />
        <label name="cardNote" text="（开通月卡激活）" x={-146} y={-342} ax={0} size={24} color={ink.chosen} />
        <label text="条件不满足的神兵将自动出售" y={-406} size={24} color={ink.plain} />
        <MainButton name="btnStart" text="开 始" y={-476} />
        <IconButton name="btnBoxExpUp" icon="seal" text="传国玉玺" x={244} y={-456} />
        <button name="btnPage" w={750} h={1700} zoom={1} hidden />
        <DropDown name="select0" x={150} y={474} />
        {CLASSES.map((_, i) =>
          [0, 1].map((slot) => <DropDown name={`select${2 * i + slot + 1}`} x={slot ? 190 : -90} y={classY(i) - 58} />),
        )}
        <DropDown name="select9" x={-40} y={-182} />
      </node>
    </Popup>,
  ),
];
