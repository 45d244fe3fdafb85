import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, MainButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { SectionTitle } from "#core/pieces/marks";
import { AwakenType } from "../../horse_const";
import { DownArrow, Figure, GrowthWindow, Paddock } from "../../pieces/sheets";
import { EffectList, horseArt, HorsePicker, outlined } from "../../pieces/widgets";

const STAGE_H = 130;
const KINDS = [
  ["属性加成", AwakenType.ATTR],
  ["被动拓展", AwakenType.SLOT],
  ["技能强化", AwakenType.SKILLADD],
  ["品质提升", AwakenType.QUA],
] as const;

const awaken = (
  <Popup script="HorseAwakenView" title="觉 醒" frame="bg" gap={10}>
    <Paddock>
      <sprite frame={kit("plate_name")} x={-208} y={112} w={184} h={64}>
        <label name="lblStage" w={146} h={40} font="title" size={30} color={ink.gold} align="center" />
      </sprite>
      <SignButton sign="help" name="btnTips" x={260} y={108} />
      <IconButton name="btnChange" icon="refresh" text="切换" x={248} y={-80} />
    </Paddock>
    <row gap={6}>
      {KINDS.map(([text, type], i) => (
        <button name={`btnAttr${i + 1}`} frame={kit("tab_off")} w={147} h={92}>
          <label text={text} y={24} size={24} color={ink.button} />
          <sprite frame={horseArt(`awaken_on${type}`)} x={-42} y={-16} w={46} h={46} />
          <label name="lblCount" x={24} y={-16} w={84} h={34} size={24} color={ink.chosen} align="center" />
        </button>
      ))}
    </row>
    <sprite frame="ui/horse/bg_horse_awaken" w={606} h={600}>
      <list name="list" y={54} w={600} h={480} select="none">
        <node w={600} h={STAGE_H} script="HorseAwakenItem">
          <sprite name="imgLine" frame={horseArt("awaken_line")} y={STAGE_H / 2} w={100} h={STAGE_H} />
          <node name="nodeStage">
            <sprite name="action2" frame={kit("glow")} w={150} h={150} alpha={170} />
            <sprite name="action1" frame={horseArt("awaken_rays")} />
            <skeleton name="emblem" data="ui/horse/awaken_emblem" />
            <label name="lblStage" y={-30} size={22} {...outlined} outlineWidth={3} />
          </node>
          <label name="lblDesc" w={184} h={72} size={24} lineHeight={32} align="center" />
        </node>
      </list>
      <sprite frame={kit("line_gold")} y={-190} w={600} h={3} />
      <button name="btnIcon" x={-130} y={-246} w={240} h={72}>
        <sprite name="imgCost" as="SpriteExtends" x={-84} w={52} h={52} />
        <label name="lblCost" x={-50} ax={0} w={170} h={40} size={28} {...outlined} align="left" />
      </button>
      <MainButton name="btnUp" text="觉 醒" x={140} y={-246} />
      <label name="lblMax" text="觉醒已圆满" y={-246} font="title" size={40} color={ink.gold} hidden />
    </sprite>
  </Popup>
);

const stages = (
  <Popup script="HorseAwakenAttrView" frame="bg">
    <list name="list" w={606} h={574} gap={10} select="none">
      <sprite frame={kit("frame_inner")} w={606} h={136} script="HorseAwakenAttrItem">
        <sprite name="imgReached" frame={kit("btn_round")} x={-248} />
        <sprite name="imgAhead" frame={kit("btn_round")} x={-248} gray />
        <label name="lblNum" x={-248} size={32} {...outlined} />
        <rich name="lblStage" x={-30} y={38} w={320} size={26} align="left" />
        <label name="lblKind" x={286} y={38} ax={1} size={24} />
        <rich name="lblDesc" x={48} y={-22} w={476} size={24} lineHeight={32} align="left" />
      </sprite>
    </list>
  </Popup>
);

const rise = (
  <Popup script="HorseAwakenUpView" title="品质提升" frame="bg">
    <sprite frame="ui/horse/bg_horse_awaken" w={606} h={540}>
      <sprite frame={kit("glow")} y={10} w={520} h={440} color="#ff8060" alpha={170} />
      <Figure size={400} y={-4} />
      <sprite name="quaFrame" as="SpriteExtends" y={222} w={340} h={72} />
      <label text="无 双" y={222} font="title" size={40} color={ink.gold} />
      <sprite name="quaBg" as="SpriteExtends" y={-226} w={320} h={64} mode="sliced" />
      <sprite frame={kit("input_field")} y={-226} w={250} h={50} />
      <label name="lblName" y={-226} w={230} h={46} font="title" size={36} align="center" />
    </sprite>
    <label name="lblDesc" w={606} h={44} size={28} color={ink.title} align="center" />
  </Popup>
);

const Side = ({ name, color }: { name: string; color: string }) => (
  <sprite name={name} frame={kit("frame_shade")} w={620} h={150} script="HorseAwakenSide">
    <label name="lblStage" y={48} size={28} color={color} />
    <label name="lblBonus" y={-20} size={32} color={color} />
    <EffectList name="listSlot" y={-22} w={420} size={88} gap={8} />
    <rich name="lblSkill" y={-20} w={580} size={26} lineHeight={36} align="center" />
    <column name="nodeAttrs" y={-22}>
      {[0, 1].map(() => (
        <node w={300} h={42} script="AttItem">
          <label name="attName" x={-140} ax={0} size={26} color={ink.quiet} />
          <label name="attNum" x={140} ax={1} size={26} color={color} />
        </node>
      ))}
    </column>
  </sprite>
);

const result = (
  <GrowthWindow script="HorseAwakenEndView" over={<SignButton sign="close" name="btnClose" widget={{ top: 24, right: 24 }} />}>
    <SectionTitle name="lblKind" text="属性加成" />
    <Side name="before" color={ink.light} />
    <DownArrow />
    <Side name="after" color="#90ff5f" />
  </GrowthWindow>
);

const picker = <HorsePicker script="HorseAwakenChangeView" empty="没有其他可觉醒的坐骑" confirm="切 换" />;

export default [
  prefab("prefab/horse/horse_awaken_view", awaken),
  prefab("prefab/horse/horse_awaken_attr_view", stages),
  prefab("prefab/horse/horse_awaken_up_view", rise),
  prefab("prefab/horse/horse_awaken_end_view", result),
  prefab("prefab/horse/horse_awaken_change_view", picker),
];
