import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Popup, Tip } from "#core/pieces/frames";
import { ItemCell } from "#core/pieces/items";
import { SectionTitle } from "#core/pieces/marks";
import { OddsHead, OddsRow } from "#families/pieces/odds";
import { HorseIcon } from "../../pieces/widgets";
import { CATCH_PRICES, CatchType } from "../schema";

const CatchAgain = ({ name, text, type, x }: { name: string; text: string; type: CatchType; x: number }) => (
  <>
    <row name={`node${name}`} x={x} y={-262} gap={6}>
      <sprite name={`icon${name}`} frame="common/atlas/item:taomasuo" w={40} h={40} />
      <label name={`lbl${name}`} text={`${CATCH_PRICES[type]}`} size={26} color={ink.light} />
    </row>
    <MainButton name={`btn${name}`} text={text} x={x} y={-326} w={232} />
  </>
);

export default [
  prefab(
    "prefab/horse/horse_wish_view",
    <Popup script="HorseWishView" frame="bg" title="心愿坐骑" gap={12}>
      <sprite frame={kit("frame_tip")} w={606} h={320}>
        <sprite frame={kit("glow")} x={-120} w={340} h={300} color="#ffc060" alpha={150} />
        <sprite name="imgFigure" as="SpriteExtends" x={-120} y={2} w={310} h={310} />
        <HorseIcon x={170} y={36} />
        <label name="lblName" x={170} y={-62} w={236} h={52} font="title" size={40} align="center" />
      </sprite>
      <sprite frame={kit("frame_common_extend01")} w={606} h={124}>
        <rich name="lblDesc" w={566} h={100} size={24} lineHeight={33} align="center" />
      </sprite>
      <SectionTitle text="可选坐骑" w={606} />
      <list name="list" w={520} h={384} columns={4} gapX={20} gapY={18} padTop={8} padBottom={8} select="single" repeatSelect>
        <HorseIcon />
      </list>
      <rich name="lblTimes" w={606} h={36} size={24} color="#484848" align="center" />
      <MainButton name="btnSure" text="确 定" />
    </Popup>,
  ),
  prefab(
    "prefab/horse/horse_catch_rate_view",
    <Popup script="HorseCatchRateView" frame="bg" title="刷新概率" gap={8}>
      <OddsHead titles={["普通", "高级"]} />
      <list name="list" w={606} h={304} gap={6} select="none" elastic={false}>
        <OddsRow script="HorseCatchRateItem" columns={2} />
      </list>
    </Popup>,
  ),
  prefab(
    "prefab/horse/horse_catch_pre_view",
    <Tip script="HorseCatchPreView" w={580} padding={30}>
      <node w={520} h={116}>
        <HorseIcon x={-202} />
        <label name="lblName" x={-126} y={20} ax={0} font="title" size={40} />
        <label text="参战技能" x={-126} y={-30} ax={0} size={24} color={ink.quiet} />
      </node>
      <sprite frame={kit("frame_shade")} w={520} h={116}>
        <rich name="lblDesc" w={484} h={100} size={24} lineHeight={36} align="left" />
      </sprite>
    </Tip>,
  ),
  prefab(
    "prefab/horse/horse_get_view",
    <node w={750} h={1340} script="HorseGetView">
      <nested path="common/prefab/window_common_bg" name="bg" w={750} h={820} />
      <sprite frame="effect/atlas/light:rays" y={130} w={520} h={520} color="#ffd890" alpha={90} />
      <list name="itemList" y={66} w={440} h={600} direction="horizontal" select="none" elastic={false}>
        <node w={440} h={600} script="HorseGetItem">
          <sprite name="imgFigure" as="SpriteExtends" y={80} w={440} h={440} />
          <ItemCell y={-196} />
        </node>
      </list>
      <mask name="nodeMask" y={66} w={750} h={604}>
        <sprite frame={kit("frame_dark")} y={-66} w={830} h={820} />
      </mask>
      <node name="effNode" y={110} />
      <CatchAgain name="Common" text="普通相马" type={CatchType.COMMON} x={-160} />
      <CatchAgain name="Advance" text="伯乐相马" type={CatchType.ADVANCED} x={160} />
      <button name="lblTips" frame={kit("toast_bg")} y={-460} w={520} h={64} text="点击空白区域退出" textSize={24} textColor={ink.quiet} />
    </node>,
  ),
];
