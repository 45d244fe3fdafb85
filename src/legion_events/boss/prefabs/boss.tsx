/*
 * Declares the node trees of the boss dialogs and of the rank row as prefabs. A node's script
 * names the component class that drives it, and the names of nodes match that class's BindView
 * fields, so renaming one side means renaming the other. The small pieces at the top are shared by
 * several popups or keep a long tree readable. Texts and numbers written here are mostly starting
 * looks; the views fill in names, counts, pictures and visibility when they draw.
 */
import { asset, prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, MainButton, SecondButton, SignButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { Cost, ItemCell, RewardRow } from "#core/pieces/items";
import { EmptyHint, SectionTitle } from "#core/pieces/marks";
import { Seal, art } from "#families/pieces/parts";
import { RankBoard, RankRowContent, RowPlate } from "#families/pieces/rank_board";

/**
 * Width shared by strips, rows and lists. Positions count from the centre, so content reaches from
 * −303 to 303. LegionBossAchieveItem reads its row's width to place the rewards, so a change here
 * moves them too.
 */
const W = 606;

/** A caption and its value, on ink. */
const Fact = ({ caption, name, x, y, w = 190 }: { caption: string; name: string; x: number; y: number; w?: number }) => (
  <>
    <label text={caption} x={x} y={y} ax={1} size={24} color={ink.quiet} />
    <label name={name} x={x + 2} y={y} ax={0} w={w} h={34} size={24} color="#b8f08a" align="left" />
  </>
);

/**
 * The upper part of the main dialog: the boss with its name, side buttons and hit points. Siblings
 * are stacked in the order written, so the glow getAction has to stand before btnBox to lie behind
 * it, and the round plate before headImg. The glow starts hidden and is switched along with
 * boxRed. The boss is anchored near its feet: 0.035 × 464 is about 16, so the picture spans from
 * about −224 to 240. Both pictures are SpriteExtends because the view loads their frames at run
 * time.
 */
const Yard = () => (
  <node name="yard" w={W} h={620}>
    <sprite frame="ui/legion/bg_boss_yard" />
    <sprite name="bossImg" as="SpriteExtends" y={-208} ay={0.035} w={330} h={464} />
    <sprite frame={kit("plate_name")} y={266} w={300} h={58}>
      <label name="bossName" font="title" size={36} w={250} h={48} color={ink.gold} align="center" />
    </sprite>
    <SignButton sign="help" name="btnTips" x={-252} y={262} />
    <IconButton name="btnRank" icon="ranking" text="排行" x={246} y={240} />
    <IconButton name="btnAchieve" icon="star" text="成就" red="achieveRed" x={246} y={118} />
    <sprite name="getAction" frame="ui/legion/img_boss_box_glow" x={246} y={10} hidden />
    <IconButton name="btnBox" icon="gift" text="宝箱" red="boxRed" x={246} y={-4} />
    <Bar name="pro" label="proLabel" color="red" x={40} y={-266} w={470} />
    <sprite frame={kit("btn_round")} x={-236} y={-254} w={100} h={100} />
    <sprite name="headImg" as="SpriteExtends" x={-236} y={-252} w={80} h={80} />
  </node>
);

/**
 * The 60 minutes are part of the text, whereas the duration in the buff dialog comes from
 * cheerKeepTime. If the table changes, this sentence has to change with it.
 */
const CHEER_NOTE = "鼓舞可以在60分钟内为参与挑战的军团成员带来攻击与血量加成,每次鼓舞都会加强效果并重置剩余时间";
/**
 * Used by the buff dialog and the cheer log. The 44 Chinese characters at size 22 take about 968,
 * so they wrap onto two lines within 570; two lines of 32 fill 64 of the height of 72. Text long
 * enough for a third line would need 96 and outgrow the box.
 */
const CheerNote = () => <label text={CHEER_NOTE} w={570} h={72} size={22} lineHeight={32} color={ink.body} align="center" wrap />;

/**
 * One card of the buff dialog. kind is woven into three names: "Coin" gives the picture
 * img_cheer_drum_coin and the nodes costCoin and btnCoin. The button names must stay those that
 * LegionBossBuffView binds, and icon and label are passed in for the same reason. Two cards of 294
 * at −156 and 156 leave 18 between them and end exactly at the edges of W, as 156 + 147 = 303.
 */
const Cheer = ({ x, kind, text, icon, label }: { x: number; kind: "Coin" | "Money"; text: string; icon: string; label: string }) => (
  <node x={x} w={294} h={330}>
    <sprite frame={art("card")} w={294} h={330} />
    <sprite frame={art("halo")} y={66} w={210} h={210} />
    <sprite frame={`ui/legion/img_cheer_drum_${kind.toLowerCase()}`} y={66} />
    <Cost name={`cost${kind}`} icon={icon} label={label} y={-46} />
    <MainButton name={`btn${kind}`} text={text} y={-110} />
  </node>
);

/**
 * Column captions over a list, given as caption and x. The x values are repeated by hand in the
 * cells below: in the cheer log −190, 20 and 210 are also the places of lblName, lblCheer and
 * lblTime, so a column has to be moved in both. Captions serve as keys, so two columns cannot
 * carry the same one.
 */
const Heads = ({ at }: { at: Record<string, number> }) => (
  <sprite frame={kit("frame_tip")} w={W} h={44}>
    {Object.entries(at).map(([text, x]) => (
      <label text={text} x={x} size={24} color={ink.light} />
    ))}
  </sprite>
);

/**
 * One path for three uses: the prefab declared under it, the cell of the rank board, and the
 * rankItem prop from which LegionBossRankView builds the player's own row. Sharing it keeps both
 * kinds of row alike.
 */
const RANK_ITEM = "prefab/legion/legion_boss_rank_item";

/**
 * Some trees depend closely on their scripts. In the reward popup btnFight is the claim button,
 * and the log cell's height of 68 is only a start, since the item takes the height of its text. In
 * the achievement cell noImg and canImg cover the same area, and updateData shows one of them at a
 * time; btnGet and getImg share their place in the same way. nodeBottom starts hidden, so the rank
 * popup shows no empty strip before the player's entry arrives.
 */
export default [
  prefab(
    "prefab/legion/legion_boss_view",
    <Popup script="LegionBossView" title="军团挑战" gap={8} padding={[72, 40, 36, 40]}>
      <Yard />
      <sprite frame={kit("frame_tip")} w={W} h={132}>
        <Fact caption="鼓舞加成：" name="buffDesc" x={-160} y={38} />
        <Fact caption="鼓舞次数：" name="buffNum" x={-160} y={0} />
        <Fact caption="剩余时间：" name="bufTime" x={-160} y={-38} />
        <IconButton name="btnBossInfo" icon="friends" text="详情" x={132} y={-2} />
        <IconButton name="btnAddBuff" icon="ui/legion/icon_cheer" text="鼓舞" x={244} y={-2} />
      </sprite>
      <SectionTitle text="挑战奖励" />
      <RewardRow name="itemList" size={88} />
      <label text="*每挑战成功1名试炼官,所有军团成员都能获得挑战奖励" size={22} color={ink.body} />
      <node w={W} h={92}>
        <sprite frame={kit("frame_tip")} x={-150} w={230} h={56}>
          <Fact caption="挑战次数：" name="numLabel" x={42} y={0} w={50} />
        </sprite>
        <MainButton name="btnFight" text="挑 战" red="fightRed" x={140} w={250} h={88} />
      </node>
    </Popup>,
  ),
  prefab(
    "prefab/legion/legion_boss_buff_view",
    <Popup script="LegionBossBuffView" title="鼓 舞" gap={14}>
      <CheerNote />
      <sprite frame={kit("frame_tip")} w={W} h={140}>
        <Fact caption="每次鼓舞加成：" name="buffDesc" x={10} y={40} />
        <Fact caption="鼓舞持续时间：" name="bufTime" x={10} y={0} />
        <Fact caption="剩余总次数：" name="numLabel" x={10} y={-40} />
      </sprite>
      <node w={W} h={330}>
        <Cheer x={-156} kind="Coin" text="金钱鼓舞" icon="iconCommon" label="lblCommon" />
        <Cheer x={156} kind="Money" text="元宝鼓舞" icon="iconAdvance" label="lblAdvance" />
      </node>
    </Popup>,
  ),
  prefab(
    "prefab/legion/legion_boss_cheer_view",
    <Popup script="LegionBossCheerView" title="鼓舞详情" gap={10}>
      <Heads at={{ 玩家: -190, 鼓舞方式: 20, 鼓舞时间: 210 }} />
      <node w={W} h={560}>
        <list name="list" w={W} h={560} gap={6} select="none">
          <node name="cell" w={W} h={68} script="LegionBossCheerItem">
            <RowPlate h={68} />
            <label name="lblName" x={-190} w={200} h={36} size={26} color={ink.button} align="center" />
            <label name="lblCheer" x={20} w={150} h={34} size={24} color={ink.chosen} align="center" />
            <label name="lblTime" x={210} w={150} h={34} size={24} color={ink.body} align="center" />
          </node>
        </list>
        <EmptyHint text="今日还没有人鼓舞" />
      </node>
      <CheerNote />
    </Popup>,
  ),
  prefab(
    "prefab/legion/legion_boss_reward_view",
    <Popup script="LegionBossRewardView" title="奖 励" gap={12}>
      <node w={W} h={520}>
        <sprite frame={art("card")} w={W} h={520} />
        <list name="list" w={560} h={484} gap={18} select="none">
          <node name="cell" w={560} h={68} script="LegionBossRewardDescItem" props={{ adaptiveSize: true }}>
            <rich name="lblDesc" w={560} size={24} lineHeight={34} align="left" />
          </node>
        </list>
        <EmptyHint name="emptyLog" text="还没有成员带回宝箱" />
      </node>
      <SectionTitle text="累计奖励" />
      <node w={W} h={150}>
        <RewardRow name="listItem" size={96} />
        <EmptyHint name="emptyReward" text="暂无可领取的奖励" />
      </node>
      <row gap={60}>
        <SecondButton name="btnReward" text="奖励预览" />
        <MainButton name="btnFight" text="全部领取" />
      </row>
    </Popup>,
  ),
  prefab(
    "prefab/legion/legion_boss_reward_pre_view",
    <Popup script="LegionBossRewardPreView" title="奖 励" gap={10}>
      <SectionTitle text="战斗奖励" />
      <RewardRow name="listItem" size={92} />
      <Heads at={{ 试炼官: -228, 挑战成功奖励: 20, 伤害宝箱: 242 }} />
      <list name="list" w={W} h={660} gap={8} select="none">
        <node name="cell" w={W} h={110} script="LegionBossRewardPreItem">
          <RowPlate h={110} />
          <label name="lblName" x={-226} w={134} h={34} size={24} color={ink.button} align="center" />
          <RewardRow name="listItem" x={20} w={346} size={78} gap={6} />
          <ItemCell x={246} size={78} />
        </node>
      </list>
      <label text="个人伤害每达到一定值，会为军团成员带回伤害宝箱*1" size={22} color={ink.body} />
    </Popup>,
  ),
  prefab(
    "prefab/legion/legion_boss_hurt_reward_pre_view",
    <Popup script="LegionBossHurtRewardPreView" title="奖励预览">
      <label text="开启时可随机开出1份奖励" size={26} color={ink.body} />
      <RewardRow />
    </Popup>,
  ),
  prefab(
    RANK_ITEM,
    <node w={W} h={100} script="LegionBossRankItem">
      <RowPlate name="bgImg" h={100} />
      <sprite name="bgRank1" as="SpriteExtends" x={-250} w={76} h={76} />
      <RankRowContent level names={["lblName", "lblLv"]} values={[]}>
        <label name="fightNum" x={286} y={-19} ax={1} w={270} h={34} size={24} color={ink.button} align="right" />
      </RankRowContent>
    </node>,
  ),
  prefab(
    "prefab/legion/legion_boss_rank_view",
    <Popup script="LegionBossRankView" title="伤害排行" props={{ rankItem: asset("prefab", RANK_ITEM) }}>
      <RankBoard
        heads={["排名", "玩家", "伤害"]}
        cell={RANK_ITEM}
        empty="本周还没有成员挑战"
        own={
          <node name="nodeBottom" w={W} h={100} hidden>
            <node name="nodeMine" />
          </node>
        }
      />
    </Popup>,
  ),
  prefab(
    "prefab/legion/legion_boss_achieve_view",
    <Popup script="LegionBossAchieveView" title="挑战成就">
      <node w={W} h={880}>
        <list name="list" w={W} h={880} gap={8} select="none">
          <node name="cell" w={W} h={184} script="LegionBossAchieveItem">
            <sprite name="noImg" frame={art("card")} w={W} h={184} />
            <sprite name="canImg" frame={art("card_lit")} w={W} h={184} hidden />
            <sprite frame={kit("frame_tip")} y={54} w={W - 32} h={48}>
              <label text="累计造成伤害" x={-268} ax={0} size={26} color={ink.light} />
              <label name="proLabel" x={-104} ax={0} w={360} h={34} size={24} align="left" />
            </sprite>
            <RewardRow name="itemList" x={-88} y={-28} w={400} size={88} gap={4} />
            <MainButton name="btnGet" text="领 取" x={199} y={-28} w={168} h={80} />
            <Seal name="getImg" text="已领取" x={199} y={-28} />
          </node>
        </list>
        <EmptyHint text="暂无成就" />
      </node>
    </Popup>,
  ),
];
