import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Frame } from "#core/pieces/frames";
import { EmptyHint } from "#core/pieces/marks";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };

const Tab = () => (
  <button name="tab" w={158} h={68} zoom={1} script="SelectTap">
    <sprite frame={kit("tab_off")} w={158} h={60} />
    <sprite name="imgChoose" frame={kit("tab_on")} w={158} h={60} hidden />
    <label name="lblName" size={24} color={ink.plain} w={142} h={34} align="center" />
  </button>
);

const HostRow = () => (
  <button name="row" w={430} h={106} zoom={1} script="SelectItem">
    <sprite name="spBg" frame={kit("frame_inner")} w={418} h={94} />
    <sprite name="imgSelect" frame={kit("frame_select")} w={430} h={106} hidden />
    <sprite name="spServerStatus" as="SpriteExtends" x={-180} y={16} w={28} h={28} />
    <label name="lblName" size={26} color={ink.title} ax={0} x={-156} y={16} w={210} h={36} align="left" />
    <label name="playerName" size={22} color={ink.body} ax={0} x={-156} y={-20} w={236} h={30} align="left" />
    <label name="lblServerStatus" size={22} color={ink.body} ax={1} x={192} y={-20} w={100} h={30} align="right" />
    <sprite name="spNewServer" frame={kit("badge")} x={162} y={20} w={60} h={32} hidden>
      <label text="新服" size={20} color="#ffffff" />
    </sprite>
  </button>
);

export default prefab(
  "main_scene/prefab/login/login_select_view",
  <node w={750} h={1340} widget={screen} script="LoginSelectView">
    <node name="mask" w={750} h={1340} widget={screen} />
    <Frame w={686} h={880} />
    <list name="tapServer" w={164} h={740} x={-224} y={-26} gap={8}>
      <Tab />
    </list>
    <sprite frame={kit("line_v")} h={720} x={-132} y={-26} />
    <EmptyHint name="nodeEmpty" text="还没有角色，请选择一个分区" x={92} y={60} />
    <list name="listServer" w={430} h={740} x={92} y={-26} gap={2}>
      <HostRow />
    </list>
  </node>,
);
