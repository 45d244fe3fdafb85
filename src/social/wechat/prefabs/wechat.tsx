import { asset, prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SecondButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { art, ROW, Seal } from "#families/pieces/parts";
import { QuestRow } from "../../prefabs/quest_row";

/**
 * The list of steps and its cells share this width, so one step fills one page.
 */
const PAGE = 560;

/**
 * `btnShare` and `imgReward` stand in the same place; the view shows one or the other, depending
 * on whether today's share is done.
 */
const share = prefab(
  "prefab/wechat/wechat_share_view",
  <Popup script="WechatShareView" title="分 享">
    <rich
      name="lblDesc"
      w={ROW}
      size={26}
      align="center"
      text="<color=#483b35><color=#8e472b>每日首次</color>分享可领取，奖励发放到邮箱</color>,"
      color="#483b35"
    />
    <sprite frame={art("card")} w={ROW} h={200}>
      <sprite frame={art("halo")} w={260} h={190} />
      <RewardRow name="listItem" w={126} size={110} />
    </sprite>
    <node w={ROW} h={80}>
      <MainButton name="btnShare" text="分 享" />
      <Seal name="imgReward" text="已分享" />
    </node>
  </Popup>,
);

const Arrow = ({ name, side, x }: { name: string; side: string; x: number }) => (
  <button name={name} frame={kit("btn_round")} x={x} y={60} w={68} h={68}>
    <sprite frame={kit(`arrow_${side}`)} w={40} h={40} />
  </button>
);

/**
 * The 320 of `listTap` holds four dots of 80; the view sets the width anew from the number of
 * steps. The arrows and the seal lie outside the paged list, so they stay put while the pages
 * slide.
 */
const guide = prefab(
  "prefab/wechat/wechat_shortcut_view",
  <Popup script="WechatShortcutView" gap={8}>
    <rich name="lblDesc" w={ROW} h={48} size={26} align="center" />
    <node w={ROW} h={570}>
      <list name="listStep" w={PAGE} h={570} direction="horizontal" page select="none" hints={false}>
        <node name="page" w={PAGE} h={570} script="WechatShortcutItem">
          <sprite name="imgStep" as="SpriteExtends" y={60} w={PAGE} h={440} />
          <RewardRow name="listItem" y={-224} w={116} />
        </node>
      </list>
      <Arrow name="btnLeft" side="left" x={-268} />
      <Arrow name="btnRight" side="right" x={268} />
      <Seal name="imgReward" text="已领取" x={150} y={-224} />
    </node>
    <list name="listTap" w={320} h={64} direction="horizontal" elastic={false} hints={false}>
      <button name="dot" w={80} h={64} zoom={1} script="ListItem" props={{ selectedMode: 1, selectedFlag: ref("lit") }}>
        <sprite frame={kit("icon_sign_offline")} />
        <sprite name="lit" frame={kit("red_dot")} w={32} h={32} hidden />
      </button>
    </list>
  </Popup>,
);

/**
 * The height of 58 must equal ROW_HEIGHT in subscript_setup_group.ts, which spaces these rows. The
 * bar starts on the left, the side that SubscriptSetupItem treats as off.
 */
const reminder = prefab(
  "prefab/wechat/wechat_subscript_setup_item",
  <node w={ROW} h={58} script="SubscriptSetupItem">
    <label name="lblCotent" x={-270} ax={0} w={400} h={36} size={24} color={ink.body} align="left" />
    <node name="switch" x={216} w={130} h={58} script="SwitchButton">
      <sprite name="bg" as="SpriteExtends" frame={kit("switch_bg")} w={116} h={44} />
      <label name="lblLeft" text="开" x={-26} size={22} color={ink.light} />
      <label name="lblRight" text="关" x={26} size={22} color={ink.quiet} />
      <sprite name="bar" as="SpriteExtends" frame={kit("switch_bar")} x={-30} />
    </node>
  </node>,
);

/**
 * A group is anchored at its top and grows downwards. Its own 76 are 60 above the rows and 16
 * below them, so three rows of 58 make it 250 high, and the card, tied to top and bottom,
 * stretches along. It reads the path of `reminder`, which must therefore be defined first.
 */
const reminders = prefab(
  "prefab/wechat/wechat_subscript_setup_view",
  <Popup script="SubscriptSetupView" title="消息订阅">
    <list name="list" w={ROW} h={900} gap={6} select="none">
      <node name="group" w={ROW} h={76} ay={1} script="SubscriptSetupGroup" props={{ itemPrefab: asset("prefab", reminder.path) }}>
        <sprite frame={art("card")} w={ROW} h={76} widget={{ top: 0, bottom: 0 }} />
        <sprite frame={art("wash")} x={-282} y={-36} ax={0} w={400} h={38} />
        <label name="lblTitle" x={-270} y={-36} ax={0} w={400} h={36} size={26} color={ink.button} align="left" />
        <node name="listItem" y={-60} />
      </node>
    </list>
  </Popup>,
);

/**
 * Brings its own frame, as it is a page inside another view and not a popup. Each row holds both
 * buttons, and the conditions in WechatInviteItem exclude showing them together.
 */
const invitations = prefab(
  "prefab/wechat/wechat_invite_view",
  <node w={750} h={1120} script="WechatInviteView">
    <sprite frame={kit("frame_popup")} y={-10} w={724} h={1100} />
    <sprite frame={kit("frame_tip")} y={425} w={ROW + 40} h={150}>
      <label text="邀请好友，获得丰厚道具奖励" y={24} font="title" size={42} color={ink.gold} />
      <label name="lbINum" y={-36} w={400} h={36} size={26} color={ink.light} align="center" />
    </sprite>
    <list name="friendList" y={-92} w={620} h={850} gap={6} select="none">
      <QuestRow script="WechatInviteItem">
        <SecondButton small name="btnInvite" text="前往" w={164} h={72} />
        <MainButton small name="btnGet" text="领取" w={164} h={72} />
      </QuestRow>
    </list>
  </node>,
);

export default [share, guide, reminder, reminders, invitations];
