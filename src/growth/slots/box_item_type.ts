/** What a slot of the line-up holds; weapons, armours and accessories have the numbers of their kinds. */
export enum BoxItemType {
  GEN = 0,
  ACK = 1,
  DEF = 2,
  DEC = 3,
  PRINT = 4,
  MOUNT = 5,
}

/** The picture of an empty slot, in "common/atlas/array". */
export const EMPTY_SLOTS: Partial<Record<BoxItemType, string>> = {
  [BoxItemType.GEN]: "frame_array_08",
  [BoxItemType.ACK]: "frame_array_02",
  [BoxItemType.DEF]: "frame_array_03",
  [BoxItemType.DEC]: "frame_array_06",
};
