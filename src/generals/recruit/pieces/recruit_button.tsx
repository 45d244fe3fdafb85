import type { Common } from "#content/jsx/types";
import { DrawButton } from "#families/pieces/draw_bar";

/** A draw button with cards on its corner, bound as `RecruitBtn`. */
export const RecruitButton = (place: Pick<Common, "name" | "y" | "hidden">) => (
  <DrawButton script="RecruitBtn" text="点将一次" w={280} {...place}>
    <sprite name="imgCards" as="SpriteExtends" x={-116} y={-14} w={96} h={84} />
  </DrawButton>
);
