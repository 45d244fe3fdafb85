import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, RedButton, SecondButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { ItemCell } from "#core/pieces/items";
import { art } from "#families/pieces/parts";
import { Man, ore } from "../../prefabs/pieces";

/** The overseer beside a heading; the children say how things stand. */
const Overseer = ({ children }: { children?: Child }) => (
  <sprite frame="ui/mine/bg_gallery">
    <Man who="overseer_idle" x={-220} y={-76} scale={1.38} />
    <label text="矿政监工" x={-140} y={48} ax={0} font="title" size={42} color={ink.gold} />
    {children}
  </sprite>
);

const line = (row: number) => ({ x: -140, y: -6 - row * 40, ax: 0, size: 24, color: row ? ink.quiet : ink.light });

const Offers = () => (
  <node name="nodeOffers" w={606} h={140}>
    {[2, 3].map((offer) => (
      <sprite name={`offer${offer}`} frame={art("card")} x={(offer - 2.5) * 308} w={298} h={140} script="MineHireOffer" props={{ offer }}>
        <label name="lblDays" y={40} size={26} color={ink.title} />
        <label name="lblOldPrice" x={102} y={40} w={64} h={30} size={22} color={ink.plain} align="center">
          <sprite frame={kit("white")} w={58} h={2} angle={8} color={ink.bad} />
        </label>
        <MainButton name="btnBuy" text="" textName="lblPrice" y={-22} />
      </sprite>
    ))}
  </node>
);

const LEVEL_X = 204;
/** From the buttons below the list up to the overseer. */
const UP = 786;

export default [
  prefab(
    "prefab/mine/mine_auto_collect_view",
    <Popup script="MineAutoCollectView" frame="bg" title="自动采集" gap={13}>
      <Overseer />
      <list name="list" w={606} h={600} gap={4} select="none">
        <sprite frame={kit("frame_inner")} w={606} h={84} script="MineAutoCollectItem">
          <ItemCell x={-254} size={68} />
          <label name="lblName" x={-204} ax={0} size={26} color={ink.button} />
          <button name="btnTick" x={20} w={130} h={80}>
            <sprite frame={kit("tick_box")} x={-36} />
            <sprite name="tick" frame={kit("tick")} x={-34} y={4} />
            <label text="采集" x={20} size={24} color={ink.body} />
          </button>
          <button name="btnLv" frame={kit("tab_off")} x={LEVEL_X} w={160} h={64}>
            <label name="lblLv" x={-14} size={26} color={ink.button} />
            <sprite frame={ore("arrow")} x={50} w={24} h={24} angle={90} />
          </button>
        </sprite>
      </list>
      <node w={606} h={140}>
        <node name="nodeUnhired">
          <node y={UP}>
            <label text="暂未雇佣" {...line(0)} />
            <label text="监工可以派遣矿工采集！" {...line(1)} />
          </node>
          <node name="nodeTrial">
            <label name="lblTrial" y={40} size={26} color={ink.title} />
            <MainButton name="btnTrial" text="试 用" y={-22} />
          </node>
          <Offers />
        </node>
        <node name="nodeHired">
          <node y={UP}>
            <label name="lblHire" {...line(0)} />
            <label name="lblNext" {...line(1)} />
          </node>
          <SecondButton name="btnRenew" text="续 费" x={-130} />
          <MainButton name="btnStart" text="自 动" x={130} />
          <RedButton name="btnStop" text="中 止" x={130} />
        </node>
      </node>
      <button name="btnOverlay" w={750} h={1624} zoom={1} free hidden />
      <node name="nodeDrop" x={LEVEL_X} free hidden>
        <sprite frame={kit("tab_on")} y={-30} w={160} h={60}>
          <label name="lblDrop" size={26} color={ink.chosen} />
        </sprite>
        <sprite name="bgDrop" frame={kit("frame_tip")} y={-60} ay={1} w={160} h={291} />
        <list name="lvList" y={-205} w={150} h={281} select="single" repeatSelect elastic={false}>
          <node w={150} h={56} script="MineAutoLvItem">
            <sprite name="mark" frame={kit("tick")} x={46} w={32} h={32} />
            <label name="lblLv" x={-14} size={26} color={ink.light} />
          </node>
        </list>
      </node>
    </Popup>,
  ),
  prefab(
    "prefab/mine/mine_auto_collect_renew_view",
    <Popup script="MineAutoCollectRenewView" frame="bg" title="续 费">
      <Overseer>
        <label text="剩余雇佣时长：" {...line(0)} />
        <label name="lblTime" {...line(1)} color={ink.gold} />
      </Overseer>
      <Offers />
    </Popup>,
  ),
];
