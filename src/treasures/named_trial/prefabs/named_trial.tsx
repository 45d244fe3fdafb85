/*
 * Lays out the trial's window and the cell that its list repeats for each level. The cell holds
 * the parts for all states at once, and TrialMingjiangItem switches them on and off by state. The
 * names of the nodes tie the layout to the scripts, which bind their fields by the same names.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { RewardRow } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { art, ROW, Seal } from "#families/pieces/parts";

/**
 * Centre of the column at the right. The challenge button, the passed seal, the lock and the sweep
 * button overlap there, which works because a level is in one state at a time.
 */
const ACTION = 204;
const outlined = { outlineColor: ink.outline, outlineWidth: 2 };

/**
 * Names such as "lplHome" must be spelled as in TrialMingjiangItem's fields. The portrait is 267
 * high in a mask of 192 and is moved down by 40, so its lower part is cut off and the head stays
 * in sight.
 */
const level = (
  <node w={ROW} h={200} script="TrialMingjiangItem">
    <sprite name="bgSp" as="SpriteExtends" w={ROW} h={200} />
    <mask x={-206} w={190} h={192}>
      <sprite name="headImg" as="SpriteExtends" y={-40} w={190} h={267} />
    </mask>
    <sprite frame={kit("btn_round")} x={-78} y={58} w={56} h={56}>
      <label name="lplHome" w={36} h={34} font="title" size={26} color={ink.gold} align="center" />
    </sprite>
    <label name="lblName" x={-44} y={58} ax={0} w={140} h={50} font="title" size={38} color={ink.button} align="left" />
    <label name="lblStep" x={ACTION - 8} y={62} w={190} h={34} size={24} color={ink.title} align="center" />
    <RewardRow name="listItem" x={0} y={-32} w={220} size={92} />
    <MainButton name="btnChallenge" text="挑 战" x={ACTION} y={-28} w={172} />
    <Seal name="imgTag" text="已通关" x={ACTION} y={-24} />
    <sprite name="imgLock" frame={kit("lock")} x={ACTION} y={6} w={44} h={44} color={ink.button} />
    <label name="lblLock" x={ACTION} y={-50} w={176} h={60} size={22} lineHeight={28} color={ink.body} align="center" wrap />
    <button name="btnSwap" frame={art("btn_price")} x={ACTION} y={-6} w={172} h={80}>
      <node w={140} h={40} layout={{ type: "row", gapX: 4, align: "center", resize: true }}>
        <sprite name="iconCost" as="SpriteExtends" w={36} h={36} />
        <label name="lblCost" size={26} color="#ffffff" {...outlined} />
      </node>
      <RedDot name="swapRed" x={70} y={26} />
    </button>
    <label name="lblSwap" x={ACTION} y={-66} w={176} h={30} size={22} color={ink.body} align="center" />
  </node>
);

/**
 * Four cells and their gaps take 4 * 200 + 3 * 8 = 824 of the list's 880, so a strip of the fifth
 * shows that there is more to scroll.
 */
export default prefab(
  "prefab/trial_mingjiang/trial_mingjiang_view",
  <Popup script="TrialMingjiangView" title="名将试炼" gap={12} padding={[72, 40, 40, 40]}>
    <sprite frame="ui/copy/bg_trial_mj">
      <SignButton sign="help" name="btnTips" x={258} y={58} />
    </sprite>
    <list name="list" w={ROW} h={880} gap={8} select="none">
      {level}
    </list>
  </Popup>,
);
