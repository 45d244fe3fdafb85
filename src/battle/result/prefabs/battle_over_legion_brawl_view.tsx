/*
 * Lays out the brawl's result panel, with a player on either side of the fight sign and the scores
 * beneath. `BattleOverLegionBrawlView` binds its fields by the node names given here, so a rename
 * has to be made in both places.
 */
import { prefab } from "#content/prefab";
import { ink } from "#core/pieces/art";
import { CloseHint } from "#core/pieces/marks";
import { PlayerHead, screen } from "../../hud/prefabs/pieces";
import { Backdrop, Banner, Rule, StatisticsButton, Title, TOP } from "./pieces";

/**
 * Returns a plain list without a node around it, so head and label become direct children of the
 * panel and `x` counts from its centre.
 */
const player = (x: number, head: string, frame: string, name: string) => [
  <PlayerHead head={head} frame={frame} size={112} x={x} y={84} />,
  <label name={name} x={x} y={-14} w={240} h={38} size={28} color={ink.light} align="center" />,
];

export default prefab(
  "battle/view/battle_over_legion_brawl_view",
  <node w={750} h={1340} widget={screen} script="BattleOverLegionBrawlView">
    <Backdrop name="mask" />
    <node name="panel">
      <Banner h={2 * TOP} />
      <Title />
      {player(-190, "myHeadImg", "myFrame", "lblMyName")}
      <sprite name="imgFight" as="SpriteExtends" y={76} w={170} h={170} />
      {player(190, "enemyHeadImg", "enemyFrame", "lblEnemyName")}
      <Rule y={-96} gap={240}>
        <rich name="lblScore" size={34} color={ink.light} align="center" />
      </Rule>
      <rich name="lblTotalScore" y={-160} size={28} color={ink.light} align="center" />
      <StatisticsButton y={-166} />
      <CloseHint text="点击空白区域退出" y={-TOP - 60} />
    </node>
  </node>,
);
