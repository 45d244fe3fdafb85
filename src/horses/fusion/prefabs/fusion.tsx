/*
 * Lays out the fusion screen, the window that shows its outcome and a small horse cell, and
 * registers them as prefabs. The layouts hold no logic: each names a script, and the named nodes
 * are the handles by which code and guides reach them. The outcome window draws the same row of
 * effects twice, for before and after.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { EmptyHint, SectionTitle } from "#core/pieces/marks";
import { CandidateRow, DownArrow, GrowthWindow, HorseHead, LockList } from "../../pieces/sheets";
import { EffectSlot, HorseIcon, outlined } from "../../pieces/widgets";

/**
 * The column's three children have two gaps of 10 between them, so beside the 520 of `nodeFed` the
 * lock list and the title share 774 - 520 - 20 = 234.
 */
const fusion = (
  <Popup script="HorseFusionView" title="马匹融合" frame="bg" gap={10}>
    <sprite name="imgPlate" as="SpriteExtends" w={606} h={134} mode="sliced">
      <HorseHead x={-236} />
      <label text="当前坐骑" x={-164} y={24} ax={0} size={24} color={ink.quiet} />
      <label name="lblLv" x={-164} y={-22} ax={0} size={28} color={ink.light} />
      <label name="lblName" x={84} w={260} h={100} font="title" size={38} lineHeight={44} {...outlined} />
      <SignButton sign="help" name="btnTips" x={262} />
    </sprite>
    <node w={606} h={774} layout={{ type: "column", gapY: 10 }}>
      <LockList name="listSkill" />
      <SectionTitle text="融合坐骑" w={606} />
      <node name="nodeFed" w={606} h={520}>
        <list name="list" w={606} h={520} gap={10} select="single">
          <CandidateRow />
        </list>
        <EmptyHint text="没有可用于融合的同名坐骑" />
      </node>
    </node>
    <label text="两坐骑融合总星级超出最大值时可获得凝魂丹" size={22} color={ink.plain} />
    <MainButton name="btnFusion" text="融 合" />
  </Popup>
);

/**
 * Eight cells fit without scrolling: 8 * 82 + 7 * 2 = 670 of 680. The lock starts hidden, so a
 * cell shows it only once code turns it on.
 */
const Effects = ({ name }: { name: string }) => (
  <list name={name} w={680} h={84} direction="horizontal" gap={2} select="none" elastic={false}>
    <node w={82} h={82} script="HorseFusionItem">
      <EffectSlot scale={82 / 92} />
      <sprite name="imgLock" frame={kit("lock")} x={28} y={28} w={28} h={28} hidden />
    </node>
  </list>
);

/**
 * The attribute list is 104 high, twice the 52 of a row.
 */
const result = (
  <GrowthWindow script="HorseFusionResultView">
    <list name="listAttr" w={600} h={104} select="none" elastic={false}>
      <node w={600} h={52} script="HorseFusionResultItem">
        <label name="lblPreName" x={-280} ax={0} size={26} color={ink.quiet} />
        <label name="lblPreVal" x={-200} ax={0} size={26} color={ink.light} />
        <sprite frame={kit("arrow_right")} w={40} h={40} />
        <label name="lblNowName" x={70} ax={0} size={26} color={ink.quiet} />
        <label name="lblNowVal" x={150} ax={0} size={26} color="#90ff5f" />
      </node>
    </list>
    <SectionTitle text="被动效果" />
    <Effects name="listPre" />
    <DownArrow />
    <Effects name="listNow" />
  </GrowthWindow>
);

/**
 * The guide table finds the fusion screen by the last part of its path, so a new path must be
 * carried over there.
 */
export default [
  prefab("prefab/horse/horse_fusion_view", fusion),
  prefab("prefab/horse/horse_fusion_result_view", result),
  prefab(
    "prefab/horse/horse_fusion_horse_item",
    <node w={110} h={110} script="HorseFusionHorseItem">
      <HorseIcon />
    </node>,
  ),
];
