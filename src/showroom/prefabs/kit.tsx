import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { IconButton, MainButton, RedButton, SecondButton, SignButton } from "#core/pieces/buttons";
import { Bar, Check } from "#core/pieces/controls";
import { ItemCell } from "#core/pieces/items";
import { CountBadge } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { nested } from "#content/jsx/elements";
import popupFrame from "#core/menus/prefabs/common_popup_bg1";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };
const outlined = { outlineColor: ink.outline, outlineWidth: 2 } as const;
const ITEM = 92;

const Resource = ({ icon, amount }: { icon: string; amount: string }) => (
  <node w={134} h={40}>
    <sprite frame={kit("res_bg")} w={132} h={38} />
    <sprite frame={symbol(icon)} x={-46} w={32} h={32} />
    <label text={amount} x={17} size={22} color={ink.light} w={86} h={32} align="center" />
  </node>
);

const General = ({ quality, head, name }: { quality: number; head: string; name: string }) => (
  <node w={116} h={156}>
    <sprite frame={kit(`general_frame_${quality}`)} />
    <sprite frame={`atlas/generalHead:head_${head}`} y={19} w={110} h={110} />
    <label text={name} y={-55} size={24} color="#ffffff" {...outlined} />
  </node>
);

const Weapon = ({ quality, icon, chosen }: { quality: number; icon: string; chosen?: boolean }) => (
  <node w={ITEM} h={ITEM}>
    <sprite frame={kit(`item_frame_${quality}`)} mode="simple" w={ITEM} h={ITEM} />
    <sprite frame={symbol(icon)} w={60} h={60} />
    <label text={`Lv${quality * 3}`} x={ITEM / 2 - 6} y={-ITEM / 2 + 16} ax={1} size={20} color="#ffffff" {...outlined} />
    {!!chosen && <sprite frame={kit("frame_select")} mode="simple" w={ITEM + 10} h={ITEM + 10} />}
  </node>
);

const Entry = ({ icon, text, chosen }: { icon: string; text: string; chosen?: boolean }) => (
  <node w={146} h={92}>
    <sprite frame={symbol(icon)} y={10} w={54} h={54} color={chosen ? "#ffffff" : "#cdb38a"} />
    <label text={text} y={-32} size={20} color={chosen ? "#ffd25e" : ink.quiet} />
  </node>
);

/** The kit at a glance, put together as on the main screen; other pages open their dialogs over it. */
export default prefab(
  "showroom/kit",
  <node w={750} h={1340} widget={screen}>
    <sprite frame="main_scene/ui/bg_sky" w={750} h={1624} />
    <node w={750} h={134} widget={{ top: 0, centerX: 0 }}>
      <sprite frame={kit("bar_top")} w={750} h={134} />
      <sprite frame={kit("btn_round_big")} x={-310} y={2} />
      <sprite frame={symbol("helmet")} x={-310} y={2} w={70} h={70} />
      <label text="云长不语" x={-242} y={24} ax={0} size={28} color={ink.light} />
      <label text="等级 36 · 偏将军" x={-242} y={-16} ax={0} size={22} color={ink.quiet} />
      <row gap={6} x={154} y={6}>
        <Resource icon="coin" amount="128.4万" />
        <Resource icon="gem" amount="3,260" />
        <Resource icon="scroll" amount="85" />
      </row>
    </node>
    <sprite frame={kit("plate_name")} w={344} h={70} y={490}>
      <label text="战 力 3,482,190" font="title" size={36} color={ink.gold} />
    </sprite>
    <column gap={4} x={-317} y={330}>
      <IconButton name="btnGift" icon="gift" text="礼包" red="red" />
      <IconButton name="btnSign" icon="calendar" text="签到" />
    </column>
    <column gap={4} x={317} y={330}>
      <IconButton name="btnEvent" icon="event" text="活动" />
      <IconButton name="btnMail" icon="mail" text="邮件" />
    </column>
    <CountBadge x={349} y={440} hidden={false} />
    <row gap={14} y={330}>
      <General quality={5} head="zhangfei" name="张飞" />
      <General quality={4} head="zhaoyun" name="赵云" />
      <General quality={7} head="huangzhong" name="黄忠" />
      <General quality={3} head="zhugeliang" name="诸葛亮" />
    </row>
    <column name="panel" w={686} h={598} y={-126} gap={16} padding={[82, 40, 40, 40]}>
      {nested(popupFrame, { name: "frame", w: 686, h: 598, free: true })}
      <TabBar name="tabs" count={4} />
      <row gap={10}>
        {[0, 1, 2, 3, 4, 5].map((i) => (
          <ItemCell name={`item${i}`} size={ITEM} />
        ))}
      </row>
      <row gap={10}>
        <Weapon quality={1} icon="sword" />
        <Weapon quality={3} icon="bow" chosen />
        <Weapon quality={6} icon="necklace" />
        <Weapon quality={7} icon="horse" />
        <Weapon quality={9} icon="armor" />
        <Weapon quality={13} icon="tiger" />
      </row>
      <sprite frame={kit("line")} w={600} />
      <row gap={26}>
        <Bar name="barExp" w={260} label="lblExp" />
        <Check name="tick" text="自动使用" checked />
      </row>
      <row gap={20}>
        <SecondButton small name="btnGo" text="前 往" />
        <MainButton name="btnUse" text="使 用" red="redUse" />
        <RedButton small name="btnSell" text="出 售" />
      </row>
    </column>
    <sprite name="toast" frame={kit("toast_bg")} w={520} h={60} y={-480}>
      <label text="按左右方向键翻页" size={24} color={ink.light} />
    </sprite>
    <node w={750} h={110} widget={{ bottom: 0, centerX: 0 }}>
      <sprite frame={kit("bar_bottom")} w={750} h={110} />
      <row gap={0} y={-2}>
        <Entry icon="castle" text="主城" chosen />
        <Entry icon="rider" text="武将" />
        <Entry icon="map" text="征战" />
        <Entry icon="banner" text="军团" />
        <Entry icon="bag" text="背包" />
      </row>
    </node>
    <SignButton name="btnHelp" sign="help" x={-320} y={-480} />
  </node>,
);
