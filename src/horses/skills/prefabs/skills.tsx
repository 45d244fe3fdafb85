/*
 * Lays out four windows for the skill views and registers each under its prefab path. Node names
 * are the link to the code: they match the fields that the scripts bind, so a node and its field
 * must be renamed together. `Effects` is shared by the two windows that list passive effects.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Popup, Tip } from "#core/pieces/frames";
import { CloseHint, SectionTitle } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { DownArrow, GrowthWindow } from "../../pieces/sheets";
import { namedEffect } from "../../pieces/widgets";

/**
 * Shared by the visible description and the hidden label that measures it. Width, size and line
 * height must stay equal for both, or the cell's height no longer fits the text.
 */
const text = { w: 580, size: 24, lineHeight: 34 } as const;

/**
 * The cell and both texts hang from their top edge (`ay` 1), so a taller cell grows downwards. Its
 * height of 100 is only a start that `updateData` replaces.
 */
const levels = (
  <Tip script="HorseActiveSkillDetailsView" w={660}>
    <sprite frame={kit("frame_shade")} w={624} h={770}>
      <list name="list" w={600} h={750} select="none">
        <node w={600} h={100} ay={1} script="HorseActiveSkillDetailsItem" props={{ adaptiveSize: true }}>
          <label name="lblLv" x={-290} y={-28} ax={0} size={26} color={ink.gold} />
          <label name="lblLv1" x={290} y={-28} ax={1} size={22} color={ink.quiet} />
          <rich name="lblDesc" y={-52} ay={1} {...text} align="left" />
          <label name="lblTemp" y={-52} ay={1} {...text} wrap hidden />
          <sprite name="imgLine" frame={kit("line_gold")} w={600} h={2} />
        </node>
      </list>
      <node name="nodeAwaken" y={-450}>
        <CloseHint text="以上为觉醒前的数值，觉醒后另有提升" />
      </node>
    </sprite>
  </Tip>
);

const Effects = () => (
  <list name="list" w={630} h={780} columns={3} gapY={8} select="none">
    <nested of={namedEffect} scale={0.94} />
  </list>
);

/**
 * Five tabs over 630 make 126 each, the same as `TAB_WIDTH` in the view, which later sets the
 * count from the qualities.
 */
const byQuality = (
  <Popup script="HorseSkillShowView" title="效果预览" frame="bg" w={710}>
    <TabBar name="tapList" kind="paper" count={5} w={630} />
    <Effects />
  </Popup>
);

const all = (
  <Popup script="HorseSkillPreView" title="效果一览" close={false} w={710}>
    <Effects />
  </Popup>
);

/**
 * Width and size come after the spread and override 580 and 24, while the line height of 34 stays.
 */
const risen = (
  <GrowthWindow script="HorseSkillUpView">
    <SectionTitle text="参战技能" />
    <label name="lblPreLv" w={200} h={38} size={28} color={ink.quiet} align="center" />
    <rich name="lblPreDesc" {...text} w={690} size={26} align="center" />
    <DownArrow />
    <label name="lblNowLv" w={200} h={38} size={28} color={ink.gold} align="center" />
    <rich name="lblNowDesc" {...text} w={690} size={26} align="center" />
  </GrowthWindow>
);

export default [
  prefab("prefab/horse/horse_active_skill_details_view", levels),
  prefab("prefab/horse/horse_skill_show_view", byQuality),
  prefab("prefab/horse/horse_skill_pre_view", all),
  prefab("prefab/horse/horse_skill_up_view", risen),
];
