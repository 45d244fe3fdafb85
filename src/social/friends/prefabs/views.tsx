/*
 * Lays out the friends windows: the main one with its tabs, the applications, the suggestions and
 * the invitations. Small helpers supply the lists, the counters and the countdown label, and the
 * named nodes are what the scripts work with. The main window holds the nodes of both its tabs at
 * once, some of them in the same place, so its script has to show one set and hide the other.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { MainButton, RedButton, SecondButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { EmptyHint } from "#core/pieces/marks";
import { ROW } from "#families/pieces/parts";
import { Backdrop, plated, TabPlates } from "../../prefabs/pieces";

/**
 * The list is 16 wider than its rows, 8 on either side. Most windows have one list and keep the
 * default name; the main window has two, so the second must be named. `cell` is only the last part
 * of the prefab's path.
 */
const Rows = ({ name = "friendList", cell, h, y }: { name?: string; cell: string; h: number; y?: number }) => (
  <list name={name} w={ROW + 16} h={h} y={y} gap={6} select="none" cell={`prefab/friend/${cell}`} />
);

/**
 * The caption ends at `x` and the value starts 8 to the right of it, so a longer value, such as
 * 50/50 after 0/50, grows to the right and leaves the caption in place.
 */
const Counter = ({ name, text, x }: { name: string; text: string; x: number }) => (
  <>
    <label text={text} x={x} ax={1} size={24} color={ink.body} />
    <label name={name} x={x + 8} ax={0} w={90} h={34} size={24} color={ink.chosen} align="left" />
  </>
);

/**
 * In the main window this label and the refresh button lie on the same spot, so only one may be
 * visible at a time; in the window of suggestions it has a line of its own above the button.
 */
const Wait = () => <label name="cdTimeLabel" w={384} h={36} size={24} color={ink.body} align="center" />;

/**
 * Both lists of the main window end at y = -422, but `friendList` reaches up to 350 and `recList`
 * to 410. The strip with the counters spans 358 to 410, so the suggestions take its place and the
 * strip must be hidden with them.
 */
export default [
  prefab(
    "prefab/friend/friend_view",
    <node w={750} h={1340} script="FriendView">
      <Backdrop />
      <Board title="好友" w={686} h={1130}>
        <list name="itemTap" y={458} w={ROW} h={76} direction="horizontal" elastic={false}>
          <button name="tab" w={ROW / 2} h={76} zoom={1} script="GeneralTapItem" props={plated}>
            <TabPlates w={ROW / 2} h={70} />
            <sprite name="iconImg" as="SpriteExtends" w={220} h={56} />
            <sprite name="mask" as="SpriteExtends" w={220} h={56} color="#1c120e" alpha={70} />
            <label name="titleName" hidden />
            <sprite name="lock" frame={kit("lock")} hidden />
            <sprite name="red" frame={kit("red_dot")} x={134} y={24} hidden />
          </button>
        </list>
        <sprite name="img" frame={kit("frame_inner")} y={384} w={ROW} h={52}>
          <Counter name="friendNum" text="好友数量" x={-150} />
          <Counter name="getNum" text="今日领取" x={160} />
        </sprite>
        <Rows cell="friend_rank_item" y={-36} h={772} />
        <Rows name="recList" cell="friend_recommend_item" y={-6} h={832} />
        <EmptyHint name="nothing" text="这里还没有人" />
        <SecondButton name="btnApply" text="好友申请" red="red" x={-150} y={-476} w={250} />
        <MainButton name="btnSure" text="一键收送" x={150} y={-476} w={250} />
        <SecondButton name="btnInvite" text="邀请好友" red="inviteRed" x={-197} y={-476} hidden />
        <node name="nodeRefresh" y={-476} w={384} h={78}>
          <MainButton name="btnRefresh" text="换一批" w={250} hidden />
          <Wait />
        </node>
      </Board>
    </node>,
  ),
  prefab(
    "prefab/friend/friend_apply_view",
    <Popup script="FriendApplyView" title="好友申请">
      <node w={ROW} h={660}>
        <Rows cell="friend_send_item" h={660} />
        <EmptyHint name="nothing" text="暂无好友申请" />
      </node>
      <row gap={50}>
        <RedButton name="btnCancel" text="全部拒绝" />
        <MainButton name="btnSure" text="全部同意" />
      </row>
    </Popup>,
  ),
  prefab(
    "prefab/friend/friend_recommend_view",
    <Popup script="FriendRecommendView" title="推荐好友" gap={8}>
      <node w={ROW} h={780}>
        <Rows cell="friend_recommend_item" h={780} />
        <EmptyHint name="nothing" text="暂无可推荐的主公" />
      </node>
      <Wait />
      <MainButton name="btnRefresh" text="换一批" />
    </Popup>,
  ),
  prefab(
    "prefab/friend/friend_invite_view",
    <Popup script="FriendInviteView" title="邀请好友" padding={[84, 32, 46, 32]}>
      <Rows cell="friend_invite_item" h={890} />
    </Popup>,
  ),
];
