/*
 * Lays out the recommendation screens: a small card for one general, two lists of line-ups, and
 * two questions with a pair of answers. The local components hold what these share, so a change to
 * Four or Row reaches each screen that uses it. Scripts find their parts by node name, so the
 * names here have to match the bound fields, such as rankLabel, itemList or btnSure; renaming one
 * side alone breaks the link.
 */
import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { MainButton, RedButton, SecondButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { EmptyHint } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { ListDialog } from "#items/prefabs/pieces";
import { outlined } from "../../pieces/general";
import { Niche, Shade } from "../../pieces/niche";

/**
 * The name and the camp's sign come after the Niche, so the mask inside it darkens the picture but
 * not them. btnGo covers the same area as btnClick and starts hidden; it comes last, so once shown
 * it lies over the rest of the card.
 */
const general = prefab(
  "prefab/general_recommend/recommend_gen_item",
  <node w={102} h={134} script="RecommendGenItem">
    <Niche w={102} h={134}>
      <sprite name="generalImg" as="SpriteExtends" y={12} w={98} h={98} />
      <sprite name="cityBg" as="SpriteExtends" y={-48} w={96} h={32} />
      <Shade name="mask" w={96} h={128} />
    </Niche>
    <label name="generalName" y={-47} w={92} h={30} size={22} {...outlined} outlineWidth={2} />
    <sprite name="cityImg" as="SpriteExtends" x={-32} y={48} w={30} h={30} />
    <button name="btnClick" w={102} h={134} />
    <button name="btnGo" w={102} h={134} hidden>
      <sprite frame={kit("btn_plus")} y={2} w={52} h={52} />
    </button>
  </node>,
);

/**
 * The width is exact: four cards of 102 and three gaps of 6 make 426, so a change to the card's
 * width or the gap must be carried over here. The one nested card is the pattern for the cells
 * that the list makes. At x -76 in a Row it spans -289 to 137, which leaves the right side for the
 * buttons. The default name suits the two row scripts; RecommendMyView binds its list as genList
 * instead.
 */
const Four = ({ name = "itemList", ...place }: { name?: string; x?: number; y?: number }) => (
  <list name={name} w={426} h={134} direction="horizontal" gap={6} select="none" elastic={false} hints={false} {...place}>
    <nested of={general} />
  </list>
);

/**
 * The common ground of both kinds of row, with the number in a medal at the top left. Both item
 * scripts bind rankLabel, so it belongs here, while the children bring what differs.
 */
const Row = ({ script, children }: { script: string; children?: Child }) => (
  <node w={606} h={224} script={script}>
    <sprite frame={kit("frame_inner")} w={606} h={224} />
    <sprite frame={kit("btn_round")} x={-266} y={76} w={58} h={58}>
      <label name="rankLabel" y={1} w={40} h={34} size={24} color={ink.gold} align="center" />
    </sprite>
    {children}
  </node>
);

/**
 * name and label become the bound fields for the button and its count. The count is anchored at
 * its left edge, so it grows to the right, away from the button. Space is tight: with btnYes at 64
 * its count runs from 100 to 162, and btnNo at 198 begins at 166. The frame also picks the colour
 * of the text, light on red and dark otherwise.
 */
const VoteButton = ({ name, label, text, x, frame }: { name: string; label: string; text: string; x: number; frame: string }) => (
  <node x={x}>
    <button name={name} w={64} h={64}>
      <sprite frame={kit(frame)} w={60} h={56} />
      <label text={text} size={24} color={frame === "btn_red_small" ? "#fff8e8" : ink.button} />
    </button>
    <label name={label} x={36} ax={0} w={62} h={32} size={22} color={ink.body} align="left" />
  </node>
);

/**
 * Brings only the refusing button, which Question binds as btnCancel; the caller has to add one
 * named btnSure as a child.
 */
const Answers = ({ children }: { children?: Child }) => (
  <row gap={60}>
    <SecondButton name="btnCancel" text="取 消" />
    {children}
  </row>
);

/**
 * The card stands in the list in its own right as well as being nested in Four. In the player's
 * own rows, infoNode and addNode lie over each other, and GeneralRecommendMyItem shows one of them
 * at a time.
 */
export default [
  general,
  prefab(
    "prefab/general_recommend/team_recommend_view",
    <Popup script="TeamRecommendView" title="阵容推荐" gap={14}>
      <TabBar name="tapList" kind="paper" count={2} />
      <node w={606} h={830}>
        <list name="list" w={606} h={830} gap={10} select="none">
          <Row script="GeneralRecommendItem">
            <label name="numLabel" x={-228} y={76} ax={0} w={230} h={40} size={28} color={ink.title} align="left" />
            <node name="otherNode" y={76}>
              <VoteButton name="btnYes" label="yesLabel" text="赞" x={64} frame="btn_main_small" />
              <VoteButton name="btnNo" label="noLabel" text="踩" x={198} frame="btn_red_small" />
            </node>
            <Four x={-76} y={-30} />
            <MainButton small name="btnCopy" text="复 制" x={222} y={-30} />
          </Row>
        </list>
        <EmptyHint text="暂无玩家推荐阵容" />
      </node>
      <SecondButton name="btnMy" text="我的推荐" />
    </Popup>,
  ),
  prefab(
    "prefab/general_recommend/general_recommend_view",
    <ListDialog script="GeneralRecommendView" frame="bgCommon">
      <list name="list" w={606} h={810} gap={10} select="none">
        <Row script="GeneralRecommendMyItem">
          <node name="infoNode">
            <label text="我推荐的阵容" x={-228} y={76} ax={0} size={28} color={ink.title} />
            <Four x={-76} y={-30} />
            <MainButton small name="btnCopy" text="复 制" x={222} y={12} />
            <RedButton small name="btnDel" text="删 除" x={222} y={-68} />
          </node>
          <node name="addNode">
            <button name="btnClick" w={460} h={190}>
              <sprite frame={symbol("add")} y={24} w={64} h={64} color={ink.title} />
              <label text="推荐当前阵容" y={-40} size={26} color={ink.body} />
            </button>
          </node>
        </Row>
      </list>
    </ListDialog>,
  ),
  prefab(
    "prefab/general_recommend/recommend_my_view",
    <Popup script="RecommendMyView" title="我的阵容" gap={28}>
      <label text="将当前阵容推荐给其他主公？" size={28} color={ink.body} />
      <Four name="genList" />
      <Answers>
        <MainButton name="btnSure" text="推 荐" />
      </Answers>
    </Popup>,
  ),
  prefab(
    "prefab/general_recommend/recommend_go_view",
    <Popup script="RecommendGoView" title="提 示" gap={28}>
      <node w={606} h={150}>
        <rich name="desc" w={580} size={28} lineHeight={56} color={ink.body} align="center" />
      </node>
      <Answers>
        <SecondButton name="btnSure" text="前往点将" />
      </Answers>
    </Popup>,
  ),
];
