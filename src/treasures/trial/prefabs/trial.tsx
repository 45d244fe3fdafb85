import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, MainButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Frame, Popup } from "#core/pieces/frames";
import { ResourceBar, RewardRow } from "#core/pieces/items";
import { SectionTitle } from "#core/pieces/marks";
import { art, ROW, Seal } from "#families/pieces/parts";
import { TeamSlot } from "#growth/pieces/slots";

const holder = prefab(
  "prefab/trial/trial_item",
  <sprite frame={art("card")} w={304} h={170} script="TrialItem">
    <sprite name="imgType" as="SpriteExtends" y={64} w={180} h={38} />
    <sprite name="bg" frame={kit("item_frame_5")} x={-98} y={-2} w={84} h={84} />
    <sprite name="headImg" as="SpriteExtends" x={-98} y={-2} w={78} h={78} />
    <label
      name="lblLv"
      x={-98}
      y={-30}
      w={80}
      h={26}
      font="level"
      size={20}
      color="#ffffff"
      outlineColor={ink.outline}
      outlineWidth={2}
      align="right"
    />
    <label name="lblName" x={-46} y={18} ax={0} w={188} h={34} size={24} color={ink.title} align="left" />
    <node name="nodePower" x={48} y={-20} w={188} h={32}>
      <label text="战力" x={-94} ax={0} size={22} color={ink.body} />
      <label name="lblPower" x={-42} ax={0} w={136} h={32} size={22} color={ink.chosen} align="left" />
    </node>
    <label name="noUser" text="虚位以待" font="title" size={36} color={ink.plain} hidden />
    <label name="lblTime" y={-62} w={284} h={28} size={20} color={ink.body} align="center" />
  </sprite>,
);

const level = (
  <node name="nodeData" hidden>
    <IconButton name="btnBuffer" icon="alliance" text="齐心协力" x={-290} y={366} hidden />
    <sprite frame={kit("plate_name")} y={282} w={320} h={72}>
      <label name="lblChapter" w={260} h={48} font="title" size={36} color={ink.gold} align="center" />
    </sprite>
    <Bar name="barReward" x={-44} y={212} w={540} />
    <node name="nodeLine" x={-44} y={212} />
    <sprite name="lineImg" frame={kit("white")} w={3} h={18} color="#1c120e" hidden />
    <button name="btnBox" x={280} y={218} w={96} h={96}>
      <node name="nodeEft" />
      <sprite frame="ui/trial/atlas/trial:img_box" />
    </button>
    <SectionTitle text="守关敌军" y={150} w={620} />
    <list name="list" y={62} w={520} h={120} direction="horizontal" gap={24} select="none" elastic={false}>
      <TeamSlot />
    </list>
    <label name="lblRecommend" y={-16} w={500} h={36} size={26} color={ink.light} align="center" />
    <label text="通关奖励" x={-130} y={-90} size={26} color={ink.gold} />
    <RewardRow name="listItem" script="SmallItemRender" x={110} y={-90} w={330} size={88} />
    <nested of={holder} name="firstItem" x={-156} y={-236} hidden />
    <nested of={holder} name="lowItem" x={156} y={-236} hidden />
    <MainButton name="btnChallenge" text="挑 战" y={-536} w={230} h={88} />
    <label name="lblChapterGet" text="请领取章节宝箱" y={-536} size={28} color={ink.gold} hidden />
    <button name="btnTick" x={240} y={-536} w={170} h={64} zoom={1}>
      <sprite frame={kit("tick_box")} x={-62} />
      <sprite name="tick" frame={kit("tick")} x={-60} y={4} />
      <label name="lblTick" text="跳过战斗" x={18} size={24} color={ink.light} />
    </button>
  </node>
);

const view = (
  <node w={750} h={1340} script="TrialView">
    <Frame y={-14} w={734} h={1260} />
    <sprite name="bgImg" frame="ui/trial/bg_trial">
      {level}
      <node name="nodeEmpty" y={-40} hidden>
        <sprite frame={kit("glow")} y={50} w={620} h={420} alpha={110} />
        <sprite frame="char/general/body_zhugeliang" y={56} w={214} h={300} />
        <label text="兵法大成" y={-140} font="title" size={64} color={ink.gold} />
        <label text="主公已通过全部试炼" y={-204} size={26} color={ink.light} />
      </node>
      <IconButton name="btnTips" icon="scroll" text="玩法说明" x={-290} y={490} />
      <IconButton name="btnRank" icon="ranking" text="排行榜" x={290} y={490} />
      <IconButton name="btnReward" icon="gift" text="先锋奖励" red="pioneerRed" x={290} y={366} />
      <sprite frame={kit("frame_tip")} y={-400} w={616} h={124}>
        <label name="lblNoDaily" text="每日可按前一日的进度领取一次奖励" size={24} color={ink.quiet} />
        <node name="rewardNode" hidden>
          <label text="每日奖励" x={-226} size={26} color={ink.gold} />
          <RewardRow name="daliyRewardList" x={-20} w={270} size={88} />
          <MainButton small name="btnGetDaliyReward" text="领 取" red="dayRed" x={216} />
        </node>
      </sprite>
      <sprite frame={kit("frame_tip")} x={-230} y={-536} w={192} h={56} />
      <ResourceBar name="resItem" x={-230} y={-536} />
      <label name="lblRecoverTime" x={-230} y={-582} w={190} h={30} size={22} color="#b8f08a" align="center" hidden />
    </sprite>
  </node>
);

const pioneers = (
  <Popup script="TrialRewardView" title="奖励预览" frame="bg" gap={12}>
    <label text="全服最先通过章节的主公可领取先锋奖励" size={24} color={ink.body} />
    <list name="list" w={ROW} h={760} gap={8} select="none">
      <sprite frame={art("card")} w={ROW} h={160} script="TrialRewardItem">
        <label name="lblName" x={-280} y={50} ax={0} w={320} h={38} size={28} color={ink.title} align="left" />
        <label text="剩余名额" x={176} y={50} size={22} color={ink.body} />
        <label name="lblCounts" x={228} y={50} ax={0} w={60} h={32} size={22} color={ink.good} align="left" />
        <list
          name="listItem"
          cell="prefab/pvp_match/pvp_match_reward_small_item"
          x={-100}
          y={-22}
          w={370}
          h={96}
          direction="horizontal"
          gap={12}
          padLeft={6}
          select="none"
        />
        <MainButton name="btnGet" text="领 取" textName="lblBtn" x={200} y={-22} w={170} />
        <Seal name="lblGet" text="已领取" x={200} y={-22} />
      </sprite>
    </list>
    <sprite frame={kit("frame_tip")} w={ROW} h={64}>
      <label name="lblRank" w={560} h={38} size={26} color={ink.light} align="center" />
    </sprite>
  </Popup>
);

export default [holder, prefab("prefab/trial/trial_view", view), prefab("prefab/trial/trial_reward_view", pioneers)];
