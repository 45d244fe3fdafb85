import { prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { Popup } from "#core/pieces/frames";
import { ItemCell } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { art, Seal } from "#families/pieces/parts";

const H = 206;

/** The seventh is as wide as three, and shows a picture in place of the item. */
const Day = ({ index }: { index: number }) => {
  const great = index === 6;
  const w = great ? 618 : 202;
  return (
    <node
      name={`sign${index}`}
      x={great ? 0 : ((index % 3) - 1) * 208}
      y={-Math.floor(index / 3) * (H + 8)}
      w={w}
      h={H}
      script="SignInItem"
    >
      <sprite name="bg" as="SpriteExtends" mode="sliced" w={w} h={H} />
      <sprite name="effNode" frame={art("halo")} x={great ? 110 : 0} y={great ? 0 : -18} w={190} h={190} hidden />
      <label
        name="dayLabel"
        x={great ? -200 : 0}
        y={great ? 40 : 70}
        w={170}
        h={great ? 64 : 42}
        font="title"
        size={great ? 50 : 32}
        color={great ? ink.gold : ink.title}
        align="center"
      />
      <ItemCell y={-18} hidden={great} />
      <sprite name="iconImg" as="SpriteExtends" x={100} w={380} h={190} hidden={!great} />
      {great && <label text="红将来投" x={-200} y={-16} size={26} color={ink.light} />}
      <sprite name="three" frame={art("tag_dark")} x={-200} y={-62} w={130} h={36} hidden>
        <label text="三选一" size={24} color={ink.gold} />
      </sprite>
      <node name="getNode" y={-18} hidden>
        <sprite frame={kit("tick")} w={72} h={72} />
      </node>
      <button name="btnSign" w={w} h={H} target={ref(`sign${index}/${great ? "iconImg" : "item"}`)} />
      <RedDot x={w / 2 - 16} y={H / 2 - 16} />
    </node>
  );
};

export default [
  prefab(
    "prefab/activity/sign_in_view",
    <node w={750} h={1340} script="SignInView">
      <Board title="签 到" w={686} h={1060}>
        <sprite name="img" as="SpriteExtends" y={313} w={630} h={290} />
        <node name="signIn" y={48}>
          {[0, 1, 2, 3, 4, 5, 6].map((index) => (
            <Day index={index} />
          ))}
        </node>
      </Board>
    </node>,
  ),
  prefab(
    "prefab/activity/sign_in_select_view",
    <Popup script="SignInSelectView" title="可选武将">
      <list name="genBagList" w={606} h={250} columns={3} gap={20} padTop={8} repeatSelect>
        <node name="cell" w={174} h={232} script="SignInSelectItem">
          <sprite frame={kit("general_frame_0")} w={170} h={228} />
          <sprite name="bg" as="SpriteExtends" w={174} h={232} />
          <sprite name="generalImg" as="SpriteExtends" y={22} w={156} h={156} />
          <sprite name="cityBg" as="SpriteExtends" x={-60} y={88} w={32} h={32} />
          <sprite name="cityImg" as="SpriteExtends" x={-60} y={88} w={34} h={34} />
          <sprite name="starNodeBg" frame={kit("frame_shade")} y={-42} w={150} h={30} hidden />
          <row name="starNode" y={-42} hidden>
            {[0, 1, 2, 3, 4].map((i) => (
              <sprite name={`${i}`} as="SpriteExtends" w={26} h={26} />
            ))}
          </row>
          <label
            name="generalName"
            y={-84}
            w={160}
            h={38}
            size={28}
            color="#ffffff"
            outlineColor={ink.outline}
            outlineWidth={3}
            align="center"
          />
          <Seal name="isHave" text="已拥有" />
        </node>
      </list>
      <label text="领取第14天奖励后，可任选一位名将加入麾下" size={24} color={ink.body} />
    </Popup>,
  ),
];
