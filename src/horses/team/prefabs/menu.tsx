/*
 * Builds four prefabs for the horse menu: the menu frame, the strength page, a class tab and the
 * popup for choosing a horse. Each root names the script that runs it, and the scripts look up
 * nodes by the names given here, so these must match their bound fields. Hidden parts such as
 * nodeEmpty and bgSel wait for their script to show them.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, RedButton, SecondButton, SignButton } from "#core/pieces/buttons";
import { Menu, Popup } from "#core/pieces/frames";
import { Cost, ResourceBar } from "#core/pieces/items";
import { EmptyHint, RedDot } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { CandidateRow, Chooser, Figure } from "../../pieces/sheets";
import { AttrList, EffectList, FreeSlot, HorseIcon, HorseStars, outlined } from "../../pieces/widgets";

/**
 * The dark background is 1624 high against the page's 1340, so it reaches 142 past both ends and
 * covers taller screens.
 */
const menu = (
  <node w={750} h={1340} script="HorseMenuView">
    <sprite frame="main_scene/ui/bg_dark" w={750} h={1624} />
    <Menu name="bgMenu" y={-70} h={1180} />
    <ResourceBar name="res1" x={-250} y={610} />
    <ResourceBar name="res2" x={-50} y={610} />
    <SignButton sign="help" name="btnTips" x={310} y={610} />
  </node>
);

/**
 * Five cells of 110 with four gaps of 10 take 590 of the list's 620. A change of columns also
 * needs COLUMNS in the strength view. lblGradeMax shares the spot of btnStrength, so the two must
 * not show at the same time. The script sets the real number of tabs over count={4}.
 */
const strength = (
  <node w={620} h={920} script="HorseStrengthView">
    <TabBar name="itemTap1" kind="picture" count={4} w={640} y={436} />
    <sprite frame={kit("frame_tip")} y={150} w={640} h={496} />
    <label name="nodeEmpty" text="暂未佩戴坐骑" y={150} size={28} color={ink.quiet} hidden />
    <node name="nodeHave">
      <sprite frame={kit("glow")} x={-140} y={280} w={300} h={220} alpha={110} />
      <Figure size={230} x={-140} y={280} />
      <label name="lblName" x={120} y={354} w={260} h={50} font="title" size={38} align="center" />
      <label name="lblLv" x={120} y={304} w={200} h={36} size={26} {...outlined} />
      <HorseStars x={120} y={260} size={30} />
      <label text="被动效果" x={130} y={204} ax={1} size={24} color={ink.quiet} />
      <SignButton sign="help" name="btnTips3" x={168} y={204} />
      <AttrList y={146} />
      <EffectList y={80} w={610} size={74} gap={2} />
      <rich name="lblDesc" x={-32} y={8} w={534} size={22} lineHeight={29} align="left" />
      <SignButton sign="help" name="btnTips2" x={276} y={8} />
      <Cost name="nodeCost" icon="iconCoin" x={-200} y={-58} />
      <MainButton small name="btnStrength" text="升 级" y={-58} w={170} red="lvRed" />
      <label name="lblGradeMax" text="已达到满级" y={-58} font="title" size={34} color={ink.gold} hidden />
      <SecondButton small name="btnFusion" text="融 合" x={200} y={-58} w={170} red="fusionRed" />
    </node>
    <button name="btnLeft" frame={kit("arrow_left")} x={-286} y={280} w={64} h={64} />
    <button name="btnRight" frame={kit("arrow_right")} x={286} y={280} w={64} h={64} />
    <list name="list" y={-252} w={620} h={292} columns={5} gapX={10} gapY={10} padTop={6} select="single" repeatSelect>
      <node w={110} h={110} script="HorseStrengthHorseItem">
        <FreeSlot w={110} h={110} />
        <HorseIcon />
        <sprite name="imgTag" as="SpriteExtends" x={36} y={-36} w={34} h={34} />
      </node>
    </list>
    <EmptyHint name="lblEmpty" text="请先获取坐骑" y={-252} />
    <RedButton small name="btnBreak" text="放 生" y={-436} w={170} />
    <Chooser />
  </node>
);

/**
 * The frame is 92 wide on an 88 button, so it stands out by 2 on each side. It stays hidden until
 * itemChoose shows it.
 */
const tab = (
  <button w={88} h={88} zoom={1} script="HorseTap">
    <sprite name="bgSel" frame={kit("frame_select")} w={92} h={92} hidden />
    <sprite name="icon" as="SpriteExtends" w={76} h={76} />
    <RedDot x={32} y={32} />
  </button>
);

/**
 * List and empty hint share one 606 by 700 holder, so the hint appears in the middle of the empty
 * list.
 */
const apply = (
  <Popup script="HorseApplyView" title="马 匹" frame="bg">
    <node w={606} h={700}>
      <list name="list" w={606} h={700} gap={10} select="single">
        <CandidateRow />
      </list>
      <EmptyHint text="没有可上阵的坐骑，去驯马场看看吧" />
    </node>
    <MainButton name="btnSure" text="上 阵" textName="lblBtn" />
  </Popup>
);

/**
 * The path is the prefab's key, so it has to stay unique and change together with whatever opens
 * it.
 */
export default [
  prefab("prefab/horse/horse_menu_view", menu),
  prefab("prefab/horse/horse_strength_view", strength),
  prefab("prefab/horse/horse_tap", tab),
  prefab("prefab/horse/horse_apply_view", apply),
];
