/*
 * Lays out the popup of the campaign contest and the small award cell that its reward rows use. A
 * podium for three leaders with the period and the countdown stands on top, two tabs follow, and
 * the ranking and the reward list share one area below. Both panels start hidden over a loading
 * hint, so the script decides what appears once there is data. Node names are the link to that
 * script, and a name changed here has to change there too.
 */
import { asset, prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { EmptyHint } from "#core/pieces/marks";
import { TimePlate } from "#families/pieces/countdown";
import { BOARD_WIDTH as W, RankRow, RowPlate } from "#families/pieces/rank_board";
import { AwardCell } from "#main/prefabs/pieces";

/**
 * Builds a frame path inside the contest's own atlas: "pedestal1" gives
 * "ui/adventure_rank/adventure_rank:pedestal1".
 */
const podium = (frame: string): string => `ui/adventure_rank/adventure_rank:${frame}`;
/**
 * Shared by the three labels under a figure. They sit at y -28, -58 and -88, so the height of 30
 * stacks them without overlap; a taller line needs wider steps.
 */
const line = { w: 180, h: 30, align: "center" } as const;

/** A pedestal; the origin is where its figure stands. */
const Leader = ({ place, x, y }: { place: number; x: number; y: number }) => (
  <node x={x} y={y}>
    <sprite frame={podium(`pedestal${place}`)} y={12} ay={1} />
    <node name={`No${place}`} hidden>
      <sprite name={`imgAvatar${place}`} as="SpriteExtends" ay={0.035} w={150} h={211} />
      <skeleton name={`spineAvatar${place}`} as="SpineExtends" scale={0.42} hidden />
      <label name={`lblTitle${place}`} {...line} y={-28} size={22} color="#ffd98a" />
      <label name={`lblName${place}`} {...line} y={-58} size={24} color="#ffffff" />
      <label name={`lblProgress${place}`} {...line} y={-88} size={22} color={ink.light} />
    </node>
    <sprite frame={podium(`bg_fuben_NO0${place}`)} x={-70} y={18} w={56} h={56} />
  </node>
);

/**
 * Both tabs start with the same frame, btn_value_tab01, so neither looks chosen until a script
 * swaps it. The label is part of the button, which is why one plain frame serves both texts.
 */
const Tab = ({ name, text }: { name: string; text: string }) => (
  <button
    name={name}
    as="SpriteExtends"
    frame="ui/activity/atlas/activity:btn_value_tab01"
    w={299}
    h={64}
    zoom={1}
    text={text}
    textSize={26}
  />
);

/**
 * A header strip for the area of height 552 below the tabs. At y 254 with a height of 44 its upper
 * edge is 254 + 22 = 276, exactly half of 552, so it closes flush with the top. Each x has to
 * match the column it heads: the reward heads at -222 and 80 are the x of lblRankRange and
 * pnlRewards.
 */
const Heads = ({ texts }: { texts: [text: string, x: number][] }) => (
  <sprite frame={kit("frame_tip")} y={254} w={W} h={44}>
    {texts.map(([text, x]) => (
      <label text={text} x={x} size={24} color={ink.light} />
    ))}
  </sprite>
);

/**
 * The list areas are fitted by hand. rankList (y 14, height 420) runs from 224 down to -196, and
 * the player's own strip from -204 to -276, which leaves 8 between them. rewardList has no such
 * strip below it and reaches down to -276 itself. Change one height and its neighbours have to
 * move.
 */
const view = (
  <Popup script="AdventureRankView" title="一统天下冲榜" gap={10} padding={[76, 40, 40, 40]}>
    <sprite frame={kit("frame_tip")} w={W} h={420}>
      <mask w={W - 10} h={410}>
        <sprite frame="ui/rank/bg_podium" />
        <Leader place={2} x={-198} y={-90} />
        <Leader place={3} x={198} y={-96} />
        <Leader place={1} x={0} y={-70} />
      </mask>
      <sprite frame={kit("frame_tip")} x={-157} y={178} w={276} h={44}>
        <label text="冒险冲榜" x={-86} size={20} color={ink.gold} />
        <label name="lblPeriod" x={44} w={168} h={28} size={20} color={ink.light} align="center" />
      </sprite>
      <TimePlate label="lblRemainTime" x={110} y={178} w={246} />
      <SignButton sign="help" name="btnTips" x={268} y={174} />
    </sprite>
    <row gap={8}>
      <Tab name="btnRank" text="排名" />
      <Tab name="btnReward" text="奖励" />
    </row>
    <node w={W} h={552}>
      <EmptyHint script="AppearLate" text="榜单加载中…" />
      <node name="pnlRank" hidden>
        <Heads
          texts={[
            ["名次", -250],
            ["玩家", -72],
            ["关卡", 204],
          ]}
        />
        <list name="rankList" y={14} w={W} h={420} gap={8} select="none">
          <RankRow script="AdventureRankItem" />
        </list>
        <EmptyHint name="nodeNoMore" text="暂无更多排名" />
        <sprite frame={kit("frame_tip")} y={-240} w={W} h={72}>
          <label name="lblMyRank" x={-280} ax={0} w={300} h={36} size={26} color={ink.light} align="left" />
          <label name="lblMyProgress" x={204} w={180} h={36} size={26} color={ink.light} align="center" />
        </sprite>
      </node>
      <node name="pnlReward" hidden>
        <Heads
          texts={[
            ["名次", -222],
            ["奖励", 80],
          ]}
        />
        <list name="rewardList" y={-26} w={W} h={500} gap={8} select="none">
          <node
            w={W}
            h={120}
            script="AdventureRankRewardItem"
            props={{ rewardPrefab: asset("prefab", "prefab/adventure_rank/adventure_rank_award") }}
          >
            <RowPlate h={120} />
            <label name="lblRankRange" x={-222} w={140} h={42} size={30} color={ink.button} align="center" />
            <node name="pnlRewards" x={80} w={410} h={96} layout={{ type: "row", gapX: 8, align: "center", resize: true }} />
          </node>
        </list>
      </node>
    </node>
  </Popup>
);

/**
 * The second path is the one that the reward row passes as rewardPrefab, so the two strings must
 * stay equal.
 */
export default [
  prefab("prefab/adventure_rank/adventure_rank", view),
  prefab("prefab/adventure_rank/adventure_rank_award", <AwardCell size={96} />),
];
