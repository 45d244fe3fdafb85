import { prefab } from "#content/prefab";
import { kit } from "#core/pieces/art";
import { Popup } from "#core/pieces/frames";
import { LockNote, RedDot } from "#core/pieces/marks";

const W = 600;
const H = 150;
const GAP = 14;

/** The banners of some game modes, one below the other. */
const Modes = ({ count }: { count: number }) => (
  <list name="list" w={606} h={count * (H + GAP) + 12} gap={GAP} padTop={10} elastic={false}>
    <button name="cell" w={W} h={H} zoom={0.97} script="CopyItem">
      <sprite name="img" as="SpriteExtends" w={W} h={H} />
      <sprite name="descPlate" frame={kit("input_field")} x={140 - W / 2} y={38 - H / 2} w={236} h={42}>
        <rich name="desc" x={-104} ax={0} w={216} h={32} size={24} align="left" />
      </sprite>
      <LockNote x={W / 2 - 164} y={48 - H / 2} w={304} />
      <RedDot x={W / 2 - 14} y={H / 2 - 12} />
    </button>
  </list>
);

export default [
  prefab(
    "prefab/copyAct/copy_activity_view",
    <Popup script="CopyActivityView" title="挑 战">
      <Modes count={6} />
    </Popup>,
  ),
  prefab(
    "prefab/main/main_list_view",
    <Popup script="MainListView" title="领 地">
      <Modes count={4} />
    </Popup>,
  ),
  prefab(
    "prefab/main/main_play_list_view",
    <Popup script="MainPlayListView" title="历 练">
      <Modes count={2} />
    </Popup>,
  ),
];
