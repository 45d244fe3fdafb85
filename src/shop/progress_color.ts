/** The colour of "3/5" on the shop's paper. */
export const progressColor = (reached: boolean): string => (reached ? "#548d58" : "#bd4727");
