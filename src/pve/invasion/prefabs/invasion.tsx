/*
 * Lays out the invasion's two popups, the boss's camp and the list of ranking rewards. The
 * `script` names tie them to the view classes, and the names of the nodes match the fields which
 * those classes bind, so a node and its field must be renamed together.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, MainButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { SectionTitle } from "#core/pieces/marks";
import { TimePlate } from "#families/pieces/countdown";
import { RankRewardRow, RankRewards } from "#families/pieces/rank_rewards";

/**
 * The camp is listed before the boss and the name plate so that it lies behind them. The sweep
 * button starts hidden and the fight button in the middle; `fill` in `AlienInvadeView` shows the
 * first and moves the second to the mirrored place, so -140 sets the position of both.
 */
const invasion = (
  <Popup script="AlienInvadeView" title="蛮族入侵" gap={10} padding={[76, 40, 40, 40]}>
    <sprite frame={kit("frame_tip")} w={606} h={650}>
      <sprite frame="ui/alien_invade/bg_camp" />
      <sprite name="imgBoss" as="SpriteExtends" y={-216} ay={0.035} w={340} h={478} />
      <sprite frame={kit("plate_name")} y={276} w={370} h={68}>
        <label name="lblName" w={310} h={46} font="title" size={34} color={ink.gold} align="center" />
      </sprite>
      <SignButton sign="help" name="btnTips" x={-254} y={276} />
      <IconButton name="btnRank" icon="ranking" text="排行" x={250} y={256} />
      <IconButton name="btnReward" icon="gift" text="奖励" x={250} y={140} />
      <TimePlate rich label="lblTips" y={-290} w={500} />
    </sprite>
    <SectionTitle text="概率掉落" />
    <RewardRow />
    <rich name="lblTimes" w={400} h={36} size={26} align="center" />
    <node w={606} h={84}>
      <MainButton name="btnMopup" text="扫 荡" x={-140} hidden />
      <MainButton name="btnFight" text="挑 战" red="redFight" />
    </node>
  </Popup>
);

/**
 * The single row is the pattern for the list: `AlienInvadeRewardItem` fills a cell of it for each
 * band of places.
 */
const rewards = (
  <Popup script="AlienInvadeRewardView" title="排行奖励">
    <RankRewards note="奖励将在结束以后以邮件发放">
      <RankRewardRow script="AlienInvadeRewardItem" />
    </RankRewards>
  </Popup>
);

export default [prefab("prefab/alien_invade/alien_invade_view", invasion), prefab("prefab/alien_invade/alien_invade_reward_view", rewards)];
