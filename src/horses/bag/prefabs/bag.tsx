import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, RedButton, SecondButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { Cost } from "#core/pieces/items";
import { EmptyHint } from "#core/pieces/marks";
import { EffectsHeading, NamePlate, Paddock, SkillLine } from "../../pieces/sheets";
import { AttrList, EffectList, HorseGrid, HorseIcon, HorseStars, outlined } from "../../pieces/widgets";

const FILTER = { x: -130, w: 260 };

const bag = (
  <Popup script="HorseBagView" title="坐 骑" frame="bg">
    <node w={606} h={830}>
      <HorseGrid h={830} />
      <EmptyHint text="还没有坐骑，去驯马场看看吧" />
    </node>
    <node w={606} h={78}>
      <button name="btnClick" frame={kit("input_field")} {...FILTER} h={64} zoom={1}>
        <label name="selectName" x={-20} w={190} h={36} size={26} color={ink.button} align="center" />
        <sprite frame={kit("arrow_up")} x={100} w={40} h={40} />
      </button>
      <RedButton name="btnBreak" text="一键放生" x={150} />
      <node name="selectView" hidden>
        <node w={1500} h={3200} />
        <list name="listQua" {...FILTER} y={196} h={320} select="single" repeatSelect elastic={false} hints={false}>
          <sprite frame={kit("frame_tip")} w={FILTER.w} h={80} script="HorseBagSelectItem">
            <label name="titleStr" x={-20} w={190} h={36} size={26} color={ink.light} align="center" />
            <sprite name="choose" frame={kit("tick")} x={100} w={40} h={40} />
          </sprite>
        </list>
      </node>
    </node>
  </Popup>
);

const release = (
  <Popup script="HorseBreakView" title="坐骑放生" frame="bg" gap={14}>
    <node w={606} h={64}>
      <sprite frame={kit("input_field")} w={216} h={56} />
      <list name="listQua" cell="prefab/legion/legion_examin_item" w={200} h={48} direction="horizontal" page select="none" hints={false} />
      <button name="btnLeft" frame={kit("arrow_left")} x={-150} w={64} h={64} />
      <button name="btnRight" frame={kit("arrow_right")} x={150} w={64} h={64} />
    </node>
    <sprite frame={kit("frame_inner")} w={606} h={540}>
      <list name="list" w={606} h={530} columns={5} gapX={8} gapY={10} padTop={8} select="single" repeatSelect>
        <HorseIcon />
      </list>
      <EmptyHint name="lblEmpty" text="没有可放生的坐骑" />
    </sprite>
    <node w={606} h={48}>
      <label text="放生可获得" x={-10} ax={1} size={26} color={ink.body} />
      <Cost icon="imgRefund" label="lblSpeed" x={70} />
    </node>
    <row gap={60}>
      <SecondButton name="btnAll" text="全 选" textName="lblBtn" />
      <RedButton name="btnSure" text="放 生" />
    </row>
  </Popup>
);

/** What a `HorseCard` draws; `rider` lies on the picture, the children stand at the foot. */
const Card = ({ script, rider, children }: { script: string; rider?: Child; children?: Child }) => (
  <Popup script={script} title="坐骑详情" frame="bg">
    <column name="nodeHave" w={606} gap={12}>
      <NamePlate />
      <Paddock>
        <sprite frame={kit("frame_tip")} x={-216} y={96} w={156} h={88} />
        <label name="lblLv" x={-216} y={114} w={130} h={34} size={26} {...outlined} color={ink.light} />
        <HorseStars x={-216} y={78} size={26} />
        {rider}
      </Paddock>
      <AttrList />
      <SkillLine />
      <EffectsHeading />
      <EffectList w={610} size={74} gap={2} />
      {children}
    </column>
  </Popup>
);

const rider = (
  <sprite frame={kit("frame_tip")} x={236} y={62} w={112} h={152}>
    <sprite name="generalImg" as="SpriteExtends" y={18} w={100} h={100} />
    <sprite name="quaBg" as="SpriteExtends" w={116} h={156} />
    <label name="lblGen" y={-52} w={100} h={30} size={22} {...outlined} />
  </sprite>
);

const details = (
  <Card script="HorseDetailsView" rider={rider}>
    <node w={606} h={90} layout={{ type: "row", gapX: 12, resize: true }}>
      <RedButton name="btnBreak" text="放 生" w={190} />
      <SecondButton name="btnLvReset" text="重 置" w={190} />
      <MainButton name="btnFusion" text="融 合" w={190} />
    </node>
  </Card>
);

export default [
  prefab("prefab/horse/horse_bag_view", bag),
  prefab("prefab/horse/horse_break_view", release),
  prefab("prefab/horse/horse_details_view", details),
  prefab("prefab/horse/horse_desc_view", <Card script="HorseDescView" />),
];
