/** The star panel, bound as `GeneralStarUpView`: 606 x 350, of which the lowest 90 are the player's own generals' only. */
export const StarPanel = ({ y }: { y?: number }) => (
  <nested path="prefab/general/general_star_up_view" name="generalStar" y={y} w={606} h={350} />
);
