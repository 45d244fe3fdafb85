/*
 * Drives one material value for a group of sprites, first as a hit flash and at the end as a
 * dissolve. The owner calls advance with the elapsed time, which is cut into ticks, and each tick
 * goes to the dissolve if one is running, otherwise to the flash. Both effects share the same
 * sprites and value, so starting a dissolve first ends the flash.
 */
import { DISSOLVE, HIT_FLASH } from "#engine/drawing/material";
import type { Renderable } from "#engine/drawing/renderable";
import { inTicks } from "#engine/time/scheduler";

const FLASH_RISE_TICKS = 10;
const FLASH_TICKS = 30;
const DISSOLVE_TICKS = 100;

/** The pictures of an object's body, which flash at a hit and dissolve at its death: equally fast on every display. */
export class BodyLook {
  readonly actionSprites: Renderable[] = [];
  /** They only dissolve. */
  private readonly trimmings: Renderable[] = [];
  private beHitting = false;
  private curHitShowFrame = 0;
  private beDieing = false;
  private dissolved = 0;
  private onGone?: () => void;
  private readonly ticks = inTicks(() => (this.beDieing ? this.dieShow() : this.hitFlash()));

  add(...sprites: Renderable[]): void {
    for (const sprite of sprites) sprite.material = HIT_FLASH;
    this.actionSprites.push(...sprites);
  }

  /** What belongs to the body, but keeps still when it is hit. */
  addTrimmings(...sprites: Renderable[]): void {
    this.trimmings.push(...sprites);
  }

  flash(): void {
    this.beHitting = true;
    this.curHitShowFrame = 0;
  }

  stopFlash(): void {
    this.beHitting = false;
    this.show(0);
  }

  dissolve(onGone: () => void): void {
    // Brings the value back to 0 before the material changes, so the dissolve doesn't start from a
    // half-finished flash.
    this.stopFlash();
    // Emptying the list moves the trimmings over once; a second call finds none to add.
    this.actionSprites.push(...this.trimmings.splice(0));
    for (const sprite of this.actionSprites) sprite.material = DISSOLVE;
    this.beDieing = true;
    this.dissolved = 0;
    this.onGone = onGone;
  }

  advance(dt: number): void {
    if (this.beHitting || this.beDieing) this.ticks(dt);
  }

  private hitFlash(): void {
    // A flash or dissolve may end while ticks of the same advance are still to come; those must do
    // nothing.
    if (!this.beHitting) return;
    const frame = ++this.curHitShowFrame;
    // Rises to 1 over 10 ticks, then falls over 20: tick 5 gives 0.5, tick 20 gives (30 - 20) / 20
    // = 0.5, tick 30 gives 0. Tick 31 only ends the flash.
    if (frame > FLASH_TICKS) this.beHitting = false;
    else this.show(frame <= FLASH_RISE_TICKS ? frame / FLASH_RISE_TICKS : (FLASH_TICKS - frame) / (FLASH_TICKS - FLASH_RISE_TICKS));
  }

  private dieShow(): void {
    this.show(++this.dissolved / DISSOLVE_TICKS);
    if (this.dissolved < DISSOLVE_TICKS) return;
    // Cleared before the callback, so later ticks can't report the end again.
    this.beDieing = false;
    this.onGone?.();
  }

  private show(value: number): void {
    for (const sprite of this.actionSprites) sprite.materialValue = value;
  }
}
