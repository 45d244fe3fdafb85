/*
 * Lays out the patrol window and the dialog that picks a horse for it; both are prefabs of named
 * nodes bound to a script. The window stacks a strip of reward milestones, a list of stables with
 * four stalls each, and a footer for the feed that waits to be drawn. The patrol's guide steps
 * reach `list`, `btnHorse`, `btnGet` and the dialog's `btnSure` by name, so a renamed node must be
 * renamed there too.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { ItemCell } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { art } from "#families/pieces/parts";
import { horseArt, HorsePicker, outlined, YieldBadge } from "../../pieces/widgets";

/**
 * Names the same picture in two places: the item atlas for a stall's small icon, and `ui/items/`
 * for the large button.
 */
const FEED = "siliao";
/**
 * Width of the milestone track, which starts at x -168. The bar's centre is -168 + 208 = 40 and
 * its width 424, so it reaches 4 past the track at both ends.
 */
const TRACK = 416;

/**
 * Has no x of its own, so every copy lies at the track's left end until it is placed. `getAward`
 * and `getNode` both cover the award at y 56 and start hidden.
 */
const Milestone = () => (
  <node name="milestone" hidden>
    <sprite frame={kit("switch_bar")} w={28} h={28} />
    <ItemCell name="award" size={76} y={56} />
    <label name="proNum" y={-30} w={82} h={28} size={20} color={ink.light} align="center" />
    <button name="getAward" y={56} w={80} h={80} hidden>
      <RedDot x={32} y={32} hidden={false} />
    </button>
    <sprite name="getNode" frame={kit("frame_shade")} y={56} w={76} h={76} hidden>
      <sprite frame={kit("tick")} w={52} h={52} />
    </sprite>
  </node>
);

/**
 * `horseNode`, `add` and `lock` overlap in one button and all start hidden, so a fresh stall shows
 * none of them.
 */
const Stall = ({ slot }: { slot: number }) => (
  <node name={`stall${slot}`} w={140} h={164} script="OnhookNodeItem">
    <button name="btnHorse" w={140} h={164}>
      <sprite name="bgIcon" as="SpriteExtends" w={136} h={164} />
      <node name="horseNode" hidden>
        <sprite name="horseImg" as="SpriteExtends" y={12} w={138} h={138} />
        <sprite frame={art("tag_dark")} y={-66} w={96} h={30}>
          <sprite frame={`common/atlas/item:${FEED}`} x={-26} w={30} h={30} />
          <label name="addNum" x={14} w={54} h={28} size={22} color={ink.light} align="center" />
        </sprite>
        <YieldBadge x={-34} y={64} />
      </node>
      <sprite name="add" frame={kit("btn_plus")} y={8} w={64} h={64} hidden />
      <node name="lock" hidden>
        <sprite frame={horseArt("img_horse_gate")} y={-18} />
        <sprite frame={kit("lock")} y={30} w={44} h={44} />
        <sprite frame={horseArt("img_horse_price")} y={-34} w={122} h={38}>
          <sprite name="resIcon" as="SpriteExtends" x={-40} w={32} h={32} />
          <label name="lockNum" x={16} w={78} h={30} size={22} {...outlined} />
        </sprite>
      </node>
    </button>
    <RedDot x={54} y={68} />
  </node>
);

/**
 * Slots run from 1, as in the unlock costs. Four stalls of 140 with three gaps of 5 take 575 of
 * the 606.
 */
const Stable = () => (
  <node w={606} h={262} script="HorseOnhookItem">
    <sprite name="bgImg" as="SpriteExtends" w={606} h={262} />
    <label name="quaLabel" x={-187} y={90} w={150} h={44} font="title" size={34} color={ink.gold} align="center" />
    <label name="quaDesc" x={90} y={84} w={316} h={32} size={22} color={ink.light} align="center" />
    <row name="horseList" y={-34} gap={5}>
      {[1, 2, 3, 4].map((slot) => (
        <Stall slot={slot} />
      ))}
    </row>
  </node>
);

export default [
  prefab(
    "prefab/horse/horse_onhook_view",
    <Popup script="HorseOnhookView" frame="bg" title="巡 视" gap={10}>
      <sprite frame={kit("frame_tip")} w={606} h={164}>
        <button name="btnIcon" frame={`ui/items/${FEED}`} x={-238} y={36} w={76} h={76} />
        <label text="累计领取" x={-238} y={-20} size={22} color={ink.quiet} />
        <label name="totalNum" x={-238} y={-52} w={112} h={36} size={28} color={ink.gold} align="center" />
        <Bar name="topPro" x={-168 + TRACK / 2} y={-26} w={TRACK + 8} />
        <node name="itemNode" x={-168} y={-26} ax={0} w={TRACK} h={26}>
          {[1, 2, 3, 4, 5].map(() => (
            <Milestone />
          ))}
        </node>
      </sprite>
      <list name="list" w={606} h={770} gap={10} select="none">
        <Stable />
      </list>
      <sprite frame={kit("frame_tip")} w={606} h={126}>
        <label text="累计收益" x={-282} y={26} ax={0} size={24} color={ink.light} />
        <Bar name="barProgress" label="lblBar" x={-36} y={26} w={270} color="green" />
        <label text="当前收益:" x={-282} y={-26} ax={0} size={24} color={ink.light} />
        <label name="lblMinPro" x={-166} y={-26} ax={0} size={24} color="#a6e67e" />
        <SignButton sign="help" name="btnTips" x={70} y={-26} />
        <MainButton name="btnGet" text="领 取" red="rewardRed" x={204} w={170} />
      </sprite>
    </Popup>,
  ),
  prefab(
    "prefab/horse/horse_onhook_add_view",
    <HorsePicker script="HorseOnhookAddView" empty="没有空闲的坐骑，去驯马场看看吧" confirm="巡 视" />,
  ),
];
