/** How the replay runs just now. The replay writes it; all that moves on the map reads it. */
export const battlePace = {
  /** What the durations of motions are multiplied by: 1, or 0.5 at double speed. */
  timeScale: 1,
  /** The last frame that was played at a normal step. */
  curBattleFrame: 0,
};
