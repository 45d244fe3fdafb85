/*
 * Lays out the popup of another player's card. From top to bottom it stacks the portrait row with
 * the total power, the legion, a sideways list of generals, a strip of equipment below each
 * general, and the row of buttons. The markup holds no data: the scripts it names,
 * `PlayerInfoView` and `PlayerActions`, are tied to it by name, so node names belong to the
 * contract between layout and code.
 */
import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { MainButton, RedButton, SecondButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { WeaponSlot } from "#growth/pieces/slots";
import { Head, Legion, Particulars, WIDE } from "../../prefabs/pieces";

/**
 * Width of one general's column. The list and the strips below it both count with it, so each
 * general stands above his own equipment.
 */
const CARD = 140;
/**
 * The power labels are 40 narrower than a card and their gap is 40 wider, which keeps the step the
 * same: 100 + 55 = 140 + 15 = 155.
 */
const GAP = 15;
/**
 * The index ends up in the node names, `force0` to `force3` and `class0` to `class3`, so it counts
 * from 0.
 */
const classes = [0, 1, 2, 3];

/** Below each general, on a strip of its own: the power, and weapon, armour and accessory. */
const Loadouts = () => (
  <node w={WIDE} h={354}>
    <row gap={GAP}>
      {classes.map(() => (
        <sprite frame={kit("frame_inner")} w={CARD} h={354}>
          <sprite frame={symbol("battle")} x={-50} y={151} w={22} h={22} color={ink.title} />
        </sprite>
      ))}
    </row>
    <row name="forceNode" x={13} y={151} gap={GAP + 40}>
      {classes.map((i) => (
        <label name={`force${i}`} w={CARD - 40} h={34} size={22} color={ink.title} align="center" />
      ))}
    </row>
    <row name="magicalNode" y={-19} gap={GAP}>
      {classes.map((i) => (
        <column name={`class${i}`} w={CARD} gap={12}>
          {["ack", "def", "dec"].map((kind) => (
            <WeaponSlot name={kind} size={88} />
          ))}
        </column>
      ))}
    </row>
  </node>
);

/** What a player can do with the other one. */
const Actions = () => (
  <node name="actions" w={WIDE} h={64} script="PlayerActions" layout={{ type: "row", gapX: GAP, align: "center", resize: true }}>
    <SecondButton small name="btnTalk" text="私聊" />
    <MainButton small name="btnFight" text="切磋" />
    <SecondButton small name="btnVisit" text="阵型" />
    <RedButton small name="btnDelete" text="删除好友" />
  </node>
);

/**
 * The list is exactly four cards wide, 4 * 140 + 3 * 15 = 605.
 */
export default prefab(
  "prefab/player_info/player_info_view",
  <Popup script="PlayerInfoView" title="玩家信息" gap={12}>
    <row gap={12} align="center">
      <Head />
      <Particulars w={290} />
      <node w={160} h={120}>
        <sprite frame={kit("plate_name")} w={160} h={110} />
        <label text="总战力" y={20} size={22} color={ink.quiet} />
        <label name="attack" y={-14} w={138} h={40} size={30} color={ink.gold} align="center" />
      </node>
    </row>
    <Legion />
    <list
      name="generalList"
      w={CARD * 4 + GAP * 3}
      h={204}
      direction="horizontal"
      gap={GAP}
      elastic={false}
      cell="common/prefab/general_item"
    />
    <Loadouts />
    <Actions />
  </Popup>,
);
