/*
 * Lays out two dialogs, the challenge of a stage and the list of extra rewards, and exports each
 * as a prefab. The trees hold the fixed texts and places, while the scripts they name supply what
 * changes, through the named nodes. Where two nodes share one place, one of them starts hidden,
 * and the two are meant to take turns.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { SectionTitle } from "#core/pieces/marks";
import { Board } from "#core/pieces/board";
import { RowPlate } from "#families/pieces/rank_board";
import { TeamSlot } from "#growth/pieces/slots";
import { Landscape } from "../pieces";

/**
 * Parts are stacked from the board's centre: the landscape, 240 high at 254, reaches from 374 down
 * to 134, which leaves room for the heading at 98. `lblLater` shares y -364 with `btnBattle`, so
 * showing both would print one over the other.
 */
const challenge = (
  <node w={750} h={1340} script="PassChallengeView">
    <Board title="" label="titleName" w={686} h={900}>
      <Landscape y={254}>
        <sprite frame="ui/pass/atlas/pve:img_pve_scenery_101" x={-196} y={-8} scale={0.85} />
        <sprite frame="ui/pass/atlas/pve:img_pve_scenery_102" x={196} y={-8} scale={0.85} />
        <sprite frame="ui/pass/atlas/pve:img_pve_scenery_202" y={22} scale={1.15} />
        <sprite frame={kit("frame_tip")} y={-86} w={320} h={46}>
          <label text="敌军战力" x={-84} size={24} color={ink.quiet} />
          <label name="warNum" x={62} w={170} h={36} size={28} color={ink.gold} align="center" />
        </sprite>
      </Landscape>
      <SectionTitle text="敌方阵容" y={98} />
      <list name="enemyList" w={606} h={140} direction="horizontal" gap={20} repeatSelect elastic={false}>
        <TeamSlot size={124} />
      </list>
      <SectionTitle text="通关奖励" y={-100} />
      <RewardRow name="itemList" y={-188} />
      <button name="btnAck" y={-284} w={240} h={64} zoom={1}>
        <sprite frame={kit("tick_box")} x={-86} />
        <sprite name="ackTick" frame={kit("tick")} x={-84} y={4} />
        <label text="自动全军出击" x={20} size={24} color={ink.body} />
      </button>
      <MainButton name="btnBattle" text="挑 战" y={-364} />
      <label name="lblLater" text="通关前面的关卡后可挑战" y={-364} size={26} color={ink.bad} hidden />
    </Board>
  </node>
);

/**
 * The node inside the list is the pattern for its rows. Five rows take 5 * 166 + 4 * 8 = 862 of
 * the 880 in height, so a sixth has to be scrolled to. `btnGet` and `getImg` share one place, for
 * a reward still to take and one taken.
 */
const extraRewards = (
  <Popup script="PassAwardShowView" title="额外奖励">
    <list name="list" w={606} h={880} gap={8} select="none">
      <node w={606} h={166} script="PassAwardItem">
        <RowPlate h={166} />
        <label name="desc" x={-280} y={54} ax={0} w={400} h={36} size={26} color={ink.button} align="left" />
        <RewardRow name="itemList" x={-98} y={-22} w={380} size={96} />
        <MainButton small name="btnGet" text="领 取" textName="canImg" x={210} y={-16} />
        <node name="getImg" x={210} y={-16} hidden>
          <sprite frame={kit("tick")} x={-50} />
          <label text="已领取" x={20} size={26} color={ink.good} />
        </node>
      </node>
    </list>
  </Popup>
);

/**
 * These paths are the prefabs' keys: whoever opens a dialog must use the same string.
 */
export default [prefab("prefab/pass/pass_challenge_view", challenge), prefab("prefab/pass/pass_award_show_view", extraRewards)];
