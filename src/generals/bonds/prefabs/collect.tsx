/*
 * Describes the nodes of the bond windows: the member tile, the list of bonds and the list of one
 * bond's levels. The script names tie nodes to the classes that fill them, and node names such as
 * titleName or lockLabel match the bound fields there, so a renamed node needs its field renamed
 * with it.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { EmptyHint } from "#core/pieces/marks";
import { art } from "#families/pieces/parts";
import { outlined, StarRow } from "../../pieces/general";
import { Niche, Shade } from "../../pieces/niche";

/**
 * The tile is a prefab of its own, which the bond card nests as the cell of its member list. The
 * shade and the words for a missing member sit together in isHave, so one switch shows or hides
 * both. The button has the full 104 by 104 of the tile, which makes all of it respond to a tap.
 */
const member = prefab(
  "prefab/collect/collect_item",
  <node w={104} h={104} script="CollectItem">
    {/* The rim of a tactic, which has none of a quality. */}
    <sprite frame={kit("frame_tip")} w={104} h={104} />
    <Niche w={104} h={104} />
    <sprite name="generalImg" as="SpriteExtends" w={92} h={92} />
    <sprite name="starNodeBg" frame={kit("white")} y={-36} w={92} h={22} color="#140a08" alpha={170} />
    <node name="isHave" w={94} h={94}>
      <Shade w={94} h={94} />
      <label text="未获得" y={-30} size={22} {...outlined} color={ink.light} />
    </node>
    <StarRow name="starNode" y={-36} size={18} />
    <label name="lvLabel" x={44} y={-31} ax={1} w={80} h={28} size={22} {...outlined} align="right" />
    <button name="btnClick" w={104} h={104} />
  </node>,
);

/**
 * The member list is 566 wide: five tiles with their gaps take 5 * 104 + 4 * 8 = 552 and fit, a
 * sixth would make it 664 and has to be scrolled to. btnLock starts with the words for activating;
 * its label is bound as labelbBtn, through which the card changes them.
 */
export default [
  member,
  prefab(
    "prefab/collect/collect_view",
    <Popup script="CollectView" title="羁 绊">
      <node w={606} h={980}>
        <list name="list" w={606} h={980} gap={10} select="none">
          <node w={606} h={272} script="GeneralCollectItem">
            <sprite frame={art("card")} w={606} h={272} />
            <sprite frame={kit("white")} y={102} w={598} h={58} color="#d9bc84" alpha={110} />
            <rich name="titleName" x={-282} y={102} ax={0} size={30} align="left" />
            <SignButton sign="help" name="btnInfo" x={264} y={102} w={64} h={64} />
            <list name="itemList" y={10} w={566} h={108} direction="horizontal" gap={8} select="none" elastic={false}>
              <nested of={member} />
            </list>
            <label name="attrLabel" x={-282} y={-70} ax={0} w={400} h={36} size={26} align="left" />
            <rich name="lockLabel" x={-282} y={-106} ax={0} size={24} align="left" />
            <MainButton small name="btnLock" text="激 活" textName="labelbBtn" x={226} y={-90} />
          </node>
        </list>
        <EmptyHint text="暂无羁绊" />
      </node>
    </Popup>,
  ),
  prefab(
    "prefab/collect/collect_attr_view",
    <Popup script="CollectAttrView" title="羁绊加成">
      <list name="list" w={606} h={780} gap={8} select="none">
        <node w={606} h={96} script="CollectAttrItem">
          <sprite frame={art("card")} w={606} h={96} />
          <sprite frame={kit("frame_tip")} x={-238} w={100} h={60}>
            <label name="lv" w={84} h={36} size={26} color={ink.gold} align="center" />
          </sprite>
          <label name="attrLabel" x={-168} y={19} ax={0} w={440} h={36} size={26} align="left" />
          <rich name="desc" x={-168} y={-19} ax={0} size={24} align="left" />
        </node>
      </list>
    </Popup>,
  ),
];
