import { getTodayTime } from "#core/time/time_texts";
import { TimeUtils } from "#core/time/time_utils";
import type { RichText } from "#engine/text/rich_text";
import { countDown } from "#families/countdown";

/** The text of the pass's countdowns: the time in green, then `words`. */
export const timeUntil = (words: string) => (left: number) =>
  `<outline color=#000000 width=2><color=#90ff5f>${TimeUtils.CD2Str(left)}</color>${words}</outline>`;

/** Counts down to midnight, shows 00:00 for a second, and begins again. */
export function countToMidnight(label: RichText, words: string): void {
  const text = timeUntil(words);
  countDown(label, Math.ceil(getTodayTime(24) / 1000) + 1, {
    text: (left) => text(left - 1),
    over: text(0),
    onEnd: () => countToMidnight(label, words),
  });
}
