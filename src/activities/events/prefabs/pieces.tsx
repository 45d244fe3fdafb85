import { ink, kit } from "#core/pieces/art";
import { IconButton } from "#core/pieces/buttons";
import { DrawButton, SkipTick } from "#families/pieces/draw_bar";

/** The foot of an `EventDrawView`'s tab, from y = -250 down: both draw buttons, the skip tick and the way to the odds. */
export const DrawFoot = ({ verb, storageKey }: { verb: string; storageKey: string }) => (
  <>
    <DrawButton name="nodeOne" text={`${verb}1次`} x={-148} y={-322} names={{ button: "btnCommon", free: "lblFree" }} />
    <DrawButton name="nodeTen" text={`${verb}10次`} x={148} y={-322} names={{ button: "btnAdvance", free: "lblFree" }} />
    <SkipTick storageKey={storageKey} x={-148} y={-430} />
    <button name="btnTips1" x={148} y={-430} w={200} h={64}>
      <sprite frame={kit("res_bg")} w={192} h={52} />
      <sprite frame={kit("btn_odds")} x={-62} w={38} h={38} />
      <label text={`${verb}概率`} x={22} size={24} color={ink.light} />
    </button>
  </>
);

/** The other way to the odds, in the tab's scene. */
export const PrizeButton = (place: { x: number; y: number }) => <IconButton name="btnTips" icon="gift" text="奖励预览" {...place} />;
