/*
 * Builds the cell that shows one addition and the grid made of such cells, for the main view and
 * the dialogs. The cell is a function, so each use gets a tree of its own. Parts that depend on
 * state, such as the lock and the level, start hidden.
 */
import { ink, kit } from "#core/pieces/art";

export const frameOf = (name: string): string => `ui/defense_pavilion/atlas/defense_pavilion:${name}`;
export const outlined = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 2 };

/**
 * The grid's size follows from these: with the usual gap of 10 it is 4 * 140 + 3 * 10 + 16 = 606
 * wide, where 16 is the padding of both sides, and 2 * 152 + 12 + 16 = 332 high.
 */
const [W, H] = [140, 152];
/**
 * A label spreads this and then writes its own props, and the later ones win: lblType ends 70
 * wide, not 120.
 */
const line = { w: W - 20, h: 34, align: "center", ...outlined } as const;

/** An addition or its slot, bound as `PavilionAdditionItem`. */
export const additionCell = () => (
  <node name="pavilion_addition_item" w={W} h={H} script="PavilionAdditionItem">
    <sprite name="imgAdd" frame={frameOf("img_guard_add")} w={W} h={H} hidden />
    <sprite name="imgBg" as="SpriteExtends" w={W} h={H} />
    <label name="lblType" x={-3} y={50} size={22} {...line} w={70} h={30} color={ink.gold} />
    <label name="lblName" y={2} size={26} {...line} />
    <label name="lblValue" y={-38} size={28} {...line} color="#fff0a0" />
    <node name="nodeLock" hidden>
      <sprite frame={kit("lock")} y={36} w={42} h={42} />
      <label name="lblLock" y={-10} size={24} {...line} h={32} color={ink.light} />
      <label text="解锁" y={-43} size={22} {...line} h={30} color={ink.quiet} />
    </node>
    <sprite name="imgSelect" frame={frameOf("img_guard_select")} w={W + 16} h={H + 16} hidden />
    <sprite name="nodeLevel" frame={kit("badge")} x={50} y={60} w={36} h={30} hidden>
      <label name="lblLv" size={20} color="#ffffff" font="number" />
    </sprite>
    <sprite name="imgLevelUp" frame={frameOf("img_guard_up")} x={52} y={56} hidden />
  </node>
);

/** The player's eight slots. */
export const Slots = ({ y, gap = 10, choosable = false }: { y?: number; gap?: number; choosable?: boolean }) => (
  <list
    name="listAddition"
    y={y}
    w={4 * W + 3 * gap + 16}
    h={2 * H + 28}
    columns={4}
    gapX={gap}
    gapY={12}
    padTop={8}
    padBottom={8}
    padLeft={8}
    padRight={8}
    elastic={false}
    select={choosable ? "single" : "none"}
    repeatSelect
  >
    {additionCell()}
  </list>
);
