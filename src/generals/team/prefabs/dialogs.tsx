/*
 * Lays out the list of camp bonuses, the heading of a camp and the dialog for switching a general.
 * The script names tie each layout to a registered component, whose bound fields are looked up by
 * node name, so a name changed here has to change there as well. The child of a list is the
 * template of its cells.
 */
import { prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { MainButton } from "#core/pieces/buttons";
import { EmptyHint } from "#core/pieces/marks";
import { art } from "#families/pieces/parts";
import { ListDialog } from "#items/prefabs/pieces";
import { CampMarks, SmallCard } from "../../pieces/general";

/**
 * The bonus list is 646 high, which is exactly four cells of 154 and three gaps of 10, so four
 * camps fit without scrolling. HomeBuffItem reaches the two plates under "tiers" by position and
 * expects a sprite on each and a label inside. In the switch dialog `ref("chosen")` names the
 * hidden frame with the tick, so the two names belong together.
 */
export default [
  prefab(
    "prefab/general/team_buff_view",
    <node w={750} h={1340} script="TeamBuffView">
      <Board title="阵容光环" w={686} h={900}>
        <label text="上阵同阵容武将，将使同阵营武将获得额外属性加成" y={352} w={600} h={36} size={24} color={ink.body} align="center" />
        <list name="list" y={-8} w={606} h={646} gap={10} select="none">
          <sprite name="cell" frame={kit("frame_dark")} w={606} h={154} script="HomeBuffItem">
            <sprite frame={art("card")} x={128} w={316} h={112} />
            <sprite name="cityImg" as="SpriteExtends" x={-224} w={100} h={100} />
            <CampMarks x={-100} />
            <column name="tiers" x={128} gap={6}>
              {[0, 1].map(() => (
                <sprite frame={kit("frame_tip")} w={300} h={44}>
                  <label x={8} w={284} h={36} size={26} align="left" />
                </sprite>
              ))}
            </column>
          </sprite>
        </list>
        <label text="阵营克制会造成25%额外伤害" y={-376} size={24} color={ink.chosen} />
      </Board>
    </node>,
  ),
  prefab(
    "prefab/general/team_buff_item",
    <node w={606} h={48} script="TeamBuffItem">
      <label name="lblTitle" w={400} h={38} size={28} color={ink.title} align="center" />
    </node>,
  ),
  prefab(
    "prefab/general/general_change_view",
    <ListDialog script="GeneralChangeView" frame="bgCommon">
      <list name="genBagList" w={616} h={600} columns={4} gap={12} padTop={8} padBottom={8} select="single">
        <SmallCard script="GeneralChangeItem" props={{ selectedMode: 1, selectedFlag: ref("chosen") }}>
          <sprite name="frameImg" as="SpriteExtends" w={140} h={184} mode="sliced" />
          <sprite name="chosen" frame={kit("frame_select")} w={152} h={196} hidden>
            <sprite frame={kit("tick_box")} x={46} y={68} />
            <sprite frame={kit("tick")} x={48} y={72} />
          </sprite>
        </SmallCard>
      </list>
      <EmptyHint name="nothing" text="暂无可切换的武将" />
      <node w={212} h={78}>
        <MainButton name="btnSure" text="确 定" />
      </node>
    </ListDialog>,
  ),
];
