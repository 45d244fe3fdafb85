/*
 * Lays out the main popup of the alliance event and the smaller dialogs that belong to it. The
 * markup fixes places, sizes and node names, while the component named in `script` fills the nodes
 * at run time; LegionBhhmAwardView, for one, binds `lblScore` by that name, so a rename has to
 * happen on both sides. The main popup is first built as `tent`, then gets a backdrop as its first
 * child so that it is drawn behind the rest, and is exported together with the other prefabs in
 * one array. Inside a `list`, the child element is the row that the list repeats.
 */
import { EXCHANGE_ITEM, VaultLevel, VaultTitle } from "#activities/exchange/prefabs/pieces";
import { asset, prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { IconButton, SecondButton, SignButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { ResourceBar, RewardRow } from "#core/pieces/items";
import { EmptyHint, RedDot, SectionTitle } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { TimePlate } from "#families/pieces/countdown";
import { DrawButton } from "#families/pieces/draw_bar";
import { GiftPack } from "#families/pieces/gift_pack";
import { Seal, art } from "#families/pieces/parts";
import { OwnLine } from "#families/pieces/rank_board";
import { RankRewardCard, RankRewards } from "#families/pieces/rank_rewards";
import { TaskRow } from "#families/pieces/task_row";
import { TwoBoards } from "../../brawl/boards/prefabs/pieces";

/**
 * Width of the content in these dialogs. Positions count from the middle of the parent, so the
 * edges lie at -303 and 303; a label with `ax={0}` at x -288 therefore starts 15 inside the left
 * edge.
 */
const W = 606;
const path = (name: string): string => `prefab/legion_bhhm/${name}`;
/** The middle of the tent's picture, and of what stands below it. */
const [SCENE, FOOT] = [128, -372];

/**
 * The half of the popup for building, hidden until code shows it. Buttons stand 126 apart in two
 * columns: the right one starts at SCENE + 256, the left one a step lower, because the help button
 * of the popup takes the corner at SCENE + 270. Level plate and progress bar lie at 128 - 278 =
 * -150, still on the picture, whose lower edge is at -192. The two build buttons share one script
 * and differ by node name; `names` gives their inner label the name `lblFree`.
 */
const Building = () => (
  <node name="main" hidden>
    <TimePlate y={SCENE + 280} w={280} />
    <IconButton name="btnRank" icon="ranking" text="排行" x={-246} y={SCENE + 130} />
    <IconButton name="btnAward" icon="chest" text="奖励" x={-246} y={SCENE + 4} />
    <IconButton name="btnClick" icon="alliance" text="光环" x={-246} y={SCENE - 122} />
    <IconButton name="btnMission" icon="scroll" text="任务" red="missionRed" x={246} y={SCENE + 256} />
    <IconButton name="btnCj" icon="star" text="成就" red="cjRed" x={246} y={SCENE + 130} />
    <IconButton name="btnExchange" icon="scales" text="宝库" red="exchangeRed" x={246} y={SCENE + 4} />
    <IconButton name="btnGift" icon="gift" text="礼包" red="giftRed" x={246} y={SCENE - 122} />
    <Bar name="pro" label="proLabel" x={56} y={SCENE - 278} w={440} />
    <sprite frame={kit("plate_name")} x={-216} y={SCENE - 278} w={132} h={52}>
      <label name="lvLabel" w={100} h={38} size={28} color={ink.gold} align="center" />
    </sprite>
    <node y={FOOT}>
      <sprite frame={kit("frame_tip")} w={W} h={340} />
      <label text="每次建设获得" x={-110} y={92} font="title" size={36} color={ink.gold} />
      <RewardRow x={130} y={92} w={220} size={92} />
      <sprite frame={kit("line")} y={22} w={520} />
      <DrawButton name="one" script="WarDrawBtn" names={{ free: "lblFree" }} text="建设一次" x={-146} y={-72} />
      <DrawButton name="five" script="WarDrawBtn" names={{ free: "lblFree" }} text="多次建设" x={146} y={-72} />
    </node>
  </node>
);

/**
 * The half that tells of the aura. It covers the same 340 high panel at FOOT as the build buttons,
 * and comes later among the children, so with both halves visible it would hide those buttons. Its
 * children count from FOOT: `awardPro` at -120 ends up at -492 in the popup. The title starts
 * empty and the two texts have no content here, so code must fill them before the node is shown.
 */
const Aura = () => (
  <node name="buffView" y={FOOT} hidden>
    <sprite frame={kit("frame_tip")} w={W} h={340} />
    <SectionTitle name="buildLv" text="" y={118} />
    <sprite frame={kit("btn_round")} x={-170} y={8} w={124} h={124} />
    <sprite frame={symbol("alliance")} x={-170} y={8} w={72} h={72} />
    <rich name="buffDesc" x={-80} y={8} ax={0} w={360} size={28} lineHeight={48} color={ink.light} align="left" />
    <sprite frame={kit("line")} y={-80} w={520} />
    <label name="awardPro" y={-120} w={520} h={38} size={26} color={ink.gold} align="center" />
  </node>
);

/**
 * From top to bottom the parts just fit the height of 1090: the time strip spans 545 to 453, the
 * picture 448 to -192, and the lower panel -202 to -542. A change to one height or to SCENE or
 * FOOT needs the others moved as well. The `bg` sprite names no frame, so its picture has to be
 * set by code. The waiting hint starts visible while both halves start hidden, which gives the
 * popup something to show before its data is there.
 */
const tent = (
  <Popup script="LegionBhhmView" title="八荒会盟" padding={[72, 40, 38, 40]}>
    <node w={W} h={1090}>
      <sprite frame={kit("frame_tip")} y={499} w={W} h={92}>
        <label name="lblTime1" x={-288} y={17} ax={0} w={434} h={30} size={21} color={ink.gold} align="left" />
        <label name="lblServe" x={-288} y={-17} ax={0} w={434} h={30} size={21} color={ink.light} align="left" />
        <SecondButton small name="btnServer" text="查看更多" x={222} />
      </sprite>
      <sprite name="bg" as="SpriteExtends" y={SCENE} w={W} h={640} />
      <SignButton sign="help" name="btnTips" x={-252} y={SCENE + 270} />
      <EmptyHint script="AppearLate" text="正在前往大帐，请稍候" hidden={false} />
      <Building />
      <Aura />
    </node>
  </Popup>
);
// It lies among the pages, where nothing darkens or guards what is below.
tent.kids!.unshift(<sprite name="backdrop" frame="main_scene/ui/bg_dark" w={750} h={1624} comps={[{ type: "BlockInput" }]} />);

/**
 * Shared pieces are fitted to their scripts by renaming nodes: TaskRow gets `lblLimit` and
 * `getImg`, the names that the achievement row uses too. VaultTitle is copied with another `name`
 * for the same reason. In the achievement row the claim button and the seal take the same place,
 * so a script should show one of them at a time. The award dialog has two tabs to match the two
 * entries in LegionBhhmAwardView.
 */
export default [
  prefab(path("legion_bhhm_view"), tent),
  prefab(
    path("legion_bhhm_exchange_view"),
    <Popup script="LegionBhhmExchangeView" title="奖励兑换" gap={8} props={{ nodePrefab: asset("prefab", EXCHANGE_ITEM) }}>
      <node w={W} h={64}>
        <label text="建设大帐可获得会盟晶石" x={-296} ax={0} size={24} color={ink.body} />
        <ResourceBar x={210} />
        {{ ...(<VaultTitle />), name: "titleItem" }}
      </node>
      <list name="list" w={W} h={820} gap={8} select="none">
        <VaultLevel />
      </list>
    </Popup>,
  ),
  prefab(
    path("bhhm_exchange_title_item"),
    <node w={W} h={39.1} script="BhhmExchangeTitleItem">
      <SectionTitle name="lblTitle" text="" w={W} />
    </node>,
  ),
  prefab(
    path("legion_bhhm_gift_view"),
    <Popup script="LegionBhhmGiftView" title="礼包">
      <list name="list" w={W} h={900} gap={8} select="none">
        <GiftPack script="LegionBrawlGiftItem" />
      </list>
    </Popup>,
  ),
  prefab(
    path("legion_bhhm_cj_view"),
    <Popup script="LegionBhhmCjView" title="成就" gap={12}>
      <TabBar name="tapList" count={2} />
      <list name="list" w={W} h={830} gap={8} select="none">
        <node name="cell" w={W} h={168} script="LegionBhhmCjItem">
          <sprite frame={art("card")} w={W} h={168} />
          <sprite name="cardLit" frame={art("card_lit")} w={W} h={168} hidden />
          <sprite frame={art("wash")} x={-281} y={46} ax={0} w={400} h={38} />
          <label name="desc" x={-269} y={46} ax={0} w={370} h={36} size={26} color={ink.button} align="left" />
          <label name="lblLimit" x={199} y={42} w={160} h={34} size={24} align="center" />
          <RewardRow name="itemList" x={-88} y={-24} w={390} size={82} gap={10} />
          <button name="btnGet" frame={kit("btn_main")} x={199} y={-26} w={168} h={80}>
            <label name="lblGet" size={30} color={ink.button} />
            <RedDot x={68} y={26} />
          </button>
          <Seal name="getImg" text="已领取" x={199} y={-10} />
        </node>
      </list>
    </Popup>,
  ),
  prefab(
    path("legion_bhhm_mission_view"),
    <Popup script="LegionBhhmMissionView" title="个人活跃任务" gap={12}>
      <node w={W} h={830}>
        <list name="list" w={W} h={830} gap={8} select="none">
          <TaskRow script="LegionBhhmMissionItem" names={{ count: "lblLimit", claimed: "getImg" }} />
        </list>
        <EmptyHint text="暂无任务" />
      </node>
      <label text="次日0点重置任务" size={24} color={ink.body} />
    </Popup>,
  ),
  prefab(path("legion_bhhm_rank_view"), <TwoBoards script="LegionBhhmRankView" />),
  prefab(
    path("legion_bhhm_award_view"),
    <Popup script="LegionBhhmAwardView" title="个人奖励">
      <RankRewards tabs={2} foot={<OwnLine value="lblScore" />}>
        <RankRewardCard name="cell" script="LegionBrawlRewardItem" />
      </RankRewards>
    </Popup>,
  ),
];
