/*
 * Lays out the three tax popups: the main board, the quick claim and the raise of the cap. Each
 * one names the view that drives it in its script, and the node names match that view's bound
 * fields. The layouts show the state before any data: texts that depend on the player are empty,
 * and parts that may not apply start hidden.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { EmptyHint, SectionTitle } from "#core/pieces/marks";
import { Board } from "#core/pieces/board";
import { Landscape } from "../../campaign/pieces";

/**
 * The row resizes to its content and is centred, so icon and amount stay together in the middle
 * however long the number gets. The names are passed in because the board shows two rates, the
 * current one and the next.
 */
const Rate = ({ icon, label, y }: { icon: string; label: string; y: number }) => (
  <node y={y} w={220} h={40} layout={{ type: "row", gapX: 6, align: "center", resize: true }}>
    <sprite name={icon} as="SpriteExtends" w={38} h={38} />
    <label name={label} size={26} color={ink.light} />
  </node>
);

/**
 * Placed once for both smaller popups, which differ only in the animation that is looped.
 */
const Cart = ({ load }: { load: string }) => <skeleton data="spine/pass/mache" animation={load} loop x={-84} y={-98} />;

/**
 * upNode is centred at y 106 with a height of 106, so it reaches from 159 down to 53 and would
 * cover part of lblNote at y 76; this is why the view shows one or the other. btnUp and btnAdd
 * start hidden, since fill decides whether there is a next stage and whether a raise is on sale.
 * Without that, both would flash up before the first answer.
 */
const taxes = (
  <node w={750} h={1340} script="PassOnhookView">
    <Board title="征收赋税" w={686} h={840}>
      <Landscape y={224}>
        <sprite name="nowImg" as="SpriteExtends" x={-160} y={4} w={238} h={200} />
        <sprite frame={kit("frame_tip")} x={130} w={290} h={130}>
          <label name="nowPass" y={28} w={150} h={44} size={34} color={ink.gold} align="center" />
          <Rate icon="resIcon0" label="nowNum" y={-28} />
          <button name="btnUp" frame={kit("btn_round")} x={110} y={30} w={64} h={64} hidden>
            <sprite frame={kit("icon_sign_up02")} w={24} h={28} />
          </button>
        </sprite>
      </Landscape>
      <label name="lblNote" text="一统天下进度影响征收赋税收益" y={76} size={24} color={ink.body} />
      <sprite frame={kit("frame_tip")} y={10} w={606} h={68}>
        <label name="onhookNum" x={-282} ax={0} w={270} h={36} size={26} color={ink.light} align="left" />
        <label name="maxTime" x={226} ax={1} w={220} h={36} size={26} color={ink.quiet} align="right" />
        <SignButton sign="plus" name="btnAdd" x={266} hidden />
      </sprite>
      <SectionTitle text="累计收益" y={-76} w={460} />
      <SignButton sign="help" name="btnTips" x={268} y={-76} />
      <RewardRow name="itemList" y={-188} size={110} />
      <EmptyHint text="赋税正在征收，稍后再来" y={-188} />
      <MainButton name="btnAward" text="领 取" y={-326} />
      <sprite name="upNode" frame={kit("frame_tip")} x={130} y={106} w={290} h={106} hidden>
        <label name="nextPass" y={24} w={260} h={36} size={26} color="#b8f08a" align="center" />
        <Rate icon="resIcon1" label="nextNum" y={-22} />
      </sprite>
    </Board>
  </node>
);

/**
 * The two buttons stand 152 to either side of the middle. The view writes the x of btnSure itself,
 * 152 beside the advert or 0 alone, so a new position here also needs a new BESIDE there. adLabel
 * is a child of btnAd and disappears with it where adverts aren't supported.
 */
const quickClaim = (
  <Popup script="PassOnhookGetView" frame="bg" padding={[64, 40, 46, 40]} gap={16}>
    <Landscape>
      <Cart load="mache4" />
    </Landscape>
    <rich name="desc" w={606} h={76} size={26} align="center" />
    <RewardRow size={110} />
    <rich name="numLabel" w={606} h={36} size={24} align="center" />
    <node w={606} h={124}>
      <button name="btnAd" frame={kit("btn_main")} x={-152} y={22} w={212} h={78} text="免费征收">
        <label name="adLabel" y={-60} w={240} h={32} size={22} color={ink.body} align="center" />
      </button>
      <MainButton name="btnSure" text="确 定" x={152} y={22} />
    </node>
  </Popup>
);

/**
 * The old and the new cap stand at -130 and 130 with the arrow between them, turned by -90 from
 * its position on the main board. The button carries two labels in place of a text of its own: the
 * price, 100 wide around -54, ends at -4 and so leaves room for the fixed word at 48. The line
 * above it tells the player that the waiting taxes are claimed too, which goes with the flag the
 * view raises before ordering.
 */
const raiseCap = (
  <Popup script="PassTimeBuyView" padding={[64, 40, 46, 40]}>
    <Landscape>
      <Cart load="mache3" />
    </Landscape>
    <label text="永久提升征收赋税时间上限" size={30} color={ink.title} />
    <sprite frame={kit("frame_tip")} w={480} h={88}>
      <label name="timeLbl" x={-130} w={170} h={48} size={36} color={ink.light} align="center" />
      <sprite frame={kit("icon_sign_up02")} angle={-90} w={35} h={40} />
      <label name="nextLbl" x={130} w={170} h={48} size={36} color="#b8f08a" align="center" />
    </sprite>
    <label text="本次操作将自动领取当前征税收益" size={24} color={ink.body} />
    <button name="btnSure" frame={kit("btn_main")} w={260} h={78}>
      <label name="sureLabel" x={-54} w={100} h={40} size={30} color={ink.button} align="center" />
      <label text="确 定" x={48} size={30} color={ink.button} />
    </button>
  </Popup>
);

/**
 * Each path is paired with its layout here; a view that is opened by path depends on these
 * strings.
 */
export default [
  prefab("prefab/pass/pass_onhook_view", taxes),
  prefab("prefab/pass/pass_onhook_get_view", quickClaim),
  prefab("prefab/pass/pass_time_buy_view", raiseCap),
];
