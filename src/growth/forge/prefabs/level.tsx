import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SecondButton, SignButton } from "#core/pieces/buttons";
import { Counter } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { ItemCell, Cost } from "#core/pieces/items";
import { RedDot, SectionTitle } from "#core/pieces/marks";

const RATE_ROWS = 7;
const centred = { h: 34, size: 24, align: "center" } as const;
const onColor = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 3, ...centred } as const;

const Rate = () => (
  <sprite as="SpriteExtends" w={606} h={48}>
    <sprite frame={kit("frame_tip")} x={-218} w={156} h={42} />
    <label name="quality" x={-218} w={140} {...centred} />
    <label name="now" w={150} {...onColor} />
    <label name="next" x={200} w={150} {...onColor} />
  </sprite>
);

const Upgrade = () => (
  <node name="upgrade" w={606} h={236}>
    <button name="btnSpeedItem" x={-228} y={84} w={150} h={64}>
      <sprite frame={kit("frame_tip")} w={150} h={48} />
      <sprite name="imgSpeedItem" as="SpriteExtends" x={-50} w={42} h={42} />
      <label name="lblSpeedItem" x={18} w={90} color={ink.light} {...centred} />
    </button>
    <label name="lblTime" y={84} w={290} h={38} size={28} color={ink.chosen} align="center" />
    <SecondButton small name="btnHelp" text="军团协助" x={232} y={84} hidden />
    <sprite name="nodeCost" frame={kit("frame_tip")} y={20} w={212} h={46} hidden>
      <sprite name="imgCost" as="SpriteExtends" x={-76} w={40} h={40} />
      <label name="lblCost" x={18} w={140} {...centred} />
    </sprite>
    <MainButton name="btnBuy" text="升 级" y={-52} red="red" hidden />
    <MainButton name="btnSpeed" text="加 速" y={-24} red="redSpeed" hidden />
    <button name="btnAd" frame={kit("btn_main")} text="广告加速" textSize={30} textColor={ink.button} x={150} y={-24} w={212} h={78} hidden>
      <RedDot name="redAd" x={90} y={25} />
      <label name="lblAdTime" y={-60} w={240} color={ink.body} {...centred} />
    </button>
    <label name="nodeMax" text="炉火纯青" y={-10} font="title" size={60} color={ink.chosen} hidden />
  </node>
);

const Shortened = () => <label name="lblTime" w={520} h={38} size={28} color={ink.good} align="center" />;

export default [
  prefab(
    "prefab/box/box_lv_view",
    <Popup script="BoxLvView" title="锻造台" gap={10}>
      <sprite frame="ui/box/bg_forge">
        <skeleton data="ui/weekly/figure/smith" animation="work" loop x={-40} y={-74} scale={0.6} />
        <SignButton sign="help" name="btnTips" x={262} y={54} />
      </sprite>
      <node name="heads" w={606} h={40}>
        <label text="品质" x={-218} color={ink.button} {...centred} />
        <label name="lblNow" w={260} color={ink.title} {...centred} />
        <label name="lblNext" x={212} w={160} color={ink.good} {...centred} />
      </node>
      <column name="rates" gap={6}>
        {Array.from({ length: RATE_ROWS }, () => (
          <Rate />
        ))}
      </column>
      <Upgrade />
      <SectionTitle text="锻造有几率额外获得" />
      <list name="extraList" w={606} h={146} direction="horizontal" gap={6} select="none">
        <node name="cell" w={128} h={140} script="BoxLockItem">
          <ItemCell size={96} y={18} />
          <label name="unlocked" text="已解锁" y={-52} size={22} color={ink.good} />
          <node name="lock" y={-52}>
            <sprite frame={kit("lock")} x={-52} w={24} h={24} color={ink.button} />
            <label name="lblLock" x={12} w={100} h={30} size={22} color={ink.body} align="center" />
          </node>
        </node>
      </list>
    </Popup>,
  ),
  prefab(
    "prefab/box/box_time_use_view",
    <Popup script="BoxTimeUseView" title="加速" w={600} gap={26}>
      <ItemCell />
      <Counter />
      <Shortened />
      <MainButton name="btnSure" text="确 定" />
    </Popup>,
  ),
  prefab(
    "prefab/box/box_ad_time_view",
    <Popup script="BoxAdTimeView" title="广告加速" w={600}>
      <ItemCell />
      <Shortened />
      <node name="ways" w={520} h={130}>
        <Cost x={-130} y={44} />
        <MainButton name="btnPay" text="直接加速" x={-130} y={-24} />
        <label text="观看广告" x={130} y={44} size={24} color={ink.body} />
        <MainButton name="btnFree" text="免 费" x={130} y={-24} />
      </node>
    </Popup>,
  ),
];
