import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, RedButton, IconButton } from "#core/pieces/buttons";
import { Page } from "#core/pieces/frames";
import { SectionTitle } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { PriceRow } from "../../pieces/prices";
import { TeamSlot } from "../../pieces/slots";
import { DarkRow } from "../../pieces/dark_row";

const Plate = ({ y, h, children }: { y: number; h: number; children?: Child }) => (
  <sprite frame={kit("frame_dark")} y={y} w={710} h={h}>
    {children}
  </sprite>
);

const weapons = prefab(
  "prefab/magic/magic_team_view",
  <node w={750} h={1000} script="MagicTeamView">
    <sprite frame="ui/magic/img_rack" y={-30} />
    {["btnAck", "btnDef", "btnDec"].map((name, i) => (
      <button name={name} x={(i - 1) * 180} y={-20} w={136} h={136}>
        <sprite frame={kit("frame_tip")} w={140} h={140} />
        <TeamSlot name="boxItem" size={136} />
      </button>
    ))}
    <Plate y={-332} h={330}>
      <SectionTitle text="神兵属性" y={114} />
      <list name="attList" y={-26} w={630} h={210} columns={2} gapX={50} gapY={4} select="none">
        <DarkRow w={290} h={46} />
      </list>
    </Plate>
  </node>,
);

const Step = ({ name, label, rows, x, children }: { name: string; label: string; rows: string; x: number; children?: Child }) => (
  <sprite name={name} frame={kit("frame_tip")} x={x} y={60} w={280} h={160}>
    <label name={label} y={46} w={240} h={46} font="title" size={36} color={ink.gold} align="center" />
    <column name={rows} y={-26}>
      <DarkRow w={220} />
      <DarkRow w={220} />
    </column>
    {children}
  </sprite>
);

const refining = prefab(
  "prefab/magic/magic_up_view",
  <node w={750} h={1000} script="MagicUpView">
    <IconButton name="btnAchieve" icon="star" text="精炼成就" x={274} y={350} />
    <Step name="nodeNow" label="lblNow" rows="nowRows" x={-180} />
    <Step name="nodeNext" label="lblNext" rows="nextRows" x={180}>
      <sprite frame={kit("arrow_right")} x={-180} w={48} h={48} color={ink.gold} />
    </Step>
    <Plate y={-268} h={458}>
      <SectionTitle text="附加属性" y={182} />
      <list name="slotList" y={56} w={650} h={180} columns={2} gapX={10} gapY={6} select="none">
        <sprite name="cell" frame={kit("frame_tip")} w={320} h={54} script="MagicAttrItem">
          <label name="lblAttr" w={300} h={34} size={24} align="center" />
        </sprite>
      </list>
      <PriceRow y={-76} />
      <MainButton name="btnUp" text="精 炼" y={-154} />
      <label name="nodeFull" text="已精炼至最高阶" y={-120} font="title" size={42} color={ink.gold} hidden />
    </Plate>
  </node>,
);

const Slot = ({ name }: { name: string }) => (
  <button name={name} frame={kit("frame_tip")} w={320} h={84} zoom={1} script="SuccinctItem">
    <sprite frame={kit("btn_round")} x={-120} w={52} h={52} color="#606060" alpha={130} />
    <sprite name="img" as="SpriteExtends" x={-120} w={56} h={56} />
    <sprite name="lock" frame={kit("lock")} x={-120} w={36} h={36} />
    <label name="lblName" x={28} w={230} h={36} size={26} align="center" />
    <sprite name="choose" frame={kit("frame_select")} w={328} h={92} hidden />
  </button>
);

const Roll = ({ name, text, x }: { name: string; text: string; x: number }) => (
  <sprite frame={kit("frame_tip")} x={x} y={84} w={310} h={110}>
    <label text={text} y={26} size={24} color={ink.quiet} />
    <label name={name} y={-18} w={290} h={38} size={28} color={ink.light} align="center" />
  </sprite>
);

const reforging = prefab(
  "prefab/magic/magic_succinct_view",
  <node w={750} h={1000} script="MagicSuccinctView">
    <node name="prefixes" x={60} y={384} w={320} h={110} layout={{ type: "row", gapX: 20, resize: true }}>
      {[0, 1, 2].map((i) => (
        <node name={`prefix${i}`} w={96} h={110} script="MagicBuffItem">
          <button name="btnClick" w={96} h={96}>
            <sprite name="img" as="SpriteExtends" w={96} h={96} />
          </button>
          <sprite frame={kit("badge")} x={30} y={-34} w={44} h={32}>
            <label name="lblNum" size={22} color="#ffffff" />
          </sprite>
        </node>
      ))}
    </node>
    <IconButton name="btnInfo" icon="scroll" text="属性一览" x={274} y={350} />
    <grid name="slots" y={12} columns={2} gapX={20} gapY={12}>
      {[1, 2, 3, 4, 5, 6].map((slot) => (
        <Slot name={`slot${slot}`} />
      ))}
    </grid>
    <Plate y={-322} h={350}>
      <Roll name="lblNow" text="当前属性" x={-168} />
      <Roll name="lblNew" text="新属性" x={168} />
      <label name="hint" text="请选择要洗炼的属性" y={-60} size={26} color={ink.quiet} />
      <PriceRow y={-16} />
      <MainButton name="btnDraw" text="洗 炼" y={-98} />
      <RedButton name="btnDelete" text="放 弃" x={-168} y={-70} />
      <MainButton name="btnSwap" text="替 换" x={168} y={-70} />
    </Plate>
  </node>,
);

const pages = [weapons, refining, reforging];

export default [
  ...pages,
  prefab(
    "prefab/magic/magic_view",
    <Page script="MagicView" title="神兵" bg="ui/magic/bg_smithy">
      <skeleton data="ui/weekly/figure/smith" animation="work" loop x={-130} y={104} scale={0.95} />
      <node name="pages" y={-36}>
        {pages.map((page) => (
          <nested of={page} name={page.root.name} hidden />
        ))}
      </node>
      <TabBar name="classList" kind="picture" count={4} w={640} widget={{ top: 118, centerX: 0 }} />
      <node name="tabs" w={600} h={112} widget={{ bottom: 12, centerX: 0 }}>
        <TabBar kind="icon" count={3} w={600} />
        {["神兵", "精炼", "洗炼"].map((text, i) => (
          <label text={text} x={(i - 1) * 200} y={-34} size={24} color={ink.light} />
        ))}
      </node>
    </Page>,
  ),
];
