import { Mp3Encoder } from "@breezystack/lamejs";
import type { SoundRecipe } from "./synth";

type Format = Pick<SoundRecipe, "rate" | "loop">;

/** Samples of silence that the encoder puts in front. */
const ENCODER_DELAY = 576;
/** What decoders add to it, unless they cut it off again. */
const DECODER_DELAY = 529;
/**
 * Samples that a loop is continued for at both ends. MP3 blurs a file's ends, and browsers differ in how much they cut
 * off; but of a tune that goes round, any stretch of its length loops without a gap.
 */
const LOOP_MARGIN = 2304;

/** Samples of silence around a single sound: the encoder drops part of a stroke that comes at once. */
const LEAD = 576;

/** Seconds to skip in the decoded file. A single sound rather begins a little late than without its attack. */
export const soundStart = ({ rate, loop }: Format): number => (ENCODER_DELAY + (loop ? DECODER_DELAY + LOOP_MARGIN : LEAD)) / rate;

/** Mono MP3: every host can play it. */
export function encodeMp3(samples: Float32Array, { rate, loop }: Format): Buffer {
  const margin = loop ? LOOP_MARGIN : LEAD;
  const pcm = Int16Array.from({ length: samples.length + 2 * margin }, (_, i) => {
    const value = loop ? samples.at((i - margin) % samples.length)! : (samples[i - margin] ?? 0);
    return Math.round(Math.max(-1, Math.min(1, value)) * 32767);
  });
  const encoder = new Mp3Encoder(1, rate, loop ? 40 : 48);
  return Buffer.concat([encoder.encodeBuffer(pcm), encoder.flush()].map((part) => Buffer.from(part)));
}
