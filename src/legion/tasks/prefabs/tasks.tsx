/*
 * Builds the nodes for the task screen, the activity box and the gift screen, and the light effect
 * around the gift's icon. The scripts named here find their nodes by name, so a name such as
 * btnGift or lblCost has to match the bound field in the view. Parts that depend on the discount
 * start hidden, and the views switch them on once they know the legion's activity.
 */
import { effect } from "#content/effect";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { MainButton } from "#core/pieces/buttons";
import { Cost, RewardRow } from "#core/pieces/items";
import { EmptyHint } from "#core/pieces/marks";
import { art, Seal } from "#families/pieces/parts";
import { ScoreChest, ScoreChests } from "#families/pieces/score_chests";
import { TaskRow } from "#families/pieces/task_row";

/**
 * Common width of the bar, the list and its rows. The gift is placed from it too: 660 / 2 - 62
 * puts its centre at 268, and its button, 100 wide, ends at 318, inside the half width of 330.
 */
const WIDE = 660;
/**
 * Made before the task screen, which takes its path for the bar; the bar's boxes are copies of it,
 * each with its own LegionMissionRewardBox.
 */
const boxPrefab = prefab("prefab/legion/legion_mission_reward_box", <ScoreChest script="LegionMissionRewardBox" w={56} size={66} />);

/** Stands at the end of the bar, like one more box. */
const Gift = () => (
  <node name="nodeGift" x={WIDE / 2 - 62} y={-4}>
    <button name="btnGift" w={100} h={150}>
      <sprite name="iconGift" as="SpriteExtends" y={34} w={84} h={84} />
      <sprite frame={kit("switch_bar")} y={-18} w={30} h={30} />
      <sprite frame={art("tag_dark")} y={-52} w={56} h={30} />
      <sprite name="giftReached" frame={art("tag_red")} y={-52} w={56} h={30} hidden />
      <label name="lblPoints" y={-52} w={46} h={28} size={20} color={ink.light} align="center" />
      <sprite name="lblDiscount" frame={art("tag_red")} x={28} y={68} w={56} h={30} hidden>
        <label text="1折" size={20} color={ink.gold} />
      </sprite>
    </button>
  </node>
);

/**
 * The gift is a child of the bar, so it moves along with it. In the list a single TaskRow is the
 * pattern for all rows, and LegionMissionView sets how many there are. Inside the gift, lblPoints
 * shows the 60 points needed, on a dark tag that giftReached covers in red once they are reached.
 */
const tasks = prefab(
  "prefab/legion/legion_mission_view",
  <node w={750} h={1340} script="LegionMissionView">
    <Board title="军团任务" w={726} h={1150}>
      <ScoreChests chest={boxPrefab.path} y={424} w={WIDE}>
        <Gift />
      </ScoreChests>
      <label text="全团成员完成任务均可增加活跃度，每日0点重置" y={312} size={22} color={ink.body} />
      <list name="list" y={-126} w={WIDE} h={826} gap={6} select="none">
        <TaskRow script="LegionMissionItem" w={WIDE} />
      </list>
      <EmptyHint text="暂时没有军团任务" y={-100} />
    </Board>
  </node>,
);

/**
 * Starts out as the offer without a discount: tipDicount and imgOriginal show, while imgDiscount,
 * nodeDiscount and nodeOriginal are hidden until showOffer decides. The spelling tipDicount is the
 * one that LegionGiftView binds, so both must change together. The struck price names its icon and
 * label itself, which keeps them apart from iconCoin and lblCost in the same row.
 */
const gift = prefab(
  "prefab/legion/legion_gift_view",
  <node w={750} h={1340} script="LegionGiftView">
    <Board title="军团礼包" w={686} h={900}>
      <sprite frame="ui/legion/bg_legion_gift" y={238} w={630} h={280} />
      <sprite name="imgDiscount" frame={art("ribbon")} x={-315} y={134} ax={0} w={180} h={48} hidden>
        <label text="1折特惠" x={80} y={1} size={26} color={ink.gold} />
      </sprite>
      <label name="tipDicount" text="完成军团任务享受1折特惠" y={62} size={26} color={ink.chosen} />
      <node name="nodeDiscount" y={62} hidden>
        <sprite frame={kit("tick")} x={-76} w={32} h={32} />
        <label text="已享受折扣" x={16} size={26} color={ink.good} />
      </node>
      <sprite frame={art("card_lit")} y={-50} w={620} h={164} />
      <RewardRow name="itemList" y={-50} w={590} size={110} gap={26} />
      <node y={-196} w={560} h={50} layout={{ type: "row", align: "center", resize: true }}>
        <node name="nodeOriginal" w={170} h={44} hidden>
          <Cost name="original" icon="iconOriginal" label="lblOriginal" color={ink.plain} />
          <sprite name="imgLine" frame={art("tint_bar")} color={ink.bad} w={130} h={16} scale={[1, 0.2]} angle={6} />
        </node>
        <label name="imgOriginal" text="原价" w={70} h={36} size={26} color={ink.body} align="left" />
        <sprite name="nodePrice" frame={kit("frame_tip")} w={190} h={54}>
          <Cost icon="iconCoin" color={ink.gold} />
        </sprite>
      </node>
      <Seal name="lblBuy" text="已购买" y={-190} />
      <MainButton name="btnSure" text="购 买" y={-290} />
      <node y={-376} w={560} h={34} layout={{ type: "row", align: "center", resize: true }}>
        <label name="lblTime1" size={24} color={ink.body} />
        <label name="lblTime" size={24} color={ink.good} />
      </node>
    </Board>
  </node>,
);

/** Calls attention to an icon: light swells and fades around it. */
const call = effect("tx_ui_tips_quan2", {
  seconds: 1.2,
  layers: [
    {
      frame: "ring",
      color: "#ffd86a",
      w: 96,
      h: 96,
      scale: [
        [0, 0.7, "quartOut"],
        [1.2, 1.1],
      ],
      opacity: [
        [0, 0],
        [0.2, 255],
        [1.2, 0],
      ],
    },
  ],
});

/**
 * The effect is exported along with the prefabs because showGift starts it by its name,
 * tx_ui_tips_quan2.
 */
export default [boxPrefab, tasks, gift, call];
