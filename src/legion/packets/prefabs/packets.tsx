/*
 * Lays out the three red packet screens from two shared pieces: the giver's head with his name,
 * and the sealed packet with its opening button and daily count. The script attributes name the
 * view components, and the node names are the fields these bind with BindView, so a name has to
 * change in both places. Head, frame, name and lblNone start hidden, and the views show them once
 * they know whether a packet waits.
 */
import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { CloseHint, SectionTitle } from "#core/pieces/marks";
import { personal } from "#player/prefabs/pieces";

/**
 * Takes the bare picture name and puts the legion folder before it.
 */
const picture = (name: string): string => `ui/legion/${name}`;

/** The giver's head above his name. */
const Giver = ({ y, color }: { y: number; color: string }) => (
  <node y={y}>
    <sprite name="imgHeadFrame" frame={kit("btn_round")} w={136} h={136} hidden />
    <button name="btnHead" y={2} w={108} h={108} hidden>
      <mask shape="ellipse" w={108} h={108}>
        <sprite frame={personal("head_disc")} />
        <sprite name="imgHead" as="SpriteExtends" w={100} h={100} />
      </mask>
    </button>
    <label name="lblPlayerName" y={-90} w={370} h={40} size={28} color={color} align="center" hidden />
  </node>
);

/**
 * The giver stands at 200 and his name 90 below that, so at 110, which is also the height of the
 * lblNone passed in as a child by the popup. The two can share the place because lblNone shows
 * only when there is no packet and so no giver.
 */
const SealedPacket = ({ children }: { children?: Child }) => (
  <sprite name="packet" frame={picture("img_redpacket_sealed")} w={480} h={620} comps={[{ type: "BlockInput" }]}>
    <Giver y={200} color={ink.gold} />
    <button name="btnOpen" frame={picture("btn_redpacket_open")} y={-104} w={160} h={160} />
    <label name="lblDailyCnt" y={-256} w={400} h={36} size={26} color={ink.gold} align="center" />
    {children}
  </sprite>
);

/**
 * In the result screen the parts of a full and of an empty packet overlap and none starts hidden,
 * since initView switches each of them by whether there are items. sureLabel has no frame here
 * because the view loads one of two for it. effNode lies outside nodeContent, and at 740 with a
 * scale of 1.3 it is 962 wide, more than the 750 of the screen.
 */
export default [
  prefab(
    "prefab/legion/legion_redpacket_view",
    <Popup script="LegionRedPacketView" frame="bg" title="军团红包" gap={14}>
      <node w={606} h={620}>
        <SealedPacket>
          <label name="lblNone" text="暂无待领的红包" y={110} size={28} color={ink.gold} hidden />
        </SealedPacket>
        <SignButton sign="help" name="btnTips" x={280} y={270} />
      </node>
      <rich name="lblTips" w={620} h={36} size={24} align="center" />
      <SectionTitle text="有机会获得" />
      <RewardRow name="itemList" w={620} size={80} gap={7} />
    </Popup>,
  ),
  prefab(
    "prefab/legion/legion_redpacket_open_view",
    <node w={750} h={1340} script="LegionRedPacketOpenView">
      <SealedPacket />
      <CloseHint y={-360} />
    </node>,
  ),
  prefab(
    "prefab/legion/legion_redpacket_result_view",
    <node w={750} h={1340} script="LegionRedPacketResultView">
      <sprite name="effNode" frame={picture("img_redpacket_light")} y={40} w={740} h={740} scale={1.3} />
      <sprite name="nodeContent" frame={picture("img_redpacket_opened")} w={480} h={620} comps={[{ type: "BlockInput" }]}>
        <sprite name="imgSuccess" frame={picture("img_redpacket_coins")} y={-20} w={560} h={190} />
        <Giver y={226} color={ink.button} />
        <sprite name="imgSucceed" frame={picture("text_redpacket_succeed")} y={76} w={340} h={68} />
        <sprite name="imgFail" frame={picture("text_redpacket_fail")} y={0} w={340} h={190} />
        <RewardRow name="itemList" y={-36} w={360} size={120} />
        <button name="btnThanks" frame={kit("btn_main")} y={-228} w={240} h={78}>
          <sprite name="sureLabel" as="SpriteExtends" y={2} w={160} h={48} />
        </button>
      </sprite>
    </node>,
  ),
];
