/** The larger parts that several horse screens have. */
import type { Child } from "#content/jsx/types";
import { nested } from "#content/jsx/elements";
import { ref } from "#content/prefab";
import windowFrame from "#core/menus/prefabs/window_common_bg";
import { ink, kit } from "#core/pieces/art";
import { CloseHint } from "#core/pieces/marks";
import { SignButton } from "#core/pieces/buttons";
import { EffectList, HorseIcon, HorseStars, namedEffect, type Place } from "./widgets";

export const Figure = ({ size, ...place }: Place & { size: number }) => (
  <sprite name="iconHorse" as="SpriteExtends" w={size} h={size} {...place} />
);

/** A strip of pasture with a horse on it, 606 x 300. */
export const Paddock = ({ x = 0, children, ...place }: Place & { children?: Child }) => (
  <sprite frame="ui/horse/bg_horse_paddock" w={606} h={300} {...place}>
    <Figure size={280} x={x} y={2} />
    {children}
  </sprite>
);

/** The name on dark, in a rim of the horse's quality where the screen sets one. */
export const NamePlate = ({ name = "nodeName", ...place }: Place) => (
  <node name={name} w={340} h={64} {...place}>
    <sprite name="quaName" as="SpriteExtends" w={380} h={72} mode="sliced" />
    <sprite frame={kit("frame_tip")} w={290} h={56} />
    <label name="lblName" w={270} h={44} font="title" size={36} align="center" />
  </node>
);

/** The battle skill's text with the button that explains it: 606 x 76. */
export const SkillLine = (place: Place) => (
  <node w={606} h={76} {...place}>
    <rich name="lblDesc" x={-32} w={534} size={24} lineHeight={33} align="left" />
    <SignButton sign="help" name="btnTips2" x={274} />
  </node>
);

/** The heading of the effects with the button that previews them all. */
export const EffectsHeading = (place: Place) => (
  <node w={606} h={52} {...place}>
    <sprite frame={kit("plate_section")} w={480} h={40} />
    <label text="被动效果" size={24} color={ink.light} />
    <SignButton sign="help" name="btnTips3" x={274} />
  </node>
);

/** What `showHorseHead` fills but for name and level, 110 square. */
export const HorseHead = (place: Place) => (
  <node w={110} h={110} {...place}>
    <sprite name="imgQuality" as="SpriteExtends" w={110} h={110} />
    <sprite name="iconHorse" as="SpriteExtends" w={102} h={102} />
    <HorseStars y={-40} />
  </node>
);

/** A horse to choose, bound as `HorseApplyItem`. */
export const CandidateRow = () => (
  <button
    frame={kit("frame_common_extend01")}
    w={606}
    h={160}
    zoom={1}
    script="HorseApplyItem"
    props={{ selectedMode: 1, selectedFlag: ref("chosen") }}
  >
    <sprite name="chosen" frame={kit("tab_on")} w={606} h={160} hidden />
    <HorseHead x={-236} />
    <sprite frame={kit("frame_tip")} x={-40} y={40} w={256} h={44} />
    <label name="lblName" x={-40} y={40} w={236} h={36} size={26} align="center" />
    <label name="lblLv" x={104} y={40} ax={0} size={26} color={ink.body} />
    <sprite name="imgFightType" as="SpriteExtends" x={262} y={40} w={56} h={56} />
    <EffectList x={62} y={-43} w={466} size={58} />
  </button>
);

/** Effects with their locks in two columns, bound as `HorseResetSkillItem`; as high as two rows of them. */
export const LockList = ({ name }: { name: string }) => (
  <list name={name} w={606} h={190} columns={2} gapX={10} gapY={6} select="none" elastic={false} hints={false}>
    <sprite frame={kit("frame_common_extend01")} w={298} h={92} script="HorseResetSkillItem">
      <nested of={namedEffect} name="skillItem" x={-102} scale={0.92} />
      <button name="btnLock" x={108} w={72} h={80}>
        <sprite name="imgLock" as="SpriteExtends" w={60} h={60} />
        <skeleton name="lockSpine" data="ui/seal/lock" scale={60 / 72} hidden />
      </button>
    </sprite>
  </list>
);

interface WindowProps {
  script: string;
  /** Lies on the frame. */
  over?: Child;
  children?: Child;
}

/** A result window for a `HorseResult`; it grows with what it holds. */
export const GrowthWindow = ({ script, over, children }: WindowProps) => (
  <node w={750} h={1340} script={script}>
    <node name="frame" w={750} h={600} comps={[{ type: "FollowHeight", target: ref("nodeContent") }]}>
      {nested(windowFrame, { name: "bg", w: 750, h: 600, widget: { top: 0, bottom: 0, left: 0, right: 0 } })}
      <CloseHint text="点击空白区域退出" widget={{ bottom: -70, centerX: 0 }} />
      {over}
    </node>
    <node name="nodeContent" w={750} h={600} layout={{ type: "column", gapY: 14, padTop: 64, padBottom: 54, resize: true }}>
      <HorseIcon />
      <label name="lblName" w={400} h={48} font="title" size={36} align="center" />
      {children}
    </node>
  </node>
);

export const DownArrow = () => <sprite name="imgArrow" frame={kit("arrow_down")} />;

/** What the pages of a team slot bind for a picker that lies over them. */
export const Chooser = () => (
  <node name="chooseNode" w={750} h={1340} hidden>
    <button name="btnCloseChange" w={750} h={1340} zoom={1} />
  </node>
);
