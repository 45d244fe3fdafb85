import { prefab } from "../../../content/prefab";
import { ink, kit } from "../../core/pieces/art";
import { Popup } from "../../core/pieces/frames";
import { WeaponSlot } from "../../growth/pieces/slots";
import { Head, Legion } from "./pieces";

const CARD = 140;
const GAP = 15;
const classes = [0, 1, 2, 3];

export default prefab(
  "prefab/player_info/player_info_view",
  <Popup script="PlayerInfoView" title="玩家信息" gap={14}>
    <row gap={18} align="center">
      <Head />
      <column gap={2} align="start">
        <label name="playerName" w={270} h={44} size={32} color={ink.title} align="left" />
        <label name="proNum" w={270} h={34} size={24} color={ink.body} align="left" />
        <label name="severName" w={270} h={32} size={22} color={ink.plain} align="left" />
        <label name="uidStr" w={270} h={32} size={22} color={ink.plain} align="left" />
      </column>
      <node w={168} h={120}>
        <sprite frame={kit("plate_name")} w={168} h={110} />
        <label text="总战力" y={20} size={22} color={ink.quiet} />
        <label name="attack" y={-14} w={146} h={40} size={30} color={ink.gold} align="center" />
      </node>
    </row>
    <Legion />
    <list name="generalList" w={CARD * 4 + GAP * 3} h={204} direction="horizontal" gap={GAP} elastic={false} cell="common/prefab/general_item" />
    <row name="forceNode" gap={GAP}>
      {classes.map((i) => (
        <label name={`force${i}`} w={CARD} h={34} size={24} color={ink.title} align="center" />
      ))}
    </row>
    <row name="magicalNode" gap={GAP}>
      {classes.map((i) => (
        <column name={`class${i}`} w={CARD} gap={6}>
          {["ack", "def", "dec"].map((kind) => (
            <WeaponSlot name={kind} size={84} />
          ))}
        </column>
      ))}
    </row>
  </Popup>,
);
