import type { Common } from "#content/jsx/types";
import { ink, kit } from "#core/pieces/art";
import { figureScale } from "../figure_scale";
import { BOARD_WIDTH as W } from "#families/pieces/rank_board";

const own = (frame: string): string => `ui/adventure_rank/adventure_rank:${frame}`;

const H = 450;
/** The upper edge of a pedestal, where the figure stands. */
const FEET = -124;

/** All figures of a podium are drawn at this scale: who is first stands higher, not larger. */
const SIZE = 0.42;

const line = { w: 180, align: "center" } as const;

/** A pedestal with whoever holds its place, bound as `RankPlayerActor`. Its parts are its own, like a nested prefab's. */
const Actor = ({ place, x, y }: { place: 1 | 2 | 3; x: number; y: number }) => {
  const { moving, still } = figureScale(place);
  return {
    ...(
      <node name={`actor${place}`} x={x} y={y} w={196} h={500} script="RankPlayerActor">
        <sprite frame={own(`pedestal${place}`)} y={FEET + 12} ay={1} />
        <node name="imgNo" script="AppearAnswered" hidden>
          <sprite frame={own("vacant")} y={FEET} ay={0} />
          <label text="虚位以待" y={-186} font="title" size={32} color={ink.light} />
        </node>
        <node name="nodeGeneral" hidden>
          <node y={FEET} scale={SIZE / moving}>
            <sprite name="imgGeneral" as="SpriteExtends" ay={0.035} w={(420 * moving) / still} h={(590 * moving) / still} />
            <skeleton name="spineGen" as="SpineExtends" hidden />
          </node>
          <sprite name="nodeLegion" frame={own("standard")} y={FEET} ay={0} hidden>
            <sprite name="legionHead" as="SpriteExtends" y={134} w={108} h={108} />
          </sprite>
          <sprite name="imgRank" as="SpriteExtends" x={-70} y={FEET + 18} w={56} h={56} />
          <label name="lblTitle" {...line} y={-151} h={28} size={22} color="#ffd98a" />
          <label name="lblName" {...line} y={-180} h={30} size={24} color="#ffffff" />
          <node y={-210} w={180} h={24} layout={{ type: "row", gapX: 2, align: "center", resize: true }}>
            <sprite name="imgProgress" as="SpriteExtends" w={20} h={20} hidden />
            <label name="lblProgress" size={20} spacing={-1} lineHeight={24} color={ink.light} />
          </node>
          <label name="lblProgress1" {...line} y={-235} h={24} size={20} lineHeight={24} color={ink.light} />
          <node name="nodeClick" y={-60} w={190} h={380} />
        </node>
      </node>
    ),
    prefab: "rank_player_actor",
  };
};

/** The first three of a board in the throne hall or before another picture, "actor1" to "actor3": 606 x 450. */
export const Podium = ({ bg = "ui/rank/bg_podium" }: { bg?: string }) => (
  <node name="podium" w={W} h={H}>
    <sprite frame={kit("frame_tip")} w={W} h={H} />
    <mask w={W - 10} h={H - 10}>
      <sprite frame={bg} />
      <Actor place={2} x={-198} y={36} />
      <Actor place={3} x={198} y={32} />
      <Actor place={1} x={0} y={68} />
    </mask>
  </node>
);

/** An arrow and the places won or lost, on dark, for `showRankChange`: 110 x 38. */
export const RankChange = (place: Pick<Common, "x" | "y">) => (
  <sprite name="change" frame={kit("frame_tip")} w={110} h={38} {...place}>
    <sprite name="tapNo" frame={kit("white")} w={24} h={4} color={ink.quiet} />
    <sprite name="tagUp" frame={kit("icon_sign_up02")} x={-30} w={21} h={24} hidden />
    <sprite name="tagDown" frame={kit("icon_sign_down02")} x={-30} w={21} h={24} hidden />
    <label name="lblChange" x={14} w={60} h={30} size={22} align="center" />
  </sprite>
);
