import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, MainButton } from "#core/pieces/buttons";
import { Frame } from "#core/pieces/frames";
import { RedDot, SectionTitle } from "#core/pieces/marks";
import { art, Seal } from "#families/pieces/parts";
import { military, NamePlate, Stat } from "../pieces";

const outlined = { outlineColor: ink.outline, outlineWidth: 2, align: "center" } as const;

const cell = prefab(
  "prefab/military/military_item",
  <button w={160} h={224} zoom={0.96} script="MilitaryItem">
    <sprite name="spQuality" as="SpriteExtends" mode="sliced" w={160} h={224} />
    <sprite name="spBase" as="SpriteExtends" y={-2} w={80} h={80} scale={0.95} />
    <sprite name="spItem" as="SpriteExtends" y={34} w={156} h={156} />
    <sprite name="blockNode" frame={kit("white")} y={16} w={152} h={116} color="#140a08" alpha={190} hidden>
      <sprite frame={kit("lock")} y={36} w={32} h={32} />
      <label name="lblCondition" y={-18} w={128} h={74} size={20} lineHeight={24} color={ink.light} align="center" wrap />
      <label name="canUnlock" text="可解锁" y={-16} size={28} color="#b8f08a" hidden />
    </sprite>
    <label name="lblName" y={91} w={140} h={32} size={24} color={ink.gold} {...outlined} />
    <label name="lblLevel" y={-57} w={140} h={28} size={20} color="#ffffff" {...outlined} />
    <sprite name="propNode" frame={kit("white")} color="#f6ead0" y={-87} w={146} h={30}>
      <label name="lblProp" w={140} h={28} size={20} color={ink.button} align="center" />
    </sprite>
    <sprite name="spUse" frame={kit("badge")} x={-44} y={56} w={62} h={30} hidden>
      <label text="出战" size={20} color="#ffffff" />
    </sprite>
    <RedDot name="redDot" x={68} y={100} />
  </button>,
);

const Entries = ({ name }: { name: string }) => (
  <list name={name} cell={cell.path} y={-46} w={670} h={458} columns={4} gap={10} repeatSelect elastic={false} />
);

const Tab = ({ name, text, red, x }: { name: string; text: string; red: string; x: number }) => (
  <button name={name} x={x} y={-556} w={260} h={72} zoom={1}>
    <sprite frame={military("tab_rest")} w={260} h={72} />
    <sprite name="choose" frame={kit("tab_on")} w={260} h={72} />
    <label name="lblTab" text={text} size={32} />
    <RedDot name={red} x={116} y={26} />
  </button>
);

const camp = (
  <node name="buildInfo" y={380} w={690} h={360}>
    <sprite name="iconBuilding" as="SpriteExtends" x={-150} y={-16} w={176} h={200} scale={1.45} />
    <NamePlate text="中军大营" x={-150} y={-146} />
    <IconButton name="btnEditor" icon="defence" text="布阵" x={-300} y={162} />
    <sprite frame={kit("paper")} x={190} y={-6} w={284} h={326}>
      <Stat text="等级" label="lblLv" y={132} w={230} />
      <Stat text="血量" label="lblHp" y={96} w={230} />
      <Stat text="防御塔" label="defNum" y={60} w={230} />
      <Stat text="城墙" label="wallNum" y={24} w={230} />
      <sprite frame={kit("line")} y={-6} w={250} />
      <Seal name="tagMax" text="已满级" y={-84} />
      <node name="levelUp" y={-84} w={260} h={140} hidden>
        <node y={46} w={200} h={44} layout={{ type: "row", gapX: 4, align: "center", resize: true }}>
          <sprite name="iconCost" as="SpriteExtends" w={44} h={44} />
          <label name="lblHave" size={24} />
          <label text="/" size={24} color="#5E4D3E" />
          <label name="lblPrice" size={24} color="#5E4D3E" />
        </node>
        <MainButton name="btnUp" text="升 级" red="baseCampRed" y={-24} />
      </node>
    </sprite>
  </node>
);

const marching = (
  <node name="soldierInfo" y={380} w={690} h={360} hidden>
    <sprite name="noSoldierUsed" frame={kit("frame_tip")} y={-40} w={340} h={72}>
      <label text="当前无上阵兵种" size={28} color={ink.light} />
    </sprite>
    <node name="hadSoldierUsed" w={690} h={360}>
      <sprite name="spSoldier" as="SpriteExtends" x={-150} y={26} w={235} h={330} />
      <NamePlate label="lblSoldierName" x={-150} y={-150} />
      <sprite frame={kit("paper")} x={190} y={-6} w={284} h={326}>
        <Stat text="攻击" label="lblSoldierAtk" y={132} w={230} indent={124} />
        <Stat text="血量" label="lblSoldierHp" y={96} w={230} indent={124} />
        <Stat text="攻击距离" label="lblSAtkRange" y={60} w={230} indent={124} />
        <Stat text="移动速度" label="lblSMoveSpeed" y={24} w={230} indent={124} />
        <sprite frame={kit("line")} y={-6} w={250} />
        <label name="lblSoldierDesc" y={-80} w={236} h={120} size={24} lineHeight={34} color={ink.body} align="left" wrap />
      </sprite>
    </node>
  </node>
);

const view = (
  <node w={750} h={1340} script="MilitaryView">
    <Frame name="common" y={-14} w={742} h={1260} />
    <node name="pnlContent" w={710} h={1220}>
      {camp}
      {marching}
      <Entries name="buildingList" />
      <Entries name="soldierList" />
      <sprite frame={kit("paper")} y={-400} w={670} h={220} />
      <SectionTitle text="统帅加成" x={-150} y={-320} w={350} />
      <label text="属性对上阵武将进行加成" x={176} y={-320} size={22} color={ink.plain} />
      <list name="propList" y={-426} w={630} h={152} columns={2} gapX={30} gapY={2} select="none" elastic={false}>
        <node w={300} h={36} script="MilitaryPropItem">
          <sprite frame={art("wash")} w={300} h={32} />
          <label name="lblPropName" x={-140} ax={0} w={160} h={32} size={24} color={ink.body} align="left" />
          <label name="lblPropVal" x={140} ax={1} w={120} h={32} size={24} color={ink.good} align="right" />
        </node>
      </list>
      <Tab name="btnBuilding" text="城防" red="buildingRed" x={-140} />
      <Tab name="btnSoldier" text="兵营" red="soldierRed" x={140} />
    </node>
  </node>
);

export default [cell, prefab("prefab/military/military_view", view)];
