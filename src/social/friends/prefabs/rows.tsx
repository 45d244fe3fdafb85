/*
 * Builds the cells for the lists of the friends windows. `PersonRow` lays out the card with head,
 * name, level and power, and each prefab adds its own labels and buttons as children. The names
 * given to the nodes are the ones that the cell scripts bind: `headImg`, `lblName`, `lblPower` and
 * `lv`, for instance, are fields of `PersonCell`. A node must therefore be renamed together with
 * its field.
 */
import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { MainButton, RedButton } from "#core/pieces/buttons";
import { RedDot } from "#core/pieces/marks";
import { art, ROW } from "#families/pieces/parts";
import { SmallHead } from "../../prefabs/pieces";
import { QuestRow } from "../../prefabs/quest_row";

const H = 124;
/**
 * Places are counted from the middle of the card, so ROW / 2 is its right edge and the button's
 * centre lies about 88 inside it.
 */
const ACTION = ROW / 2 - 88;

/** Head, name, level and power on a card; a `ranked` one has room for the place before them. */
const PersonRow = ({ script, ranked = false, children }: { script: string; ranked?: boolean; children: Child }) => {
  // Where the texts begin. A ranked card moves them 62 to the right, from -186 to -124, and the
  // head follows at 54 further left, which frees the space around x = -258 for the place.
  const left = ranked ? -124 : -186;
  return (
    <node w={ROW} h={H} script={script}>
      <sprite frame={art("card")} w={ROW} h={H} />
      <SmallHead head="headImg" opens x={left - 54} />
      <label name="lblName" x={left} y={30} ax={0} w={170} h={36} size={26} color={ink.button} align="left" />
      <label name="lv" x={left} y={-2} ax={0} w={140} h={28} size={21} color={ink.body} align="left" />
      <sprite frame={symbol("battle")} x={left + 11} y={-32} w={22} h={22} color={ink.title} />
      <label name="lblPower" x={left + 28} y={-32} ax={0} w={130} h={30} size={22} color={ink.title} align="left" />
      {children}
    </node>
  );
};

/**
 * Two lines of 28 need 56 and fit the height of 60, because `onlineText` breaks the line after
 * "离线".
 */
const Online = () => <label name="lblOnline" x={92} w={100} h={60} size={22} lineHeight={28} align="center" />;
/**
 * Shares its x with the rank backgrounds of both ranked cards, so they have to be moved together.
 */
const Rank = () => <label name="lblRank" x={-258} y={2} w={40} h={32} size={24} color={ink.light} align="center" />;

/**
 * The lists in views.tsx name their cells by the last part of these paths, so a path changed here
 * must be changed there too.
 */
export default [
  prefab(
    "prefab/friend/friend_rank_item",
    <PersonRow script="FriendRankItem" ranked>
      <sprite name="rankBg" as="SpriteExtends" x={-258} w={68} h={68} />
      <Rank />
      <Online />
      <MainButton small name="btnGet" as="SpriteExtends" text="赠 送" textName="lblGift" red="red" x={ACTION + 4} />
    </PersonRow>,
  ),
  prefab(
    "prefab/friend/friend_recommend_item",
    <PersonRow script="FriendRecommendItem">
      <Online />
      <MainButton small name="btnGet" text="添 加" x={ACTION + 4} />
      <label name="addLabel" text="已申请" x={ACTION + 4} size={26} color={ink.good} hidden />
    </PersonRow>,
  ),
  prefab(
    "prefab/friend/friend_send_item",
    <PersonRow script="FriendSendItem">
      <RedButton small name="btnCancel" text="拒 绝" x={ACTION - 138} />
      <MainButton small name="btnGet" text="同 意" x={ACTION + 4} />
    </PersonRow>,
  ),
  prefab(
    "prefab/friend/friend_item",
    <PersonRow script="FriendItem" ranked>
      <sprite name="rankBg0" as="SpriteExtends" x={-258} y={-4} w={56} h={72} />
      <sprite name="rankBg1" frame={kit("img_common_lines18")} x={-258} />
      <Rank />
    </PersonRow>,
  ),
  prefab(
    "prefab/friend/friend_tap_item",
    <button w={96} h={96} script="FriendTapItem">
      <sprite name="iconImg" as="SpriteExtends" w={80} h={80} />
      <sprite name="lock" frame={kit("lock")} hidden />
      <RedDot x={34} y={34} />
    </button>,
  ),
  prefab(
    "prefab/friend/friend_invite_item",
    <QuestRow script="FriendInviteItem">
      <MainButton small name="btnGet" as="SpriteExtends" text="邀请好友" textName="laBtn" red="red" w={164} h={72} />
    </QuestRow>,
  ),
];
