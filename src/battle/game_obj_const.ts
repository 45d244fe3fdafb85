/** The kinds of buildings, as the building table numbers them. */
export enum BuildingType {
  BaseCamp = 0,
  Defence = 1,
  Wall = 2,
  OuterDoor = 3,
  OuterCenterWall = 4,
  OuterBorderWall = 5,
}

/** The shape of a piece of wall, by its neighbours: 8 for one above, 4 below, 2 to the left, 1 to the right. */
export enum WallType {
  Single = 0,
  LeftEnd = 1,
  RightEnd = 2,
  Horizontal = 3,
  TopEnd = 4,
  LeftTopEnd = 5,
  RightTopEnd = 6,
  HorizontalTopEnd = 7,
  BottomEnd = 8,
  LeftBottomEnd = 9,
  RightBottomEnd = 10,
  HorizontalBottomEnd = 11,
  Vertical = 12,
  VerticalLeftEnd = 13,
  VerticalRightEnd = 14,
  Cross = 15,
}

/** What stands in the editor of a defence. */
export enum EditorObjectType {
  Building = 0,
  General = 1,
}

/** What stands on the map of a battle. */
export enum FightType {
  General = 1,
  Solder = 2,
  Building = 3,
}

export enum FightSide {
  SideAttack = 1,
  SideDefence = 2,
  SideNeutral = 3,
}

/** The template of a piece of wall. */
export const WALL_ID = 1000;
export const BASECAMP_ID = 1001;
/** Templates from here on are the fixed buildings along a city's edge. */
export const OuterBuildingMinTid = 9001;
export const OuterDoorId = 9001;
export const OuterCenterWallId = 9002;
export const OuterBorderWallId = 9003;
/** The first id that a layout gives to its outer buildings. */
export const OuterBuildingMinBid = 99001;

/** Footprints in tiles. */
export const SOLDIER_SIZE = { width: 2, height: 2 } as const;
export const GENERAL_SIZE = { width: 4, height: 4 } as const;
