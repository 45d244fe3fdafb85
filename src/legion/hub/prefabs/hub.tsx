import type { Child, Common } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { IconButton } from "#core/pieces/buttons";
import { Page } from "#core/pieces/frames";
import { RedDot } from "#core/pieces/marks";
import { ChatStrip } from "#families/pieces/chat_strip";
import { PLACES } from "../places";

const camp = (name: string): string => `ui/legion/atlas/legion:${name}`;

interface BuildingProps extends Pick<Common, "x" | "y"> {
  name: string;
  caption: string;
  red: string;
  /** The size that answers a touch; the caption stands on its lower edge. */
  size?: [w: number, h: number];
  children: Child;
}

const Building = ({ name, caption, red, size: [w, h] = [220, 200], children, ...place }: BuildingProps) => (
  <button name={name} w={w} h={h} zoom={0.97} {...place}>
    {children}
    <sprite frame={camp("plate_building")} y={8 - h / 2} w={164} h={50}>
      <label text={caption} font="title" size={30} color={ink.gold} />
      <RedDot name={red} x={72} y={18} />
    </sprite>
  </button>
);

const Time = ({ name, ...place }: Pick<Common, "x" | "y"> & { name: string }) => (
  <sprite frame={kit("frame_tip")} w={128} h={44} hidden {...place}>
    <label name={name} w={112} h={28} size={20} color="#b8f08a" align="center" />
  </sprite>
);

const Header = () => (
  <node w={750} h={160} widget={{ top: 104, centerX: 0 }}>
    <sprite frame={kit("frame_tip")} x={-160} y={20} w={330} h={92} />
    <sprite name="imgLegionIcon" as="SpriteExtends" x={-310} y={20} w={110} h={110} />
    <label name="lblName" x={-246} y={38} ax={0} w={236} h={42} size={30} color={ink.gold} align="left" />
    <sprite frame={symbol("friends")} x={-232} y={0} w={26} h={26} />
    <label name="lblCounts" x={-212} y={0} ax={0} w={150} h={34} size={24} color={ink.light} align="left" />
    <IconButton name="btnRedPacket" icon={camp("icon_packet")} text="红包" red="redPacketRed" x={84} y={14} />
    <IconButton name="btnRank" icon="ranking" text="排名" x={194} y={14} />
    <IconButton name="btnBargain" icon="scales" text="议价" red="redBargain" x={304} y={14} />
    <IconButton name="btnSign" icon="brush" text="签到" red="signRed" x={84} y={-104} />
    <Time name="lblBargainTime" x={304} y={-68} />
  </node>
);

export default [
  prefab(
    "prefab/legion/legion_entrance_view",
    <Page script="LegionView" title="军团" bg="ui/legion/bg_camp">
      <button name="btnFlag" {...PLACES.flag} w={130} h={270} zoom={0.97}>
        <skeleton data="ui/legion/figure/standard" animation="wave" loop />
      </button>
      <Building name="btnInfo" caption="军团大帐" red="infoRed" size={[330, 270]} {...PLACES.tent}>
        <sprite frame={camp("tent")} y={10} />
      </Building>
      <Building name="btnBoss" caption="军团挑战" red="bossRed" {...PLACES.boss}>
        <sprite frame={camp("den")} y={12} />
      </Building>
      <Building name="btnBattle" caption="军团竞赛" red="battleRed" {...PLACES.battle}>
        <sprite frame={camp("stage")} y={12} />
      </Building>
      <skeleton data="ui/legion/figure/guards" animation="watch" loop {...PLACES.fire} />
      <Building name="btnMission" caption="军团任务" red="missionRed" {...PLACES.mission}>
        <sprite frame={camp("notices")} y={12} />
      </Building>
      <Building name="btnHelp" caption="军团协助" red="helpRed" {...PLACES.help}>
        <sprite frame={camp("smithy")} y={12} />
      </Building>
      <Building name="btnShop" caption="军团商店" red="shopRed" {...PLACES.shop}>
        <sprite frame={camp("stall")} y={12} />
      </Building>
      <Building name="btnBhhm" caption="八荒会盟" red="bhhmRed" {...PLACES.alliance}>
        <sprite name="bhhmImg" as="SpriteExtends" frame="ui/legion/img_legion_building10_1" y={12} w={240} h={200} />
        <Time name="lblBhhmTime" y={-136} />
      </Building>
      <Header />
      <ChatStrip widget={{ bottom: 6, centerX: 0 }} />
    </Page>,
  ),
  prefab(
    "prefab/legion/legion_tap_item",
    <button w={130} h={110} script="LegionTapItem">
      <sprite name="bgSel" frame={kit("frame_inner")} w={130} h={110} hidden />
      <sprite name="iconTitle" as="SpriteExtends" y={16} w={64} h={64} />
      <label name="lblTitle" y={-34} w={120} h={32} size={24} color={ink.title} align="center" />
    </button>,
  ),
];
