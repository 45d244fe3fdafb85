import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Frame } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { SectionTitle } from "#core/pieces/marks";
import { DoneMark } from "../../prefabs/pieces";

export default prefab(
  "prefab/activity/month_card_view",
  <node w={750} h={1340} script="MonthCardView">
    <Frame w={686} h={1120} />
    <sprite name="bgImg" as="SpriteExtends" y={-22} w={630} h={1020} />
    <sprite frame={kit("frame_tip")} y={10} w={580} h={300} />
    <rich name="lblPerks" x={-260} y={10} ax={0} w={530} size={26} lineHeight={44} color={ink.light} align="left" />
    <node name="nodeDaily" y={-250} w={580} h={190}>
      <SectionTitle text="每日可领" y={70} />
      <RewardRow name="itemList" y={-20} w={460} />
    </node>
    <sprite name="nodeDesc" frame={kit("frame_tip")} y={-240} w={580} h={150} hidden>
      <rich name="lblDesc" w={530} size={26} lineHeight={40} color={ink.light} align="left" />
    </sprite>
    <label name="lblTime" y={-362} w={500} h={34} size={24} color="#b8f08a" align="center" />
    <label name="lblDays" y={-490} w={500} h={34} size={24} color="#b8f08a" align="center" hidden />
    <label name="lblLimit" x={210} y={-424} w={180} h={34} size={24} color={ink.light} align="center" hidden />
    <label name="lblOldPrice" x={-200} y={-424} w={110} h={38} size={28} color={ink.quiet} align="center" hidden>
      <sprite frame={kit("white")} w={90} h={3} angle={8} color="#ff6a50" />
    </label>
    <MainButton name="btnSure" y={-424} text="" textName="lblSure" />
    <DoneMark name="getImg" text="已领取" y={-424} />
  </node>,
);
