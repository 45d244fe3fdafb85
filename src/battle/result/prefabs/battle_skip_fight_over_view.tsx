/*
 * Lays out the short result of a skipped fight: a light backdrop, the shared banner and rewards,
 * overlapping message labels, a list of shortcuts and two buttons. The messages share the space of
 * the rewards, so `BattleSkipFightOverView` has to show only what suits the result.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SecondButton } from "#core/pieces/buttons";
import { screen } from "../../hud/prefabs/pieces";
import { Backdrop, Banner, Rewards } from "./pieces";

/**
 * Replaces the shared default of 241. With a height of 390 the band runs from 150 down to -240
 * inside the panel, so the buttons at -316 stand below it.
 */
const TOP = 150;

/**
 * The single "cell" in the list is the pattern for its rows.
 */
export default prefab(
  "battle/view/battle_skipFight_over_view",
  <node w={750} h={1340} widget={screen} script="BattleSkipFightOverView">
    <Backdrop alpha={110} />
    <node name="panel" y={110}>
      <Banner top={TOP} h={390} />
      <Rewards y={50} />
      <label name="lblMineTips" y={-54} font="title" size={52} color={ink.gold} />
      <label name="lblBeaten" text="未能击败对手，请提升战力后再来" y={-166} size={28} color={ink.light} />
      <label
        name="lblLose"
        text="战力差距过小无法跳过战斗，请提升战力 或手动挑战"
        y={84}
        w={680}
        h={36}
        size={24}
        color={ink.light}
        align="center"
      />
      <list name="listFunc" y={-196} w={620} h={484} gap={6} select="none">
        <sprite name="cell" frame={kit("frame_tip")} w={620} h={92} script="BattleSkipFightOverItem">
          <sprite name="imgIcon" as="SpriteExtends" x={-256} w={72} h={72} />
          <label name="lblDesc" x={-200} ax={0} w={320} h={38} size={28} color={ink.light} align="left" />
          <SecondButton small name="btnGo" text="前 往" x={224} />
        </sprite>
      </list>
      <node name="rowButtons" y={-316}>
        <SecondButton name="btnExit" text="确 定" w={236} h={88} />
        <MainButton name="btnNext" text="挑 战" w={236} h={88} />
      </node>
    </node>
  </node>,
);
