/** When the blows of a promotion fall, in seconds after the touch; the gong's figure and the dialog keep this time. */
export const BLOWS = [1, 2.16, 2.96];
/** When the gong has died away. */
export const BEATING = 4.1;
