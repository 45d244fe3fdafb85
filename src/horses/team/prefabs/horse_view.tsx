/*
 * Lays out the page that the HorseView script runs. Much of what belongs to a horse sits in
 * nodeHave, so one switch hides it; the name plate, level, stars and several side buttons stand
 * outside it. The script finds its nodes by name, so a renamed node needs the same change in
 * HorseView's bound fields.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, MainButton, SecondButton, SignButton } from "#core/pieces/buttons";
import { Cost } from "#core/pieces/items";
import { EmptyHint } from "#core/pieces/marks";
import { ClassTabs } from "#generals/pieces/class_tabs";
import { Chooser, EffectsHeading, Figure, NamePlate, SkillLine } from "../../pieces/sheets";
import { AttrList, EffectList, horseArt, HorseStars, outlined } from "../../pieces/widgets";

/**
 * Distance of the two icon columns from the middle. With a width of 750 it leaves 375 - 304 = 71
 * to each edge.
 */
const SIDE = 304;
/**
 * Shared by the row of buttons and by lblGradeMax, which lies on the spot of btnStrength and
 * starts hidden, so both have to move together.
 */
const BUTTONS_Y = -408;

/**
 * Children are drawn in order, so the stable and panel frames come first and ClassTabs and Chooser
 * last, on top.
 */
export const horsePanel = prefab(
  "prefab/horse/horse_view",
  <node w={750} h={1340} script="HorseView">
    <sprite frame="ui/horse/bg_horse_stable" y={392} w={750} h={840} />
    <sprite frame={kit("frame_popup")} y={-250} w={706} h={456} />
    <EmptyHint name="nodeEmpty" text="暂未佩戴坐骑" y={-250} />
    <node name="nodeHave">
      <Figure size={420} y={226} />
      <AttrList y={-76} w={630} />
      <SkillLine y={-144} />
      <EffectsHeading y={-206} />
      <EffectList y={-276} w={640} size={76} gap={4} />
      <Cost name="nodeCost" icon="iconCoin" y={-346} />
      <SecondButton name="btnSkillReset" text="洗 炼" x={-218} y={BUTTONS_Y} w={190} />
      <MainButton name="btnStrength" text="升 级" y={BUTTONS_Y} red="lvRed" />
      <label name="lblGradeMax" text="已达到满级" y={BUTTONS_Y} font="title" size={38} color={ink.chosen} hidden />
      <SecondButton name="btnFusion" text="融 合" x={218} y={BUTTONS_Y} w={190} red="fusionRed" />
      <IconButton name="btnAwaken" icon="star" text="觉醒" x={-SIDE} y={180} />
      <IconButton name="btnLvReset" icon="refresh" text="重置" x={-SIDE} y={304} />
    </node>
    <NamePlate y={514} />
    <sprite name="bgName" frame={kit("frame_tip")} y={452} w={270} h={44} />
    <label name="lblLv" x={-82} y={452} w={84} h={34} size={24} {...outlined} color={ink.light} />
    <HorseStars x={44} y={452} size={30} />
    <SignButton sign="help" name="btnTips" x={-222} y={514} />
    <IconButton name="btnMenu" icon="horse" text="马厩" red="menuRed" x={-SIDE} y={428} />
    <IconButton name="btnChange" icon="flag" text="切换" red="changeRed" x={-SIDE} y={56} />
    <IconButton name="btnHorse" icon={horseArt("icon_horse_saddle")} text="背包" x={SIDE} y={428} />
    <IconButton name="btnCollect" icon="alliance" text="羁绊" red="collectRed" x={SIDE} y={304} />
    <IconButton name="btnOnhook" icon="horseshoe" text="巡视" red="onhookRed" x={SIDE} y={180} />
    <IconButton name="btnCatch" icon={horseArt("icon_horse_lasso")} text="驯马场" red="catchRed" x={SIDE} y={56} />
    <ClassTabs />
    <Chooser />
  </node>,
);

export default horsePanel;
