/** Something whose picture or arrangement is brought up to date at most once a frame. */
export interface Redrawable {
  redraw(): void;
}

let waiting = new Set<Redrawable>();

/** Marks an item as changed: its `redraw` runs once before the frame is drawn. */
export function requestRedraw(item: Redrawable): void {
  waiting.add(item);
}

/** Takes the mark back, for items that have just been redrawn or have ended. */
export function cancelRedraw(item: Redrawable): void {
  waiting.delete(item);
}

/** Redraws all marked items; those that a redraw marks anew (a container whose label grew) follow in the same frame. */
export function flushRedraws(): void {
  for (let round = 0; waiting.size && round < 8; round++) {
    const items = waiting;
    waiting = new Set();
    for (const item of items) {
      try {
        item.redraw();
      } catch (error) {
        console.error("A redraw failed:", error);
      }
    }
  }
}
