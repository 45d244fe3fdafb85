/*
 * Describes the recruit screen as data: the default export lists one particle effect and one
 * prefab whose root names the RecruitView script. The helpers above the list build the pieces that
 * are repeated or need extra children. Below the page's backdrop and figures, two nodes pinned to
 * the top and bottom edges carry the controls, so these keep their distance to the edges when the
 * page's height changes. Node names are the handles by which other code finds the nodes, and a
 * rename has to be made there too.
 */
import { particle } from "#content/data";
import { picture, prefab } from "#content/prefab";
import { LocalStorageConfig } from "#core/catalogues/local_storage_config";
import { ink, kit } from "#core/pieces/art";
import { IconButton, MainButton, SignButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Page } from "#core/pieces/frames";
import { ResourceBar } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import type { ParticleData } from "#engine/motion/particles_data";
import type { NodeData } from "#engine/scene/prefab";
import { DrawBar } from "#families/pieces/draw_bar";
import { FamilyBanner, outlined } from "../../pieces/general";
import { RecruitButton } from "../pieces/recruit_button";

/**
 * Gives back a copy with the new nodes after the present ones and leaves the node passed in as it
 * was. A node without kids simply gets the new ones.
 */
const withKids = (node: NodeData, ...more: NodeData[]): NodeData => ({ ...node, kids: [...(node.kids ?? []), ...more] });

/**
 * The effect is registered and referred to under this one key, so both places must keep using the
 * constant.
 */
const EMBERS = "effect/particles/recruit_embers";

/**
 * The figure is placed by its feet, and its offset grows with its size, so a change of scale keeps
 * it on the same ground. With feet at -54 and scale 0.62, y is -54 + 170.5 = 116.5 and the size
 * 260.4 by 365.8.
 */
const Champion = ({ who, x, feet, scale }: { who: string; x: number; feet: number; scale: number }) => (
  <sprite frame={`char/general/body_${who}`} x={x} y={feet + 275 * scale} w={420 * scale} h={590 * scale} />
);

/** A line under a round button. */
const Note = ({ name }: { name: string }) => (
  <sprite frame={kit("res_bg")} y={-76} w={104} h={34}>
    <label name={name} w={92} h={30} size={22} color={ink.light} align="center" />
  </sprite>
);

/**
 * The grey plate and btnUp share the same x. The button starts hidden, so the plate is what a
 * player sees until the reward can be taken.
 */
const CountReward = () => (
  <sprite name="awardNode" frame={kit("frame_dark")} y={334} w={686} h={136}>
    <button name="btnIcon" frame={kit("item_frame_5")} x={-268} w={92} h={92}>
      <sprite name="iconImg" as="SpriteExtends" w={84} h={84} />
      <label name="totalNum" x={40} y={-30} ax={1} w={70} h={28} size={22} {...outlined} align="right" />
    </button>
    <label name="desc" x={-204} y={20} ax={0} w={360} h={36} size={26} align="left" />
    <Bar name="progressBar" label="proNum" x={-24} y={-22} w={360} />
    <sprite frame={kit("btn_main_small")} x={246} w={140} h={64} gray>
      <label text="未达成" size={24} color={ink.button} />
    </sprite>
    <MainButton small name="btnUp" text="领 取" x={246} red="upRed" hidden />
  </sprite>
);

/**
 * These values are fixed when the module is evaluated. Whatever depends on the player, such as the
 * hidden tick of the wish button, has to be set on the nodes later.
 */
export default [
  particle(EMBERS, {
    frame: picture("effect/atlas/light:dot") as ParticleData["frame"],
    color: "#ffc060",
    rate: 9,
    life: [3, 5],
    width: 720,
    height: 120,
    direction: [75, 105],
    speed: [40, 110],
    scale: [[0.2, 0.45], 0.05],
    glow: true,
  }),
  prefab(
    "prefab/recruit/recruit_view",
    <Page script="RecruitView" title="点将台" bg="ui/draw_card/bg_sky" back="btnBack" help="btnTips">
      <sprite name="bg2" frame="ui/draw_card/bg_altar" y={-10} w={750} h={500} />
      <FamilyBanner camp={2} family="诸葛" x={-274} y={-46} scale={0.62} />
      <Champion who="zhugeliang" x={-185} feet={-54} scale={0.62} />
      <FamilyBanner turned camp={4} family="吕" x={308} y={-46} scale={0.62} />
      <Champion who="lvbu" x={185} feet={-54} scale={0.62} />
      <Champion who="guanyu" x={0} feet={-82} scale={0.8} />
      <particles y={-80} data={EMBERS} />
      <node w={750} h={220} widget={{ top: 110, centerX: 0 }}>
        <ResourceBar y={76} />
        <IconButton name="btnRate" icon="dice" text="点将概率" x={-306} y={48} />
        {withKids(<IconButton name="btnAd" icon={kit("icon_sign_ad")} text="免费点将" x={-306} y={-82} />, <Note name="lblAd" />)}
        {withKids(
          <IconButton name="btnWish" icon="star" text="心愿单" red="wishRed" x={306} y={48} />,
          <Note name="lblWish" />,
          <sprite name="wishAct" frame={kit("tick")} x={30} y={40} w={40} h={40} hidden />,
        )}
        <list name="tapList" x={306} y={-180} w={120} h={240} select="single">
          <button w={120} h={116} script="RecruitTap">
            <sprite name="headIcon" as="SpriteExtends" y={14} w={88} h={88} />
            <label name="lblName" y={-42} w={116} h={30} size={22} {...outlined} />
            <RedDot x={30} y={42} />
          </button>
        </list>
      </node>
      <node w={750} h={480} ay={0} widget={{ bottom: 8, centerX: 0 }}>
        <sprite frame={kit("paper")} y={436} w={500} h={56}>
          <rich name="lblDesc" x={-20} size={26} color={ink.button} align="center" />
          <SignButton sign="odds" name="btnTips1" x={222} w={64} h={64} />
        </sprite>
        <CountReward />
        <DrawBar y={134} skip={{ storageKey: LocalStorageConfig.RECRUIT_SKIP_ANI, x: 210 }}>
          <RecruitButton name="btn1" />
          <RecruitButton name="btn10" />
        </DrawBar>
        <label name="lblTips" x={-296} y={58} ax={0} w={380} h={34} size={24} color={ink.light} align="left" />
      </node>
      <node name="nodeEft" y={120} />
    </Page>,
  ),
];
